import { getToday, localDate } from '../app/api/endpoints';
import { contentKey } from '../app/http/contentContext';
import { localLogger } from '../app/log/localLogger';
import type { TodayFeed } from './todayFeed';

const FRESH_MS = 1_800_000;

export interface DatedFeed {
  readonly feed: TodayFeed;
  /** When the server's answer arrived. */
  readonly loadedAt: number;
}

interface FeedRead {
  readonly key: string;
  readonly answer: Promise<DatedFeed>;
  /** Null while the request runs. */
  loadedAt: number | null;
}

/** One for all views of the window. */
let latest: FeedRead | null = null;
let held: (DatedFeed & { readonly key: string }) | null = null;

const keyOf = (date: string): string => `${date}:${contentKey()}`;

/** The feed of the local day as this window read it last, for views that can't wait. */
export const heldToday = (): DatedFeed | null => (held?.key === keyOf(localDate()) ? held : null);

async function request(date: string): Promise<DatedFeed> {
  const feed = await getToday({ date });
  return { feed, loadedAt: Date.now() };
}

export function loadDatedToday(maxAgeMs = FRESH_MS): Promise<DatedFeed> {
  const date = localDate();
  const key = keyOf(date);
  if (latest?.key === key && (latest.loadedAt === null || Date.now() - latest.loadedAt < maxAgeMs)) {
    return latest.answer;
  }
  const read: FeedRead = { key, answer: request(date), loadedAt: null };
  latest = read;
  read.answer.then(
    (dated) => {
      read.loadedAt = dated.loadedAt;
      held = { ...dated, key };
    },
    (error) => {
      localLogger.warn('today', 'today feed failed', error);
      if (latest === read) latest = null;
    },
  );
  return read.answer;
}

/** The feed of the local day, for the language and market of this moment. A running request serves everybody. */
export const loadToday = async (maxAgeMs?: number): Promise<TodayFeed> => (await loadDatedToday(maxAgeMs)).feed;
