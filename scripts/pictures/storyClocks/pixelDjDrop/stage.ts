/*
 * Paints the parts of a stage: night and disc, beams, lasers, truss, walls with lamps and woofers,
 * and the booth. Apart from the arguments passed in, they take their state from kick, hush, party
 * and flight, so frames can be asked for in any order. hush is 0 from DROP on and party is 0
 * before it, so the two moods never mix. A finished inner board goes through frame, which cuts it
 * to the silhouette and sets it inside the outline.
 */
import { smoothstep } from '../../../../renderer/codeClock/plugins/cat/easing';
import { Board, shade } from '../pixelBoard/Board';
import { ledPanel } from './ledWall';
import { BEAT, DROP, flight, hush, isRewinding, kick, LENGTH, party } from './score';

export const SIZE = 250;
export const MIDDLE = 125;
export const WALL = { left: 27, right: 154, top: 75, columns: 23, rows: 19 } as const;

const NIGHT = ['#0e0a28', '#181042', '#251862', '#3a2386', '#5a2f9c', '#8f3f9c'];
const NIGHT_LEVELS = 24;
const BEAMS = ['#ff5b1f', '#ffcf3a', '#39d5ff', '#ff4f9a', '#8f6bff', '#4dffb0'];

/** All that is ever seen lies in here: its outline never moves. */
function drawSilhouette(board: Board, inset: number, colour: string): void {
  board.slab(20 + inset, 66 + inset, 210 - 2 * inset, 121 - 2 * inset, 12 - inset, colour);
  board.slab(84 + inset, 60 + inset, 82 - 2 * inset, 130 - 2 * inset, 9 - inset, colour);
}

const shape = new Board(SIZE);
// Inset by 3, which leaves room for the three one-pixel lines that frame draws at insets 0, 1 and
// 2.
drawSilhouette(shape, 3, '#ffffff');

/** What lies within the frame, cut to it, in its frame. */
export function frame(inner: Board, outer: Board, second: number): void {
  inner.cut(shape.canvas);
  drawSilhouette(outer, 0, '#120c2c');
  // Flares for the first half of a beat while the party is on. Each smaller shape covers the last
  // but for one pixel, so the order from 0 to 2 must stay.
  drawSilhouette(outer, 1, party(second) > 0.5 && kick(second) > 0.5 ? '#ff8a3a' : '#6a58c8');
  drawSilhouette(outer, 2, '#120c2c');
  outer.stamp(inner.canvas, 0, 0);
}

/**
 * Keyed by brightness level. The boards are shared between frames, so stamp them and don't draw on
 * them.
 */
const nights = new Map<number, Board>();

/** The night around the stage at one of its brightnesses: costly, so each is painted once. */
function nightOf(level: number): Board {
  const known = nights.get(level);
  if (known) return known;
  const board = new Board(SIZE);
  for (let y = 60; y < 190; y += 1) {
    for (let x = 20; x < 230; x += 1) {
      const distance = Math.hypot(x - MIDDLE, (y - 104) * 1.1);
      // Fades out 105 pixels from the centre, which is how far away the left edge at x 20 lies.
      board.box(x, y, 1, 1, shade(NIGHT, (1 - distance / 105) * (level / NIGHT_LEVELS), x, y, 1));
    }
  }
  nights.set(level, board);
  return board;
}

export function drawBackdrop(board: Board, second: number, light: number): void {
  const beat = kick(second) ** 2;
  const mood = party(second);
  const glow = (1 - 0.6 * hush(second)) * light * (0.72 + 0.1 * beat + 0.3 * mood);
  // Rounding to a level keeps the number of painted nights small. Levels can pass NIGHT_LEVELS: at
  // full party, on the beat and with `light` 1, glow is 1.12 and the level 27.
  board.stamp(nightOf(Math.round(glow * NIGHT_LEVELS)).canvas, 0, 0);
  // A disc of light behind his head, sliced like a low sun.
  const radius = 34 + Math.round(3 * beat * mood);
  if (light > 0.5) {
    for (let row = -radius; row <= radius; row += 1) {
      // Slits open below the middle and widen downwards: one row in seven at row 8, four in seven
      // at row 32. They climb seven rows a second, so the pattern has come round when the loop of
      // 10 seconds starts again.
      if (row > 2 && (row + Math.floor(second * 7)) % 7 < Math.min(4, row / 8)) continue;
      const half = Math.round(Math.sqrt(radius ** 2 - row ** 2));
      const share = (row + radius) / (2 * radius);
      const ramp =
        mood > 0.5 ? ['#ffe27a', '#ffb53d', '#ff7a3a', '#f0447a'] : ['#5f6bff', '#5a4fd8', '#4a3ab0', '#3a2c8c'];
      for (let x = MIDDLE - half; x <= MIDDLE + half; x += 1)
        board.box(x, 100 + row, 1, 1, shade(ramp, share, x, 100 + row, 1));
    }
  }
}

