import { dot, line, puffy } from '../kit/materials';
import { at, box, shape } from '../kit/shapes';
import { cycle, type Moment } from '../kit/time';
import type { Ctx, Scene } from './line';
import type { End } from './looseEnd';

/** Where the shower seeps away. */
const GROUND = 392;
const WATER = 'rgba(196,238,255,.85)';

/** A jet from the tip of the nozzle: it flies on in an arc, and falls to drops. */
function drawJet(ctx: Ctx, { x, y, turn }: End, power: number, now: Moment): void {
  if (power < 0.05) return;
  const [tipX, tipY] = [x + Math.sin(turn) * 30, y - Math.cos(turn) * 30];
  const fast = 60 + 170 * power;
  // It never reaches up to the numerals.
  const [wide, high] = [Math.sin(turn) * fast, Math.min(110, Math.cos(turn) * fast)];
  const reach = Math.min(1, power * 2);
  const fly = (time: number) => [tipX + wide * time, tipY - high * time + 150 * time * time] as const;
  const jet = new Path2D();
  jet.moveTo(tipX, tipY);
  for (let step = 1; step < 7; step += 1) jet.lineTo(...fly(step * 0.07 * reach));
  line(ctx, jet, WATER, 5);
  for (let drop = 0; drop < 18; drop += 1) {
    const time = (0.35 + cycle(now, 1, drop / 18) * 0.65) * reach;
    const [dropX, dropY] = fly(time);
    const apart = (time - 0.3) * 26;
    if (dropY > GROUND || dropX > 440) continue;
    dot(
      ctx,
      dropX + (((drop * 5) % 7) / 3 - 1) * apart,
      dropY + (((drop * 3) % 5) / 2 - 1) * apart * 0.6,
      WATER,
      4.6 - time * 2,
    );
  }
}

/** The end of the hose, with its water. */
export function drawNozzle({ stage, now }: Scene, end: End, power: number, size = 1): void {
  const { ctx } = stage;
  drawJet(ctx, end, power, now);
  const paint = () =>
    stage.part('nozzle', '', 44, (still) => {
      puffy(still, shape('M-9 6L-7 -24H7L9 6Z'), '#3c4a5c', 5);
      puffy(still, box(-11, -32, 22, 11, 4), '#f2c230', 4);
    });
  at(ctx, end.x, end.y, paint, end.turn, size);
}
