// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { useAutoFitText } from './useAutoFitText';

const BOX = 420;

/** A page that sets every character as a square and breaks lines only between pieces. */
function linesOf(title: HTMLElement): HTMLElement[][] {
  const size = Number.parseFloat(title.style.fontSize);
  const lines: HTMLElement[][] = [[]];
  let used = 0;
  for (const piece of title.querySelectorAll<HTMLElement>('b > span')) {
    const width = (piece.textContent ?? '').length * size;
    if (title.style.whiteSpace !== 'nowrap' && used > 0 && used + width > BOX) {
      lines.push([]);
      used = 0;
    }
    used += width;
    lines.at(-1)?.push(piece);
  }
  return lines;
}

const sizeOf = (title: HTMLElement) => Number.parseFloat(title.style.fontSize);
const titleAround = (piece: Element) => piece.closest('h1') as HTMLElement;

beforeEach(() => {
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(BOX);
  vi.spyOn(HTMLElement.prototype, 'scrollWidth', 'get').mockImplementation(function (this: HTMLElement) {
    const widths = linesOf(this).map((line) => line.map((piece) => piece.textContent).join('').length * sizeOf(this));
    return Math.max(...widths);
  });
  vi.spyOn(HTMLElement.prototype, 'scrollHeight', 'get').mockImplementation(function (this: HTMLElement) {
    return linesOf(this).length * sizeOf(this);
  });
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    const title = titleAround(this);
    const line = linesOf(title).findIndex((pieces) => pieces.includes(this as HTMLElement));
    return new DOMRect(0, line * sizeOf(title), 0, 0);
  });
});
afterEach(cleanUp);

interface Case {
  readonly pieces: readonly string[];
  readonly enabled?: boolean;
  readonly mostLines?: number;
}

function Title({ pieces, enabled = true, mostLines }: Case) {
  const title = useAutoFitText<HTMLHeadingElement>(pieces.join(''), enabled, 80, 40, 1, mostLines);
  return (
    <h1 ref={title}>
      <b>
        {pieces.map((piece) => (
          <span key={piece}>{piece}</span>
        ))}
      </b>
    </h1>
  );
}

test.each([
  { name: 'short', pieces: ['小', '世界'], size: 80, wrap: 'nowrap' },
  { name: 'fits one line when small', pieces: ['一二三四五', '六七八九十'], size: 42, wrap: 'nowrap' },
  { name: 'two lines', pieces: ['一二三四五', '六七八九十', '百千'], size: 60, wrap: 'normal' },
  // At 42 px the last character would stand alone on the second line.
  { name: 'a lone last character', pieces: ['一二三四五六七八九十', '钟'], size: 40, wrap: 'normal' },
  { name: 'never fits', pieces: ['一二三四五六七八九十百千'], size: 40, wrap: 'normal' },
  { name: 'one line only', pieces: ['一二三四五', '六七八九十', '百千'], mostLines: 1, size: 40, wrap: 'nowrap' },
])('$name', ({ size, wrap, ...title }) => {
  const { container } = render(<Title {...title} />);
  const { style } = container.querySelector('h1') as HTMLElement;
  expect([style.fontSize, style.whiteSpace]).toEqual([`${size}px`, wrap]);
});

test('leaves no trace once it is switched off', () => {
  const { container, rerender } = render(<Title pieces={['小', '世界']} />);
  rerender(<Title pieces={['小', '世界']} enabled={false} />);
  expect(container.querySelector('h1')?.getAttribute('style')).toBeFalsy();
});
