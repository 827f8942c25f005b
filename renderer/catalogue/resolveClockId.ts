import { API } from '../app/api/API';
import type { WorldItem } from '../app/api/worldCard';
import { isSuccess } from '../app/http/ApiEnvelope';

/** The clock under which the shelf keeps a world; null for a world that can't be kept. */
export async function resolveClockId({ id, clockId }: Pick<WorldItem, 'id' | 'clockId'>): Promise<number | null> {
  if (clockId !== undefined) return clockId;
  const answer = await API.getEmojiPackDetail({ id }, false);
  if (answer.code === 404) return null;
  if (!isSuccess(answer)) throw new Error(answer.message);
  const detail = answer.data;
  if (!detail || Number(detail.id) !== id) return null;
  return detail.clockId === undefined ? (detail.emojiGroup?.[0]?.id ?? null) : detail.clockId;
}
