/*
 * Paints a tear-off pad with a cat on top and a mouse at its right edge. back stacks the sheets,
 * date prints on the top one, and leave lets that sheet drop away. In live one yawn from
 * occasionOf serves both animals, so the mouse hides just while the cat yawns, and the beat around
 * the full minute moves mouse, tail and eye together.
 */
import { between, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, paper, puffy, rod } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { words } from '../kit/today';
import { cat, drawYawn } from './cat';
import { minutesGone, prop, type Thing } from './thing';

type Ctx = CanvasRenderingContext2D;

export const pad: Thing = {
  back(ctx) {
    // Counts down so that the sheet furthest out, 7 to the right and 15 down, is painted first and
    // the nearer ones overlap it.
    for (let sheet = 5; sheet > 0; sheet -= 1)
      paper(ctx, box(66 + sheet * 1.4, 126 + sheet * 3, 348, 328, 8), sheet % 2 ? '#e9e2d2' : '#f7f1e4', 4);
    paper(ctx, box(66, 126, 348, 328, 8), '#fffdf6', 5);
    puffy(ctx, box(58, 104, 364, 74, [16, 16, 4, 4]), '#e2513f', 10, 0.3);
    for (const x of [116, 364]) {
      fill(ctx, disc(x, 150, 8), '#7c1f1a');
      rod(ctx, shape(`M${x} 150V112`), '#c3cbd6', 10, { shine: 0.8 });
    }
    fill(ctx, shape('M414 404V446C414 452 410 454 406 454H356Z'), '#e2dac8');
    paper(ctx, shape('M356 454C372 440 372 420 362 406C380 410 400 410 414 404Z'), '#fffaf0', 4);
  },
  date(ctx, today) {
    words(ctx, today.month, 240, 160, 42, '#fff6e6', 200, 3);
    words(ctx, today.day, 240, 364, 198, today.isSunday ? '#e2513f' : '#2b2a33');
    words(ctx, today.weekday, 226, 402, 30, '#8a8375', 240, 3);
    // A seventh day stands at x 336, and its disc ends at 351, just before the curled corner that
    // begins at 356.
    for (const [index, day] of today.week.entries()) {
      const x = 102 + index * 39;
      if (day.isToday) fill(ctx, disc(x, 430, 15), '#e2513f');
      words(ctx, String(day.day), x, 437, 17, day.isToday ? '#ffffff' : day.isSunday ? '#e2513f' : '#a39a8a', 28, 0);
    }
  },
  leaf: box(66, 178, 348, 276, 8),
  leave(ctx, share, leaf) {
    // The sixth power keeps the sheet solid for long: at share 0.5 it is still 98 percent opaque,
    // at 0.9 about 47.
    ctx.globalAlpha = 1 - share ** 6;
    const paint = () => {
      // 240, 316 is the middle of the leaf's box, so the sheet turns and shrinks about its own
      // centre.
      ctx.translate(-240, -316);
      leaf();
    };
    at(ctx, 240 + share * 20, 316 + share ** 2 * 90, paint, share * 0.5, 1 - share * 0.8);
  },
  live(view) {
    const { stage, now, beat } = view;
    const { ctx } = stage;
    // A mouse climbs down behind the pad within the hour. When it comes out, the cat opens an eye.
    const yawn = occasionOf(now, 2, 4.6);
    // While hides is 1, out drops from 20 to -20. The mouse's origin then goes from x 424 to 384,
    // and its nose, 32 further right, stays short of the clip that starts at 421.
    const hides = yawn ? between(yawn.share, 0.1, 0.16) - between(yawn.share, 0.84, 0.98) : 0;
    const out = 20 - hides * 40 + swell(beat, -2, 0.2) * 18 - swell(beat, 0, 2.6) * 26 + swing(now, 4) * 2;
    ctx.save();
    ctx.clip(MOUSE_SIDE);
    at(ctx, 404 + out, 214 + (minutesGone(view) / 60) * 200, () => prop(view, 'mouse', 40, mouse));
    ctx.restore();

    const flick = swell(beat, -0.4, 1.6) * 22;
    const [bend, tip] = [swing(now, 2) * 4 + flick, swing(now, 2) * 8 + flick];
    // The tail goes down before the cat so that the body covers its root.
    rod(
      ctx,
      new Path2D(`M346 98C400 100 ${(420 + bend).toFixed(1)} 130 ${(404 + tip).toFixed(1)} 176`),
      mix('#e88a3c', '#3a1d4a', view.light.dark * 0.24),
      19,
    );
    // Used as the vertical scale alone, about y 106, so the cat swells upwards and does not slide
    // on the pad.
    const breath = 1 + swing(now, 4) * 0.025;
    at(
      ctx,
      240,
      106,
      () => {
        prop(view, 'cat', 165, cat);
        if (yawn) drawYawn(view, yawn);
        const open = between(beat, -1, -0.5) * (1 - between(beat, 1.6, 2.4));
        // A patch goes under the open eye to cover what the cat's drawing has there. At 0 nothing
        // is painted and that drawing shows again.
        if (open > 0) {
          fill(ctx, disc(-64, -21, 11, 10), '#f5ae66');
          fill(ctx, disc(-64, -21, 10, 9 * open), '#d8f07a');
          fill(ctx, disc(-61, -21, 3.4, 8 * open), '#2b1a20');
        }
      },
      0,
      1,
      breath,
    );
  },
};

/**
 * Starts at the right edge of the rearmost sheet, 66 + 5 * 1.4 + 348 = 421, so the clip makes the
 * mouse seem to be behind the pad although it is painted later.
 */
const MOUSE_SIDE = box(421, 150, 59, 330);

function mouse(ctx: Ctx): void {
  puffy(ctx, shape('M-34 16C-34 -18 -4 -20 10 -8L28 5C30 10 24 14 14 15Z'), '#a9a4b8', 8, 0.3);
  puffy(ctx, disc(-4, -15, 12), '#c2bdd0', 5, 0.25);
  fill(ctx, disc(-3, -14, 6.5), '#f0a9b8');
  fill(ctx, disc(12, -1, 3), '#2b1a20');
  fill(ctx, disc(28, 6, 4), '#e2577f');
}
