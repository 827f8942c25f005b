import { chance } from '../kit/chance';
import { clear, darker, lighter } from '../kit/colour';
import { downward, fill, line } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { CORNER, type Ctx, onWall, type Side, SLOPE, WALL } from './corner';

function paintBricks(ctx: Ctx, tone: string, seed: number): void {
  const { width, height } = WALL;
  fill(ctx, box(0, -height, width, height), downward(ctx, -height, 0, darker(tone, 0.45), tone));
  const next = chance(seed);
  for (let y = -height; y < -4; y += 8) {
    for (let x = (y / 8) % 2 ? -8 : 0; x < width; x += 16) {
      const left = Math.max(0, x + 1);
      fill(ctx, box(left, y + 1, Math.min(width, x + 15) - left, 6), clear('#ffffff', next() * 0.075));
    }
  }
  fill(ctx, box(0, -height, width, 7), lighter(tone, 0.2));
  fill(ctx, box(0, -height + 7, width, 3), 'rgba(5,2,20,.4)');
  fill(ctx, box(0, -6, width, 6), darker(tone, 0.5));
  // What the tubes hang on.
  for (const rail of [-178, -94]) {
    fill(ctx, box(8, rail, width - 16, 3), '#080412');
    for (let x = 20; x < width; x += 46) fill(ctx, box(x, rail - 2, 4, 7), '#080412');
  }
}

const DINER = box(12, -50, 92, 42, 3);
const ENTRANCE = box(62, -55, 34, 55, [17, 17, 0, 0]);
const MACHINE = box(118, -52, 40, 52, 3);

function paintDiner(ctx: Ctx): void {
  fill(ctx, DINER, '#0d0616');
  fill(ctx, box(15, -47, 86, 36, 2), downward(ctx, -47, -11, '#ffdc8f', '#ff9136'));
  for (const x of [30, 58, 86]) {
    fill(ctx, box(x - 0.5, -47, 1, 7), '#5a2a1a');
    fill(ctx, polygon([x - 5, -36], [x, -42], [x + 5, -36]), '#b3362e');
    fill(ctx, disc(x, -36, 3, 1.6), '#fffbe0');
  }
  // The cook, and a guest who hasn't gone home either.
  fill(ctx, together(disc(44, -29, 4), box(38, -25, 12, 14, 5)), '#8a3a22');
  fill(ctx, box(40, -36, 8, 4, 2), '#fff3e0');
  fill(ctx, together(disc(78, -26, 4), box(72, -22, 12, 12, 5)), '#5a2233');
  fill(ctx, box(15, -17, 86, 6), '#6a2a1c');
  for (const x of [57, 71]) fill(ctx, box(x, -22, 4, 5, 1), '#fff3e0');
  for (const x of [43, 71]) fill(ctx, box(x, -47, 2, 36), '#0d0616');
  fill(ctx, polygon([10, -60], [106, -60], [111, -48], [5, -48]), '#f2344f');
  for (let stripe = 0; stripe < 4; stripe += 1) {
    const top = 22 + stripe * 24;
    const foot = 18.25 + stripe * 26.5;
    fill(ctx, polygon([top, -60], [top + 12, -60], [foot + 13.25, -48], [foot, -48]), '#ffe9dc');
  }
}

const CANS = ['#ff3f5e', '#ffc23d', '#1f9a6a', '#ffffff'];

function paintEntrance(ctx: Ctx): void {
  fill(ctx, ENTRANCE, '#070c24');
  fill(ctx, box(66, -51, 26, 51, [13, 13, 0, 0]), downward(ctx, -51, 0, '#ffe2a0', '#ff9136'));
  fill(ctx, box(78, -51, 2, 51), '#070c24');
  fill(ctx, together(disc(75, -24, 1.4), disc(83, -24, 1.4)), '#070c24');
  fill(ctx, MACHINE, '#cfe2ff');
  fill(ctx, box(121, -49, 26, 35, 2), '#5fc8f5');
  for (let can = 0; can < 9; can += 1) {
    const x = 123 + (can % 3) * 8;
    fill(ctx, box(x, -47 + Math.floor(can / 3) * 11, 5, 8, 1), CANS[(can * 3) % 4] ?? '');
  }
  fill(ctx, together(box(150, -44, 5, 9, 1), box(123, -11, 22, 7, 1)), '#22306a');
}

export function paintWalls(ctx: Ctx): void {
  onWall(ctx, 'left', () => {
    paintBricks(ctx, '#371648', 3);
    paintDiner(ctx);
  });
  onWall(ctx, 'right', () => {
    paintBricks(ctx, '#14295a', 8);
    paintEntrance(ctx);
  });
}

/** Everything lit that isn't neon, in the order in which it comes back after a power cut. */
const LAMPS: readonly (readonly [Side, Path2D])[] = [
  ['left', DINER],
  ['right', ENTRANCE],
  ['right', MACHINE],
];

/** Puts out all lamps but the first `lit`. */
export function paintPowerCut(ctx: Ctx, lit: number): void {
  for (const [side, lamp] of LAMPS.slice(lit)) {
    onWall(ctx, side, () => fill(ctx, lamp, clear('#0b0618', 0.82)));
  }
}

export function paintRoof(ctx: Ctx): void {
  const top = CORNER.y - WALL.height;
  const rise = WALL.width * SLOPE;
  const roof = (inset: number): Path2D =>
    polygon(
      [CORNER.x, top - inset * SLOPE * 2],
      [CORNER.x - WALL.width + inset * 2, top - rise],
      [CORNER.x, top - rise * 2 + inset * SLOPE * 2],
      [CORNER.x + WALL.width - inset * 2, top - rise],
    );
  fill(ctx, roof(0), '#3b2a66');
  fill(ctx, roof(7), '#140d2c');
  for (const x of [136, 150, 168, 180]) fill(ctx, box(x, 50, 3, 24), '#0d0820');
  fill(ctx, shape('M132 22H184V52C184 60 132 60 132 52Z'), '#6a3550');
  for (const x of [142, 152, 163, 174]) fill(ctx, box(x, 22, 1.2, 36), '#48203c');
  fill(ctx, together(box(132, 30, 52, 2), box(132, 45, 52, 2)), '#2a1230');
  fill(ctx, polygon([126, 24], [158, 6], [190, 24]), '#8a4a6a');
  fill(ctx, polygon([158, 6], [190, 24], [162, 24]), '#5c2c4c');
  fill(ctx, polygon([268, 58], [306, 50], [344, 58], [306, 67]), '#4a6296');
  fill(ctx, polygon([268, 58], [306, 67], [306, 86], [268, 77]), '#2c3f70');
  fill(ctx, polygon([306, 67], [344, 58], [344, 77], [306, 86]), '#1d2c56');
  fill(ctx, disc(306, 58, 17, 4.4), '#101a38');
}

/** The extension lead that feeds both signs, and its plug in the puddle. */
export function paintLead(ctx: Ctx): void {
  line(ctx, shape('M240 262C228 276 252 290 240 304C230 316 236 326 252 334'), '#ff8a1f', 2.6);
  fill(ctx, polygon([230, 244], [240, 247], [240, 268], [230, 265]), '#5a5f78');
  fill(ctx, polygon([250, 244], [240, 247], [240, 268], [250, 265]), '#3a4060');
  at(ctx, 257, 335, () => fill(ctx, box(-8, -3.5, 16, 7, 2), '#f4f0ff'), 0.12);
}
