/*
 * Paints the miner from the show's time alone, with no state kept between two calls. From the beat
 * `miner` works out how near he is to the numerals and how his pick swings, then paints tail,
 * body, pick, meal and lamp in that order, each over the last. During an occasion `wages` adds
 * cheek, cracker, paw and crumbs within his own coordinates, so they go wherever he goes. What
 * keeps its shape is painted through `actor` or `stage.part`, while moving lines are drawn afresh.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { clear, lighter, under } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { roomLight } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { type Occasion, occasionOf } from '../kit/occasion';
import { at, disc, polygon, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import type { Ctx } from './ground';
import { actor, type Show } from './island';

/** Where a miner stands while he waits for the full minute. */
const REST = [414, 380] as const;

/** Wages are paid in crackers, and eaten at once. Sometimes a bit of the quarry goes with them. */
function wages(show: Show, { share, luck }: Occasion): void {
  const { stage, now, light } = show;
  const { ctx } = stage;
  // One bite for each 0.08 of the share after 0.3: at 0.5 that is 2.5, so 2 bites. The limits keep
  // it at 0 before the meal and at 5 when nothing is left.
  const bites = Math.max(0, Math.min(5, Math.floor((share - 0.3) / 0.08)));
  const out = between(share, 0.12, 0.24);
  if (share < 0.12 || share > 0.86) return;
  const fur = under(roomLight(light), '#a5a9bd');
  // What doesn't fit in at once waits in his cheek.
  const cheek = between(share, 0.4, 0.7) - between(share, 0.76, 0.85);
  // Comes before the return for an eaten cracker, as the cheek is still full then and empties
  // between 0.76 and 0.85.
  if (cheek > 0) {
    const full = () => actor(show, 'cheek', 20, (pen) => puffy(pen, disc(0, 0, 13, 12), '#a5a9bd', 6, 0.15));
    at(ctx, -15, -8, full, 0, cheek);
  }
  if (bites === 5) return;
  const nibble = share > 0.3 ? Math.abs(Math.sin(now.time * 14)) * 2 : 0;
  at(
    ctx,
    -20 - out * 22,
    20 - out * 26 + nibble,
    () =>
      stage.part(`cracker ${bites}`, `${light.key}/${luck > 0.5}`, 24, (pen) => {
        // The number of bites is in the name of the part, and light and cheese are in its key, so
        // each look has its own picture. Whatever else changes the drawing has to go in there too.
        drawCracker(pen, luck > 0.5);
        // Bites are cut out of what is painted so far, so just the opacity of their black counts.
        // The mode has to be set back before the tint.
        pen.globalCompositeOperation = 'destination-out';
        for (let bite = 0; bite < bites; bite += 1) fill(pen, disc(16 - bite * 7, bite % 2 ? -9 : 5, 11), '#000000');
        pen.globalCompositeOperation = 'source-over';
        tinted(pen, roomLight(light));
      }),
    0,
    out,
  );
  // Shares `out` and `nibble` with the cracker, so that paw and cracker move as one.
  const paw = [-20 - out * 10, 22 - out * 12 + nibble] as const;
  line(ctx, new Path2D(`M6 8L${paw.join(' ')}`), fur, 8);
  fill(ctx, disc(...paw, 6), lighter(fur, 0.25));
  // The seed changes with each bite and `age` starts again at the same moment, so crumbs keep
  // their way while they fall and take another after the next bite.
  const next = chance(bites + 3);
  const age = ((share - 0.3) / 0.08) % 1;
  if (share > 0.3)
    for (let crumb = 0; crumb < 5; crumb += 1)
      fill(ctx, disc(-36 + (next() - 0.5) * 34 * age, age * age * 44 - age * next() * 16, 2.6 * (1 - age)), '#f3cf8e');
}

/**
 * The cheese is painted first and is wider than the cracker, so its corners show from under it.
 */
function drawCracker(ctx: Ctx, hasCheese: boolean): void {
  if (hasCheese) puffy(ctx, shape('M-19 -6L12 -19L19 -2L-15 4Z'), '#ffc42a', 4, 0.2);
  puffy(ctx, disc(0, 0, 16, 15), '#f0bd74', 5, 0.3);
  for (const [x, y] of [
    [0, 0],
    [-7, -5],
    [7, -5],
    [-7, 5],
    [7, 5],
  ] as const)
    fill(ctx, disc(x, y, 1.8), '#a86a2c');
}

