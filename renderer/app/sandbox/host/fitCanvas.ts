const MAX_PIXEL_RATIO = 2;

/**
 * Gives the canvas as many pixels as its element takes on the screen, but no more than `maxPixelCount` in all; returns
 * whether that is another size.
 */
export function fitCanvas(
  canvas: HTMLCanvasElement,
  { clientWidth, clientHeight }: Pick<HTMLElement, 'clientWidth' | 'clientHeight'>,
  maxPixelCount = Number.POSITIVE_INFINITY,
): boolean {
  const affordable = Math.sqrt(maxPixelCount / Math.max(1, clientWidth * clientHeight));
  const ratio = Math.min(window.devicePixelRatio || 1, MAX_PIXEL_RATIO, affordable);
  const width = Math.max(1, Math.round(clientWidth * ratio));
  const height = Math.max(1, Math.round(clientHeight * ratio));
  // Setting a size empties the canvas.
  if (canvas.width === width && canvas.height === height) return false;
  canvas.width = width;
  canvas.height = height;
  return true;
}
