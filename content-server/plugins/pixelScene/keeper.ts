import { between } from '../kit/act';
import { APART, sinceOf } from '../kit/occasion';
import type { Pixels } from '../kit/pixels';
import type { Moment } from '../kit/time';

const KEEPER = [
  '..kkkkk..',
  '.kyyyyyk.',
  'kyyyyyyyk',
  'kkfffffkk',
  '.kfefefk.',
  '.kwwwwwk.',
  'kyywwwyyk',
  'kyyyyyyyk',
  'kyyyyyyyk',
  '.kbbkbbk.',
] as const;
const HAT = ['..kkkkk..', '.kyyyyyk.', 'kyyyyyyyk'] as const;
const COIN = ['.kkk.', 'kcCck', 'kcCck', 'kcCck', '.kkk.'] as const;
const COLOURS = {
  k: '#1e1532',
  y: '#ffd23d',
  f: '#f2c094',
  e: '#1e1532',
  w: '#ffffff',
  b: '#3a4a88',
  c: '#f7b733',
  C: '#fff3b0',
} as const;

/** Where he stands at his door, and where the ground ends. */
const [DOOR, GROUND] = [41, 50] as const;
/** Coins in the air, and the second in which he has each. */
const COINS = [
  [31, 33, 1.35],
  [22, 31, 2.05],
  [14, 35, 2.35],
] as const;

/** Jumps to the left: from when to when, from where to where, and how high. */
const JUMPS = [
  [1, 1.65, 37, 28, 11],
  [1.75, 2.75, 28, 9, 14],
] as const;
/** Behind the last coin there is no level two. */
const [SPLASH, BACK] = [2.75, 3.7] as const;

function placeAt(second: number): readonly [x: number, y: number] {
  for (const [from, to, start, end, high] of JUMPS) {
    if (second < from || second >= to) continue;
    const share = (second - from) / (to - from);
    return [start + (end - start) * share, GROUND - 4 * share * (1 - share) * high];
  }
  return [second < 1 ? DOOR - 4 * between(second, 0.4, 0.9) : second < BACK ? 28 : DOOR, GROUND];
}

/** The keeper steps out for three coins. What the beam has saved isn't lost when he is. */
export function playLevel(p: Pixels, now: Moment): void {
  const second = sinceOf(now, 123, 6, APART);
  if (second === 0) return;
  const isBlink = Math.floor(second * 12) % 2 === 0;
  for (const [x, y, taken] of COINS) {
    if (second < taken && (second > 0.5 || isBlink))
      p.sprite(COIN, x - 2, y - Math.round(Math.sin(second * 6 + x)), COLOURS);
    const age = Math.floor((second - taken) * 10);
    if (age >= 0 && age < 4)
      for (const [dx, dy] of [
        [-1, 0],
        [1, 0],
        [0, -1],
        [0, 1],
      ] as const)
        p.box(x + dx * (age + 1), y + 2 + dy * (age + 1), 1, 1, '#fff3b0');
  }
  const drops = Math.floor((second - SPLASH) * 10);
  if (drops >= 0 && drops < 7)
    for (const side of [-4, -2, 0, 2, 4]) {
      const up = Math.round((7 - Math.abs(side)) * Math.sin(((drops + 1) / 8) * Math.PI));
      p.box(10 + side + Math.sign(side) * (drops >> 1), 52 - up, 2, 2, side % 4 ? '#ffffff' : '#4a83c9');
    }
  if (second > SPLASH + 0.3 && second < BACK + 0.2)
    p.sprite(HAT, 6, 51 - Math.round(Math.sin(second * 8) * 0.7), COLOURS);
  const isThere = second > 0.4 && (second < SPLASH || (second > BACK && (second > 4.6 || isBlink))) && second < 5.6;
  if (!isThere) return;
  const [x, y] = placeAt(second);
  const step = second < 1 && isBlink ? 1 : 0;
  p.within(0, 0, 80, 54, () => p.sprite(KEEPER, x - 4, Math.round(y) - 9 - step, COLOURS));
}
