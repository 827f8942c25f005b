/** Room for the longest streamers, in the fish's own pixels. */
export const ROOM = { left: 20, top: 330, width: 560, height: 640 };
/** Painted larger than shown, so that fine lines stay fine. */
export const FINENESS = 2;

export type Layer = OffscreenCanvasRenderingContext2D;

export function createLayer(): Layer {
  const canvas = new OffscreenCanvas(ROOM.width * FINENESS, ROOM.height * FINENESS);
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('No canvas to draw on.');
  context.setTransform(FINENESS, 0, 0, FINENESS, ROOM.left * FINENESS, ROOM.top * FINENESS);
  context.lineCap = 'round';
  context.lineJoin = 'round';
  return context;
}

/** Lays one layer over another, pixel on pixel. */
export function lay(context: Layer, layer: Layer, alpha = 1, how: GlobalCompositeOperation = 'source-over'): void {
  context.save();
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.globalAlpha = alpha;
  context.globalCompositeOperation = how;
  context.drawImage(layer.canvas, 0, 0);
  context.restore();
}
