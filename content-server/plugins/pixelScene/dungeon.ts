/*
 * Paints a dungeon wall whose dark panel carries the time, with a slime that rewrites the numerals
 * and a chest that now and then opens. Nothing is kept between frames: every place is worked out
 * from `now` and `beat`, where beat 0 is the change of the minute. `live` and `lit` both ask
 * `slimeAt` and `mimicAt` with the same moment, so the mop, the slime, the lid and the gems agree.
 * The chest also reaches into `slimeAt`, since its `caught` draws the slime away from its stroll.
 */
import { between, changeOf, REST, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { cycle, type Moment } from '../kit/time';
import { drawMimic, mimicAt } from './mimic';
import { PLACES, WIDE, wiped, writeTime } from './numerals';
import { type Scene, step } from './scene';

const INK = '#ffcf6a';
const [LEFT, TOP] = [17, 15];

interface Slime {
  readonly x: number;
  readonly y: number;
  readonly squash: number;
  /** 1 while it sticks to the wall. */
  readonly climb: number;
}

/** It mops the floor; for the new minute it leaps up, wipes what has changed and drops back. */
function slimeAt(now: Moment, beat: number): Slime {
  const stroll = 20 + step(now, 4, 7);
  // With `caught` at 0 this is the stroll alone; at 1 the stroll cancels out and the slime
  // trembles around 37, beside the chest.
  const home = stroll + (37 - stroll + step(now, 0.5, 1)) * mimicAt(now).caught;
  const changing = PLACES.filter((_, index) => changeOf(now, index));
  // Only the stretch from the first to the last changing numeral is wiped; with no change both
  // ends fall back to 0.
  const [from = 0, to = 0] = [changing[0], changing.at(-1)];
  // On the wall from beat 0.1 to 0.9, which is just the span in which `wall` moves from left to
  // right.
  const climb = between(beat, -0.5, 0.1) - between(beat, 0.9, 1.4);
  const wall = LEFT + from + (to + WIDE - from) * between(beat, 0.1, 0.9);
  // Two crouches, before the leap and after the landing. Where the first overlaps the climb,
  // `squash` takes -1 instead.
  const crouch = swell(beat, -1.6, -0.4) * 3 + swell(beat, 1.3, 1.9) * 3;
  return {
    x: Math.round(home + (wall - home) * climb),
    y: Math.round(65 - (65 - TOP - 9) * climb),
    squash: climb > 0 ? -1 : Math.round(Math.max(step(now, 1, 1), crouch)),
    climb,
  };
}

export const dungeon: Scene = {
  sky(p, { dark, low }) {
    const colour = mix(mix('#8fd0f2', '#1b2457', dark), '#f9a765', low * 0.8);
    p.box(30, 38, 20, 14, colour);
    if (dark > 0.4) {
      p.oval(43, 43, 2, 2, '#fff3c4');
      p.box(36, 41, 1, 1, '#fff3c4');
      p.box(39, 47, 1, 1, '#fff3c4');
    } else {
      p.box(33, 45, 7, 2, '#ffffff');
      p.box(42, 42, 6, 2, '#ffffff');
    }
  },
  still(p) {
    p.box(3, 4, 74, 73, '#4a3f6b');
    // Stones are 9 wide with a joint of 1, and odd rows shift by 5. Stone -1 fills the left edge
    // of odd rows: it is cut to 4..8, while in even rows it would end at 3 and is skipped.
    for (let row = 0; row < 12; row += 1) {
      for (let stone = -1; stone < 8; stone += 1) {
        const x = Math.max(4, 4 + stone * 10 + (row % 2) * 5);
        const right = Math.min(76, 4 + stone * 10 + (row % 2) * 5 + 9);
        if (right <= x) continue;
        p.box(x, 5 + row * 5, right - x, 4, (stone + row * 3) % 5 ? '#6b5d94' : '#7a6ca6');
        p.box(x, 5 + row * 5, right - x, 1, '#8f80bd');
      }
    }
    p.box(11, 12, 58, 23, '#2c2447');
    p.box(11, 34, 58, 1, '#9a8cc9');
    p.box(31, 38, 18, 13, '#4a3f6b');
    // The hole must come before the bars, or it would take them away too. The sky's box is larger
    // than the hole on every side.
    p.clear(33, 40, 14, 9);
    for (const x of [36, 40, 44]) p.box(x, 40, 1, 9, '#2c2447');
    p.box(31, 50, 18, 1, '#9a8cc9');
    for (const x of [12, 65]) {
      p.box(x, 45, 3, 7, '#8a5a34');
      p.box(x - 1, 44, 5, 2, '#3a2a2a');
    }
    p.box(3, 64, 74, 13, '#8f7f6a');
    p.box(3, 64, 74, 1, '#c2b08c');
    for (let x = 5; x < 76; x += 12) p.box(x, 70, 11, 1, '#6f6152');
    p.box(51, 53, 19, 14, '#a8623a');
    p.box(51, 53, 19, 4, '#c98048');
    p.box(51, 57, 19, 1, '#5a3020');
    p.box(58, 55, 5, 6, '#f7c63d');
    p.box(60, 58, 1, 2, '#5a3020');
  },
  live(p, now, beat, dark) {
    // By day the sun lies on the floor.
    if (dark < 0.3) for (let row = 0; row < 5; row += 1) p.dither(34 + row, 65 + row, 13, 1, '#e8d8a8');
    drawMimic(p, mimicAt(now));
    const { x, climb } = slimeAt(now, beat);
    // While the slime is up, the mop waits at 31, which is where it stands when the slime is at
    // 20.
    const mop = climb > 0 ? 31 : x + 11;
    p.box(mop, 49, 2, 17, '#c98f5c');
    p.box(mop - 2, 66, 6, 4, '#ffe27a');
  },
  lamps: [
    [13, 44, 44],
    [66, 44, 44],
  ],
  lit(p, now, beat) {
    for (const x of [12, 65]) {
      // The phase comes from `x`, so the two torches don't flicker in step.
      const flame = Math.floor(cycle(now, 0.5, x / 100) * 3);
      p.oval(x + 1, 41, 2, 3, '#f2803c');
      p.box(x + 1, 37 + (flame % 2), 1, 4, '#f2803c');
      p.oval(x + 1, 42, 1, 1, '#ffe27a');
    }
    const mimic = mimicAt(now);
    const glint = Math.floor(cycle(now, 4) * 12);
    // The glint counts twelve steps in four seconds, so the gems whiten in turn at steps 0, 4 and
    // 8. They rise with the lid by `open`.
    for (const [index, [x, colour]] of (
      [
        [53, '#ff6f8f'],
        [57, '#6fe3ff'],
        [64, '#9dff6f'],
      ] as const
    ).entries())
      p.box(x, 51 - mimic.open, 3, 2, glint === index * 4 ? '#ffffff' : colour);
    const { x, y, squash, climb } = slimeAt(now, beat);
    writeTime(p, now, LEFT, TOP, INK, (numeral) => {
      // From beat 1 the fresh numeral no longer depends on `x`, because the slime is on its way
      // back.
      if (beat >= 1) p.digit(numeral.fresh, numeral.x, numeral.y, INK);
      else wiped(p, numeral, beat < 0.1 ? 0 : x, INK);
    });
    const tall = climb > 0.9 ? 9 : 7 - squash;
    // The foot stays put however flat it gets: with a squash of 3 the middle sinks from 65 to 68
    // and the height shrinks from 7 to 4, so both end at 72.
    p.oval(x, y + Math.max(0, squash), 9 + squash, tall, '#4fc28a');
    p.oval(x, y + 3, 9 + squash, Math.max(2, tall - 5), '#2f9a68');
    p.oval(x - 4, y - 4, 2, 1, '#bff7d8');
    const look = beat > -2 && beat < REST && climb < 0.1 ? 2 : 0;
    // It has seen the puddle.
    const aside = mimic.second > 1.9 ? 2 : 0;
    p.box(x - 3 + aside, y - 1 - look, 2, 3, '#1e1532');
    p.box(x + 3 + aside, y - 1 - look, 2, 3, '#1e1532');
    // The new numeral shines for a moment.
    if (beat > 1 && beat < 2) {
      const star = Math.round(swell(beat, 1, 2) * 2);
      const [left, top] = [LEFT + 46, TOP + 1];
      p.box(left - star, top, star * 2 + 1, 1, '#ffffff');
      p.box(left, top - star, 1, star * 2 + 1, '#ffffff');
    }
  },
};
