import { sharedWatch } from './sharedWatch';

/** A video with less of it on screen is as good as hidden. */
const VISIBLE_FRACTION = 0.05;

/** One watch serves every video of the page. */
export const watchPlayback = sharedWatch(
  { threshold: VISIBLE_FRACTION },
  ({ isIntersecting, intersectionRatio }) => isIntersecting && intersectionRatio >= VISIBLE_FRACTION,
);
