// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../app/motion/testing/render';
import { isFirstPicture, isFirstPictureShown, removeFirstPicture, showFirstPicture } from './firstPicture';
import { useClockEntrance } from './page/useClockEntrance';
import { useDisplayCover } from './page/useDisplayCover';
import { type ClockBridge, connectClock } from './testing/clockBridge';

const POSTER = 'https://files.example/owl.webp';

let bridge: ClockBridge;
const goOn = vi.fn();
const picture = () => document.querySelector('img');
const happen = (event: string) => picture()?.dispatchEvent(new Event(event));
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  vi.useFakeTimers();
  // Each media query matches, the one for reduced motion too, so the picture comes into view
  // without an animation.
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  bridge = connectClock();
  goOn.mockReset();
  // The opacity of 40 is what the picture has to take over when it is shown.
  window.location.hash = '#/image-viewer?restored={"opacity":40}';
  // Not awaited: goOn notes the moment at which the page may go on.
  void showFirstPicture(POSTER, 'bottom').then(goOn);
});
afterEach(() => {
  removeFirstPicture();
  cleanUp();
});

it('has the window shown once there is something to see, and keeps the page from its work until then', async () => {
  expect([bridge.heard(), picture()?.style.opacity]).toEqual([[], '0']);
  happen('load');
  expect(bridge.heard()).toEqual([['emoji-pack-presentable']]);
  // Half of the longest wait: a loaded picture alone neither shows itself nor lets the page go on,
  // as that takes the word from the main process.
  await pass(500);
  expect([isFirstPictureShown(), goOn.mock.calls.length]).toEqual([false, 0]);
  bridge.emit('emoji-pack-show');
  // As faint as the clock was.
  expect([isFirstPictureShown(), picture()?.style.opacity]).toEqual([true, '40%']);
  // The head start that the picture gets after it has come into view.
  await pass(50);
  expect(goOn).toHaveBeenCalled();
});

it('the page goes on from it without loading it again or coming into view a second time', () => {
  // The cover is taken over only from a picture that is complete and has the same address.
  vi.spyOn(HTMLImageElement.prototype, 'complete', 'get').mockReturnValue(true);
  bridge.emit('emoji-pack-show');
  expect(renderHook(useClockEntrance, false, false).result.current).toMatchObject({
    entrance: 'taken over',
    placement: 'settled',
  });
  expect(renderHook(useDisplayCover, POSTER).result.current).toBe(POSTER);
  // No load event was sent here, so a message could only come from the two hooks, which would
  // announce the window again.
  expect(bridge.heard()).toEqual([]);
});

it('holds nobody up for long', async () => {
  // One millisecond short of the limit, with neither a load nor an error.
  await pass(999);
  expect(goOn).not.toHaveBeenCalled();
  await pass(1);
  expect(goOn).toHaveBeenCalled();
});

it('leaves nothing of a picture that can’t be had', async () => {
  happen('error');
  // No time has to pass, but the promises behind goOn need a turn to settle.
  await pass(0);
  expect([goOn.mock.calls.length, picture(), isFirstPicture(POSTER)]).toEqual([1, null, false]);
});
