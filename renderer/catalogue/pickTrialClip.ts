import type { WorldMediaRecord } from '../../shared/channels';
import { CLIP_HEIGHTS } from '../../shared/clipHeights';

/** The smallest preview clip that fills the display height, else the largest there is. */
export function pickTrialClip(
  media: Partial<WorldMediaRecord> | null | undefined,
  height: number,
  ratio = 1,
): string | null {
  const clips = CLIP_HEIGHTS.flatMap((clipHeight) => {
    const { webm, hevc } = media?.trial?.[clipHeight] ?? {};
    const address = webm || hevc;
    return address ? [{ clipHeight, address }] : [];
  });
  const wanted = height * Math.max(ratio, 1);
  return (clips.find(({ clipHeight }) => Number(clipHeight) >= wanted) ?? clips.at(-1))?.address ?? null;
}
