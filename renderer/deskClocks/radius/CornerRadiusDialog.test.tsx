// @vitest-environment happy-dom
import { act, useState } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { connectClock } from '../testing/clockBridge';
import { CornerRadiusDialog } from './CornerRadiusDialog';
import { radiusFromKey, radiusFromPoint } from './radiusDial';

// Offsets are from the dial's centre, with y pointing down. The results fit a scale of 270 degrees
// with its middle at the top: three o'clock is 90 degrees past 75, and 90 / 270 of 150 adds 50,
// which makes 125. In the gap at the bottom the previous radius decides the end, if there is one.
// In the last row the hand is back on the scale, so the previous 150 no longer matters.
it.each<[name: string, dx: number, dy: number, previous: number | undefined, radius: number]>([
  ['twelve o’clock', 0, -80, undefined, 75],
  ['three', 80, 0, undefined, 125],
  ['nine', -80, 0, undefined, 25],
  ['the left half of the gap', -10, 80, undefined, 0],
  ['the right half of the gap', 10, 80, undefined, 150],
  ['the gap, coming from the upper end', -10, 80, 140, 150],
  ['the gap, coming from the lower end', 10, 80, 20, 0],
  ['the scale again, on the other side', -80, 60, 150, 5],
])('reads a hand at %s', (_name, dx, dy, previous, radius) => {
  expect(radiusFromPoint(dx, dy, 150, previous)).toBe(radius);
});

// Arrows step by 1 and the page keys by 10, held between 0 and the maximum; null leaves a key to
// the browser.
it.each([
  ['ArrowUp', 150, 150],
  ['ArrowLeft', 40, 39],
  ['PageUp', 40, 50],
  ['PageDown', 5, 0],
  ['Home', 40, 0],
  ['End', 40, 150],
  ['Tab', 40, null],
])('takes %s at %i to %s', (key, value, next) => {
  expect(radiusFromKey(key, value, 150)).toBe(next);
});

const close = vi.fn();
const back = vi.fn();
/**
 * Holds the radius as a real owner would, so each change comes back to the dialog as its new
 * value.
 */
function Clock({ first }: { readonly first: number }) {
  const [radius, setRadius] = useState(first);
  return (
    <CornerRadiusDialog visible value={radius} maxRadius={59.5} onClose={close} onBack={back} onChange={setRadius} />
  );
}

const find = <T extends HTMLElement>(selector: string) => document.querySelector(selector) as T;
const readout = () => find('output').textContent;
const touch = (element: HTMLElement, type: string, place: PointerEventInit = {}) =>
  act(
    () => void element.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, buttons: 1, ...place })),
  );

beforeEach(() => {
  connectClock();
  close.mockClear();
  back.mockClear();
  Element.prototype.setPointerCapture = () => {};
  // Every element measures 200 by 200 from the origin, which puts the dial's centre at (100, 100).
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 200, 200));
});
afterEach(cleanUp);

it('is turned by hand and by keys, and finds the way back to where it began', () => {
  render(<Clock first={20} />);
  const slider = find<HTMLInputElement>('[type="range"]');
  // The largest radius of 59.5 is rounded up to 60.
  expect([document.activeElement, slider.max]).toEqual([slider, '60']);
  // Straight above the centre is the middle of the scale, so half of 60.
  touch(find('.bq-radius-dial'), 'pointerdown', { clientX: 100, clientY: 20 });
  expect(readout()).toBe('30');
  // About 14 pixels from the centre, within the 44 that are ignored, so the radius stays.
  touch(find('.bq-radius-dial'), 'pointermove', { clientX: 110, clientY: 90 });
  expect(readout()).toBe('30');
  act(() => void slider.dispatchEvent(new KeyboardEvent('keydown', { key: 'PageUp', bubbles: true })));
  expect(readout()).toBe('40');
  act(() => void slider.dispatchEvent(new KeyboardEvent('keydown', { key: 'End', bubbles: true })));
  expect(readout()).toBe('60');
  act(() => find('[title="重置圆角"]').click());
  expect(readout()).toBe('40');
});

it('keeps a radius on its scale that was chosen in a larger window, also while it gets smaller', () => {
  render(<Clock first={150} />);
  expect(find<HTMLInputElement>('[type="range"]').max).toBe('150');
  touch(find('.bq-radius-dial'), 'pointerdown', { clientX: 180, clientY: 100 });
  // The same place again, now with a value of 125. Had the maximum shrunk along with the value,
  // this would read about 104; it has to stay 150 for as long as the dialog is open.
  touch(find('.bq-radius-dial'), 'pointermove', { clientX: 180, clientY: 100 });
  expect(readout()).toBe('125');
});

it('closes with a press beside it or Escape, and goes back to the menu', () => {
  render(<Clock first={40} />);
  // A press inside bubbles up to the backdrop, but its target is another element, so it doesn't
  // close.
  touch(find('[role="dialog"]'), 'pointerdown');
  expect(close).toHaveBeenCalledTimes(0);
  touch(find('.bq-radius'), 'pointerdown');
  act(() => void document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true })));
  // One call for the press and one for Escape, although `onClose` is handed to two hooks.
  expect(close).toHaveBeenCalledTimes(2);
  act(() => find('[title="返回菜单"]').click());
  expect(back).toHaveBeenCalledTimes(1);
});
