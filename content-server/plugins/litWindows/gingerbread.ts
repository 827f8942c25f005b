/*
 * Paints a gingerbread house in falling snow, with a slab of snow that slides off the roof and
 * changes the numerals on its way down. One curve gives the height of the slab; a window's moment
 * of change is the inverse of that curve, and the gingerbread man rides on it. Colours and places
 * of the sweets are kept in one list, which the plain and the lit picture share. The leaning of
 * the house comes from gingerbreadMan.ts, where the man who causes it follows the same clock.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy, speckle } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Building, type Ctx, type Scene, stacked } from './building';
import { gingerbreadMan, leaningMan, leanOver } from './gingerbreadMan';

const buttons = [
  [96, 120, '#e8414d'],
  [134, 93, '#3fb26f'],
  [172, 66, '#ffc83d'],
  [308, 66, '#e8414d'],
  [346, 93, '#3fb26f'],
  [384, 120, '#ffc83d'],
] as const;

/** Snow slips off the roof: it falls from the gutter to the ground, faster and faster. */
const [GUTTER, GROUND] = [96, 446];
const [START, FALL] = [-0.1, 1.05];
/**
 * Clamped at both ends: the snow waits at the gutter until -0.1 and lies on the ground from 0.95.
 */
const snowAt = (beat: number): number =>
  GUTTER + (GROUND - GUTTER) * Math.min(1, Math.max(0, (beat - START) / FALL)) ** 2;

const heap = shape(
  'M-128 22C-154 0 -126 -34 -96 -22C-94 -54 -50 -62 -32 -42C-16 -74 42 -68 50 -38C76 -56 114 -34 104 -10C142 -12 148 28 114 34C100 52 66 52 54 40C36 56 -8 56 -18 42C-36 56 -74 54 -82 38C-100 44 -122 38 -128 22Z',
);

function snowslide(ctx: Ctx, scene: Scene): void {
  const { stage, beat, hour, light } = scene;
  const y = snowAt(beat);
  const landed = START + FALL;
  // He looks out over the gutter, rides down, waves, and sinks into what has brought him.
  const seat = GUTTER + 58 - between(beat, -1.8, -1.2) * 34;
  // He keeps his seat at 120 until the snow has passed 196, then stays 76 above it. Once it has
  // landed he goes down a further 134 by beat 1.9.
  const rider = Math.max(seat, y - 76) + between(beat, landed, 1.9) * 134;
  const lean = Math.sin(beat * 13) * (beat > START ? 0.16 : 0.05);
  ctx.save();
  // While he sits, he is cut off at the gutter, so he seems to look out from behind it. The exact
  // comparison holds because Math.max hands back seat itself and nothing is added before the
  // landing.
  ctx.clip(box(0, 0, 480, rider === seat ? GUTTER + 26 : 452));
  at(ctx, 240, rider, () => gingerbreadMan(scene), lean, 1.15);
  ctx.restore();
  if (beat < START) return;
  // On the ground it spreads at once, so that it hides no window.
  const flat = between(beat, landed - 0.15, landed + 0.3);
  const melt = between(beat, landed + 0.3, 2.7);
  const grow = between(beat, START, START + 0.3);
  const paintHeap = (pen: Ctx) => {
    puffy(pen, heap, '#fbfdff', 14, 0.3);
    tinted(pen, light.near);
  };
  // The heap is pressed to 28 percent of its height and then melts to nothing; at 1 it would have
  // no height left to draw.
  if (melt < 1)
    at(
      ctx,
      240,
      y - 40 + flat * 42,
      () => stage.part('heap', hour, 140, paintHeap),
      0,
      1.06,
      grow * (1 - flat * 0.72) * (1 - melt),
    );
}

