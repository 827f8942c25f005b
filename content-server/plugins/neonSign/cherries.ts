import { beatOf, between, changeOf, swell } from '../kit/act';
import { dot } from '../kit/materials';
import { at, polygon } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { bent, piece, type Sign, type Tube, turnAbout } from './sign';

const worm = '#d8ff5c';
const hole: Tube = { path: 'M10 0A10 9 0 1 1 -10 0A10 9 0 1 1 10 0', colour: worm, width: 4 };

type Point = readonly [x: number, y: number];

/** Where each cherry has its hole. */
const [LEFT, RIGHT]: readonly [Point, Point] = [
  [176, 196],
  [320, 196],
];

/** Somebody got here first. He has a look at who comes second, and would rather not be in. */
function peepOut(stage: Stage, second: number, luck: number): void {
  const { ctx } = stage;
  const isLeft = luck < 0.5;
  const out = between(second, 0.4, 1) * 0.45 + between(second, 1.3, 1.8) * 0.55 - between(second, 3.5, 3.75);
  const open = between(second, 0.1, 0.4) - between(second, 3.9, 4.2);
  const look = between(second, 1.9, 2.1) - 2 * between(second, 2.5, 2.7) + between(second, 3.1, 3.2);
  const paint = () => {
    piece(stage, 'hole', 24, hole, open);
    if (out <= 0.02) return;
    const wave = Math.sin(second * 6) * 4 * out;
    const [x, y] = [36 * out + look * 6, -58 * out];
    const body = new Path2D();
    body.moveTo(0, 0);
    body.bezierCurveTo(20 * out + wave, 4 * out, 4 - wave, -34 * out, x, y);
    bent(ctx, body, worm, 12);
    for (const eye of [-7, 7]) {
      dot(ctx, x + eye + look * 3, y - 8, '#ffffff', 7);
      dot(ctx, x + eye + look * 6, y - 8, '#3a0f1c', 3.4);
    }
  };
  at(ctx, ...(isLeft ? LEFT : RIGHT), paint, 0, isLeft ? -1 : 1, 1);
}

/** Which numeral each of them has an eye on, by the hole it lives in and the way it takes around the cherry. */
const GUESTS = [
  { home: LEFT, x: 130, way: -1 },
  { home: LEFT, x: 198, way: 1 },
  { home: RIGHT, x: 282, way: -1 },
  { home: RIGHT, x: 350, way: 1 },
] as const;
const [TOP, FOOT] = [258, 350] as const;

/** Seconds from one bite to the next; it takes four. */
const BITE = 0.2;

/** It comes down for the old minute, and takes it home inside. */
function eatDown(stage: Stage, beat: number, { home, x, way }: (typeof GUESTS)[number]): void {
  const { ctx } = stage;
  const open = between(beat, -1.9, -1.6) - between(beat, 1.9, 2.2);
  at(ctx, ...home, () => piece(stage, 'hole', 24, hole, open));
  const out = between(beat, -1.7, -1.2) * 0.32 + between(beat, -0.75, 0) * 0.68 - between(beat, 0.8, 1.8);
  if (out < 0.03) return;
  const y = TOP + between(beat, 0, BITE * 3.5) * (FOOT - TOP);
  const on = (share: number): Point => {
    const [a, b, c, d] = [(1 - share) ** 3, 3 * share * (1 - share) ** 2, 3 * share ** 2 * (1 - share), share ** 3];
    return [
      a * home[0] + b * (home[0] + way * 34) + c * (x + way * 34) + d * x,
      a * home[1] + b * (home[1] - 46) + c * (y - 84) + d * y,
    ];
  };
  const body = new Path2D();
  for (let step = 0; step <= 12; step += 1) body.lineTo(...on((step / 12) * out));
  bent(ctx, body, worm, 13);
  // What it has bitten off shines through.
  for (let bite = 1; bite <= 4; bite += 1) {
    const down = (beat - (bite - 0.5) * BITE) / 0.9;
    if (down > 0 && down < 1) dot(ctx, ...on(out * (1 - down)), '#fffbe6', 11 * (1 - down * 0.3));
  }
  const [headX, headY] = on(out);
  const chew = beat > 0 && beat < BITE * 4 ? Math.abs(Math.cos((beat / BITE) * Math.PI)) : 0;
  dot(ctx, headX, headY, worm, 13);
  dot(ctx, headX, headY + 6, '#3a0f1c', 6, 1.6 + chew * 5);
  for (const eye of [-8, 8]) {
    dot(ctx, headX + eye, headY - 9, '#ffffff', 7.4);
    dot(ctx, headX + eye, headY - 9 + Math.min(1, Math.max(0, beat + 1.2) * 2) * 3, '#3a0f1c', 3.6);
  }
}

