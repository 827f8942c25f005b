/*
 * Makes the canvas that a clock draws on and fits it to the clock's element.
 */
import { fitCanvas } from '../../../app/sandbox/host/fitCanvas';

/** A canvas that fills the element of a clock. */
export function createClockCanvas(root: HTMLElement): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d');
  // Thrown before the canvas is appended, so a failure leaves `root` as it was.
  if (!context) throw new Error('无法创建时钟画布');
  canvas.style.cssText = 'display:block;width:100%;height:100%';
  canvas.setAttribute('role', 'img');
  root.append(canvas);
  fitCanvas(canvas, root);
  return context;
}
