/*
 * Chooses worlds for the wall from its candidates, leaving out those that float: first the whole
 * wall, then single exchanges.
 */
import type { WorldItem } from '../../app/api/worldCard';
import type { Random } from '../../app/seeded';

export interface WallSwap {
  readonly cell: number;
  readonly world: WorldItem;
}

/**
 * Keeps the order of `worlds` and may return fewer than `count`.
 */
export const fillWall = (count: number, worlds: readonly WorldItem[], floats: ReadonlySet<number>): WorldItem[] =>
  worlds.filter(({ id }) => !floats.has(id)).slice(0, count);

export function pickWallSwap(
  cells: readonly WorldItem[],
  candidates: readonly WorldItem[],
  floats: ReadonlySet<number>,
  random: Random = Math.random,
): WallSwap | null {
  const shown = new Set(cells.map(({ id }) => id));
  const eligible = candidates.filter(({ id }) => !shown.has(id) && !floats.has(id));
  if (cells.length === 0 || eligible.length === 0) return null;
  // Cell and world are drawn independently: with two cells, a draw of 0.99 gives cell 1.
  const cell = Math.floor(random() * cells.length);
  const world = eligible[Math.floor(random() * eligible.length)];
  return world ? { cell, world } : null;
}
