/*
 * Draws an open carton with a room inside, and what moves in it: parcels that bear numerals,
 * clips, a colon and a seesaw plank. The room and the mask are painted once while the module
 * loads, a parcel on its first use; a frame then just copies them. A caller stamps the room first,
 * adds the moving things, redraws the rim over them and cuts to the carton last. Parcels are
 * placed by the middle of their bottom edge: PLACES gives its x, SHELF or plankAt its y.
 */
import { Board, type Point, shade } from '../pixelBoard/Board';
import { isInk } from '../pixelBoard/numerals';

export const SIZE = 200;
/** The parcels with the time: how large they are, where they stand, and where the swap happens. */
export const [WIDE, HIGH] = [32, 48];
export const SHELF = 105;
/**
 * Middles of the parcels: 33 apart leaves a gap of one pixel, and the 42 in the centre makes room
 * for the colon.
 */
export const PLACES = [46, 79, 121, 154] as const;
const PIVOT = 104;
const FLOOR = 175;
const REACH = 68;
const INK = '#1e1532';
const CARD = ['#a8643a', '#c98a52', '#e0aa6e', '#f2c68e'];
const WALL = ['#10165c', '#18207c', '#222ea0', '#3346c8', '#5468e8'];

/** The outline of an open carton: never moves, since everything lives in it. */
function cartonShapes(inset: number): readonly (readonly Point[])[] {
  // A larger inset draws the edges in, but the flap points at y 50 keep their height, so the flaps
  // still meet the body.
  const i = inset;
  return [
    [
      [16 + i, 48 + i],
      [184 - i, 48 + i],
      [184 - i, 188 - i],
      [16 + i, 188 - i],
    ],
    [
      [24 + i, 50],
      [34 + i, 18 + i],
      [166 - i, 18 + i],
      [176 - i, 50],
    ],
    [
      [16 + i, 62 - i * 2],
      [3 + i, 42 - i * 0.4],
      [9 + i * 0.8, 34 + i * 1.2],
      [30, 50],
    ],
    [
      [184 - i, 62 - i * 2],
      [197 - i, 42 - i * 0.4],
      [191 - i * 0.8, 34 + i * 1.2],
      [170, 50],
    ],
  ];
}

const silhouette = new Board(SIZE);
for (const shape of cartonShapes(0)) silhouette.polygon(shape, '#ffffff');

function fillCard(board: Board, left: number, top: number, right: number, bottom: number, light: number): void {
  for (let y = top; y < bottom; y += 1) {
    for (let x = left; x < right; x += 1) {
      const rib = x % 6 === 0 ? -0.07 : 0;
      board.box(x, y, 1, 1, shade(CARD, light + rib - ((y - top) / (bottom - top)) * 0.18, x, y, 0.5));
    }
  }
}

/** Sign for "this side up". */
function drawArrow(board: Board, x: number, y: number): void {
  board.polygon(
    [
      [x, y + 6],
      [x + 6, y],
      [x + 12, y + 6],
    ],
    '#8a4a2e',
  );
  board.box(x + 4, y + 6, 4, 7, '#8a4a2e');
}

