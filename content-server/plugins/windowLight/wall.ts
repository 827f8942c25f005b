import { chance } from '../kit/chance';
import { clear, lighter, mix } from '../kit/colour';
import { bulbOf } from '../kit/fairyLights';
import { fill, inside, lifted, line, outward, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { cycle, type Moment } from '../kit/time';

type Ctx = CanvasRenderingContext2D;

/** Height of the shelf's upper side. */
export const SHELF = 414;

export const wall = box(22, 8, 436, 446, 44);

/** The wall is painted anew on the first of each month. */
export const PAINTS = [
  '#cfe2f8',
  '#e2cff2',
  '#f8e6ac',
  '#ffcbd8',
  '#ffdcb8',
  '#ffe08c',
  '#ffc79c',
  '#ffd380',
  '#f4c795',
  '#ffb581',
  '#dfc6d4',
  '#ff9f92',
] as const;

interface Lighting {
  readonly paint: string;
  /** What reaches the wall where the sun doesn't. */
  readonly ambient: string;
  readonly colour: string;
  readonly sun: HTMLCanvasElement;
}

/** Plaster: strokes of the trowel that only low light shows. */
function plaster(ctx: Ctx): void {
  const next = chance(9);
  for (let stroke = 0; stroke < 220; stroke += 1) {
    const [x, y, wide] = [next() * 480, next() * 480, 26 + next() * 60];
    const turn = next() * 3;
    fill(ctx, disc(x, y, wide, 5 + next() * 12, turn), next() > 0.5 ? 'rgba(255,255,255,.028)' : 'rgba(60,30,60,.028)');
  }
}

/** The wall's own colour under all the light that falls on it. */
export function paintWall(ctx: Ctx, { paint, ambient, colour, sun }: Lighting): void {
  const { a } = ctx.getTransform();
  lifted(ctx, wall, ambient, 12, 0.4);
  ctx.save();
  ctx.clip(wall);
  fill(ctx, wall, ambient);
  // What the bright part of the wall gives back to the room.
  fill(
    ctx,
    disc(240, 220, 330),
    outward(ctx, 240, 220, 330, clear(colour, 0.07), clear(colour, 0.08), clear(colour, 0)),
  );
  ctx.filter = `blur(${(0.8 * a).toFixed(2)}px)`;
  ctx.drawImage(sun, 0, 0, 480, 480);
  ctx.filter = 'none';
  plaster(ctx);
  ctx.globalCompositeOperation = 'multiply';
  fill(ctx, wall, paint);
  // Sunlight is brighter than any paint.
  ctx.globalCompositeOperation = 'screen';
  ctx.globalAlpha = 0.62;
  ctx.drawImage(sun, 0, 0, 480, 480);
  ctx.globalCompositeOperation = 'multiply';
  ctx.globalAlpha = 1;
  fill(ctx, wall, outward(ctx, 230, 200, 340, '#ffffff', '#ffffff', '#b9a6cf'));
  ctx.restore();
  inside(ctx, wall, clear(lighter(mix(paint, ambient, 0.4), 0.5), 0.5), 2, 0, 2);
}

/** The shelf under the light. */
export function paintShelf(ctx: Ctx): void {
  for (const x of [112, 368]) {
    lifted(
      ctx,
      polygon([x - 6, SHELF + 14], [x + 6, SHELF + 14], [x + 3, SHELF + 42], [x - 3, SHELF + 42]),
      '#7d4c30',
      4,
      0.4,
    );
  }
  lifted(ctx, box(5, SHELF, 470, 18, 5), '#c98a55', 12, 0.5);
  const grain = new Path2D();
  const next = chance(4);
  for (let row = 0; row < 6; row += 1) {
    const y = SHELF + 5 + row * 2;
    grain.moveTo(12 + next() * 60, y);
    grain.lineTo(300 + next() * 160, y + next());
  }
  line(ctx, grain, 'rgba(90,46,24,.3)', 0.8);
  fill(ctx, box(6, SHELF, 468, 3.6, 2), 'rgba(255,236,204,.75)');
}

const TIN = 138;

/** On the first of the month the tin still stands where the painter left it. */
export function paintTin(ctx: Ctx, paint: string): void {
  at(ctx, TIN, SHELF + 2, () => {
    line(ctx, shape('M-19 -26C-14 -50 14 -50 19 -26'), '#8d93a3', 2);
    puffy(ctx, shape('M-20 -28V-3C-12 2 12 2 20 -3V-28Z'), '#c3c9d6', 6, 0.4);
    fill(ctx, disc(0, -28, 20, 5), '#8d93a3');
    fill(ctx, disc(0, -28, 17, 3.8), paint);
    fill(
      ctx,
      shape('M-17 -27C-12 -22 -12 -8 -9 -8C-6 -8 -7 -20 -3 -23C1 -24 0 -15 3 -15C6 -15 4 -23 10 -25L17 -27Z'),
      paint,
    );
    at(ctx, 6, -30, () => puffy(ctx, box(-3.5, -40, 7, 40, 3), '#d8433b', 3, 0.35), 0.22);
  });
}

const wire = new Path2D();
wire.moveTo(14, SHELF + 10);
for (let x = 14; x < 460; x += 64) wire.quadraticCurveTo(x + 32, SHELF + 38, x + 64, SHELF + 10);

const bulbs = Array.from({ length: 21 }, (_, index) => {
  const share = (index % 3) / 3 + 1 / 6;
  const x = 14 + Math.floor(index / 3) * 64 + share * 64;
  const y = SHELF + 16 + 4 * share * (1 - share) * 14;
  return { halo: disc(x, y, 11), glass: disc(x, y, 4, 5.4) };
});

/** Christmas lights along the edge of the shelf. */
export function paintGarland(ctx: Ctx, dark: number, now: Moment): void {
  line(ctx, wire, '#2c4a3a', 2);
  for (const [index, { halo, glass }] of bulbs.entries()) {
    const power = 0.45 + 0.55 * Math.sin(cycle(now, 4, (index % 4) / 4) * Math.PI) ** 2;
    fill(ctx, halo, clear(bulbOf(index), power * (0.14 + dark * 0.2)));
    fill(ctx, glass, lighter(bulbOf(index), power * 0.4));
  }
}
