import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, lighter } from './kit/colour';
import { downward, fill, lifted, line, outward, paper, puffy, speckle, unit } from './kit/materials';
import { isCellLit } from './kit/numerals';
import { at, blob, box, disc, polygon, shape, together } from './kit/shapes';
import { EDGE } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Building {
  /** Middle of the upper left window of each numeral, which is three windows wide and five high. */
  readonly numerals: readonly (readonly [x: number, y: number])[];
  /** From one window to the next, and the size of a pane. */
  readonly step: readonly [x: number, y: number];
  readonly size: readonly [width: number, height: number];
  readonly pane: (x: number, y: number, width: number, height: number) => Path2D;
  readonly lamp: string;
  /** Panes without light hardly differ from the wall, so that only the numerals stand out. */
  readonly dark: string;
  readonly frame?: string;
  readonly back: (ctx: Ctx) => void;
  readonly behind?: (ctx: Ctx, now: Moment) => void;
  readonly front?: (ctx: Ctx, now: Moment) => void;
}

/** Numerals two above two around the middle of the wall, a little apart. */
function stacked(x: number, y: number, stepX: number, stepY: number): Pick<Building, 'numerals' | 'step'> {
  const [left, right] = [x - stepX * 3.2, x + stepX * 1.2];
  const [top, bottom] = [y - stepY * 5.3, y + stepY * 1.3];
  return {
    numerals: [
      [left, top],
      [right, top],
      [left, bottom],
      [right, bottom],
    ],
    step: [stepX, stepY],
  };
}

function eachWindow(
  { numerals, step }: Building,
  visit: (numeral: number, column: number, row: number, x: number, y: number) => void,
): void {
  for (const [numeral, [left, top]] of numerals.entries()) {
    for (let row = 0; row < 5; row += 1) {
      for (let column = 0; column < 3; column += 1) {
        visit(numeral, column, row, left + column * step[0], top + row * step[1]);
      }
    }
  }
}

function snowfall(ctx: Ctx, now: Moment, clip: Path2D): void {
  ctx.save();
  ctx.clip(clip);
  const next = chance(5);
  for (let index = 0; index < 46; index += 1) {
    const phase = next();
    const x = 16 + next() * 448 + swing(now, 4, phase) * 9;
    fill(ctx, disc(x, cycle(now, 4, phase) * 500 - 10, 1.6 + next() * 2.6), 'rgba(255,255,255,.92)');
  }
  ctx.restore();
}

const square: Building['pane'] = (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 2);
const porthole: Building['pane'] = (x, y, width, height) => disc(x, y, width / 2, height / 2);
const arched: Building['pane'] = (x, y, width, height) =>
  box(x - width / 2, y - height / 2, width, height, [width * 0.4, width * 0.4, 2, 2]);

const hive = blob(240, 258, 10, (index) => [222, 208, 186, 196, 226, 214, 226, 196, 186, 208][index] ?? 200);

