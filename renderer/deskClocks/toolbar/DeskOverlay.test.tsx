// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { DeskOverlay } from './DeskOverlay';
import type { DeskWindowControls } from './DeskWindowControls';
import { toolbarScale } from './toolbarScale';

const nothing = () => {};
/**
 * One object for all tests here, refs included: what a toolbar writes into leftByKeyboard is still
 * there for the next one rendered with it.
 */
const desk: DeskWindowControls = {
  toolbarRef: { current: null },
  leftByKeyboard: { current: false },
  size: null,
  selectSize: nothing,
  pinned: true,
  togglePin: nothing,
  locked: false,
  toggleLock: nothing,
  clickThrough: false,
  toggleClickThrough: nothing,
  opacity: 100,
  setOpacity: nothing,
  altHeld: false,
  hovered: true,
  canFullscreen: true,
  requestFullscreen: nothing,
  swapWorld: nothing,
  viewInApp: nothing,
  close: nothing,
};

afterEach(cleanUp);

// The toolbar follows the pointer alone, as it has to stay in reach to switch click-through off.
// The frame also needs the window to take clicks, which under click-through is so only while Alt
// is held.
it.each<[name: string, changes: Partial<DeskWindowControls>, toolbar: boolean, frame: boolean]>([
  ['with the pointer away', { hovered: false }, false, false],
  ['under the pointer', {}, true, true],
  ['while clicks pass', { clickThrough: true }, true, false],
  ['while Alt stops them', { clickThrough: true, altHeld: true }, true, true],
])('shows what helps %s', (_name, changes, toolbar, frame) => {
  const { container } = render(<DeskOverlay desk={{ ...desk, ...changes }} />);
  const isShown = (selector: string) => container.querySelector(selector)?.getAttribute('data-visible') === 'true';
  expect([isShown('[role="toolbar"]'), isShown('.bq-desk-frame')]).toEqual([toolbar, frame]);
});

// The detail of a click is its count of presses: 0 when a key caused it, 1 for a single press of
// the mouse.
it.each([
  ['a key', 0, true],
  ['the mouse', 1, false],
])('has the keyboard again after a full screen that began by %s', (_name, detail, isFocused) => {
  const press = render(<DeskOverlay desk={desk} />).container.querySelector('[aria-label="全屏显示"]');
  act(() => void press?.dispatchEvent(new MouseEvent('click', { bubbles: true, detail })));
  // Taking the overlay down and rendering it afresh stands for the time in full screen. The shared
  // desk carries the flag across.
  cleanUp();
  const { container } = render(<DeskOverlay desk={desk} />);
  expect(document.activeElement === container.querySelector('[aria-label="全屏显示"]')).toBe(isFocused);
});

// The three handlers on the parent are the ones a clock could have for dragging, opening and its
// menu. None may hear of an event that starts on a button.
it('keeps presses on the toolbar from the clock', () => {
  const reached = vi.fn();
  const { container } = render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for the clock
    <div onPointerDown={reached} onDoubleClick={reached} onContextMenu={reached}>
      <DeskOverlay desk={desk} />
    </div>,
  );
  const button = container.querySelector('button');
  for (const type of ['pointerdown', 'dblclick', 'contextmenu']) {
    act(() => void button?.dispatchEvent(new MouseEvent(type, { bubbles: true })));
  }
  expect(reached).not.toHaveBeenCalled();
});

// At 318 px wide the scale of 0.579 makes about 184 px, which leaves some 16 px of a 200 px window
// free. A width of 0, as before any layout, gives the same scale as 318. The result stays between
// 0 and 1: 300 px doesn't enlarge the toolbar, and 10 px doesn't turn it negative.
it.each([
  [200, 318, 0.579],
  [200, 0, 0.579],
  [300, 276, 1],
  [10, 276, 0],
])('fits into %i px when it is %i px wide', (windowWidth, toolbarWidth, scale) => {
  expect(toolbarScale(windowWidth, toolbarWidth)).toBeCloseTo(scale, 3);
});
