/** Capitals of the display face, in ems. */
const WIDTHS: readonly (readonly [letters: RegExp, width: number])[] = [
  [/[\s\p{P}I]/u, 0.25],
  [/[EFLTZ1]/, 0.42],
  [/[MW]/, 0.74],
  // These scripts are set in another face.
  [/[\u3040-\u30ff\u3400-\u9fff\uac00-\ud7af]/, 1.02],
  [/[\u0e00-\u0e7f]/, 0.62],
];
const OTHERS = 0.5;

/** A longer title is cut. */
const SMALLEST = 0.35;

/** So that a title breaks where it was meant to. */
const SLACK = 1.03;

const BREAKS_ANYWHERE = /[\u0e00-\u0e7f\u3040-\u30ff\u3400-\u9fff]/;

const widthOf = (text: string): number =>
  [...text.toUpperCase()].reduce(
    (sum, letter) => sum + (WIDTHS.find(([letters]) => letters.test(letter))?.[1] ?? OTHERS),
    0,
  );

/** The wider of two lines, broken where that is least. */
function twoLineWidth(title: string): number {
  if (BREAKS_ANYWHERE.test(title)) return widthOf(title) / 2 + 1;
  const words = title.split(/\s+/);
  const lines = (index: number) => [words.slice(0, index), words.slice(index)].map((line) => widthOf(line.join(' ')));
  return Math.min(...words.map((_, index) => Math.max(...lines(index))));
}

/** How large a title may be to fit on two lines of a width, or on one where that costs it little. */
export function titleSize(title: string, width: number, largest: number): number {
  const sizeFor = (line: number) => Math.min(largest, width / (line * SLACK));
  const onOneLine = sizeFor(widthOf(title));
  const size = onOneLine > largest * 0.8 ? onOneLine : sizeFor(twoLineWidth(title));
  return Math.floor(Math.max(size, largest * SMALLEST));
}
