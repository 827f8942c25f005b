/*
 * Moves the miner through the tide and paints him with his sign and his air bubble. His place and
 * flags live in one `TideMiner` object, which `moveMiner` changes and `paintTideMiner` only reads;
 * the scene's pointer handling writes to it as well. In a frame he is moved first and painted
 * after, both from the same standing and water surface. Being held goes before flying, and flying
 * before the walk to his home.
 */
import type { MinerPose } from './miner';
import type { Paint } from './painter';
import { clockText, paintSign, SIGN_HEIGHT } from './restSign';
import type { Standing } from './tideCourse';
import { paintBubble, paintFloating } from './tideWater';

const [WIDTH, HEIGHT, FLOOR] = [192, 120, 119];
/** He stays here while the water rises over him. */
const DEPTH = 76;
const BUBBLE = 16;

export interface TideMiner {
  x: number;
  /** The row of his soles. */
  y: number;
  /** From him to the pointer that carries him. */
  held: { readonly x: number; readonly y: number } | null;
  /** On his way back after a drag. */
  isFalling: boolean;
  /** Thrown out of the scene. */
  isFlying: boolean;
}

/**
 * He starts 12 pixels beyond the right edge, so his first steps bring him into the picture.
 */
export const createTideMiner = (): TideMiner => ({
  x: WIDTH + 12,
  y: FLOOR,
  held: null,
  isFalling: false,
  isFlying: false,
});

export const isOutside = ({ x, y }: TideMiner): boolean => x < 0 || x > WIDTH || y < 7 || y > HEIGHT + 7;

/**
 * Goes at most `step` towards the target and stops exactly on it, so it cannot overshoot. `step`
 * must not be negative.
 */
const approach = (from: number, to: number, step: number): number => from + Math.max(-step, Math.min(step, to - from));

function homeOf({ phase, age, level }: Standing, surface: number, time: number): { x: number; y: number } {
  if (phase === 'peek') return { x: WIDTH - 10, y: FLOOR };
  // After 1.15 seconds his goal lies far outside. At 105 pixels a second he covers the 96 to the
  // edge in under a second, before the goodbye ends.
  if (phase === 'bye') return { x: age > 1.15 ? 2 * WIDTH : WIDTH / 2, y: FLOOR };
  // The lower of the two heights wins, but never below the floor: with the surface at 126 he
  // stands on 119, at 80 he rides near 85, and at -8 he stays near 76.
  const afloat = surface + 5 + Math.sin(time * 1.8) * 1.5;
  return {
    x: WIDTH / 2 + Math.sin(time * 0.35) * 24 * level,
    y: Math.min(FLOOR, Math.max(DEPTH + Math.sin(time * 0.9) * 3, afloat)),
  };
}

export function moveMiner(miner: TideMiner, standing: Standing, surface: number, time: number, passed: number): void {
  if (miner.held) return;
  if (miner.isFlying) {
    // He leaves by the nearer side until he is 192 pixels from the middle, and waits there out of
    // sight.
    if (Math.abs(miner.x - WIDTH / 2) < WIDTH) miner.x += (miner.x < WIDTH / 2 ? -150 : 150) * passed;
    // The break goes on: he comes back.
    else if (standing.phase === 'cover' || standing.phase === 'rest') miner.isFlying = false;
    return;
  }
  const home = homeOf(standing, surface, time);
  miner.x = approach(miner.x, home.x, (standing.phase === 'bye' ? 105 : 60) * passed);
  // 260 pixels a second keeps him with the fastest fall of the water, about 134 pixels in 0.7
  // seconds.
  miner.y = approach(miner.y, home.y, (miner.isFalling ? 110 : 260) * passed);
  // The sign and the bubble come back once this flag is cleared.
  if (Math.abs(home.x - miner.x) + Math.abs(home.y - miner.y) < 1) miner.isFalling = false;
}

function poseOf({ held, isFlying }: TideMiner, { phase, age }: Standing, isPrimary: boolean, time: number): MinerPose {
  const beat = (rate: number) => Math.floor(time * rate) % 2 === 1;
  if (held || isFlying) return beat(8) ? 'reach' : 'kick';
  if (phase === 'bye') return beat(5) ? 'wave' : 'stand';
  if (phase === 'fastUncover' || (phase === 'uncover' && age < 1.2)) return 'reach';
  // Now and then he looks whether it is time.
  if (phase === 'rest') return isPrimary && time % 11 < 1.4 ? 'stand' : 'sleep';
  return 'stand';
}

/** The bubble that keeps him dry; it bursts when the water falls past it. */
function paintAir(paint: Paint, { x, y }: TideMiner, { phase }: Standing, surface: number): void {
  const middle = y - 8;
  // The share of the bubble's height that lies below the surface: 0.5 means the water stands at
  // its middle.
  const under = (middle + BUBBLE - surface) / (2 * BUBBLE);
  if (phase === 'cover' || phase === 'rest' || under >= 1) {
    const radius = Math.round(BUBBLE * Math.min(1, under - 0.4));
    if (radius > 11) paintBubble(paint, x, middle, phase === 'cover' ? radius : BUBBLE);
  } else if (under > 0.5) {
    // The drops fly outwards as the water sinks, from 16 pixels at a share of 1 to 23 at 0.5.
    const reach = BUBBLE + 14 * (1 - under);
    for (let drop = 0; drop < 10; drop++) {
      const angle = (drop / 10) * 2 * Math.PI;
      paint('#e8fffa', x + reach * Math.cos(angle), middle + reach * Math.sin(angle), 2, 2);
    }
  }
}

export function paintTideMiner(
  paint: Paint,
  miner: TideMiner,
  standing: Standing,
  { isPrimary, surface, time }: { readonly isPrimary: boolean; readonly surface: number; readonly time: number },
): void {
  const { x, y, held, isFalling, isFlying } = miner;
  const { phase, timer } = standing;
  const isAtHome = !held && !isFalling && !isFlying;
  if (phase === 'peek') {
    paint('#fff8ec', x - 14, y - 16, 3, 16);
    paint('#3d2c24', x - 13, y - 16, 1, 16);
    paintSign(paint, String(Math.max(1, Math.ceil(timer))), x - 12, y - 30);
  } else if (phase === 'rest' && isPrimary && isAtHome) {
    // The board is of wood: it pulls at its string.
    const lean = Math.sin(time * 0.7) * 2;
    // The string runs from the full lean under the board to almost none above his head.
    for (let row = 0; row < 14; row++) paint('#fff8ec', x + (lean * (14 - row)) / 14, y - 38 + row, 1, 1);
    paintSign(paint, clockText(timer), x + lean, y - 38 - SIGN_HEIGHT);
  }
  paintFloating(paint, poseOf(miner, standing, isPrimary, time), x, y, isAtHome && surface < y - 2 && surface > y - 20);
  if (isAtHome) paintAir(paint, miner, standing, surface);
}
