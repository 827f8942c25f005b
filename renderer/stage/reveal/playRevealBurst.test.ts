// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { setReducedMotion } from '../../app/motion/testing/render';
import { playRevealBurst } from './playRevealBurst';

// Takes back stubbed globals, so that none reaches the next test.
afterEach(() => void vi.unstubAllGlobals());

/**
 * A box that starts 52 pixels down the window, so a mix-up of window and box coordinates shows in
 * the result. Its animate is a mock, to read the keyframes from.
 */
function layer() {
  const element = document.createElement('div');
  element.getBoundingClientRect = () => new DOMRect(0, 52, 1300, 748);
  element.animate = vi.fn();
  return element;
}

it('opens a circle that reaches the farthest corner', () => {
  const element = layer();
  // Inside the box the point is (300, 400). The farthest corner is 1000 across and 400 up, and
  // hypot(1000, 400) = 1077.03 rounds up to 1078.
  playRevealBurst(element, { x: 300, y: 452 });
  expect(element.animate).toHaveBeenCalledWith(
    [{ clipPath: 'circle(0px at 300px 400px)' }, { clipPath: 'circle(1078px at 300px 400px)' }],
    expect.objectContaining({ duration: 640 }),
  );
});

it.each([
  ['without a point', null, false],
  ['when less motion is asked for', { x: 300, y: 452 }, true],
])('only fades in %s', (_case, point, reducedMotion) => {
  setReducedMotion(reducedMotion);
  const element = layer();
  playRevealBurst(element, point);
  expect(element.animate).toHaveBeenCalledWith([{ opacity: 0 }, { opacity: 1 }], 250);
});
