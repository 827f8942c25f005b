export type Ctx = CanvasRenderingContext2D;
type Point = readonly [x: number, y: number];

export const FULL_TURN = 2 * Math.PI;

/** A new path for each of these; the caller strokes or fills it. */
export function circle(ctx: Ctx, radius: number, x = 0, y = 0): void {
  ctx.beginPath();
  ctx.arc(x, y, radius, 0, FULL_TURN);
}

export function line(ctx: Ctx, ...points: readonly Point[]): void {
  ctx.beginPath();
  for (const [x, y] of points) ctx.lineTo(x, y);
}

export function polygon(ctx: Ctx, ...points: readonly Point[]): void {
  line(ctx, ...points);
  ctx.closePath();
}

export function bar(ctx: Ctx, width: number, top: number, bottom: number, corner = 0): void {
  ctx.beginPath();
  ctx.roundRect(-width / 2, top, width, bottom - top, corner);
}

export function star(ctx: Ctx, size: number, x = 0, y = 0): void {
  polygon(
    ctx,
    ...Array.from({ length: 8 }, (_, corner): Point => {
      const [angle, reach] = [(corner * Math.PI) / 4, corner % 2 ? 0.22 * size : size];
      return [x + Math.sin(angle) * reach, y + Math.cos(angle) * reach];
    }),
  );
}

/** Draws once at each of so many even steps of a full turn, from 12 o'clock on. */
export function around(ctx: Ctx, steps: number, draw: (step: number) => void): void {
  for (let step = 0; step < steps; step += 1) {
    ctx.save();
    ctx.rotate((step * FULL_TURN) / steps);
    draw(step);
    ctx.restore();
  }
}
