import { fill, line } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment } from '../kit/time';
import { type Ctx, footOf } from './corner';
import type { Minute } from './minute';

const YELLOW = '#ffd21f';

/** Somebody who reads under an umbrella, standing at 0, 0. `stride` swings the legs, -1 to 1. */
function paintOwner(ctx: Ctx, stride: number, lift: number): void {
  line(ctx, shape('M-1 -28L4 -62'), '#e8e4ff', 1.7);
  const leg = (swinging: number, boot: string, up: number) => {
    const paint = () => {
      line(ctx, shape('M0 0V14'), '#1a1438', 5.4);
      fill(ctx, box(-3, 9, 6, 9, 2), boot);
      fill(ctx, box(-3, 14, 9.5, 4, 2), boot);
    };
    at(ctx, 0, -18 - up, paint, -swinging * 0.5);
  };
  leg(-stride, '#b32440', 0);
  leg(stride, '#ff4058', lift);
  fill(ctx, shape('M-7 -40C-10 -30 -11 -20 -11 -12H10C10 -22 9 -32 6 -40Z'), '#3d55d6');
  fill(ctx, shape('M-7 -40C-10 -30 -11 -20 -11 -12H-4C-5 -24 -4 -34 -1 -41Z'), '#2a3ba6');
  fill(ctx, disc(1, -45, 6), '#ffc79a');
  fill(ctx, shape('M-7 -43C-9 -53 5 -55 7 -48L1 -47C0 -43 -2 -40 -5 -39Z'), '#3a1f2e');
  line(ctx, shape('M-2 -35C1 -28 6 -28 11 -33'), '#3d55d6', 5);
  fill(ctx, disc(11.5, -33.5, 2.6), '#ffc79a');
  at(ctx, 13, -37, () => fill(ctx, box(-1.6, -5, 3.2, 9, 1), '#d4fbff'), -0.3);
  fill(
    ctx,
    shape(
      'M-27 -53C-24 -76 33 -76 36 -53C31 -57 25 -57 21 -53C16 -57 9 -57 4 -53C-1 -57 -8 -57 -13 -53C-17 -57 -22 -57 -27 -53Z',
    ),
    YELLOW,
  );
  fill(
    ctx,
    shape('M4 -70C12 -67 19 -61 21 -53C16 -57 9 -57 4 -53C-1 -57 -8 -57 -13 -53C-11 -61 -4 -67 4 -70Z'),
    '#ffe87a',
  );
  fill(ctx, box(3, -74, 2, 5, 1), '#e8e4ff');
}

interface DogPose {
  readonly stride: number;
  readonly tail: number;
  /** Nose on the ground, ahead, or up. */
  readonly head: 'down' | 'ahead' | 'up';
}

const TILT = { down: 0.62, ahead: -0.1, up: -0.5 };

/** A long dog in a raincoat, standing at 0, 0. */
function paintDog(ctx: Ctx, { stride, tail, head }: DogPose): void {
  const brown = '#b8622f';
  const leg = (x: number, swinging: number, colour: string) =>
    at(ctx, x, -7, () => fill(ctx, box(-1.9, 0, 3.8, 7, 1.6), colour), swinging * 0.6);
  leg(-10, -stride, '#7a3a1e');
  leg(9, stride, '#7a3a1e');
  leg(-14, stride, brown);
  leg(5, -stride, brown);
  at(ctx, -16, -12, () => line(ctx, shape('M0 0C-4 -2 -5 -6 -4 -10'), brown, 2.8), tail * 0.5);
  fill(ctx, box(-18, -15, 32, 10, 5), brown);
  fill(ctx, shape('M-14 -16C-6 -18 4 -18 9 -16L10 -7C2 -5 -8 -5 -14 -7Z'), YELLOW);
  const paintHead = () => {
    fill(ctx, shape('M-3 -5C2 -10 8 -9 10 -5L18 -1.5C20 1 17 3 14 3H4C0 3 -3 0 -3 -5Z'), brown);
    fill(ctx, disc(18, -0.4, 1.9), '#1d1020');
    fill(ctx, disc(7.5, -4, 1.2), '#1d1020');
    fill(ctx, disc(0.5, 0.5, 2.8, 5, 0.3), '#6a2f18');
  };
  at(ctx, 12, -13, paintHead, TILT[head]);
}

/** The way they go: from behind the house, along its front, and behind it again. */
const WAY = { left: 50, right: 430, hidden: 60 };
const LONG = WAY.right - WAY.left;

/** Distances on the way at seconds of the minute. */
type Walk = readonly (readonly [time: number, distance: number])[];

