export { seeded } from '../../app/seeded';

/** The stage is drawn in units of its own; in a window of this size one is a pixel. */
export const STAGE_W = 1280;
export const STAGE_H = 748;

const RAIL_BAND = 280;

export interface StageGeometry {
  /** Middle of the dial. */
  readonly cx: number;
  readonly cy: number;
  /** What a wide stage adds on either side. */
  readonly shift: number;
  /** Left edge of the band that belongs to the rail. */
  readonly railLeft: number;
}

/** `drop` is the height beyond the design's: it all goes above the dial. */
export function stageGeometry(width: number, drop: number): StageGeometry {
  const shift = (width - STAGE_W) / 2;
  return { cx: 668 + shift, cy: 400 + drop, shift, railLeft: width - RAIL_BAND };
}
