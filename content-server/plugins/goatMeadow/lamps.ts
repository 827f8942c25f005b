/*
 * Paints what shines at night: light on the ground, lamps on the posts, the string of fairy
 * lights, and the bulbs and star of the tree. `dark` scales most of it, and below 0.05 the ground
 * light and the lamps are left out altogether. The places of the tree's bulbs are worked out once,
 * when the module loads.
 */
import { clear, lighter } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { fill, puffy } from '../kit/materials';
import { disc, polygon } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment } from '../kit/time';
import { isUnderRoof, paintHouseNumber, post } from './fence';
import { ground } from './meadow';

type Ctx = CanvasRenderingContext2D;

/** How many groups of bulbs there are. */
const TURNS = 3;

/** Moonlight in the middle of the meadow, lamps on the posts at three, six and nine and in the goat's house. */
export function nightLights(ctx: Ctx, dark: number, snow: number): void {
  if (dark < 0.05) return;
  ctx.save();
  ctx.clip(ground);
  ctx.globalCompositeOperation = 'lighter';
  // 'lighter' adds light to what is already painted, so the moon is held back on snow: at full
  // dark it has 0.85 on grass and 0.55 at full snow.
  glow(ctx, 0, 0, 200, '#6f9af0', dark * (0.85 - snow * 0.3));
  for (const hour of [0, 3, 6, 9]) {
    const [x, y] = post(hour);
    glow(ctx, x, y + (hour === 0 ? 18 : 0), 74, '#ff9434', dark * 0.75);
  }
  ctx.restore();
}

export function paintLamps(ctx: Ctx, dark: number, hasLights: boolean): void {
  // Starts at 1 and stops at 11, because the place at twelve belongs to the house number. Every
  // third lamp is the larger one.
  for (let hour = 1; hour < 12 && dark > 0.05; hour += 1) {
    const [x, y] = post(hour);
    const size = hour % 3 ? 4.5 : 8.5;
    glow(ctx, x, y, size * 2.2, '#ffe6a0', dark);
    fill(ctx, disc(x, y, size), clear('#fff6d8', dark));
  }
  if (hasLights) paintFairyLights(ctx, dark);
  paintHouseNumber(ctx, dark);
}

function paintFairyLights(ctx: Ctx, dark: number): void {
  for (let hour = 0; hour < 12; hour += 1) {
    const [from, to] = [post(hour), post(hour + 1)];
    for (let bulb = 1; bulb < 5; bulb += 1) {
      // Dividing by 5 puts four bulbs between two posts, at 0.2 to 0.8 of the way, and none on a
      // post.
      const share = bulb / 5;
      const [x, y] = [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
      if (isUnderRoof(x, y)) continue;
      const colour = bulbOf(hour + bulb);
      glow(ctx, x, y, 9, colour, 0.2 + dark * 0.4);
      fill(ctx, disc(x, y, 2.5), lighter(colour, 0.25));
    }
  }
}

/** Places of the bulbs on the crown, wound from the rim to the top. */
const wound = Array.from({ length: 24 }, (_, index) => {
  // The distance shrinks from 40 to about 9 in some three turns, so the spiral stops short of the
  // middle.
  const away = 40 * (1 - index / 30);
  return [Math.cos(index * 0.83) * away, Math.sin(index * 0.83) * away] as const;
});

const star = polygon(
  ...Array.from({ length: 10 }, (_, index): [number, number] => {
    const away = index % 2 ? 6 : 14;
    return [Math.sin((index * Math.PI) / 5) * away, -Math.cos((index * Math.PI) / 5) * away];
  }),
);

export function paintStar(ctx: Ctx): void {
  glow(ctx, 0, 0, 30, '#ffd23f', 0.5);
  puffy(ctx, star, '#ffd23f', 4, 0.45);
}

/** The lights of the tree take turns. */
export function paintBulbs(stage: Stage, now: Moment, dark: number): void {
  for (let turn = 0; turn < TURNS; turn += 1) {
    stage.ctx.globalAlpha = 0.3 + 0.7 * Math.sin(cycle(now, 4, turn / TURNS) * Math.PI) ** 2;
    stage.part(`bulbs${turn}`, dark.toFixed(1), 62, (ctx) => {
      for (const [index, [x, y]] of wound.entries()) {
        if (index % TURNS !== turn) continue;
        glow(ctx, x, y, 10, bulbOf(index), 0.35 + dark * 0.5);
        fill(ctx, disc(x, y, 3), lighter(bulbOf(index), 0.45));
      }
    });
  }
  // The pulse is set on the shared context, so without this line later drawing would stay dimmed.
  stage.ctx.globalAlpha = 1;
}
