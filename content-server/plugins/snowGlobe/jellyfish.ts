/*
 * Draws a bowl of water with three jellyfish, one of which swims down to the numerals when they
 * change and one of which a crab borrows as an umbrella. live works out the guide's dive from beat
 * and the crab's walk from now, then hands the same walk to the jellyfish and to the crab so that
 * they stay together. jelly draws a single animal from two numbers, its pulse and how far it has
 * been blown inside out. change paints the numerals on its own and meets the dive only through the
 * shared beat.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { clear, mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { heavens } from '../kit/heavens';
import { downward, fill, line, puffy } from '../kit/materials';
import { at, box, polygon, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';
import { crab, strollAt } from './crab';
import { type Ctx, plinth, type Vessel } from './vessel';

const bowl = shape(
  'M112 62H368C420 104 452 160 448 222C442 308 366 352 240 352C114 352 38 308 32 222C28 160 60 104 112 62Z',
);

const INK = '#f4f6ff';

/** The last one is the guide. */
const jellies = [
  [150, 150, 0.8, '#ff9fd6'],
  [236, 232, 0.72, '#9ff0f0'],
  [322, 144, 1.12, '#a9b8ff'],
] as const;

/** The one that passes for an umbrella. */
const UMBRELLA = 1;

/**
 * With over at 0 the cap is a dome with hanging arms, with over at 1 a bowl open to the top with
 * its arms thrown up. Values between give the stages of turning.
 */
function jelly({ ctx }: Stage, now: Moment, index: number, colour: string, pulse: number, over: number): void {
  const arms = new Path2D();
  for (let arm = 0; arm < 6; arm += 1) {
    const left = -25 + arm * 10;
    const curl = swing(now, over > 0.5 ? 0.5 : 2, index / 3 - 0.15 + arm * 0.07) * 9;
    // Falls from 1 to -0.7, so an arm that ended at 66 below the cap ends at about -46, above it.
    const down = 1 - over * 1.7;
    const aside = over * (arm * 7 - 4);
    arms.moveTo(left, 6);
    const end = 66 + (arm % 2) * 16;
    arms.bezierCurveTo(left + curl, 28 * down, left - curl + aside, 48 * down, left + curl * 0.7 + aside, end * down);
  }
  line(ctx, arms, clear(colour, 0.75), 4);
  const wide = 44 + pulse * 5 + over * 6;
  const rim = 8 - over * 42;
  // The control height of the cap goes from -46 to 44 while the rim rises from 8 to -34. That
  // crossing is what turns the dome over; the pulse counts less the further it has turned.
  const top = (pulse * 6 - 46) * (1 - over) + 44 * over;
  const cap = new Path2D();
  cap.moveTo(-wide, rim);
  cap.bezierCurveTo(-wide, top, wide, top, wide, rim);
  const hem = over * 26;
  cap.bezierCurveTo(24, -hem, 18, 14 - hem, 8, 6 - hem);
  cap.bezierCurveTo(2, 14 - hem, -6, 14 - hem, -10, 6 - hem);
  cap.bezierCurveTo(-20, 14 - hem, -26, -hem, -wide, rim);
  fill(ctx, cap, downward(ctx, -40, 12 + over * 20, '#ffffff', colour, clear(colour, 0.75)));
}

/** The current comes up from below. */
function current(ctx: Ctx, since: number): void {
  for (let streak = 0; streak < 3; streak += 1) {
    // Each streak lasts 0.9 seconds and starts 0.12 after the one before, so the third ends 1.14
    // seconds in. A negative since draws nothing, which lets live call this before the gust
    // begins.
    const way = (since - streak * 0.12) / 0.9;
    if (way <= 0 || way >= 1) continue;
    const path = new Path2D();
    const [x, y] = [streak * 34 - 46, 120 - way * 190];
    path.moveTo(x, y + 44);
    path.bezierCurveTo(x + 12, y + 26, x - 10, y + 14, x + 4, y - 10);
    line(ctx, path, clear('#e8f2ff', 0.8 * Math.sin(way * Math.PI)), 4);
  }
}

