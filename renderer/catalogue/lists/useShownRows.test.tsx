// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { useShownRows } from './useShownRows';

afterEach(cleanUp);

const ROWS = 1667;
const HEIGHT = 100;

function Grid() {
  const { grid, shownRows } = useShownRows<HTMLDivElement>(ROWS);
  return (
    <div ref={grid}>
      {shownRows.map((row) => (
        <button key={row} type="button" data-row={row} />
      ))}
    </div>
  );
}

it('draws the rows in view, a few around them, and the one with the focus', () => {
  let scrolled = 0;
  vi.spyOn(window, 'innerHeight', 'get').mockReturnValue(3 * HEIGHT);
  // No layout happens here, so the boxes are made up: a row stands at its number times HEIGHT, and
  // anything else is as tall as the whole grid.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    const row = this.getAttribute('data-row');
    const [top, height] = row ? [Number(row) * HEIGHT, HEIGHT] : [0, ROWS * HEIGHT];
    return new DOMRect(0, top - scrolled, 10, height);
  });
  const { container } = render(<Grid />);
  const rows = () => [...container.querySelectorAll('button')].map((button) => Number(button.dataset.row));
  const scrollTo = (top: number) => {
    scrolled = top;
    // The event doesn't bubble: the hook's listener on the document hears it because it captures.
    act(() => void container.dispatchEvent(new Event('scroll')));
  };
  expect(rows()).toEqual([0, 1, 2, 3, 4]);
  act(() => container.querySelector<HTMLElement>('[data-row="2"]')?.focus());
  scrollTo(1000 * HEIGHT + 50);
  // Row 1000.5 is at the top and 1003.5 at the bottom: 1000 less 2 gives 998, and 1004 plus 2 ends
  // before 1006. Row 2 stays for its focus.
  expect(rows()).toEqual([2, 998, 999, 1000, 1001, 1002, 1003, 1004, 1005]);
  expect(document.activeElement?.getAttribute('data-row')).toBe('2');
  scrollTo((ROWS - 3) * HEIGHT);
  // The computed end, 1669, lies behind the last row and is cut off.
  expect(rows()).toEqual([2, 1662, 1663, 1664, 1665, 1666]);
});
