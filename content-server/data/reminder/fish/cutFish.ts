import type { Fish } from './Fish';
import { paintFish } from './paintFish';

/** Fainter pixels don't count as part of the fish. */
const FAINT = 8;

/** The fish at the size of its picture, without empty rows and columns around it. */
export function cutFish(fish: Fish): OffscreenCanvas {
  const painted = paintFish(fish);
  const { width, height } = painted;
  const pixels = painted.getContext('2d')?.getImageData(0, 0, width, height).data;
  if (!pixels) throw new Error('The fish cannot be read.');
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let pixel = 0; pixel < width * height; pixel++) {
    if ((pixels[pixel * 4 + 3] ?? 0) < FAINT) continue;
    const [x, y] = [pixel % width, Math.floor(pixel / width)];
    [left, top, right, bottom] = [Math.min(left, x), Math.min(top, y), Math.max(right, x + 1), Math.max(bottom, y + 1)];
  }
  const [wide, high] = [right - left, bottom - top];
  const picture = new OffscreenCanvas(fish.width, Math.round((high * fish.width) / wide));
  const context = picture.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('No canvas to draw on.');
  context.imageSmoothingQuality = 'high';
  context.drawImage(painted, left, top, wide, high, 0, 0, picture.width, picture.height);
  return picture;
}
