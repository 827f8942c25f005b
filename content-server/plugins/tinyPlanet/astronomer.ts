import { between, swell } from '../kit/act';
import { dot, fill, line, puffy } from '../kit/materials';
import { at, disc, moved, shape } from '../kit/shapes';
import { type Ctx, limb, type Scene, stand, type Whim } from './whim';

const ROUND = Math.PI * 2;
/** When he sets out, finds a cactus, leaves the ground, comes back to it and is home again. */
const [GO, OUCH, UP, DOWN, HOME] = [0.2, 2, 2.25, 4.1, 5.7] as const;
/** How far he flies; there is little to hold him. */
const FLIGHT = 3.4;

const STAR = shape('M0 -5L1.4 -1.6L5 -1.4L2.2 0.9L3.1 4.4L0 2.4L-3.1 4.4L-2.2 0.9L-5 -1.4L-1.4 -1.6Z');

function body(ctx: Ctx): void {
  puffy(ctx, shape('M-14 -5C-15 -22 -9 -34 0 -34C9 -34 15 -22 14 -5C8 -2 -8 -2 -14 -5Z'), '#4a63d0', 6, 0.3);
  fill(ctx, moved(STAR, -6, -13, 0.3, 0.8), '#ffe27a');
  puffy(ctx, disc(1, -41, 11, 10.5), '#f7cfa6', 4, 0.2);
  puffy(ctx, shape('M-10 -40C-11 -24 -4 -17 2 -15C8 -18 13 -26 12 -38C6 -33 -4 -33 -10 -40Z'), '#ffffff', 4, 0.2);
  puffy(ctx, shape('M-14 -46Q1 -53 16 -47L6 -61L-4 -76Z'), '#3a4bb4', 5, 0.2);
  fill(ctx, moved(STAR, 2, -57, 0, 0.9), '#ffe27a');
  fill(ctx, disc(6, -42, 1.8), '#2a1a2a');
}

function telescope(ctx: Ctx): void {
  line(ctx, shape('M8 -42L22 -54'), '#c98a2e', 7, 'butt');
  line(ctx, shape('M20 -52L32 -62'), '#f2c04a', 10, 'butt');
}

const foot = (ctx: Ctx, x: number, y: number, isSore = false): void =>
  dot(ctx, x, y - 3, isSore ? '#ff4a3a' : '#f7b08f', isSore ? 7.5 : 6.4, isSore ? 5 : 3.8);

function walk(scene: Scene, aside: number, stride: number): void {
  const { ctx } = scene.stage;
  stand(scene, aside, 0, () => {
    for (const side of [-1, 1]) foot(ctx, 2 + Math.sin(stride) * side * 8, -Math.max(0, Math.cos(stride) * side) * 4);
    ctx.translate(0, -Math.abs(Math.sin(stride)) * 2);
    limb(
      scene,
      'astronomer',
      82,
      (pen) => {
        body(pen);
        telescope(pen);
      },
      -36,
    );
  });
}

/** He holds what hurts, and tells everybody how it feels. */
function fly(scene: Scene, aside: number, high: number, turn: number): void {
  const { ctx } = scene.stage;
  stand(scene, aside, high, () => {
    at(
      ctx,
      0,
      -30,
      () => {
        ctx.translate(0, 30);
        foot(ctx, -4, 0);
        limb(scene, 'sufferer', 82, body, -36);
        dot(ctx, 8, -33, '#7a1f2a', 3.6, 4.6);
        line(ctx, shape('M4 -22L16 -14'), '#4a63d0', 6);
        foot(ctx, 18, -10, true);
        line(ctx, shape('M20 -38L29 -42M20 -33L30 -32M18 -28L26 -23'), '#ffffff', 2.4);
      },
      turn,
    );
  });
}

/** Whoever looks at the sky with bare feet soon finds out what this planet is called. */
export const astronomer: Whim = {
  seed: 1210,
  seconds: 5.8,
  behind(scene) {
    const { now, second } = scene;
    // The first thing that grows to the right of the home.
    const meets = ((3 - now.minute / 60) * Math.PI) / 6 - 0.2;
    if (second < GO) return;
    if (second < UP) {
      const share = Math.min(1, (second - GO) / (OUCH - GO));
      walk(scene, meets * share, second < OUCH ? share * 17 : 0);
      return;
    }
    const flown = Math.min(1, (second - UP) / (DOWN - UP));
    const hops = Math.min(1, Math.max(0, (second - DOWN) / (HOME - DOWN)));
    const aside = meets + flown * FLIGHT + hops * (ROUND - meets - FLIGHT);
    const high = Math.sin(flown * Math.PI) * 62 + Math.abs(Math.sin(hops * Math.PI * 5)) * 13;
    fly(scene, aside, high, between(flown, 0.1, 0.95) * ROUND + Math.sin(hops * Math.PI * 10) * 0.12);
  },
  // The cactus only shakes its head.
  home: ({ second }) => ({ lean: Math.sin((second - 2.6) * 9) * 0.09 * swell(second, 2.6, 4.2) }),
};
