import type { WorldItem } from '../../app/api/worldCard';
import type { TodayFeed } from '../todayFeed';

export const SLOTS_PER_BOARD = 6;

/** A shelf with fewer worlds gets a whole board of silhouettes more. */
const SHORT_SHELF = 12;

const fillCount = (worlds: number): number =>
  ((SLOTS_PER_BOARD - (worlds % SLOTS_PER_BOARD)) % SLOTS_PER_BOARD) + (worlds < SHORT_SHELF ? SLOTS_PER_BOARD : 0);

/** The kept worlds, and as many of the day's others as fill their boards. */
export function shelfItems(worlds: readonly WorldItem[], today: TodayFeed | null): readonly WorldItem[] {
  const seen = new Set(worlds.map(({ id }) => id));
  const others = [...(today?.picks ?? []), ...(today?.newThisWeek ?? [])].filter(
    ({ id }) => !seen.has(id) && seen.add(id),
  );
  return [...worlds, ...others.slice(0, fillCount(worlds.length))];
}
