/*
 * Grows the garden: hedges in the shape of numerals, the soil they stand in and the apple tree.
 * The hedges are planted once, when the module loads, each on a board of its own, and `drawHedge`
 * merely copies rows from there onto the caller's board. Tree and ground are painted anew at each
 * call. `TOP`, `HIGH` and `GROUND` tie it all together, and the ground should follow the hedges
 * because it covers their lowest row.
 */
import { chance } from '../../../../content-server/plugins/kit/chance';
import { Board, type Point, shade } from '../pixelBoard/Board';
import { isInk } from '../pixelBoard/numerals';

export const SIZE = 125;
export const [WIDE, HIGH] = [19, 32];
export const TOP = 42;
const GROUND = TOP + HIGH;
/** Left edges of the hedges, and of the place that the snake keeps free for himself. */
export const PLACES = { one: 3, zero: 18, colon: 40, next: 48, snake: 69 } as const;

const LEAVES = ['#14563f', '#1f7a4c', '#2fa058', '#58c566', '#a4ea7c'];

/**
 * The stem is everything right of column 5; rows 3 to 9 add the flag on its left.
 */
const isOne = (across: number, down: number): boolean => across > 5 || (down > 2 && down < 10);

function plant(x: number, width: number, height: number, isLeaf: (across: number, down: number) => boolean): Board {
  const board = new Board(SIZE);
  const next = chance(x + 1);
  for (let down = 0; down < height; down += 1) {
    for (let across = 0; across < width; across += 1) {
      // Taken for bare cells too, so the numbers left for the flowers depend on the size of the
      // hedge and not on its shape.
      const grain = next();
      if (!isLeaf(across, down)) continue;
      const [isTop, isLeft] = [!isLeaf(across, down - 1) || down === 0, across === 0 || !isLeaf(across - 1, down)];
      const isFoot =
        down === height - 1 || !isLeaf(across, down + 1) || across === width - 1 || !isLeaf(across + 1, down);
      // With a middling grain of 0.5, a top left corner gets 1.16 and a cell on the lower or right
      // rim 0.26.
      const light = 0.56 + (isTop ? 0.4 : 0) + (isLeft ? 0.2 : 0) - (isFoot ? 0.3 : 0) + (grain - 0.5) * 0.5;
      board.box(x + across, GROUND - height + down, 1, 1, shade(LEAVES, light, x + across, down, 0));
    }
  }
  for (let flower = 0; flower < 5; flower += 1) {
    const [across, down] = [1 + Math.floor(next() * (width - 3)), 2 + Math.floor(next() * (height - 5))];
    // Tests two opposite corners of the 2 by 2 flower; one that would hang over a gap is left out,
    // so a hedge may have fewer than five.
    if (!isLeaf(across, down) || !isLeaf(across + 1, down + 1)) continue;
    const colour = flower % 2 ? '#ffffff' : '#ff9fc8';
    board.box(x + across, GROUND - height + down, 2, 2, colour);
    board.box(x + across, GROUND - height + down, 1, 1, '#ffe27a');
  }
  board.outline();
  return board;
}

const isZero = (across: number, down: number): boolean => isInk(0, across, down, WIDE, HIGH);
const hedges = [
  plant(PLACES.one, 13, HIGH, isOne),
  plant(PLACES.zero, WIDE, HIGH, isZero),
  plant(PLACES.colon, 6, HIGH, (_, down) => (down > 6 && down < 13) || (down > 19 && down < 26)),
  plant(PLACES.next, WIDE, HIGH, isZero),
];

/** One of the hedges, as far as it has grown out of the ground. */
export function drawHedge(board: Board, index: number, grown: number, shake = 0): void {
  board.context.imageSmoothingEnabled = false;
  const hedge = hedges[index];
  // One row more than the hedge, for the outline above it. Copying starts at the crown: half
  // grown, 17 rows show, from 57 down to the ground at 74.
  const rows = Math.round((HIGH + 1) * Math.min(1, grown));
  if (!hedge || rows <= 0) return;
  // Growth beyond 1 stretches the whole hedge upwards with its foot in place: 1.1 makes it 3 rows
  // taller.
  const stretch = grown > 1 ? Math.round((grown - 1) * HIGH) : 0;
  const [from, to] = [TOP - 1, GROUND - rows - stretch];
  board.context.drawImage(hedge.canvas, 0, from, SIZE, rows, shake, to, SIZE, rows + stretch);
}

export function drawGround(board: Board): void {
  const soil = ['#5a2c34', '#8a4a34', '#a8623c'];
  board.slab(2, GROUND - 1, 121, 11, 5, '#1e1532');
  board.slab(2, GROUND - 1, 121, 7, 1, '#1e1532');
  for (let y = 0; y < 9; y += 1) {
    const inset = [0, 0, 0, 0, 0, 1, 1, 2, 4][y] ?? 0;
    for (let x = 3 + inset; x < 122 - inset; x += 1) {
      // Two columns in five have grass one row deeper, which frays the edge to the soil.
      const blade = (x * 7) % 5 < 2 ? 1 : 0;
      const colour = y < 3 + blade ? (y === 0 ? '#a4ea7c' : '#4fb85e') : shade(soil, 1 - y / 9, x, y, 1.2);
      board.box(x, GROUND + y, 1, 1, colour);
    }
  }
}

/** The little apple tree; `ripe` 0 is a bud, 1 a red apple, nothing an empty twig. */
export function drawTree(board: Board, ripe: number | null): void {
  const mid = TOP + 16;
  const trunk: Point[] = [
    [117, GROUND],
    [118, mid + 4],
    [116, mid - 9],
    [113, mid - 10],
  ];
  board.limb(trunk, 4, '#1e1532');
  board.limb(trunk, 2, '#a8623c');
  for (const [x, y, size] of [
    [118, mid - 12, 4],
    [114, mid - 14, 3],
    [120, mid - 5, 2],
  ] as const) {
    board.ball(x, y, size + 1, size, ['#1e1532']);
    board.ball(x, y, size, size - 1, LEAVES.slice(1), 0.4);
  }
  if (ripe === null) return;
  const radius = 1 + 3.4 * ripe;
  // The top stays at `mid - 7` whatever the radius, so the apple swells downwards from a stalk
  // that doesn't move.
  const [x, y] = [112, mid - 7 + radius];
  board.ball(x, y, radius + 1, radius + 1, ['#1e1532']);
  board.ball(
    x,
    y,
    radius,
    radius,
    ripe > 0.75 ? ['#a3122c', '#e8263c', '#ff5a5a', '#ffb0a0'] : ['#3f8a3a', '#8fd05a', '#d0f08a'],
    0.3,
  );
  board.box(x, y - radius - 2, 1, 2, '#5a2c34');
}
