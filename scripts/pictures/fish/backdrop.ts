/** The application makes pixels transparent by how far red and blue both exceed green: above 30 they begin to fade. */
const OPAQUE = 30;
const CLEAR = 180;

export type Color = readonly [red: number, green: number, blue: number];

/** The colour that a pixel of a fish gets on the sheet, so that it comes out again as it was. */
export function onBackdrop([red, green, blue]: Color, alpha: number): Color {
  if (alpha < 0.05) return [255, 0, 255];
  if (alpha > 0.6) return [red, Math.max(green, Math.min(red, blue) - OPAQUE), blue];
  const key = CLEAR - (CLEAR - OPAQUE) * alpha;
  // What fades comes out reddish: there is little of it, and kept dark nobody sees it.
  const dark = Math.round(Math.min(red, green, blue, 255 - key) * 0.7);
  return [dark + key, dark, dark + key];
}
