// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { stageLayout } from './stageLayout';
import { cleanUp, render, setReducedMotion } from './testing/render';
import { useHorizontalStrip } from './useHorizontalStrip';
import { LAYOUT_WILL_CHANGE_EVENT, useLayoutFlip } from './useLayoutFlip';

afterEach(cleanUp);

// The design is 1280 by 800 throughout. A box of 1000 by 1000 gives a scale of min(1000 / 1280,
// 1000 / 800) = 0.78125; stretched, the height becomes 1000 / 0.78125 = 1280, a drop of 480. A box
// of 1600 by 800 gives min(1.25, 1) = 1, and the 320 pixels to spare are split into 160 on each
// side, unless stretchWidth adds them to the width.
test.each([
  { stretch: false, stretchWidth: false, box: [1000, 1000], layout: { scale: 0.78125, left: 0, drop: 0, width: 1280 } },
  {
    stretch: true,
    stretchWidth: false,
    box: [1000, 1000],
    layout: { scale: 0.78125, left: 0, drop: 480, width: 1280 },
  },
  { stretch: true, stretchWidth: false, box: [1600, 800], layout: { scale: 1, left: 160, drop: 0, width: 1280 } },
  { stretch: true, stretchWidth: true, box: [1600, 800], layout: { scale: 1, left: 0, drop: 0, width: 1600 } },
])('a stage in a box of $box, stretch $stretch and $stretchWidth', ({ box, layout, ...stretches }) => {
  expect(stageLayout({ width: 1280, height: 800, ...stretches }, box[0] ?? 0, box[1] ?? 0)).toEqual(layout);
});

const Content = ({ layout }: { readonly layout: string }) => (
  <div ref={useLayoutFlip<HTMLDivElement>(layout, true, 800, 600)}>
    <i />
  </div>
);

test('content glides from the box it had when the layout was about to change', () => {
  setReducedMotion(false);
  const animate = vi.fn(() => ({ cancel: () => {} }));
  // Frames never run in this test, so nothing that waits for one can add to the result.
  vi.stubGlobal('requestAnimationFrame', () => 1);
  let inner = new DOMRect(100, 50, 200, 100);
  // Only the i element reports the box that the test changes; the div around it stays at the
  // origin with 800 by 600.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    return this.tagName === 'I' ? inner : new DOMRect(0, 0, 800, 600);
  });
  const { container, rerender } = render(<Content layout="l1" />);
  Object.assign(container.querySelector('div') ?? {}, { animate });

  // No event came before this change, so there is no earlier box to glide from.
  rerender(<Content layout="l2" />);
  expect(animate).not.toHaveBeenCalled();

  // The order matters: the event comes while the old box is still in place, and only then does the
  // box change.
  window.dispatchEvent(new Event(LAYOUT_WILL_CHANGE_EVENT));
  // From 200 by 100 to 400 by 400 the scales are 200 / 400 = 0.5 and 100 / 400 = 0.25; the shifts
  // are 100 - 150 = -50 and 50 - 37.5 = 12.5.
  inner = new DOMRect(300, 150, 400, 400);
  rerender(<Content layout="l3" />);
  // Scaled by (0.5, 0.25) about the outer corner, the box at (300, 150) would lie at (150, 37.5).
  expect(animate).toHaveBeenCalledWith(
    [{ transform: 'translate(-50px, 12.5px) scale(0.5, 0.25)' }, { transform: 'none' }],
    { duration: 600, easing: 'cubic-bezier(0.45, 0, 0.1, 1)' },
  );
});

function Strip() {
  const { strip, edges } = useHorizontalStrip();
  return <div ref={strip} data-edges={`${edges.left} ${edges.right}`} />;
}

test('a strip takes the wheel only while it can still move that way', () => {
  // The sizes are given by hand: 500 of content in a strip of 300 leave 200 to scroll.
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(300);
  vi.spyOn(HTMLElement.prototype, 'scrollWidth', 'get').mockReturnValue(500);
  const { container } = render(<Strip />);
  const strip = container.querySelector('div');
  if (!strip) throw new Error('no strip');
  expect(strip.dataset.edges).toBe('false true');
  const turn = (deltaX: number, deltaY: number) => {
    const event = new WheelEvent('wheel', { deltaX, deltaY, cancelable: true });
    strip.dispatchEvent(event);
    return event.defaultPrevented;
  };
  // At the left edge a turn backwards has nowhere to go, and a mainly sideways turn is left to the
  // browser. A turn of 200 downwards is taken and reaches the end exactly, after which another 50
  // is let go.
  expect(turn(0, -50)).toBe(false);
  expect(turn(80, 50)).toBe(false);
  expect(turn(0, 200)).toBe(true);
  expect(strip.scrollLeft).toBe(200);
  expect(turn(0, 50)).toBe(false);
});
