import { beatOf, REST } from '../kit/act';
import { clear, darker, mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy, rod } from '../kit/materials';
import { at, disc, polygon, shape, together } from '../kit/shapes';
import { blissfulEyes, breakAt, coffeeBreak } from './coffeeBreak';
import { CENTRE, type Ctx, eyes, type Performer, placeOf } from './performer';

const SKIN = '#ee6a90';
/** Around the two arms that work, so that they stand out on a dark desktop too. */
const EDGE = '#fff4f0';

/** The new minute comes up from the arm that points to it as bubbles. */
const BUBBLES = [
  [0, 13, -6],
  [0.25, 8, 12],
  [0.5, 16, 4],
  [0.9, 7, -14],
  [1.2, 10, 10],
] as const;

/** It sways a little, but ends where it points; `broadAt` tells its breadth along the way. */
function tentacle(ctx: Ctx, long: number, wide: number, colour: string, broadAt: (share: number) => number): void {
  const sides: [number, number][] = [];
  for (let step = 0; step <= 32; step += 1) {
    // Closer together towards the end, which is round.
    const share = Math.sin((step / 64) * Math.PI);
    const half = (wide / 2) * broadAt(share);
    const middle = swayAt(share) * wide;
    sides.splice(step, 0, [middle - half, -long * share], [middle + half, -long * share]);
  }
  const outline = together(polygon(...sides), disc(0, 0, wide / 2));
  // It takes its colour on the way out of the shoulder, and there its edges too.
  const between = (root: string, end: string) => {
    const tone = ctx.createLinearGradient(0, -34, 0, -78);
    tone.addColorStop(0, root);
    tone.addColorStop(1, end);
    return tone;
  };
  line(ctx, outline, between(clear(EDGE, 0), EDGE), 9);
  line(ctx, outline, between(clear(SKIN, 0), darker(colour, 0.5)), 3);
  puffy(ctx, outline, colour, wide * 0.4, 0);
  fill(ctx, outline, between(SKIN, clear(SKIN, 0)));
}

const swayAt = (share: number): number => Math.sin(share * Math.PI * 2) * 0.05 * (1 - share * 0.4);
const pointAt = (share: number): number => (1 - share * 0.6) * Math.sqrt(1 - share ** 16);
/** The short one stays broad, and ends as round as a thumb. */
const thumbAt = (share: number): number => (1 - share * 0.1) * Math.sqrt(1 - (Math.max(0, share - 0.86) / 0.14) ** 2);

export const octopus: Performer = {
  shoulder: 268,
  size: 0.98,
  lamp: [240, 170],
  glow: '#5ff0e0',
  jump: 8,
  body(ctx) {
    for (const [x, turn] of [
      [-72, 0.9],
      [-48, 0.5],
      [-18, 0.15],
      [18, -0.15],
      [48, -0.5],
      [72, -0.9],
    ] as const) {
      at(
        ctx,
        CENTRE + x * 0.7,
        300,
        () => {
          rod(
            ctx,
            shape(`M0 0C${x * 0.2} 50 ${-x * 0.1} 70 ${x * 0.5} 98C${x * 0.9} 116 ${x * 1.1} 88 ${x * 0.8} 80`),
            '#f9b0c4',
            30,
            { shine: 0.3 },
          );
        },
        turn * 0.35,
      );
    }
    puffy(ctx, disc(CENTRE, 304, 76, 36), SKIN, 16, 0.2);
  },
  headSize: 0.61,
  head(ctx) {
    puffy(
      ctx,
      shape('M140 220C130 110 190 66 240 66C290 66 350 110 340 220C338 290 310 336 240 336C170 336 142 290 140 220Z'),
      SKIN,
      26,
      0.35,
    );
    fill(ctx, together(disc(190, 116, 13, 9, -0.5), disc(216, 98, 6), disc(298, 130, 9, 12)), 'rgba(255,200,215,.55)');
  },
  mark(ctx, hour) {
    const size = hour % 3 ? 7 : 12;
    fill(ctx, disc(0, 0, size), 'rgba(120,200,235,.55)');
    line(ctx, disc(0, 0, size), '#5fb6de', 2.6);
    fill(ctx, disc(-size * 0.3, -size * 0.35, size * 0.24), '#ffffff');
  },
  shade: 'rgba(90,10,60,.8)',
  hour(ctx, long, wide) {
    tentacle(ctx, long + 16, wide * 1.16, '#ffa51a', thumbAt);
  },
  minute(ctx, long, wide) {
    tentacle(ctx, long + 4, wide * 1.5, '#4636c4', pointAt);
  },
  // Suckers glow in the deep of the night.
  shine(ctx, long, wide, arm, dark) {
    const [from, apart, broad, colour] = arm === 'hour' ? [62, 30, 0.22, '#ffe2a6'] : [84, 26, 0.19, '#c9ccff'];
    for (let place = from; place < long - wide * 0.3; place += apart) {
      const size = wide * (broad - (place / long) * 0.05);
      const x = swayAt(place / long) * wide;
      if (dark > 0) glow(ctx, x, -place, size * 2.4, '#7ff6e8', dark * 0.7);
      fill(ctx, disc(x, -place, size), mix(colour, '#d8fff8', dark));
    }
  },
  face(stage, now) {
    const { ctx } = stage;
    const pause = breakAt(now);
    if (pause?.isSipping) blissfulEyes(ctx, CENTRE, 174, 34);
    else eyes(stage, now, CENTRE, 174, 34, 21);
    fill(ctx, together(disc(176, 210, 12, 8), disc(304, 210, 12, 8)), 'rgba(230,50,100,.4)');
    line(ctx, shape('M224 208C232 218 248 218 256 208'), '#8a2a4a', 5);
    if (pause) coffeeBreak(stage, now, pause);
  },
  around({ ctx }, now) {
    const beat = beatOf(now);
    if (beat >= REST) return;
    const [x, y] = placeOf(now.minute, 178);
    // At twelve there is less room above.
    const high = Math.min(58, y - 26);
    for (const [start, size, aside] of BUBBLES) {
      const share = (beat - 0.4 - start) / 1.4;
      if (share <= 0 || share >= 1) continue;
      const [left, top] = [x + aside + Math.sin(share * 9 + start * 5) * 5, y - share * high];
      const grown = size * Math.min(1, share * 4);
      // It bursts into a ring of drops.
      if (share > 0.86) {
        for (let drop = 0; drop < 6; drop += 1)
          fill(
            ctx,
            disc(left + Math.cos(drop * 1.05) * grown * 1.3, top + Math.sin(drop * 1.05) * grown * 1.3, 2),
            '#5fb6de',
          );
        continue;
      }
      fill(ctx, disc(left, top, grown), 'rgba(140,215,245,.55)');
      line(ctx, disc(left, top, grown), '#5fb6de', 2.6);
      fill(ctx, disc(left - grown * 0.3, top - grown * 0.35, grown * 0.24), '#ffffff');
    }
  },
};
