import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { PIXELS, Pixels } from './kit/pixels';
import { EDGE } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

interface Scene {
  readonly paint: (pixels: Pixels, now: Moment) => void;
  /** What floats in front, drawn after the outline. */
  readonly glow?: (pixels: Pixels, now: Moment) => void;
  readonly full?: boolean;
}

const step = (now: Moment, period: number, reach: number, phase = 0): number =>
  Math.round(swing(now, period, phase) * reach);
const colon = (now: Moment): boolean => now.second % 2 === 0;

function waves(
  p: Pixels,
  now: Moment,
  y: number,
  from: number,
  to: number,
  colours: readonly [string, string, string],
): void {
  p.box(from, y, to - from, PIXELS - 2 - y, colours[0]);
  p.box(from + 2, PIXELS - 3, to - from - 4, 2, colours[0]);
  const shift = Math.floor(cycle(now, 4) * 8);
  for (let x = from; x < to; x += 1) {
    if ((x + shift) % 8 < 3) p.box(x, y - 1, 1, 1, colours[0]);
    if ((x + shift) % 8 === 1) p.box(x, y - 1, 1, 1, colours[2]);
  }
  for (let row = y + 3; row < PIXELS - 3; row += 4) {
    for (let x = from + 2; x < to - 3; x += 8) {
      const left =
        from + 2 + ((x - from - 2 + shift * (row % 8 === 0 ? 1 : -1) + (row % 3) * 3 + 16) % (to - from - 7));
      p.box(left, row, 4, 1, colours[row % 8 === 0 ? 2 : 1]);
    }
  }
}

