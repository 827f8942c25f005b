/*
 * Paints a vending machine that sells a can for each new minute and shows the time above its
 * shelves. In `lit`, `beat` takes the sold can from the shelf through its fall into the tray,
 * while `drop` lets the changed numerals fall in the same manner. A second course of events,
 * counted by `second`, turns the cans into water bottles, serves one of them and takes over the
 * face while it lasts. After dark `front` adds a moth.
 */
import { between, swell } from '../kit/act';
import { APART, sinceOf } from '../kit/occasion';
import type { Pixels } from '../kit/pixels';
import { cycle } from '../kit/time';
import { type Numeral, writeTime } from './numerals';
import { type Scene, step } from './scene';

const COLOURS = ['#e8483c', '#f7c63d', '#4fb35a', '#f2803c', '#8a6fd1', '#2fa3a0'] as const;
const INK = '#6ff2c9';

const canAt = (can: number): readonly [x: number, y: number] => [17 + (can % 3) * 8, 30 + Math.floor(can / 3) * 10];

function drawCan(p: Pixels, can: number, x: number, y: number): void {
  // Since 5 and 6 share no divisor, cans 0 to 5 get six different colours, in the order 0, 5, 4,
  // 3, 2, 1. The can in the tray uses the same sum, so it keeps the colour it had on the shelf.
  p.box(x, y, 5, 7, COLOURS[(can * 5) % 6] ?? '#e8483c');
  p.box(x, y, 1, 7, '#ffffff');
  p.box(x + 1, y + 2, 4, 2, '#fff3d6');
}

/** Which can a minute sells: one of the upper six, since these fall past others. */
const soldAt = (minute: number): number => (minute * 5) % 6;

/** A numeral falls out of the display like a can, and the next one drops in after it. */
function drop(p: Pixels, { old, fresh, x, y }: Numeral, beat: number): void {
  // The two numerals stay 20 rows apart, the height of the display: with `fall` at 10 the old one
  // is 10 rows below its place and the new one 10 above. The clip keeps both of them off the cans.
  const fall = between(beat, 0, 0.6) * 20;
  const bounce = swell(beat, 0.6, 0.95) * 4;
  p.within(13, 6, 52, 20, () => {
    if (fall < 20) p.digit(old, x, y + fall, INK);
    p.digit(fresh, x, y - 20 + fall - bounce, INK);
  });
}

const BOTTLE = ['..c..', '..b..', '.bbb.', 'blbbb', 'bwwwb', 'blbbb', 'bbbbb'] as const;
const LYING = ['.bbbbb..', 'bllwwbbc', 'bbbwwbbc', '.bbbbb..'] as const;
const WATER = { c: '#1f5fb0', b: '#3f9ff0', l: '#c9efff', w: '#ffffff' } as const;
/** The one that it would like you to have. */
const YOURS = 4;
/**
 * `lit` takes the bottle off the shelf at this second and `serve` starts its fall, so both have to
 * use the same value or the bottle would be missing or doubled.
 */
const FALLS = 2.5;

/** Whether a place on the shelf holds water: one after the other, and back. */
const isWater = (can: number, second: number): boolean => second > 0.9 + can * 0.07 && second < 4.7 + can * 0.07;

const FACES = {
  calm: [
    '.................',
    '.................',
    '..yyy.......yyy..',
    '..yyy.......yyy..',
    '..yyy.......yyy..',
    '..yyy.......yyy..',
    '.................',
    '.....y.....y.....',
    '......yyyyy......',
    '.................',
  ],
  shut: [
    '.................',
    '.................',
    '.................',
    '.................',
    '..yyy.......yyy..',
    '.................',
    '.................',
    '.....y.....y.....',
    '......yyyyy......',
    '.................',
  ],
  worried: [
    '...yy.......yy...',
    '.yy...........yy.',
    '..............b..',
    '..yyy.......yybb.',
    '..yyy.......yybb.',
    '..yyy.......yyy..',
    '.................',
    '......yyyyy......',
    '.....y.....y.....',
    '....y.......y....',
  ],
  relieved: [
    '.................',
    '...y.........y...',
    '..y.y.......y.y..',
    '.y...y.....y...y.',
    '.................',
    '....yyyyyyyyy....',
    '....yrrrrrrry....',
    '.....yrrrrry.....',
    '......yyyyy......',
    '.................',
  ],
} as const;

function drawFace(p: Pixels, mood: keyof typeof FACES, look = 0): void {
  p.sprite(FACES[mood], 45 + look, 32, { y: '#ffe27a', r: '#e8483c', b: '#7fd0ff' });
}

function worry(p: Pixels, second: number): void {
  if (second < 3.4) drawFace(p, 'worried', Math.round(Math.sin(second * 5)));
  else drawFace(p, 'relieved');
}

/** Your water comes down, and lies there until you have taken it. */
function serve(p: Pixels, second: number): void {
  if (second < FALLS) return;
  // The fall lasts 0.6 seconds, which is why the lying bottle starts to roll at 3.1. Squaring
  // `fall` speeds it up: halfway through, the bottle has gone a quarter of the way, from row 40 to
  // 45.5.
  const fall = (second - FALLS) / 0.6;
  const [x, y] = canAt(YOURS);
  if (fall < 1) p.within(15, 28, 26, 32, () => p.sprite(BOTTLE, x, y + (62 - y) * fall ** 2, WATER));
  else if (second < 5.3)
    p.within(17, 63, 30, 9, () =>
      p.sprite(LYING, 30 + between(second, 3.1, 3.7) * 7, 67 + between(second, 5, 5.3) * 5, WATER),
    );
}

