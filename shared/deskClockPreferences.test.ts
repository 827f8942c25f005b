/*
 * Stored preferences are read strictly: only a real `true` switches on, and opacity ends between
 * 40 and 100.
 */
import { expect, it } from 'vitest';
import { readDeskClockPreferences } from './deskClockPreferences';

// The string '80' isn't converted: it counts as spoilt and gives 100.
it.each([
  [{ locked: true, clickThrough: true, opacity: 72.5 }, true, 72.5],
  [{ locked: 'true', clickThrough: 1, opacity: '80' }, false, 100],
  [{ opacity: 20 }, false, 40],
  [{ opacity: 150 }, false, 100],
  [null, false, 100],
])('reads %o', (stored, isOn, opacity) => {
  expect(readDeskClockPreferences(stored)).toEqual({ locked: isOn, clickThrough: isOn, opacity });
});
