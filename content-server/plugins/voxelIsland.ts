/*
 * Draws a digital clock as an island whose four numerals are built of blocks. `paint` picks the
 * island, gathers the moment in a `Show` and hands it to one of two ways of drawing: an island
 * with `write` makes its own numerals, the others go through `drawBlocks`. Ground and resting
 * numerals are kept as pictures under keys, and a digit that changes is worked out piece by piece
 * in `drawChange`. The order is from back to front: `behind`, the ground, the numerals, `live`.
 */
import { beatOf, type Change } from './kit/act';
import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { tinted } from './kit/daylight';
import { glow } from './kit/fairyLights';
import { sceneLight } from './kit/heavens';
import { at } from './kit/shapes';
import { EDGE } from './kit/stage';
import { bricks } from './voxelIsland/bricks';
import { cheese } from './voxelIsland/cheese';
import { cloud } from './voxelIsland/cloud';
import {
  type Ctx,
  drawBrick,
  drawGround,
  type IslandLight,
  islandLight,
  spot,
  TERRACE,
  THICK,
} from './voxelIsland/ground';
import { hedge } from './voxelIsland/hedge';
import { ice } from './voxelIsland/ice';
import { type BlockIsland, changesOf, type Island, type Show } from './voxelIsland/island';
import { lava } from './voxelIsland/lava';
import { type Piece, piecesOf, rebuiltPiecesOf } from './voxelIsland/pieces';
import { sand } from './voxelIsland/sand';

const islands: Readonly<Record<string, Island>> = { hedge, sand, ice, bricks, cheese, lava, cloud };

/** Where the four numerals stand: hours on the terrace, minutes on the shore. */
const PLACES = [
  [0.6, 3.6, TERRACE],
  [5.2, 3.6, TERRACE],
  [0.6, 1.3, 0],
  [5.2, 1.3, 0],
] as const;

export default createClock({
  id: 'voxelIsland',
  name: 'Block island',
  kind: 'digital',
  fps: 12,
  defaultParams: { block: 'hedge' },
  paint(stage, now, values) {
    const island = variantOf(islands, values.block);
    const light = islandLight(now);
    const show: Show = { stage, now, beat: beatOf(now), light };

    island.behind?.(show);
    // Called when a picture of the ground is needed, so it may depend on the island and the light
    // but not on the beat. The lamps follow the tint, which would otherwise colour their glow too.
    const ground = (pen: Ctx) => {
      island.below?.(pen);
      if (typeof island.ground === 'function') island.ground(pen, light);
      else drawGround(pen, island.ground, light);
      island.props?.(pen);
      tinted(pen, sceneLight(light));
      drawLamps(pen, island, light.dark);
    };
    if ('write' in island) {
      stage.still('island', light.key, ground);
      island.write(show);
    } else drawBlocks(show, island, ground);
    island.live(show);
  },
});

/** The island with the numerals that stay, and the others as they change. */
function drawBlocks(show: Show, island: BlockIsland, ground: (pen: Ctx) => void): void {
  const { stage, now, light } = show;
  const { changes, key } = changesOf(now);
  stage.still('island', `${light.key}/${key}`, (pen) => {
    // The ground has a picture of its own, known by the light alone. When a digit starts or stops
    // changing, the blocks are drawn anew but the ground is just copied.
    pen.drawImage(stage.picture('ground', light.key, ground), 0, 0, EDGE, EDGE);
    for (const [index, digit] of now.digits.entries()) {
      const same = { old: digit, fresh: digit };
      if (!changes[index])
        for (const { kind, column, height } of piecesOf(same))
          if (kind === 'stays') drawBlock(pen, island, index, column, height, light);
    }
  });
  for (const [index, change] of changes.entries()) if (change) drawChange(show, island, index, change);
}

/** Lamps at the foot of the wall stand behind the minutes, others on the terrace before the hours. */
function drawLamps(ctx: Ctx, island: Island, dark: number): void {
  // By day this leaves out the island's own `lamps` as well. At night the glow is laid
  // `source-atop`, so it falls on what is already painted and not on the empty space round the
  // island; `lamps` runs after `restore` and is free of that.
  if (dark === 0) return;
  ctx.save();
  ctx.globalCompositeOperation = 'source-atop';
  if (island.lamp)
    for (const along of [2, 6.8]) {
      glow(ctx, ...spot(along, 2.7, 1.6), 100, island.lamp, 0.62 * dark);
      glow(ctx, ...spot(along, 3.4, TERRACE), 56, island.lamp, 0.5 * dark);
    }
  ctx.restore();
  island.lamps?.(ctx, dark);
}

