import type { ClockPictures } from '../shared/clockPictures';
import { GROUNDED, type Hop } from './hop';
import { type CellName, inkBoxOf, SHEETS, type SheetName, sheetOf } from './sheets';

export type Pictures = ClockPictures<SheetName>;

/** Where the frame of a cell lies around the point that its figure stands on or hangs from. */
export interface Geometry {
  /** Units of the scene for one of the cell. */
  readonly scale: number;
  readonly left: number;
  readonly top: number;
}

export interface Place {
  readonly x: number;
  readonly y: number;
  /** Height of the ink, or its width where `axis` says so. */
  readonly size: number;
  readonly axis?: 'h' | 'w';
  /** Hangs by its middle instead of standing on its foot. */
  readonly isCentred?: boolean;
  /** Degrees, clockwise. */
  readonly turn?: number;
  readonly hop?: Hop;
}

interface Print {
  readonly canvas: HTMLCanvasElement;
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

/** Paints with the origin at a point, turned by degrees, in the stretch of a hop. */
export function moved(
  context: CanvasRenderingContext2D,
  { x, y, turn = 0, hop = GROUNDED }: Pick<Place, 'x' | 'y' | 'turn' | 'hop'>,
  paint: () => void,
): void {
  context.save();
  context.translate(x, y + hop.lift);
  if (turn) context.rotate(radians(turn));
  if (hop.width !== 1 || hop.height !== 1) context.scale(hop.width, hop.height);
  paint();
  context.restore();
}

/** The figures of the scene, each printed once in the size that it has on the canvas. */
export class Sprites {
  private readonly geometries = new Map<string, Geometry>();
  private readonly prints = new Map<string, Print>();
  private pixels = 0;

  constructor(private readonly pictures: Pictures) {}

  /** Pixels of the canvas for each unit of the scene. */
  get density(): number {
    return this.pixels;
  }

  set density(pixels: number) {
    if (pixels === this.pixels) return;
    this.pixels = pixels;
    this.prints.clear();
  }

  geometryOf(
    cell: CellName,
    { size, axis = 'h', isCentred = false }: Pick<Place, 'size' | 'axis' | 'isCentred'>,
  ): Geometry {
    const key = `${cell} ${size} ${axis} ${isCentred}`;
    let geometry = this.geometries.get(key);
    if (!geometry) {
      const { width, height } = SHEETS[sheetOf(cell)];
      const [x0, y0, x1, y1] = inkBoxOf(cell);
      const scale = size / (axis === 'h' ? (y1 - y0) * height : (x1 - x0) * width);
      geometry = {
        scale,
        left: (-(x0 + x1) / 2) * width * scale,
        top: -(isCentred ? (y0 + y1) / 2 : y1) * height * scale,
      };
      this.geometries.set(key, geometry);
    }
    return geometry;
  }

  /** Draws a figure; its substitute, if there is one, in the frame that is its own. */
  draw(context: CanvasRenderingContext2D, cell: CellName, place: Place, substitute = cell): void {
    moved(context, place, () => this.drawIn(context, substitute, this.geometryOf(cell, place)));
  }

  drawIn(context: CanvasRenderingContext2D, cell: CellName, { scale, left, top }: Geometry): void {
    const print = this.printOf(cell, scale);
    context.drawImage(print.canvas, left + print.left, top + print.top, print.width, print.height);
  }

  /** Stretches the ink of a cell over a box around the origin. */
  fillBox(context: CanvasRenderingContext2D, cell: CellName, width: number, height: number): void {
    const { picture, x, y, inkWidth, inkHeight } = this.inkOf(cell);
    context.drawImage(picture, x, y, inkWidth, inkHeight, -width / 2, -height / 2, width, height);
  }

  clear(): void {
    this.geometries.clear();
    this.prints.clear();
  }

  /** The pixels of a cell that have ink, in its sheet's picture. */
  private inkOf(cell: CellName) {
    const sheet = sheetOf(cell);
    const { letters, width, height } = SHEETS[sheet];
    const picture = this.pictures[sheet];
    const scale = picture.naturalWidth / (width * letters.length);
    const [x0, y0, x1, y1] = inkBoxOf(cell);
    return {
      picture,
      scale,
      x: (letters.indexOf(cell.slice(-1)) + x0) * width * scale,
      y: y0 * height * scale,
      inkWidth: (x1 - x0) * width * scale,
      inkHeight: (y1 - y0) * height * scale,
    };
  }

  private printOf(cell: CellName, scale: number): Print {
    const key = `${cell} ${scale}`;
    let print = this.prints.get(key);
    if (!print) {
      const ink = this.inkOf(cell);
      // Never larger than the picture itself; a clear rim keeps the edges smooth when the figure turns.
      const zoom = Math.min(1, (scale * this.pixels) / ink.scale);
      const canvas = document.createElement('canvas');
      canvas.width = Math.ceil(ink.inkWidth * zoom) + 2;
      canvas.height = Math.ceil(ink.inkHeight * zoom) + 2;
      const context = canvas.getContext('2d');
      if (context) context.imageSmoothingQuality = 'high';
      const [width, height] = [ink.inkWidth * zoom, ink.inkHeight * zoom];
      context?.drawImage(ink.picture, ink.x, ink.y, ink.inkWidth, ink.inkHeight, 1, 1, width, height);
      const unit = scale / (ink.scale * zoom);
      const [x0, y0] = inkBoxOf(cell);
      const layout = SHEETS[sheetOf(cell)];
      print = {
        canvas,
        left: x0 * layout.width * scale - unit,
        top: y0 * layout.height * scale - unit,
        width: canvas.width * unit,
        height: canvas.height * unit,
      };
      this.prints.set(key, print);
    }
    return print;
  }
}
