import { between } from '../kit/act';
import { clear, under } from '../kit/colour';
import { roomLight } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { type Occasion, occasionOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { type Ctx, slab, spot } from './ground';
import { actor, type Show } from './island';
import { stud, TOY_BOX } from './toyBox';

/** Where it lies: by the way to the toy box. */
const [ALONG, INTO] = [9.5, 0.2];

/** The one that nobody has put away yet. In the dark it lies still and looks innocent. */
export function stray(show: Show): void {
  const { stage, now, beat, light } = show;
  const visit = occasionOf(now, 174, 6, 26);
  const isUp = light.dark < 0.5;
  const hurry = beat < 3 ? 1 : 0;
  const jump = isUp && !visit ? Math.max(hurry, Math.max(0, swing(now, 4))) * Math.abs(swing(now, 1)) * 0.5 : 0;
  const { ctx } = stage;
  const colour = under(roomLight(light), '#ffc928');
  slab(ctx, { along: ALONG, into: INTO, up: jump - 0.6, long: 2, deep: 1, tall: 0.8 }, colour, light);
  for (const next of [0.5, 1.5]) stud(ctx, ...spot(ALONG + next, INTO + 0.5, jump + 0.2), colour);
  // Eyes wait for the dark, or for feet.
  if (!isUp || visit) {
    const open = swing(now, 4) > -0.94 ? 1 : 0.15;
    const aside = visit ? 1.8 : swing(now, 4) * 1.6;
    for (const next of [0.65, 1.3]) {
      const [x, y] = spot(ALONG + next, INTO, -0.15);
      fill(ctx, disc(x, y, 5, 5.4 * open), '#ffffff');
      fill(ctx, disc(x + aside, y, 2.4, 2.8 * open), '#2a1a30');
    }
  }
  if (visit) feet(show, visit);
}

const FLOOR = [422, 452] as const;

/** Wound up and barefoot: out of the box, onto the one that waited for it, and home on one leg. */
function feet(show: Show, { share }: Occasion): void {
  const { ctx } = show.stage;
  const [brickX, brickY] = spot(ALONG + 1.1, INTO + 0.5, 0.25);
  const leaves = between(share, 0, 0.09);
  const returns = between(share, 0.9, 0.99);
  const inBox = 1 - leaves + returns;
  const walk = between(share, 0.12, 0.4);
  const home = between(share, 0.66, 0.88);
  const way = walk - home;
  const pain = between(share, 0.42, 0.44) * (1 - between(share, 0.84, 0.9));
  const isHopping = pain > 0.5;
  const leap = isHopping ? Math.abs(Math.sin(share * Math.PI * 26)) * (share < 0.66 ? 30 : 15) : 0;
  const x = FLOOR[0] + (brickX - FLOOR[0]) * way + (TOY_BOX[0] - FLOOR[0]) * inBox;
  const y = FLOOR[1] + (brickY - FLOOR[1]) * between(way, 0.6, 1) + (TOY_BOX[1] - FLOOR[1]) * inBox;
  const arc = (Math.sin(leaves * Math.PI) + Math.sin(returns * Math.PI)) * 40;
  const step = isHopping || way === 0 ? 0 : walk * 26;
  at(
    ctx,
    x,
    y - leap - arc,
    () => {
      at(ctx, 20, -46, () => actor(show, 'key', 20, key), 0, Math.cos(show.now.time * 7), 1);
      for (const side of [1, 0]) {
        const swings = Math.sin(step + side * Math.PI);
        const lifts = Math.max(0, Math.cos(step + side * Math.PI)) * (step > 0 ? 9 : 0) + (side ? 0 : pain * 17);
        const tread = () => {
          actor(show, 'foot', 32, foot);
          if (!side && pain > 0) fill(ctx, disc(-23, -5, 5.4 + pain * 3), clear('#ff3b30', pain));
        };
        at(ctx, swings * 9 + side * 5, -lifts, tread, side ? 0 : -pain * 0.5);
      }
      actor(show, 'works', 70, works);
    },
    isHopping ? Math.sin(share * 90) * 0.14 : Math.sin(step) * 0.06,
    1 - inBox * 0.6,
  );
  const sting = (share - 0.42) / 0.16;
  if (sting > 0 && sting < 1)
    for (let ray = 0; ray < 5; ray += 1)
      at(
        ctx,
        brickX - 8,
        brickY - 4,
        () => line(ctx, shape('M0 -34V-48'), clear('#ff3b30', 1 - sting), 5),
        (ray - 2) * 0.7,
        0.8 + sting * 0.7,
      );
}

function foot(ctx: Ctx): void {
  const skin = '#ffc39a';
  puffy(ctx, shape('M-2 -26H12C12 -14 18 -8 16 0H-18C-26 0 -26 -9 -17 -10C-7 -11 -3 -16 -2 -26Z'), skin, 6, 0.3);
  for (const [x, size] of [
    [-23, 5.4],
    [-16, 3.8],
    [-10, 3.2],
  ] as const)
    puffy(ctx, disc(x, -4, size), skin, 2.4, 0.15);
}

function works(ctx: Ctx): void {
  puffy(ctx, box(-14, -60, 34, 34, 9), '#3f93e0', 7, 0.35);
  fill(ctx, disc(3, -43, 8), '#ffffff');
  fill(ctx, disc(3, -43, 4), '#e8392f');
}

function key(ctx: Ctx): void {
  line(ctx, shape('M0 0H12'), '#c98a1e', 5);
  line(ctx, together(disc(15, -6, 5), disc(15, 6, 5)), '#f2b632', 4);
}
