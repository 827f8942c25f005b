import { chance } from '../kit/chance';
import { mix } from '../kit/colour';
import { downward, fill, unit } from '../kit/materials';
import { box } from '../kit/shapes';
import { grain } from './sheet';

type Ctx = CanvasRenderingContext2D;
type Point = readonly [x: number, y: number];

/** Lines of the numerals that the towers are built along, in a box of WIDE by TALL. */
const WIDE = 50;
const TALL = 176;
const WALL = 27;
const LINES: readonly (readonly (readonly Point[])[])[] = [
  [
    [
      [25, 0],
      [38, 0],
      [50, 13],
      [50, 163],
      [38, 176],
      [12, 176],
      [0, 163],
      [0, 13],
      [12, 0],
      [25, 0],
      [38, 0],
    ],
  ],
  [
    [
      [25, -13.5],
      [25, 176],
    ],
    [
      [1, 22],
      [27, 2],
    ],
    [
      [-2, 176],
      [52, 176],
    ],
  ],
  [
    [
      [0, 34],
      [0, 13],
      [12, 0],
      [38, 0],
      [50, 13],
      [50, 66],
      [0, 142],
      [0, 176],
      [50, 176],
    ],
  ],
  [
    [
      [0, 32],
      [0, 13],
      [12, 0],
      [38, 0],
      [50, 13],
      [50, 74],
      [37, 86],
      [16, 86],
    ],
    [
      [37, 86],
      [50, 98],
      [50, 163],
      [38, 176],
      [12, 176],
      [0, 163],
      [0, 144],
    ],
  ],
  [
    [
      [0, 0],
      [0, 112],
      [50, 112],
    ],
    [
      [38, 44],
      [38, 176],
    ],
  ],
  [
    [
      [48, 0],
      [0, 0],
      [0, 76],
      [37, 76],
      [50, 89],
      [50, 163],
      [38, 176],
      [12, 176],
      [0, 163],
      [0, 144],
    ],
  ],
  [
    [
      [50, 30],
      [50, 13],
      [38, 0],
      [12, 0],
      [0, 13],
      [0, 163],
      [12, 176],
      [38, 176],
      [50, 163],
      [50, 96],
      [38, 82],
      [0, 82],
    ],
  ],
  [
    [
      [0, 0],
      [50, 0],
      [50, 26],
      [24, 104],
      [24, 176],
    ],
  ],
  [
    [
      [12, 84],
      [2, 72],
      [2, 13],
      [14, 0],
      [36, 0],
      [48, 13],
      [48, 72],
      [38, 84],
      [12, 84],
      [0, 97],
      [0, 163],
      [12, 176],
      [38, 176],
      [50, 163],
      [50, 97],
      [38, 84],
    ],
  ],
  [
    [
      [50, 94],
      [12, 94],
      [0, 80],
      [0, 13],
      [12, 0],
      [38, 0],
      [50, 13],
      [50, 163],
      [38, 176],
      [12, 176],
      [0, 163],
      [0, 146],
    ],
  ],
];

const paths = new Map<number, Path2D>();

function pathOf(digit: number): Path2D {
  let path = paths.get(digit);
  if (!path) {
    path = new Path2D();
    for (const line of LINES[digit] ?? [])
      for (const [index, [x, y]] of line.entries()) {
        if (index) path.lineTo(x - WIDE / 2, y - TALL - WALL / 2);
        else path.moveTo(x - WIDE / 2, y - TALL - WALL / 2);
      }
    paths.set(digit, path);
  }
  return path;
}

export const TOWER_HEIGHT = TALL + WALL;

/** Where a cat can sit on a numeral, from its middle. */
export const roofOf = (digit: number): number => (digit === 4 ? -25 : 0);

const DEEP = 10;
/** Left edges of the windows: two in every wall. */
const COLUMNS = [-33.5, -22.5, -8.5, 2.5, 16.5, 27.5] as const;

/** A numeral as a tower of folded paper that stands on (0, 0). `lean` shows its side towards the middle of the city. */
export function tower(ctx: Ctx, digit: number, lean: number, seed: number): void {
  const path = pathOf(digit);
  const k = unit(ctx);
  ctx.lineWidth = WALL;
  ctx.lineJoin = 'miter';
  ctx.lineCap = 'butt';
  ctx.save();
  ctx.shadowColor = 'rgba(16,8,52,.55)';
  ctx.shadowBlur = 12 * k;
  ctx.shadowOffsetY = 2 * k;
  ctx.strokeStyle = '#8a4a3c';
  ctx.translate(lean, -DEEP * 0.75);
  ctx.stroke(path);
  ctx.restore();
  // The side: the same cut, laid back step by step.
  for (let step = DEEP; step > 0; step -= 0.5) {
    ctx.save();
    ctx.translate((lean * step) / DEEP, -step * 0.75);
    ctx.strokeStyle = mix('#c96a42', '#7f4040', step / DEEP);
    ctx.stroke(path);
    ctx.restore();
  }
  ctx.strokeStyle = downward(ctx, -TOWER_HEIGHT, 0, '#fffaf0', '#fff1d6', '#ffd793');
  ctx.stroke(path);
  // From far away the wall counts, not its windows.
  ctx.globalAlpha = Math.min(1, 0.1 + k);
  const next = chance(seed * 97 + digit);
  for (let y = 11 - TOWER_HEIGHT; y < -10; y += 13.4) {
    for (const x of COLUMNS) {
      const lot = next();
      if (!holds(ctx, path, x, y)) continue;
      fill(ctx, box(x, y, 6, 8, 0.3), lot < 0.06 ? '#8577b4' : lot < 0.5 ? '#f9a652' : '#ffc274');
      // The cut is as deep as the paper is thick.
      fill(ctx, box(x, y, 6, 1.2), 'rgba(110,40,20,.4)');
    }
  }
  ctx.globalAlpha = 1;
  grain(ctx, 0.45);
}

/** Whether a window has wall all around it. */
function holds(ctx: Ctx, path: Path2D, x: number, y: number): boolean {
  const { a, e, f } = ctx.getTransform();
  return [x - 1.5, x + 7.5].every((px) =>
    [y - 1.5, y + 9.5].every((py) => ctx.isPointInStroke(path, a * px + e, a * py + f)),
  );
}
