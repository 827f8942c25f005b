/*
 * Checks which selections a page may send and with what message the others are refused, how a
 * scope is normalized and which displays it then reaches, and how displays without a name are
 * labelled. The simulated displays are made once and shared by the last two tests, which only read
 * them.
 */
import { describe, expect, it } from 'vitest';
import type { DesktopWallpaperScope } from '../../../shared/channels';
import { createSimulatedDesktop } from '../../platform/simulated/desktop';
import { background } from '../testing/wallpaperDesk';
import { describeDesktopWallpaperDisplays } from './describeDisplays';
import { assertDesktopWallpaperSelection } from './desktopWallpaperSelection';
import { normalizeDesktopWallpaperScope, selectDesktopWallpaperDisplays } from './displayScope';

const INVALID = '壁纸参数无效，请刷新后重试';
const RING: Record<string, unknown> = {};
// The object holds itself, so JSON.stringify throws on it, as it does on the bigint in the rows
// below.
RING.self = RING;

describe('what a page wants to apply', () => {
  it.each<[object, string | null]>([
    [{}, null],
    [{ scope: undefined, builtinSource: undefined, revision: 0, further: 'stays' }, null],
    [{ defaultParams: [] }, null],
    [{ resourceType: 'image' }, INVALID],
    [{ revision: 2.5 }, INVALID],
    [{ name: 7 }, INVALID],
    [{ defaultParams: null }, INVALID],
    [{ defaultParams: RING }, INVALID],
    [{ defaultParams: { big: 1n } }, INVALID],
    [{ scope: null }, INVALID],
    [{ scope: {} }, INVALID],
    [{ scope: { displayIds: [1.5] } }, INVALID],
    [{ scope: { displayIds: null, dynamicLockScreen: 'yes' } }, INVALID],
    [{ url: 'x'.repeat(10_000) }, '壁纸参数无效：url 超出限制'],
    [{ scope: { displayIds: Array(33).fill(1) } }, '壁纸参数无效：displayIds 超出限制'],
    [{ defaultParams: { text: 'x'.repeat(70_000) } }, '壁纸参数无效：defaultParamsJson 超出限制'],
  ])('%#', (change, refusal) => {
    // Each change is laid over a sound selection, so a row is refused for its own change alone.
    const selection = { ...background('rain'), ...change };
    const check = () => assertDesktopWallpaperSelection(selection);
    // A sound selection comes back as the very same object, which is why an unknown key such as
    // further survives.
    if (refusal) expect(check).toThrow(refusal);
    else expect(check()).toBe(selection);
  });
});

const displays = createSimulatedDesktop({
  displays: [
    { id: 4, label: ' ', bounds: { x: 0, y: 0, width: 1, height: 1 } },
    { id: 2, label: '', bounds: { x: 1, y: 0, width: 1, height: 1 } },
    { id: 9, label: ' Studio ', bounds: { x: 2, y: 0, width: 1, height: 1 } },
  ],
}).screens.all();

// Ids 9, 4, 9, 7 lose the second 9, and the result follows the order of the displays: 4, then 9,
// with the absent 7 passed over. An empty list means every display, except for a lock screen pick,
// where it stays empty and matches none.
it.each<[DesktopWallpaperScope | undefined, DesktopWallpaperScope, number[]]>([
  [undefined, { displayIds: null }, [4, 2, 9]],
  [{ displayIds: [], dynamicLockScreen: false }, { displayIds: null }, [4, 2, 9]],
  [{ displayIds: [], dynamicLockScreen: true }, { displayIds: [], dynamicLockScreen: true }, []],
  [{ displayIds: [9, 4, 9, 7] }, { displayIds: [9, 4, 7] }, [4, 9]],
  [{ displayIds: [7] }, { displayIds: [7] }, []],
])('%j applies to the displays that are there', (scope, normalized, ids) => {
  expect(normalizeDesktopWallpaperScope(scope)).toEqual(normalized);
  // Without a scope of its own, the row keeps the one from background, whose displayIds are null.
  const selection = { ...background('rain'), ...(scope && { scope }) };
  expect(selectDesktopWallpaperDisplays(displays, selection).map(({ id }) => id)).toEqual(ids);
});

// The 2 is the id of the primary display. Labels are trimmed first, so a single blank counts as no
// name.
it('names displays for which the system has no name', () => {
  expect(describeDesktopWallpaperDisplays(displays, 2)).toEqual([
    { id: 4, label: '内建显示器', isPrimary: false, isInternal: true },
    { id: 2, label: '显示器 2', isPrimary: true, isInternal: false },
    { id: 9, label: 'Studio', isPrimary: false, isInternal: false },
  ]);
});
