import { localDate } from '../../app/api/endpoints';
import { useLoaded } from '../../app/http/useLoaded';
import { loadToday } from '../../catalogue/loadToday';
import type { TodayFeed } from '../../catalogue/todayFeed';

const load = (): Promise<TodayFeed> => loadToday();

/** Null until the day's feed is there; a rail without one stays empty. */
export const useRailFeed = (): TodayFeed | null => useLoaded(localDate(), load);
