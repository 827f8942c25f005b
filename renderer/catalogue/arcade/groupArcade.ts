import type { WorldCardRecord } from '../../../shared/channels';
import { findGroup, type TodayFeed } from '../todayFeed';

/** One world of the game; each of its clocks is a level. */
export interface ArcadeGroup {
  readonly key: string;
  readonly name: string;
  /** Clocks with a ground of their own: cards instead of places on a map. */
  readonly cards: boolean;
  readonly levels: readonly WorldCardRecord[];
}

const NO_SERIES = 'pixel';

function nameOf(key: string, index: number, today: TodayFeed | null): string {
  const group = key === NO_SERIES ? null : findGroup(today, Number(key));
  return group?.name || `World ${index + 1}`;
}

export function groupArcade(
  worlds: readonly WorldCardRecord[],
  today: TodayFeed | null,
  cardsName: string,
): readonly ArcadeGroup[] {
  const series = new Map<string, WorldCardRecord[]>();
  for (const world of worlds) {
    if (!world.isTransparent) continue;
    const key = world.primarySeriesId === null ? NO_SERIES : String(world.primarySeriesId);
    series.set(key, [...(series.get(key) ?? []), world]);
  }
  const groups = [...series].map(([key, levels], index) => ({
    key,
    name: nameOf(key, index, today),
    cards: false,
    levels,
  }));
  const levels = worlds.filter(({ isTransparent }) => !isTransparent);
  return levels.length > 0 ? [...groups, { key: 'cards', name: cardsName, cards: true, levels }] : groups;
}
