import type { TwistPoolEntry } from '../../app/api/endpoints';
import type { WorldItem } from '../../app/api/worldCard';
import type { Random } from '../../app/seeded';
import { shuffle } from './shuffle';

const REEL_LENGTH = 13;

/** Items without a weight above 0 are never picked. */
export function weightedPick<Item extends { readonly weight: number }>(
  items: readonly Item[],
  rng: Random = Math.random,
): Item | null {
  const candidates = items.filter(({ weight }) => weight > 0);
  let rest = rng() * candidates.reduce((sum, { weight }) => sum + weight, 0);
  for (const item of candidates) {
    rest -= item.weight;
    if (rest < 0) return item;
  }
  // Rounding may leave a crumb after the last one.
  return candidates.at(-1) ?? null;
}

interface DrawOptions {
  /** Not again, unless there is no other. */
  readonly lastId?: number | null;
  readonly rng?: Random;
}

export function drawTwist(pool: readonly TwistPoolEntry[], { lastId = null, rng }: DrawOptions = {}): WorldItem | null {
  const others = pool.filter(({ world }) => world.id !== lastId);
  return weightedPick(others.length > 0 ? others : pool, rng)?.world ?? null;
}

/** What runs past before the winner stops. */
export function reelSequence(
  worlds: readonly WorldItem[],
  winner: WorldItem,
  length = REEL_LENGTH,
  rng?: Random,
): WorldItem[] {
  const others = shuffle(
    worlds.filter(({ id }) => id !== winner.id),
    rng,
  );
  const passing = others.length === 0 ? [] : Array.from({ length: length - 1 }, (_, i) => others[i % others.length]);
  return [...(passing as WorldItem[]), winner];
}
