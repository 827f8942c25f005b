import { isCellLit } from './numerals';
import type { Digits } from './time';

export const PIXELS = 80;
const EDGE_COLOUR = [30, 21, 50] as const;

/** A small picture made of whole pixels. */
export class Pixels {
  readonly canvas = document.createElement('canvas');
  private readonly ctx: CanvasRenderingContext2D;
  private readonly edge: number;

  constructor(edge = PIXELS) {
    this.edge = edge;
    this.canvas.width = edge;
    this.canvas.height = edge;
    const ctx = this.canvas.getContext('2d', { willReadFrequently: true });
    if (!ctx) throw new Error('This page offers no canvas to draw on');
    this.ctx = ctx;
  }

  clear(): void {
    this.ctx.clearRect(0, 0, this.edge, this.edge);
  }

  box(x: number, y: number, width: number, height: number, colour: string): void {
    this.ctx.fillStyle = colour;
    this.ctx.fillRect(Math.round(x), Math.round(y), Math.round(width), Math.round(height));
  }

  oval(x: number, y: number, radiusX: number, radiusY: number, colour: string): void {
    for (let row = -Math.floor(radiusY); row <= radiusY; row += 1) {
      const half = Math.round(radiusX * Math.sqrt(Math.max(0, 1 - (row / (radiusY + 0.35)) ** 2)));
      if (half > 0 || row === 0) this.box(x - half, y + row, half * 2 + 1, 1, colour);
    }
  }

  /** A picture written as rows of letters; letters that the palette lacks stay clear. */
  sprite(rows: readonly string[], x: number, y: number, palette: Readonly<Record<string, string>>, flip = false): void {
    for (const [row, text] of rows.entries()) {
      for (let column = 0; column < text.length; column += 1) {
        const colour = palette[text[flip ? text.length - 1 - column : column] ?? ''];
        if (colour) this.box(x + column, y + row, 1, 1, colour);
      }
    }
  }

  /** Another picture on top of this one. */
  stamp(picture: HTMLCanvasElement, x: number, y: number): void {
    this.ctx.drawImage(picture, Math.round(x), Math.round(y));
  }

  /** Leaves only what lies under the solid part of another picture. */
  cut(shape: HTMLCanvasElement): void {
    this.ctx.globalCompositeOperation = 'destination-in';
    this.ctx.drawImage(shape, 0, 0);
    this.ctx.globalCompositeOperation = 'source-over';
  }

  /** Every other pixel, for the step between two colours. */
  dither(x: number, y: number, width: number, height: number, colour: string): void {
    for (let row = 0; row < height; row += 1) {
      for (let column = (row + Math.round(x + y)) % 2; column < width; column += 2)
        this.box(x + column, y + row, 1, 1, colour);
    }
  }

  digit(value: number, x: number, y: number, colour: string, size = 3): void {
    for (let row = 0; row < 5; row += 1) {
      for (let column = 0; column < 3; column += 1) {
        if (isCellLit(value, column, row)) this.box(x + column * size, y + row * size, size, size, colour);
      }
    }
  }

  /** Hour, colon and minute; with cells of 3 pixels 46 wide and 15 high. */
  time(digits: Digits, x: number, y: number, colour: string, colon: boolean, size = 3): void {
    const step = size * 3 + Math.max(2, size - 1);
    const middle = x + step * 2 - 1;
    this.digit(digits[0], x, y, colour, size);
    this.digit(digits[1], x + step, y, colour, size);
    if (colon) {
      this.box(middle, y + size, size, size, colour);
      this.box(middle, y + size * 3, size, size, colour);
    }
    this.digit(digits[2], middle + size + 2, y, colour, size);
    this.digit(digits[3], middle + size + 2 + step, y, colour, size);
  }

  /** Draws a dark line around everything, so that the picture stands on any ground. */
  outline(): void {
    const { edge } = this;
    const image = this.ctx.getImageData(0, 0, edge, edge);
    const { data } = image;
    const solid = new Uint8Array(edge * edge);
    for (let index = 0; index < solid.length; index += 1) solid[index] = (data[index * 4 + 3] ?? 0) > 200 ? 1 : 0;
    for (let y = 0; y < edge; y += 1) {
      for (let x = 0; x < edge; x += 1) {
        const index = y * edge + x;
        if (solid[index]) continue;
        const touches =
          (x > 0 && solid[index - 1]) ||
          (x < edge - 1 && solid[index + 1]) ||
          (y > 0 && solid[index - edge]) ||
          (y < edge - 1 && solid[index + edge]);
        if (touches) data.set([...EDGE_COLOUR, 255], index * 4);
      }
    }
    this.ctx.putImageData(image, 0, 0);
  }
}
