const TILE = 128;
const SEED = 1919902571;

/** Mulberry32: numbers from 0 to 1 that are the same for the same seed. */
function randomNumbers(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** The pixels of a tile with specks of ink and, fewer, of paper. */
export function grainPixels(): Uint8ClampedArray<ArrayBuffer> {
  const random = randomNumbers(SEED);
  const pixels = new Uint8ClampedArray(TILE * TILE * 4);
  for (let index = 0; index < pixels.length; index += 4) {
    const kind = random();
    if (kind < 0.18) pixels.set([74, 5, 24, 255 * (0.1 + 0.25 * random())], index);
    else if (kind < 0.23) pixels.set([255, 240, 225, 255 * 0.25], index);
  }
  return pixels;
}

export function createGrainTile(): HTMLCanvasElement {
  const tile = document.createElement('canvas');
  tile.width = TILE;
  tile.height = TILE;
  tile.getContext('2d')?.putImageData(new ImageData(grainPixels(), TILE, TILE), 0, 0);
  return tile;
}

/** Roughens what is painted on a layer, more so towards its lower right. */
export function applyGrain(layer: CanvasRenderingContext2D, tile: HTMLCanvasElement): void {
  const { width, height } = layer.canvas;
  const slope = document.createElement('canvas');
  slope.width = width;
  slope.height = height;
  const mask = slope.getContext('2d');
  const specks = layer.createPattern(tile, 'repeat');
  if (!mask || !specks) return;
  mask.fillStyle = specks;
  mask.fillRect(0, 0, width, height);
  const fade = mask.createLinearGradient(0, 0, width, height);
  fade.addColorStop(0, 'transparent');
  fade.addColorStop(1, '#000');
  mask.globalCompositeOperation = 'destination-in';
  mask.fillStyle = fade;
  mask.fillRect(0, 0, width, height);

  layer.save();
  layer.setTransform(1, 0, 0, 1, 0, 0);
  layer.globalCompositeOperation = 'source-atop';
  layer.globalAlpha = 0.35;
  layer.fillStyle = specks;
  layer.fillRect(0, 0, width, height);
  layer.globalAlpha = 1;
  layer.drawImage(slope, 0, 0);
  layer.restore();
}
