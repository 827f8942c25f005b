const MAX_PIXEL_RATIO = 2;

/** A canvas that fills the element of a clock. */
export function createClockCanvas(root: HTMLElement): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d');
  if (!context) throw new Error('无法创建时钟画布');
  canvas.style.cssText = 'display:block;width:100%;height:100%';
  canvas.setAttribute('role', 'img');
  root.append(canvas);
  fitClockCanvas(canvas, root);
  return context;
}

/** Gives the canvas as many pixels as its element takes on the screen; returns whether that is another size. */
export function fitClockCanvas(
  canvas: HTMLCanvasElement,
  { clientWidth, clientHeight }: Pick<HTMLElement, 'clientWidth' | 'clientHeight'>,
): boolean {
  const ratio = Math.min(window.devicePixelRatio || 1, MAX_PIXEL_RATIO);
  const width = Math.max(1, Math.round(clientWidth * ratio));
  const height = Math.max(1, Math.round(clientHeight * ratio));
  // Setting a size empties the canvas.
  if (canvas.width === width && canvas.height === height) return false;
  canvas.width = width;
  canvas.height = height;
  return true;
}
