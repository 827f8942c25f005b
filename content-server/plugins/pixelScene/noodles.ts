/*
 * Paints a noodle stand whose four cloth flaps carry the digits of the time, with a cook who lifts
 * the flaps that change. `beat` leads the cook to the last flap and lifts the cloth, and his arm
 * rises by the same swell as the flaps. Apart from that, `hoverAt` now and then folds the wheels
 * and raises the stand; `live` takes the wheels from it, `lift` the height and `front` the flames.
 * All of it is computed anew from the moment, so these methods agree without sharing any state.
 */
import { between, changeOf, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { sinceOf } from '../kit/occasion';
import type { Pixels } from '../kit/pixels';
import { cycle, type Moment } from '../kit/time';
import { type Scene, step } from './scene';

const INK = '#1e1532';

/** Where the flaps hang, and the counter stands. */
const [FLAPS, COUNTER] = [14, 52] as const;
/**
 * A flap is 13 wide, so the pairs stand a pixel apart and leave 36 to 44 free in the middle for
 * the lanterns.
 */
const FLAP_PLACES = [9, 23, 44, 58] as const;

const BOWL = [
  '...n..nn..n..',
  '.kknnnnnnnkk.',
  'krrrrrrrrrrrk',
  'kwwwwwwwwwwwk',
  '.kwwwwwwwwwk.',
  '..kwwwwwwwk..',
  '...kkkkkkk...',
] as const;
const BOWLS = [
  [15, '#fdfdf6', '#e8483c'],
  [52, '#4f9fe8', '#fdfdf6'],
] as const;

/** The three thousand in its name isn't for nothing: how far its wheels are folded, and how high it hovers. */
function hoverAt(now: Moment): { readonly fold: number; readonly high: number } {
  // Off its occasion this gives 0, and so do fold and height. On it the order matters: the wheels
  // are folded by 0.9, the stand rises from 1, is down at 4.6, and the wheels come out from 4.7.
  // The last swell lets it dip by a pixel on landing.
  const second = sinceOf(now, 163, 5.6, 53);
  const up = between(second, 1, 1.9) - between(second, 4.2, 4.6);
  return {
    fold: between(second, 0.2, 0.9) - between(second, 4.7, 5.3),
    high: Math.round(up * (3.5 + Math.sin(second * 5) * 0.7) - swell(second, 4.6, 4.9)),
  };
}

/** The cook is always somewhere behind the counter; for the new minute he goes to its flap. */
function cookAt(now: Moment, beat: number): number {
  const places = [31, 41, 50, 36, 46] as const;
  const turn = Math.floor(now.time / 6);
  // The turn is the seed, so the place he leaves is the very one he reached a turn ago. He needs
  // no memory and doesn't jump when the turn changes.
  const [from, to] = [turn - 1, turn].map((each) => places[Math.floor(chance(each)() * places.length)] ?? 40) as [
    number,
    number,
  ];
  // He walks for the first 1.4 seconds of six and then stands.
  const own = from + (to - from) * between(now.time % 6, 0, 1.4);
  // Beside the last flap from beat -0.6 to 1.6, whatever his own way says. At 58 his arm, 6 to the
  // right, is in the middle of that flap.
  const called = between(beat, -1.8, -0.6) - between(beat, 1.6, 2.8);
  return Math.round(own + (58 - own) * called);
}

function drawCook(p: Pixels, now: Moment, beat: number): void {
  const x = cookAt(now, beat);
  // He counts as moving if he stood elsewhere 0.2 seconds ago; only then does he bob by a pixel.
  const isMoving = x !== cookAt({ ...now, time: now.time - 0.2 }, beat);
  const y = 45 - (isMoving && cycle(now, 0.5) < 0.5 ? 1 : 0);
  const lift = swell(beat, -0.05, 1);
  p.box(x - 8, y + 5, 17, COUNTER - y - 5, '#fdfdf6');
  p.box(x - 1, y + 6, 3, COUNTER - y - 6, '#d8402f');
  p.oval(x, y, 6, 6, '#f2c094');
  p.box(x - 6, y - 8, 13, 5, '#fdfdf6');
  p.box(x - 6, y - 4, 13, 1, '#e8483c');
  const isShut = now.time % 3.7 < 0.15;
  const look = lift > 0 ? -1 : 0;
  for (const eye of [-3, 2]) p.box(x + eye, y - 1 + look + (isShut ? 1 : 0), 2, isShut ? 1 : 2, INK);
  p.box(x - 2, y + 3, 5, 1, '#b5503c');
  for (const corner of [-3, 3]) p.box(x + corner, y + 2, 1, 1, '#b5503c');
  // Top and length change by the same amount, so the hand rises while the lower end stays at 50:
  // at full lift the arm goes from 20 to 50.
  if (lift > 0) p.box(x + 6, 38 - Math.round(lift * 18), 3, 12 + Math.round(lift * 18), '#f2c094');
}

export const noodles: Scene = {
  still(p) {
    p.box(4, 6, 72, 3, '#8f2c2c');
    p.box(2, 9, 76, 5, '#d8402f');
    p.box(2, 13, 76, 1, '#8f2c2c');
    // The last stripe starts at 76 and is cut to 2, or it would stick out of the awning.
    for (let x = 4; x < 78; x += 8) p.box(x, 9, Math.min(4, 78 - x), 4, '#f2603c');
    p.box(6, 14, 3, 50, '#7a4a2c');
    p.box(71, 14, 3, 50, '#7a4a2c');
    p.box(9, 14, 62, 38, '#f2b866');
    p.dither(9, 14, 62, 4, '#c98a4c');
    p.box(2, COUNTER, 76, 4, '#c98f5c');
    p.box(2, COUNTER, 76, 1, '#f0bd84');
    p.box(6, 56, 68, 10, '#8f5a34');
    for (let x = 9; x < 72; x += 6) p.box(x, 58, 1, 7, '#6f4226');
  },
  live(p, now) {
    const { fold } = hoverAt(now);
    // Folded, a wheel is seen almost from the edge: its half height shrinks from 7 to 2 and it
    // sinks by one. The spokes go early, at 0.4, before they would stick out.
    const [tall, low] = [7 - fold * 5, 69 + fold];
    for (const x of [19, 61]) {
      p.oval(x, low, 7, tall, '#3a2a2a');
      p.oval(x, low, 5, Math.max(0, tall - 2), '#c98f5c');
      if (fold < 0.4) {
        p.box(x, 64, 1, 11, '#3a2a2a');
        p.box(x - 5, 69, 11, 1, '#3a2a2a');
      }
    }
    // One stool; it comes along.
    p.box(34, 63, 12, 3, '#e8483c');
    p.box(35, 66, 2, 11, '#7a4a2c');
    p.box(43, 66, 2, 11, '#7a4a2c');
  },
  lamps: [
    [40, 36, 56],
    [6, 43, 22],
  ],
  lift: (now) => hoverAt(now).high,
  lit(p, now, beat, dark) {
    if (dark > 0.3) p.box(9, 14, 62, 38, '#ffd98a');
    // The cook comes before the flaps, so that they hang in front of him.
    drawCook(p, now, beat);
    for (const index of now.digits.keys()) {
      const x = FLAP_PLACES[index] ?? 9;
      const change = changeOf(now, index);
      const lift = change ? swell(beat, -0.05, 1) : 0;
      // Before it is lifted the flap bulges, and afterwards it swings out.
      const wave =
        step(now, 2, 1, index / 4) +
        (change && !lift ? Math.round(Math.sin(beat * 9) * (beat < 0 ? beat + 2 : 3 - beat)) : 0);
      // From 22 rows down to 4 at full lift.
      const long = Math.round(22 - lift * 18);
      p.box(x, FLAPS, 13, long, '#22387a');
      p.box(x, FLAPS - 1 + long + Math.max(0, wave), 13, 2, '#22387a');
      if (lift) p.box(x - 1, FLAPS - 1 + long, 15, 3, '#3a56a8');
      p.box(x, FLAPS, 13, 1, '#fff3d6');
      // The digit is exchanged near the top of the lift. The flap is then about 4 long and the
      // clip below leaves 3 rows, while the digit starts in the fourth, so nobody sees it change.
      const digit = change ? (beat < 0.5 ? change.old : change.fresh) : (now.digits[index] ?? 0);
      p.within(x, FLAPS, 13, long - 1, () => p.digit(digit, x + 2, FLAPS + 3, '#fff3d6'));
    }
    // Two little lanterns part the hours from the minutes.
    p.box(40, FLAPS, 1, 14, '#7a4a2c');
    for (const y of [20, 27]) p.box(39, y, 3, 4, '#d8402f');
    for (const [index, [x, clay, rim]] of BOWLS.entries()) {
      // The bowl has seven rows and so stands exactly on the counter.
      p.sprite(BOWL, x, COUNTER - 7, { k: INK, n: '#ffd75e', r: rim, w: clay });
      // Chopsticks wait in the one, an egg swims in the other.
      if (index === 0) for (const stick of [0, 2]) p.box(x + 8 + stick, COUNTER - 10, 1, 4, '#a8623a');
      else {
        p.box(x + 3, COUNTER - 7, 4, 2, '#fdfdf6');
        p.box(x + 4, COUNTER - 7, 2, 1, '#f29a2e');
      }
      // The steam climbs six steps in two seconds and sways by a pixel; the second bowl is half a
      // round behind the first.
      const rise = Math.floor(cycle(now, 2, index / 2) * 6);
      p.box(x + 5 + (rise % 2), COUNTER - 10 - rise, 1, 2, '#ffffff');
    }
    const lamp = step(now, 4, 1);
    // The cord hangs still and only the lantern below it sways.
    p.box(6, 32, 1, 6, '#3a2a2a');
    p.oval(6 + lamp, 43, 3, 4, dark > 0.3 ? '#ff7a4a' : '#c23b2e');
    p.box(5 + lamp, 38, 3, 1, '#3a2a2a');
    p.box(5 + lamp, 48, 3, 1, '#3a2a2a');
    p.box(5 + lamp, 41, 2, 5, dark > 0.3 ? '#fff0b8' : '#e8705a');
  },
  front(p, now) {
    const { fold, high } = hoverAt(now);
    // No flames until the wheels are nearly folded, which also keeps them away outside the
    // occasion.
    if (fold < 0.9) return;
    for (const x of [19, 61]) {
      // 3 or 4 long on the ground and 5 or 6 in the air. The longest starts at row 74 and so just
      // reaches the lower edge of the 80 rows.
      const flame = 3 + Math.floor(cycle(now, 0.25) * 2) + (high > 1 ? 2 : 0);
      p.box(x - 4, 73, 9, 1, '#ffffff');
      p.box(x - 4, 74, 9, Math.min(5, flame - 1), '#6fe3ff');
      p.box(x - 2, 74, 5, Math.min(6, flame), '#c9f7ff');
    }
  },
};
