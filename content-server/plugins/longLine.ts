import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, darker } from './kit/colour';
import { fill, lifted, line, outward, puffy, rod } from './kit/materials';
import { numeralLine, numeralLineText } from './kit/numerals';
import { at, box, disc, shape, together } from './kit/shapes';
import type { Stage } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Line {
  /** Middle of each numeral and its size. */
  readonly places: readonly (readonly [x: number, y: number])[];
  readonly size: number;
  readonly draw: (ctx: Ctx, path: Path2D, digit: number, index: number) => void;
  readonly back?: (ctx: Ctx) => void;
  readonly front?: (ctx: Ctx) => void;
  readonly behind?: (stage: Stage, now: Moment) => void;
  readonly live?: (stage: Stage, now: Moment) => void;
  /** How far the numerals float up and down. */
  readonly floats?: number;
}

const row = (y: number, step: number, gap = step * 0.16): Line['places'] =>
  [-1.5, -0.5, 0.5, 1.5].map((place) => [240 + place * step + Math.sign(place) * gap, y] as const);
const square = (top: number, bottom: number, apart: number): Line['places'] => [
  [240 - apart, top],
  [240 + apart, top],
  [240 - apart, bottom],
  [240 + apart, bottom],
];

/** Draws a line again in pieces: stripes, stitches, links. */
function dashes(
  ctx: Ctx,
  path: Path2D,
  colour: string,
  width: number,
  pattern: number[],
  cap: CanvasLineCap = 'butt',
  from = 0,
): void {
  ctx.save();
  ctx.setLineDash(pattern);
  ctx.lineDashOffset = from;
  line(ctx, path, colour, width, cap);
  ctx.restore();
}

const rails = new Map<number, SVGPathElement>();

function railOf(digit: number): SVGPathElement {
  let rail = rails.get(digit);
  if (!rail) {
    rail = document.createElementNS('http://www.w3.org/2000/svg', 'path');
    rail.setAttribute('d', numeralLineText(digit));
    rails.set(digit, rail);
  }
  return rail;
}

/** A point on a numeral's line, counted from the middle of the numeral, and the direction there. */
function onRail(digit: number, share: number): readonly [x: number, y: number, turn: number] {
  const rail = railOf(digit);
  const long = rail.getTotalLength();
  const here = rail.getPointAtLength(long * share);
  const next = rail.getPointAtLength(Math.min(long, long * share + 1));
  const last = rail.getPointAtLength(Math.max(0, long * share - 1));
  return [here.x - 30, here.y - 50, Math.atan2(next.y - last.y, next.x - last.x)];
}

/** In the first second of a minute a numeral that changes is taken back, then the new one is laid. */
function writing(now: Moment, index: number): { readonly digit: number; readonly share: number } {
  const [before = 0, digit = 0] = [now.before[index], now.digits[index]];
  if (before === digit || now.turn === 1) return { digit, share: 1 };
  return now.turn < 0.35
    ? { digit: before, share: 1 - now.turn / 0.35 }
    : { digit, share: Math.min(1, (now.turn - 0.35) / 0.6) };
}

/** Takes away what lies beyond this share of a numeral's line. */
function cutOff(ctx: Ctx, digit: number, share: number): void {
  ctx.globalCompositeOperation = 'destination-in';
  ctx.setLineDash([railOf(digit).getTotalLength() * share, 1000]);
  line(ctx, numeralLine(digit), '#000000', 34);
}

