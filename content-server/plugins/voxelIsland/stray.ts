/*
 * Draws a toy brick that hops by day and, during a visit, a pyjama leg that treads on it and limps
 * home. `stray` decides from the visit and the light whether the brick jumps or shows its eyes,
 * then lets `barefoot` draw over it. `barefoot` keeps no state: apart from the turning key, each
 * pose follows from the visit's `share`, so a frame can be drawn without the ones before it.
 */
import { between } from '../kit/act';
import { clear, under } from '../kit/colour';
import { roomLight } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { type Occasion, occasionOf } from '../kit/occasion';
import { at, disc, shape, together } from '../kit/shapes';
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
  // Without a hurry, the 0 is a floor: while the slow swing is below it the brick rests instead of
  // sinking.
  const jump = isUp && !visit ? Math.max(hurry, swing(now, 4)) * Math.abs(swing(now, 1)) * 0.5 : 0;
  const { ctx } = stage;
  const colour = under(roomLight(light), '#ffc928');
  // The top lies at `jump - 0.6 + 0.8`, which is the `jump + 0.2` where the studs stand, so these
  // numbers change together.
  slab(ctx, { along: ALONG, into: INTO, up: jump - 0.6, long: 2, deep: 1, tall: 0.8 }, colour, light);
  for (const next of [0.5, 1.5]) stud(ctx, ...spot(ALONG + next, INTO + 0.5, jump + 0.2), colour);
  // Eyes wait for the dark, or for feet.
  if (!isUp || visit) {
    const open = swing(now, 4) > -0.94 ? 1 : 0.15;
    const aside = visit ? 1.8 : swing(now, 4) * 1.6;
    // Eyes are drawn just when `jump` is 0, so their height leaves it out.
    for (const next of [0.65, 1.3]) {
      const [x, y] = spot(ALONG + next, INTO, -0.15);
      fill(ctx, disc(x, y, 5, 5.4 * open), '#ffffff');
      fill(ctx, disc(x + aside, y, 2.4, 2.8 * open), '#2a1a30');
    }
  }
  if (visit) barefoot(show, visit);
}

const FLOOR = [422, 452] as const;

/** One leg of a pair of pyjamas, wound up: out of the box, onto the one that waited for it, and home in pain. */
function barefoot(show: Show, { share }: Occasion): void {
  const { ctx } = show.stage;
  const [brickX, brickY] = spot(ALONG + 1.1, INTO + 0.5, 0.25);
  const leaves = between(share, 0, 0.09);
  const returns = between(share, 0.9, 0.99);
  const inBox = 1 - leaves + returns;
  const way = between(share, 0.12, 0.4) - between(share, 0.66, 0.88);
  const pain = between(share, 0.42, 0.44) * (1 - between(share, 0.84, 0.9));
  const isHurt = pain > 0.5;
  const hops = isHurt ? Math.abs(Math.sin(share * Math.PI * 22)) * (share < 0.66 ? 34 : 18) : 0;
  const walks = isHurt || way === 0 ? 0 : Math.abs(Math.sin(share * Math.PI * 14)) * 16;
  // The two offsets must not overlap, or the foot would overshoot. `inBox` is down to 0 at 0.09
  // before `way` starts at 0.12, and `way` is back at 0 by 0.88 before `inBox` rises at 0.9.
  const x = FLOOR[0] + (brickX - FLOOR[0]) * way + (TOY_BOX[0] - FLOOR[0]) * inBox;
  const y = FLOOR[1] + (brickY - FLOOR[1]) * between(way, 0.6, 1) + (TOY_BOX[1] - FLOOR[1]) * inBox;
  const arc = (Math.sin(leaves * Math.PI) + Math.sin(returns * Math.PI)) * 40;
  at(
    ctx,
    x,
    y - hops - walks - arc,
    () => {
      at(ctx, 30, -74, () => actor(show, 'key', 24, key), 0, 1, Math.cos(show.now.time * 7));
      actor(show, 'leg', 112, leg);
      // The red changes with `pain`, so it is laid over the leg's picture; it fits because `leg`
      // puts the same `TOES` at the same -7.
      if (pain > 0) for (const [toe, size] of TOES) fill(ctx, disc(toe, -7, size), clear('#ff3b30', pain * 0.75));
    },
    isHurt ? Math.sin(share * 80) * 0.16 : 0,
    1 - inBox * 0.6,
  );
  // Runs from 0 to 1 while `share` goes from 0.42 to 0.58. At 0.5 it is 0.5: the rays are half
  // faded and 1.15 times their size.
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

/** From the big one to the smallest. */
const TOES = [
  [-40, 8.6],
  [-27, 6],
  [-17, 5.4],
  [-8, 4.8],
  [0, 4.2],
] as const;

function leg(ctx: Ctx): void {
  const skin = '#ffc39a';
  puffy(
    ctx,
    shape('M-8 -42H22C20 -26 30 -12 26 -2C24 4 -30 4 -38 1C-46 -4 -40 -14 -28 -16C-14 -19 -8 -28 -8 -42Z'),
    skin,
    8,
    0.35,
  );
  for (const [x, size] of TOES) puffy(ctx, disc(x, -7, size), skin, 3, 0.25);
  fill(ctx, disc(-42, -10, 4, 3), '#fff0e4');
  const cloth = shape('M-12 -100C-2 -108 18 -108 28 -100L31 -38C18 -32 -4 -32 -17 -38Z');
  puffy(ctx, cloth, '#ffffff', 8, 0.35);
  // The stripes run past the cloth at both ends and the clip trims them; it must be lifted before
  // the hem, which is wider than the cloth.
  ctx.save();
  ctx.clip(cloth);
  for (const x of [-12, 4, 20]) line(ctx, shape(`M${x} -110L${x - 1} -30`), '#3f93e0', 7, 'butt');
  ctx.restore();
  line(ctx, shape('M-16 -39C-4 -33 18 -33 30 -39'), '#e8392f', 5);
}

function key(ctx: Ctx): void {
  line(ctx, shape('M0 0H12'), '#c98a1e', 5);
  line(ctx, together(disc(16, -6, 5.4), disc(16, 6, 5.4)), '#f2b632', 4);
}
