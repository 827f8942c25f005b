const MAX_PIXEL_RATIO = 2;

/** A canvas that fills the element of a clock. */
export function createClockCanvas(root: HTMLElement): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d');
  if (!context) throw new Error('无法创建时钟画布');
  canvas.style.cssText = 'display:block;width:100%;height:100%';
  canvas.setAttribute('role', 'img');
  root.append(canvas);
  return context;
}

/** Gives the canvas as many pixels as its element takes on the screen. Without a new size its picture stays. */
export function fitClockCanvas(
  canvas: HTMLCanvasElement,
  { clientWidth, clientHeight }: Pick<HTMLElement, 'clientWidth' | 'clientHeight'>,
): void {
  const ratio = Math.min(window.devicePixelRatio || 1, MAX_PIXEL_RATIO);
  const width = Math.max(1, Math.round(clientWidth * ratio));
  const height = Math.max(1, Math.round(clientHeight * ratio));
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
}
