/*
 * Paints each fish body once, in a resting pose, and keeps the result as a PNG data address under
 * the fish's id. The bodies are painted one after another with a wait for idle time before each,
 * so the work is spread out rather than done in one go.
 */
import { idleTime } from './fish/idleTime';
import { loadFishBodies } from './fish/loadFishBodies';
import { renderFish } from './fish/renderFish';
import { sharedPromise } from './fish/sharedPromise';

const EDGE = 256;
const AT_REST = { effort: 0, beat: 0, time: 0 };

const dataAddress = (blob: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });

async function paintStill(body: ImageBitmap): Promise<string> {
  const canvas = new OffscreenCanvas(EDGE, EDGE);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('小鱼图片加载失败。');
  // Drawing is in units of which 100 fill the edge, so each one is 2.56 pixels here.
  context.scale(EDGE / 100, EDGE / 100);
  renderFish(context, body, AT_REST);
  return dataAddress(await canvas.convertToBlob({ type: 'image/png' }));
}

/** A still picture of each of the application's fish, by its id; made once a page. */
export const loadFlySprites = sharedPromise(async (): Promise<ReadonlyMap<string, string>> => {
  const sprites = new Map<string, string>();
  for (const [id, body] of await loadFishBodies()) {
    await idleTime();
    sprites.set(id, await paintStill(body));
  }
  return sprites;
});
