/*
 * Paints a tram with the time on its display, which makes way for the next tram when the minute
 * changes. `tramsAt` turns `now` and `beat` into one or two trams, and `live`, `lit` and `front`
 * all ask it, so that bodies, displays and the faded edges agree on where the trams are. At speed
 * both the body and the display become plain bands. The doors follow `openAt`, and a visit from
 * the cat makes the driver look up from reading.
 */
import { between, REST } from '../kit/act';
import { darker } from '../kit/colour';
import type { Pixels } from '../kit/pixels';
import { cycle, type Digits, type Moment } from '../kit/time';
import { writeColon, writeDigits } from './numerals';
import type { Scene } from './scene';
import { catAt, drawCat } from './tramCat';

/** From one tram to the next. */
const GAP = 86;

const COATS = ['#8a6fd1', '#e8883c', '#3f8fe0', '#d8567a'] as const;
const HAIR = ['#5a3a2a', '#2b2440', '#b0562c'] as const;

/** Whoever stands in the door, in a coat `c` with sleeves `d`. */
const PASSENGER = [
  '...hhhhh...',
  '..hhhhhhh..',
  '..hsssssh..',
  '..sksssks..',
  '..sksssks..',
  '..sssssss..',
  '...srrrs...',
  '..ccccccc..',
  '.dcccccccd.',
  '.dcccccccd.',
  '.dcccccccd.',
  '.dcccccccd.',
  '.scccccccs.',
  '..ccccccc..',
  '..ppp.ppp..',
  '..ppp.ppp..',
  '..ppp.ppp..',
  '..kkk.kkk..',
] as const;

/** Sits at the window and waves to whoever is running. */
const WAVING = [
  '..hhhhh..',
  '.hhhhhhh.',
  '.hhssshh.',
  '.hsksksh.',
  '.hsksksh.',
  '.hsssssh.',
  '.hsrrrsh.',
  '.hhsssh..',
  '.ccccccc.',
  'ccccccccc',
  'ccccccccc',
] as const;

const SKIN = { s: '#f7c9a0', k: '#1e1532', r: '#c4485a' } as const;

interface Tram {
  readonly x: number;
  readonly digits: Digits;
  /** Counts the trams, so that each carries somebody else. */
  readonly number: number;
}

/** The one that waits, or the two that change places. */
function tramsAt(now: Moment, beat: number): readonly Tram[] {
  const number = now.hour * 60 + now.minute;
  const here = { x: 0, digits: now.digits, number };
  if (beat < 0 || beat >= REST) return [here];
  const way = Math.round(between(beat, 0, 1.1) * GAP);
  // `way` is a rounded number, so it meets GAP exactly. From then on there is a single tram again,
  // and `front` stops fading the edges.
  if (way === GAP) return [here];
  // Both trams move together, GAP apart: with `way` at 30 they stand at -30 and 56. Adding 3 picks
  // the same of the four coats as taking away 1 would, without going below zero at midnight: 0
  // becomes 3, and 23:59 is 1439, which also leaves 3.
  return [
    { x: -way, digits: now.before, number: number + 3 },
    { ...here, x: GAP - way },
  ];
}

/** 1 while the doors are open. */
const openAt = (beat: number): number => (beat < 0 ? 1 - between(beat, -1.5, -0.5) : between(beat, 1.3, 2.1));

function drawPantograph(p: Pixels): void {
  p.box(30, 6, 20, 1, '#39445c');
  p.box(34, 4, 12, 2, '#39445c');
  p.box(36, 7, 2, 5, '#39445c');
  p.box(43, 7, 2, 5, '#39445c');
}

/** Panes and faces that rush past would flash all over the picture: at speed they run into bands. */
const isRushing = (beat: number): boolean => beat > 0.1 && beat < 1;

function drawRush(p: Pixels): void {
  drawPantograph(p);
  p.box(4, 12, 72, 3, '#e8ddc0');
  p.box(2, 15, 76, 51, '#2fa36b');
  p.box(2, 40, 76, 15, '#7cc4b4');
  p.box(2, 57, 76, 3, '#f6efd9');
  p.box(2, 66, 76, 4, '#39445c');
  p.box(10, 68, 60, 7, '#22283a');
}