const room = new Board(SIZE);
// The order counts: ink shapes first, then smaller card on top, which leaves an outline, then the
// wall, and after it the edges, shelf and look-out that lie over it.
(() => {
  for (const shape of cartonShapes(0)) room.polygon(shape, INK);
  // Taken by position, so cartonShapes must keep the order body, back, left, right.
  const [, back, left, right] = cartonShapes(2);
  room.polygon(left ?? [], CARD[1] ?? '');
  room.polygon(right ?? [], CARD[0] ?? '');
  const flap = new Board(SIZE);
  fillCard(flap, 20, 18, 180, 52, 0.98);
  drawArrow(flap, 50, 28);
  drawArrow(flap, 66, 28);
  flap.box(48, 43, 32, 2, '#8a4a2e');
  // A glass: handle with care.
  flap.polygon(
    [
      [124, 28],
      [140, 28],
      [137, 36],
      [133, 38],
      [131, 38],
      [127, 36],
    ],
    '#8a4a2e',
  );
  flap.box(131, 37, 2, 6, '#8a4a2e');
  flap.box(127, 43, 10, 2, '#8a4a2e');
  const cut = new Board(SIZE);
  cut.polygon(back ?? [], '#ffffff');
  flap.cut(cut.canvas);
  room.stamp(flap.canvas, 0, 0);
  // The room inside, with light from above.
  for (let y = 52; y < FLOOR; y += 1) {
    for (let x = 24; x < 176; x += 1) {
      // Brightest at (100, 96), where the shade is 0.1 + 0.62 = 0.72, and falling off more slowly
      // sideways than up and down.
      const lamp = 1 - Math.hypot((x - 100) * 0.8, y - 96) / 100;
      room.box(x, y, 1, 1, shade(WALL, 0.1 + 0.62 * lamp - (x % 12 === 0 ? 0.08 : 0), x, y, 1));
    }
  }
  // More parcels wait in the dark behind.
  for (const [x, y, width, height] of [
    [64, 120, 18, 17],
    [84, 126, 13, 11],
    [112, 117, 16, 20],
    [130, 125, 12, 12],
    [58, 150, 15, 24],
    [76, 157, 18, 17],
    [114, 152, 17, 22],
    [134, 160, 14, 14],
  ] as const) {
    // y + height is 137 for the first four and 174 for the rest, so they stand on the board drawn
    // after the loop and on the floor line.
    room.box(x, y, width, height, '#151b6c');
    room.box(x + 1, y + 1, width - 2, height - 2, '#2a38b4');
    room.box(x + 1, y + 1, width - 2, 1, '#4a5ce0');
    room.box(x + Math.floor(width / 2) - 1, y + 1, 2, 4, '#4a5ce0');
  }
  room.box(56, 137, 92, 2, '#10165c');
  // Floor and the carton's cut edges in front.
  fillCard(room, 18, FLOOR, 182, 186, 0.9);
  room.box(18, FLOOR, 164, 1, '#ffe0b0');
  fillCard(room, 18, 50, 24, 186, 0.8);
  fillCard(room, 176, 50, 182, 186, 0.45);
  room.box(24, 50, 1, FLOOR - 50, INK);
  room.box(175, 50, 1, FLOOR - 50, INK);
  room.box(24, FLOOR - 1, 152, 1, INK);
  // The shelf ends before the last place: that one is open below.
  room.box(25, SHELF, 111, 5, INK);
  // The shelf stops at x 136 and the last parcel spans 138 to 170, so another can come up from
  // below.
  room.box(25, SHELF + 1, 110, 3, '#ff5b1f');
  room.box(25, SHELF + 1, 110, 1, '#ffa25a');
  for (let x = 32; x < 134; x += 10) room.box(x, SHELF + 2, 4, 1, '#a83a14');
  // His look-out.
  room.box(25, 140, 28, 5, INK);
  room.box(25, 141, 27, 3, '#ffcf3a');
  room.box(25, 141, 27, 1, '#fff0a8');
  for (const y of [149, 156, 163, 170]) room.box(27, y, 10, 2, '#8a4a2e');
  for (const x of [27, 35]) room.box(x, 145, 2, 29, '#c98a52');
})();

export function drawRoom(board: Board): void {
  board.stamp(room.canvas, 0, 0);
}

export function cutToCarton(board: Board): void {
  board.cut(silhouette.canvas);
}

/** The outer line again, over whatever flew across it. */
export function drawRim(board: Board): void {
  for (const [x, y, width, height] of [
    [16, 62, 2, 126],
    [182, 62, 2, 126],
    [16, 186, 168, 2],
    [34, 18, 132, 2],
  ] as const)
    board.box(x, y, width, height, INK);
}

/** Two lamps between hours and minutes. */
export function drawColon(board: Board, isBright: boolean): void {
  for (const y of [68, 87]) {
    board.slab(96, y - 1, 9, 10, 3, INK);
    board.slab(97, y, 7, 8, 2, isBright ? '#ffcf3a' : '#f0a030');
    board.box(98, y + 1, 3, 2, '#fff3b8');
  }
}