export function miner(show: Show): void {
  const { stage, now, beat, light } = show;
  const { ctx } = stage;
  const pause = occasionOf(now, 193, 5, 18);
  // He has laid the pick back by 0.12, just when `wages` begins to show, and takes it up again
  // from 0.86, when the meal is over.
  const rests = pause ? between(pause.share, 0.02, 0.12) - between(pause.share, 0.86, 0.96) : 0;
  // Goes from 0 to 1 before the full minute, where `beat` is negative, and back to 0 by 2.7
  // seconds after it. At 1 he stands 46 pixels further left.
  const near = between(beat, -1.6, -0.6) - between(beat, 1.6, 2.7);
  const step = Math.abs(Math.sin(near * Math.PI * 4)) * 5;
  // Between two minutes he taps the ground for sound cheese.
  const taps = swing(now, 4) > 0.2 ? Math.max(0, swing(now, 0.8)) * 0.7 : 0;
  // The sine is 0 at both -0.2 and 1.2, with a full swing each 0.4 seconds. Otherwise the pick is
  // held at -0.6, moved by taps, or at -1.9 in a full rest, where the taps are silenced.
  const strike = beat > -0.2 && beat < 1.2 ? Math.sin(beat * Math.PI * 5) : -0.6 + taps * (1 - rests) - rests * 1.3;
  const chews = pause && pause.share > 0.3 && pause.share < 0.8 ? Math.sin(now.time * 28) * 0.02 : 0;
  at(ctx, REST[0] - near * 46, REST[1] + near * 8 - step, () => {
    // The tail sways all the time, so it stays out of the kept picture. It is also drawn before
    // the turn for chewing, which moves the rest of him.
    const tail = swing(now, 2) * 6;
    line(ctx, new Path2D(`M22 24C44 30 40 ${4 + tail} 58 ${8 + tail}`), '#e79aa6', 4.5);
    ctx.rotate(chews);
    actor(show, 'miner', 60, (pen) => {
      puffy(pen, shape('M-18 30C-26 4 -14 -12 4 -12C24 -12 32 12 26 30C16 38 -8 38 -18 30Z'), '#9095ad', 9);
      fill(pen, disc(-4, 16, 12, 14), 'rgba(240,235,245,.5)');
      puffy(pen, shape('M14 -14C16 -36 -2 -42 -12 -34C-24 -28 -34 -18 -38 -14C-34 -2 -2 2 14 -14Z'), '#a5a9bd', 7);
      puffy(pen, disc(15, -28, 11), '#a5a9bd', 4);
      fill(pen, disc(15, -27, 6.4), '#f0b3bd');
      fill(pen, disc(-14, -20, 3), '#2b1a20');
      fill(pen, disc(-37, -14, 4), '#e2748a');
      puffy(pen, shape('M-24 -30C-22 -52 8 -54 12 -32Z'), '#e8492f', 5);
      puffy(pen, disc(-19, -38, 5.5), '#fff3c4', 2);
      for (const foot of [-8, 12]) puffy(pen, disc(foot, 34, 9, 4.5), '#e79aa6', 3);
    });
    at(
      ctx,
      -10,
      8,
      () => {
        line(ctx, shape('M8 4L-34 -16'), '#8a5a3a', 5);
        line(ctx, shape('M-40 4C-36 -8 -34 -22 -24 -34'), '#6d7890', 6.5);
        fill(ctx, disc(2, 1, 6), '#b5b8c9');
      },
      strike * 0.55,
    );
    if (pause) wages(show, pause);
    if (light.dark > 0) {
      const beam = ctx.createLinearGradient(-20, 0, -150, 0);
      beam.addColorStop(0, clear('#fff0b0', 0.38 * light.dark));
      beam.addColorStop(1, clear('#fff0b0', 0));
      fill(ctx, polygon([-20, -40], [-150, -86], [-150, 4], [-20, -34]), beam);
      glow(ctx, -19, -38, 22, '#fff0b0', light.dark);
    }
  });
}