function drawTram(p: Pixels, now: Moment, { number, x: way }: Tram, open: number): void {
  drawPantograph(p);
  p.box(7, 12, 66, 3, '#e8ddc0');
  p.box(4, 15, 72, 51, '#2fa36b');
  p.box(4, 15, 72, 1, '#7fe0a8');
  p.box(73, 16, 3, 50, '#1f7a4c');
  p.box(26, 39, 28, 27, '#f6efd9');
  p.box(28, 40, 24, 26, '#ffe7a8');
  for (const x of [7, 57]) p.box(x, 40, 16, 15, '#a8e0f2');
  for (const x of [7, 57]) p.box(x, 40, 16, 1, '#e8fbff');
  p.box(4, 57, 22, 3, '#f6efd9');
  p.box(54, 57, 22, 3, '#f6efd9');
  // The driver reads while the doors are open, unless there is something to see.
  const cat = catAt(now);
  const looks = cat > 1.2 && cat < 5;
  p.oval(13 + (looks ? 2 : 0), 49, 3, 3, '#f7c9a0');
  p.box(9, 52, 9, 3, '#3f5fb0');
  p.box(10, 45, 7, 2, '#22305a');
  if (looks) p.box(17, 49, 1, 2, '#1e1532');
  else if (open > 0.5) {
    p.box(14, 49, 1, 1, '#1e1532');
    p.box(15, 50, 7, 5, '#fdfdf6');
    for (let row = 0; row < 2; row += 1) p.box(16 + (row % 2), 51 + row * 2, 4, 1, '#8f9ab0');
    p.box(20, 48 + Math.floor(cycle(now, 4) * 4), 1, 3, '#e8483c');
  }
  p.sprite(WAVING, 58, 44, { ...SKIN, h: '#4a2f5e', c: '#e8483c' });
  const wave = cycle(now, 2) > 0.5 ? 1 : 0;
  p.box(67, 49, 2, 5, '#e8483c');
  p.box(67 + wave, 45, 3, 4, SKIN.s);
  const coat = COATS[number % COATS.length] ?? COATS[0];
  const hair = HAIR[number % HAIR.length] ?? HAIR[0];
  p.sprite(PASSENGER, 34, 48, { ...SKIN, h: hair, c: coat, d: darker(coat, 0.3), p: '#39445c' });
  // The doorway covers columns 28 to 51. Closed, the two panes are 12 wide and meet in the middle;
  // open, they are 5 wide and leave columns 33 to 46 free for the passenger, who fills 34 to 44.
  // They are drawn after the passenger so that shut doors hide whoever stands there.
  const pane = Math.round(12 - open * 7);
  for (const x of [28, 52 - pane]) {
    p.box(x, 40, pane, 26, '#1f7a4c');
    p.box(x + 1, 42, pane - 2, 14, '#a8e0f2');
    p.box(x + 1, 42, 1, 8, '#e8fbff');
  }
  p.box(2, 66, 76, 4, '#39445c');
  // The hub changes its look after every two pixels of travel. `Math.abs` is needed because the
  // leaving tram has a negative `x`, and `%` would keep that sign.
  const spoke = Math.abs(way) % 4 < 2;
  for (const x of [15, 25, 54, 64]) {
    p.oval(x, 71, 4, 4, '#22283a');
    p.box(x, 70, 1, 2, '#a8b3c9');
    if (!spoke) p.box(x - 1, 71, 3, 1, '#a8b3c9');
  }
}

export const tram: Scene = {
  still(p) {
    p.box(0, 3, 80, 1, '#5a6a80');
    p.box(0, 76, 80, 2, '#8f9ab0');
  },
  live(p, now, beat) {
    for (const each of tramsAt(now, beat)) {
      p.shifted(each.x, 0, () => (isRushing(beat) ? drawRush(p) : drawTram(p, now, each, openAt(beat))));
    }
  },
  lamps: [
    [15, 47, 20],
    [40, 50, 34],
    [65, 47, 20],
    [40, 27, 46],
  ],
  lit(p, now, beat, dark) {
    for (const { x, digits } of tramsAt(now, beat)) {
      p.shifted(x, 0, () => {
        if (isRushing(beat)) {
          p.box(2, 17, 76, 21, '#1b1a2e');
          p.box(2, 21, 76, 13, '#4a3436');
          return;
        }
        p.box(11, 17, 58, 21, '#1b1a2e');
        // Each tram brings its own digits, so the old time rides away whole and no numeral has to
        // change in place.
        writeDigits(p, digits, 17, 19, '#ffb53d');
        writeColon(p, now, 17, 19, '#ffb53d');
        if (dark > 0.3) for (const lamp of [5, 72]) p.box(lamp, 61, 3, 3, '#fff3a0');
      });
    }
    // The spark shows for a quarter of a second in every four, and flickers while the trams
    // change. It is drawn outside `shifted`, so it stays at its place on the wire while they pass
    // below.
    if (Math.floor(cycle(now, 4) * 16) === 5 || (beat > 0 && beat < 1 && cycle(now, 0.25) < 0.5))
      p.sprite(['y.y', '.y.', 'y.y'], 39, 1, { y: '#fff3a0' });
  },
  front(p, now, beat) {
    const cat = catAt(now);
    if (cat > 0) drawCat(p, now, cat);
    if (tramsAt(now, beat).length < 2) return;
    // They come and go through thin air, not through a wall.
    for (let column = 0; column < 8; column += 1) {
      // The edge fades in a fixed grain: columns 0 and 1 are cleared whole, columns 2, 3, 4 and 6
      // in every other row, and 5 and 7 not at all. In column 2, for instance, even rows have
      // grain 0, which is less than 1, and stay, while odd rows have grain 3 and go. The right
      // edge mirrors this. Rows 5 to 74 spare the wire above and the rail below.
      for (let y = 5; y < 75; y += 1) {
        const grain = ((column + y) % 2) * 2 + (y % 2);
        if (grain < column / 2) continue;
        p.clear(column, y, 1, 1);
        p.clear(79 - column, y, 1, 1);
      }
    }
  },
};
