/*
 * Paints the pattern from which the quilt is copied, in layers from back to front: ground,
 * patches, seams, ornaments and border. The order counts, as each layer paints over the ones
 * before it. All of it is fixed except the seams, which move with `bob`, so a new `bob` calls for
 * a full repaint.
 */
import { SCENE_HEIGHT, SCENE_WIDTH } from '../../scene/RestScene';
import { pixelRect as rect } from '../pixelRect';

type Context = OffscreenCanvasRenderingContext2D;

/**
 * Patches are 26 wide, which leaves two pixels of ground between neighbours.
 */
const PITCH = 28;
const GOLD = { pale: '#d9c183', plain: '#c9a04c', bright: '#ffcf3a' };
const BORDER = '#161f61';
const HEM_STITCH = '#797d9f';

const MOON = ['..###.', '.##...', '##....', '##....', '##....', '##....', '###..#', '.#####', '..###.'];

function motif(ctx: Context, row: number, x: number, y: number): void {
  if (row % 2) {
    for (const [top, line] of MOON.entries()) {
      for (const [left, mark] of [...line].entries()) if (mark === '#') rect(ctx, GOLD.pale, x + left, y + top, 1, 1);
    }
  } else {
    rect(ctx, GOLD.plain, x + 3, y, 1, 7);
    rect(ctx, GOLD.plain, x, y + 3, 7, 1);
    rect(ctx, GOLD.bright, x + 2, y + 2, 3, 3);
  }
}

function everyPatch(visit: (row: number, column: number) => void): void {
  for (let row = 0; row < 5; row++) for (let column = 0; column < 8; column++) visit(row, column);
}

function patch(ctx: Context, row: number, column: number): void {
  // The first row and column start at -2 and are cut off by the quilt's edge.
  const [x, y] = [PITCH * column - 2, PITCH * row - 2];
  rect(ctx, (row + column) % 3 ? '#202d91' : '#24369f', x, y, 26, 26);
  for (let stitch = 0; stitch < 26; stitch += 4) {
    rect(ctx, '#3d498f', x + stitch, y, 2, 1);
    rect(ctx, '#3d498f', x, y + stitch, 1, 2);
  }
}

/** Moons, stars and buttons, sewn on over the seams. */
function ornament(ctx: Context, row: number, column: number): void {
  const [x, y] = [PITCH * column, PITCH * row];
  // The pattern shifts from row to row: columns 0 and 5 in row 0, 2 and 7 in row 1, 4 in row 2.
  if ((column + 3 * row) % 5 === 0) motif(ctx, row, x + 7, y + 7);
  // Within the five rows this never falls on a patch with a motif: it picks column 2 in row 0, 7
  // in row 2, 4 in row 3 and 1 in row 4.
  if ((3 * row + column) % 11 === 2) rect(ctx, '#bd532f', x + 9, y + 10, 2, 2);
}

function border(ctx: Context): void {
  rect(ctx, BORDER, 0, 0, SCENE_WIDTH, 4);
  rect(ctx, BORDER, 0, SCENE_HEIGHT - 5, SCENE_WIDTH, 5);
  for (const x of [0, SCENE_WIDTH - 4]) rect(ctx, BORDER, x, 0, 4, SCENE_HEIGHT);
  for (const y of [2, 117]) for (let x = 2; x < SCENE_WIDTH; x += 5) rect(ctx, HEM_STITCH, x, y, 3, 1);
  for (const x of [2, 190]) for (let y = 2; y < SCENE_HEIGHT; y += 5) rect(ctx, HEM_STITCH, x, y, 1, 3);
}

/** The whole quilt; `bob` moves its seams by a row, as if somebody breathed below it. */
export function paintQuilt(ctx: Context, bob: number): void {
  rect(ctx, '#1f2fa8', 0, 0, SCENE_WIDTH, SCENE_HEIGHT);
  everyPatch((row, column) => patch(ctx, row, column));
  for (let seam = 0; seam < 4; seam++) {
    for (let x = 0; x < SCENE_WIDTH; x += 3) {
      // The seams slope down to the right: the second one, at x 50 and a `bob` of 1, lies at 17 +
      // 32 + 8 + 1 = 58.
      const y = Math.round(17 + 32 * seam + 0.16 * x) + bob;
      rect(ctx, '#1c2984', x, y, 3, 3);
      rect(ctx, '#28399c', x, y + 3, 3, 1);
    }
  }
  everyPatch((row, column) => ornament(ctx, row, column));
  border(ctx);
}
