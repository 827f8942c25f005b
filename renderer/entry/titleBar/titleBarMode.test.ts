/*
 * Checks the bar's look and the page's top together: a page starts at 0 under a clear or flat bar,
 * and at 52 below one that is neither.
 */
import { expect, it } from 'vitest';
import type { UIVariant } from '../../../shared/channels';
import { pageTop, titleBarMode } from './titleBarMode';

it.each<[UIVariant, string, string, boolean, number]>([
  ['control', '/', 'clear', false, 0],
  ['control', '/reveal/7', 'clear', false, 0],
  ['control', '/flow', 'solid', false, 52],
  ['b', '/', 'solid', false, 52],
  ['c', '/', 'solid', true, 0],
  ['c', '/flow', 'solid', false, 52],
])('in the home %s, %s lies under a bar that is %s', (home, path, variant, flat, top) => {
  expect([titleBarMode(home, path), pageTop(home, path)]).toEqual([{ variant, flat }, top]);
});
