/*
 * A jam jar with the date on its label. The jar and label belong to the still picture, while the
 * lid is drawn in live, because a lodger inside lifts it now and then. What hangs on the string or
 * walks along it is drawn within the lid's turn and goes up with it. All of them share the hinge
 * and the curve of the string, so a change to the lid's shape touches drawString as well.
 */
import { swell } from '../kit/act';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill, inside, line, outward, puffy, rod } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { sunlit } from '../kit/sunlight';
import { swing } from '../kit/time';
import { words } from '../kit/today';
import { liftAt, lodger } from './lodger';
import { minutesGone, prop, type Thing, type View } from './thing';

type Ctx = CanvasRenderingContext2D;

function drawLid(ctx: Ctx): void {
  const cloth = shape(
    'M84 96C60 122 54 140 70 146C92 134 100 156 122 148C146 138 158 160 182 150C206 140 222 162 246 150C270 140 284 160 308 150C332 140 346 158 368 148C388 140 396 154 412 146C426 138 420 118 396 96Z',
  );
  puffy(ctx, cloth, '#ffffff', 8, 0.35);
  const lid = box(84, 40, 312, 66, [32, 32, 8, 8]);
  puffy(ctx, lid, '#ffffff', 9, 0.2);
  ctx.save();
  ctx.clip(together(cloth, lid));
  // The stripes are half transparent, so where they cross the red adds up to three quarters, as in
  // woven check. The clip keeps them on cloth and lid, and is lifted before the string, which is
  // wider than both at its ends.
  for (let x = 50; x < 440; x += 32) fill(ctx, box(x, 30, 15, 130), 'rgba(226,63,92,.5)');
  for (let y = 36; y < 160; y += 30) fill(ctx, box(40, y, 400, 14), 'rgba(226,63,92,.5)');
  ctx.restore();
  rod(ctx, shape('M78 108C160 122 320 122 402 108'), '#d9a86c', 8);
}

/** Where the lid rests when somebody lifts it from below. */
const HINGE = [392, 112] as const;

export const jam: Thing = {
  back(ctx, { dark }) {
    const jar = shape(
      'M92 128C70 150 58 176 58 210V410C58 446 82 464 116 464H364C398 464 422 446 422 410V210C422 176 410 150 388 128Z',
    );
    puffy(ctx, jar, '#b3203f', 20, 0.35);
    ctx.save();
    ctx.clip(jar);
    // The berries start from a fixed number too. Place, size and pips are drawn from one sequence,
    // so the order of the calls decides where everything lies.
    const next = chance(4);
    for (let berry = 0; berry < 22; berry += 1) {
      const x = 60 + next() * 360;
      const y = 160 + next() * 290;
      fill(ctx, disc(x, y, 20 + next() * 18), clear('#e23f5c', 0.55));
      for (let pip = 0; pip < 4; pip += 1) fill(ctx, disc(x + next() * 24 - 12, y + next() * 24 - 12, 2, 3), '#f7c96a');
    }
    ctx.restore();
    // At night the jar glows as if a candle stood behind it.
    if (dark > 0)
      fill(
        ctx,
        jar,
        outward(ctx, 240, 300, 250, clear('#ffb45e', dark), clear('#ff7a4a', dark * 0.55), clear('#ff5a4a', 0)),
      );
    inside(ctx, jar, 'rgba(255,255,255,.7)', 13, 6, 5);
    line(ctx, shape('M78 400V220C78 196 84 180 94 166'), 'rgba(255,255,255,.72)', 12);
    // The label has the same box as `leaf` below. The two must stay equal, or the departing label
    // would lose an edge or take some jam with it.
    puffy(ctx, box(112, 184, 256, 236, 14), '#fff6e2', 7, 0.3);
    line(ctx, box(122, 194, 236, 216, 8), '#e23f5c', 2.4);
  },
  date(ctx, today) {
    words(ctx, today.weekday, 240, 229, 31, '#b3203f', 214, 1);
    words(ctx, today.day, 240, 356, 128, '#5a1a2a');
    words(ctx, today.month, 240, 396, 28, '#b3203f', 214, 2);
  },
  leaf: box(112, 184, 256, 236, 14),
  // The old label comes off at its upper corner.
  leave(ctx, share, leaf) {
    ctx.globalAlpha = 1 - share ** 6;
    // The leaf paints in picture coordinates, so its corner at (368, 184) is first moved to the
    // origin, and the label then turns around that corner. At share 0.5 it has dropped 42.5,
    // turned by 0.45 and shrunk to 0.65.
    const paint = () => {
      ctx.translate(-368, -184);
      leaf();
    };
    at(ctx, 368, 184 + share ** 2 * 170, paint, share * 0.9, 1 - share * 0.7);
  },
  live(view) {
    const { ctx } = view.stage;
    const { now } = view;
    const visit = occasionOf(now, 147, 4.6);
    const lift = visit ? liftAt(visit.share) : 0;
    // The lodger comes before the lid, which therefore covers whatever of him is still in the jar.
    // Without a visit, lift is 0 and the lid lies flat.
    if (visit && lift > 0) lodger(view, visit, lift);
    at(
      ctx,
      ...HINGE,
      () => {
        // Undoes the shift to the hinge, so drawLid and drawString can use picture coordinates and
        // still turn around it. The lid's picture depends only on the light's hour; the tilt is
        // applied outside it.
        ctx.translate(-HINGE[0], -HINGE[1]);
        view.stage.still('lid', String(view.hour), (pen) => {
          drawLid(pen);
          sunlit(pen, view.light);
        });
        drawString(view, lift);
      },
      lift * 0.11,
    );
  },
};

