// @vitest-environment happy-dom
import { type ReactNode, useRef } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render } from '../../app/motion/testing/render';
import { useStageInput } from './useStageInput';

/**
 * The same object for every render: the listeners' effect depends on it, and a new one would set
 * them up afresh and forget the spent swing and the held Space.
 */
const crown = { turn: vi.fn(), spin: vi.fn(), unlock: vi.fn() };

interface Props {
  readonly enabled?: boolean;
  readonly autoTwist?: boolean;
  readonly children?: ReactNode;
}

function Stage({ enabled = true, autoTwist = false, children }: Props) {
  const areaRef = useRef<HTMLDivElement>(null);
  const canvasRef = useRef<HTMLDivElement>(null);
  useStageInput({ areaRef, canvasRef, crown, cx: 400, cy: 300, enabled, autoTwist });
  return (
    <div data-today-scroll>
      <div ref={areaRef}>
        <div ref={canvasRef}>{children}</div>
      </div>
    </div>
  );
}

const scrollTo = (top: number) => {
  const scroller = document.querySelector('[data-today-scroll]');
  if (scroller) scroller.scrollTop = top;
};

/** Whether the page keeps the event for itself. */
const isLeftAlone = (target: EventTarget | null | undefined, event: Event) => target?.dispatchEvent(event) ?? false;

function turnWheel({ x = 400, at = 0 }: { readonly x?: number; readonly at?: number }): boolean {
  const wheel = new WheelEvent('wheel', { deltaY: -100, bubbles: true, cancelable: true });
  // Set on the event itself, so that a test can choose its time. With y at the dial's middle, the
  // distance is that of x alone.
  Object.defineProperties(wheel, { clientX: { value: x }, clientY: { value: 300 }, timeStamp: { value: at } });
  return isLeftAlone(document.querySelector('[data-today-scroll] > div'), wheel);
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanUp();
  vi.clearAllMocks();
});

// Without layout the scale falls back to 1, so window pixels are stage units: x 710 is 310 from
// the middle, beyond the reach of 300. A delta of -100 turns by 0.45 × 100 = 45, whatever its
// sign. While a twist runs, the wheel is swallowed but turns nothing.
it.each([
  { where: 'near the dial', x: 400, scrolled: 40, scrolls: false, turned: [45] },
  { where: 'beyond its reach', x: 710, scrolled: 0, scrolls: true, turned: [] },
  { where: 'with the feed on its way', x: 400, scrolled: 41, scrolls: true, turned: [] },
  { where: 'while a twist runs', x: 400, scrolled: 0, enabled: false, scrolls: false, turned: [] },
])('the wheel $where', ({ x, scrolled, enabled, scrolls, turned }) => {
  render(<Stage enabled={enabled} />);
  scrollTo(scrolled);
  expect(turnWheel({ x })).toBe(scrolls);
  expect(crown.turn.mock.calls).toEqual(turned.map((degrees) => [degrees]));
});

it('winds the next twist with a new swing only, not with the rest of the last one', () => {
  const { rerender } = render(<Stage enabled={false} />);
  turnWheel({ at: 1000 });
  rerender(<Stage />);
  // Each of these comes 100 ms after the one before, under the gap of 150, and so extends the
  // spent swing. Measured from 1000 alone, 1200 would already wind.
  for (const at of [1100, 1200, 1300]) expect(turnWheel({ at })).toBe(false);
  expect(crown.turn).not.toHaveBeenCalled();
  // 200 ms after the last event, so a new swing begins.
  turnWheel({ at: 1500 });
  expect(crown.turn).toHaveBeenCalledTimes(1);
});

// The number is how many spins are expected. The Shift case sends only `key` and the others
// `code`, as either one is enough to make it a Space.
it.each<[string, KeyboardEventInit, number, Props?, string?]>([
  ['Space', { code: 'Space' }, 1],
  ['Space with Shift', { key: ' ', shiftKey: true }, 1],
  ['Space on another button', { code: 'Space' }, 1, {}, 'button'],
  ['Space in a text field', { code: 'Space' }, 0, {}, 'input'],
  ['Space with Ctrl', { code: 'Space', ctrlKey: true }, 0],
  ['Space while a twist runs', { code: 'Space' }, 0, { enabled: false }],
  ['Enter', { code: 'Enter', key: 'Enter' }, 0],
])('%s spins %o: %i', (_name, key, spins, props, focused) => {
  const { container } = render(
    <Stage {...props}>
      <input />
      <button type="button">Other</button>
    </Stage>,
  );
  if (focused) container.querySelector<HTMLElement>(focused)?.focus();
  // Sent to the window, where the listener sits. The text field is therefore recognised by the
  // focus, not by the event's target.
  isLeftAlone(window, new KeyboardEvent('keydown', key));
  expect(crown.spin).toHaveBeenCalledTimes(spins);
});

it('keeps a held Space from paging through the feed', () => {
  const { rerender } = render(<Stage />);
  const press = (repeat: boolean) =>
    isLeftAlone(window, new KeyboardEvent('keydown', { code: 'Space', repeat, cancelable: true }));
  // A repeat whose first press did not spin the crown is left to the page.
  expect(press(true)).toBe(true);
  expect(press(false)).toBe(false);
  rerender(<Stage enabled={false} />);
  // The hold began with a spin, so its repeats stay blocked even after the twist has disabled the
  // input.
  expect(press(true)).toBe(false);
  expect(crown.spin).toHaveBeenCalledTimes(1);
});

it('twists by itself shortly after the page has opened, unless it is left', () => {
  const { unmount } = render(<Stage autoTwist />);
  // The timer runs for 260 ms, so one millisecond is still missing.
  pass(259);
  expect(crown.spin).not.toHaveBeenCalled();
  pass(1);
  expect(crown.spin.mock.calls).toEqual([[true]]);
  unmount();
  // Leaving at once clears the timer, so the count stays at the one spin from before.
  render(<Stage autoTwist />).unmount();
  pass(1000);
  expect(crown.spin).toHaveBeenCalledTimes(1);
});
