import { fill } from '../kit/materials';
import { at } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import type { Ctx } from './life';

/** One tongue of fire, standing on its point. */
export function flame(
  ctx: Ctx,
  now: Moment,
  x: number,
  y: number,
  wide: number,
  tall: number,
  phase: number,
  colour: string,
  draught = 0,
): void {
  const lean = swing(now, 1, phase) * wide * 0.3 + swing(now, 0.5, phase * 1.7) * wide * 0.14 + draught * tall;
  const high = tall * (1 + swing(now, 0.8, phase) * 0.1);
  at(ctx, x, y, () => {
    fill(
      ctx,
      new Path2D(
        `M0 0C${-wide} ${(-high * 0.14).toFixed(1)} ${(-wide * 0.7).toFixed(1)} ${(-high * 0.56).toFixed(1)} ${lean.toFixed(1)} ${(-high).toFixed(1)}C${(wide * 0.5 + lean * 0.4).toFixed(1)} ${(-high * 0.62).toFixed(1)} ${wide} ${(-high * 0.2).toFixed(1)} 0 0Z`,
      ),
      colour,
    );
  });
}
