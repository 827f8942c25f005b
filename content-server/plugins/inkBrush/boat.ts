/*
 * Paints a river seen from above, with a boat whose bow is the hour hand and whose pole is the
 * minute hand. The banks and currents are still; rings, hull, pole, hat and lamp are drawn per
 * frame from the water upwards. Hull, pole and hat are drawn pointing up around the origin, so
 * turning them by an angle is enough to tell the time. The value returned by passes later moves
 * the hat.
 */
import { brush, wash } from '../kit/brush';
import { clear, darker, lighter } from '../kit/colour';
import { daylightAt } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { fill, line, paper, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { passes } from './giant';
import { type Ctx, INK, minuteAngle, type Painting, pose, RED, stirAt } from './painting';

const handscroll = box(44, 92, 392, 296);
const PAPER = '#faf5e6';
const STRAW = '#dcb36a';

/** From above, its bow up: whoever stands in the middle sees it point at the hour. */
function hull(ctx: Ctx): void {
  // The bow reaches 94 ahead of the centre and the stern 38 behind it, so the direction stays
  // readable.
  const outline = shape(
    'M0 -94C20 -70 32 -38 31 -4C30 16 26 30 20 38Q0 44 -20 38C-26 30 -30 16 -31 -4C-32 -38 -20 -70 0 -94Z',
  );
  // Drawn before the fill, so that the outer half stays as a pale rim between boat and river.
  line(ctx, outline, PAPER, 9);
  fill(ctx, outline, RED);
  fill(
    ctx,
    shape('M0 -66C10 -50 17 -30 17 -4C17 10 15 20 12 27H-12C-15 20 -17 10 -17 -4C-17 -30 -10 -50 0 -66Z'),
    darker(RED, 0.22),
  );
  for (const [y, wide] of [
    [-44, 15],
    [-26, 17],
  ] as const)
    line(ctx, shape(`M${-wide} ${y}H${wide}`), lighter(RED, 0.16), 6);
}

function pole(ctx: Ctx): void {
  // The tip lies 132 ahead, close to the 128 at which the splash rings are drawn; change the two
  // together. The pale stroke beneath leaves 3.5 on either side, which keeps the pole legible over
  // the red hull.
  line(ctx, shape('M0 30Q3 -40 0 -132'), PAPER, 15);
  line(ctx, shape('M0 30Q3 -40 0 -132'), INK, 8);
}

/** All that anybody sees of him from up here. */
function hat(ctx: Ctx): void {
  fill(ctx, disc(0, 0, 21), INK);
  fill(ctx, disc(0, 0, 18.5), STRAW);
  // Nine straws, 0.698 radians or 40 degrees apart, close the circle.
  for (let straw = 0; straw < 9; straw += 1)
    at(ctx, 0, 0, () => line(ctx, shape('M0 -6V-16'), darker(STRAW, 0.3), 1.6), straw * 0.698);
  fill(ctx, disc(0, 0, 3.4), INK);
}

export const boat: Painting = {
  sheet: handscroll,
  tint: [PAPER, '#eaddc0'],
  dial: { x: 240, y: 240, radius: 134 },
  seal: [402, 350],
  moon: [92, 144, 20],
  mount(ctx) {
    paper(ctx, box(26, 80, 428, 320), '#5f7486', 9);
    // The two rollers are 26 wide and stand at equal distances from the middle, from 10 to 36 and
    // from 444 to 470.
    for (const x of [10, 444]) {
      puffy(ctx, box(x, 62, 26, 356, 13), '#e9dcc0', 10, 0.35);
      puffy(ctx, box(x + 4, 44, 20, 26, 6), '#6b3f2c', 6);
      puffy(ctx, box(x + 4, 410, 20, 26, 6), '#6b3f2c', 6);
    }
  },
  paint(ctx) {
    // A bank, and three strokes of current. The rest is river.
    wash(ctx, shape('M44 388V318C70 326 78 352 112 362C136 370 150 380 156 388Z'), '#5f7486', 0.5, 5);
    // Short strokes that lean to the right as they rise. Each takes its y as the seed, so no two
    // share one.
    for (const [x, y, long] of [
      [66, 330, 26],
      [78, 344, 34],
      [92, 356, 22],
    ] as const)
      brush(
        ctx,
        [
          [x, y],
          [x + 3, y - long * 0.6],
          [x + 11, y - long],
        ],
        { width: 5, colour: '#35414e', dry: 0.4, seed: y },
      );
    // The same kind of stroke laid flat, paler and drier.
    for (const [x, y, long] of [
      [352, 122, 62],
      [376, 136, 40],
      [60, 232, 34],
    ] as const)
      brush(
        ctx,
        [
          [x, y],
          [x + long / 2, y - 4],
          [x + long, y],
        ],
        { width: 5, colour: '#8b9cab', dry: 0.7, seed: y },
      );
  },
  live(stage, now) {
    const { ctx } = stage;
    const stir = stirAt(now);
    const minute = minuteAngle(now, 0.22);
    // Rounded to fifths, 0.47 to 0.4, because the value becomes the key of the lamp part.
    // Unrounded, that key would change with the slightest change of light.
    const dark = Math.round(daylightAt(now.time / 3600).dark * 5) / 5;
    // Called before the rings and the boat, so whatever it paints on this stage lies beneath them.
    const swells = passes(stage, now, handscroll);
    // Two rings half a cycle apart: one is widening while the other fades out.
    for (const phase of [0, 0.5]) {
      const spread = cycle(now, 4, phase);
      line(ctx, disc(240, 240, 44 + spread * 60), clear('#5f7486', 0.36 * (1 - spread)), 2.2);
    }
    // The pole goes into the water where the minute is, and the river answers.
    if (now.settle < 1)
      for (const late of [0, 0.25]) {
        // The second ring stays at its smallest size until settle passes 0.25. Both fade with
        // settle itself, so they vanish together at 1.
        const spread = Math.max(0, now.settle - late);
        // Angle 0 points up, hence sine for x and minus cosine for y: a quarter past, π / 2, gives
        // 368, 240.
        const [x, y] = [240 + Math.sin(minute) * 128, 240 - Math.cos(minute) * 128];
        line(ctx, disc(x, y, 4 + spread * 22), clear('#35414e', 0.8 * (1 - now.settle)), 2.6);
      }
    // The bobbing shifts the whole boat by the same amount, and the second hat further down
    // repeats the term to stay on top of the first.
    at(ctx, 240, 240 + swing(now, 4) * 2, () =>
      pose(stage, now, 134, (into) => {
        const rock = now.hourHand + stir * swing(now, 1) * 0.05;
        // The order is the stacking: hull, then the pole across it, then the hat over the point
        // where both turn.
        at(into, 0, 0, () => stage.part('hull', '', 100, hull, into), rock);
        at(into, 0, 0, () => stage.part('pole', '', 134, pole, into), minute);
        stage.part('hat', '', 24, hat, into);
      }),
    );
    // He scratches his head.
    if (swells > 0)
      at(
        ctx,
        240,
        240 + swing(now, 4) * 2,
        () => stage.part('hat', '', 24, hat),
        Math.sin(now.time * 9) * 0.5 * swells,
        1 + swells * 0.12,
      );
    const lamp = (still: Ctx) => glow(still, 0, 0, 44, '#ffd27a', 0.6 * dark);
    // Comes last, so the light falls over boat and hat. With dark rounded to 0 the part is not
    // requested.
    if (dark > 0) at(ctx, 240, 240, () => stage.part('lamp', String(dark), 44, lamp));
  },
};
