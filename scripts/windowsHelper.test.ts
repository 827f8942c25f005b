/*
 * Reads the digest out of the built program and compares it with that of the present sources; none
 * found also fails.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { digestOfSources, windowsHelper } from './windowsHelper';

it('the wallpaper helper for Windows is built of the sources that lie here', () => {
  const [, builtOf] = /built of ([\da-f]+)/.exec(readFileSync(windowsHelper, 'latin1')) ?? [];
  expect(builtOf, 'Build it again: npm run windows-helper').toBe(digestOfSources());
});
