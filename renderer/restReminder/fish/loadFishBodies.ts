/*
 * Cuts the application's own fish out of their sheets and keeps them by id. Each sheet is decoded
 * to a bitmap, and each body is copied from it, freed of its backdrop and stored. The sheets go
 * side by side, and sharedPromise sees to it that all callers get the same finished map.
 */
import { type FishBody, fishSheets } from '../../../shared/restReminder/fishSheets';
import type { FishBodies } from './FishBodyProvider';
import { idleTime } from './idleTime';
import { loadImage } from './loadImage';
import { removeFishBackdrop } from './removeFishBackdrop';
import { sharedPromise } from './sharedPromise';
import v1 from './sheets/bodies-v1.png';
import v2 from './sheets/bodies-v2.png';
import v3 from './sheets/bodies-v3.png';

const addresses = {
  'bodies-v1.png': v1,
  'bodies-v2.png': v2,
  'bodies-v3.png': v3,
} as const satisfies Record<(typeof fishSheets)[number]['source'], string>;

function cutBody(sheet: ImageBitmap, { x, y, width, height, clear = [] }: FishBody): ImageBitmap {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('小鱼素材加载失败。');
  // The shift to the left and up brings the body's corner to 0, 0; the canvas cuts off the rest.
  context.drawImage(sheet, -x, -y);
  const picture = context.getImageData(0, 0, width, height);
  removeFishBackdrop(picture.data);
  context.putImageData(picture, 0, 0);
  // Has to follow putImageData, which would write the cleared pixels back.
  for (const part of clear) context.clearRect(part.x, part.y, part.width, part.height);
  return canvas.transferToImageBitmap();
}

/** The application's own fish, cut from their sheets. */
export const loadFishBodies = sharedPromise(async (): Promise<FishBodies> => {
  const bodies = new Map<string, ImageBitmap>();
  const cutSheet = async ({ source, bodies: listed }: (typeof fishSheets)[number]) => {
    // Decoded once: drawn from the image itself, each fish would decode the whole sheet.
    const sheet = await createImageBitmap(await loadImage(addresses[source]));
    for (const body of listed) {
      // Cutting goes through every pixel, so the page gets a turn before each body.
      await idleTime();
      bodies.set(body.id, cutBody(sheet, body));
    }
    sheet.close();
  };
  await Promise.all(fishSheets.map(cutSheet));
  return bodies;
});
