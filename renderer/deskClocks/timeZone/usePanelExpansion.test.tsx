// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ClockPanelPlan } from '../../../shared/channels';
import { cleanUp, pass, renderHook } from '../../app/motion/testing/render';
import { type ClockBridge, connectClock, sizeWindow } from '../testing/clockBridge';
import { STAGE_ID } from '../worlds/useClockWindowSize';
import { usePanelExpansion } from './usePanelExpansion';

/**
 * The panel is 340 wide, and the clock begins at 352 and ends at 652, the full width of the
 * bounds.
 */
const PLAN: ClockPanelPlan = {
  bounds: { x: 100, y: 60, width: 652, height: 470 },
  clock: { x: 352, y: 40, width: 300, height: 356 },
  panel: { x: 0, y: 0, width: 340, height: 470 },
};

let bridge: ClockBridge;
let stage: HTMLElement;
const fail = vi.fn();
beforeEach(() => {
  vi.useFakeTimers();
  fail.mockClear();
  sizeWindow(652, 470);
  stage = document.body.appendChild(document.createElement('main'));
  stage.id = STAGE_ID;
  // The stage is smaller than the window of 652 by 470, so shrinkWindow finds that it doesn't fill
  // the page and waits for a resize.
  vi.spyOn(stage, 'offsetWidth', 'get').mockReturnValue(300);
  vi.spyOn(stage, 'offsetHeight', 'get').mockReturnValue(356);
});
afterEach(cleanUp);

/**
 * An empty async act lets the pending answers of the bridge and the state they set come through.
 */
const settle = () => act(async () => {});
const told = () => bridge.heard().map(([channel]) => String(channel).replace('emoji-pack-', ''));

it('holds the clock in its place while the window grows and until it has shrunk', async () => {
  bridge = connectClock({ 'emoji-pack-plan-panel': () => PLAN, 'emoji-pack-expand-for-panel': () => true });
  const { result, rerender } = renderHook(usePanelExpansion, true, fail);
  expect(result.current).toBeNull();
  await settle();
  // The first call only asks for the plan; the session and the plan are taken from the second.
  const [, [, session, plan] = [], ...rest] = bridge.heard();
  expect([result.current, plan, rest]).toEqual([PLAN.panel, PLAN, []]);
  expect([stage.style.width, stage.style.height]).toEqual(['300px', '356px']);

  rerender(false, fail);
  expect([result.current, bridge.heard()]).toEqual([null, [['emoji-pack-restore-bounds', session]]]);
  await settle();
  // The bridge has answered, but the page hasn't heard of its new size. Unpinned now, the clock
  // would lose its place too early.
  expect(stage.style.width).toBe('300px');
  window.dispatchEvent(new Event('resize'));
  await settle();
  expect([stage.style.cssText, stage.dataset.panelSession]).toEqual(['', undefined]);
});

const refuse = () => {
  throw new Error('no window');
};
it.each<[name: string, plan: () => ClockPanelPlan | null, grow: () => boolean, calls: string[]]>([
  ['no room beside the clock', () => null, () => true, ['plan-panel']],
  ['a window that has moved since', () => PLAN, () => false, ['plan-panel', 'expand-for-panel']],
  ['a failure', () => PLAN, refuse, ['plan-panel', 'expand-for-panel']],
])('reports %s, and leaves nothing behind', async (_name, plan, grow, calls) => {
  bridge = connectClock({ 'emoji-pack-plan-panel': plan, 'emoji-pack-expand-for-panel': grow });
  const { result, rerender } = renderHook(usePanelExpansion, true, fail);
  await settle();
  expect([result.current, told(), fail.mock.calls.length]).toEqual([null, calls, 1]);
  rerender(false, fail);
  await settle();
  // No resize comes here, so the wait ends by its timer of 300 ms.
  pass(300);
  await settle();
  // The bounds are given back even where the window never grew.
  expect([told(), stage.style.cssText]).toEqual([['restore-bounds'], '']);
});

it('doesn’t grow for what has closed meanwhile, nor lets go of what a later one holds', async () => {
  bridge = connectClock({ 'emoji-pack-plan-panel': () => PLAN, 'emoji-pack-expand-for-panel': () => true });
  const { result, rerender } = renderHook(usePanelExpansion, true, fail);
  // Closed before its plan arrives, the first session ends as if all were well: it neither grows
  // the window nor reports a failure.
  rerender(false, fail);
  rerender(true, fail);
  await settle();
  // By now the first session has tried to unpin the stage, but the stage carries the second
  // session's name and stays as it is.
  pass(300);
  await settle();
  expect(told()).toEqual(['plan-panel', 'restore-bounds', 'plan-panel', 'expand-for-panel']);
  expect([result.current, stage.style.width, fail.mock.calls.length]).toEqual([PLAN.panel, '300px', 0]);
});
