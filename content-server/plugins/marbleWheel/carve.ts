/*
 * Turns a function that describes a surface into a lit picture. For each pixel it asks for the
 * point, takes the slope from two more points close by, and adds up lamp, sky, ground and
 * highlight.
 */
import type { Frame, Lighting } from '../kit/sculpt';

/** A point of something carved or pressed. Its colour is light, not screen values. */
export interface Point {
  /** How much of the pixel it covers. */
  cover: number;
  /**
   * In the same units as x and y: a rise of 0.6 over the step of 0.6 is a slope of 45 degrees.
   */
  height: number;
  red: number;
  green: number;
  blue: number;
  gloss: number;
}

/** Lights a surface that is described point by point. */
export function carve(
  frame: Frame,
  detail: number,
  light: Lighting,
  pointAt: (x: number, y: number, point: Point) => void,
): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  const width = Math.ceil(frame.width * detail);
  const height = Math.ceil(frame.height * detail);
  canvas.width = width;
  canvas.height = height;
  const ctx = canvas.getContext('2d');
  if (!ctx) return canvas;
  const image = ctx.createImageData(width, height);
  const long = Math.hypot(...light.from);
  const [lx, ly, lz] = [light.from[0] / long, light.from[1] / long, light.from[2] / long];
  // Length of the light's direction plus the viewer's, which is 0, 0, 1. It scales the highlight
  // below.
  const half = Math.hypot(lx, ly, lz + 1);
  const point: Point = { cover: 0, height: 0, red: 0, green: 0, blue: 0, gloss: 0 };
  const step = 0.6;
  const heightAt = (x: number, y: number): number => {
    pointAt(x, y, point);
    return point.height;
  };
  for (let py = 0; py < height; py += 1) {
    for (let px = 0; px < width; px += 1) {
      const x = frame.left + (px + 0.5) / detail;
      const y = frame.top + (py + 0.5) / detail;
      // One point object serves all calls, so without this reset a place that pointAt leaves alone
      // would keep the cover of the one before.
      point.cover = 0;
      pointAt(x, y, point);
      if (point.cover <= 0) continue;
      // Copied before the slopes are measured, because heightAt overwrites the same object.
      const { cover, height: here, red, green, blue, gloss } = point;
      const slopeX = (heightAt(x + step, y) - here) / step;
      const slopeY = (heightAt(x, y + step) - here) / step;
      const size = 1 / Math.hypot(slopeX, slopeY, 1);
      const [nx, ny, nz] = [-slopeX * size, -slopeY * size, size];
      const key = Math.max(0, nx * lx + ny * ly + nz * lz);
      // 1 for a surface that faces up, 0 for one that faces down, as y grows downwards.
      const above = 0.5 - 0.5 * ny;
      const shine = gloss * Math.max(0, (nx * lx + ny * ly + nz * (lz + 1)) / half) ** 40;
      const out = (py * width + px) * 4;
      for (let part = 0; part < 3; part += 1) {
        const all =
          (light.lamp[part] as number) * key +
          (light.sky[part] as number) * above +
          (light.ground[part] as number) * (1 - above);
        // The root turns light into screen values: 0.25 becomes about 128. The image data cuts off
        // anything above 255.
        image.data[out + part] =
          255 * Math.sqrt((part === 0 ? red : part === 1 ? green : blue) * all + shine * (light.lamp[part] as number));
      }
      image.data[out + 3] = 255 * Math.min(1, cover);
    }
  }
  ctx.putImageData(image, 0, 0);
  return canvas;
}
