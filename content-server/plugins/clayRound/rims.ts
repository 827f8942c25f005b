import { chance } from '../kit/chance';
import { lighter } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, inside, line, outward, puffy } from '../kit/materials';
import { at, blob, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { CENTRE, onRound } from './round';

type Ctx = CanvasRenderingContext2D;

/** What the minutes of this hour, `done` in number, have made of a plate's rim. */
export type Rim = (ctx: Ctx, done: number, stage: Stage) => void;

const MINUTE = Math.PI / 30;

/** Bitten away for good; `flesh` shows where the teeth went through. */
export const bitten =
  (flesh: string): Rim =>
  (ctx, done) => {
    const bites = new Path2D();
    for (let bite = 0; bite < done; bite += 1) {
      const angle = (bite + 0.45) * MINUTE;
      const [x, y] = onRound(angle, 219);
      bites.addPath(disc(x, y, 15.5, 31 + ((bite * 7) % 5), angle));
    }
    ctx.save();
    ctx.globalCompositeOperation = 'source-atop';
    line(ctx, bites, 'rgba(60,16,30,.45)', 20);
    line(ctx, bites, flesh, 14);
    ctx.globalCompositeOperation = 'destination-out';
    fill(ctx, bites, '#000000');
    ctx.restore();
  };

/** How far in the ice breaks, minute by minute: floes of three, with a straight edge each. */
const breakAt = (minute: number): number => {
  const floe = Math.floor(minute / 3);
  const from = 146 + ((floe * 11) % 5) * 3;
  const to = 146 + ((floe * 7 + 3) % 5) * 4;
  return from + ((to - from) * (minute - floe * 3)) / 3;
};

/** How far out the ice reaches on the hour, beyond where it will break. */
const WHOLE = 28;
/** At the first minutes it breaks aslant: a straight step there would look like a fault of the picture. */
const ASLANT = [WHOLE, 21, 6] as const;

/** The ice as it was on the hour: the same edge, further out. */
export function floe(out = WHOLE): Path2D {
  const path = new Path2D();
  for (let minute = 0; minute < 60; minute += 1) path.lineTo(...onRound(minute * MINUTE, breakAt(minute) + out));
  path.closePath();
  return path;
}

/** Ice that has broken off: the edge goes back, and open water is left around all of it. */
export const broken: Rim = (ctx, done) => {
  const edge = new Path2D();
  for (let minute = 0; minute <= done; minute += 1)
    edge.lineTo(...onRound(minute * MINUTE, breakAt(minute) + (ASLANT[minute] ?? 0)));
  const ice = new Path2D(edge);
  for (let minute = done; minute < 60; minute += 1) ice.lineTo(...onRound(minute * MINUTE, breakAt(minute) + WHOLE));
  ice.closePath();
  const water = new Path2D();
  water.arc(CENTRE, CENTRE, 196, 0, Math.PI * 2, true);
  water.addPath(ice);
  fill(ctx, water, outward(ctx, CENTRE, CENTRE, 196, '#5fb0dc', '#3f8cc4'));
  inside(ctx, water, 'rgba(14,50,110,.6)', 12, 3, 7);
  if (done === 0) return;
  ctx.save();
  ctx.clip(ice);
  line(ctx, edge, '#a9d8ef', 11);
  line(ctx, edge, '#e6f6fd', 4);
  ctx.restore();
};

/** One small thing after the other along the rim. */
function grown(
  radius: number,
  reach: number,
  kinds: readonly ((ctx: Ctx) => void)[],
  { bud, isBehind = false }: { readonly bud?: (ctx: Ctx) => void; readonly isBehind?: boolean } = {},
): Rim {
  return (ctx, done, stage) => {
    const stamp = (name: string, paint: (ctx: Ctx) => void, minute: number, size: number) => {
      const picture = stage.drawn(name, '', reach * 2, (pen) => {
        pen.translate(reach, reach);
        paint(pen);
      });
      const angle = (minute + 0.5) * MINUTE;
      const [x, y] = onRound(angle, radius);
      at(ctx, x, y, () => ctx.drawImage(picture, -reach, -reach, reach * 2, reach * 2), angle, size);
    };
    ctx.save();
    if (isBehind) ctx.globalCompositeOperation = 'destination-over';
    for (let minute = 0; minute < 60; minute += 1) {
      const kind = (minute * 7 + Math.floor(minute / 5)) % kinds.length;
      const paint = kinds[kind];
      if (minute >= done) bud && stamp('bud', bud, minute, 1);
      else if (paint) stamp(`growth ${kind}`, paint, minute, 0.92 + ((minute * 5) % 4) * 0.06);
    }
    ctx.restore();
  };
}

/** What flies off with the last bite, over the first seconds of a minute; `share` is 0 to 1. */
export function crumbs(ctx: Ctx, angle: number, share: number, colours: readonly string[]): void {
  const next = chance(Math.round(angle / MINUTE) + 3);
  ctx.save();
  ctx.globalAlpha = Math.min(1, (1 - share) * 2);
  for (let crumb = 0; crumb < 7; crumb += 1) {
    const size = 2.4 + next() * 3.4;
    const way = (1 - (1 - share) ** 3) * (0.5 + next());
    const [x, y] = onRound(angle + (next() - 0.5) * 0.42 * way, 196 + way * 14);
    fill(
      ctx,
      disc(x, y + share * share * 8, size * (1 - share * 0.4), size * 0.8),
      colours[crumb % colours.length] ?? '#ffffff',
    );
  }
  ctx.restore();
}

/** The light of what has grown so far. */
export function glowing(ctx: Ctx, done: number, radius: number, ...colours: readonly string[]): void {
  ctx.globalCompositeOperation = 'screen';
  for (let minute = 0; minute < done; minute += 1) {
    const [x, y] = onRound((minute + 0.5) * MINUTE, radius);
    glow(ctx, x, y, 19, colours[minute % colours.length] ?? '#ffffff', 0.3);
  }
}

const flower =
  (colour: string) =>
  (ctx: Ctx): void => {
    for (let petal = 0; petal < 5; petal += 1)
      at(ctx, 0, 0, () => puffy(ctx, disc(0, -6.6, 4.8, 5.6), colour, 3, 0.15), petal * 1.257);
    fill(ctx, disc(0, 0, 3.6), '#ffc52e');
  };

export const flowers = grown(199, 15, [flower('#ffffff'), flower('#ff9fc6'), flower('#fff0a0')], {
  bud: (ctx) => puffy(ctx, disc(0, 0, 3.6, 4.4), '#4f9a4c', 3, 0.2),
});

const toadstool =
  (cap: string, size: number) =>
  (ctx: Ctx): void => {
    puffy(ctx, disc(0, 0, size), cap, 6, 0.3);
    const [a, b, c] = [size * 0.3, size * 0.42, size * 0.17];
    fill(ctx, together(disc(-a, -a, c * 1.2), disc(b, -a * 0.4, c), disc(-a * 0.2, b, c * 1.1)), lighter(cap, 0.85));
  };

export const mushrooms = grown(201, 17, [
  toadstool('#d8433b', 12),
  toadstool('#ee9a3a', 9.5),
  toadstool('#c9405a', 10.5),
]);

export const corals = grown(203, 17, [
  (ctx) => {
    const arm = shape('M0 -12C3 -4 3 -3 0 2C-3 -3 -3 -4 0 -12Z');
    for (let turn = 0; turn < 5; turn += 1) at(ctx, 0, 0, () => puffy(ctx, arm, '#ffb03b', 4, 0.2), turn * 1.257);
  },
  (ctx) => {
    for (const [x, y, size] of [
      [-5, 2, 6],
      [5, 3, 5.5],
      [0, -5, 6.5],
    ] as const)
      puffy(ctx, disc(x, y, size), '#ff6f86', 4, 0.2);
  },
  (ctx) => {
    puffy(ctx, shape('M0 9C-14 4 -12 -9 0 -10C12 -9 14 4 0 9Z'), '#fff0e2', 5, 0.2);
    line(ctx, shape('M0 7V-7M-1 7L-7 -4M1 7L7 -4'), '#e3a58f', 1.6);
  },
  (ctx) =>
    puffy(
      ctx,
      blob(0, 0, 12, (index) => (index % 2 ? 7 : 12)),
      '#b58cf0',
      4,
      0.2,
    ),
]);

const petal = (colour: string, length: number) => (ctx: Ctx) =>
  puffy(
    ctx,
    shape(`M0 ${-length}C17 ${-length * 0.45} 15 14 0 36C-15 14 -17 ${-length * 0.45} 0 ${-length}Z`),
    colour,
    6,
    0.25,
  );

/** A sunflower opens by one petal a minute. */
export const petals = grown(160, 60, [petal('#ffc21f', 54), petal('#ffb012', 50)], {
  bud: petal('#a8b84a', 30),
  isBehind: true,
});
