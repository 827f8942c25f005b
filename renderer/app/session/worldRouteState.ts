import { contentKey } from '../http/contentContext';

interface RoutedWorld {
  readonly id: number;
  readonly title: string;
}

/** A world on its way to another page, so that it shows there at once. */
export interface WorldRouteState<World extends RoutedWorld = RoutedWorld> {
  readonly world: World;
  readonly context: string;
  readonly visit: string;
}

/** The history outlives a reload; the worlds in it don't. */
const visit = Math.random().toString(36).slice(2);

export const worldRouteState = <World extends RoutedWorld>(world: World): WorldRouteState<World> => ({
  world,
  context: contentKey(),
  visit,
});

/** The world that the last page has handed over; null when this page has to load it. */
export function currentWorld<World extends RoutedWorld>(state: unknown, id: number): World | null {
  const { world, context, visit: madeIn } = (state ?? {}) as Partial<WorldRouteState<World>>;
  if (madeIn !== visit || context !== contentKey()) return null;
  return world?.id === id && typeof world.title === 'string' ? world : null;
}