export const jellyfish: Vessel = {
  glass: bowl,
  shine: 'M60 246C52 192 76 134 118 96M68 276L66 270',
  time: { y: 448, size: 112, colour: INK },
  back: (ctx: Ctx) => plinth(ctx, '#2b2a86', 160, 20),
  sky(ctx, light) {
    fill(
      ctx,
      bowl,
      heavens(
        ctx,
        { ...light, sky: '#1f2a86', low: 0 },
        [62, 352],
        ['#6fc0f2', '#3f78da', '#2a3aa8'],
        ['#2a3a9c', '#1b2070', '#0d0f3c'],
      ),
    );
    // By day the sun comes down into the water.
    const day = (1 - light.dark) * 0.2;
    // At full dark the strength is 0 and the beams are skipped; in full daylight it is 0.2.
    if (day <= 0) return;
    for (const [x, wide, lean] of [
      [150, 26, -50],
      [214, 44, -20],
      [300, 34, 30],
    ] as const)
      fill(
        ctx,
        polygon([x, 62], [x + wide, 62], [x + wide * 2 + lean, 340], [x - wide + lean, 340]),
        downward(ctx, 62, 330, `rgba(255,255,240,${day.toFixed(2)})`, 'rgba(255,255,240,0)'),
      );
  },
  // Corals of the deep have a light of their own.
  lamps(ctx, dark) {
    // Those that stay where they are hardly move their light.
    for (const [x, y, size, colour] of jellies.slice(0, 2)) glow(ctx, x, y, 78 * size, colour, dark * 0.45);
    for (const [x, turn, colour] of [
      [90, -0.1, '#f0568c'],
      [120, 0.2, '#ff8a6b'],
      [370, -0.2, '#f0568c'],
      [396, 0.12, '#ffb05c'],
    ] as const)
      at(ctx, x, 322, () => line(ctx, shape('M0 8V-50M0 -18L-15 -40V-52M0 -26L16 -46V-60'), colour, 10), turn);
  },
  live(stage, now, beat, dark) {
    const { ctx } = stage;
    // One of them brings the light down to the numbers.
    const dive = between(beat, -2, -0.3) * (1 - between(beat, 0.8, 3));
    const stroll = strollAt(now);
    for (const [index, [x, y, size, colour]] of jellies.entries()) {
      // The walk may be null, and the other two never have one. The zeros in the next line then
      // leave them floating at their own place.
      const walk = index === UMBRELLA ? stroll : null;
      const { since = 0, hold = 0, over = 0, lift = 0 } = walk ?? {};
      const pulse = swing(now, 2, index / 3);
      const isGuide = index === 2;
      // At full dive the guide sinks 120 units, from y 144 to 264, and it is on its way back from
      // beat 0.8 to 3.
      const deep = isGuide ? dive * 120 : 0;
      // lamps leaves the guide out, so its glow is made here, where it can travel along. At night
      // and in full dive the sum is 1.05, and the cap of 0.85 below applies.
      const power = isGuide ? dark * 0.45 + dive * 0.6 : 0;
      // hold blends from floating to being carried: at 1 the umbrella sits 17 left of the walk's
      // x, no longer bobs with its pulse, and hangs 14 lower, less the lift.
      at(
        ctx,
        x + (isGuide ? dive * 14 : ((walk?.x ?? x) - 17 - x) * hold),
        y - pulse * 7 * (1 - hold) + deep + hold * 14 - lift,
        () => {
          if (power > 0) glow(ctx, 0, 0, 78, colour, Math.min(0.85, power));
          jelly(stage, now, index, colour, pulse, over);
          if (walk) current(ctx, since - 2.7);
        },
        isGuide
          ? Math.PI * 0.96 * between(beat, -1.7, -1) * (1 - between(beat, 1, 1.8))
          : over * (0.16 + Math.sin(since * 17) * 0.09),
        size,
      );
    }
    // Drawn after the jellyfish, so the crab stands in front of the umbrella it carries.
    crab(stage, now, stroll);
    // Starts over each frame, so every bubble gets back its own column, phase and radius, three
    // values in that order.
    const next = chance(3);
    const bubbles = new Path2D();
    for (let bubble = 0; bubble < 12; bubble += 1) {
      const [x, y] = [70 + next() * 340, 336 - cycle(now, 4, next()) * 260];
      const round = 2 + next() * 4;
      // Moving to the start of the circle first keeps the path from joining one bubble to the next
      // with a line.
      bubbles.moveTo(x + round, y);
      bubbles.arc(x, y, round, 0, Math.PI * 2);
    }
    line(ctx, bubbles, 'rgba(220,235,255,.7)', 1.6);
  },
  front: (ctx) => puffy(ctx, box(104, 52, 272, 16, 8), '#cfd8ff', 5, 0.15),
  // The old numeral goes under, the new one lights up as things do down there.
  change(ctx, beat, { old, fresh, write }) {
    // The old numeral fades to 0.1 at beat 0.3, just where the new one begins, so the swap happens
    // when there is least to see.
    const gone = between(beat, 0, 0.3);
    if (beat < 0.3) {
      ctx.globalAlpha = 1 - gone * 0.9;
      write(old, mix(INK, '#5b7cff', gone));
    } else {
      const lit = between(beat, 0.3, 0.9);
      const heat = 1 - between(beat, 1, 2.9);
      // With source-atop the glow lands only on what has already been painted. The mode has to go
      // back to source-over before the numeral is written, or that would be held to the same
      // pixels.
      ctx.globalCompositeOperation = 'source-atop';
      glow(ctx, 0, 0, 78, '#5ff0ff', 0.65 * lit * heat);
      ctx.globalCompositeOperation = 'source-over';
      ctx.globalAlpha = 0.1 + 0.9 * lit;
      write(fresh, mix(INK, '#8ffbff', heat));
    }
    ctx.globalAlpha = 1;
  },
};