export function drawBeams(board: Board, second: number): void {
  const mood = party(second);
  const strength = second < DROP ? 0.16 + 0.2 * hush(second) : 0.16 + 0.24 * mood;
  for (let lamp = 0; lamp < 6; lamp += 1) {
    const x = 40 + lamp * 34;
    // Two whole swings per LENGTH, so the loop closes without a jump.
    const swing = Math.sin((second / LENGTH) * 4 * Math.PI + lamp * 1.1) * 34;
    const wild = Math.sin((second / BEAT) * Math.PI + lamp * 2) * 26 * mood;
    const calm = (MIDDLE - x) * smoothstep(hush(second));
    // At full hush the swinging is gone and the beams meet at MIDDLE: lamp 0 gives 40 + 0 + 85 =
    // 125.
    const to = x + (swing + wild) * (1 - hush(second)) + calm;
    const colour = BEAMS[(lamp + (mood > 0.5 ? Math.floor(second / BEAT) : 0)) % BEAMS.length] ?? '';
    board.veil(
      strength,
      () =>
        board.polygon(
          [
            [x - 2, 70],
            [x + 2, 70],
            [to + 15, 190],
            [to - 15, 190],
          ],
          colour,
        ),
      'lighter',
    );
  }
}

/** Thin rays from behind him, for as long as the party lasts. */
export function drawLasers(board: Board, second: number): void {
  const mood = party(second);
  if (mood < 0.3) return;
  for (let ray = 0; ray < 10; ray += 1) {
    // Before the wobble the angles run from 1.02π to 1.983π, where the sine is negative, so the
    // fan opens upwards.
    const angle = Math.PI * (1.02 + 0.107 * ray) + Math.sin(second * Math.PI + ray) * 0.16;
    const colour = ray % 2 ? '#39d5ff' : '#ff4f9a';
    const end = [MIDDLE - Math.cos(angle) * 130, 128 + Math.sin(angle) * 130] as const;
    board.veil(0.75 * mood, () => board.limb([[MIDDLE, 128], end], 1, colour));
  }
}

export function drawTruss(board: Board, second: number): void {
  board.box(20, 66, 210, 5, '#211a4a');
  board.box(20, 66, 210, 1, '#4f43a0');
  for (let x = 22; x < 230; x += 6)
    board.polygon(
      [
        [x, 70],
        [x + 3, 67],
        [x + 4, 67],
        [x + 1, 70],
      ],
      '#4f43a0',
    );
  const step = Math.floor(second / BEAT);
  for (let bulb = 0; bulb < 12; bulb += 1)
    board.box(91 + bulb * 6, 63, 2, 2, (bulb + step) % 2 ? '#ffcf3a' : '#7a4a2e');
  for (let lamp = 0; lamp < 6; lamp += 1) {
    const x = 40 + lamp * 34;
    board.slab(x - 5, 66, 11, 6, 2, '#120c2c');
    // Same places and colour steps as in drawBeams; change both, or a lamp no longer matches its
    // beam.
    board.box(x - 3, 69, 7, 3, BEAMS[(lamp + (party(second) > 0.5 ? step : 0)) % BEAMS.length] ?? '');
    board.box(x - 2, 70, 5, 1, '#ffffff');
  }
}

function drawWoofer(board: Board, x: number, y: number, push: number): void {
  board.ball(x, y, 15, 15, ['#0d0a22']);
  board.ball(x, y, 14, 14, ['#2a2158', '#3b3178', '#5a4fae'], 0.4);
  board.ball(x, y, 11.5, 11.5, ['#120c2c']);
  // `push` has to stay within 0 to 1: at 1 the cone's radius is 11.3, still inside the ring of
  // 11.5.
  const cone = 9.5 + push * 1.8;
  board.ball(x, y, cone, cone, ['#3a3072', '#2c2458', '#1e1842'], 0.6);
  const cap = 4 + push * 2;
  board.ball(x, y, cap, cap, push > 0.5 ? ['#d9481a', '#ff7a2e', '#ffcf3a'] : ['#3b3178', '#5a4fae', '#8f86e0'], 0.4);
}

