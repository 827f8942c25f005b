import * as v from 'valibot';
import type { ImageWindowRecord, ReplaceProductRecord } from '../../shared/channels';
import { spare } from '../../shared/records';

export const worldId = v.pipe(v.number(), v.safeInteger(), v.minValue(1));

export const worldRecord = v.object({
  id: worldId,
  title: spare(v.string(), null),
  coverImageUrl: spare(v.string(), null),
  nameEn: spare(v.string()),
  worldNo: spare(v.number(), null),
  primaryColor: spare(v.string(), null),
  isTransparent: spare(v.boolean(), false),
  ownDigits: spare(v.string(), null),
  clockId: spare(v.number(), null),
} satisfies Record<keyof ReplaceProductRecord, v.GenericSchema>);

/** The world that a clock window shows, from a page or a file; null for what names none. */
export function readWorldRecord(value: unknown): ImageWindowRecord | null {
  const read = v.safeParse(worldRecord, value);
  return read.success ? read.output : null;
}
