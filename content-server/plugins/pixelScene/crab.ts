/*
 * Shows a crab on the sand that holds up a sign with the time, next to a bucket through which the
 * numerals are exchanged. The body is drawn first and the numerals later, in separate calls, and
 * both take their sway from places, which keeps the digits on the sign. On the beat an old numeral
 * hops into the bucket, a fresh one hops out and water splashes. Now and then a second bucket
 * peeps out, and the crab falls for it.
 */
import { between, swell } from '../kit/act';
import { APART, sinceOf } from '../kit/occasion';
import type { Pixels } from '../kit/pixels';
import { cycle, type Moment } from '../kit/time';
import { type Numeral, writeTime } from './numerals';
import { type Scene, step } from './scene';

const INK = '#a8201f';

/** The mouth of the bucket. */
const [MOUTH, RIM] = [64, 51];

/** The other bucket, and whose claws hold it up. */
const OTHER = [
  '..wwwww..',
  '.w.....w.',
  '.RRRRRRR.',
  '.rrrrrrd.',
  '.rrrrrrd.',
  '.rrrrrrd.',
  '.rrrrrrd.',
  'oorrrrdoo',
  'oo.....oo',
  '.o.....o.',
  '.o.....o.',
] as const;
const OTHER_COLOURS = { w: '#fdfdf6', R: '#ff9a80', r: '#e8344f', d: '#a81f3f', o: '#f2803c' } as const;

/** How far the other bucket looks out of this one, and the second of its visit. */
function otherAt(now: Moment): { readonly up: number; readonly second: number } {
  // Peeps out halfway, waits, comes up fully by 1.6 and is gone at 4.1. Outside a visit second is
  // 0, and so is up.
  const second = sinceOf(now, 136, 4.6, APART);
  return {
    up: between(second, 0.2, 0.6) * 0.5 + between(second, 1.3, 1.6) * 0.5 - between(second, 3.9, 4.1),
    second,
  };
}

const places = (now: Moment) => ({ x: step(now, 4, 4), claw: step(now, 2, 1) });

function drawBucket(p: Pixels): void {
  p.box(63, 52, 12, 14, '#3f8fe0');
  p.box(63, 52, 12, 2, '#7fbcf7');
  p.box(72, 54, 3, 12, '#2a66b4');
}

export const crab: Scene = {
  still(p) {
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
    p.box(65, 49, 8, 1, '#fdfdf6');
    p.box(64, 50, 1, 2, '#fdfdf6');
    p.box(73, 50, 1, 2, '#fdfdf6');
    drawBucket(p);
  },
  live(p, now, beat) {
    const { x, claw } = places(now);
    // It looks at the bucket while the numerals change places.
    const glance = between(beat, -1.8, -1.4) - between(beat, 1.4, 1.8);
    const other = otherAt(now);
    // The crab notices after the first peep, and its hearts go when the other bucket has sunk.
    const wants = other.second > 0.9 && other.up > 0;
    // Two short lifts of the claws by up to 2 pixels, one around the beat and one as the fresh
    // numerals land.
    const snap = Math.round(swell(beat, -0.4, 0.3) * 2 + swell(beat, 0.8, 1.4) * 2);
    const sign = 8 - claw;
    p.box(9 + x, sign, 59, 25, '#a8673a');
    p.box(9 + x, sign, 59, 1, '#d99a5f');
    p.box(11 + x, sign + 2, 55, 21, '#fff3d6');
    for (const side of [-1, 1]) {
      const arm = 38 + x + side * 19;
      p.box(arm - 2, 38 - claw, 5, 16, '#d8402f');
      p.oval(arm, 38 - claw - snap, 6, 5, '#f2603c');
      p.box(arm - 1, 33 - claw - snap, 3, 5, '#a8673a');
      p.oval(arm - 3, 36 - claw - snap, 1, 2, '#ff9a70');
    }
    for (const side of [-1, 1]) {
      for (let leg = 0; leg < 3; leg += 1) {
        // Shortens a leg by a pixel for half of its cycle; the offsets keep the legs from tapping
        // together.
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
      // The other bucket! It has eyes for nothing else.
      if (wants) p.sprite(['.h.h.', 'hhhhh', 'hhhhh', '.hhh.', '..h..'], 36 + x + side * 7, 37, { h: '#e8284f' });
      else p.box(38 + x + side * 7 + (glance > 0.5 ? 2 : claw), 38 + (glance > 0.5 ? 1 : 0), 2, 3, '#1e1532');
    }
    p.box(34 + x, 56, 9, 1, '#7a1f22');
    p.box(33 + x, 55, 1, 1, '#7a1f22');
    p.box(43 + x, 55, 1, 1, '#7a1f22');
    if (glance > 0.5 || wants) p.box(36 + x, 57, 5, 2, '#7a1f22');
    if (other.up > 0) {
      const duck = other.second > 2.4 && other.second < 2.6 ? 1 : 0;
      // At half height the sprite starts at 53 - 6 = 47, fully out at 42, where ten of its eleven
      // rows show above the bucket.
      p.within(0, 0, 80, 54, () => p.sprite(OTHER, 64, 53 - Math.round(other.up * 11) + duck, OTHER_COLOURS));
    }
    // The still picture has it too, but it must be drawn again to cover the crab and whatever is
    // rising out of it.
    drawBucket(p);
  },
  lamps: [[38, 24, 62]],
  lit(p, now, beat, dark) {
    const { x, claw } = places(now);
    if (dark > 0.3) for (const corner of [9, 65]) p.box(corner + x, 6 - claw, 3, 3, '#ffe27a');
    /** Where a numeral is on its way between the sign and the bucket. */
    const fly = (digit: number, { x: left, y }: Numeral, share: number) => {
      // A share of 0 is on the sign, 1 is in the bucket, and the sine makes the hop. From left 16
      // and y 12, a share of 0.5 gives 12 + 20.5 - 12 = 20.5 and 40.5 across, rounded to 21 and
      // 41.
      const top = y + (RIM + 2 - y) * share - Math.sin(share * Math.PI) * 12;
      const at = [Math.round(left + (MOUTH + 1 - left) * share), Math.round(Math.max(2, top))] as const;
      // Nothing shows below the rim, so at a share of 1 the numeral has vanished into the bucket.
      p.within(0, 0, 80, RIM + 1, () => {
        p.box(at[0] - 1, at[1] - 1, 11, 19, '#fff3d6');
        p.digit(digit, ...at, INK);
      });
    };
    writeTime(p, now, 16 + x, 12 - claw, INK, (numeral) => {
      // Both ways use the same path; the fresh numeral runs it backwards, starting at 0.5 when the
      // old one is in.
      if (beat < 0.5) fly(numeral.old, numeral, between(beat, 0, 0.5));
      else fly(numeral.fresh, numeral, 1 - between(beat, 0.5, 1.05));
    });
  },
  front(p, _, beat) {
    // Begins shortly before the old numeral is under and lasts while the fresh one comes out.
    const splash = swell(beat, 0.35, 1);
    if (!splash) return;
    for (const [side, high] of [
      [-3, 5],
      [2, 8],
      [7, 9],
      [13, 4],
    ] as const)
      p.box(MOUTH + side, RIM - high * splash, 1, 2, '#9fd8f7');
  },
};
