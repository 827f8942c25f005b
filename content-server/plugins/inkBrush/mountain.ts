import { brush, wash } from '../kit/brush';
import { clear } from '../kit/colour';
import { fill, lifted, line, outward, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import { type Ctx, INK, minuteAngle, type Painting, pose, stirAt } from './painting';

const torn = shape(
  'M30 46L92 34L160 42L238 32L322 40L392 30L454 44L448 120L458 200L446 284L456 362L444 446L370 454L300 444L226 456L150 446L92 454L26 442L34 362L24 282L36 196L26 118Z',
);
const PAPER = '#fbfaf5';

const spilled = shape(
  'M66 408L64 372L78 330L76 304L92 268L93 236L108 204L112 180L128 158L138 128L150 110L160 121L174 118L190 98L202 88L214 62L225 49L234 62L242 64L254 88L270 98L284 118L300 110L314 96L328 84L338 101L347 104L358 132L374 148L382 176L398 198L400 228L416 256L414 286L428 318L426 346L440 376L438 408Z',
);

/** What lights the mountain's crags. */
const crags = shape(
  'M225 60L216 92L221 106M236 72L246 96L262 108M150 122L140 146L144 160M128 170L118 200M328 96L334 116L346 128M362 142L370 168M106 214L100 244M396 210L392 238L404 262M88 282L84 316L74 346M416 298L414 328L426 356',
);

/** It lies on its side, still running out. */
function bottle(ctx: Ctx): void {
  const outline = together(box(-19, -46, 38, 11, 4), box(-13, -38, 26, 22, 3), box(-32, -24, 64, 60, 22));
  line(ctx, outline, PAPER, 8);
  puffy(ctx, outline, '#4f7fa0', 9, 0);
  fill(ctx, shape('M10 -24C30 -14 36 14 22 28C10 38 0 36 4 16C6 0 4 -20 10 -24Z'), INK);
  line(ctx, shape('M-22 -4Q-26 8 -18 20'), clear(PAPER, 0.8), 5);
}

const mist = (ctx: Ctx): void => fill(ctx, disc(0, 0, 24), outward(ctx, 0, 0, 24, clear(PAPER, 0.5), clear(PAPER, 0)));

/** A peak has a side in the light and one in the shade. */
function peak(ctx: Ctx, long: number, wide: number, light: string, shade: string): void {
  const outline = polygon([-2.5, -long], [2.5, -long], [wide, 4], [0, 16], [-wide, 4]);
  line(ctx, outline, INK, 8);
  fill(ctx, outline, light);
  fill(ctx, polygon([0, -long], [wide, 4], [0, 16], [wide * 0.1, -long * 0.3], [-wide * 0.14, -long * 0.5]), shade);
}

const snow = (ctx: Ctx): void => peak(ctx, 116, 13, PAPER, '#c9d3dc');
/** Brighter than the other paintings' red, since it stands on black. */
const cinnabar = (ctx: Ctx): void => peak(ctx, 76, 25, '#ee4a32', '#c4301f');

function drops(ctx: Ctx, { turn, settle }: Moment, angle: number): void {
  if (turn < 1 || settle === 1) return;
  for (const [index, aside] of [-0.16, 0.1, 0.24].entries()) {
    const away = 118 + Math.min(1, settle * 5) * (8 + index * 6);
    const [x, y] = [Math.sin(angle + aside) * away, -Math.cos(angle + aside) * away];
    fill(ctx, disc(mountain.dial.x + x, mountain.dial.y + y, (5.6 - index) * (1 - settle ** 3)), PAPER);
  }
}

export const mountain: Painting = {
  sheet: torn,
  tint: [PAPER, '#e4e2da'],
  ink: PAPER,
  dial: { x: 248, y: 256, radius: 124 },
  seal: [74, 92],
  moon: [392, 92, 24],
  mount: (ctx) => lifted(ctx, torn, PAPER, 9, 0.4),
  paint(ctx) {
    wash(ctx, shape('M24 420L30 250L62 190L84 214L120 150L380 150L408 176L430 160L458 214V420Z'), '#a9b5c1', 0.6, 5);
    wash(ctx, spilled, INK, 0.5, 9);
    fill(ctx, spilled, INK);
    line(ctx, spilled, INK, 5);
    line(ctx, crags, '#4d5a69', 2.6);
    // The mop went from left to right.
    wash(ctx, shape('M20 412Q150 396 250 408T460 396V470H20Z'), PAPER, 1, 7);
    brush(
      ctx,
      [
        [140, 428],
        [270, 420],
        [436, 430],
      ],
      { width: 22, colour: '#b9c3cd', dry: 0.8, seed: 3, pressure: () => 1 },
    );
    brush(
      ctx,
      [
        [108, 412],
        [130, 408],
        [166, 394],
      ],
      { width: 24, colour: INK, dry: 0 },
    );
  },
  live(stage, now) {
    const { ctx } = stage;
    const { x, y } = mountain.dial;
    for (const phase of [0, 0.5])
      at(ctx, 270 + swing(now, 8, phase) * 60, 408 - phase * 16, () => stage.part('mist', '', 24, mist), 0, 5.4, 0.8);
    // The bottle gives a start, then comes the next gulp.
    const gulp = now.turn < 1 ? Math.sin(now.turn * Math.PI) : 0;
    if (gulp > 0) fill(ctx, disc(110 + now.turn * 44, 408 - now.turn * 14, 20 * gulp, 13 * gulp, -0.3), INK);
    const lying = (still: Ctx) => at(still, 0, 0, () => bottle(still), 1.5);
    at(ctx, 72, 410, () => stage.part('bottle', '', 54, lying), stirAt(now) * swing(now, 0.5) * 0.07);
    const minute = minuteAngle(now, 0.2);
    at(ctx, x, y, () =>
      pose(stage, now, 122, (into) => {
        at(into, 0, 0, () => stage.part('snow', '', 122, snow, into), minute);
        at(into, 0, 0, () => stage.part('cinnabar', '', 84, cinnabar, into), now.hourHand);
      }),
    );
    drops(ctx, now, minute);
  },
};
