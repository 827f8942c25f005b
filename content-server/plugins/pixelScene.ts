import { beatOf } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { lightOf, type SceneLight } from './kit/heavens';
import { PIXELS, Pixels } from './kit/pixels';
import { EDGE } from './kit/stage';
import { crab } from './pixelScene/crab';
import { dungeon } from './pixelScene/dungeon';
import { koi } from './pixelScene/koi';
import { lampLight } from './pixelScene/lampLight';
import { lighthouse } from './pixelScene/lighthouse';
import { noodles } from './pixelScene/noodles';
import { robot } from './pixelScene/robot';
import type { Scene } from './pixelScene/scene';
import { tram } from './pixelScene/tram';
import { vending } from './pixelScene/vending';

const scenes: Readonly<Record<string, Scene>> = { lighthouse, crab, koi, noodles, vending, robot, tram, dungeon };

/** What a scene looks like until the light changes. */
interface Scenery {
  readonly tint: string;
  readonly still: HTMLCanvasElement;
  readonly sky: HTMLCanvasElement | null;
  readonly lamps: HTMLCanvasElement;
}

const drawn = new Map<Scene, Scenery>();

function sceneryOf(scene: Scene, light: SceneLight): Scenery {
  const known = drawn.get(scene);
  if (known?.tint === light.tint) return known;
  const still = new Pixels();
  scene.still(still);
  const lamps = lampLight(light, scene.lamps);
  // With nothing else to light, it is done here once for all frames.
  if (!scene.live) still.shine(lamps);
  const sky = scene.sky ? new Pixels() : null;
  if (sky) scene.sky?.(sky, light);
  const scenery = {
    tint: light.tint,
    still: still.canvas,
    sky: sky?.canvas ?? null,
    lamps,
  };
  drawn.set(scene, scenery);
  return scenery;
}

let pixels: Pixels | null = null;

export default createClock({
  id: 'pixelScene',
  name: 'Pixel scene',
  kind: 'digital',
  fps: 12,
  defaultParams: { scene: 'lighthouse' },
  paint({ ctx }, now, values) {
    const scene = variantOf(scenes, values.scene);
    const beat = beatOf(now);
    const light = lightOf(now);
    const { still, sky, lamps } = sceneryOf(scene, light);
    pixels ??= new Pixels();
    pixels.clear();
    pixels.stamp(still, 0, 0);
    if (scene.live) {
      scene.live(pixels, now, beat, light.dark);
      pixels.shine(lamps);
    }
    scene.lit(pixels, now, beat, light.dark);
    if (sky) pixels.behind(sky);
    if (!scene.full) pixels.outline();
    scene.front?.(pixels, now, beat, light.dark);
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(pixels.canvas, 0, -((scene.lift?.(now) ?? 0) * EDGE) / PIXELS, EDGE, EDGE);
  },
});