const scenes: Readonly<Record<string, Scene>> = {
  lighthouse: {
    paint(p, now) {
      const sky = ['#2b2358', '#3c2f74', '#5b3f8f', '#8a4f9c', '#c2608f', '#ec7f78', '#f9a765', '#fdd07a'];
      for (let row = 2; row < 62; row += 1) {
        const half = Math.round(37 * Math.sqrt(Math.max(0, 1 - ((row - 38) / 37) ** 2)));
        const band = Math.min(7, Math.floor((row - 2) / 7.4));
        p.box(40 - half, row, half * 2, 1, sky[band] ?? '#2b2358');
        if ((row - 2) % 7.4 > 5.2) p.dither(40 - half, row, half * 2, 1, sky[Math.min(7, band + 1)] ?? '#fdd07a');
      }
      for (const [x, y] of [
        [20, 14],
        [54, 9],
        [62, 20],
        [12, 28],
        [30, 8],
      ] as const)
        p.box(x, y, 1, 1, '#fff3c4');
      const beam = [30, 21, 0, -21, -30, -21, 0, 21][Math.floor(cycle(now, 4) * 8)] ?? 0;
      const side = Math.sign(beam);
      for (let out = 0; out < Math.abs(beam); out += 1) {
        const tall = 1 + Math.floor(out / 4);
        const x = 40 + side * (4 + out);
        if (out % 2 === 0 || out < 12) p.box(x, 18 - Math.floor(tall / 2), 1, tall, '#ffeaa0');
      }
      p.box(36, 21, 9, 30, '#fdf6e3');
      p.box(43, 21, 2, 30, '#d9c9c9');
      p.box(36, 26, 9, 5, '#e8483c');
      p.box(36, 37, 9, 5, '#e8483c');
      p.box(43, 26, 2, 5, '#b52f3f');
      p.box(43, 37, 2, 5, '#b52f3f');
      p.box(34, 20, 13, 2, '#2b2f4f');
      p.box(37, 15, 7, 5, '#ffe27a');
      p.box(35, 13, 11, 2, '#e8483c');
      p.box(37, 11, 7, 2, '#e8483c');
      p.box(40, 9, 1, 2, '#2b2f4f');
      p.oval(40, 53, 16, 5, '#5b4a6f');
      p.oval(37, 51, 11, 3, '#7a668c');
      waves(p, now, 54, 4, 76, ['#2f5fa8', '#4a83c9', '#9fd0f0']);
      p.box(12, 57, 56, 20, '#a8673a');
      p.box(12, 57, 56, 1, '#d99a5f');
      p.box(12, 76, 56, 1, '#6f3f28');
      p.time(now.digits, 17, 59, '#fff3c4', colon(now));
    },
  },
  crab: {
    paint(p, now) {
      const x = step(now, 4, 4);
      const claw = step(now, 2, 1);
      p.oval(39, 70, 37, 7, '#f2cf86');
      p.oval(40, 68, 34, 5, '#fbe3a8');
      for (const [left, top] of [
        [14, 68],
        [58, 70],
        [26, 73],
        [66, 67],
        [46, 73],
      ] as const)
        p.box(left, top, 2, 1, '#dcae62');
      p.box(63, 52, 12, 14, '#3f8fe0');
      p.box(63, 52, 12, 2, '#7fbcf7');
      p.box(72, 54, 3, 12, '#2a66b4');
      p.box(65, 49, 8, 1, '#fdfdf6');
      p.box(64, 50, 1, 2, '#fdfdf6');
      p.box(73, 50, 1, 2, '#fdfdf6');
      const sign = 9 - claw;
      p.box(9 + x, sign, 59, 23, '#a8673a');
      p.box(9 + x, sign, 59, 2, '#d99a5f');
      p.box(11 + x, sign + 3, 55, 18, '#fff3d6');
      p.time(now.digits, 16 + x, sign + 5, '#d8402f', colon(now));
      for (const side of [-1, 1]) {
        const arm = 38 + x + side * 19;
        p.box(arm - 2, 38 - claw, 5, 16, '#d8402f');
        p.oval(arm, 38 - claw, 6, 5, '#f2603c');
        p.box(arm - 1, 32 - claw, 3, 5, '#a8673a');
        p.oval(arm - 3, 36 - claw, 1, 2, '#ff9a70');
      }
      for (const side of [-1, 1]) {
        for (let leg = 0; leg < 3; leg += 1) {
          const lift = Math.floor(cycle(now, 0.5, leg / 3 + side * 0.2) * 2);
          p.box(38 + x + side * (17 + leg * 3) - 1, 57 + leg * 2, 3, 8 - leg - lift, '#b52f2a');
        }
      }
      p.oval(38 + x, 54, 20, 10, '#f2603c');
      p.oval(38 + x, 58, 17, 6, '#d8402f');
      p.oval(32 + x, 49, 8, 2, '#ff9a70');
      for (const side of [-1, 1]) {
        p.box(37 + x + side * 7, 40, 2, 6, '#f2603c');
        p.oval(38 + x + side * 7, 39, 3, 3, '#fdfdf6');
        p.box(38 + x + side * 7 + claw, 38, 2, 3, '#1e1532');
      }
      p.box(34 + x, 56, 9, 1, '#7a1f22');
      p.box(33 + x, 55, 1, 1, '#7a1f22');
      p.box(43 + x, 55, 1, 1, '#7a1f22');
    },
  },
  koi: {
    full: true,
    paint(p, now) {
      p.box(0, 0, 80, 80, '#1f8f8a');
      const next = chance(4);
      for (let patch = 0; patch < 26; patch += 1)
        p.dither(next() * 76, next() * 76, 6 + next() * 16, 1 + next() * 3, next() > 0.5 ? '#2aa79a' : '#187a7c');
      for (const [x, y, size] of [
        [8, 10, 8],
        [70, 66, 10],
        [72, 12, 5],
        [10, 70, 7],
      ] as const) {
        p.oval(x, y + 1, size, size * 0.75, '#136467');
        p.oval(x, y, size, size * 0.75, '#57b64a');
        p.oval(x - 1, y - 1, size * 0.6, size * 0.4, '#84d05c');
        p.box(x, y, size + 1, 1, '#1f8f8a');
      }
      p.oval(69, 62, 3, 2, '#ff9fc0');
      p.oval(69, 61, 1, 1, '#ffe3ee');
      for (const [index, colours] of (
        [
          ['#f2803c', '#fff3e0'],
          ['#fff3e0', '#e2402f'],
          ['#ffc23d', '#f2803c'],
        ] as const
      ).entries()) {
        const turn = (cycle(now, 4, index / 3) + index * 0.13) * Math.PI * 2;
        const wideness = 25 + index * 5;
        for (let part = 8; part >= 0; part -= 1) {
          const at = turn - part * 0.07;
          const x = 40 + Math.cos(at) * wideness;
          const y = 40 + Math.sin(at) * (28 - index * 2) + Math.sin(part * 0.9 + turn * 6) * 0.8;
          const size = [2, 3, 3.4, 3.4, 3, 2.4, 1.6, 1, 2.4][part] ?? 2;
          p.oval(x, y, size, size, part % 4 === 2 || part === 8 ? colours[1] : colours[0]);
        }
      }
      const ring = Math.floor(cycle(now, 2) * 6);
      for (let angle = 0; angle < 24; angle += 1)
        p.box(20 + Math.cos(angle / 3.8) * (2 + ring), 56 + Math.sin(angle / 3.8) * (1 + ring * 0.7), 1, 1, '#8fe0d0');
      p.time(now.digits, 18, 34, '#0d4a50', true);
      p.time(now.digits, 17, 32, '#ffffff', colon(now));
    },
  },
  noodles: {
    paint(p, now) {
      p.box(4, 10, 72, 3, '#8f2c2c');
      p.box(2, 13, 76, 6, '#d8402f');
      p.box(2, 18, 76, 1, '#8f2c2c');
      for (let x = 4; x < 78; x += 8) p.box(x, 13, Math.min(4, 78 - x), 5, '#f2603c');
      p.box(6, 19, 3, 50, '#7a4a2c');
      p.box(71, 19, 3, 50, '#7a4a2c');
      p.box(9, 19, 62, 30, '#ffd98a');
      p.dither(9, 19, 62, 4, '#f7b95c');
      for (const [index, digit] of now.digits.entries()) {
        const x = 11 + index * 15;
        const wave = step(now, 2, 1, index / 4);
        p.box(x, 19, 13, 23, '#22387a');
        p.box(x, 41 + wave, 13, 2, '#22387a');
        p.box(x, 19, 13, 1, '#fff3d6');
        p.digit(digit, x + 2, 23, '#fff3d6');
      }
      p.box(28, 42, 24, 8, '#c98f5c');
      p.box(2, 49, 76, 4, '#c98f5c');
      p.box(2, 49, 76, 1, '#f0bd84');
      p.box(6, 53, 68, 13, '#8f5a34');
      for (let x = 9; x < 72; x += 6) p.box(x, 55, 1, 10, '#6f4226');
      p.oval(34, 46, 6, 3, '#fdfdf6');
      p.box(28, 43, 13, 1, '#e8483c');
      p.oval(52, 46, 5, 3, '#3f8fe0');
      p.box(47, 43, 11, 1, '#ffe27a');
      for (let steam = 0; steam < 2; steam += 1) {
        const up = Math.floor(cycle(now, 2, steam / 2) * 6);
        p.box(33 + steam * 18 + (up % 2), 42 - up, 1, 2, '#ffffff');
        p.box(36 + steam * 16 - (up % 2), 43 - up, 1, 2, '#ffffff');
      }
      for (const x of [16, 58]) {
        p.oval(x + 3, 69, 7, 7, '#3a2a2a');
        p.oval(x + 3, 69, 5, 5, '#c98f5c');
        p.box(x + 3, 64, 1, 11, '#3a2a2a');
        p.box(x - 2, 69, 11, 1, '#3a2a2a');
      }
      p.box(34, 62, 12, 3, '#e8483c');
      p.box(35, 65, 2, 12, '#7a4a2c');
      p.box(43, 65, 2, 12, '#7a4a2c');
      const lamp = step(now, 4, 1);
      p.oval(7 + lamp, 28, 4, 5, '#ff7a4a');
      p.box(5 + lamp, 23, 5, 1, '#3a2a2a');
      p.box(5 + lamp, 33, 5, 1, '#3a2a2a');
      p.box(6 + lamp, 25, 2, 6, '#ffd98a');
    },
  },
  vending: {
    paint(p, now) {
      p.box(12, 2, 56, 73, '#3a86e8');
      p.box(12, 2, 56, 2, '#8fc4ff');
      p.box(64, 4, 4, 71, '#2560b4');
      p.box(15, 75, 8, 3, '#2b2f4f');
      p.box(57, 75, 8, 3, '#2b2f4f');
      p.box(13, 6, 52, 19, '#14183a');
      p.time(now.digits, 16, 8, '#6ff2c9', colon(now));
      p.box(15, 28, 34, 32, '#e8f7ff');
      p.dither(15, 28, 34, 3, '#bfe6ff');
      const colours = ['#e8483c', '#f7c63d', '#4fb35a', '#f2803c', '#8a6fd1', '#2fa3a0'];
      const chosen = Math.floor(now.time / 2) % 12;
      for (let can = 0; can < 12; can += 1) {
        const x = 17 + (can % 4) * 8;
        const y = 30 + Math.floor(can / 4) * 10;
        p.box(x, y, 5, 7, colours[(can * 5) % 6] ?? '#e8483c');
        p.box(x, y, 1, 7, '#ffffff');
        p.box(x + 1, y + 2, 4, 2, '#fff3d6');
        p.box(x, y + 8, 5, 1, can === chosen ? '#ff5b3f' : '#7a8fb8');
      }
      p.box(52, 30, 11, 7, '#14183a');
      p.box(54, 32, 2, 2, '#ffe27a');
      p.box(59, 32, 2, 2, '#ffe27a');
      p.box(55, 35, 5, 1, '#ffe27a');
      p.box(53, 41, 9, 2, '#c9d3e8');
      p.box(55, 46, 5, 5, '#f7c63d');
      p.box(57, 47, 1, 3, '#a87a10');
      p.box(17, 63, 30, 9, '#14183a');
      p.box(17, 63, 30, 2, '#0c0f26');
      p.box(24, 67, 8, 4, '#e8483c');
      p.box(24, 67, 8, 1, '#ff9a8a');
    },
    glow(p, now) {
      const turn = cycle(now, 4) * Math.PI * 2;
      const x = 40 + Math.cos(turn) * 33;
      const y = 18 + Math.sin(turn * 2) * 12;
      const open = cycle(now, 0.5) > 0.5 ? 2 : 1;
      p.box(x - open, y, open, 2, '#f7e6c0');
      p.box(x + 1, y, open, 2, '#f7e6c0');
      p.box(x, y, 1, 3, '#8a6a4a');
    },
  },
  robot: {
    paint(p, now) {
      const bob = step(now, 2, 1);
      p.box(39, 4 + bob, 2, 4, '#8f9ab0');
      p.box(38, 2 + bob, 4, 3, now.second % 2 ? '#ff5b3f' : '#a83a2f');
      p.box(8, 8 + bob, 64, 31, '#8bd450');
      p.box(8, 8 + bob, 64, 2, '#c9f28f');
      p.box(69, 10 + bob, 3, 29, '#5da030');
      p.box(11, 12 + bob, 57, 22, '#16261f');
      p.time(now.digits, 17, 15 + bob, '#9dff6f', colon(now));
      p.box(5, 18 + bob, 3, 10, '#5a6a80');
      p.box(72, 18 + bob, 3, 10, '#5a6a80');
      p.box(33, 39 + bob, 14, 3, '#5a6a80');
      p.box(12, 42, 40, 21, '#8bd450');
      p.box(12, 42, 40, 1, '#c9f28f');
      p.box(49, 43, 3, 20, '#5da030');
      p.box(17, 46, 15, 8, '#5da030');
      p.box(19, 48, 3, 2, '#ff5b3f');
      p.box(24, 48, 3, 2, '#ffe27a');
      p.sprite(['.r.r.', 'rrrrr', 'rrrrr', '.rrr.', '..r..'], 38, 46, { r: '#ff6f8f' });
      p.box(16, 63, 10, 9, '#5a6a80');
      p.box(38, 63, 10, 9, '#5a6a80');
      p.box(13, 71, 15, 5, '#39445c');
      p.box(36, 71, 15, 5, '#39445c');
      p.box(6, 44, 6, 4, '#5a6a80');
      p.box(4, 46, 4, 12, '#5a6a80');
      p.box(52, 46, 6, 4, '#5a6a80');
      p.box(57, 44, 11, 8, '#3f8fe0');
      p.box(57, 44, 11, 1, '#8fc4ff');
      p.box(68, 47, 3, 2, '#3f8fe0');
      p.box(71, 45, 3, 3, '#3f8fe0');
      p.box(62, 67, 14, 9, '#d9734a');
      p.box(61, 65, 16, 3, '#f09a6c');
      const lean = step(now, 4, 1);
      p.box(67, 58, 2, 7, '#4f9d4a');
      p.oval(64 + lean, 61, 2, 1, '#6fc25a');
      p.oval(71 + lean, 62, 2, 1, '#6fc25a');
      p.oval(67 + lean, 56, 3, 2, '#ffc23d');
      p.box(67 + lean, 56, 1, 1, '#a85f1a');
    },
    glow(p, now) {
      for (let drop = 0; drop < 3; drop += 1)
        p.box(74 + (drop % 2), 48 + Math.floor(cycle(now, 1, drop / 3) * 16), 1, 2, '#7fc4f7');
    },
  },
  tram: {
    paint(p, now) {
      const spark = Math.floor(cycle(now, 4) * 16) === 5;
      p.box(0, 3, 80, 1, '#5a6a80');
      p.box(30, 6, 20, 1, '#39445c');
      p.box(34, 4, 12, 2, '#39445c');
      p.box(36, 7, 2, 5, '#39445c');
      p.box(43, 7, 2, 5, '#39445c');
      if (spark) p.sprite(['y.y', '.y.', 'y.y'], 39, 1, { y: '#fff3a0' });
      p.box(7, 12, 66, 3, '#e8ddc0');
      p.box(4, 15, 72, 51, '#2fa36b');
      p.box(4, 15, 72, 1, '#7fe0a8');
      p.box(73, 16, 3, 50, '#1f7a4c');
      p.box(11, 17, 58, 19, '#1b1a2e');
      p.time(now.digits, 17, 19, '#ffb53d', colon(now));
      for (const x of [7, 57]) {
        p.box(x, 39, 16, 15, '#a8e0f2');
        p.box(x, 39, 16, 1, '#e8fbff');
        p.box(x + 1, 40, 3, 8, '#e8fbff');
      }
      p.box(26, 38, 28, 28, '#f6efd9');
      p.box(28, 39, 24, 27, '#ffe7a8');
      p.box(28, 39, 5, 27, '#7fc0d8');
      p.box(47, 39, 5, 27, '#7fc0d8');
      p.box(33, 39, 1, 27, '#1f7a4c');
      p.box(46, 39, 1, 27, '#1f7a4c');
      p.box(4, 57, 22, 3, '#f6efd9');
      p.box(54, 57, 22, 3, '#f6efd9');
      p.oval(13, 49, 3, 3, '#f7c9a0');
      p.box(9, 51, 9, 3, '#3f5fb0');
      p.box(10, 45, 7, 2, '#22305a');
      const wave = cycle(now, 2) > 0.5 ? 0 : 2;
      p.oval(66, 49, 3, 3, '#e0a070');
      p.box(62, 51, 9, 3, '#e8483c');
      p.box(70, 44 + wave, 2, 6 - wave, '#e0a070');
      p.oval(40, 52, 3, 3, '#f7c9a0');
      p.box(37, 55, 7, 9, '#8a6fd1');
      p.box(37, 49, 7, 2, '#5a3a2a');
      p.box(2, 66, 76, 4, '#39445c');
      for (const x of [15, 25, 54, 64]) {
        p.oval(x, 71, 4, 4, '#22283a');
        p.box(x, 70, 1, 2, '#a8b3c9');
      }
      p.box(0, 76, 80, 2, '#8f9ab0');
    },
  },
  dungeon: {
    paint(p, now) {
      p.box(3, 4, 74, 73, '#4a3f6b');
      for (let row = 0; row < 12; row += 1) {
        for (let stone = -1; stone < 8; stone += 1) {
          const x = Math.max(4, 4 + stone * 10 + (row % 2) * 5);
          const right = Math.min(76, 4 + stone * 10 + (row % 2) * 5 + 9);
          if (right <= x) continue;
          p.box(x, 5 + row * 5, right - x, 4, (stone + row * 3) % 5 ? '#6b5d94' : '#7a6ca6');
          p.box(x, 5 + row * 5, right - x, 1, '#8f80bd');
        }
      }
      p.box(11, 13, 58, 21, '#2c2447');
      p.box(11, 33, 58, 1, '#9a8cc9');
      p.time(now.digits, 17, 16, '#ffcf6a', colon(now));
      for (const x of [12, 65]) {
        const flame = Math.floor(cycle(now, 0.5, x / 100) * 3);
        p.oval(x + 1, 42, 6, 6, '#8f6a8c');
        p.box(x, 45, 3, 7, '#8a5a34');
        p.box(x - 1, 44, 5, 2, '#3a2a2a');
        p.oval(x + 1, 41, 2, 3, '#f2803c');
        p.box(x + 1, 37 + (flame % 2), 1, 4, '#f2803c');
        p.oval(x + 1, 42, 1, 1, '#ffe27a');
      }
      p.box(3, 64, 74, 13, '#8f7f6a');
      p.box(3, 64, 74, 1, '#c2b08c');
      for (let x = 5; x < 76; x += 12) p.box(x, 70, 11, 1, '#6f6152');
      p.box(51, 53, 19, 14, '#a8623a');
      p.box(51, 53, 19, 4, '#c98048');
      p.box(51, 57, 19, 1, '#5a3020');
      p.box(58, 55, 5, 6, '#f7c63d');
      p.box(60, 58, 1, 2, '#5a3020');
      for (const [x, colour] of [
        [53, '#ff6f8f'],
        [57, '#6fe3ff'],
        [64, '#9dff6f'],
      ] as const)
        p.box(x, 51, 3, 2, colour);
      const x = 20 + step(now, 4, 7);
      const squash = step(now, 1, 1);
      p.oval(x, 65 - squash, 9 + squash, 7 + squash, '#4fc28a');
      p.oval(x, 68, 9 + squash, 3, '#2f9a68');
      p.oval(x - 4, 61 - squash, 2, 1, '#bff7d8');
      p.box(x - 3, 64 - squash, 2, 3, '#1e1532');
      p.box(x + 3, 64 - squash, 2, 3, '#1e1532');
      p.box(x + 11, 49, 2, 17, '#c98f5c');
      p.box(x + 9, 66, 6, 4, '#ffe27a');
    },
  },
};

let pixels: Pixels | null = null;

export default createClock({
  id: 'pixelScene',
  name: 'Pixel scene',
  kind: 'digital',
  fps: 12,
  defaultParams: { scene: 'lighthouse' },
  paint({ ctx }, now, values) {
    const scene = variantOf(scenes, values.scene);
    pixels ??= new Pixels();
    pixels.clear();
    scene.paint(pixels, now);
    if (!scene.full) pixels.outline();
    scene.glow?.(pixels, now);
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(pixels.canvas, 0, 0, EDGE, EDGE);
  },
});
