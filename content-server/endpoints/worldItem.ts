import type { Box, WorldSeed } from '../data/world';
import { textIn } from './wording';

interface Clip {
  readonly webm: string;
}

/** A world as every list of the catalogue carries it. */
export interface WorldItem {
  readonly id: number;
  readonly title: string;
  readonly nameEn: string;
  readonly subtitle: string;
  /** Null: can't be kept. Absent: the client asks the detail. */
  readonly clockId?: number | null;
  readonly clockType: string;
  readonly worldNo?: number;
  readonly primarySeriesId?: number;
  readonly seriesId?: number;
  readonly styles: readonly string[];
  readonly isTransparent: boolean;
  readonly isPixel: boolean;
  readonly ownDigits: string | null;
  readonly primaryColor: string;
  readonly media: {
    readonly posterUrl: string;
    readonly trial?: Readonly<Record<string, Clip>>;
    /** Where the art stands in its square, and the colour that it ends in. */
    readonly frame?: {
      readonly version: 1;
      readonly box: Box;
      readonly edge: string | null;
    };
    readonly fit: { readonly scale: number; readonly aspect: number; readonly offsetY: number };
  };
}

/** Colours along the rim of opaque pictures, by world id. */
const edges: Readonly<Record<number, string>> = { 150: '#1e8c7f' };

export function worldItem(seed: WorldSeed, language: string, files: string): WorldItem {
  const folder = `${files}/worlds/${seed.id}`;
  return {
    id: seed.id,
    title: textIn(language, seed.title),
    nameEn: seed.title.en,
    subtitle: textIn(language, seed.subtitle),
    ...(seed.clockId === undefined ? {} : { clockId: seed.clockId }),
    clockType: seed.type,
    ...(seed.worldNo === null ? {} : { worldNo: seed.worldNo }),
    ...(seed.seriesId === null ? {} : { primarySeriesId: seed.seriesId, seriesId: seed.seriesId }),
    styles: seed.styles,
    isTransparent: seed.isTransparent,
    isPixel: seed.isPixel,
    ownDigits: seed.ownDigits,
    primaryColor: seed.primaryColor,
    media: {
      posterUrl: `${folder}/poster.webp`,
      ...(seed.hasClips ? { trial: { 256: { webm: `${folder}/256.webm` }, 540: { webm: `${folder}/540.webm` } } } : {}),
      ...(seed.art && { frame: { version: 1, box: seed.art, edge: edges[seed.id] ?? null } }),
      fit: { scale: 1, aspect: 1, offsetY: 0 },
    },
  };
}
