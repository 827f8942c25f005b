/*
 * Returns a shuffled copy: from the end down, each place swaps with a random one up to and
 * including itself.
 */
import type { Random } from '../../app/seeded';

export function shuffle<Item>(items: readonly Item[], rng: Random = Math.random): Item[] {
  const shuffled = [...items];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const other = Math.floor(rng() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other] as Item, shuffled[last] as Item];
  }
  return shuffled;
}
