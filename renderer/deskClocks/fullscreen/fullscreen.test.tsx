// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render, renderHook } from '../../app/motion/testing/render';
import { type ClockBridge, connectClock } from '../testing/clockBridge';
import { FullscreenControlsProvider } from './FullscreenControlsProvider';
import { type FullscreenClock, useFullscreenClock } from './useFullscreenClock';
import { useFullscreenPopup } from './useFullscreenPopup';
import { useFullscreenRequest } from './useFullscreenRequest';

let bridge: ClockBridge;
beforeEach(() => {
  vi.useFakeTimers();
  bridge = connectClock();
});
afterEach(() => {
  // The mode is kept by the module and outlives a test. It has to go back before cleanUp, while a
  // mounted clock still listens.
  bridge.emit('emoji-pack-fullscreen-changed', false);
  cleanUp();
});

let clock: FullscreenClock;
/**
 * Hands the result of the last render to the tests.
 */
function Clock() {
  clock = useFullscreenClock();
  return null;
}

const page = (isFullscreen: boolean, world = 1) => (
  <FullscreenControlsProvider isFullscreen={isFullscreen}>
    <Clock key={world} />
  </FullscreenControlsProvider>
);

it('keeps mode, size and place for the world that comes next', () => {
  const { rerender } = render(page(true));
  // The mode counts as false until the main process answers the question sent on mounting.
  expect([clock.isFullscreen, bridge.heard()]).toEqual([false, [['emoji-pack-get-fullscreen-state']]]);
  bridge.emit('emoji-pack-fullscreen-changed', true);
  // 1000 and 10 lie outside the range and end at its limits, while 62.5 stays as it is, without
  // rounding.
  const scales = [1000, 10, 62.5].map((percent) => {
    act(() => clock.updateScale(percent));
    return clock.scalePercent;
  });
  expect(scales).toEqual([400, 40, 62.5]);
  // The two offsets add up: 30 + 1 is 31, and -5 + 1 is -4.
  act(() => clock.moveClock({ x: 30, y: -5 }));
  act(() => clock.moveClock({ x: 1, y: 1 }));
  rerender(page(true, 2));
  expect(clock).toMatchObject({ isFullscreen: true, scalePercent: 62.5, position: { x: 31, y: -4 } });
  // This also puts the placement back for the tests that follow, since the module keeps it.
  act(clock.resetClock);
  expect(clock).toMatchObject({ scalePercent: 80, position: { x: 0, y: 0 } });
});

it('shows the controls with the pointer, in full screen alone', () => {
  const move = () => act(() => void window.dispatchEvent(new MouseEvent('mousemove')));
  const { rerender } = render(page(false));
  move();
  expect(clock.controlsVisible).toBe(false);
  rerender(page(true));
  // Entering full screen has shown the controls without a move of the pointer. The next move
  // starts the three seconds again, so they last for another 2999 ms and go with the one after.
  pass(2999);
  expect(clock.controlsVisible).toBe(true);
  move();
  pass(2999);
  expect(clock.controlsVisible).toBe(true);
  pass(1);
  expect(clock.controlsVisible).toBe(false);
  move();
  // Leaving full screen hides them at once, though the move just before had given them three more
  // seconds.
  rerender(page(false));
  expect(clock.controlsVisible).toBe(false);
});

it('asks once for a switch, and at once for the way back', () => {
  const { result, rerender } = renderHook(useFullscreenRequest, false, true);
  // One request from the page and one from the application menu share the same waiting time, so a
  // single message goes out.
  result.current();
  bridge.emit('emoji-pack-request-fullscreen');
  expect(bridge.heard()).toHaveLength(1);
  // The window has switched, which ends the waiting time early.
  rerender(true, true);
  result.current();
  expect(bridge.heard()).toHaveLength(1);
  // No switch has followed the last request, so the full 1500 ms have to pass before another one
  // counts.
  pass(1500);
  result.current();
  expect(bridge.heard()).toEqual([['emoji-pack-toggle-fullscreen']]);

  // The change of mode has ended the waiting time too, so only canFullscreen holds these two
  // requests back.
  rerender(false, false);
  result.current();
  bridge.emit('emoji-pack-request-fullscreen');
  expect(bridge.heard()).toEqual([]);
});

it('closes what is open with Escape, heard by the page or by the main process', () => {
  const dismiss = vi.fn();
  const reachedPage = vi.fn();
  // Listens in the bubbling phase. The popup hears the key in the capturing phase and stops it
  // there, so this is never called.
  window.addEventListener('keydown', reachedPage);
  const { rerender, unmount } = renderHook(useFullscreenPopup, true, dismiss);
  const [[channel, id, isOpen] = []] = bridge.heard();
  expect([channel, isOpen]).toEqual(['emoji-pack-set-fullscreen-popup-open', true]);
  // A held key sends repeats: they are swallowed as well, but dismiss only once.
  for (const repeat of [false, true]) {
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', repeat, bubbles: true }));
  }
  expect(dismiss).toHaveBeenCalledTimes(1);
  bridge.emit('emoji-pack-dismiss-fullscreen-popups');
  expect([dismiss.mock.calls.length, reachedPage.mock.calls.length]).toEqual([2, 0]);

  // Closing reports the same id as opening did. After that neither the main process nor unmounting
  // has anything left to end.
  rerender(false, dismiss);
  expect(bridge.heard()).toEqual([['emoji-pack-set-fullscreen-popup-open', id, false]]);
  bridge.emit('emoji-pack-dismiss-fullscreen-popups');
  unmount();
  expect([dismiss.mock.calls.length, bridge.heard()]).toEqual([2, []]);
});
