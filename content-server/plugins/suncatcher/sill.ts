/*
 * Plays a short shadow scene from the seconds since it began: a pigeon flies in, rests, and flees
 * from a cat that rises on the other side. The hour decides how far apart they keep and which way
 * the pigeon looks, and side mirrors the scene. The caller has to wrap it in save and restore,
 * since the alpha set here stays.
 */
import { between, during } from '../kit/act';
import { fill, line, outward } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import type { Scene } from './pane';

type Ctx = CanvasRenderingContext2D;

const SHADOW = '#120a36';
/** The window sill behind the glass. */
const SILL = 132;

const body = shape(
  'M-56 14L-30 2C-20 -20 4 -26 18 -22C20 -38 26 -48 38 -48C48 -48 53 -41 53 -34L63 -29L52 -25C51 -6 38 16 12 20C-6 22 -20 18 -28 12L-54 24Z',
);
const wing = shape('M-22 -6C-30 -38 -22 -66 2 -84C6 -58 20 -36 18 -10Z');

/** Standing, or with its wings up and down. */
function drawPigeon(ctx: Ctx, pose: 'stands' | 'up' | 'down'): void {
  fill(ctx, body, SHADOW);
  if (pose === 'stands') line(ctx, shape('M2 18V32M14 17V32'), SHADOW, 4);
  else at(ctx, 0, 0, () => fill(ctx, wing, SHADOW), 0, 1, pose === 'up' ? 1 : -0.6);
}

function drawCat(ctx: Ctx): void {
  fill(ctx, disc(0, 0, 35, 29), SHADOW);
  fill(ctx, shape('M-34 4L-37 -46L-6 -24ZM6 -24L37 -46L34 4Z'), SHADOW);
  fill(ctx, shape('M-22 14C-44 46 -50 76 -48 110H48C50 76 44 46 22 14Z'), SHADOW);
}

/**
 * This is also the length that the caller asks for. The pigeon's times are written out separately
 * and must end within it: it is gone at 4.4.
 */
export const SILL_SECONDS = 5.8;

/** Shadows on the sill: a pigeon has a rest there, and then there are ears. */
export function drawSill({ ctx, hour, figure }: Scene, time: number, side: number): void {
  // The sun comes in behind them.
  const sun = during(time, 0, SILL_SECONDS, 0.7);
  const light = [0.62, 0.34, 0].map((power) => `rgba(255,190,150,${(power * sun).toFixed(2)})`);
  ctx.globalCompositeOperation = 'screen';
  fill(ctx, disc(0, 84, 150), outward(ctx, 0, 84, 150, ...light));
  // Under screen a dark colour hardly shows, so the mode goes back before the shadows are drawn.
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 0.86;
  // They make room for the hour when it hangs before them.
  const apart = Math.max(0, -Math.cos(hour)) * 36;
  // At six o'clock apart is 36, at twelve it is 0. Above 18, with the hour between four and eight,
  // the pigeon looks outwards instead of to the middle.
  const faces = apart > 18 ? side : -side;
  const comes = 1 - between(time, 0.1, 0.9);
  const flees = between(time, 3.7, 4.4);
  const flies = comes > 0 || flees > 0;
  const pose = flies ? (Math.sin(time * 34) > 0 ? 'up' : 'down') : 'stands';
  const nods = flies ? -0.3 : Math.max(0, Math.sin(time * 5)) * 0.16;
  if (flees < 1)
    at(
      ctx,
      side * (40 + apart * 0.7 + comes * 170 - flees * 30),
      SILL - 32 - comes * 120 - flees * 330,
      () => figure(`pigeon ${pose}`, 86, (part) => drawPigeon(part, pose)),
      nods * faces,
      faces,
      1,
    );
  const up = during(time, 1.9, SILL_SECONDS, 1.1);
  // The leap begins at 3.6, just before the pigeon takes off at 3.7.
  const leaps = during(time, 3.6, 4.3, 0.2);
  if (up)
    at(
      ctx,
      side * (-66 - apart),
      SILL + 70 - up * 94 - leaps * 20,
      () => figure('cat', 112, drawCat),
      side * (leaps * 0.3 - 0.14 * during(time, 4.4, 5.4, 0.3)),
    );
}