/** The clip that holds the last parcel. */
export function drawClips(board: Board, open: number): void {
  for (const side of [-1, 1]) {
    // Closed, a clip sits 17 from the middle and laps over the parcel's edge at 16, so it has to
    // be drawn after the parcel.
    const x = PLACES[3] + side * (17 + Math.round(open * 2));
    board.box(x - 2, SHELF - 3, 5, 7, INK);
    board.box(x - 1, SHELF - 2, 3, 5, '#ffcf3a');
  }
}

const parcels = new Map<number, Board>();

/** A parcel with a numeral, drawn once, upright, in the corner of a board of its own. */
function parcelOf(digit: number): Board {
  const known = parcels.get(digit);
  if (known) return known;
  const board = new Board(64);
  board.slab(0, 0, WIDE, HIGH, 2, INK);
  for (let y = 1; y < HIGH - 1; y += 1) {
    for (let x = 1; x < WIDE - 1; x += 1) {
      const light = 1.02 - y / 110 - (x > WIDE - 4 ? 0.3 : 0) - (y > HIGH - 4 ? 0.25 : 0) + (y < 3 ? 0.3 : 0);
      board.box(x, y, 1, 1, shade(CARD, light, x, y, 0.35));
    }
  }
  board.box(14, 1, 4, 3, '#fff0d2');
  for (let y = 0; y < 40; y += 1) {
    for (let x = 0; x < 24; x += 1) {
      // A numeral of 24 by 40 with a margin of 4 all round fills the 32 by 48 of a parcel.
      if (!isInk(digit, x, y, 24, 40)) continue;
      board.box(x + 4, y + 4, 1, 1, '#3a1030');
    }
  }
  parcels.set(digit, board);
  return board;
}

/** `slope` shears a parcel that lies on the plank, `turn` spins one that flies. */
export function drawParcel(
  board: Board,
  digit: number,
  x: number,
  bottom: number,
  slope = 0,
  turn = 0,
  squash = 0,
): void {
  // This board is kept for later frames, so it is read here and never drawn on.
  const { canvas } = parcelOf(digit);
  const { context } = board;
  context.imageSmoothingEnabled = false;
  // A turned parcel spins about its middle and takes no notice of `slope` or `squash`.
  if (turn) {
    context.save();
    context.translate(Math.round(x), Math.round(bottom - HIGH / 2));
    context.rotate(turn);
    context.drawImage(canvas, 0, 0, WIDE, HIGH, -WIDE / 2, -HIGH / 2, WIDE, HIGH);
    context.restore();
    return;
  }
  const height = HIGH - Math.round(squash);
  for (let column = 0; column < WIDE; column += 1) {
    // Columns move by whole pixels, so the numeral shears without blur. With `slope` 9/68 the left
    // column rises by 2 and the right one sinks by 2. `squash` takes height from the top while the
    // bottom stays, and a negative one stretches.
    const top = Math.round(bottom - height + slope * (column - WIDE / 2));
    context.drawImage(canvas, column, 0, 1, HIGH, Math.round(x) - WIDE / 2 + column, top, 1, height);
  }
}

/**
 * Height of the plank's upper edge at `x`: 161 over the foot, 9 more or less at the ends. At x 62
 * with `tilt` -1 it is 161 + 5.6 = 166.6.
 */
export const plankAt = (x: number, tilt: number): number => 161 + ((x - PIVOT) / REACH) * 9 * tilt;

/** The plank on its foot; `tilt` is 1 with the right end down, -1 with the left. */
export function drawPlank(board: Board, tilt: number): void {
  board.polygon(
    [
      [PIVOT - 10, FLOOR - 1],
      [PIVOT, 160],
      [PIVOT + 10, FLOOR - 1],
    ],
    INK,
  );
  board.polygon(
    [
      [PIVOT - 7, FLOOR - 1],
      [PIVOT, 164],
      [PIVOT + 7, FLOOR - 1],
    ],
    '#39d5ff',
  );
  for (let x = PIVOT - REACH; x <= PIVOT + REACH; x += 1) {
    const y = Math.round(plankAt(x, tilt));
    board.box(x, y, 1, 6, INK);
    // The two end columns stay plain ink and close the outline.
    if (Math.abs(x - PIVOT) === REACH) continue;
    board.box(x, y + 1, 1, 4, '#e8483c');
    board.box(x, y + 1, 1, 1, '#ff9a8a');
  }
}
