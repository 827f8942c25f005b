// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { cleanUp, renderHook } from '../../app/motion/testing/render';
import { LAYOUT_WILL_CHANGE_EVENT } from '../../app/motion/useLayoutFlip';
import { BEDSIDE_DEFAULTS, readBedsidePrefs, useBedsidePrefs } from './bedsidePrefs';
import { clockFrame, stageOf, toScreen, visibleCenterY } from './canvas';
import { clampOffset, createPlacementStore } from './placement';

const PREFS = 'brisquel.bedside.v1';
const PLACEMENT = 'brisquel.bedside.placement.v1';

// The preferences are also cached in their module. Unmounting removes the last listener, and the
// next first subscriber drops the cache and reads the storage anew.
beforeEach(() => localStorage.clear());
afterEach(cleanUp);

const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null');

it.each([
  [null, {}],
  ['no record', {}],
  ['{"layout":"l9","overlay":"TIME","dim":"true","sideCard":7,"background":"halo"}', { background: 'halo' }],
  ['{"sideCardScale":1.02}', {}],
  ['{"sideCardScale":1.04}', { sideCardScale: 1.04 }],
  ['{"sideCardScale":"1.5"}', {}],
  ['{"sideCardScale":9}', { sideCardScale: 2 }],
  ['{"layout":"l4","sideCard":"a","dim":true}', { sideCard: 'native-big-time', dim: true }],
])('reads %s with a default for what is not sound', (text, expected) => {
  if (text !== null) localStorage.setItem(PREFS, text);
  expect(readBedsidePrefs()).toEqual({ ...BEDSIDE_DEFAULTS, ...expected });
});

it('lets the old layout be measured, stores the new one, and follows other windows', () => {
  const { result } = renderHook(useBedsidePrefs);
  const before: unknown[] = [];
  // Notes what is stored at the moment of the event. There is one entry, without "l2": changing
  // `dim` fires no event, and a new layout is announced before it is written.
  const hold = () => before.push(stored(PREFS));
  window.addEventListener(LAYOUT_WILL_CHANGE_EVENT, hold);
  act(() => result.current.update({ dim: true }));
  act(() => result.current.update({ layout: 'l2' }));
  window.removeEventListener(LAYOUT_WILL_CHANGE_EVENT, hold);
  expect(before).toEqual([{ ...BEDSIDE_DEFAULTS, dim: true }]);
  expect(result.current).toMatchObject({ layout: 'l2', dim: true });
  expect(stored(PREFS)).toEqual({ ...BEDSIDE_DEFAULTS, dim: true, layout: 'l2' });

  localStorage.setItem(PREFS, '{"layout":"l3"}');
  // A browser sends 'storage' only to other windows, so the event is made by hand. The new record
  // has no `dim`, which therefore returns to its default.
  act(() => void window.dispatchEvent(new StorageEvent('storage', { key: PREFS })));
  expect(result.current).toMatchObject({ layout: 'l3', dim: false });
});

// The canvas is 852 by 393, so a middle at x 426 can move 426 either way. Upwards, the clock of
// "l2" has 174 with 'black' and 196.5, half the height, with 'halo'. NaN counts as 0.
it('keeps the middle of what is moved on the canvas', () => {
  expect(clampOffset('l2', { x: 500, y: -300 }, 'black')).toEqual({ x: 426, y: -174 });
  expect(clampOffset('l2', { x: 500, y: -300 }, 'halo')).toEqual({ x: 426, y: -196.5 });
  expect(clampOffset('card', { x: 300, y: Number.NaN }, 'black')).toEqual({ x: 213, y: 0 });
});

it('stores what is committed, and leaves what other windows have stored', () => {
  const placement = createPlacementStore();
  let news = 0;
  placement.subscribe(() => {
    news += 1;
  });
  placement.set('l2', { x: 9, y: 9 }, 'black');
  placement.set('card', { x: -20, y: 5 }, 'black');
  const offset = placement.get('card');
  placement.set('card', { x: -20, y: 5 }, 'black');
  // Setting an equal offset keeps the same object and tells nobody, hence two pieces of news for
  // three calls. Nothing is stored before a commit.
  expect([placement.get('card') === offset, news, stored(PLACEMENT)]).toEqual([true, 2, null]);

  // Written past the store, as another window would do it. The commit of the card must keep this
  // "l2" and not write the uncommitted 9, 9.
  localStorage.setItem(PLACEMENT, JSON.stringify({ l2: { clock: { x: 1, y: 2 } }, l3: null }));
  placement.commit('card');
  const nowhere = { x: 0, y: 0 };
  expect(stored(PLACEMENT)).toEqual({
    l1: { clock: nowhere, card: { x: -20, y: 5 } },
    l2: { clock: { x: 1, y: 2 } },
    l3: { clock: nowhere },
  });
  // Unlike `set`, a reset is stored at once.
  placement.reset('l1');
  expect(stored(PLACEMENT).l1).toEqual({ clock: nowhere, card: nowhere });
  expect(createPlacementStore().get('l2')).toEqual({ x: 1, y: 2 });
});

it('scales the canvas into any window, and a clock about its middle', () => {
  // The tighter side decides: 1704 / 852 = 2, while the height would allow more. The 786 pixels
  // then used leave 214, half of them above.
  const stage = stageOf(1704, 1000);
  expect(stage).toEqual({ scale: 2, originX: 0, originY: 107 });
  expect(stageOf(1000, 393).originX).toBe(74);
  // At scale 1 this clock is 332 wide at 74, 30. Growing to 398.4 moves each edge out by 33.2, so
  // its middle stays at 240, 196.
  const frame = clockFrame('l1', 'black', false, 1.2);
  expect([frame.x, frame.y, frame.size].map((value) => Number(value.toFixed(3)))).toEqual([40.8, -3.2, 398.4]);
  expect(clockFrame('l3', 'halo', true, 0.5)).toEqual({ x: 331, y: 101.5, size: 190 });
  expect(toScreen({ x: 10, y: 10, size: 5 }, stage)).toEqual({ x: 20, y: 127, size: 10 });
  const l1 = clockFrame('l1', 'black', false, 1);
  // The box holds x, y, width and height as shares of the frame: 30 + 332 × (0.1 + 0.6 / 2) =
  // 162.8. Without a box the middle of the frame counts.
  expect(visibleCenterY(l1, { box: [0, 0.1, 1, 0.6], edge: null })).toBeCloseTo(162.8);
  expect(visibleCenterY(l1, null)).toBe(196);
});
