/**
 * Makes a repeatable speckle and lays it over painted canvases. A seeded generator fills one small
 * tile, the tile is repeated over a sheet as large as the canvas, and apply copies that sheet onto
 * what is painted. The sheet is rebuilt only when the edge differs from that of the last call.
 */
const TILE = 128;
const SEED = 1919902571;

/** Mulberry32: numbers from 0 to 1 that are the same for the same seed. */
function randomNumbers(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    // The unsigned shift removes the sign, so the result is at least 0 and below 1.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** The pixels of a tile with specks of ink and, fewer, of paper. */
export function grainPixels(): Uint8ClampedArray<ArrayBuffer> {
  const random = randomNumbers(SEED);
  const pixels = new Uint8ClampedArray(TILE * TILE * 4);
  for (let index = 0; index < pixels.length; index += 4) {
    // Ink takes a second number for its opacity, the others do not; another order or number of
    // calls would change every later pixel.
    const kind = random();
    // About 18% of the pixels become ink, with an alpha from 26 to 89, and 5% become paper.
    if (kind < 0.18) pixels.set([74, 5, 24, 255 * (0.1 + 0.25 * random())], index);
    else if (kind < 0.23) pixels.set([255, 240, 225, 255 * 0.25], index);
  }
  return pixels;
}

function createTile(): HTMLCanvasElement {
  const tile = document.createElement('canvas');
  tile.width = TILE;
  tile.height = TILE;
  tile.getContext('2d')?.putImageData(new ImageData(grainPixels(), TILE, TILE), 0, 0);
  return tile;
}

/** Roughens pictures, more so towards their lower right. */
export class Grain {
  private readonly tile = createTile();
  private sheet: HTMLCanvasElement | null = null;

  /** Covers what is painted on a square canvas. */
  apply(context: CanvasRenderingContext2D): void {
    const edge = context.canvas.width;
    if (this.sheet?.width !== edge) this.sheet = this.createSheet(edge);
    context.save();
    context.setTransform(1, 0, 0, 1, 0, 0);
    // Paints only where the canvas already has something, so clear pixels stay clear.
    context.globalCompositeOperation = 'source-atop';
    context.drawImage(this.sheet, 0, 0);
    context.restore();
  }

  private createSheet(edge: number): HTMLCanvasElement {
    const sheet = document.createElement('canvas');
    sheet.width = edge;
    sheet.height = edge;
    const context = sheet.getContext('2d');
    const specks = context?.createPattern(this.tile, 'repeat');
    // Without a context or pattern the sheet stays clear, and apply then changes nothing.
    if (!context || !specks) return sheet;
    const fill = (mode: GlobalCompositeOperation, style: CanvasPattern | CanvasGradient) => {
      context.globalCompositeOperation = mode;
      context.fillStyle = style;
      context.fillRect(0, 0, edge, edge);
    };
    fill('source-over', specks);
    const slope = context.createLinearGradient(0, 0, edge, edge);
    slope.addColorStop(0, 'transparent');
    slope.addColorStop(1, '#000');
    // Only the gradient's opacity matters here: it takes the specks from nothing at the upper left
    // to full strength at the lower right.
    fill('destination-in', slope);
    context.globalAlpha = 0.35;
    // Puts the same specks underneath at 35%, so the upper left is not bare: a speck of opacity
    // 0.25 ends at about 0.09 there and 0.32 at the lower right.
    fill('destination-over', specks);
    return sheet;
  }
}
