/*
 * Paints a book with a loan card on it, on which the date is a stamp below earlier ones. back lays
 * down what stays, date adds the stamps, and live runs the moving parts from the clock: the
 * visitor, a worm that shows the minutes, and the stamping tool. At midnight the tool comes down
 * over the date, and leave relies on that cover to swap the days without any motion of its own.
 */
import { between, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill, line, paper, puffy, speckle } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { words } from '../kit/today';
import { librarian } from './librarian';
import { minutesGone, prop, type Thing } from './thing';

type Ctx = CanvasRenderingContext2D;

/** Days of a month on which somebody has taken the book. */
const LOANS = [2, 3, 7, 9, 12, 13, 17, 20, 22, 26, 29] as const;

export const library: Thing = {
  back(ctx) {
    at(
      ctx,
      240,
      250,
      () => {
        puffy(ctx, box(-196, -204, 392, 414, 12), '#2f5f57', 10, 0.4);
        fill(ctx, box(-196, -204, 34, 414, [12, 0, 0, 12]), '#1f463f');
      },
      -0.05,
    );
    paper(ctx, box(96, 14, 300, 436, 8), '#f3e2bb', 8);
    speckle(ctx, 700, 0.06);
    fill(ctx, disc(246, 36, 9), '#b99a5f');
    line(ctx, shape('M116 128H376'), '#b0452f', 3.4);
    for (let row = 0; row < 5; row += 1) line(ctx, shape(`M116 ${178 + row * 52}H376`), 'rgba(70,90,130,.32)', 2);
    line(ctx, shape('M246 128V432'), 'rgba(176,69,47,.4)', 2);
  },
  date(ctx, today) {
    words(ctx, today.month, 246, 95, 46, '#3a2f28', 250, 2);
    // The day is what chance is given, so tilt and ink of the older stamps depend on the date and
    // not on the moment of painting.
    const number = Number(today.day);
    const next = chance(number);
    // This month's loans before this one, each stamped in its own mood. Whoever reads down the card comes to today.
    const before = LOANS.filter((day) => day < number).slice(-4);
    // LOANS must stay in rising order, or the last four would not be the latest. On the 13th they
    // are 3, 7, 9 and 12: 3 and 7 at y 168, 9 and 12 at y 220, the left column at x 181 and the
    // right one at 311. On the 1st and 2nd the list is empty and nothing is stamped.
    for (const [index, day] of before.entries())
      at(
        ctx,
        index % 2 ? 311 : 181,
        168 + Math.floor(index / 2) * 52,
        () => words(ctx, `${day}`, 0, 0, 30, clear('#3f5a8c', 0.5 + next() * 0.25), 90, 2),
        (next() - 0.5) * 0.22,
      );
    at(
      ctx,
      246,
      342,
      () => {
        line(ctx, box(-134, -92, 268, 172, 12), '#c4382c', 7);
        words(ctx, today.day, -58, 48, 142, '#c4382c', 130, 0);
        words(ctx, today.shortWeekday, 64, -14, 44, '#c4382c', 112, 1);
        words(ctx, today.shortMonth, 64, 46, 44, '#c4382c', 112, 1);
      },
      -0.08,
    );
  },
  leaf: box(96, 14, 300, 436, 8),
  // Under the stamp nobody sees the date change.
  leave(_, share, leaf) {
    if (share < 0.5) leaf();
  },
  live(view) {
    const { ctx } = view.stage;
    const { now, beat } = view;
    librarian(view);
    // A bookworm eats its way along the line, a bite each minute. In between it chews.
    const hump = swell(beat, 0, 1) * 8 + 3 + swing(now, 2) * 2.4;
    // The slow swing works as a gate for the quick one: the worm chews while it is positive and
    // rests while it is not.
    const bite = swing(now, 4) > 0 ? Math.abs(swing(now, 1)) * 2.6 : 0;
    const up = swell(beat, -2, 0.4) * 8 + Math.max(0, swing(now, 4, 0.5)) * 4 - bite;
    // With 30 minutes gone the worm is at x 241, and 60 would put it at 346, still on the red line
    // that ends at 376.
    at(
      ctx,
      136 + (minutesGone(view) / 60) * 210,
      120,
      () => {
        // The sine is 0 for the first and last ring and 1 for the middle one, so the ends stay on
        // the line while the back arches. There are two ring drawings, named by the same odd or
        // even test that picks their colour.
        for (let ring = 0; ring < 5; ring += 1)
          at(ctx, ring * 8 - 18, -Math.sin((ring / 4) * Math.PI) * hump, () =>
            prop(view, `ring${ring % 2}`, 14, (pen) => drawRing(pen, ring % 2 ? '#8ccf4e' : '#6fb83f')),
          );
        at(ctx, 22, -4 - up, () => prop(view, 'worm', 20, wormHead));
      },
      0,
      1.25,
    );

    // Press and lift exclude each other. At midnight the tool travels from 412, 400 to 246, 336,
    // growing from 0.37 to full size, stays down from beat 0.5 to 1.1 and is back by 2.6. At full
    // press its tilt is 0.14 - 0.22 = -0.08, the same as that of the printed date.
    const press = view.isMidnight ? between(beat, -1.4, 0.5) * (1 - between(beat, 1.1, 2.6)) : 0;
    const lift = view.isMidnight ? 0 : swell(beat, -2, 0.2) * 26 + swell(beat, 0.3, 0.9) * 7;
    if (press > 0)
      at(
        ctx,
        412 - press * 166,
        400 - press * 64,
        () => prop(view, 'date', 300, dateStamp),
        0.14 - press * 0.22,
        0.37 + press * 0.63,
      );
    else at(ctx, 412, 392 - lift, () => prop(view, 'stamp', 82, stamper), 0.14);
  },
};

const drawRing = (ctx: Ctx, colour: string): void => puffy(ctx, disc(0, 0, 8), colour, 4, 0.2);

function wormHead(ctx: Ctx): void {
  puffy(ctx, disc(0, 0, 10), '#8ccf4e', 5, 0.25);
  line(ctx, together(disc(-1, -2, 4.4), disc(7, -2, 4.4)), '#3a2f28', 1.8);
  fill(ctx, together(disc(0, -2, 1.8), disc(8, -2, 1.8)), '#3a2f28');
}

function stamper(ctx: Ctx): void {
  puffy(ctx, box(-46, 16, 92, 30, 6), '#3a3f4a', 7, 0.4);
  puffy(ctx, box(-12, -26, 24, 46, 6), '#c9824a', 6, 0.2);
  puffy(ctx, disc(0, -40, 28, 25), '#c9824a', 10, 0.3);
}

/** The same from above, as large as what it prints. */
function dateStamp(ctx: Ctx): void {
  // At full size this block of 284 by 186 reaches past the date's frame of 268 by 172, which is
  // what hides the change.
  puffy(ctx, box(-142, -98, 284, 186, 16), '#3a3f4a', 16, 0.4);
  puffy(ctx, box(-32, -150, 64, 110, 16), '#c9824a', 14, 0.3);
  puffy(ctx, disc(0, -170, 76, 66), '#c9824a', 24, 0.35);
}
