import { readdirSync } from 'node:fs';
import { expect, it } from 'vitest';
import { libraryResources } from './libraryResources';
import { r4StageResources } from './r4StageResources';
import { resources } from './resources';

it('lets the later family word a text that two of them have', () => {
  const key = '在架子上';
  expect(r4StageResources.en[key]).not.toBe(libraryResources.en[key]);
  expect(resources.en.translation[key]).toBe(libraryResources.en[key]);
});

const families = readdirSync(import.meta.dirname).flatMap((file) => /^(\w+Resources)\.ts$/.exec(file)?.[1] ?? []);

it.each(families)('brings %s to the pages', async (name) => {
  const { en } = (await import(/* @vite-ignore */ `./${name}.ts`))[name];
  expect(Object.keys(en).filter((key) => !(key in resources.en.translation))).toEqual([]);
});
