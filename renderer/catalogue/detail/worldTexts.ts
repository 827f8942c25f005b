/*
 * Composes the short texts of the detail page, skipping what is absent.
 */
import type { WorldCardRecord } from '../../../shared/channels';
import type { EmojiPackDetail } from '../../app/api/worldCard';
import { formatWorldNo } from '../../app/kit';

export function metaLine({ worldNo, styles }: WorldCardRecord, category: string | undefined): string {
  const number = worldNo === null ? null : `No.${formatWorldNo(worldNo)}`;
  // Null, undefined and empty parts drop out: no number, "Rain" and ["Ink"] give "Rain · Ink".
  return [number, category, ...styles].filter(Boolean).join(' · ');
}

export const descriptionOf = (
  { subtitle }: WorldCardRecord,
  detail: Pick<EmojiPackDetail, 'description'> | undefined,
): string | null => detail?.description?.trim() || subtitle?.trim() || null;