/**
 * The half steps lead from a block's corner to its middle. Column 1 at height 2 of the second
 * numeral is at 5.2 + 1 + 0.5 = 6.7 along and 2.5 above the terrace.
 */
const middleOf = (index: number, column: number, height: number): readonly [x: number, y: number] => {
  const [along, into, up] = PLACES[index] ?? PLACES[0];
  return spot(along + column + 0.5, into + THICK / 2, up + height + 0.5);
};

/** A block of a numeral at its own place. */
function drawBlock(
  ctx: Ctx,
  { brick }: BlockIsland,
  index: number,
  column: number,
  height: number,
  light: IslandLight,
): void {
  // The seed comes from the place, so a block looks the same whenever it is drawn again: numeral
  // 1, column 2, height 3 gives 93 + 14 + 101 = 208.
  const next = chance(height * 31 + column * 7 + index * 101);
  const [along, into, up] = PLACES[index] ?? PLACES[0];
  drawBrick(ctx, brick, [along + column, into, up + height], next, light);
}

/** A block on its way: all of them share one picture. */
function drawLoose({ stage, light }: Show, { brick }: BlockIsland): void {
  stage.part('block', light.key, 34, (pen) => {
    // Puts the middle of the block at zero, the point round which `drawChange` turns and scales
    // it. The seed is fixed because one picture serves for every block on its way.
    const [x, y] = spot(0.5, THICK / 2, 0.5);
    at(pen, -x, -y, () => drawBrick(pen, brick, [0, 0, 0], chance(3), light));
  });
}

/**
 * Sorts the pieces of a changing numeral into those in place, which share one picture, and those
 * on their way, which are drawn one by one over it. The island's `step` decides for every piece
 * that does not stay: null or size 0 hides it, an empty step leaves it in place.
 */
function drawChange(show: Show, island: BlockIsland, index: number, change: Change): void {
  const { stage, beat, light } = show;
  const { ctx } = stage;
  const placed: Piece[] = [];
  const moving: (() => void)[] = [];
  for (const piece of island.isRebuilt ? rebuiltPiecesOf(change) : piecesOf(change)) {
    const { column, height, kind, from } = piece;
    if (kind === 'stays') {
      placed.push(piece);
      continue;
    }
    const [x, y] = middleOf(index, column, height);
    const [fromX, fromY] = from ? middleOf(index, ...from) : [x, y];
    // `back` leads from the piece's new place to its old one, so a step that starts at `back` and
    // shrinks to 0 ends where the block belongs.
    const way = { ...piece, x, y, back: from ? ([fromX - x, fromY - y] as const) : null };
    // Queued before the step is asked for, so dust can show even where the block itself is hidden,
    // and it lies behind its own block.
    if (island.dust) moving.push(() => island.dust?.(ctx, beat, way));
    const step = island.step(beat, way);
    if (!step || step.size === 0) continue;
    const { x: aside = 0, y: down = 0, size = 1, turn = 0 } = step;
    // The small tolerance is needed because a finished hop ends on a sine that is not quite 0. The
    // size has to be exactly 1.
    const isThere = Math.abs(aside) + Math.abs(down) + Math.abs(turn) < 0.01 && size === 1;
    if (isThere) placed.push(piece);
    else moving.push(() => at(ctx, x + aside, y + down, () => drawLoose(show, island), turn, size));
  }
  // What is in place is drawn anew only when a block has come or gone; what is on its way passes before it.
  const key = placed.map(({ column, height }) => `${column}${height}`).join();
  const [middleX, middleY] = middleOf(index, 1, 2);
  const paint = (pen: Ctx) => {
    // `drawBlock` paints at the numeral's place on the island, but the picture has its zero in the
    // numeral's middle, so that is taken off here and given back by `at`.
    pen.translate(-middleX, -middleY);
    for (const { column, height } of placed) drawBlock(pen, island, index, column, height, light);
  };
  at(ctx, middleX, middleY, () => stage.part(`numeral ${index}`, `${light.key}/${key}`, 100, paint));
  for (const draw of moving) draw();
}
