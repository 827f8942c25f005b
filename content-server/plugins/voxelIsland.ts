import { beatOf, type Change, changeOf } from './kit/act';
import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { tinted } from './kit/daylight';
import { glow } from './kit/fairyLights';
import { sceneLight } from './kit/heavens';
import { at } from './kit/shapes';
import type { Stage } from './kit/stage';
import { bricks } from './voxelIsland/bricks';
import { cheese } from './voxelIsland/cheese';
import { cloud } from './voxelIsland/cloud';
import { type Ctx, drawBrick, drawGround, type IslandLight, islandLight, spot, TERRACE } from './voxelIsland/ground';
import { hedge } from './voxelIsland/hedge';
import { ice } from './voxelIsland/ice';
import type { Island, Show } from './voxelIsland/island';
import { lava } from './voxelIsland/lava';
import { piecesOf } from './voxelIsland/pieces';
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
    const changes = now.digits.map((_, index) => changeOf(now, index));

    island.behind?.(show);
    stage.still('ground', light.key, (pen) => {
      island.below(pen);
      drawGround(pen, island.ground, light);
      island.props?.(pen);
      tinted(pen, sceneLight(light));
      drawLamps(pen, island, light.dark);
    });
    const key = now.digits.map((digit, index) => (changes[index] ? '-' : digit)).join('');
    stage.still('numerals', `${light.key}/${key}`, (pen) => {
      for (const [index, digit] of now.digits.entries())
        if (!changes[index]) drawNumeral(stage, pen, island, index, { old: digit, fresh: digit }, 0, light);
    });
    for (const [index, change] of changes.entries())
      if (change) drawNumeral(stage, stage.ctx, island, index, change, show.beat, light);
    island.live(show);
  },
});

/** Lamps at the foot of the wall stand behind the minutes, others on the terrace before the hours. */
function drawLamps(ctx: Ctx, island: Island, dark: number): void {
  if (dark === 0) return;
  ctx.save();
  ctx.globalCompositeOperation = 'source-atop';
  for (const along of [2, 6.8]) {
    glow(ctx, ...spot(along, 2.7, 1.6), 100, island.lamp, 0.62 * dark);
    glow(ctx, ...spot(along, 3.4, TERRACE), 56, island.lamp, 0.5 * dark);
  }
  ctx.restore();
  island.lamps?.(ctx, dark);
}

function drawNumeral(
  stage: Stage,
  ctx: Ctx,
  island: Island,
  index: number,
  change: Change,
  beat: number,
  light: IslandLight,
): void {
  const [along, into, up] = PLACES[index] ?? PLACES[0];
  const middleOf = (column: number, height: number) => spot(along + column + 0.5, into + 0.45, up + height + 0.5);
  const moving: (() => void)[] = [];
  for (const piece of piecesOf(change)) {
    const { column, height, kind, from } = piece;
    const [x, y] = middleOf(column, height);
    const draw = () => {
      const next = chance(height * 31 + column * 7 + index * 101);
      if (island.puff) island.puff(stage, ctx, x + (next() - 0.5) * 2, y + (next() - 0.5) * 2, light);
      else drawBrick(ctx, island.brick, [along + column, into, up + height], next, light);
    };
    if (kind === 'stays') draw();
    if (kind === 'stays' || change.old === change.fresh) continue;
    const [fromX, fromY] = from ? middleOf(...from) : [x, y];
    const way = { ...piece, x, y, back: from ? ([fromX - x, fromY - y] as const) : null };
    if (island.dust) moving.push(() => island.dust?.(ctx, beat, way));
    const step = island.step(beat, way);
    if (!step || step.size === 0) continue;
    const { x: aside = 0, y: down = 0, size = 1, turn = 0 } = step;
    // What is in place lies among the others; what is on its way passes before them.
    if (!aside && !down && size === 1 && !turn) draw();
    else moving.push(() => at(ctx, x + aside, y + down, () => at(ctx, -x, -y, draw), turn, size));
  }
  for (const draw of moving) draw();
}
