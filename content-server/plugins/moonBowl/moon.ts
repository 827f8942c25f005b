import { clear } from '../kit/colour';
import { fill, inside, outward } from '../kit/materials';
import { disc, together } from '../kit/shapes';

export const MOON_RADIUS = 43;

const DAY = 86_400_000;
const MONTH = 29.530588853;
/** A new moon that later ones are counted from. */
const NEW_MOON = Date.UTC(2000, 0, 6, 18, 14);
/** Bites until nothing but a rind is left. */
const MEALS = 13;

/** How many bites are missing: one more every night after a full moon, one less every night after a new one. */
export function bitesAt(now: number): number {
  const age = ((((now - NEW_MOON) / DAY) % MONTH) + MONTH) % MONTH;
  const half = MONTH / 2;
  const sinceFull = age - half;
  const share = sinceFull >= 0 ? sinceFull / half : -sinceFull / half;
  return Math.min(MEALS, Math.round(share * (MEALS + 1)));
}

/** Places of the bites in the order in which they are taken, from the side where the fish comes from. */
const BITES: readonly (readonly [x: number, y: number, radius: number])[] = [
  [0.98, -0.12, 0.36],
  [0.84, 0.48, 0.35],
  [0.74, -0.66, 0.34],
  [0.56, 0.1, 0.33],
  [0.42, 0.82, 0.35],
  [0.42, -0.44, 0.34],
  [0.3, 0.46, 0.33],
  [0.16, -0.92, 0.36],
  [0.1, -0.08, 0.36],
  [-0.04, 0.8, 0.34],
  [-0.06, -0.54, 0.34],
  [-0.16, 0.34, 0.34],
  [-0.34, -0.12, 0.34],
];

const SEAS = [
  [-0.34, -0.3, 0.3, 0.24],
  [0.12, -0.42, 0.22, 0.17],
  [0.3, -0.12, 0.2, 0.22],
  [-0.5, 0.14, 0.2, 0.3],
  [-0.1, 0.12, 0.16, 0.12],
  [0.2, 0.5, 0.1, 0.09],
  [-0.24, 0.62, 0.12, 0.08],
] as const;

/** The moon around 0, 0 with its bites towards the right. `night` is how much it shines. */
export function paintMoon(ctx: CanvasRenderingContext2D, bites: number, night: number): void {
  const r = MOON_RADIUS;
  const whole = disc(0, 0, r);
  fill(
    ctx,
    whole,
    outward(ctx, -r * 0.3, -r * 0.3, r * 1.5, '#fffbe0', '#ffeba6', night > 0.5 ? '#f6c765' : '#f0c56c'),
  );
  const seas = together(...SEAS.map(([x, y, w, h]) => disc(x * r, y * r, w * r, h * r, x)));
  ctx.save();
  ctx.clip(whole);
  fill(ctx, seas, clear('#b07a3c', 0.26));
  ctx.restore();
  inside(ctx, whole, clear('#9a5a3a', 0.45), r * 0.3, -r * 0.06, -r * 0.08);
  ctx.globalCompositeOperation = 'destination-out';
  for (const [x, y, size] of BITES.slice(0, bites)) {
    // Three teeth a bite.
    const towards = Math.atan2(-y, -x - 0.2);
    const marks = [-0.8, 0, 0.8].map((side) =>
      disc(
        (x + Math.cos(towards + side) * size * 0.5) * r,
        (y + Math.sin(towards + side) * size * 0.5) * r,
        size * r * 0.56,
      ),
    );
    for (const mark of [disc(x * r, y * r, size * r * 0.8), ...marks]) fill(ctx, mark, '#000000');
  }
  ctx.globalCompositeOperation = 'source-over';
}
