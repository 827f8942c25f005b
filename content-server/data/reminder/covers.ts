import { cutFish } from './fish/cutFish';
import { fishes } from './fish/fishes';
import { COVER_HEIGHT, COVER_WIDTH, paintSceneCover, type SceneKey } from './sceneCover';

const CARD = { width: 384, height: 240 };

const sceneKeys = ['wall', 'shutter', 'lights', 'blanket', 'scene-tide'] as const satisfies readonly SceneKey[];

/** The files that this module paints, by name. */
export const coverNames: readonly string[] = [
  ...Object.keys(fishes).map((id) => `${id}.png`),
  'fish.webp',
  ...sceneKeys.map((key) => `${key}.png`),
];

/** A picture as a data address. */
export function paintCover(name: string): string {
  if (name === 'fish.webp') return paintSchool();
  const id = name.slice(0, name.lastIndexOf('.'));
  const fish = Object.entries(fishes).find(([key]) => key === id)?.[1];
  if (fish) return pngOf(cutFish(fish));
  const scene = sceneKeys.find((key) => key === id);
  if (!scene) throw new Error(`No picture is called ${name}.`);
  const [small, smallContext] = createCanvas(COVER_WIDTH, COVER_HEIGHT);
  paintSceneCover(smallContext, scene);
  const [canvas, context] = createCanvas(CARD.width, CARD.height);
  context.imageSmoothingEnabled = false;
  const scale = CARD.height / COVER_HEIGHT;
  context.drawImage(small, 0, 0, COVER_WIDTH * scale, CARD.height);
  return canvas.toDataURL('image/png');
}

function pngOf(picture: OffscreenCanvas): string {
  const [canvas, context] = createCanvas(picture.width, picture.height);
  context.drawImage(picture, 0, 0);
  return canvas.toDataURL('image/png');
}

function paintSchool(): string {
  const [canvas, context] = createCanvas(CARD.width, CARD.height);
  const water = context.createLinearGradient(0, 0, 0, CARD.height);
  for (const [index, color] of ['#8fdcd6', '#3fa6bd', '#1d6a94', '#113f68'].entries())
    water.addColorStop(index / 3, color);
  context.fillStyle = water;
  context.fillRect(0, 0, CARD.width, CARD.height);
  context.fillStyle = 'rgba(255, 255, 255, .09)';
  for (const x of [40, 130, 215, 310]) {
    context.beginPath();
    context.moveTo(x, 0);
    context.lineTo(x + 34, 0);
    context.lineTo(x - 10, CARD.height);
    context.lineTo(x - 90, CARD.height);
    context.fill();
  }
  for (const [id, x, y, width, turn] of [
    ['fish-powder-tang', 306, 44, 74, 0.06],
    ['fish-raccoon', 96, 66, 92, -0.08],
    ['fish-emperor-angel', 318, 176, 118, 0.05],
    ['fish-copperband', 82, 186, 104, 0.08],
    ['fish-moorish-idol', 204, 118, 156, -0.04],
  ] as const) {
    const fish = cutFish(fishes[id]);
    const height = (width / fish.width) * fish.height;
    context.save();
    context.translate(x, y);
    context.rotate(turn);
    context.imageSmoothingQuality = 'high';
    context.drawImage(fish, -width / 2, -height / 2, width, height);
    context.restore();
  }
  return canvas.toDataURL('image/webp', 0.86);
}

function createCanvas(width: number, height: number): readonly [HTMLCanvasElement, CanvasRenderingContext2D] {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width);
  canvas.height = Math.round(height);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('No canvas to draw on.');
  return [canvas, context];
}
