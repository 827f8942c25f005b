import { polygon } from './shapes';

/** Bars of a seven-segment numeral that are lit: top, upper right, lower right, bottom, lower left, upper left, middle. */
const LIT = [
  '1111110',
  '0110000',
  '1101101',
  '1111001',
  '0110011',
  '1011011',
  '1011111',
  '1110000',
  '1111111',
  '1111011',
] as const;

/** The seven bars of a display numeral in a box of the given size, with whether each is lit. */
export function segments(
  digit: number,
  x: number,
  y: number,
  width: number,
  height: number,
  thick: number,
): readonly (readonly [path: Path2D, lit: boolean])[] {
  const gap = thick * 0.14;
  const half = thick / 2;
  const across = (top: number): Path2D =>
    polygon(
      [x + half + gap, top + half],
      [x + thick + gap, top],
      [x + width - thick - gap, top],
      [x + width - half - gap, top + half],
      [x + width - thick - gap, top + thick],
      [x + thick + gap, top + thick],
    );
  const down = (left: number, from: number, to: number): Path2D =>
    polygon(
      [left + half, from + gap],
      [left + thick, from + half + gap],
      [left + thick, to - half - gap],
      [left + half, to - gap],
      [left, to - half - gap],
      [left, from + half + gap],
    );
  const middle = y + height / 2;
  const right = x + width - thick;
  const bars = [
    across(y),
    down(right, y + half, middle),
    down(right, middle, y + height - half),
    across(y + height - thick),
    down(x, middle, y + height - half),
    down(x, y + half, middle),
    across(middle - half),
  ];
  return bars.map((bar, index) => [bar, LIT[digit]?.[index] === '1'] as const);
}