/** The walls on both sides: the time above, the bass below. */
export function drawWalls(board: Board, second: number): void {
  // Reaches 1 on a party beat but 0.35 at most before the drop, too little for the caps to light
  // up.
  const push = (0.35 + 0.65 * party(second)) * kick(second) ** 2 * (1 - hush(second));
  for (const x of [WALL.left, WALL.right]) {
    board.box(x - 6, 71, 81, 118, '#1a1442');
    board.box(x - 6, 71, 1, 118, '#3b3178');
    board.box(x + 74, 71, 1, 118, '#0d0a22');
    ledPanel(board, x, WALL.top, WALL.columns, WALL.rows, flight(second));
  }
  for (const x of [38, 67, 183, 212]) drawWoofer(board, x, 153, push);
}

/** The table with his decks, its front a row of bars that dance. */
export function drawBooth(board: Board, second: number, turn: number, hasBothRecords: boolean): void {
  board.slab(82, 143, 87, 44, 4, '#120c2c');
  board.slab(83, 144, 85, 42, 3, '#2a2364');
  board.box(84, 144, 83, 2, '#8f86e0');
  board.box(84, 146, 83, 3, '#4f43a0');
  for (const side of [-1, 1]) {
    const x = MIDDLE + side * 27;
    board.ball(x, 143, 14, 4, ['#0d0a22']);
    if (side > 0 && !hasBothRecords) {
      board.ball(x, 142, 12, 3, ['#5a4fae', '#8f86e0'], 0.3);
      board.box(x, 139, 1, 3, '#f3efe8');
      continue;
    }
    board.ball(x, 142, 13, 3.4, ['#1a1530', '#2c2548', '#2c2548']);
    board.ball(x, 142, 5, 1.5, [side < 0 ? '#ff5b1f' : '#39d5ff']);
    // `turn` counts whole turns; adding `side` keeps the two shines at different angles.
    const shine = turn * Math.PI * 2 + side;
    board.limb(
      [
        [x + Math.cos(shine) * 6, 142 + Math.sin(shine) * 1.5],
        [x + Math.cos(shine) * 11, 142 + Math.sin(shine) * 2.6],
      ],
      1,
      '#8f86c8',
    );
  }
  board.slab(116, 140, 19, 6, 2, '#120c2c');
  for (const [index, colour] of ['#4dffb0', '#ffcf3a', '#ff5b1f'].entries())
    board.box(119 + index * 5, 142, 3, 2, colour);
  const rewinding = isRewinding(second);
  board.slab(89, 150, 73, 24, 3, '#0d0a22');
  // The arrows take the place of the bars, hence the early return; they jitter by one pixel ten
  // times a second.
  if (rewinding) {
    const shift = Math.floor(second * 10) % 2;
    for (const x of [103, 119, 135])
      board.polygon(
        [
          [x + 12 - shift, 153],
          [x + 12 - shift, 171],
          [x - 1 - shift, 162],
        ],
        '#ffcf3a',
      );
    return;
  }
  const calm = hush(second);
  for (let bar = 0; bar < 14; bar += 1) {
    const wave = Math.abs(Math.sin(bar * 1.7 + Math.floor(second * 10) * 0.9)) * (0.45 + 0.55 * kick(second));
    // Before the drop the bars climb one after the other: everybody can count along.
    const climb = bar / 14 < calm * 1.05 ? 1 : 0.12;
    // At hush 0.5 bars 0 to 7 are up, since 7/14 is below 0.525. The level stays within 0 to 7,
    // and the loop below draws one cell even at 0.
    const level = Math.round(7 * (calm > 0 ? climb * calm + wave * (1 - calm) : wave * (0.7 + 0.3 * party(second))));
    for (let cell = 0; cell < Math.max(1, level); cell += 1)
      board.box(92 + bar * 5, 170 - cell * 3, 4, 2, cell > 5 ? '#ff5b1f' : cell > 3 ? '#ffcf3a' : '#39d5ff');
  }
}
