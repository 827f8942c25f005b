/*
 * Paints a washing machine with socks going round in its drum and digits on its panel. The
 * exported `washer` lays its layers from back to front: casing, display, wash, glass, the turning
 * mark on the knob and, last, the foam. The wash is put together in a picture of its own and then
 * copied into place, since it is cut to the round at the end. `beat`, in seconds around the full
 * minute, drives the extra spin, the shaking and the foam, which keeps the three in time with each
 * other.
 */
import { between, changeOf, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { fill, inside, line, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { display, middleOf } from './display';
import { type Ctx, digitsAt, type Machine, type Scene, shine } from './scene';
import { traveller } from './traveller';

/**
 * Display and foam both take their place from this; the frame in `drawBody` and the height at
 * which the foam waits are fixed numbers and have to be moved by hand.
 */
const PANEL = { x: 92, y: 40, width: 296, height: 96, colour: '#6fe3ff' };
const MIDDLE = 308;
const drum = disc(240, MIDDLE, 108);
/**
 * Half the side of the wash's own picture: 2 more than the drum's radius of 108, which leaves its
 * edge whole.
 */
const WINDOW = 110;
const SOCKS = [
  ['#f0608c', 62, 0],
  ['#ffc23d', 68, 1.7],
  ['#6fae5a', 58, 3.1],
  ['#8f63cc', 70, 4.6],
] as const;

function drawBody(ctx: Ctx): void {
  for (const x of [72, 366]) puffy(ctx, box(x, 444, 42, 18, 5), '#5a6a76', 4);
  puffy(ctx, box(44, 14, 392, 438, 34), '#f3f6f7', 20, 0.35);
  puffy(ctx, box(62, 24, 356, 128, 20), '#bfe0ea', 7, 0.1);
  puffy(ctx, box(76, 30, 328, 116, 15), '#1b2f3f', 6, 0.1);
  puffy(ctx, disc(88, 190, 22), '#ffffff', 8, 0.3);
  for (const [y, colour] of [
    [180, '#f0803c'],
    [202, '#8fd66a'],
  ] as const)
    puffy(ctx, disc(396, y, 7), colour, 4, 0.1);
  puffy(ctx, disc(240, MIDDLE, 136), '#d3dde2', 14, 0.25);
  puffy(ctx, disc(240, MIDDLE, 117), '#8fa3ae', 10, 0);
  puffy(ctx, box(364, MIDDLE - 28, 17, 56, 7), '#ffffff', 5, 0.35);
}

function drawSock(ctx: Ctx, colour: string): void {
  puffy(ctx, shape('M-15 -34H15V2C20 8 38 8 40 20C40 32 22 34 6 32C-12 30 -15 18 -15 4Z'), colour, 8, 0.3);
  fill(ctx, box(-15, -26, 30, 7), '#ffffff');
}

/** Near the full minute it spins: one turn more, which ends where the slow ones would. Faster, the socks would flash by. */
function drawWash(scene: Scene, ctx: Ctx): void {
  const { stage, now, beat } = scene;
  const spin = (cycle(now, 4) + between(beat, -2, 2.6)) * Math.PI * 2;
  const tilt = swing(now, 2) * (0.12 + swell(beat, -2, 2.6) * 0.16);
  fill(ctx, drum, '#dff3fa');
  const back = shape('M-160 -10C-110 -40 -60 14 0 -8C60 -32 110 18 160 -8V160H-160Z');
  at(ctx, 240, MIDDLE + 6, () => fill(ctx, back, '#8fd3ea'), tilt);
  for (const [colour, radius, phase] of SOCKS) {
    const angle = spin + phase;
    at(
      ctx,
      240 + Math.cos(angle) * radius,
      MIDDLE + 10 + Math.sin(angle) * radius * 0.86,
      () => stage.part(`sock${colour}`, '', 50, (still) => drawSock(still, colour), ctx),
      angle,
    );
  }
  // Each bubble takes four numbers in turn: column, starting height, phase and size. One draw more
  // or fewer would shift all the bubbles after it.
  const next = chance(16);
  for (let bubble = 0; bubble < 22; bubble += 1) {
    const x = 140 + next() * 200;
    const y = MIDDLE + 16 + next() * 40 - cycle(now, 4, next()) * 106;
    drawBubble(stage, ctx, x, y, 4 + next() * 10);
  }
  at(ctx, 240, MIDDLE + 40, () => traveller(scene, ctx));
  const front = shape('M-160 0C-100 -32 -50 18 0 -2C50 -26 100 20 160 -2V160H-160Z');
  at(ctx, 240, MIDDLE + 36, () => fill(ctx, front, 'rgba(90,180,216,.82)'), -tilt);
  // Cut out at the end: a clip would cost at each piece.
  ctx.globalCompositeOperation = 'destination-in';
  // Only the alpha of this fill counts. On the machine's own canvas it would wipe out all that
  // lies outside the drum, so it needs the separate picture.
  fill(ctx, drum, '#000000');
}

/**
 * `size` is the radius wanted: one picture of radius 29 serves all, and 14.5 shows it at half
 * scale.
 */
function drawBubble(stage: Scene['stage'], ctx: Ctx, x: number, y: number, size: number): void {
  at(
    ctx,
    x,
    y,
    () =>
      stage.part(
        'bubble',
        '',
        32,
        (still) => {
          fill(still, disc(0, 0, 29), 'rgba(240,250,255,.7)');
          line(still, disc(0, 0, 29), 'rgba(255,255,255,.95)', 3.4);
          line(still, shape('M-18 -8C-15 -15 -10 -18 -5 -19'), '#ffffff', 5);
        },
        ctx,
      ),
    0,
    size / 29,
  );
}

/** Foam climbs out of the drum and waits below the display; at the full minute it washes the old numeral off and bursts. */
function drawFoam({ ctx, stage, now, beat }: Scene): void {
  const next = chance(5);
  for (let index = 0; index < 4; index += 1) {
    if (!changeOf(now, index)) continue;
    const middle = middleOf(PANEL, index);
    for (let bubble = 0; bubble < 13; bubble += 1) {
      const [aside, high, delay, wide] = [next() - 0.5, next(), next() * 0.5, next()];
      // With a delay of 0.5 a bubble climbs from -1.1 to -0.1, jumps from 0.05 to 0.325 and bursts
      // from 0.95 to 1.1.
      const rise = between(beat, -1.6 + delay, -0.6 + delay);
      const jump = between(beat, delay * 0.1, 0.25 + delay * 0.15);
      const burst = between(beat, 0.45 + delay, 0.6 + delay);
      // Skipped only after its four draws, so the others keep their numbers while this one is
      // gone.
      if (rise === 0 || burst === 1) continue;
      const x = 240 + (middle + aside * 56 - 240) * (rise * 0.8 + jump * 0.2);
      // With `high` at 0.5 it leaves the drum at 228, waits at 190 and ends at 89, within the
      // panel's 40 to 136.
      const [out, below, over] = [MIDDLE - 80, 182 + high * 16, PANEL.y + 6 + high * 86];
      const y = out + (below - out) * rise + (over - below) * jump;
      ctx.globalAlpha = Math.min(1, rise * 4) * (1 - burst);
      drawBubble(stage, ctx, x, y, (12 + wide * 12) * (1 + burst * 0.5));
    }
  }
  ctx.globalAlpha = 1;
}

export const washer: Machine = (scene) => {
  const { ctx, stage, now, beat, housing } = scene;
  const shake = swell(beat, -2, 2.4);
  ctx.save();
  ctx.translate(Math.sin(beat * 15) * shake * 2.4, Math.sin(beat * 17) * shake);
  housing('body', drawBody, (still) => {
    shine(still, 240, MIDDLE, 230, '#d8f6ff', 1);
    shine(still, 240, 88, 200, '#d0f4ff', 0.6);
  });
  display(scene, digitsAt(scene, 0.35), PANEL);
  const wash = stage.drawn('wash', String(now.time), WINDOW * 2, (window) => {
    // Puts the drum's centre at 110 and 110, so `drawWash` can go on using the machine's
    // coordinates.
    window.translate(WINDOW - 240, WINDOW - MIDDLE);
    drawWash(scene, window);
  });
  ctx.drawImage(wash, 240 - WINDOW, MIDDLE - WINDOW, WINDOW * 2, WINDOW * 2);
  stage.still('glass', '', (still) => {
    inside(still, drum, 'rgba(20,50,80,.55)', 24, -4, -8);
    line(still, shape('M166 268C178 240 198 226 220 220'), 'rgba(255,255,255,.85)', 12);
  });
  at(ctx, 88, 190, () => line(ctx, shape('M0 -3V-16'), '#f0803c', 6), now.secondHand);
  drawFoam(scene);
  ctx.restore();
};
