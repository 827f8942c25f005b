import type { ClipHeight } from '../clipHeights';

/** Where a world's poster sits in its frame: `offsetY` is a fraction of the height. */
export interface MediaFit {
  scale: number;
  offsetY: number;
  aspect: number;
}

export interface WorldMediaRecord {
  posterUrl: string | null;
  /** Preview clips by their height. */
  trial: Partial<Record<ClipHeight, { webm?: string; hevc?: string }>>;
  fit?: MediaFit;
  frame?: unknown;
  [more: string]: unknown;
}

export interface WorldCardRecord {
  id: number;
  title: string;
  nameEn: string;
  subtitle: string | null;
  styles: string[];
  /** Null: the world can't be kept. Absent: not known yet. */
  clockId?: number | null;
  clockType: string | null;
  worldNo: number | null;
  primarySeriesId: number | null;
  isTransparent: boolean;
  isPixel: boolean;
  ownDigits: unknown;
  primaryColor: string | null;
  media: WorldMediaRecord;
}
