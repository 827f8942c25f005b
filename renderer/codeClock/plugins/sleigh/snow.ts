/*
 * Makes a fixed set of snowflakes from a seed and tells where each is at a given time. `flakeAt`
 * computes position and visibility from the time alone, so frames can be skipped without
 * disturbing the fall. `drawFlake` paints one flake, and the sleigh's puff uses it too.
 */
import { clamp01, swing } from './easing';

interface Snowflake {
  readonly x: number;
  readonly y: number;
  readonly radius: number;
  readonly speed: number;
  readonly sway: number;
  readonly period: number;
  readonly phase: number;
}

const FLAKES = 16;
/**
 * The way from one edge to the other: 1000 less `EDGE` on both sides.
 */
const FALL = 960;
const EDGE = 20;

/**
 * The same seed gives the same snow. The numbers are drawn in the order of the properties below,
 * so moving a property changes all flakes.
 */
export function createSnow(seed: number): readonly Snowflake[] {
  let state = seed;
  const next = () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2 ** 32;
  };
  return Array.from({ length: FLAKES }, () => ({
    x: EDGE + FALL * next(),
    radius: 2.5 + 3 * next(),
    speed: 18 + 22 * next(),
    sway: 6 + 8 * next(),
    period: 2500 + 2500 * next(),
    phase: 2 * Math.PI * next(),
    y: FALL * next(),
  }));
}

/** Where a flake is, and how visible: it comes and goes softly at the ends of its fall. */
export function flakeAt(
  flake: Snowflake,
  time: number,
): { readonly x: number; readonly y: number; readonly alpha: number } {
  // The remainder sends a flake back to the top. One with y 900 and speed 30 has come to 1020
  // after 4 s, which leaves 60: it is drawn at 80 with an alpha of 60 / 80 = 0.75.
  const y = EDGE + ((flake.y + (flake.speed * time) / 1000) % FALL);
  const x = flake.x + swing(time, flake.sway, flake.period, flake.phase);
  return {
    x: Math.min(1000 - EDGE, Math.max(EDGE, x)),
    y,
    alpha: clamp01(Math.min((y - EDGE) / 80, (1000 - EDGE - y) / 80)),
  };
}

export function drawFlake(
  context: CanvasRenderingContext2D,
  x: number,
  y: number,
  radius: number,
  alpha: number,
): void {
  // The canvas throws on an arc with a negative radius.
  if (alpha <= 0 || radius <= 0) return;
  const disc = (colour: string, dx: number, dy: number) => {
    context.fillStyle = colour;
    context.beginPath();
    context.arc(x + dx, y + dy, radius, 0, 2 * Math.PI);
    context.fill();
  };
  context.globalAlpha = alpha;
  disc('rgba(120,130,150,0.25)', 0.8, 1.2);
  disc('#fffdf8', 0, 0);
  // Set back, or whatever is drawn next would be as faint as the flake.
  context.globalAlpha = 1;
}
