import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear } from './kit/colour';
import { loadPosterFace } from './kit/fonts';
import { downward, fill, inside, line, outward, paper, puffy, rod, speckle } from './kit/materials';
import { at, box, disc, shape, together } from './kit/shapes';
import type { Stage } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';
import { readToday, type Today, todayOf, words } from './kit/today';

type Ctx = CanvasRenderingContext2D;

interface Thing {
  readonly back: (ctx: Ctx) => void;
  readonly date: (ctx: Ctx, today: Today) => void;
  readonly live?: (stage: Stage, now: Moment) => void;
}

const things: Readonly<Record<string, Thing>> = {
  newspaper: {
    back(ctx) {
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
        for (let row = 0; row < lines; row += 1)
          line(
            ctx,
            shape(`M${x} ${(x === 68 ? 372 : 318) + row * 11}h${row === lines - 1 ? 60 : 106}`),
            'rgba(43,43,43,.38)',
            4,
          );
      }
      const photo = box(186, 318, 102, 124);
      fill(ctx, photo, '#d9d3c4');
      ctx.save();
      ctx.clip(photo);
      for (let y = 322; y < 446; y += 7)
        for (let x = 188; x < 292; x += 7)
          fill(ctx, disc(x + ((y / 7) % 2) * 3.5, y, Math.hypot(x - 236, y - 392) < 36 ? 3.3 : 1.5), '#3a3a3a');
      ctx.restore();
    },
    date(ctx, today) {
      words(ctx, today.weekday, 238, 80, 56, '#1f1f1f', 330, 1);
      words(ctx, today.day, 238, 300, 216, today.isSunday ? '#c4382c' : '#1f1f1f');
      words(ctx, today.month, 120, 342, 28, '#1f1f1f', 106, 0);
      words(ctx, today.year, 120, 364, 17, '#6a655a', 100, 2);
    },
    live({ ctx }, now) {
      at(ctx, 396, 402, () => {
        puffy(ctx, disc(0, 0, 60), '#f2ede2', 9, 0.4);
        puffy(ctx, box(46, -12, 30, 23, 10), '#d8433b', 6, 0.3);
        puffy(ctx, disc(0, 0, 42), '#d8433b', 9, 0.3);
        fill(ctx, disc(0, 0, 33), '#5a3320');
        const turn = cycle(now, 4) * Math.PI * 2;
        for (let swirl = 0; swirl < 3; swirl += 1) {
          const arc = new Path2D();
          arc.arc(0, 0, 9 + swirl * 8, turn + swirl, turn + swirl + 2.6);
          line(ctx, arc, 'rgba(240,214,180,.75)', 3.6);
        }
      });
    },
  },
  jam: {
    back(ctx) {
      const jar = shape(
        'M92 128C70 150 58 176 58 210V410C58 446 82 464 116 464H364C398 464 422 446 422 410V210C422 176 410 150 388 128Z',
      );
      puffy(ctx, jar, '#b3203f', 20, 0.35);
      ctx.save();
      ctx.clip(jar);
      const next = chance(4);
      for (let berry = 0; berry < 22; berry += 1) {
        const x = 60 + next() * 360;
        const y = 160 + next() * 290;
        fill(ctx, disc(x, y, 20 + next() * 18), clear('#e23f5c', 0.55));
        for (let pip = 0; pip < 4; pip += 1)
          fill(ctx, disc(x + next() * 24 - 12, y + next() * 24 - 12, 2, 3), '#f7c96a');
      }
      ctx.restore();
      inside(ctx, jar, 'rgba(255,255,255,.7)', 13, 6, 5);
      line(ctx, shape('M78 400V220C78 196 84 180 94 166'), 'rgba(255,255,255,.72)', 12);
      const cloth = shape(
        'M84 96C60 122 54 140 70 146C92 134 100 156 122 148C146 138 158 160 182 150C206 140 222 162 246 150C270 140 284 160 308 150C332 140 346 158 368 148C388 140 396 154 412 146C426 138 420 118 396 96Z',
      );
      puffy(ctx, cloth, '#ffffff', 8, 0.35);
      const lid = box(84, 40, 312, 66, [32, 32, 8, 8]);
      puffy(ctx, lid, '#ffffff', 9, 0.2);
      ctx.save();
      ctx.clip(together(cloth, lid));
      for (let x = 50; x < 440; x += 32) fill(ctx, box(x, 30, 15, 130), 'rgba(226,63,92,.5)');
      for (let y = 36; y < 160; y += 30) fill(ctx, box(40, y, 400, 14), 'rgba(226,63,92,.5)');
      ctx.restore();
      rod(ctx, shape('M78 108C160 122 320 122 402 108'), '#d9a86c', 8);
      puffy(ctx, box(112, 184, 256, 236, 14), '#fff6e2', 7, 0.3);
      line(ctx, box(122, 194, 236, 216, 8), '#e23f5c', 2.4);
    },
    date(ctx, today) {
      words(ctx, today.weekday, 240, 236, 31, '#b3203f', 214, 1);
      words(ctx, today.day, 240, 358, 136, '#5a1a2a');
      words(ctx, today.month, 240, 396, 28, '#b3203f', 214, 2);
    },
    live({ ctx }, now) {
      at(
        ctx,
        398,
        122,
        () => {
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
        },
        swing(now, 4) * 0.1,
      );
    },
  },
  ticket: {
    back(ctx) {
      const ticket = shape('M30 108H450V192A26 26 0 0 0 450 244V390H30V306A26 26 0 0 0 30 254V108Z');
      at(
        ctx,
        240,
        240,
        () => {
          ctx.translate(-240, -240);
          paper(ctx, box(46, 120, 392, 268, 6), '#a83226', 9);
        },
        0.09,
      );
      paper(ctx, ticket, '#ee5f45', 9);
      speckle(ctx, 600, 0.06);
      line(ctx, box(48, 126, 384, 246, 8), '#ffe3b0', 3.6);
      ctx.setLineDash([2, 11]);
      line(ctx, shape('M330 112V388'), '#8a241c', 5);
      ctx.setLineDash([]);
      const next = chance(9);
      for (let y = 146; y < 352; ) {
        const tall = 2 + next() * 7;
        fill(ctx, box(388, y, 28, tall), '#5a1a16');
        y += tall + 2 + next() * 5;
      }
      for (const x of [82, 296]) {
        const star = shape('M0 -12L3.4 -4L12 -4L5 2L8 11L0 6L-8 11L-5 2L-12 -4L-3.4 -4Z');
        at(ctx, x, 154, () => fill(ctx, star, '#ffe3b0'));
        at(ctx, x, 342, () => fill(ctx, star, '#ffe3b0'));
      }
    },
    date(ctx, today) {
      words(ctx, today.weekday, 190, 170, 36, '#ffe3b0', 180, 2);
      words(ctx, today.day, 190, 312, 156, '#fffaf0');
      words(ctx, today.month, 190, 354, 34, '#ffe3b0', 180, 2);
      at(
        ctx,
        366,
        249,
        () => words(ctx, `${today.shortMonth} ${today.day}`, 0, 0, 33, '#ffe3b0', 190, 2),
        -Math.PI / 2,
      );
    },
    live({ ctx }, now) {
      for (let pop = 0; pop < 7; pop += 1) {
        const fly = cycle(now, 4, pop / 7);
        const x = 70 + pop * 56 + fly * 14;
        const y = 104 - Math.sin(fly * Math.PI) * (48 + (pop % 3) * 18);
        if (fly > 0.96) continue;
        at(
          ctx,
          x,
          y,
          () =>
            puffy(ctx, together(disc(0, 0, 10), disc(9, -5, 8), disc(-7, -8, 8), disc(3, -12, 7)), '#fff3cf', 5, 0.25),
          fly * 5,
        );
      }
    },
  },
  library: {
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
      words(ctx, today.month, 246, 104, 50, '#3a2f28', 250, 2);
      const number = Number(today.day);
      const next = chance(number);
      // The loans before this one, each stamped in its own mood.
      for (let row = 0; row < 2; row += 1) {
        for (const x of [181, 311]) {
          at(
            ctx,
            x,
            168 + row * 52,
            () => {
              const before = ((number - 2 - row * 9 - (x > 200 ? 4 : 0) + 62) % 28) + 1;
              words(ctx, `${before}`, 0, 0, 30, clear('#3f5a8c', 0.38 + next() * 0.25), 90, 2);
            },
            (next() - 0.5) * 0.22,
          );
        }
      }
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
    live({ ctx }, now) {
      const press = cycle(now, 4);
      const lift = press < 0.12 ? press / 0.12 : press > 0.88 ? (1 - press) / 0.12 : 1;
      at(
        ctx,
        412,
        392 - lift * 22,
        () => {
          puffy(ctx, box(-46, 16, 92, 30, 6), '#3a3f4a', 7, 0.4);
          puffy(ctx, box(-12, -26, 24, 46, 6), '#c9824a', 6, 0.2);
          puffy(ctx, disc(0, -40, 28, 25), '#c9824a', 10, 0.3);
        },
        0.14,
      );
    },
  },
  pad: {
    back(ctx) {
      for (let sheet = 5; sheet > 0; sheet -= 1)
        paper(ctx, box(66 + sheet * 1.4, 126 + sheet * 4, 348, 330, 8), sheet % 2 ? '#e9e2d2' : '#f7f1e4', 4);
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
      for (const [index, day] of today.week.entries()) {
        const x = 102 + index * 39;
        if (day.isToday) fill(ctx, disc(x, 430, 15), '#e2513f');
        words(ctx, String(day.day), x, 437, 17, day.isToday ? '#ffffff' : day.isSunday ? '#e2513f' : '#a39a8a', 28, 0);
      }
    },
    live(stage, now) {
      const breath = 1 + swing(now, 4) * 0.025;
      const { ctx } = stage;
      rod(
        ctx,
        shape(
          `M346 98C400 100 ${(420 + swing(now, 2) * 4).toFixed(1)} 130 ${(404 + swing(now, 2) * 8).toFixed(1)} 176`,
        ),
        '#e88a3c',
        19,
      );
      at(
        ctx,
        240,
        106,
        () => {
          stage.part('cat', '', 165, (still) => {
            puffy(still, shape('M-116 4C-122 -50 -60 -84 20 -82C90 -80 128 -44 120 4Z'), '#ef9a4c', 17, 0.35);
            for (const x of [0, 30, 60])
              line(still, shape(`M${x} -80C${x + 6} -64 ${x + 6} -54 ${x + 2} -44`), '#c96f24', 8);
            puffy(
              still,
              shape(
                'M-134 -10C-140 -46 -128 -58 -126 -74L-100 -56C-90 -60 -76 -60 -66 -56L-42 -74C-38 -56 -30 -44 -36 -10C-44 12 -126 12 -134 -10Z',
              ),
              '#f5ae66',
              12,
              0.35,
            );
            line(still, shape('M-116 -22q8 8 16 0M-72 -22q8 8 16 0'), '#5a2f1a', 4);
            fill(still, shape('M-91 -12H-81L-86 -6Z'), '#e2577f');
            line(still, shape('M-122 -8L-146 -12M-122 -3L-145 1M-50 -8L-26 -12M-50 -3L-27 1'), '#ffffff', 2);
            puffy(still, disc(-22, 0, 26, 11), '#f5ae66', 7, 0.2);
          });
        },
        0,
        1,
        breath,
      );
    },
  },
  seeds: {
    back(ctx) {
      paper(
        ctx,
        shape(
          'M66 30L76 22L86 30L96 22L106 30L116 22L126 30L136 22L146 30L156 22L166 30L176 22L186 30L196 22L206 30L216 22L226 30L236 22L246 30L256 22L266 30L276 22L286 30L296 22L306 30L316 22L326 30L336 22L346 30L356 22L366 30L376 22L386 30L396 22L406 30L414 24V458H66Z',
        ),
        '#f7ecd0',
        10,
      );
      fill(ctx, box(66, 44, 348, 70), '#3f8a4a');
      fill(ctx, box(84, 130, 312, 226, 12), downward(ctx, 130, 356, '#bfe6e0', '#f7efc0'));
      ctx.save();
      ctx.clip(box(84, 130, 312, 226, 12));
      fill(ctx, shape('M84 318C150 300 200 326 260 312C320 300 360 318 396 310V360H84Z'), '#8a5a3a');
      ctx.restore();
      speckle(ctx, 500, 0.05);
    },
    date(ctx, today) {
      words(ctx, today.month, 240, 98, 50, '#fff6d8', 300, 4);
      words(ctx, today.day, 298, 298, 158, '#2f6b3a', 190);
      for (const [index, day] of today.week.entries()) {
        const x = 104 + index * 45.4;
        puffy(ctx, disc(x, 398, 18), day.isToday ? '#e2672b' : '#e2d2a6', 5, 0.15);
        words(ctx, day.letter, x, 405, 20, day.isToday ? '#ffffff' : day.isSunday ? '#c4382c' : '#7a6a48', 26, 0);
      }
      words(ctx, today.weekday, 240, 444, 23, '#7a6a48', 300, 4);
    },
    live({ ctx }, now) {
      const lean = swing(now, 4) * 0.06;
      at(
        ctx,
        146,
        314,
        () => {
          rod(ctx, shape('M0 4C-4 -40 4 -80 0 -124'), '#5fae4a', 10);
          puffy(ctx, shape('M0 -60C-16 -90 -50 -88 -56 -64C-44 -44 -16 -44 0 -60Z'), '#7cc45c', 7, 0.25);
          puffy(ctx, shape('M0 -88C18 -116 50 -112 54 -88C42 -68 16 -70 0 -88Z'), '#5fae4a', 7, 0.25);
          for (let petal = 0; petal < 9; petal += 1)
            at(ctx, 0, -132, () => puffy(ctx, disc(0, -24, 8, 15), '#ffb52e', 5, 0.15), (petal / 9) * Math.PI * 2);
          puffy(ctx, disc(0, -132, 16), '#7a4a26', 6, 0.2);
        },
        lean,
      );
    },
  },
  egg: {
    back(ctx) {
      fill(ctx, disc(240, 462, 130, 11), 'rgba(40,24,60,.22)');
      const egg = shape(
        'M240 10C330 10 392 130 392 226C392 316 326 372 240 372C154 372 88 316 88 226C88 130 150 10 240 10Z',
      );
      puffy(ctx, egg, '#f0c294', 30, 0.35);
      ctx.save();
      ctx.clip(egg);
      const next = chance(11);
      for (let dot = 0; dot < 90; dot += 1)
        fill(ctx, disc(80 + next() * 320, 10 + next() * 350, 1 + next() * 2.4), 'rgba(160,96,56,.35)');
      fill(
        ctx,
        disc(176, 108, 34, 56, 0.45),
        outward(ctx, 176, 108, 56, 'rgba(255,255,255,.75)', 'rgba(255,255,255,0)'),
      );
      ctx.restore();
      puffy(
        ctx,
        shape(
          'M104 302C150 326 330 326 376 302C378 370 330 400 276 408L284 440H330C344 440 350 466 334 466H146C130 466 136 440 150 440H196L204 408C150 400 102 370 104 302Z',
        ),
        '#4a8fd0',
        17,
        0.3,
      );
      for (let x = 132; x < 370; x += 36) puffy(ctx, disc(x, 352 - Math.abs(x - 240) * 0.1, 11), '#ffffff', 4, 0.15);
    },
    date(ctx, today) {
      ctx.save();
      ctx.globalCompositeOperation = 'multiply';
      at(
        ctx,
        240,
        190,
        () => {
          words(ctx, today.weekday, 0, -68, 29, '#c9352c', 180, 2);
          words(ctx, today.day, 0, 52, 138, '#c9352c');
          words(ctx, today.month, 0, 90, 30, '#c9352c', 220, 2);
        },
        -0.06,
      );
      ctx.restore();
    },
    live({ ctx }, now) {
      const hop = Math.max(0, swing(now, 1)) * 5;
      at(ctx, 410, 426 - hop, () => {
        line(ctx, shape(`M-9 26V${38 + hop}M9 26V${38 + hop}`), '#f2803c', 4);
        puffy(ctx, disc(0, 6, 31, 27), '#ffd53d', 11, 0.3);
        puffy(ctx, disc(-6, -24, 21), '#ffdf57', 8, 0.2);
        puffy(ctx, shape('M-25 -27L-40 -21L-25 -16Z'), '#f2803c', 3, 0.1);
        fill(ctx, disc(-12, -28, 3.4), '#2b1a20');
        puffy(ctx, disc(11, 6, 13, 9, 0.4), '#f5bf22', 4, 0.15);
      });
    },
  },
};

export default createClock({
  id: 'dateThings',
  name: 'Things with a date',
  kind: 'calendar',
  fps: 12,
  defaultParams: { thing: 'newspaper', locale: 'en', weekStart: 'monday' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const thing = variantOf(things, values.thing);
    const locale = typeof values.locale === 'string' && values.locale ? values.locale : 'en';
    stage.still('thing', '', thing.back);
    const today = todayOf(values);
    stage.still('date', `${today.toDateString()}/${locale}/${values.weekStart}`, (ctx) => {
      thing.date(ctx, readToday(today, locale, values.weekStart !== 'sunday'));
    });
    thing.live?.(stage, now);
  },
});
