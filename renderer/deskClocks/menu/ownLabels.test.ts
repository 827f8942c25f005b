/*
 * Imports the plugins of the content server, gathers the labels of their controls and of the
 * options in their selects, and looks each label up in every language table. The browser globals
 * are stubbed before the dynamic imports run, since the plugins already draw as they load.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it, vi } from 'vitest';
import { resources } from '../../app/languages/resources';
import { resolveOwnControls } from '../../codeClock/controls/ownControls';

/** Stands in for what only browsers draw with: plugins outline their figures as they load. */
const brush: object = new Proxy(class {}, { get: () => brush, apply: () => brush, construct: () => brush });
for (const name of ['document', 'DOMMatrix', 'ImageData', 'Path2D']) vi.stubGlobal(name, brush);

const folder = join(import.meta.dirname, '../../../content-server/plugins');
/**
 * Names with a second dot or a hyphen, such as 'a.test.ts', don't match and are left out.
 */
const plugins = readdirSync(folder).filter((file) => /^\w+\.ts$/.test(file));

async function ownLabelsOf(file: string): Promise<readonly string[]> {
  const { default: plugin } = await import(/* @vite-ignore */ join(folder, file));
  return resolveOwnControls(plugin.animation).flatMap((control) => [
    control.label,
    ...(control.type === 'select' ? control.options.map(({ label }) => label) : []),
  ]);
}

it('has words in every language for the settings of our own clocks', async () => {
  const labels = new Set((await Promise.all(plugins.map(ownLabelsOf))).flat());
  // Without one label that is known to exist, an empty set would pass the check below.
  expect(labels).toContain('小时制');
  const tables = Object.values(resources);
  expect([...labels].filter((label) => !tables.every(({ translation }) => label in translation))).toEqual([]);
});
