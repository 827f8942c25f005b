import { between, swell } from '../kit/act';
import { dot } from '../kit/materials';
import { at, polygon } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { bent, piece, type Sign, type Tube, turnAbout } from './sign';

const worm = '#d8ff5c';
const hole: Tube = { path: 'M10 0A10 9 0 1 1 -10 0A10 9 0 1 1 10 0', colour: worm, width: 4 };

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
  at(ctx, isLeft ? 176 : 320, 196, paint, 0, isLeft ? -1 : 1, 1);
}

const [POINTS, OUT, IN] = [21, 229, 197] as const;

const burst = polygon(
  ...Array.from({ length: POINTS * 2 }, (_, index): readonly [number, number] => {
    const [angle, far] = [(index * Math.PI) / POINTS, index % 2 ? OUT : IN];
    return [240 + Math.sin(angle) * far, 240 - Math.cos(angle) * far];
  }),
);

/** What three bites leave of a numeral and its glow, from the top down: the edge shows the teeth. */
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
  // Somebody was here first: three bites, and a fresh one is served.
  change(ctx, beat, { old, fresh }) {
    const bites = Math.floor(beat / 0.17 + 0.5);
    if (bites < 4) {
      ctx.save();
      if (bites > 0) ctx.clip(leftAfter(bites));
      // A broken tube loses its gas.
      old(1 - Math.max(0, bites) * 0.22);
      ctx.restore();
    }
    const served = between(beat, 0.6, 1.1);
    if (served > 0) at(ctx, 0, 0, () => fresh(served), 0, 0.4 + served * 0.6 + swell(beat, 0.9, 1.4) * 0.14);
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
  // One on each point.
  bulbs: { path: 'M240 33A207 207 0 0 1 240 447A207 207 0 0 1 240 33', count: POINTS, colour: '#ffe9a0' },
};
