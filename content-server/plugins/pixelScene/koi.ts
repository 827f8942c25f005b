import { chance } from '../kit/chance';
import type { Pixels } from '../kit/pixels';
import { cycle, type Moment } from '../kit/time';
import { wiped, writeTime } from './numerals';
import { type Scene, step } from './scene';

const FISH = [
  ['#f2803c', '#fff3e0'],
  ['#fff3e0', '#e2402f'],
  ['#ffc23d', '#f2803c'],
] as const;

const PADS = [
  [8, 10, 8],
  [70, 66, 10],
  [72, 12, 5],
  [10, 70, 7],
] as const;

const [LEFT, TOP] = [17, 31];

/** The head of the big one: it crosses the pond once a minute. */
const headAt = (beat: number): number => LEFT - 6 + beat * 58;

function drawBig(p: Pixels, now: Moment, head: number): void {
  const spine = (part: number) => 39 + Math.sin(part * 0.5 - cycle(now, 1) * Math.PI * 2) * Math.min(2, part / 4);
  const sizes = [4, 6, 8, 9, 10, 10, 10, 9, 8, 7, 6, 5, 4, 3, 3, 5, 7, 8];
  for (const [grown, shade] of [
    [1.5, '#0d4a50'],
    [0, null],
  ] as const) {
    for (const [part, size] of sizes.entries()) {
      const patch = part === 4 || part === 5 || part === 9 || part === 10 || part > 14;
      p.oval(head - part * 2, spine(part), 2 + grown, size + grown, shade ?? (patch ? '#fff3e0' : '#f47a2c'));
    }
  }
  p.box(head - 3, spine(1) - 5, 2, 2, '#1e1532');
  p.box(head - 3, spine(1) + 4, 2, 2, '#1e1532');
  p.box(head - 16, spine(8) - 1, 9, 2, '#ffab6b');
}

export const koi: Scene = {
  full: true,
  still(p) {
    p.box(0, 0, 80, 80, '#1f8f8a');
    const next = chance(4);
    for (let patch = 0; patch < 26; patch += 1)
      p.dither(next() * 76, next() * 76, 6 + next() * 16, 1 + next() * 3, next() > 0.5 ? '#2aa79a' : '#187a7c');
  },
  live(p, now, _, dark) {
    for (const [index, colours] of FISH.entries()) {
      const turn = (cycle(now, 4, index / 3) + index * 0.13) * Math.PI * 2;
      const wideness = 25 + index * 5;
      const spine = (part: number): readonly [number, number] => {
        const at = turn - part * 0.06;
        const wag = Math.sin(part * 0.7 + turn * 6) * part * 0.12;
        return [40 + Math.cos(at) * (wideness + wag), 40 + Math.sin(at) * (28 - index * 2 + wag)];
      };
      // Fins and tail stand across the way it swims.
      const fin = (part: number, reach: number, size: number) => {
        const [x, y] = spine(part);
        const at = turn - part * 0.06;
        for (const side of [-reach, reach])
          p.oval(x + Math.cos(at) * side, y + Math.sin(at) * side, size, size, colours[1]);
      };
      fin(10, 2, 1);
      fin(11, 3, 1);
      fin(3, 4, 1);
      for (let part = 9; part >= 0; part -= 1) {
        const size = [1.6, 2.4, 3, 3, 3, 2.6, 2, 1.6, 1, 1][part] ?? 1;
        p.oval(...spine(part), size, size, part === 3 || part === 4 || part === 7 ? colours[1] : colours[0]);
      }
    }
    for (const [x, y, size] of PADS) {
      p.oval(x, y + 1, size, size * 0.75, '#136467');
      p.oval(x, y, size, size * 0.75, '#57b64a');
      p.oval(x - 1, y - 1, size * 0.6, size * 0.4, '#84d05c');
      p.box(x, y, size + 1, 1, '#1f8f8a');
    }
    // The lily closes for the night.
    const open = dark > 0.5 ? 1 : 4;
    p.oval(69, 62, open, 2, '#ff9fc0');
    p.oval(69, 61 - (dark > 0.5 ? 1 : 0), Math.max(1, open - 2), 1, '#ffe3ee');
  },
  lamps: [[48, 15, 50]],
  lit(p, now, beat, dark) {
    const ring = Math.floor(cycle(now, 2) * 6);
    for (let angle = 0; angle < 24; angle += 1)
      p.box(20 + Math.cos(angle / 3.8) * (2 + ring), 58 + Math.sin(angle / 3.8) * (1 + ring * 0.7), 1, 1, '#8fe0d0');
    if (dark > 0.4) {
      // The moon lies on the water, in slices.
      for (let row = -6; row <= 6; row += 1) {
        const half = Math.round(Math.sqrt(42 - row * row));
        const drift = row % 3 === 0 ? step(now, 2, 1, row / 9) : 0;
        if (row % 3 !== 1) p.box(48 - half + drift, 15 + row, half * 2, 1, row % 3 ? '#ffeebc' : '#d8dcc8');
      }
    } else {
      for (const [index, x] of [26, 44, 58, 34].entries()) {
        const width = Math.max(0, step(now, 4, 3, index / 4));
        p.box(x - width, 8 + index * 4 + (index > 1 ? 52 : 0), width * 2, 1, '#d3fff0');
      }
    }
    const head = headAt(beat);
    const write = (x: number, y: number, colour: string) =>
      writeTime(p, now, x, y, colour, (numeral) => wiped(p, numeral, head - 10, colour));
    for (const [x, y] of [
      [1, 0],
      [-1, 0],
      [0, -1],
      [0, 1],
      [1, 2],
    ] as const)
      write(LEFT + x, TOP + y, '#0d4a50');
    write(LEFT, TOP, '#ffffff');
    if (head > -2 && head < 122) drawBig(p, now, head);
  },
};
