import { between, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { fill, line, unit } from '../kit/materials';
import { APART, occasionOf } from '../kit/occasion';
import { at, disc, polygon, shape } from '../kit/shapes';
import type { Ctx, Show } from './play';

const LASTS = 6;
const SIZE = 54;
/** Above the snow in front of the houses. */
const PLACE = [240, 344] as const;
/** One leaf of the folded paper: half of the way from arm to arm. */
const LEAF = Math.PI / 6;

/** A flake that nobody has cut before: six arms alike, each with its own twigs and tip. */
function drawFlake(ctx: Ctx, luck: number): void {
  const next = chance(Math.floor(luck * 1e6));
  const twigs = [17 + next() * 4, 29 + next() * 4, 40 + next() * 3].map((out) => [out, 7 + next() * 11] as const);
  const [slant, tip, heart] = [0.8 + next() * 0.5, Math.floor(next() * 3), 8 + next() * 9];
  const arms = new Path2D();
  for (let arm = 0; arm < 6; arm += 1) {
    const angle = arm * LEAF * 2;
    const far = (out: number, aside: number): [number, number] => [
      Math.cos(angle) * out - Math.sin(angle) * aside,
      Math.sin(angle) * out + Math.cos(angle) * aside,
    ];
    arms.moveTo(0, 0);
    arms.lineTo(...far(SIZE - 4, 0));
    for (const side of [-1, 1]) {
      for (const [out, long] of twigs) {
        arms.moveTo(...far(out, 0));
        arms.lineTo(...far(out + Math.cos(slant) * long, Math.sin(slant) * long * side));
      }
      if (tip === 0) continue;
      arms.moveTo(...far(SIZE - 4, 0));
      arms.lineTo(...far(SIZE - (tip === 1 ? 12 : -2), 6 * side));
    }
    // The ring around the middle.
    arms.moveTo(...far(heart, 0));
    arms.lineTo(Math.cos(angle + LEAF * 2) * heart, Math.sin(angle + LEAF * 2) * heart);
  }
  // Like the time it lies on a darker card: it would be lost before white roofs.
  ctx.shadowColor = 'rgba(28,16,48,.4)';
  ctx.shadowBlur = 6 * unit(ctx);
  line(ctx, arms, '#2a5590', 13);
  ctx.shadowColor = 'transparent';
  line(ctx, arms, '#ffffff', 6.2, 'butt');
}

/** Paper is folded, cut and opened: no two flakes are the same, and each takes a whole evening in somebody's thumb. */
export function drawSnowflake({ stage, now }: Show): void {
  const making = occasionOf(now, 218, LASTS, APART);
  if (!making) return;
  const { ctx } = stage;
  const second = making.since;
  const up = between(second, 0, 0.6);
  const open = between(second, 1.9, 2.9);
  const away = between(second, 4.5, LASTS);
  const snips = swell(second, 0.8, 1.15) + swell(second, 1.25, 1.6);
  const y = PLACE[1] + (1 - up) * 90 - open * 14 + away * 130;
  const turn = -Math.PI / 2 - LEAF / 2 + open * 1.2 + Math.sin(second * 1.6) * 0.3 * open;
  at(
    ctx,
    PLACE[0] + Math.sin(second * 2) * 8 * open,
    y + (1 - open) * 24,
    () => {
      const wedge = new Path2D();
      wedge.moveTo(0, 0);
      wedge.arc(0, 0, SIZE + 14, -0.02, LEAF + (Math.PI * 2 - LEAF) * open + 0.02);
      wedge.closePath();
      if (open < 1) ctx.clip(wedge);
      stage.part('flake', String(making.luck), SIZE + 14, (pen) => drawFlake(pen, making.luck));
    },
    turn,
  );
  for (const [index, start] of [0.95, 1.4].entries()) {
    const age = second - start;
    if (age < 0 || age > 0.9) continue;
    for (const side of [-1, 1])
      at(
        ctx,
        PLACE[0] + side * (14 + age * 26),
        PLACE[1] - 10 - index * 12 + age * age * 110,
        () => fill(ctx, polygon([-6, -4], [7, -1], [-1, 7]), `rgba(255,255,255,${(1 - age).toFixed(2)})`),
        age * 7 * side,
      );
  }
  if (second > 0.6 && second < 1.8) {
    const comes = between(second, 0.5, 0.8) - between(second, 1.6, 1.85);
    at(ctx, PLACE[0] + 46 + (1 - comes) * 150, PLACE[1] - 8, () => {
      for (const side of [-1, 1])
        at(
          ctx,
          0,
          0,
          () => {
            fill(ctx, shape('M6 -3L-40 -1L-42 2L6 4Z'), '#8ea2ba');
            line(ctx, disc(18, 0, 10, 7), '#e2493f', 5);
          },
          side * (0.3 - snips * 0.26),
          1,
          side,
        );
    });
  }
}