const [POINTS, OUT, IN] = [21, 229, 197] as const;

const burst = polygon(
  ...Array.from({ length: POINTS * 2 }, (_, index): readonly [number, number] => {
    const [angle, far] = [(index * Math.PI) / POINTS, index % 2 ? OUT : IN];
    return [240 + Math.sin(angle) * far, 240 - Math.cos(angle) * far];
  }),
);

/** What one to three bites leave of a numeral and its glow, from the top down: the edge shows the teeth. */
function leftAfter(bites: number): Path2D {
  const edge = -72 + bites * 36;
  const left = new Path2D();
  left.moveTo(-102, 110);
  for (const x of [-85, -51, -17, 17, 51, 85]) left.arc(x, edge + (bites % 2 ? x : -x) * 0.2, 17, Math.PI, 0, true);
  left.lineTo(102, 110);
  left.closePath();
  return left;
}

export const cherries: Sign = {
  board: burst,
  boardColour: '#3a0f1c',
  rim: '#d8354a',
  whim: { seed: 2214, seconds: 4.3, play: peepOut },
  digits: { x: 240, y: 268, size: 0.89, colour: '#fff2c0' },
  // Four bites, and a fresh one is served.
  change(ctx, beat, { old, fresh }) {
    const bites = Math.floor(beat / BITE + 0.5);
    if (bites < 4) {
      ctx.save();
      if (bites > 0) ctx.clip(leftAfter(bites));
      // A broken tube loses its gas.
      old(1 - Math.max(0, bites) * 0.22);
      ctx.restore();
    }
    const served = between(beat, 0.72, 1.15);
    if (served > 0) at(ctx, 0, 0, () => fresh(served), 0, 0.4 + served * 0.6 + swell(beat, 0.95, 1.4) * 0.14);
  },
  tubes: [
    {
      path: 'M196 250C160 250 148 222 156 200C164 180 190 176 202 190C216 176 240 182 244 204C248 228 228 250 196 250Z',
      colour: '#ff3b4e',
      width: 8,
      act: (ctx, beat) => turnAbout(ctx, 272, 88, Math.sin(beat * 8) * 0.1 * swell(beat, -1.9, 2.2)),
    },
    {
      path: 'M292 240C260 240 250 214 256 194C264 174 286 172 298 184C312 172 334 178 338 198C342 222 322 240 292 240Z',
      colour: '#ff3b4e',
      width: 8,
    },
    { path: 'M202 188C206 140 232 106 272 88C290 120 298 150 298 184', colour: '#4ff08a', width: 6 },
    { path: 'M272 88C300 64 336 76 346 100C318 116 286 110 272 88Z', colour: '#4ff08a', width: 6 },
    { path: 'M168 214C170 204 176 200 182 200M268 206C270 196 276 192 282 192', colour: '#ffb3bb', width: 4 },
  ],
  live(stage, now) {
    for (const [index, guest] of GUESTS.entries()) if (changeOf(now, index)) eatDown(stage, beatOf(now), guest);
  },
  // One on each point.
  bulbs: { path: 'M240 33A207 207 0 0 1 240 447A207 207 0 0 1 240 33', count: POINTS, colour: '#ffe9a0' },
};
