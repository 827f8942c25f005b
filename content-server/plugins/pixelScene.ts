/*
 * Paints a chosen pixel scene as a digital clock, small first and then enlarged to the full face.
 * What depends on the light alone is kept per scene and rebuilt when the tint changes; moving
 * parts and numerals are drawn anew in each frame. While the light is turning, the frame is
 * painted in both lights and one dissolves into the other.
 */
import { beatOf } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { lightShare } from './kit/daylight';
import { lightOf, type SceneLight } from './kit/heavens';
import { PIXELS, Pixels } from './kit/pixels';
import { EDGE } from './kit/stage';
import type { Moment } from './kit/time';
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
  readonly dark: number;
  readonly still: HTMLCanvasElement;
  readonly sky: HTMLCanvasElement | null;
  readonly lamps: HTMLCanvasElement;
  /** In the light before, until this one has come. */
  before: Scenery | null;
}

const drawn = new Map<Scene, Scenery>();

function sceneryOf(scene: Scene, light: SceneLight): Scenery {
  const known = drawn.get(scene);
  if (known?.tint === light.tint) return known;
  // Cuts the chain: otherwise each scenery would hold on to the one before it, and every canvas
  // since the start would stay in memory.
  if (known) known.before = null;
  const still = new Pixels();
  scene.still(still);
  const lamps = lampLight(light, scene.lamps);
  // With nothing else to light, it is done here once for all frames.
  if (!scene.live) still.shine(lamps);
  const sky = scene.sky ? new Pixels() : null;
  if (sky) scene.sky?.(sky, light);
  const scenery = {
    tint: light.tint,
    dark: light.dark,
    still: still.canvas,
    sky: sky?.canvas ?? null,
    lamps,
    before: known ?? null,
  };
  drawn.set(scene, scenery);
  return scenery;
}

function drawScene(pixels: Pixels, scene: Scene, { still, sky, lamps, dark }: Scenery, now: Moment): void {
  const beat = beatOf(now);
  pixels.clear();
  pixels.stamp(still, 0, 0);
  // The lamps go over the moving parts too, so here they have to wait for them. A scene without
  // any had its lamps put into the still picture already.
  if (scene.live) {
    scene.live(pixels, now, beat, dark);
    pixels.shine(lamps);
  }
  scene.lit(pixels, now, beat, dark);
  if (sky) pixels.behind(sky);
  if (!scene.full) pixels.outline();
  // After the outline, so that these pixels don't get one.
  scene.front?.(pixels, now, beat, dark);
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
    const scenery = sceneryOf(scene, lightOf(now));
    pixels ??= new Pixels();
    drawScene(pixels, scene, scenery, now);
    const share = lightShare(now.time);
    // The new light has fully come, so the old canvases can go.
    if (share === 1) scenery.before = null;
    if (scenery.before) {
      const earlier = new Pixels();
      drawScene(earlier, scene, scenery.before, now);
      // At a share of 0.25, three quarters of the dissolve still belong to the earlier light.
      pixels.dissolve(earlier.canvas, 1 - share);
    }
    // Keeps the enlarged pixels square and sharp.
    ctx.imageSmoothingEnabled = false;
    // lift counts in scene pixels; EDGE / PIXELS turns them into units of the face, and the minus
    // moves the picture up.
    ctx.drawImage(pixels.canvas, 0, -((scene.lift?.(now) ?? 0) * EDGE) / PIXELS, EDGE, EDGE);
  },
});
