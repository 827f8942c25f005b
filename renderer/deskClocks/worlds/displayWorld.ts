/*
 * Turns an untyped record of a world into the checked, read-only shape that a clock window draws
 * from. displayWorldOf judges each field by itself and puts a neutral value where the type is
 * wrong, so that only a missing numeric id costs the whole world. Frame and fit are judged as
 * units: one bad part discards that unit, while the rest of the world stands.
 */
import type { MediaFit } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { worldPosterOf } from '../../app/api/worldCard';
import { isHexColor } from '../../app/isHexColor';

/** Where the art stands in its square, in fractions, and the colour around it. */
export interface BedsideFrame {
  readonly box: readonly [x: number, y: number, width: number, height: number];
  readonly edge: string | null;
}

/** What a clock window knows of the world on show. */
export interface DisplayWorld {
  readonly id: number;
  readonly title: string;
  readonly nameEn?: string;
  readonly worldNo: number | null;
  readonly primaryColor: string | null;
  readonly ownDigits: boolean;
  readonly coverImageUrl: string | null;
  readonly transparent: boolean;
  readonly frame: BedsideFrame | null;
  readonly fit?: MediaFit;
}

/**
 * NaN fails both comparisons and is refused; 0 and 1 themselves count as fractions.
 */
const isFraction = (value: unknown): value is number => typeof value === 'number' && value >= 0 && value <= 1;

/**
 * keepWorld stores a frame with version 1 beside it, so a kept frame passes here again.
 */
export function bedsideFrameOf(media: unknown): BedsideFrame | null {
  const { version, box, edge } = membersOf(membersOf(media).frame);
  if (version !== 1 || !Array.isArray(box) || box.length !== 4 || !box.every(isFraction)) return null;
  const [x, y, width, height] = box as [number, number, number, number];
  // Zero is a fraction and fine for x and y, but a box of no width or height could show no art.
  if (width === 0 || height === 0) return null;
  if (edge !== null && !isHexColor(edge)) return null;
  return { box: [x, y, width, height], edge };
}

function fitOf(media: unknown): MediaFit | undefined {
  const { scale, offsetY, aspect } = membersOf(membersOf(media).fit);
  // Number.isFinite converts nothing, so the text "1" fails. offsetY may be zero or negative;
  // scale and aspect must be above zero.
  const isFit = [scale, offsetY, aspect].every(Number.isFinite) && Number(scale) > 0 && Number(aspect) > 0;
  return isFit ? ({ scale, offsetY, aspect } as MediaFit) : undefined;
}

const textOr = <Other>(value: unknown, other: Other): string | Other => (typeof value === 'string' ? value : other);

/** From a world's detail, or from the record of a clock window. */
export function displayWorldOf(detail: unknown): DisplayWorld | null {
  // The flag comes in as isTransparent and leaves as transparent; keepWorld turns the name back
  // before it stores a world.
  const { id, title, nameEn, worldNo, primaryColor, ownDigits, isTransparent, clockType, media } = membersOf(detail);
  if (typeof id !== 'number') return null;
  return {
    id,
    title: textOr(title, ''),
    nameEn: textOr(nameEn, undefined),
    worldNo: typeof worldNo === 'number' ? worldNo : null,
    primaryColor: textOr(primaryColor, null),
    // A calendar's digits tell no time.
    ownDigits: Boolean(ownDigits) && clockType !== 'calendar',
    coverImageUrl: worldPosterOf({ media: media as { posterUrl?: string | null } }),
    transparent: isTransparent === true,
    frame: bedsideFrameOf(media),
    fit: fitOf(media),
  };
}
