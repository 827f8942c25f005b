/*
 * Checks which files the story site serves and which names a script gives its page, the second by
 * compiling a real script in a temporary folder.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { exportsOf, servedAmong } from './storySite';

it('serves all of the story but what never belongs to a site, and refuses what it could not serve', () => {
  const files = ['js/app.ts', 'desktop.html', 'js/app.test.ts', 'js/page.d.ts', 'lib/icon.svg', 'assets/.DS_Store'];
  expect(servedAmong(files)).toEqual(['desktop.html', 'js/app.ts']);
  // `lib/icon.svg` passes above because its folder is left out before kinds are checked; the same
  // kind under `assets/` is refused.
  expect(() => servedAmong([...files, 'assets/cloud.svg'])).toThrow('assets/cloud.svg');
});

it('gives the page whatever a script exports, however it says so', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'brisquel-story-'));
  const lines = [
    'export async function load() {}',
    'export const { left, right } = { left: 1, right: 2 };',
    'export class Director {}',
    "export { drawPose, type Pose } from './pose';",
    'export interface Box {}',
  ];
  writeFileSync(join(folder, 'script.ts'), lines.join('\n'));
  // No `pose.ts` exists here: without bundling, esbuild doesn't open what a script imports.
  const names = await exportsOf(join(folder, 'script.ts'));
  rmSync(folder, { recursive: true });
  expect([...names].sort()).toEqual(['Director', 'drawPose', 'left', 'load', 'right']);
});
