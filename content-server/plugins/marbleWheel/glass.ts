/*
 * Paints a glass marble pixel by pixel, without any outline or gradient: a round body, light
 * gathered low on the right, a wavy ribbon inside and two highlights at the top.
 */
import type { Vector } from '../kit/sculpt';

const SIZE = 15;

/** A glass marble around the middle of its picture, 30 units wide. `glow` is how much light comes through from behind. */
export function marblePicture(detail: number, colour: Vector, ribbon: Vector, glow: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  const edge = Math.ceil(SIZE * 2 * detail);
  canvas.width = canvas.height = edge;
  const ctx = canvas.getContext('2d');
  if (!ctx) return canvas;
  const image = ctx.createImageData(edge, edge);
  const radius = 12.5;
  for (let py = 0; py < edge; py += 1) {
    for (let px = 0; px < edge; px += 1) {
      // In radii from the middle: the rim is at 1, and 2.5 units stay free around it.
      const x = ((px + 0.5) / detail - SIZE) / radius;
      const y = ((py + 0.5) / detail - SIZE) / radius;
      const far = Math.hypot(x, y);
      // Softens the rim over about one pixel; exactly on it the cover is 0.5.
      const cover = Math.min(1, (1 - far) * radius * detail + 0.5);
      if (cover <= 0) continue;
      // Height of the ball's front, 1 in the middle and 0 at the rim. Soft pixels just outside
      // would otherwise give the root of a negative number.
      const high = Math.sqrt(Math.max(0, 1 - far * far));
      // Light enters above and gathers below.
      const gathered = Math.max(0, 1 - Math.hypot(x - 0.26, y - 0.42) / 0.72) ** 1.3;
      const twist = Math.sin((x * 0.9 - y * 0.6) * 3.2 + y * 1.6);
      const band = Math.max(0, 1 - Math.abs(twist * 0.8 + x * 0.4) * 2.1) * high;
      const lamp = Math.max(0, 1 - Math.hypot(x + 0.36, y + 0.44) / 0.25);
      const shine = Math.min(1, lamp * 2.2) + Math.max(0, 1 - Math.hypot(x + 0.08, y + 0.66) / 0.12) * 0.5;
      const out = (py * edge + px) * 4;
      for (let part = 0; part < 3; part += 1) {
        const body = (colour[part] as number) * (0.16 + 0.34 * high + gathered * 1.1 + glow * (0.45 + 0.5 * high));
        // The ribbon replaces at most 70 percent of the body's colour.
        const inner = body + ((ribbon[part] as number) * (0.5 + gathered + glow * 0.4) - body) * band * 0.7;
        image.data[out + part] = 255 * Math.sqrt(inner + shine * 0.9);
      }
      image.data[out + 3] = 255 * cover;
    }
  }
  ctx.putImageData(image, 0, 0);
  return canvas;
}
