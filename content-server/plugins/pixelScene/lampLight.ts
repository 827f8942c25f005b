import { mix } from '../kit/colour';
import { type SceneLight, sceneLight } from '../kit/heavens';
import { PIXELS, Pixels } from '../kit/pixels';
import type { Lamp } from './scene';

const LAMP = '#fff2d6';
const RINGS = 4;

/** The light of the hour with a pool around each lamp, in rings as few colours would draw them. */
export function lampLight(light: SceneLight, lamps: readonly Lamp[]): HTMLCanvasElement {
  // Violet nights: plain blue would turn sand and wood grey.
  const ambient = mix(sceneLight(light), '#6e68d6', light.dark * 0.6);
  const picture = new Pixels();
  picture.box(0, 0, PIXELS, PIXELS, ambient);
  if (!light.dark) return picture.canvas;
  const colours = Array.from({ length: RINGS + 1 }, (_, ring) => mix(ambient, LAMP, (ring / RINGS) * light.dark));
  for (let y = 0; y < PIXELS; y += 1) {
    for (let x = 0; x < PIXELS; x += 1) {
      const near = Math.max(0, ...lamps.map(([left, top, reach]) => 1 - Math.hypot(x - left, y - top) / reach));
      const ring = Math.min(RINGS, Math.floor(near * 1.7 * RINGS + ((x + y) % 2) * 0.5));
      picture.box(x, y, 1, 1, colours[ring] ?? ambient);
    }
  }
  return picture.canvas;
}
