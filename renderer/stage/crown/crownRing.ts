/** The circle that shows how far the crown is wound, in a box of 100. */
export const RING_RADIUS = 46;
export const RING_LENGTH = 2 * Math.PI * RING_RADIUS;
