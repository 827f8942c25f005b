/*
 * Paints a potted cactus whose two arms are young branches with a flower at the end. Darkness
 * lights the bulbs on the pot and pales the big flower on the head. The beat closes and opens that
 * flower around the full minute, and shortly afterwards sends up hearts in the direction of the
 * minute. A hug can replace the eyes and the mouth, but the flower is drawn in either case.
 */
import { beatOf, between, REST, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { daylightAt, lightHour } from '../kit/daylight';
import { bulbOf, glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { balloon, huggedFace } from './hug';
import { CENTRE, type Ctx, eyes, type Performer, placeOf } from './performer';

/**
 * Places along the festoon on the pot; the index also picks the colour of the bulb.
 */
const BULBS = [
  [180, 408],
  [210, 412],
  [240, 403],
  [270, 412],
  [300, 408],
] as const;

/**
 * For each heart its delay, its shift to the side and its size.
 */
const HEARTS = [
  [0, -4, 1.1],
  [0.35, 18, 0.7],
  [0.6, -20, 0.85],
] as const;

const HEART = shape('M0 12C-18 -1 -13 -13 -5 -12C-2 -12 0 -9 0 -7C0 -9 2 -12 5 -12C13 -13 18 -1 0 12Z');

const prickle = (x: number, y: number): Path2D => shape(`M${x} ${y}l-5 -6M${x} ${y}l5 -6M${x} ${y}v-8`);

/** Pink by day; the moon makes it white. */
function drawFlower(ctx: Ctx, dark: number): void {
  if (dark > 0) glow(ctx, 0, 0, 56, '#fff0d0', dark * 0.6);
  const petals = mix('#ff7fa0', '#fff4f6', dark);
  for (let petal = 0; petal < 9; petal += 1)
    at(ctx, 0, 0, () => puffy(ctx, disc(0, -16, 8, 15), petals, 5, 0.2), (petal / 9) * Math.PI * 2);
  // Covers the inner ends of the nine petals, which stand 40 degrees apart.
  puffy(ctx, disc(0, 0, 10), '#ffd04a', 5);
}

/** A young branch with a flower at its end. */
function branch(ctx: Ctx, long: number, wide: number, flower: number, green: string): void {
  // The stem stops short to leave room for the flower. With a length of 150 and a flower of 25 it
  // ends at 125, the petals spring from 120 and their tips reach 155.
  const end = long - flower;
  puffy(ctx, box(-wide / 2, -end, wide, end + wide / 2, wide / 2), green, wide * 0.4, 0);
  // Prickles stop 8 before the end of the stem, clear of the flower. A stem of 125 has them at 34,
  // 56, 78 and 100.
  for (let y = 34; y < end - 8; y += 22) line(ctx, prickle(0, -y), '#f2ffe2', 2.6);
  // From the outside inwards, so that the upright petal lies on top.
  for (const turn of [-1.3, 1.3, -0.65, 0.65, 0])
    at(
      ctx,
      0,
      -end + flower * 0.2,
      () => puffy(ctx, disc(0, -flower * 0.7, flower * 0.4, flower * 0.7), '#ff9a3a', 4, 0.2),
      turn,
    );
}

export const cactus: Performer = {
  shoulder: 252,
  size: 0.86,
  lamp: [240, 350],
  glow: '#ff9a6a',
  jump: 0,
  body(ctx, dark) {
    puffy(ctx, shape('M158 372H322L304 458C302 466 296 470 288 470H192C184 470 178 466 176 458Z'), '#d9734a', 14, 0.35);
    puffy(ctx, box(144, 350, 192, 34, 10), '#e8855a', 10);
    puffy(ctx, shape('M158 358C140 300 160 232 240 232C320 232 340 300 322 358Z'), '#4aa56c', 26, 0.3);
    for (const x of [190, 222, 258, 290]) line(ctx, shape(`M${x} 250V346`), 'rgba(20,90,55,.3)', 5);
    for (const y of [276, 310, 340]) for (const x of [206, 240, 274]) line(ctx, prickle(x, y), '#e2f5cf', 2.2);
    line(ctx, shape('M160 398Q200 424 240 402Q280 424 320 398'), '#7a3a2a', 3);
    for (const [index, [x, y]] of BULBS.entries()) {
      // Before the bulb, so that the bulb stays crisp above its own glow.
      if (dark > 0) glow(ctx, x, y, 30, bulbOf(index), dark * 0.8);
      puffy(ctx, disc(x, y, 6.5, 8), mix(bulbOf(index), '#ffffff', dark * 0.3), 4, 0.2);
    }
  },
  headSize: 0.86,
  head(ctx) {
    puffy(ctx, disc(CENTRE, 180, 84, 74), '#4aa56c', 24, 0.35);
    // The ribs bow outwards as on a ball. With a bend of 44 the curve leaves the top 18 from the
    // middle, swings out to about 64 and ends at 26.
    for (const bend of [-44, -16, 16, 44])
      line(
        ctx,
        shape(`M${CENTRE + bend * 0.4} 110Q${CENTRE + bend * 2.4} 180 ${CENTRE + bend * 0.6} 248`),
        'rgba(20,90,55,.3)',
        5,
      );
    for (const [x, y] of [
      [180, 150],
      [300, 150],
      [240, 132],
      [176, 196],
      [304, 196],
      [214, 232],
      [266, 232],
    ] as const)
      line(ctx, prickle(x, y), '#e2f5cf', 2.2);
  },
  mark: (ctx, hour) => puffy(ctx, disc(0, 0, hour % 3 ? 6 : 11), '#d9734a', 5, 0.2),
  shade: 'rgba(8,60,40,.7)',
  hour(ctx, long, wide) {
    branch(ctx, long, wide, 25, '#6cc486');
  },
  minute(ctx, long, wide) {
    branch(ctx, long, wide, 12, '#aee8b4');
  },
  face(stage, now) {
    const { ctx } = stage;
    fill(ctx, together(disc(188, 208, 12, 8), disc(292, 208, 12, 8)), 'rgba(255,120,150,.55)');
    if (!huggedFace(stage, now)) {
      eyes(stage, now, CENTRE, 178, 30, 15);
      line(ctx, shape('M226 202C232 213 248 213 254 202'), '#1f5a3a', 5);
    }
    // The flower shuts before the full minute and opens with it, a little further each time than it can hold.
    const beat = beatOf(now);
    // Shrinks to 0.38 by beat -0.4, stays there until the minute is full and is back at 1 by 0.3,
    // while the swell adds up to 0.5 for a moment. The same value turns the flower, so it twists
    // as it shuts and stands straight at 1.
    const open = 1 - 0.62 * between(beat, -1.8, -0.4) * (1 - between(beat, 0, 0.3)) + 0.5 * swell(beat, 0.1, 1.4);
    const { dark } = daylightAt(lightHour(now.time));
    // The picture depends on the darkness, which is why that is handed to the part as text along
    // with the name.
    const flower = (still: Ctx) => drawFlower(still, dark);
    at(ctx, 286, 118, () => stage.part('flower', String(dark), 60, flower), (open - 1) * 1.6, open);
  },
  behind: balloon,
  around({ ctx }, now) {
    const beat = beatOf(now);
    if (beat <= 0 || beat >= REST) return;
    const [x, y] = placeOf(now.minute, 176);
    for (const [start, aside, size] of HEARTS) {
      // Counting from the beat, the first heart lives from 0.4 to 2.3 and the last from 1 to 2.9,
      // REST permitting.
      const share = (beat - 0.4 - start) / 1.9;
      if (share <= 0 || share >= 1) continue;
      const left = x + aside + Math.sin(share * 6 + start * 4) * 6;
      // Full size between a fifth and three quarters of the way, nothing at either end.
      const grown = size * Math.min(1, share * 5, (1 - share) * 4);
      at(ctx, left, y - 8 - share * 42, () => fill(ctx, HEART, '#ff5f86'), aside * 0.012, grown);
    }
  },
};
