/*
 * Paints a pond seen from above, with three koi circling the time and a big one that swims across
 * and leaves the new minute behind it. The small koi follow the lane by the clock alone, each a
 * fixed distance behind the first, until `mealAt` reports bread; then `swimmerAt` bends the way of
 * the front two. The big one depends on `beat` only for its head, and `lit` takes both its body
 * and the edge of the writing from that one number. Nothing is remembered between frames, so the
 * same moment gives the same picture.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { APART, sinceOf } from '../kit/occasion';
import type { Pixels } from '../kit/pixels';
import { cycle, type Moment } from '../kit/time';
import { type Coat, drawKoi } from './koiFish';
import { LAP, type Place, placeAt, wayAt } from './koiLane';
import { wiped, writeTime } from './numerals';
import { type Scene, step } from './scene';

/**
 * Drawn in this order, so the first koi, with `behind` 0, comes last and lies on top. `behind` is
 * measured along the lane, whose lap is about 195.
 */
const SCHOOL: readonly (Coat & { readonly behind: number; readonly aside: number })[] = [
  { name: 'lemon', colours: ['#ffc23d', '#fff3e0', '#ffe08a'], behind: 104, aside: -1 },
  { name: 'snow', colours: ['#fff3e0', '#e2402f', '#ffd9cc'], behind: 20, aside: 1 },
  { name: 'amber', colours: ['#f2803c', '#fff3e0', '#ffbe82'], behind: 0, aside: 0 },
];

const PADS = [
  [8, 10, 8],
  [70, 66, 10],
  [72, 12, 5],
  [10, 70, 7],
] as const;

const [LEFT, TOP] = [17, 31];

/** Something down there has come up for air, each time somewhere else. */
function drawRing(p: Pixels, { time }: Moment): void {
  // The seed holds for three seconds, so each frame in that time draws the same two numbers and
  // the ring stays where it is.
  const next = chance(Math.floor(time / 3));
  // Runs from -1 to 14, but only 0 to 7 is drawn: the ring shows from 0.2 to 1.6 seconds into its
  // three.
  const age = (time % 3) * 5 - 1;
  const { x, y } = placeAt(next() * LAP, next() * 10 - 4);
  if (age < 0 || age > 7) return;
  for (let angle = 0; angle < 24; angle += 1)
    p.box(x + Math.cos(angle / 3.8) * (1 + age), y + Math.sin(angle / 3.8) * (1 + age * 0.7), 1, 1, '#8fe0d0');
}

/** A slice of bread, and how much of it two koi leave. */
const BREAD = [
  ['.ccc.ccc.', 'clllclllc', 'clllllllc', '.clllllc.', '.clllllc.', '.clllllc.', '.ccccccc.'],
  ['.ccc.cc..', 'clllclll.', 'cllllll..', '.clllll..', '.clllllc.', '.clllllc.', '.ccccccc.'],
  ['...c.cc..', '..llclll.', '..lllll..', '.clllll..', '..lllll..', '..llllc..', '...cccc..'],
  ['.........', '.........', '...lll...', '..clll...', '...llc...', '.........', '.........'],
] as const;

interface Meal {
  readonly second: number;
  /** Where along the lane it floats. */
  readonly way: number;
}

const LASTS = 6;

/** Somebody has put bread in. It falls where the first two would have been by the time it is eaten. */
function mealAt(now: Moment): Meal | null {
  const second = sinceOf(now, 150, LASTS, APART);
  if (second === 0) return null;
  // `now.time - second` is the moment the meal began, so the place doesn't move while it lasts.
  // The 9 taken off here is added again for the first koi, whose goal is then exactly where it
  // would be after six seconds; it swims on without a jump.
  return { second, way: wayAt(now.time - second + LASTS) - 9 };
}

/** They need no map: up to the bread in a hurry, one on each side of it, and on when it is gone. */
function swimmerAt({ time }: Moment, meal: Meal | null, behind: number, aside: number): Place & { isEager: boolean } {
  const own = wayAt(time) - behind;
  // A third of a lap is about 65, so the koi at 104 never turns to the bread and the one at 20
  // does.
  if (!meal || behind > LAP / 3) return { ...placeAt(own, aside), isEager: false };
  const hurry = between(meal.second, 0.9, 1.9);
  const goal = meal.way + (behind === 0 ? 9 : -9);
  // Blends from its own way to the goal: at `hurry` 0 it is still on its round, at 1 it holds
  // still beside the bread.
  const place = placeAt(own + (goal - own) * hurry, aside);
  // Whoever has overtaken the bread turns round to it.
  const isBack = behind === 0 && meal.second > 1.7 && meal.second < 5.4;
  return { ...place, angle: place.angle + (isBack ? Math.PI : 0), isEager: meal.second > 0.9 && meal.second < 5.4 };
}

