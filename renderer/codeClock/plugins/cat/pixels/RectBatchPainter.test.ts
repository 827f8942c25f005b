/*
 * Checks how RectBatchPainter groups rectangles into fills, how artPixels rounds them, and how
 * isTranslucentColor judges a colour by its text. The painter draws on a stub that logs each fill
 * as a colour and a count, so the expected lists show both the order and the batching. For
 * artPixels the painter's rect is spied on instead, and its device edges are compared.
 */
import { expect, test, vi } from 'vitest';
import { artPixels } from './artPixels';
import { isTranslucentColor } from './isTranslucentColor';
import { RectBatchPainter } from './RectBatchPainter';

/** Writes down every fill as its colour and the number of its rectangles. */
function createCanvas() {
  const fills: string[] = [];
  let rects = 0;
  const context = {
    globalAlpha: 1,
    globalCompositeOperation: 'source-over',
    fillStyle: '',
    // A single rectangle is filled without a path, hence the fixed 1.
    fillRect: () => fills.push(`${context.fillStyle} 1`),
    beginPath: () => {
      rects = 0;
    },
    rect: () => {
      rects += 1;
    },
    fill: () => fills.push(`${context.fillStyle} ${rects}`),
  };
  return { fills, context, painter: new RectBatchPainter(context as unknown as CanvasRenderingContext2D) };
}

const RED = '#f00';
const BLUE = '#00f';
type Step = readonly [x: number, colour: string, alpha?: number];

test.each<[string, readonly Step[], readonly string[]]>([
  [
    'colours that lie over each other keep their order',
    [
      [0, RED],
      [5, BLUE],
      [10, RED],
    ],
    ['#f00 1', '#00f 1', '#f00 1'],
  ],
  [
    'rectangles of one colour become one fill, also where they overlap',
    [
      [0, RED],
      [100, BLUE],
      [5, RED],
    ],
    ['#f00 2', '#00f 1'],
  ],
  [
    'half-clear rectangles mix where they overlap',
    [
      [0, RED, 0.5],
      [5, RED, 0.5],
      [50, RED, 0.5],
    ],
    ['#f00 1', '#f00 2'],
  ],
  [
    'a change of opacity closes the batch',
    [
      [0, RED],
      [50, RED, 0.5],
      [100, RED, 0.5],
    ],
    ['#f00 1', '#f00 2'],
  ],
  [
    'what lies between pixels is filled at once, after all before it',
    [
      [0, RED],
      [50.5, BLUE],
      [100, RED],
    ],
    ['#f00 1', '#00f 1', '#f00 1'],
  ],
])('%s', (_, steps, expected) => {
  const { fills, context, painter } = createCanvas();
  for (const [x, colour, alpha = 1] of steps) {
    context.globalAlpha = alpha;
    painter.rect(x, 40, 10, 10, colour);
  }
  // The waiting batch must still be filled with the opacity it was gathered under, and the context
  // gets its 0.25 back afterwards.
  context.globalAlpha = 0.25;
  painter.flush();
  expect(fills).toEqual(expected);
  expect(context.globalAlpha).toBe(0.25);
});

test('art pixels tile without gaps and never vanish', () => {
  const { painter } = createCanvas();
  const rect = vi.spyOn(painter, 'rect');
  // Cells get unequal widths: from 0.3 at 1.4 each, the first covers 0 to 2 and the second 2 to 3.
  const paint = artPixels(0.3, 0, 1.4, painter);
  for (let x = 0; x < 50; x += 1) paint(x, 0, 1, 1, RED);
  const edges = rect.mock.calls.map(([x, , width]) => [x, x + width]);
  for (const [index, [, right]] of edges.slice(0, -1).entries()) expect(edges[index + 1]?.[0]).toBe(right);

  rect.mockClear();
  const paintSmall = artPixels(0, 0, 0.5, painter);
  // At half size the second cell would run from 1 to 1; it is widened to one pixel.
  for (let x = 0; x < 4; x += 1) paintSmall(x, 0, 1, 1, RED);
  // Has no width, so it must not reach the painter: four calls are expected, not five.
  paintSmall(0, 0, 0, 1, RED);
  expect(rect.mock.calls.map(([, , width, height]) => [width, height])).toEqual(Array(4).fill([1, 1]));
});

test.each([
  ['#ff0000', false],
  ['#F00', false],
  ['#ff000080', true],
  ['#f008', true],
  ['rgb(1, 2, 3)', false],
  ['rgba(1, 2, 3, 0.5)', true],
  ['rgb(1 2 3 / 50%)', true],
  [' HSLA(1, 2%, 3%, 1) ', false],
  ['hsl(1 2% 3% / 100%)', false],
  ['transparent', true],
  ['tomato', true],
])('%s lets the ground through: %s', (colour, expected) => {
  expect(isTranslucentColor(colour)).toBe(expected);
});