function snowfall(ctx: Ctx, { now }: Scene): void {
  // The generator starts anew in each frame. A flake takes three numbers, for phase, place and
  // size, so one call more or less would shift the flakes after it.
  const next = chance(5);
  ctx.fillStyle = 'rgba(255,255,255,.92)';
  for (let index = 0; index < 46; index += 1) {
    const phase = next();
    const x = 16 + next() * 448 + swing(now, 4, phase) * 9;
    const y = cycle(now, 4, phase) * 470;
    // They shrink towards the ground instead of ending at a line.
    const size = (1.6 + next() * 2.6) * Math.min(1, (470 - y) / 40);
    // One by one: a single path as large as the picture costs far more.
    ctx.beginPath();
    // An angle of 7 is more than a full turn, which arc draws as a closed circle.
    ctx.arc(x, y - 4, size, 0, 7);
    ctx.fill();
  }
}

export const gingerbread: Building = {
  ...stacked(240, 290, 33, 25),
  size: [31, 23],
  pane: (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 5),
  lamp: '#ffe58f',
  dark: '#6f3719',
  // Solves snowAt for the beat: y 183.5 is a quarter of the way down, its root is 0.5, and so the
  // visit is at 0.425. A y above the gutter would give NaN.
  visit: (_x, y) => START + FALL * Math.sqrt((y - GUTTER) / (GROUND - GUTTER)),
  back(ctx) {
    puffy(ctx, disc(240, 446, 214, 24), '#f4f8ff', 10);
    puffy(ctx, box(330, 30, 38, 90, 5), '#a65a28', 7);
    puffy(ctx, box(324, 22, 50, 18, 9), '#ffffff', 6);
    puffy(ctx, box(108, 118, 264, 336, 10), '#763b1c', 12);
    const roof = shape('M240 4L428 136C436 146 426 156 414 152L240 40L66 152C54 156 44 146 52 136Z');
    fill(ctx, shape('M240 26L392 134H88Z'), '#a85c28');
    puffy(ctx, disc(240, 92, 24), '#e8414d', 8);
    puffy(ctx, disc(240, 92, 12), '#ffffff', 5);
    puffy(ctx, roof, '#ffffff', 9);
    for (const [x, y, colour] of buttons) puffy(ctx, disc(x, y, 9), colour, 4);
    const drips = shape(
      'M104 128C104 150 120 150 120 132C124 160 140 156 140 132H340C342 156 358 160 360 132C362 150 376 150 376 128Z',
    );
    puffy(ctx, drips, '#ffffff', 4, 0.15);
    for (const x of [86, 394]) {
      line(ctx, shape(`M${x} 452V392`), '#ffffff', 9);
      puffy(ctx, disc(x, 372, 27), x < 240 ? '#f2557a' : '#45b8ac', 9);
      // After the first point the spiral uses relative steps, so one path fits both lollipops.
      line(ctx, shape(`M${x} 372m-14 0a14 14 0 1 1 14 14a8 8 0 1 1 0 -15`), '#ffffff', 4);
    }
    speckle(ctx, 500, 0.12);
  },
  lamps(ctx) {
    for (const [x, y, colour] of buttons) {
      glow(ctx, x, y, 30, colour, 0.75);
      fill(ctx, disc(x, y, 7), colour);
      fill(ctx, disc(x - 1.5, y - 2, 3), '#fff6d8');
    }
    glow(ctx, 240, 92, 40, '#ffb37a', 0.7);
    ctx.save();
    // Light falls just on what is already painted, not on the empty space around the house. The
    // restore below puts the normal mode back.
    ctx.globalCompositeOperation = 'source-atop';
    at(ctx, 240, 452, () => glow(ctx, 0, 0, 190, '#ffcf7a', 0.8), 0, 1, 0.14);
    ctx.restore();
  },
  sway: (ctx, { now }) => leanOver(ctx, now),
  front(ctx, scene) {
    leaningMan(ctx, scene);
    snowfall(ctx, scene);
    if (scene.switches.length > 0) snowslide(ctx, scene);
  },
};
