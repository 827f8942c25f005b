// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render } from '../../app/motion/testing/render';
import { connectClock, sizeWindow } from '../testing/clockBridge';
import { ToolbarEdgeContext } from './toolbarEdge';
import { useClockHover } from './useClockHover';

/**
 * At the top edge the toolbar covers 0 to 44. In the tests below, 57 and more is on the face,
 * while 50 and 51 lie in the gap between the two.
 */
const toolbar = { current: { getBoundingClientRect: () => new DOMRect(20, 0, 260, 44) } as HTMLElement };
let hovered: boolean;

function Clock({ enabled = true }) {
  hovered = useClockHover(enabled, toolbar);
  return null;
}

const clock = (enabled?: boolean) => (
  <ToolbarEdgeContext value="top">
    <Clock enabled={enabled} />
  </ToolbarEdgeContext>
);

/**
 * Moves along the middle of the window, so that the height alone decides what is hit. Buttons
 * other than 0 mean that something is held.
 */
const point = (type: string, clientY: number, buttons = 0) =>
  act(() => void window.dispatchEvent(new MouseEvent(type, { clientX: 150, clientY, buttons })));

// No bridge is connected here. Without a platform the page counts as one that hears passing moves;
// the tests that need a bridge connect their own.
beforeEach(() => {
  vi.useFakeTimers();
  sizeWindow(300, 356);
});
afterEach(cleanUp);

it('follows the pointer from the face to the toolbar, and lets it go a moment later', () => {
  render(clock());
  point('mousemove', 20);
  // The point is on the toolbar, but that doesn't count before the face has been reached.
  expect(hovered).toBe(false);
  point('mousemove', 57);
  expect(hovered).toBe(true);
  // Beside both.
  point('mousemove', 50);
  // One millisecond short of leaving; the next move reaches the toolbar and cancels the wait.
  pass(179);
  point('mousemove', 30);
  pass(1000);
  expect(hovered).toBe(true);
  point('mousemove', 50);
  pass(100);
  // A second miss doesn't start the wait again: 100 and 80 make the 180 counted from the first.
  point('mousemove', 51);
  pass(80);
  expect(hovered).toBe(false);
});

it('stays while the button that went down on it is held', () => {
  render(clock());
  point('mousemove', 100);
  // This press is what tells the held button from one that came in from outside.
  act(() => void window.dispatchEvent(new PointerEvent('pointerdown')));
  point('mousemove', 50, 1);
  point('mouseout', 50, 1);
  pass(1000);
  expect(hovered).toBe(true);
});

it('is not woken, nor kept awake, by what is dragged across', () => {
  render(clock());
  // A button is down, but no press was heard, so even a point on the face doesn't count.
  point('mousemove', 100, 1);
  expect(hovered).toBe(false);
  point('mousemove', 100);
  point('mousemove', 110, 1);
  // Nor does this event extend the wait that the move before it began.
  point('mouseout', 110, 1);
  pass(180);
  expect(hovered).toBe(false);
});

it('survives the moment in which the window begins to let clicks through', () => {
  render(clock());
  point('mousemove', 100);
  // No related target: the pointer has left the page, as far as the page can tell. The move 179 ms
  // later takes that back.
  point('mouseout', 100);
  pass(179);
  point('mousemove', 101);
  pass(1000);
  expect(hovered).toBe(true);
  point('mouseout', 100);
  pass(180);
  expect(hovered).toBe(false);
});

it('ends when the main process sees the cursor leave, since not every system tells the page', () => {
  const bridge = connectClock();
  render(clock());
  point('mousemove', 100);
  // No mouse event follows the last move; the message alone starts the wait.
  bridge.emit('emoji-pack-cursor-left');
  pass(180);
  expect(hovered).toBe(false);
});

it('begins at the toolbar where the face is told of nothing that passes it', () => {
  connectClock({}, {}, 'linux');
  render(clock());
  // The same point that left the clock asleep in the first test wakes it here.
  point('mousemove', 20);
  expect(hovered).toBe(true);
});

it('ends at once when the user turns to something else', () => {
  const { rerender } = render(clock());
  point('mousemove', 100);
  // No time passes before the check: blur skips the wait.
  point('blur', 100);
  expect(hovered).toBe(false);
  point('mousemove', 100);
  rerender(clock(false));
  // Once disabled, the hook has removed its listeners, so this move goes unheard.
  point('mousemove', 101);
  expect(hovered).toBe(false);
});