/** The dog knows the puddle and jumps it. Its owner reads. */
const OWNER: Walk = [
  [-34, -WAY.hidden],
  [-25, 138],
  [-3, 138],
  [-0.6, 190],
  [2.4, 190],
  [11, LONG + WAY.hidden],
];
const DOG: Walk = [
  [-34, 34 - WAY.hidden],
  [-25.5, 164],
  [-4.6, 164],
  [-3.8, 228],
  [3, 230],
  [10.4, LONG + WAY.hidden],
];
const JUMP = { from: -4.6, to: -3.8 };

interface Place {
  readonly x: number;
  readonly y: number;
  readonly isBehind: boolean;
  readonly isWalking: boolean;
}

function placeOn(walk: Walk, time: number): Place | null {
  const next = walk.findIndex(([moment]) => moment > time);
  const [from, to] = [walk[next - 1], walk[next]];
  if (!from || !to) return null;
  const distance = from[1] + ((to[1] - from[1]) * (time - from[0])) / (to[0] - from[0]);
  const isWalking = to[1] - from[1] > 5;
  const before = Math.min(0, distance);
  const after = Math.max(0, distance - LONG);
  const isBehind = before < 0 || after > 0;
  const x = isBehind ? (before ? WAY.left - before : WAY.right - after) : WAY.left + distance;
  return { x, y: footOf(x) + (isBehind ? 9 : 17), isBehind, isWalking };
}

interface Figure {
  readonly name: string;
  /** The square around a figure: half its edge, and how high its middle is above the ground. */
  readonly reach: number;
  readonly middle: number;
  readonly paint: (ctx: Ctx) => void;
}

function put(stage: Stage, { x, y, isBehind }: Place, up: number, { name, reach, middle, paint }: Figure): void {
  const { ctx } = stage;
  const facing = isBehind ? -1 : 1;
  const draw = () => {
    ctx.translate(0, -middle);
    stage.part(name, '', reach, (layer) => {
      layer.translate(0, middle);
      paint(layer);
    });
  };
  ctx.globalAlpha = 0.4;
  at(ctx, x, y + up * 0.7, draw, 0, facing, -0.74);
  ctx.globalAlpha = 1;
  at(ctx, x, y - up, draw, 0, facing, 1);
}

/** Draws who walks in front of the house, or who is seen past its ends. */
export function drawWalkers(stage: Stage, now: Moment, minute: Minute, isBehind: boolean): void {
  const { time, sinceSplash, sinceNudge } = minute;
  const owner = placeOn(OWNER, time);
  const dog = placeOn(DOG, time);
  // A nose on a wet plug: it jumps back and has another look.
  const fright = sinceNudge > 0 && sinceNudge < 1.5 ? Math.sin((sinceNudge / 1.5) * Math.PI) : 0;
  const jump =
    time > JUMP.from && time < JUMP.to ? Math.sin(((time - JUMP.from) / (JUMP.to - JUMP.from)) * Math.PI) : 0;

  if (owner && dog && !owner.isBehind && !dog.isBehind && !isBehind) {
    const leash = new Path2D();
    leash.moveTo(owner.x + 10, owner.y - 30);
    leash.quadraticCurveTo(owner.x + 12, owner.y - 12, dog.x - fright * 9 - 2, dog.y - 15 - jump * 26 - fright * 5);
    line(stage.ctx, leash, '#ffe9f0', 1.1);
  }
  if (dog?.isBehind === isBehind) {
    const pace = dog.isWalking && !jump ? Math.floor(cycle(now, 0.5) * 6) : 0;
    const tail = Math.floor(cycle(now, 0.5) * 4) % 2;
    const isLookingBack = time > JUMP.to && time < 3;
    const head = fright || isLookingBack ? 'up' : !dog.isWalking ? 'down' : 'ahead';
    const pose = { stride: jump ? 1 : Math.sin((pace / 6) * Math.PI * 2), tail, head } as const;
    const name = `dog ${jump ? 'jump' : pace} ${tail} ${head}`;
    put(stage, { ...dog, x: dog.x - fright * 9 }, jump * 26 + fright * 5, {
      name,
      reach: 36,
      middle: 14,
      paint: (ctx) => paintDog(ctx, pose),
    });
  }
  if (owner?.isBehind === isBehind) {
    const isShaking = sinceSplash > 0.9 && sinceSplash < 2.8;
    const step = owner.isWalking ? Math.floor(cycle(now, 1) * 8) : -1;
    const shake = isShaking ? 1 + (Math.floor(now.time * 6) % 2) : 0;
    const stride = isShaking ? 0.5 + shake * 0.45 : step < 0 ? 0.1 : Math.sin((step / 8) * Math.PI * 2);
    put(stage, owner, 0, {
      name: `owner ${step} ${shake}`,
      reach: 42,
      middle: 37,
      paint: (ctx) => paintOwner(ctx, stride, shake ? 3 : 0),
    });
  }
}