/** All that hangs on the string around the lid, or walks along it. */
function drawString(view: View, lift: number): void {
  const { ctx } = view.stage;
  const { now, beat } = view;
  // The last term takes back the lid's turn of lift * 0.11, so the berry keeps hanging straight
  // down while the lid tips.
  at(
    ctx,
    398,
    122,
    () => prop(view, 'berry', 74, berry),
    swing(now, 4) * 0.1 + swell(beat, 0.2, 3) * Math.sin(beat * 9) * 0.16 - lift * 0.11,
  );
  // It needs an hour along the string and flies home.
  const way = minutesGone(view) / 60;
  // Only in minute 0, for a second after the beat, does she rise by up to 56 with her wings out.
  // In the other minutes she just makes a small hop of 4.
  const home = now.minute === 0 ? swell(beat, 0, 1) : 0;
  const step = swell(beat, 0, 1);
  const x = 92 + way * 266;
  // Follows the string in drawLid, which runs from x 78 to 402 and sags by the same along * (1 -
  // along) * 42 from 108. Starting at 98 keeps her 10 above it: half way through the hour x is
  // 225, along about 0.45 and y about 108.4.
  const along = (x - 78) / 324;
  at(
    ctx,
    x,
    98 + along * (1 - along) * 42 - home * 56 - step * 4,
    () => {
      if (home > 0) fill(ctx, together(disc(-12, -12, 15, 6, 0.7), disc(4, -15, 15, 6, 1.3)), 'rgba(255,255,255,.8)');
      prop(view, 'ladybird', 30, ladybird);
    },
    swing(now, 2) * 0.05 - swell(beat, -2, 0) * 0.3,
  );
}

function berry(ctx: Ctx): void {
  puffy(ctx, shape('M0 62C-30 46 -38 20 -28 2C-18 -12 18 -12 28 2C38 20 30 46 0 62Z'), '#e2304a', 9, 0.4);
  for (const [x, y] of [
    [-12, 12],
    [6, 8],
    [16, 22],
    [-4, 26],
    [-16, 28],
    [8, 40],
    [-4, 44],
  ] as const)
    fill(ctx, disc(x, y, 2, 3), '#ffd98a');
  puffy(ctx, shape('M0 -4L-22 6L-14 -6L-26 -12L-8 -12L0 -24L8 -12L26 -12L14 -6L22 6Z'), '#4f9d4a', 4, 0.2);
}

function ladybird(ctx: Ctx): void {
  line(ctx, shape('M-10 6V13M0 7V14M9 6V13M19 -6L25 -14M16 -8L18 -17'), '#2b1a24', 2.4);
  puffy(ctx, disc(15, 0, 8), '#2b1a24', 3, 0.2);
  puffy(ctx, shape('M-19 7C-20 -20 14 -22 16 7Z'), '#f03a2e', 7, 0.35);
  for (const [x, y] of [
    [-10, -2],
    [0, -8],
    [7, 1],
  ] as const)
    fill(ctx, disc(x, y, 3.4), '#2b1a24');
  fill(ctx, disc(18, -2, 2), '#ffffff');
}
