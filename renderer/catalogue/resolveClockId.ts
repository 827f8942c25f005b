import { API } from '../app/api/API';
import type { EmojiPackDetail, WorldItem } from '../app/api/worldCard';
import { isSuccess } from '../app/http/ApiEnvelope';

/** Where a detail says nothing of its clock, the first of its bundle holds. */
export const clockIdOf = ({ clockId, emojiGroup }: EmojiPackDetail): number | null =>
  clockId === undefined ? (emojiGroup?.[0]?.id ?? null) : clockId;

/** The clock under which the shelf keeps a world; null for a world that can't be kept. */
export async function resolveClockId({ id, clockId }: Pick<WorldItem, 'id' | 'clockId'>): Promise<number | null> {
  if (clockId !== undefined) return clockId;
  const answer = await API.getEmojiPackDetail({ id }, false);
  if (answer.code === 404) return null;
  if (!isSuccess(answer)) throw new Error(answer.message);
  const detail = answer.data;
  if (!detail || Number(detail.id) !== id) return null;
  return clockIdOf(detail);
}