const buildings: Readonly<Record<string, Building>> = {
  liner: {
    numerals: [
      [45, 240],
      [149, 240],
      [279, 240],
      [383, 240],
    ],
    step: [26, 24],
    size: [23, 22],
    pane: porthole,
    lamp: '#ffe08a',
    dark: '#192750',
    frame: '#293c70',
    back(ctx) {
      for (const x of [128, 214, 300]) {
        paper(ctx, polygon([x, 150], [x + 8, 70], [x + 56, 70], [x + 52, 150]), '#d9482f', 5);
        fill(ctx, polygon([x + 8, 70], [x + 56, 70], [x + 55, 92], [x + 6, 92]), '#1a2444');
      }
      line(ctx, shape('M410 196V96M410 104L470 214M410 104L352 150M70 196V118M70 124L12 214'), '#27365f', 2.5);
      paper(ctx, box(92, 138, 280, 34, 5), '#f6efe2', 5);
      paper(ctx, box(62, 168, 346, 34, 5), '#fffaf0', 5);
      for (let x = 84; x < 396; x += 17) fill(ctx, box(x, 178, 9, 9, 2), '#e9b45c');
      for (let x = 112; x < 356; x += 17) fill(ctx, box(x, 148, 9, 9, 2), '#c9bfa9');
      paper(ctx, shape('M4 196H476C470 270 456 330 432 392H62C32 350 12 270 4 196Z'), '#20315f', 10);
      fill(ctx, shape('M44 364H443L432 392H62Z'), '#b83a2a');
      line(ctx, shape('M10 214H472'), '#f6efe2', 4);
    },
    behind(ctx, now) {
      for (const [index, x] of [162, 248, 334].entries()) {
        for (let puff = 0; puff < 3; puff += 1) {
          const up = cycle(now, 4, puff / 3 + index * 0.13);
          const colour = `rgba(150,160,190,${0.5 * Math.sin(up * Math.PI)})`;
          fill(ctx, disc(x + up * 46, 66 - up * 44, 9 + up * 12), colour);
        }
      }
    },
    front(ctx, now) {
      for (const [index, colour] of ['#4f86c9', '#2f66ab', '#1d4a87'].entries()) {
        const y = 384 + index * 22;
        const shift = swing(now, 4, index / 3) * 10;
        const left = 10 + index * 14;
        const crest = (EDGE - 2 * left) / 10;
        const wave = new Path2D();
        wave.moveTo(left, 466);
        for (let x = left; x < EDGE - left - 1; x += crest) {
          wave.quadraticCurveTo(x + 12 + shift * 0.5, y - 14, x + crest, y + 6);
        }
        wave.lineTo(EDGE - left, 466);
        wave.closePath();
        lifted(ctx, wave, colour, 5, 0.2);
      }
    },
  },
  gingerbread: {
    ...stacked(240, 298, 33, 26),
    size: [31, 24],
    pane: (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 5),
    lamp: '#ffe58f',
    dark: '#71381a',
    back(ctx) {
      puffy(ctx, disc(240, 448, 214, 26), '#f4f8ff', 10);
      puffy(ctx, box(330, 30, 38, 90, 5), '#a65a28', 7);
      puffy(ctx, box(324, 22, 50, 18, 9), '#ffffff', 6);
      puffy(ctx, box(108, 118, 264, 336, 10), '#7f4220', 12);
      const roof = shape('M240 4L428 136C436 146 426 156 414 152L240 40L66 152C54 156 44 146 52 136Z');
      fill(ctx, shape('M240 26L392 134H88Z'), '#a85c28');
      puffy(ctx, disc(240, 92, 24), '#e8414d', 8);
      puffy(ctx, disc(240, 92, 12), '#ffffff', 5);
      puffy(ctx, roof, '#ffffff', 9);
      for (const [index, x] of [96, 134, 172, 308, 346, 384].entries()) {
        const y = index < 3 ? 118 - index * 27 : 64 + (index - 3) * 27;
        const button = ['#e8414d', '#3fb26f', '#ffc83d'][index % 3] ?? '#e8414d';
        puffy(ctx, disc(x, y + 2, 9), button, 4);
      }
      const drips = shape(
        'M104 128C104 150 120 150 120 132C124 160 140 156 140 132H340C342 156 358 160 360 132C362 150 376 150 376 128Z',
      );
      puffy(ctx, drips, '#ffffff', 4, 0.15);
      for (const x of [86, 394]) {
        line(ctx, shape(`M${x} 452V392`), '#ffffff', 9);
        puffy(ctx, disc(x, 372, 27), x < 240 ? '#f2557a' : '#45b8ac', 9);
        line(ctx, shape(`M${x} 372m-14 0a14 14 0 1 1 14 14a8 8 0 1 1 0 -15`), '#ffffff', 4);
      }
      speckle(ctx, 500, 0.12);
    },
    front: (ctx, now) => snowfall(ctx, now, box(0, 0, 480, 462, 90)),
  },
  castle: {
    ...stacked(240, 268, 30, 28),
    size: [28, 26],
    pane: arched,
    lamp: '#ffe07a',
    dark: '#44317c',
    back(ctx) {
      fill(ctx, disc(330, 120, 108), outward(ctx, 330, 120, 108, '#fff6d6', '#ffe9a8', '#f7c76b'));
      fill(ctx, together(disc(360, 84, 13), disc(376, 128, 8), disc(330, 60, 7)), 'rgba(214,150,70,.35)');
      paper(ctx, shape('M14 462C60 420 420 420 466 462Z'), '#2f6b52', 5);
      for (const [x, top] of [
        [42, 190],
        [358, 150],
      ] as const) {
        paper(ctx, box(x, top, 80, 462 - top, 3), '#6d55a8', 7);
        paper(ctx, polygon([x - 12, top + 4], [x + 40, top - 108], [x + 92, top + 4]), '#e0527a', 7);
        line(ctx, shape(`M${x + 40} ${top - 104}v-26`), '#3a2a63', 3);
        fill(ctx, polygon([x + 40, top - 132], [x + 70, top - 122], [x + 40, top - 112]), '#ffc83d');
        for (const y of [60, 130, 200]) fill(ctx, arched(x + 40, top + y, 16, 26), '#3a2a63');
      }
      const keep = new Path2D();
      keep.moveTo(122, 462);
      keep.lineTo(122, 66);
      for (let index = 0; index < 9; index += 1) {
        const x = 122 + index * 26.2;
        const y = index % 2 ? 84 : 64;
        keep.lineTo(x, y);
        keep.lineTo(x + 26.2, y);
      }
      keep.lineTo(358, 462);
      keep.closePath();
      paper(ctx, keep, '#4f3a8c', 10);
      fill(ctx, box(122, 92, 236, 7), '#6d55a8');
      paper(ctx, box(206, 438, 68, 26, [30, 30, 0, 0]), '#4b2f2b', 2);
    },
    front(ctx, now) {
      for (let index = 0; index < 4; index += 1) {
        const angle = (cycle(now, 4, index / 4) + 0.1 * index) * Math.PI * 2;
        const x = 240 + Math.cos(angle) * (150 + index * 18);
        const y = 74 + Math.sin(angle) * 40 + index * 10;
        const flap = 0.6 + 0.4 * swing(now, 0.5, index / 3);
        const bat = shape(
          'M0 3C-5 -3 -9 -8 -20 -6C-15 -2 -16 2 -17 7C-11 3 -6 5 0 10C6 5 11 3 17 7C16 2 15 -2 20 -6C9 -8 5 -3 0 3Z',
        );
        at(ctx, x, y, () => fill(ctx, bat, '#2a1d4a'), 0, 1, flap);
      }
    },
  },
  office: {
    numerals: [
      [44, 236],
      [156, 236],
      [272, 176],
      [384, 176],
    ],
    step: [28, 30],
    size: [25, 26],
    pane: square,
    lamp: '#fff0b8',
    dark: '#17545c',
    behind(ctx, now) {
      // Sun from six to eighteen, then the moon; both set behind the higher tower.
      const way = (now.time / 43_200 + 0.5) % 1;
      const isNight = now.hour < 6 || now.hour >= 18;
      const [x, y] = [48 + way * 198, 150 - Math.sin(way * Math.PI) * 84];
      const light = isNight ? ['#ffffff', '#d9e2f7'] : ['#fff3b8', '#ffcf4a'];
      puffy(ctx, disc(x, y, 44), light[1] ?? '', 6, 0.12);
      fill(ctx, disc(x, y, 43), outward(ctx, x, y, 43, ...light));
      if (isNight)
        fill(
          ctx,
          together(disc(x - 14, y - 10, 9), disc(x + 15, y + 8, 12), disc(x - 8, y + 20, 6)),
          'rgba(130,145,185,.4)',
        );
    },
    front(ctx, now) {
      // Once a minute the cleaner goes through both ground floors, with a lamp and a mop.
      const room = Math.floor(now.second / 4.3);
      const x = room < 7 ? 44 + room * 28 : 76 + room * 28;
      const sweep = swing(now, 1) * 3;
      fill(ctx, square(x, 416, 25, 26), '#e8b04a');
      fill(ctx, together(disc(x - 3, 410, 3.6), box(x - 7, 414, 8, 15, 3)), '#173b42');
      line(ctx, shape(`M${x - 1} 412L${(x + 7 + sweep * 0.6).toFixed(1)} 427`), '#173b42', 2);
    },
    back(ctx) {
      paper(ctx, disc(240, 448, 220, 18), '#1f5d5a', 5);
      paper(ctx, shape('M24 450V176C24 160 40 152 56 156L232 196V450Z'), '#1f6d74', 9);
      paper(ctx, shape('M246 450V92C246 70 262 60 282 54L440 12C454 8 462 18 462 32V450Z'), '#1f6d74', 9);
      for (const [x, top] of [
        [44, 206],
        [272, 86],
      ] as const) {
        for (let y = top; y < 440; y += 30) {
          for (let column = 0; column < 7; column += 1) fill(ctx, square(x + column * 28, y, 25, 26), '#17545c');
        }
      }
      paper(ctx, box(206, 330, 64, 26, 4), '#d6f0ea', 4);
      for (const x of [34, 450]) {
        line(ctx, shape(`M${x} 456V424`), '#5b3a2a', 6);
        paper(ctx, disc(x, 404, 22, 28), '#4fae6a', 5);
      }
    },
  },
  beehive: {
    ...stacked(240, 262, 37, 29),
    size: [42, 33],
    pane: (x, y, width, height) =>
      polygon(
        [x - width / 2, y],
        [x - width / 4, y - height / 2],
        [x + width / 4, y - height / 2],
        [x + width / 2, y],
        [x + width / 4, y + height / 2],
        [x - width / 4, y + height / 2],
      ),
    lamp: '#fff2a6',
    dark: '#8f560a',
    back(ctx) {
      line(ctx, shape('M60 34C140 6 340 8 432 40'), '#7a4a22', 15);
      for (const [x, y, turn] of [
        [70, 28, -0.5],
        [402, 20, 0.5],
        [436, 52, 1],
      ] as const) {
        at(ctx, x, y, () => puffy(ctx, disc(0, 0, 26, 12), '#62a845', 6), turn);
      }
      puffy(ctx, hive, '#a8680c', 18);
      ctx.save();
      ctx.clip(hive);
      for (let y = 52; y < 470; y += 31)
        line(ctx, shape(`M10 ${y}C120 ${y + 18} 360 ${y + 18} 470 ${y}`), 'rgba(150,80,5,.22)', 4);
      ctx.restore();
    },
    front(ctx, now) {
      for (let index = 0; index < 4; index += 1) {
        const turn = (cycle(now, 4, index / 4) + index * 0.07) * Math.PI * 2;
        const x = 240 + Math.cos(turn) * 205;
        const y = 250 + Math.sin(turn * 2 + index) * 60 + (index - 1.5) * 90;
        at(ctx, x, y, () => {
          const wing = 8 + swing(now, 0.25, index / 4) * 3;
          fill(ctx, together(disc(-3, -11, 6, wing, -0.4), disc(6, -11, 6, wing, 0.4)), 'rgba(225,240,255,.9)');
          puffy(ctx, disc(0, 0, 15, 10), '#ffc928', 5, 0.2);
          line(ctx, shape('M-4 -8V8M4 -8V8'), '#3b2412', 4);
          fill(ctx, disc(Math.sin(turn) > 0 ? -13 : 13, -1, 5), '#3b2412');
        });
      }
    },
  },
  train: {
    numerals: [
      [98, 86],
      [282, 86],
      [98, 252],
      [282, 252],
    ],
    step: [50, 26],
    size: [46, 22],
    pane: (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 5),
    lamp: '#ffe391',
    dark: '#105743',
    back(ctx) {
      line(ctx, shape('M200 44L240 14L280 44M214 16H266'), '#2b3a44', 5);
      line(ctx, shape('M8 440H472'), '#8a94a0', 7);
      for (let x = 22; x < 470; x += 30) fill(ctx, box(x, 444, 16, 10, 2), '#7c5238');
      for (const x of [96, 150, 330, 384]) {
        puffy(ctx, disc(x, 412, 25), '#39424e', 8);
        puffy(ctx, disc(x, 412, 10), '#f2b53c', 5, 0);
      }
      puffy(ctx, box(26, 44, 428, 356, [64, 64, 26, 26]), '#13644c', 16);
      fill(ctx, box(30, 216, 420, 17), '#f7efdc');
      fill(ctx, box(34, 372, 412, 10), '#f2b53c');
      puffy(ctx, disc(50, 352, 10), '#fff3b0', 5, 0);
      puffy(ctx, disc(430, 352, 10), '#e5533d', 5, 0);
    },
    front(ctx, now) {
      const spokes = cycle(now, 1) * Math.PI;
      for (const x of [96, 150, 330, 384]) {
        at(ctx, x, 412, () => line(ctx, shape('M-20 0H20M0 -20V20'), 'rgba(242,181,60,.55)', 3), spokes);
      }
    },
  },
  rocket: {
    ...stacked(240, 276, 27, 26),
    size: [26, 25],
    pane: (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 10),
    lamp: '#ffd55e',
    dark: '#1b4470',
    back(ctx) {
      puffy(ctx, disc(240, 452, 190, 18), '#8f9aa8', 8);
      puffy(ctx, shape('M128 280C70 320 40 380 44 452H100C106 420 120 400 140 392Z'), '#e2493f', 12);
      puffy(ctx, shape('M352 280C410 320 440 380 436 452H380C374 420 360 400 340 392Z'), '#e2493f', 12);
      puffy(ctx, box(196, 420, 88, 34, [4, 4, 16, 16]), '#55606e', 8);
      const body = shape(
        'M240 2C320 60 366 150 366 260C366 330 354 390 336 432H144C126 390 114 330 114 260C114 150 160 60 240 2Z',
      );
      puffy(ctx, body, '#204e80', 20);
      ctx.save();
      ctx.clip(body);
      fill(ctx, shape('M100 0H380V88C300 106 180 106 100 88Z'), 'rgba(245,239,226,.96)');
      ctx.restore();
      line(ctx, shape('M420 452V250M426 256C400 276 380 284 358 286'), '#6b4a34', 4);
      for (const [x, y, colour] of [
        [372, 284, '#4aa3d8'],
        [394, 276, '#f2b53c'],
      ] as const) {
        paper(ctx, shape(`M${x} ${y}l20 -9l3 30l-22 6z`), colour, 3);
      }
      paper(ctx, box(404, 236, 34, 22, 3), '#3d9b6b', 3);
    },
    front(ctx, now) {
      for (const [index, [x, y]] of (
        [
          [60, 90],
          [408, 70],
          [92, 200],
          [440, 160],
          [36, 250],
        ] as const
      ).entries()) {
        const size = 8 + swing(now, 4, index / 5) * 3;
        const star = shape('M0 -1L.26 -.26L1 0L.26 .26L0 1L-.26 .26L-1 0L-.26 -.26Z');
        at(ctx, x, y, () => fill(ctx, star, '#f7b733'), 0, size + 3);
      }
    },
  },
};