export const vending: Scene = {
  still(p) {
    p.box(12, 2, 56, 73, '#3a86e8');
    p.box(12, 2, 56, 2, '#8fc4ff');
    p.box(64, 4, 4, 71, '#2560b4');
    p.box(15, 75, 8, 3, '#2b2f4f');
    p.box(57, 75, 8, 3, '#2b2f4f');
    p.box(13, 6, 52, 20, '#14183a');
    p.box(43, 28, 21, 18, '#14183a');
    p.box(45, 51, 9, 2, '#c9d3e8');
    p.box(57, 49, 5, 5, '#f7c63d');
    p.box(59, 50, 1, 3, '#a87a10');
    p.box(17, 63, 30, 9, '#14183a');
    p.box(17, 63, 30, 2, '#0c0f26');
  },
  lamps: [
    [32, 44, 44],
    [40, 16, 34],
  ],
  lit(p, now, beat, dark) {
    p.box(15, 28, 26, 32, dark > 0.3 ? '#f6fdff' : '#d3e8f2');
    p.dither(15, 28, 26, 3, '#bfe6ff');
    // While `notice` is above 0 the can of the coming minute is chosen. Minute 59 then counts as
    // 60, which gives can 0 just as minute 0 does, so nothing jumps at the full hour.
    const sold = soldAt(now.minute + (now.notice > 0 ? 1 : 0));
    // Have you had enough water? It can't think of anything else.
    const second = sinceOf(now, 1178, 6, APART);
    // Away from the change the light wanders over cans 1, 5, 0 and 4, a second on each.
    const chosen = beat > -2 && beat < 3 ? sold : (Math.floor(cycle(now, 4) * 4) * 4 + 1) % 9;
    for (let can = 0; can < 9; can += 1) {
      const [x, y] = canAt(can);
      const isGone = can === sold && beat > -0.9 && beat < 2.6;
      if (isWater(can, second)) {
        if (can !== YOURS || second < FALLS) p.sprite(BOTTLE, x, y, WATER);
      } else if (!isGone) drawCan(p, can, x, y);
      const isLit = can === chosen && (beat >= 3 || cycle(now, 0.5) < 0.5);
      p.box(x, y + 8, 5, 1, isLit ? '#ff5b3f' : '#7a8fb8');
    }
    const [x, y] = canAt(sold);
    // The can leaves the shelf at -0.9 and is at row 62, below the clipped window, when the minute
    // begins. At -0.45 the square makes it a quarter of the way.
    const fall = (Math.max(0, beat + 0.9) / 0.9) ** 2;
    if (beat > -0.9 && beat < 0) p.within(15, 28, 26, 32, () => drawCan(p, sold, x, y + (62 - y) * fall));
    // The can of the minute lies in the tray until somebody wants the next one.
    if (beat >= 0 || beat < -1.2) {
      // Before the change the tray still holds the can of the current minute, at rest 6 pixels
      // along. Between -1.2 and 0 the tray is empty; then the new can rolls in.
      const roll = beat < 0 ? 6 : Math.round(between(beat, 0, 1.2) * 6);
      const can = beat < 0 ? soldAt(now.minute) : sold;
      p.box(20 + roll, 67, 8, 4, COLOURS[(can * 5) % 6] ?? '#e8483c');
      p.box(20 + roll, 67, 8, 1, '#ffffff');
      p.box(22 + roll, 68, 2, 3, '#fff3d6');
    }
    if (second > 0) {
      worry(p, second);
      serve(p, second);
    } else if (beat > 0 && beat < 2.4) drawFace(p, 'relieved');
    else drawFace(p, cycle(now, 4) > 0.94 ? 'shut' : 'calm');
    writeTime(p, now, 16, 8, INK, (numeral) => drop(p, numeral, beat));
  },
  front(p, now, beat, dark) {
    if (dark < 0.5) return;
    // The moth stays with the light of the cans; for the new minute it sits down above it.
    const turn = cycle(now, 4) * Math.PI * 2;
    const rest = between(beat, -2, -0.6) - between(beat, 1.4, 3);
    // The path is a figure of eight around 34, 46, and `rest` blends it towards the perch at 57,
    // 2. With `turn` at 0 the moth is at 53, 46; with `rest` at 0.5 it is drawn at 55, 24. At 1
    // the path no longer counts, so it sits still.
    const x = 34 + Math.cos(turn) * 19 + (57 - 34 - Math.cos(turn) * 19) * rest;
    const y = 46 + Math.sin(turn * 2) * 10 + (2 - 46 - Math.sin(turn * 2) * 10) * rest;
    const open = rest > 0.95 ? 3 : cycle(now, 0.5) > 0.5 ? 3 : 1;
    const flap = rest > 0.95 ? 0 : step(now, 0.5, 1);
    p.box(x - open, y - flap, open, 3, '#b58a52');
    p.box(x + 2, y - flap, open, 3, '#b58a52');
    p.box(x - open, y - flap, open, 1, '#f7e6c0');
    p.box(x + 2, y - flap, open, 1, '#f7e6c0');
    p.box(x, y - 1, 2, 5, '#5a3f2a');
  },
};
