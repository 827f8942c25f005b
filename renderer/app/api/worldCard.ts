import * as v from 'valibot';
import type { WorldCardRecord } from '../../../shared/channels';
import type { ClipHeight } from '../../../shared/clipHeights';
import { listOf, spare } from '../../../shared/records';

const text = spare(v.nullable(v.string()));
const number = spare(v.nullable(v.number()));
const flag = spare(v.nullable(v.boolean()));

const between = (least: number, most: number) => v.pipe(v.number(), v.minValue(least), v.maxValue(most));

/** Beyond these a picture would leave its box, or cover the page. */
const Fit = v.object({
  scale: between(0.1, 4),
  aspect: spare(between(0.1, 10), 1),
  offsetY: spare(between(-1, 1), 0),
});

const Clip = spare(v.object({ webm: spare(v.string()), hevc: spare(v.string()) }));

/** A world as the server lists it. */
export const WorldItem = v.object({
  /** Some answers have it as text. */
  id: v.pipe(v.union([v.number(), v.string()]), v.transform(Number), v.safeInteger(), v.minValue(1)),
  title: v.pipe(v.string(), v.regex(/\S/)),
  nameEn: text,
  subtitle: text,
  styles: spare(v.nullable(listOf(v.string()))),
  /** Null: the world can't be kept. Absent: only its detail tells. */
  clockId: number,
  clockType: text,
  worldNo: number,
  primarySeriesId: number,
  seriesId: number,
  isTransparent: flag,
  isPixel: flag,
  ownDigits: v.optional(v.unknown()),
  primaryColor: text,
  media: spare(
    v.nullable(
      v.looseObject({
        posterUrl: text,
        /** Preview clips by their height. */
        trial: spare(v.object({ 256: Clip, 540: Clip, 1080: Clip } satisfies Record<ClipHeight, v.GenericSchema>)),
        fit: spare(Fit),
      }),
    ),
  ),
});
export type WorldItem = Readonly<v.InferOutput<typeof WorldItem>>;

/** All that the server knows of one world. */
export const EmojiPackDetail = v.object({
  ...WorldItem.entries,
  /** A clock on the desktop runs without one. */
  title: v.string(),
  emojiGroup: spare(v.nullable(listOf(v.object({ id: v.number() })))),
  /** Where the world's bundle lies. */
  bundle: spare(v.nullable(v.object({ path: text }))),
  description: text,
  cardStyle: spare(v.nullable(v.object({ toneColor: text }))),
});
export type EmojiPackDetail = Readonly<v.InferOutput<typeof EmojiPackDetail>>;

export const worldPosterOf = (world?: Pick<WorldItem, 'media'> | null): string | null =>
  world?.media?.posterUrl || null;

export function toWorldCard(item: WorldItem): WorldCardRecord {
  return {
    id: item.id,
    title: item.title,
    nameEn: item.nameEn ?? item.title,
    subtitle: item.subtitle ?? null,
    styles: [...(item.styles ?? [])],
    ...(item.clockId !== undefined && { clockId: item.clockId }),
    clockType: item.clockType ?? null,
    worldNo: item.worldNo ?? null,
    primarySeriesId: item.primarySeriesId ?? null,
    isTransparent: item.isTransparent ?? true,
    isPixel: item.isPixel ?? false,
    ownDigits: item.ownDigits ?? null,
    primaryColor: item.primaryColor ?? null,
    media: { ...item.media, posterUrl: worldPosterOf(item), trial: item.media?.trial ?? {} },
  };
}
