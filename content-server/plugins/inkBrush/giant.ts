import { swell } from '../kit/act';
import { wash } from '../kit/brush';
import { occasionOf } from '../kit/occasion';
import { at, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Ctx } from './painting';

/** What lives in a river that is mostly left out. */
function giant(ctx: Ctx): void {
  const body = shape(
    'M-168 0C-150 -34 -96 -52 -30 -46C30 -42 78 -22 112 -8C128 -24 150 -42 178 -46C166 -26 160 -12 160 0C160 12 166 26 178 46C150 42 128 24 112 8C78 22 30 42 -30 46C-96 52 -150 34 -168 0Z',
  );
  const fins = shape(
    'M-84 -40C-70 -72 -44 -88 -16 -90C-26 -74 -30 -58 -34 -42ZM-84 40C-70 72 -44 88 -16 90C-26 74 -30 58 -34 42Z',
  );
  wash(ctx, body, '#5f7a8c', 0.55, 5);
  wash(ctx, fins, '#4d6678', 0.4, 5);
  wash(ctx, shape('M-120 0C-60 -12 40 -10 100 0C40 10 -60 12 -120 0Z'), '#2f4250', 0.35, 6);
  for (const side of [-1, 1])
    wash(
      ctx,
      shape(
        `M-160 ${side * 10}Q-182 ${side * 20} -186 ${side * 40}L-180 ${side * 40}Q-174 ${side * 24} -154 ${side * 16}Z`,
      ),
      '#4d6678',
      0.5,
      2,
    );
}

/** It passes under the boat and is gone. Nobody would believe him. */
export function passes(stage: Stage, now: Moment, river: Path2D): number {
  const visit = occasionOf(now, 16, 6, 26);
  if (!visit) return 0;
  const { share, luck, side } = visit;
  const { ctx } = stage;
  ctx.save();
  ctx.clip(river);
  // A wash: what is painted on it stays as dark as it is.
  ctx.globalCompositeOperation = 'multiply';
  const way = (share - 0.5) * 820;
  at(
    ctx,
    240 - side * way,
    238 + Math.sin(share * 6 + luck) * 26,
    () => stage.part('giant', '', 196, giant),
    Math.cos(share * 6 + luck) * -0.12 * side,
    side,
    1 + Math.sin(share * 24) * 0.04,
  );
  ctx.restore();
  return swell(share, 0.3, 0.85);
}