const balloonPlaces = row(132, 106, 8);
const lines: Readonly<Record<string, Line>> = {
  balloon: {
    places: balloonPlaces,
    size: 1.34,
    floats: 7,
    draw: (ctx, path) => {
      rod(ctx, path, '#e8a92c', 21, { shine: 0.85 });
      dashes(ctx, path, 'rgba(255,250,210,.35)', 15, [1.5, 13]);
    },
    behind({ ctx }, now) {
      for (const [index, [x, y]] of balloonPlaces.entries()) {
        const top = y + 66 + swing(now, 4, index * 0.23) * 7;
        line(
          ctx,
          shape(`M${x.toFixed(1)} ${top.toFixed(1)}C${x.toFixed(1)} ${(top + 70).toFixed(1)} 240 290 240 344`),
          '#b9869a',
          2.4,
        );
      }
    },
    front(ctx) {
      puffy(ctx, box(150, 366, 180, 100, 8), '#e2496b', 12);
      puffy(ctx, box(138, 342, 204, 36, 8), '#f0607f', 9);
      fill(ctx, together(box(224, 342, 32, 124)), '#ffe2a0');
      puffy(
        ctx,
        shape(
          'M240 344C196 350 166 330 178 308C192 290 226 312 240 344ZM240 344C284 350 314 330 302 308C288 290 254 312 240 344Z',
        ),
        '#ffe2a0',
        7,
      );
      puffy(ctx, disc(240, 340, 14, 12), '#ffd470', 5);
    },
  },
  yarn: {
    places: square(118, 322, 66),
    size: 1.52,
    draw(ctx, path) {
      rod(ctx, path, '#ea5f86', 17, { shine: 0.35 });
      dashes(ctx, path, 'rgba(255,255,255,.4)', 12, [2, 5]);
      dashes(ctx, path, 'rgba(120,10,50,.25)', 14, [1.6, 5.4], 'butt', 3);
    },
    back(ctx) {
      const thread = shape('M60 70C20 120 40 190 90 214C150 240 330 200 392 232C440 260 440 330 404 372');
      rod(ctx, thread, '#ea5f86', 7, { shine: 0.3 });
    },
    front(ctx) {
      puffy(ctx, disc(398, 408, 52), '#ea5f86', 15);
      ctx.save();
      ctx.clip(disc(398, 408, 52));
      for (let turn = 0; turn < 5; turn += 1) {
        at(
          ctx,
          398,
          408,
          () => {
            for (let strand = -2; strand <= 2; strand += 1)
              line(ctx, disc(strand * 10, 0, 58, 44), clear(turn % 2 ? '#ffb3c8' : '#a82a55', 0.32), 2.4);
          },
          turn * 0.9,
        );
      }
      ctx.restore();
    },
    live(stage, now) {
      at(stage.ctx, 78, 392, () => {
        const { ctx } = stage;
        const tail = swing(now, 2) * 16;
        rod(ctx, shape(`M-38 40C-66 ${30 - tail} -66 ${-4 + tail} -50 ${-22 - tail * 0.5}`), '#f0a552', 12);
        stage.part('kitten', '', 95, (still) => {
          puffy(still, shape('M-46 68C-54 20 -34 -4 -4 -4C28 -4 46 20 40 68Z'), '#f0a552', 12);
          puffy(
            still,
            shape('M-34 -32L-36 -72L-10 -56H10L36 -72L34 -32C34 -8 18 4 0 4C-18 4 -34 -8 -34 -32Z'),
            '#f5b467',
            10,
          );
          fill(still, together(disc(-13, -30, 6, 7), disc(13, -30, 6, 7)), '#2b1a20');
          fill(still, together(disc(-11, -33, 2), disc(15, -33, 2)), '#ffffff');
          fill(still, shape('M-4 -20H4L0 -15Z'), '#e2577f');
          line(
            still,
            shape(
              'M0 -15V-11M-6 -8C-3 -6 -1 -7 0 -11C1 -7 3 -6 6 -8M-22 -18L-44 -22M-22 -13L-43 -10M22 -18L44 -22M22 -13L43 -10',
            ),
            '#8a4a22',
            2,
          );
          line(still, shape('M-8 -56V-46M0 -57V-45M8 -56V-46'), '#d17d2c', 4);
        });
        at(ctx, 28, 34, () => puffy(ctx, box(-4, -11, 52, 22, 11), '#f5b467', 7), -0.5 + swing(now, 1) * 0.22);
      });
    },
  },
  icing: {
    places: row(306, 84, 7),
    size: 1.06,
    draw(ctx, path) {
      rod(ctx, path, '#e2456f', 16, { shine: 0.45 });
      dashes(ctx, path, 'rgba(255,235,240,.55)', 7, [4, 7], 'round');
    },
    back(ctx) {
      puffy(ctx, disc(240, 426, 226, 34), '#cfd8e6', 10);
      puffy(ctx, shape('M36 180V400C36 438 444 438 444 400V180Z'), '#fff1dc', 16);
      fill(ctx, shape('M36 214C80 250 400 250 444 214V230C400 266 80 266 36 230Z'), 'rgba(0,0,0,0)');
      puffy(ctx, disc(240, 180, 204, 52), '#ffc2d4', 10, 0.15);
      puffy(
        ctx,
        shape(
          'M36 180C60 226 420 226 444 180C452 210 448 246 432 246C418 246 420 222 406 224C392 228 396 262 380 262C364 262 366 234 350 236C334 238 340 254 324 254C310 254 312 240 296 240C282 240 284 268 268 268C252 268 254 240 238 240C224 240 226 256 210 256C194 256 198 238 182 238C166 238 168 266 152 266C136 266 140 234 124 232C108 230 110 252 96 252C82 252 84 224 70 222C56 220 58 240 48 238C34 236 30 204 36 180Z',
        ),
        '#ffc2d4',
        9,
        0.2,
      );
      for (let index = 0; index < 9; index += 1) {
        const x = 66 + index * 43.5;
        puffy(ctx, disc(x, 418 + Math.sin((index / 8) * Math.PI) * 13, 18, 15), '#ffb0c8', 7, 0.2);
      }
      for (const [x, y] of [
        [92, 168],
        [388, 168],
        [166, 200],
        [314, 200],
        [166, 146],
        [314, 146],
      ] as const) {
        puffy(ctx, disc(x, y, 21, 14), '#ffffff', 7, 0.2);
        puffy(ctx, disc(x, y - 14, 13), '#d3203f', 6, 0.2);
        line(ctx, shape(`M${x} ${y - 25}q4 -12 13 -15`), '#4f9d4a', 3);
      }
      for (const [x, colour] of [
        [212, '#5cc8e8'],
        [268, '#ffc83d'],
      ] as const) {
        puffy(ctx, box(x - 6, 100, 12, 74, 4), colour, 5, 0.2);
        line(ctx, shape(`M${x - 6} 122l12 -8M${x - 6} 144l12 -8M${x - 6} 166l12 -8M${x} 100v-8`), '#ffffff', 3);
      }
    },
    live({ ctx }, now) {
      for (const [index, x] of [212, 268].entries()) {
        const lean = swing(now, 1, index * 0.4) * 4;
        fill(ctx, disc(x, 76, 34), outward(ctx, x, 76, 34, 'rgba(255,200,80,.5)', 'rgba(255,200,80,0)'));
        fill(
          ctx,
          shape(`M${x} 92C${x - 13} 84 ${x - 7} 68 ${x + lean} 52C${x + 9} 70 ${x + 13} 84 ${x} 92Z`),
          '#ff9a2e',
        );
        fill(
          ctx,
          shape(`M${x} 91C${x - 6} 86 ${x - 4} 78 ${x + lean * 0.5} 68C${x + 5} 79 ${x + 6} 86 ${x} 91Z`),
          '#fff0a0',
        );
      }
    },
  },
  hose: {
    places: row(200, 94, 6),
    size: 1.16,
    draw(ctx, path) {
      rod(ctx, path, '#ff8429', 17, { shine: 0.5 });
      dashes(ctx, path, 'rgba(255,240,200,.75)', 2.6, [400]);
    },
    back(ctx) {
      const lawn = shape(
        'M40 110C70 60 150 70 200 54C270 34 350 50 402 84C452 112 470 190 460 250C452 330 450 396 388 420C310 446 250 428 178 438C100 448 36 420 24 340C14 270 12 170 40 110Z',
      );
      puffy(ctx, lawn, '#58ad4c', 15);
      ctx.save();
      ctx.clip(lawn);
      const next = chance(12);
      for (let blade = 0; blade < 190; blade += 1) {
        const x = next() * 480;
        const y = next() * 480;
        line(
          ctx,
          shape(`M${x.toFixed(0)} ${y.toFixed(0)}l${(next() * 6 - 3).toFixed(1)} -9`),
          next() > 0.5 ? 'rgba(160,220,110,.7)' : 'rgba(30,110,50,.4)',
          2.4,
        );
      }
      ctx.restore();
      rod(ctx, shape('M62 318C58 370 96 380 160 366C250 344 300 390 366 378C410 370 424 350 418 336'), '#ff8429', 14, {
        shine: 0.5,
      });
      for (const [x, y, size] of [
        [76, 120, 1],
        [410, 128, 1.1],
        [96, 404, 1.1],
        [246, 96, 0.9],
        [318, 410, 0.9],
        [430, 240, 0.8],
        [216, 398, 0.8],
      ] as const) {
        at(
          ctx,
          x,
          y,
          () => {
            for (let petal = 0; petal < 9; petal += 1)
              at(ctx, 0, 0, () => lifted(ctx, disc(0, -11, 4.4, 8), '#ffffff', 2, 0.2), petal * 0.698);
            puffy(ctx, disc(0, 0, 7), '#ffcf33', 4, 0.1);
          },
          0,
          size,
        );
      }
    },
    live({ ctx }, now) {
      at(
        ctx,
        418,
        334,
        () => {
          for (let drop = 0; drop < 16; drop += 1) {
            const fly = cycle(now, 1, drop / 16);
            const x = fly * 42 + (drop % 4) * 3 - 8;
            fill(
              ctx,
              disc(x - 4, -28 - Math.sin(fly * 2.6) * 66 + fly * 10, 4.6 - fly * 2),
              `rgba(190,235,255,${1 - fly * 0.7})`,
            );
          }
          puffy(ctx, shape('M-9 6L-7 -24H7L9 6Z'), '#3c4a5c', 5);
          puffy(ctx, box(-11, -32, 22, 11, 4), '#f2c230', 4);
        },
        0.1,
      );
    },
  },
  snake: {
    places: square(124, 336, 84),
    size: 1.72,
    draw(ctx, path) {
      rod(ctx, path, '#4db14c', 25, { shine: 0.45 });
      dashes(ctx, path, '#f7d648', 9, [10, 15], 'round');
      dashes(ctx, path, '#e2572f', 4, [2, 23], 'round', -4);
    },
    live(stage, now) {
      const { digit, share } = writing(now, 3);
      const [x, y, turn] = onRail(digit, share);
      const flick = cycle(now, 2) > 0.7;
      at(
        stage.ctx,
        324 + x * 1.72,
        336 + y * 1.72,
        () => {
          if (flick) line(stage.ctx, shape('M38 0H54L63 -6M54 0L63 6'), '#e2304a', 3.6);
          stage.part('head', '', 60, (ctx) => {
            puffy(ctx, shape('M-18 -14C-4 -26 30 -24 40 -8C44 -2 44 2 40 8C30 24 -4 26 -18 14Z'), '#5cc058', 11);
            fill(ctx, together(disc(14, -14, 8.5), disc(14, 14, 8.5)), '#fff8e0');
            fill(ctx, together(disc(17, -14, 4.4), disc(17, 14, 4.4)), '#1d2b1a');
            fill(ctx, together(disc(35, -4, 1.6), disc(35, 4, 1.6)), '#1f6a35');
          });
        },
        turn + swing(now, 4) * 0.14,
        // Between two numerals she is below the ground.
        1.06 * Math.min(1, share * 6),
      );
    },
  },
  railway: {
    places: square(138, 342, 86),
    size: 1.46,
    draw(ctx, path, digit) {
      for (let share = 0; share < 1; share += 0.042) {
        const [x, y, turn] = onRail(digit, share);
        at(ctx, x + 30, y + 50, () => lifted(ctx, box(-3, -13, 6, 26, 2), '#8a5230', 3, 0.35), turn);
      }
      line(ctx, path, '#5a3420', 17);
      line(ctx, path, '#f4c98a', 14);
      line(ctx, path, '#d39a5c', 6);
    },
    back(ctx) {
      puffy(ctx, box(8, 8, 464, 464, 84), '#c98a4f', 14);
      puffy(ctx, box(28, 28, 424, 424, 68), '#7cc36a', 10, 0.1);
      ctx.save();
      ctx.clip(box(28, 28, 424, 424, 68));
      line(ctx, shape('M0 256C90 214 150 262 240 240C330 218 390 262 480 226'), '#f4e2b0', 26);
      line(ctx, shape('M0 256C90 214 150 262 240 240C330 218 390 262 480 226'), '#5fb6e6', 18);
      ctx.restore();
      puffy(ctx, box(218, 210, 44, 62, 5), '#c98a4f', 6, 0.35);
      for (const y of [224, 238, 252]) line(ctx, shape(`M220 ${y}H260`), '#9a6234', 3);
      for (const [x, y, size] of [
        [62, 84, 1],
        [420, 86, 1.1],
        [238, 62, 0.9],
        [56, 182, 0.8],
        [428, 180, 0.9],
        [56, 316, 0.9],
        [424, 330, 0.8],
        [240, 420, 1],
        [72, 412, 1],
        [414, 414, 0.9],
      ] as const) {
        at(
          ctx,
          x,
          y,
          () => {
            puffy(ctx, disc(0, 0, 20), '#2f8a4d', 7, 0.4);
            puffy(ctx, disc(-2, -4, 13), '#4fae5f', 5, 0.1);
            puffy(ctx, disc(-3, -7, 6), '#8fd67a', 3, 0);
          },
          0,
          size,
        );
      }
    },
    live({ ctx }, now) {
      // A line every four seconds; at the full minute it is the one that hardly ever changes.
      const ride = (now.time + 2) % 60;
      const index = Math.floor(ride / 4) % 4;
      const { digit, share } = writing(now, index);
      const place = lines.railway?.places[index];
      if (!place || share < 1) return;
      for (const [wagon, colour] of ['#e2493f', '#f7c63d', '#3d86e0'].entries()) {
        const way = ((ride % 4) / 4) * 1.24 - wagon * 0.12;
        if (way <= 0 || way >= 1) continue;
        const [x, y, turn] = onRail(digit, way);
        at(
          ctx,
          place[0] + x * 1.46,
          place[1] + y * 1.46,
          () => {
            puffy(ctx, box(-15, -13, 30, 26, 7), colour, 7, 0.5);
            if (wagon === 0) puffy(ctx, disc(7, 0, 6), '#3a2a2a', 3);
            else fill(ctx, box(-9, -7, 18, 14, 3), clear(darker(colour, 0.5), 0.45));
          },
          turn,
          Math.min(1, way * 14, (1 - way) * 14),
        );
      }
    },
  },
  sausage: {
    places: row(152, 102, 8),
    size: 1.34,
    draw(ctx, path) {
      line(ctx, path, '#8a3a24', 7);
      const k = ctx.getTransform().a;
      ctx.save();
      ctx.setLineDash([27, 24]);
      ctx.shadowColor = 'rgba(28,16,48,.35)';
      ctx.shadowBlur = 6 * k;
      ctx.shadowOffsetY = 3 * k;
      line(ctx, path, '#8f3222', 20);
      ctx.shadowColor = 'transparent';
      for (const [width, colour, shift] of [
        [16, '#b5452f', -1],
        [10, '#d1614a', -2],
        [4, '#f09a80', -4],
      ] as const) {
        at(ctx, shift * 0.7, shift, () => line(ctx, path, colour, width));
      }
      ctx.restore();
    },
    back(ctx) {
      for (const x of [20, 444]) line(ctx, shape(`M${x} 30V66`), '#7d8794', 6);
      puffy(ctx, box(6, 20, 468, 18, 9), '#aeb7c2', 7);
    },
    front(ctx) {
      for (const x of [84, 116, 338, 370]) puffy(ctx, box(x, 408, 22, 48, 9), '#7c4526', 6);
      puffy(
        ctx,
        shape(
          'M70 372C70 334 100 330 140 334H330C376 330 396 344 396 380C396 416 370 426 330 424H120C88 426 70 410 70 372Z',
        ),
        '#a35f34',
        15,
      );
      puffy(
        ctx,
        shape(
          'M352 336C346 300 372 276 402 280C430 284 440 304 462 312C476 318 474 338 456 340C436 344 424 344 416 352C400 366 366 368 352 336Z',
        ),
        '#a35f34',
        12,
      );
      puffy(
        ctx,
        shape('M366 294C342 300 336 346 352 368C372 376 388 344 386 308C382 294 374 290 366 294Z'),
        '#7c4526',
        8,
      );
      fill(ctx, disc(418, 304, 5), '#2b1a20');
      fill(ctx, disc(467, 317, 8, 7), '#2b1a20');
      line(ctx, shape('M352 366C366 378 384 378 394 366'), '#e2493f', 10);
    },
    live({ ctx }, now) {
      const wag = swing(now, 0.5) * 18;
      rod(ctx, shape(`M76 362C54 350 40 ${336 + wag * 0.3} ${36 + wag} 306`), '#a35f34', 12);
    },
  },
  candy: {
    places: square(126, 326, 78),
    size: 1.6,
    draw(ctx, path) {
      rod(ctx, path, '#f4f1f2', 23, { shine: 0.6 });
      dashes(ctx, path, '#dc2436', 22, [12, 13]);
      at(ctx, -3.4, -4.4, () => line(ctx, path, 'rgba(255,255,255,.55)', 4));
      at(ctx, 3, 4, () => line(ctx, path, 'rgba(110,0,30,.14)', 7));
    },
    front(ctx) {
      puffy(
        ctx,
        shape(
          'M30 440C60 408 130 424 180 414C250 402 320 424 360 414C410 404 450 420 456 444C460 468 400 470 240 470C80 470 20 468 30 440Z',
        ),
        '#ffffff',
        13,
      );
      at(ctx, 240, 424, () => {
        puffy(
          ctx,
          shape('M0 0C-30 26 -66 24 -70 2C-70 -24 -28 -22 0 0ZM0 0C30 26 66 24 70 2C70 -24 28 -22 0 0Z'),
          '#2f9a58',
          8,
        );
        puffy(ctx, shape('M-6 4L-30 44L-16 40L-8 50L6 8ZM6 4L30 44L16 40L8 50L-6 8Z'), '#2f9a58', 5);
        puffy(ctx, disc(0, 2, 14), '#3fb26f', 6);
      });
    },
    live({ ctx }, now) {
      const next = chance(18);
      for (let flake = 0; flake < 26; flake += 1) {
        const fall = cycle(now, 4, next());
        const x = 30 + next() * 420 + swing(now, 4, next()) * 9;
        fill(ctx, disc(x, 10 + fall * 420, 1.6 + next() * 2.4), `rgba(190,215,240,${Math.sin(fall * Math.PI)})`);
      }
    },
  },
};

export default createClock({
  id: 'longLine',
  name: 'One long line',
  kind: 'digital',
  fps: 16,
  defaultParams: { line: 'balloon' },
  paint(stage, now, values) {
    const look = variantOf(lines, values.line);
    const { ctx } = stage;
    if (look.back) stage.still('back', '', look.back);
    look.behind?.(stage, now);
    for (const [index, [x, y]] of look.places.entries()) {
      const { digit, share } = writing(now, index);
      const float = (look.floats ?? 0) * swing(now, 4, index * 0.23);
      // Balloons lose their air; all else is drawn along its line.
      const [size, written] = look.floats ? [Math.max(0.01, share), 1] : [1, Math.round(share * 30) / 30];
      at(
        ctx,
        x,
        y + float,
        () => {
          stage.part(`digit${index}`, `${digit}/${written}`, 135, (still) => {
            still.scale(look.size, look.size);
            still.translate(-30, -50);
            look.draw(still, numeralLine(digit), digit, index);
            if (written < 1) cutOff(still, digit, written);
          });
        },
        look.floats ? swing(now, 4, index * 0.31) * 0.05 : 0,
        size,
      );
    }
    if (look.front) stage.still('front', '', look.front);
    look.live?.(stage, now);
  },
});
