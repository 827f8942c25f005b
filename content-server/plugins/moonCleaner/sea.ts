/*
 * Paints what surrounds the moon: sky, sea, and a rock with a lighthouse. The sky comes as a
 * canvas of its own for the caller to keep, while sea and rock go into the caller's pixels on each
 * frame. Movement comes from the moment passed in, and the count of clean moon pixels decides
 * which rows of the sea shine bright.
 */
import { chance } from '../kit/chance';
import { Pixels } from '../kit/pixels';
import { cycle, type Moment, swing } from '../kit/time';
import { HOUR } from './hour';
import { cells, MOON } from './moon';

/** Pixels along one edge of the picture. */
export const EDGE = 96;
export const HORIZON = 75;

const SKY = ['#120f33', '#181541', '#201c52', '#2a2566', '#39317e'];
const HALO = [
  [40, '#2e2870'],
  [37, '#453d92'],
] as const;

export function paintSky(): HTMLCanvasElement {
  const p = new Pixels(EDGE);
  const next = chance(11);
  const step = HORIZON / SKY.length;
  for (const [band, colour] of SKY.entries()) {
    const top = Math.round(band * step);
    // A band is 15 rows high and drawn one row taller, so that rounding leaves no gap; the next
    // band covers that row and dithers two rows up into this one.
    p.box(0, top, EDGE, step + 1, colour);
    p.dither(0, top - 2, EDGE, 2, colour);
  }
  const middle = MOON.size / 2 - 0.5;
  // The wider ring goes first, or it would cover the inner one. Only every second pixel is set,
  // and the moon later hides all within about 34 of the middle.
  for (const [reach, colour] of HALO) {
    for (let y = 0; y < HORIZON; y += 1) {
      for (let x = y % 2; x < EDGE; x += 2) {
        if (Math.hypot(x - MOON.x - middle, y - MOON.y - middle) < reach) p.box(x, y, 1, 1, colour);
      }
    }
  }
  for (let star = 0; star < 46; star += 1) {
    p.box(next() * EDGE, next() * 62, 1, 1, next() > 0.4 ? '#5a54a4' : '#a8a2ea');
  }
  return p.canvas;
}

const WATER = ['#131b48', '#1a2560', '#24337a'] as const;
const CLEAN_LIGHT = ['#fff1b8', '#d9c88f'] as const;
const SOOTY_LIGHT = ['#f59b52', '#a85a50'] as const;

/** The sea carries the moon's light: each of its rows shows the row of the moon that lies as far from the horizon. */
export function drawSea(p: Pixels, now: Moment, cleaned: number): void {
  p.box(0, HORIZON, EDGE, EDGE - HORIZON, WATER[0]);
  p.box(0, HORIZON, EDGE, 1, '#4a4496');
  // The row that is being wiped. At 3600 there is no next pixel, so the front lies below the whole
  // moon.
  const front = cleaned < HOUR ? (cells[cleaned]?.y ?? 0) : MOON.size;
  const middle = MOON.x + MOON.size / 2;
  // Started anew from 5 on each frame, so that a wave or glint gets the same draws again and only
  // swing moves it. The number of calls in a row must not depend on the time or on the cleaning,
  // or all that follows would jump.
  const next = chance(5);
  for (let row = 1; row < EDGE - HORIZON; row += 1) {
    const y = HORIZON + row;
    for (let wave = 0; wave < 4; wave += 1) {
      const drift = swing(now, 4, next()) * 2;
      p.box(next() * EDGE + drift - 4, y, 3 + next() * 6, 1, WATER[row % 3 ? 1 : 2]);
    }
    const reach = 27 - row * 0.5 - (row % 2) * 5;
    // Row 1 shows moon row 64.8, row 20 shows row 4. With the upper half clean front is 34, so
    // rows 11 to 20 are bright and rows 1 to 10 still sooty.
    const light = MOON.size - row * 3.2 < front ? CLEAN_LIGHT : SOOTY_LIGHT;
    for (let glint = 0; glint < 5; glint += 1) {
      const place = (next() * 2 - 1) * reach;
      const long = 2 + next() * (9 - Math.abs(place) * 0.25);
      const drift = swing(now, next() > 0.5 ? 4 : 2, next());
      p.box(middle + place + drift * 2 - long / 2, y, long + drift, 1, light[glint > 2 ? 1 : 0]);
    }
  }
}

const CAT = [
  ['w..w....', 'wwww....', 'wkwk....', 'wwww....', '.wwww...', '.wwww..w', '.wwww..w', '.wwwwww.'],
  ['w..w....', 'wwww....', 'wkwk....', 'wwww....', '.wwww...', '.wwww...', '.wwww...', '.wwwwwww'],
];
const KETTLE = ['..k...', '.bbb.b', 'bbbbbb', '.bbbb.'];

/** The keeper's own lamp, small beside the one that he looks after, his cat and his tea. */
export function drawRock(p: Pixels, now: Moment): void {
  p.oval(10, 92, 19, 7, '#1a1440');
  p.oval(9, 90, 15, 6, '#3a2f68');
  p.oval(6, 87, 9, 4, '#54468a');
  p.box(4, 60, 7, 27, '#f7efe0');
  p.box(9, 60, 2, 27, '#c3b4cf');
  for (const y of [64, 74]) {
    p.box(4, y, 7, 5, '#e8333f');
    p.box(9, y, 2, 5, '#a82045');
  }
  p.box(6, 82, 2, 5, '#2a1d5c');
  p.box(2, 59, 11, 1, '#0f0c2c');
  const turn = cycle(now, 4);
  const isFlashing = turn > 0.7 && turn < 0.85;
  if (isFlashing) {
    p.dither(0, 52, 17, 9, '#7a66a8');
    p.dither(2, 54, 12, 5, '#ffe79a');
  }
  p.box(5, 54, 5, 5, isFlashing ? '#ffffff' : '#ffc457');
  p.box(4, 53, 7, 1, '#e8333f');
  p.box(5, 52, 5, 1, '#e8333f');
  p.box(7, 50, 1, 2, '#e8333f');
  p.sprite(CAT[turn < 0.5 ? 0 : 1] ?? [], 15, 79, { w: '#f4ecff', k: '#2a1d5c' });
  p.box(25, 88, 4, 1, cycle(now, 0.5) < 0.5 ? '#ff8a3d' : '#ffc457');
  p.sprite(KETTLE, 24, 84, { b: '#8fb4f2', k: '#dff6ff' });
  // Six steps up from row 83 to 78, swaying by a pixel, then two steps without steam.
  const steam = Math.floor(cycle(now, 2) * 8);
  if (steam < 6) p.box(29 + (steam % 2), 83 - steam, 1, 1, '#a8a2ea');
}
