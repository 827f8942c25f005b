/*
 * Paints a robot that shows the time on the display in its head while it waters a potted plant.
 * `still` holds the body and the pot, `live` the moving parts, `lit` the display, the lamp and the
 * heart, and `front` the drops. `beat` drives the can and the lids that hide the change of
 * numerals, while the seconds from `snailAt` drive the foot, the alarm and the pause in pouring.
 * Nothing is remembered between frames, so `live` and `lit` have to work out the same `bob`, or
 * the display would slide about on the head.
 */
import { between, swell } from '../kit/act';
import { cycle } from '../kit/time';
import { writeTime } from './numerals';
import { type Scene, step } from './scene';
import { drawSnail, footAt, isAlarm, snailAt } from './snail';

const INK = '#9dff6f';

/** A shut eye that smiles. */
const LASHES = ['..lllll..', '.lllllll.', 'lll...lll', 'll.....ll'];

/** How far the lids over the display are shut: one long blink for the new minute, then a short one. */
const shutAt = (beat: number): number =>
  between(beat, -0.05, 0.35) - between(beat, 0.55, 0.95) + swell(beat, 1.4, 1.8) * 0.6;

export const robot: Scene = {
  still(p) {
    p.box(12, 42, 40, 21, '#8bd450');
    p.box(12, 42, 40, 1, '#c9f28f');
    p.box(49, 43, 3, 20, '#5da030');
    p.box(17, 46, 15, 8, '#5da030');
    p.box(16, 63, 10, 9, '#5a6a80');
    p.box(13, 71, 15, 5, '#39445c');
    p.box(6, 44, 6, 4, '#5a6a80');
    p.box(4, 46, 4, 12, '#5a6a80');
    p.box(62, 67, 14, 9, '#d9734a');
    p.box(61, 65, 16, 3, '#f09a6c');
  },
  live(p, now, beat, dark) {
    const bob = step(now, 2, 1);
    const snail = snailAt(now);
    if (snail > 0) drawSnail(p, snail);
    const foot = footAt(snail);
    // The snail is drawn before this leg, so the foot covers it. The leg loses as many rows as the
    // shoe rises: with `foot` at 4 it fills rows 63 to 67 and the shoe starts at row 67, so no gap
    // opens between them.
    p.box(38, 63, 10, 9 - foot, '#5a6a80');
    p.box(36, 71 - foot, 15, 5, '#39445c');
    p.box(39, 4 + bob, 2, 4, '#8f9ab0');
    p.box(8, 8 + bob, 64, 31, '#8bd450');
    p.box(8, 8 + bob, 64, 2, '#c9f28f');
    p.box(69, 10 + bob, 3, 29, '#5da030');
    p.box(5, 18 + bob, 3, 10, '#5a6a80');
    p.box(72, 18 + bob, 3, 10, '#5a6a80');
    p.box(33, 39 + bob, 14, 3, '#5a6a80');
    // It tips the can further for the new minute.
    const tip = Math.round(swell(beat, -1, 2.6) * 2);
    p.box(52, 46, 6, 4, '#5a6a80');
    p.box(57, 44, 11, 8, '#3f8fe0');
    p.box(57, 44, 11, 1, '#8fc4ff');
    p.box(68, 47 + tip, 3, 2, '#3f8fe0');
    p.box(71, 45 + tip, 3, 3, '#3f8fe0');
    // The plant grows for an hour, and closes its flower at night.
    const high = 3 + Math.floor(now.minute / 12);
    const lean = step(now, 4, 1);
    // `high` goes from 3 to 7 within the hour, and the stalk keeps its lower end on the rim at row
    // 65. The first leaf comes at minute 24, the second at minute 36.
    p.box(68, 65 - high, 2, high, '#4f9d4a');
    if (high > 4) p.oval(66 + lean, 63, 2, 1, '#6fc25a');
    if (high > 5) p.oval(71 + lean, 62, 2, 1, '#6fc25a');
    const perk = Math.round(swell(beat, 0.6, 1.8));
    p.oval(68 + lean, 64 - high - perk, dark > 0.5 ? 1 : 3, 2, '#ffc23d');
    p.box(68 + lean, 64 - high - perk, 1, 1, '#a85f1a');
  },
  lamps: [
    [40, 24, 52],
    [68, 62, 22],
  ],
  lit(p, now, beat) {
    const bob = step(now, 2, 1);
    const snail = snailAt(now);
    const isAlarmed = isAlarm(snail);
    const isAwake = beat < 3 || isAlarmed ? cycle(now, 0.5) < 0.5 : now.second % 2 === 1;
    p.box(38, 2 + bob, 4, 3, isAwake ? '#ff5b3f' : '#a83a2f');
    if (isAlarmed && isAwake)
      for (const side of [-1, 1]) {
        p.box(39 + side * 5, 4 + bob, 2, 1, '#ff5b3f');
        p.box(40 + side * 6, 2 + bob, 1, 1, '#ff5b3f');
      }
    p.box(11, 12 + bob, 57, 23, '#16261f');
    // The swap at 0.45 falls between 0.35 and 0.55, while `shutAt` holds the lids closed. The time
    // has to be drawn before the lids, or the swap would be seen.
    writeTime(p, now, 17, 15 + bob, INK, ({ old, fresh, x, y }) => p.digit(beat < 0.45 ? old : fresh, x, y, INK));
    const lid = Math.round(shutAt(beat) * 12);
    if (lid > 0) {
      p.box(11, 12 + bob, 57, lid, '#74bb3e');
      p.box(11, 11 + bob + lid, 57, 1, '#3f7a22');
      p.box(11, 35 + bob - lid, 57, lid, '#74bb3e');
      if (lid > 10) for (const x of [24, 46]) p.sprite(LASHES, x, 21 + bob, { l: '#2f5c18' });
    }
    p.box(19, 48, 3, 2, '#ff5b3f');
    p.box(24, 48, 3, 2, '#ffe27a');
    // All is well again.
    const heart = (snail > 4.4 && cycle(now, 0.5) < 0.5) || (beat > 0.9 && beat < 3 && cycle(now, 0.5) < 0.5);
    if (heart) p.sprite(['.rr.rr.', 'rrrrrrr', 'rrrrrrr', '.rrrrr.', '..rrr..', '...r...'], 37, 46, { r: '#ff8fa8' });
    else p.sprite(['.r.r.', 'rrrrr', 'rrrrr', '.rrr.', '..r..'], 38, 46, { r: '#ff6f8f' });
  },
  front(p, now, beat) {
    // It forgets to pour.
    if (isAlarm(snailAt(now))) return;
    const drops = beat > -1 && beat < 2.6 ? 5 : 3;
    // The phase `drop / drops` spreads the drops evenly over the second. They start at row 50,
    // below the spout, and the lowest one ends just above the rim at row 65.
    for (let drop = 0; drop < drops; drop += 1)
      p.box(73 + (drop % 3), 50 + Math.floor(cycle(now, 1, drop / drops) * 14), 1, 2, '#7fc4f7');
  },
};
