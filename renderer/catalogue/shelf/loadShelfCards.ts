import type { WorldCardRecord } from '../../../shared/channels';
import { getShelfClocks, getWorlds } from '../../app/api/endpoints';
import type { IsCurrent } from '../../app/contexts/ActionSource';

const CLOCKS_PER_PAGE = 50;
const MAX_PAGES = 20;
const MOST_PER_REQUEST = 24;

/** Worlds by the clock under which they are kept. */
export type ShelfCards = Map<number, WorldCardRecord>;

/** World id → clock id. */
async function findWorlds(clockIds: readonly number[], alive: IsCurrent): Promise<Map<number, number>> {
  const wanted = new Set(clockIds);
  const found = new Map<number, number>();
  for (let page = 1; page <= MAX_PAGES && alive(); page += 1) {
    const { data, hasNextPage } = await getShelfClocks(page, CLOCKS_PER_PAGE);
    for (const { id, productId } of data) if (productId !== null && wanted.has(id)) found.set(productId, id);
    // Whoever keeps one world more finds it on the first page.
    if (!hasNextPage || found.size === wanted.size) break;
  }
  return found;
}

/** Adds the worlds of kept clocks to the cards, for as long as somebody waits for them. */
export async function loadShelfCards(
  clockIds: readonly number[],
  cache: ShelfCards,
  alive: IsCurrent,
): Promise<ShelfCards> {
  if (clockIds.length === 0) return cache;
  const found = await findWorlds(clockIds, alive);
  const worldIds = [...found.keys()];
  // Even parts: a last one of a single unreadable world would be an unreadable answer.
  const size = Math.ceil(worldIds.length / Math.ceil(worldIds.length / MOST_PER_REQUEST));
  for (let start = 0; start < worldIds.length && alive(); start += size) {
    const productIds = worldIds.slice(start, start + size);
    const { data } = await getWorlds({ productIds, limit: MOST_PER_REQUEST });
    if (!alive()) break;
    for (const card of data) {
      const clockId = card.clockId ?? found.get(card.id);
      if (clockId !== undefined) cache.set(clockId, { ...card, clockId });
    }
  }
  return cache;
}
