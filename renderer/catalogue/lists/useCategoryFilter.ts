import { useState } from 'react';
import { type Location, useLocation, useNavigationType } from 'react-router';
import type { CategoryFilter } from './filterWorlds';
import { isStyleFilter } from './styleFilters';

/** Other pages may ask for a style. */
function firstFilter({ state }: Location): CategoryFilter {
  const style: unknown = state?.style;
  return { style: isStyleFilter(style) ? style : 'all', sort: 'recommended', mine: false };
}

/** Whoever follows a link to the page finds what the link promises; whoever goes back finds what they had chosen. */
export function useCategoryFilter(): readonly [CategoryFilter, (filter: CategoryFilter) => void] {
  const location = useLocation();
  const isBack = useNavigationType() === 'POP';
  const { key } = location;
  const [chosen, choose] = useState(() => ({ key, filter: firstFilter(location) }));
  if (chosen.key !== key) choose({ key, filter: isBack ? chosen.filter : firstFilter(location) });
  return [chosen.filter, (filter) => choose({ key, filter })];
}
