/*
 * Narrows worlds that have already been read to those of one style and, with mine set, to those
 * that isKept accepts. Their order stays as it was; the sort isn't applied here.
 */
import type { WorldItem } from '../../app/api/worldCard';
import { type StyleFilter, styleRule } from './styleFilters';

export type ListSort = 'recommended' | 'newest';

export interface CategoryFilter {
  readonly style: StyleFilter;
  readonly sort: ListSort;
  /** Only worlds on the user's shelf. */
  readonly mine: boolean;
}

export function filterWorlds<World extends WorldItem>(
  worlds: readonly World[],
  { style, mine }: Pick<CategoryFilter, 'style' | 'mine'>,
  isKept: (world: World) => boolean,
): readonly World[] {
  const { holds } = styleRule(style);
  return worlds.filter((world) => holds(world) && (!mine || isKept(world)));
}
