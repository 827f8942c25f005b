/*
 * Paints a folded newspaper whose front page carries the date, with a cup of coffee beside it.
 * back prints the fixed page, date adds photo and words, and leave turns the page about its left
 * edge. live first lets peek draw the lifted corner, then uses the jolt it returns to shake the
 * cup.
 */
import { swell } from '../kit/act';
import { fill, inside, line, paper, puffy, speckle } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle } from '../kit/time';
import { words } from '../kit/today';
import { peek } from './pageTwo';
import { drawPhoto } from './photo';
import { minutesGone, prop, type Thing } from './thing';

export const newspaper: Thing = {
  back(ctx) {
    // Painted from the bottom up: the darkest and most turned sheet comes first, and the straight
    // front page covers both.
    for (const [turn, colour] of [
      [0.06, '#cfc9bb'],
      [0.03, '#e2dccd'],
    ] as const)
      at(ctx, 240, 240, () => paper(ctx, box(-186, -222, 372, 440, 3), colour, 6), turn);
    paper(ctx, box(50, 18, 376, 444, 3), '#f7f3e8', 7);
    speckle(ctx, 400, 0.05);
    line(ctx, shape('M68 92H408M68 98H408'), '#2b2b2b', 2.4);
    for (const [x, lines] of [
      [68, 7],
      [300, 12],
    ] as const) {
      // The left column starts lower to leave room for month and year. Seven lines from 372 end at
      // 438 and twelve from 318 at 439, so both close almost level, each with a short last line.
      for (let row = 0; row < lines; row += 1)
        line(
          ctx,
          shape(`M${x} ${(x === 68 ? 372 : 318) + row * 11}h${row === lines - 1 ? 60 : 106}`),
          'rgba(43,43,43,.38)',
          4,
        );
    }
  },
  date(ctx, today) {
    drawPhoto(ctx, Number(today.day));
    words(ctx, today.weekday, 238, 80, 56, '#1f1f1f', 330, 1);
    words(ctx, today.day, 238, 300, 216, today.isSunday ? '#c4382c' : '#1f1f1f');
    words(ctx, today.month, 120, 342, 28, '#1f1f1f', 106, 0);
    words(ctx, today.year, 120, 364, 17, '#6a655a', 100, 2);
  },
  leaf: box(50, 18, 376, 444, 3),
  // Page two is tomorrow.
  leave: (ctx, share, leaf) =>
    at(
      ctx,
      50,
      0,
      () => {
        // Moves the origin back after at has set it on the left edge, so that edge stays put while
        // the width shrinks. At share 0.5 the right edge, x 426, lands at 50 + 376 / 2 = 238.
        ctx.translate(-50, 0);
        leaf();
      },
      0,
      1 - share,
      1,
    ),
  live(view) {
    const { ctx } = view.stage;
    const { now, beat } = view;
    // Has to come before the saucer and cup: they are painted over the corner, and sip needs the
    // jolt.
    const jolt = peek(view);
    const sip = swell(beat, -2, 2.4) + jolt * 0.4;
    at(ctx, 396, 402, () => prop(view, 'saucer', 72, (pen) => puffy(pen, disc(0, 0, 60), '#f2ede2', 9, 0.4)));
    at(
      ctx,
      396 - sip * 6,
      402 - sip * 14,
      () => {
        prop(view, 'cup', 86, (pen) => {
          puffy(pen, box(46, -12, 30, 23, 10), '#d8433b', 6, 0.3);
          puffy(pen, disc(0, 0, 42), '#d8433b', 9, 0.3);
          fill(pen, disc(0, 0, 34), '#fff6ea');
          inside(pen, disc(0, 0, 34), 'rgba(90,40,20,.6)', 12, 3, 5);
        });
        // A cup lasts an hour: every minute takes a sip, and the full hour pours the next.
        const full = 33 - (minutesGone(view) / 60) * 20;
        // Painted outside the cup's prop because the level changes. The radius is 33 after the
        // refill, 23 after half an hour and nears 13 at the end. The swirls are fractions of it,
        // the widest 0.75, so they shrink with the coffee.
        fill(ctx, disc(0, 0, full), '#5a3320');
        const turn = cycle(now, 4) * Math.PI * 2;
        for (let swirl = 0; swirl < 3; swirl += 1) {
          const arc = new Path2D();
          const start = turn + swirl;
          arc.arc(0, 0, full * (0.27 + swirl * 0.24), start, start + 2.6);
          line(ctx, arc, 'rgba(240,214,180,.75)', full * 0.11);
        }
      },
      -sip * 0.3,
      1 + sip * 0.08,
    );
  },
};
