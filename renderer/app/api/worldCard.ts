import type { WorldCardRecord, WorldMediaRecord } from '../../../shared/channels';

/** A world as the server lists it. */
export interface WorldItem {
  readonly id: number;
  readonly title: string;
  readonly nameEn?: string | null;
  readonly subtitle?: string | null;
  readonly styles?: readonly string[] | null;
  /** Null: the world can't be kept. Absent: only its detail tells. */
  readonly clockId?: number | null;
  readonly clockType?: string | null;
  readonly worldNo?: number | null;
  readonly primarySeriesId?: number | null;
  readonly seriesId?: number | null;
  readonly isTransparent?: boolean | null;
  readonly isPixel?: boolean | null;
  readonly ownDigits?: unknown;
  readonly primaryColor?: string | null;
  readonly media?: Partial<WorldMediaRecord> | null;
}

/** All that the server knows of one world. */
export interface EmojiPackDetail extends WorldItem {
  readonly emojiGroup?: readonly { readonly id: number }[] | null;
  /** Where the world's bundle lies. */
  readonly bundle?: { readonly path?: string | null } | null;
  readonly description?: string | null;
  readonly cardStyle?: { readonly toneColor?: string | null } | null;
}

export const worldPosterOf = (world?: { readonly media?: Partial<WorldMediaRecord> | null } | null): string | null =>
  world?.media?.posterUrl || null;

/** For a world sent with its id as text, too. */
export function toWorldCard(item: Omit<WorldItem, 'id'> & { readonly id: number | string }): WorldCardRecord {
  return {
    id: Number(item.id),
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
