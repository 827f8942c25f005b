import { localDate } from '../../app/api/endpoints';
import { loadToday } from '../../catalogue/loadToday';
import type { TodayFeed } from '../../catalogue/todayFeed';
import { useLoaded } from '../../catalogue/useLoaded';

const load = (): Promise<TodayFeed> => loadToday();

/** Null until the day's feed is there; a rail without one stays empty. */
export const useTodayFeed = (): TodayFeed | null => useLoaded(localDate(), load);
