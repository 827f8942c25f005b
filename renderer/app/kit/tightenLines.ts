/** Left between letters of two lines that stand over each other, in ems. */
const AIR = 0.07;
/** At which ink is measured. */
const SIZE = 100;

interface Letter {
  readonly left: number;
  readonly right: number;
  /** Where its line begins. */
  readonly line: number;
  /** How far its ink reaches above and below the foot of the line, in ems. */
  readonly above: number;
  readonly below: number;
}

function lettersOf(text: Text, pen: CanvasRenderingContext2D, isUpperCase: boolean): readonly Letter[] {
  const place = document.createRange();
  // With their accents.
  return [...new Intl.Segmenter().segment(text.data)].flatMap(({ segment: letter, index }) => {
    if (letter.trim() === '') return [];
    place.setStart(text, index);
    place.setEnd(text, index + letter.length);
    const { left, right, top } = place.getBoundingClientRect();
    const ink = pen.measureText(isUpperCase ? letter.toUpperCase() : letter);
    const [above, below] = [ink.actualBoundingBoxAscent / SIZE, ink.actualBoundingBoxDescent / SIZE];
    return [{ left, right, line: top, above, below }];
  });
}

/** The letters of each line, from the first to the last. */
function linesOf(title: Element, pen: CanvasRenderingContext2D, isUpperCase: boolean): readonly (readonly Letter[])[] {
  const texts = document.createTreeWalker(title, NodeFilter.SHOW_TEXT);
  const lines = new Map<number, Letter[]>();
  while (texts.nextNode())
    for (const letter of lettersOf(texts.currentNode as Text, pen, isUpperCase))
      lines.set(letter.line, [...(lines.get(letter.line) ?? []), letter]);
  return [...lines].sort(([one], [other]) => one - other).map(([, line]) => line);
}

/** How much height two lines need, so that nothing of the upper one touches the other. */
const heightBetween = (upper: readonly Letter[], lower: readonly Letter[]): readonly number[] =>
  upper.flatMap(({ left, right, below }) =>
    lower.filter((other) => other.left < right && left < other.right).map(({ above }) => below + above + AIR),
  );

/**
 * Sets the lines of a title as close as its letters allow, but no closer than its styles say: an accent or a comma takes
 * room only where something stands over or under it. What reaches out of the first and the last line gets room as well.
 */
export function tightenLines(title: HTMLElement): void {
  const pen = document.createElement('canvas').getContext('2d');
  if (!pen) return;
  title.style.lineHeight = '';
  const { fontWeight, fontFamily, textTransform, fontSize, lineHeight } = getComputedStyle(title);
  pen.font = `${fontWeight} ${SIZE}px ${fontFamily}`;
  const lines = linesOf(title, pen, textTransform === 'uppercase');
  const needs = lines.slice(1).flatMap((line, index) => heightBetween(lines[index] ?? [], line));
  const leading = Math.max(Number.parseFloat(lineHeight) / Number.parseFloat(fontSize), ...needs);
  const { fontBoundingBoxAscent: ascent, fontBoundingBoxDescent: descent } = pen.measureText('');
  /** From the top of a line to its foot. */
  const foot = (leading + (ascent - descent) / SIZE) / 2;
  const over = Math.max(0, ...(lines[0] ?? []).map(({ above }) => above - foot));
  const under = Math.max(0, ...(lines.at(-1) ?? []).map(({ below }) => below - (leading - foot)));
  title.style.lineHeight = String(leading);
  title.style.paddingBlock = `${over}em ${under}em`;
}
