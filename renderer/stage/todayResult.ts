import { localDate } from '../app/api/endpoints';
import type { WorldItem } from '../app/api/worldCard';
import { readSharedText, writeSharedText } from '../app/sharedText';

export { localDate as dayKey };

export const STAGE_STORAGE_KEYS = {
  /** Followed by a colon and the owner. */
  today: 'brisquel.stage.today',
  ritual: 'brisquel.stage.ritualDay',
} as const;

/** What somebody has drawn last. */
export interface TodayResult {
  readonly owner: string | null;
  readonly day: string;
  readonly world: WorldItem;
  /** How often they twisted on that day. */
  readonly twists: number;
}

type Owner = string | null | undefined;

const resultKey = (owner: string): string => `${STAGE_STORAGE_KEYS.today}:${owner}`;

function parseResult(text: string): TodayResult | null {
  try {
    const { owner, day, world, twists } = (JSON.parse(text) ?? {}) as Partial<TodayResult>;
    if (typeof owner !== 'string' || typeof day !== 'string' || typeof world?.id !== 'number') return null;
    return { owner, day, world, twists: typeof twists === 'number' ? twists : 1 };
  } catch {
    return null;
  }
}

/** The owner's last draw, of whatever day. */
export function readLastResult(owner: Owner): TodayResult | null {
  const text = owner ? readSharedText(resultKey(owner)) : null;
  const result = text === null ? null : parseResult(text);
  return result?.owner === owner ? result : null;
}

export function readTodayResult(owner: Owner, date?: Date): TodayResult | null {
  const result = readLastResult(owner);
  return result?.day === localDate(date) ? result : null;
}

/** Counts the twist; without an owner it is counted for nobody. */
export function saveTodayResult(world: WorldItem, owner: string | null, date?: Date): TodayResult {
  const twists = (readTodayResult(owner, date)?.twists ?? 0) + 1;
  const result: TodayResult = { owner, day: localDate(date), world, twists };
  if (owner) writeSharedText(resultKey(owner), JSON.stringify(result));
  return result;
}

/** The day's first look at the stage is still to come. */
export const ritualDue = (date?: Date): boolean => readSharedText(STAGE_STORAGE_KEYS.ritual) !== localDate(date);

export const markRitualSeen = (date?: Date): void => writeSharedText(STAGE_STORAGE_KEYS.ritual, localDate(date));