export default createClock({
  id: 'litWindows',
  name: 'Lit windows',
  kind: 'digital',
  fps: 16,
  defaultParams: { building: 'liner' },
  paint(stage, now, values) {
    const building = variantOf(buildings, values.building);
    const { ctx } = stage;
    const [width, height] = building.size;
    building.behind?.(ctx, now);
    stage.still('building', '', (still) => {
      building.back(still);
      eachWindow(building, (_numeral, _column, _row, x, y) => {
        if (building.frame) fill(still, building.pane(x, y, width + 4, height + 4), building.frame);
        fill(still, building.pane(x, y, width, height), building.dark);
      });
    });
    // In the first second of a minute the lamps of a numeral that changes go out one by one, then the new ones come on.
    const step = Math.floor(now.turn * 12) / 12;
    stage.still('lamps', `${now.digits.join('')}/${step}`, (still) => {
      const next = chance(7);
      eachWindow(building, (numeral, column, row, x, y) => {
        const order = next();
        const [before = 0, digit = 0] = [now.before[numeral], now.digits[numeral]];
        const isOld = before !== digit && step < 0.4;
        const isOn = before === digit || (isOld ? order > step / 0.4 : order <= (step - 0.4) / 0.6);
        if (!isOn || !isCellLit(isOld ? before : digit, column, row)) return;
        const pane = building.pane(x, y, width, height);
        still.save();
        still.shadowColor = clear(building.lamp, 0.55);
        still.shadowBlur = 7 * unit(still);
        fill(still, pane, building.lamp);
        still.restore();
        fill(still, pane, downward(still, y - height / 2, y + height / 2, lighter(building.lamp, 0.35), building.lamp));
      });
    });
    building.front?.(ctx, now);
  },
});
