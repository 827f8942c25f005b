import type { WorldPages } from './useWorldPages';

/** How many worlds have been read, with a sign that there are more. */
export const loadedCount = ({ items, hasNextPage }: Pick<WorldPages, 'items' | 'hasNextPage'>): string =>
  `${items.length}${hasNextPage ? '+' : ''}`;
