export type DiscoverBadge = 'popular' | 'new';

interface Listed {
  readonly id: number;
}

/** For the worlds of one block: at most one is marked as popular and another one as new. */
export function discoverBadges(
  block: readonly Listed[],
  popular: ReadonlySet<number>,
  fresh: ReadonlySet<number>,
): readonly (DiscoverBadge | null)[] {
  const popularAt = block.findIndex(({ id }) => popular.has(id));
  const newAt = block.findIndex(({ id }, position) => position !== popularAt && fresh.has(id));
  return block.map((_, position) => (position === popularAt ? 'popular' : position === newAt ? 'new' : null));
}
