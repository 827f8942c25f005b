import { SCENE_HEIGHT, SCENE_WIDTH } from '../scene/RestScene';

/** Miners and bricks are also drawn outside the scene. */
const MARGIN = 1000;
const ROW = 10_000;
const keyOf = (x: number, y: number): number => (y + MARGIN) * ROW + x + MARGIN;

/** A canvas for tests without a browser: it knows filled rectangles, and remembers the colour of each pixel. */
export class PixelCanvas {
  fillStyle = '';
  globalAlpha = 1;
  private readonly pixels = new Map<number, string>();

  readonly context = this as unknown as CanvasRenderingContext2D;

  /** What is more clear than solid leaves the pixels as they are. */
  fillRect(left: number, top: number, width: number, height: number): void {
    if (this.globalAlpha < 0.5) return;
    for (let y = top; y < top + height; y += 1) {
      for (let x = left; x < left + width; x += 1) this.pixels.set(keyOf(x, y), this.fillStyle);
    }
  }

  clearRect(): void {
    this.pixels.clear();
  }

  save(): void {}
  restore(): void {}
  beginPath(): void {}
  rect(): void {}
  clip(): void {}

  at(x: number, y: number): string | undefined {
    return this.pixels.get(keyOf(x, y));
  }

  /** The places of one colour. */
  placesOf(color: string): { readonly x: number; readonly y: number }[] {
    return [...this.pixels]
      .filter(([, painted]) => painted === color)
      .map(([key]) => ({ x: (key % ROW) - MARGIN, y: Math.floor(key / ROW) - MARGIN }));
  }

  /** Pixels of the scene through which the desktop shows. */
  get holes(): number {
    let holes = 0;
    for (let y = 0; y < SCENE_HEIGHT; y += 1) {
      for (let x = 0; x < SCENE_WIDTH; x += 1) if (!this.at(x, y)) holes += 1;
    }
    return holes;
  }
}
