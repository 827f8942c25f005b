/*
 * Paints a lighthouse in a round patch of sky, with the time on a wooden board in front of the
 * sea. Around the change of the minute its beam stops turning, comes down to the board and writes
 * the numerals from left to right. `spotAt` is what ties this together: the slant of the beam, the
 * glow on the board and the choice between old, blank and fresh numerals all follow from the same
 * spot. The rest runs on the clock, and `playLevel` decides for itself whether there is anything
 * to show.
 */
import { between, REST, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { cycle } from '../kit/time';
import { playLevel } from './keeper';
import { writeTime } from './numerals';
import { type Scene, step, waves } from './scene';

/**
 * Each palette has eight bands from top to bottom, and the same index means the same height in all
 * three, since they are mixed band by band.
 */
const DAY = ['#3f93dc', '#52a4e6', '#69b4ec', '#83c5f1', '#9fd4f5', '#badff5', '#d5ebf2', '#f0f3e2'];
const DUSK = ['#2b2358', '#3c2f74', '#5b3f8f', '#8a4f9c', '#c2608f', '#ec7f78', '#f9a765', '#fdd07a'];
const NIGHT = ['#12143c', '#171b4a', '#1d2559', '#253069', '#2f3c79', '#3a4a88', '#485a97', '#596ca5'];

const STARS = [
  [20, 14],
  [54, 9],
  [62, 24],
  [12, 28],
  [30, 8],
  [25, 33],
  [67, 36],
] as const;

const [LEFT, TOP] = [17, 59];

/** Where the beam meets the board while it writes the new minute. */
const spotAt = (beat: number): number => LEFT - 2 + between(beat, 0, 1) * 50;

/** The old numerals fade at once, or those before the beam and those behind it would tell a wrong time. */
const FADING = ['#d3a67f', '#a8714b'] as const;

const DISK = ['bbbbbb.', 'bwwwwbb', 'bwwwwbb', 'bbbbbbb', 'bccccbb', 'bccccbb'];

export const lighthouse: Scene = {
  sky(p, { dark, low }) {
    // Night is mixed in first and dusk over it, at 0.9 at most, so a low sun colours a dark sky
    // too.
    const colours = DAY.map((colour, band) =>
      mix(mix(colour, NIGHT[band] ?? colour, dark), DUSK[band] ?? colour, low * 0.9),
    );
    for (let row = 2; row < 62; row += 1) {
      // Half the width of a circle of radius 37 around row 38: 9 at row 2 and the full 37 at row
      // 38. The `Math.max` keeps the root from a negative number.
      const half = Math.round(37 * Math.sqrt(Math.max(0, 1 - ((row - 38) / 37) ** 2)));
      const band = Math.min(7, Math.floor((row - 2) / 7.4));
      p.box(40 - half, row, half * 2, 1, colours[band] ?? '#2b2358');
      // The last rows of a band are dithered with the next colour, which softens the step. The
      // lowest band has no next and takes its own.
      if ((row - 2) % 7.4 > 5.2) p.dither(40 - half, row, half * 2, 1, colours[Math.min(7, band + 1)] ?? '#fdd07a');
    }
    if (dark > 0.4) {
      for (const [x, y] of STARS) p.box(x, y, 1, 1, '#fff3c4');
      p.oval(58, 15, 4, 4, '#fff3c4');
      // A second disc in the colour of the sky's second band bites into the moon and leaves a
      // crescent.
      p.oval(60, 14, 3, 3, colours[1] ?? '#171b4a');
      return;
    }
    const sun = Math.round(15 + low * 28);
    p.oval(58, sun, 5, 5, mix('#fff3b8', '#ff9a5c', low));
    for (const [x, y, width] of [
      [12, 27, 13],
      [54, 33, 14],
    ] as const) {
      p.box(x, y, width, 3, mix('#ffffff', '#ffc9a8', low));
      p.box(x + 3, y - 2, width - 7, 2, mix('#ffffff', '#ffc9a8', low));
    }
  },
  still(p) {
    p.box(36, 21, 9, 30, '#fdf6e3');
    p.box(43, 21, 2, 30, '#d9c9c9');
    p.box(36, 26, 9, 5, '#e8483c');
    p.box(36, 37, 9, 5, '#e8483c');
    p.box(43, 26, 2, 5, '#b52f3f');
    p.box(43, 37, 2, 5, '#b52f3f');
    p.box(39, 33, 2, 3, '#2b2f4f');
    p.box(39, 45, 3, 6, '#2b2f4f');
    p.box(34, 20, 13, 2, '#2b2f4f');
    p.box(37, 15, 7, 5, '#bfe0ea');
    p.box(35, 13, 11, 2, '#e8483c');
    p.box(37, 11, 7, 2, '#e8483c');
    p.box(40, 9, 1, 2, '#2b2f4f');
    // The rock comes after the tower and covers its foot.
    p.oval(40, 53, 16, 5, '#5b4a6f');
    p.oval(37, 51, 11, 3, '#7a668c');
  },
  live(p, now) {
    // The waves begin at row 54, and the board is laid over them.
    waves(p, now, 54, [4, 76, 79], ['#2f5fa8', '#4a83c9', '#9fd0f0']);
    p.box(12, 56, 56, 22, '#8a4f2e');
    p.box(12, 56, 56, 1, '#d99a5f');
    p.box(12, 77, 56, 1, '#5f3524');
  },
  lamps: [
    [40, 17, 20],
    [40, 68, 46],
  ],
  lit(p, now, beat, dark) {
    const isWriting = beat > -0.4 && beat < 1.2;
    // The lamp also burns by day while it writes.
    p.box(37, 15, 7, 5, dark > 0.3 || isWriting ? '#ffe27a' : '#d6eef2');
    if (dark > 0.3) {
      p.box(39, 33, 2, 3, '#ffd46a');
      p.box(39, 45, 3, 6, '#ffb95c');
    }
    const spot = Math.round(spotAt(beat));
    if (isWriting) {
      // The beam comes down to the board and writes what it passes.
      for (let y = 20; y < 57; y += 1) {
        // 0.05 just below the lamp and 0.97 at the board: the beam leans from 40 towards the spot
        // and widens on its way from 1 to 6 on either side.
        const share = (y - 18) / 39;
        const half = Math.round(1 + share * 5);
        p.dither(40 + (spot - 40) * share - half, y, half * 2, 1, '#ffeaa0');
      }
      p.within(12, 57, 56, 20, () => p.box(spot - 5, 57, 10, 20, '#d99a4a'));
    } else {
      // Eight steps of half a second look like a turning lamp: the size is the length of the beam
      // and the sign its side. At 0 it points at us or away, and the loop below draws nothing.
      const beam = [27, 19, 0, -19, -27, -19, 0, 19][Math.floor(cycle(now, 4) * 8)] ?? 0;
      const side = Math.sign(beam);
      for (let out = 0; out < Math.abs(beam); out += 1) {
        const tall = 1 + Math.floor(out / 4);
        const x = 40 + side * (4 + out);
        const top = 18 - Math.floor(tall / 2);
        // Only the first 16 pixels at night are solid; further out, and by day, the beam is thin.
        if (dark > 0.3 && out < 16) p.box(x, top, 1, tall, '#ffeaa0');
        else p.dither(x, top, 1, tall, '#ffeaa0');
      }
    }
    // A numeral the spot is passing is white, and one it has left behind by more than 11 gets its
    // usual colour. Those still ahead fade in two shades and are blank from beat 0.25 on. From
    // beat 1 all are fresh, wherever the spot is.
    writeTime(p, now, LEFT, TOP, '#fff3c4', ({ x, y, old, fresh }) => {
      if (beat < 0) p.digit(old, x, y, '#fff3c4');
      else if (beat >= 1 || spot > x + 11) p.digit(fresh, x, y, '#fff3c4');
      else if (spot > x) p.digit(fresh, x, y, '#ffffff');
      else if (beat < 0.25) p.digit(old, x, y, beat < 0.12 ? FADING[0] : FADING[1]);
    });
  },
  front(p, now, beat, dark) {
    if (beat > 1 && beat < REST) {
      const up = Math.round(swell(beat, 1, REST) * 4);
      // One pixel larger than the disk on every side, which gives it a dark rim.
      p.box(55, 47 - up, 9, 8, '#1e1532');
      p.sprite(DISK, 56, 48 - up, { b: '#6fe3ff', w: '#ffffff', c: '#2f5fa8' });
    }
    // Has to stand before the return below, or the keeper would come out only by day.
    playLevel(p, now);
    if (dark > 0.3) return;
    for (const [x, y, phase] of [
      [20, 18, 0],
      [27, 13, 0.4],
    ] as const) {
      // Each gull has its own phase, so they neither flap nor drift together.
      const flap = cycle(now, 1, phase) > 0.5 ? 1 : 0;
      const left = x + step(now, 4, 4, phase);
      p.box(left, y - flap, 2, 1, '#ffffff');
      p.box(left + 2, y, 1, 1, '#ffffff');
      p.box(left + 3, y - flap, 2, 1, '#ffffff');
    }
  },
};
