import { isCellLit } from './numerals';

export const PIXELS = 80;
/** Where the five rows of a numeral begin, and how high they are. */
const DIGIT_ROWS = [
  [0, 3],
  [3, 4],
  [7, 3],
  [10, 4],
  [14, 3],
] as const;
/** The order in which the pixels of a tile give way, so that each share of them lies evenly spread. */
const TILE = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5] as const;
const EDGE_COLOUR = [30, 21, 50] as const;

/** A small picture made of whole pixels. */
export class Pixels {
  readonly canvas = document.createElement('canvas');
  private readonly ctx: CanvasRenderingContext2D;
  private readonly edge: number;
  /** What is drawn so far, while light falls on it. */
  private shape: Pixels | null = null;

  constructor(edge = PIXELS) {
    this.edge = edge;
    this.canvas.width = edge;
    this.canvas.height = edge;
    const ctx = this.canvas.getContext('2d', { willReadFrequently: true });
    if (!ctx) throw new Error('This page offers no canvas to draw on');
    this.ctx = ctx;
  }

  clear(x = 0, y = 0, width = this.edge, height = this.edge): void {
    this.ctx.clearRect(x, y, width, height);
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

  /** A numeral of 9 by 17 pixels. */
  digit(value: number, x: number, y: number, colour: string): void {
    for (const [row, [top, height]] of DIGIT_ROWS.entries()) {
      for (let column = 0; column < 3; column += 1) {
        if (isCellLit(value, column, row)) this.box(x + column * 3, y + top, 3, height, colour);
      }
    }
  }

  /** What `paint` draws shows only inside this box. */
  within(x: number, y: number, width: number, height: number, paint: () => void): void {
    this.ctx.save();
    this.ctx.beginPath();
    this.ctx.rect(Math.round(x), Math.round(y), Math.max(0, Math.round(width)), Math.max(0, Math.round(height)));
    this.ctx.clip();
    paint();
    this.ctx.restore();
  }

  /** What `paint` draws lies this many pixels further on. */
  shifted(x: number, y: number, paint: () => void): void {
    this.ctx.save();
    this.ctx.translate(Math.round(x), Math.round(y));
    paint();
    this.ctx.restore();
  }

  /** Another picture behind this one: it shows where nothing is drawn yet. */
  behind(picture: HTMLCanvasElement): void {
    this.ctx.globalCompositeOperation = 'destination-over';
    this.ctx.drawImage(picture, 0, 0);
    this.ctx.globalCompositeOperation = 'source-over';
  }

  /** Lets a share of the pixels, 0 to 1, give way to those of another picture. */
  dissolve(picture: HTMLCanvasElement, share: number): void {
    const holes = new Pixels(4);
    for (const [place, order] of TILE.entries())
      if (order < share * TILE.length) holes.box(place % 4, Math.floor(place / 4), 1, 1, '#000000');
    this.ctx.globalCompositeOperation = 'destination-out';
    this.ctx.fillStyle = this.ctx.createPattern(holes.canvas, 'repeat') ?? 'transparent';
    this.ctx.fillRect(0, 0, this.edge, this.edge);
    this.behind(picture);
  }

  /** Puts everything under a light: a picture of what it makes of white. */
  shine(light: HTMLCanvasElement): void {
    this.shape ??= new Pixels(this.edge);
    this.shape.clear();
    this.shape.stamp(this.canvas, 0, 0);
    this.ctx.globalCompositeOperation = 'multiply';
    this.ctx.drawImage(light, 0, 0);
    this.cut(this.shape.canvas);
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
