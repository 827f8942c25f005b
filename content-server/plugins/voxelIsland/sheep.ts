import { between, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Ctx, IslandLight } from './ground';
import { actor, type Show } from './island';

export const bankColour = ({ low, dark }: IslandLight): string =>
  mix(mix('#f6f9ff', '#ffb9a8', low * 0.6), '#7787d8', dark * 0.9);

/** One of the heaps on the bank isn't cloud. It gets up, looks whether anybody noticed, and is cloud again. */
export function sheep(show: Show): void {
  const visit = occasionOf(show.now, 12, 5.2, 26);
  if (!visit) return;
  const { share, luck } = visit;
  const { stage, light } = show;
  const { ctx } = stage;
  const up = between(share, 0.02, 0.16) * 0.45 + between(share, 0.26, 0.34) * 0.55 - between(share, 0.86, 0.98);
  const chew = share > 0.42 && share < 0.78 ? Math.sin(share * 60) * 1.6 : 0;
  const face = between(share, 0.24, 0.34) - between(share, 0.84, 0.9);
  at(
    ctx,
    90,
    414 - up * 42,
    () => {
      stage.part('wool', light.key, 56, (pen) => {
        for (const [x, y, size] of WOOL) puffy(pen, disc(x, y, size), bankColour(light), 6, 0.12);
      });
      if (face <= 0) return;
      at(
        ctx,
        6 + chew,
        2 + (1 - face) * 14,
        () => {
          actor(show, 'sheep', 40, drawFace);
          const shut = swell(share, 0.48, 0.52) + swell(share, 0.7, 0.74);
          const aside = luck < 0.5 ? between(share, 0.56, 0.6) - between(share, 0.66, 0.7) : 0;
          for (const x of [-8, 8]) {
            fill(ctx, disc(x, -3, 5.4, 5.8 * (1 - shut)), '#ffffff');
            fill(ctx, disc(x + aside * 2.4, -2.4, 2.6, 3 * (1 - shut)), '#1c1830');
          }
        },
        0,
        1,
        face,
      );
    },
    0,
    0.4 + up * 1.1,
  );
}

const WOOL = [
  [-20, 10, 22],
  [18, 12, 22],
  [-12, -14, 18],
  [12, -14, 18],
  [0, 6, 24],
  [0, -22, 14],
] as const;

function drawFace(ctx: Ctx): void {
  for (const side of [-1, 1]) puffy(ctx, disc(side * 23, -6, 10, 5.4, side * 0.35), '#4a4468', 3, 0.2);
  puffy(ctx, shape('M-17 -12C-17 -22 17 -22 17 -12C18 2 12 22 0 22C-12 22 -18 2 -17 -12Z'), '#4a4468', 7, 0.25);
  fill(ctx, disc(-4, 12, 1.6, 2.2), '#1c1830');
  fill(ctx, disc(4, 12, 1.6, 2.2), '#1c1830');
  for (const [x, y, size] of [
    [-8, -20, 8],
    [7, -21, 8],
    [0, -25, 9],
  ] as const)
    puffy(ctx, disc(x, y, size), '#f8faff', 3, 0.1);
}
