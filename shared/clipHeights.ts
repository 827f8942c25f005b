/** Heights in pixels in which the server has a world's preview clip. */
export const CLIP_HEIGHTS = ['256', '540', '1080'] as const;
export type ClipHeight = (typeof CLIP_HEIGHTS)[number];
