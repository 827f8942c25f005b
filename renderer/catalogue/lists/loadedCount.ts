import type { WorldCardRecord } from '../../../shared/channels';
import type { WorldPages } from './useWorldPages';

type ReadList = Pick<WorldPages, 'items' | 'hasNextPage'>;

const withMore = (count: number, { hasNextPage }: ReadList): string => `${count}${hasNextPage ? '+' : ''}`;

/** How many worlds have been read, with a sign that there are more. */
export const loadedCount = (list: ReadList): string => withMore(list.items.length, list);

/** How many of them are on the shelf; null while none is, and others may be. */
export function keptCount(list: ReadList, isKept: (world: WorldCardRecord) => boolean): string | null {
  const count = list.items.filter(isKept).length;
  return count === 0 && list.hasNextPage ? null : withMore(count, list);
}