function drawBread(p: Pixels, { second, way }: Meal): void {
  const { x, y } = placeAt(way, 0);
  // The first slice stays whole until 2.75 seconds, then a bite goes every 0.85. At 5.3 the index
  // reaches 4, there are no rows left and the bread is gone.
  const eaten = Math.floor(Math.max(0, second - 1.9) / 0.85);
  const rows = BREAD[eaten];
  const splash = Math.floor((second - 0.5) * 9);
  if (splash >= 0 && splash < 7)
    for (let angle = 0; angle < 20; angle += 1)
      p.box(x + Math.cos(angle / 3.2) * (5 + splash), y + Math.sin(angle / 3.2) * (4 + splash * 0.8), 1, 1, '#8fe0d0');
  if (!rows) return;
  const high = Math.round((1 - between(second, 0, 0.5)) * 9);
  // The shadow appears only once the bread floats, one pixel below it.
  if (second > 0.5) p.sprite(rows, x - 4, y - 2, { c: '#136467', l: '#136467' });
  p.sprite(rows, x - 4, y - 3 - high, { c: '#b8702e', l: '#ffe2a6' });
}

/** The head of the big one: it crosses the pond once a minute. */
const headAt = (beat: number): number => LEFT - 6 + beat * 58;

/** White on its back: by the part of its body, how far from the middle and how wide. */
const PATCHES: Readonly<Record<number, readonly [number, number]>> = {
  2: [0, 3],
  3: [0, 4],
  4: [1, 3],
  7: [-5, 2],
  8: [-4, 4],
  9: [-3, 5],
  10: [-3, 3],
  12: [2, 2],
  13: [1, 2],
};

function drawBig(p: Pixels, now: Moment, head: number): void {
  // The sway grows from nothing at the nose to 2 pixels at part 8 and stays there to the tail.
  // Eyes, patches and back fin ask for the same spine, so they move with the body.
  const spine = (part: number) => 39 + Math.sin(part * 0.5 - cycle(now, 1) * Math.PI * 2) * Math.min(2, part / 4);
  const sizes = [4, 6, 8, 9, 10, 10, 10, 9, 8, 7, 6, 5, 4, 3, 3, 5, 7, 8];
  // The whole dark rim goes down before any colour. Done part by part, the rim of each part would
  // cover the one before it.
  for (const [grown, shade] of [
    [1.5, '#0d4a50'],
    [0, null],
  ] as const) {
    for (const [part, size] of sizes.entries()) {
      // Parts 15 to 17 widen again, from 5 to 8, and make the tail.
      const isTail = part > 14;
      p.oval(head - part * 2, spine(part), 2 + grown, size + grown, shade ?? (isTail ? '#ffd9b0' : '#f47a2c'));
      const patch = PATCHES[part];
      if (patch && !shade) p.oval(head - part * 2, spine(part) + patch[0], 2, patch[1], '#fff3e0');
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
    // A fixed seed: the patches of water come out the same each time this is painted.
    const next = chance(4);
    for (let patch = 0; patch < 26; patch += 1)
      p.dither(next() * 76, next() * 76, 6 + next() * 16, 1 + next() * 3, next() > 0.5 ? '#2aa79a' : '#187a7c');
  },
  live(p, now, _, dark) {
    if (dark > 0.4) {
      // The moon lies on the water, in slices.
      for (let row = -6; row <= 6; row += 1) {
        const half = Math.round(Math.sqrt(42 - row * row));
        const drift = row % 3 === 0 ? step(now, 2, 1, row / 9) : 0;
        // The remainder of a negative row is never positive here, so only rows 1 and 4 stay open,
        // both below the moon's middle. Rows that divide by 3 drift and are duller.
        if (row % 3 !== 1) p.box(48 - half + drift, 15 + row, half * 2, 1, row % 3 ? '#ffeebc' : '#d8dcc8');
      }
    }
    const meal = mealAt(now);
    for (const koi of SCHOOL) {
      const { x, y, angle, isEager } = swimmerAt(now, meal, koi.behind, koi.aside);
      // The tail goes straight, left, straight, right; an eager koi runs through this in 0.5
      // seconds instead of 1.6.
      drawKoi(p, koi, x, y, angle, [0, 1, 0, 2][Math.floor(cycle(now, isEager ? 0.5 : 1.6, koi.behind / 30) * 4)] ?? 0);
    }
    // Pads come after the koi, so the fish pass beneath them. The last box cuts a slit in the
    // colour of the water.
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
    if (meal) drawBread(p, meal);
  },
  lamps: [[48, 15, 50]],
  lit(p, now, beat, dark) {
    drawRing(p, now);
    if (dark < 0.4) {
      // The heights come to 8, 12, 68 and 72, above and below the numerals. A negative step gives
      // width 0, so the gleams also vanish for a while.
      for (const [index, x] of [26, 44, 58, 34].entries()) {
        const width = Math.max(0, step(now, 4, 3, index / 4));
        p.box(x - width, 8 + index * 4 + (index > 1 ? 52 : 0), width * 2, 1, '#d3fff0');
      }
    }
    const head = headAt(beat);
    const write = (x: number, y: number, colour: string) =>
      writeTime(p, now, x, y, colour, (numeral) => wiped(p, numeral, head - 10, colour));
    // Five shifted copies in dark make the outline, and the white goes over them. All share one
    // edge, so outline and numeral change together.
    for (const [x, y] of [
      [1, 0],
      [-1, 0],
      [0, -1],
      [0, 1],
      [1, 2],
    ] as const)
      write(LEFT + x, TOP + y, '#0d4a50');
    write(LEFT, TOP, '#ffffff');
    // The head is at 11 on beat 0 and gains 58 a beat, so it is drawn from about beat -0.2 to 1.9.
    // At 122 even the tail, 34 behind, has left the 80 pixels.
    if (head > -2 && head < 122) drawBig(p, now, head);
  },
};
