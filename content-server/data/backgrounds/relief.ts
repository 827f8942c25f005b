import { faded, mixed, type Paper, type Pen } from './canvasPicture';
import { type Heights, linesAt, pathOf } from './contourLines';
import { colorsOf, numberOf, type Values } from './values';

/** The colours of a map: its lowest and its highest ground, its ink, and the one thing that must be seen. */
export interface MapInks {
  readonly low: string;
  readonly high: string;
  readonly ink: string;
  readonly mark: string;
}

export function inksOf(values: Values): MapInks {
  const [low = '#f3ecdd', high = low, ink = '#7a5b3c', mark = ink] = colorsOf(values, 'colors', [
    '#f3ecdd',
    '#e2d3b4',
    '#7a5b3c',
    '#ff5b1f',
  ]);
  return { low, high, ink, mark };
}

/** The thinnest line of a map, in heights of the picture. */
export const lineWidth = (values: Values): number => numberOf(values, 'weight', 1) / 760;

interface Layers {
  readonly from: number;
  readonly to: number;
  readonly count: number;
  /** How dark the shadow is that each sheet throws on the one below. */
  readonly shadow: number;
}

/** Sheets of card cut along the lines and laid upon each other; every fourth edge is the bold one. */
export function paintRelief(pen: Pen, paper: Paper, values: Values, heights: Heights, layers: Layers): void {
  const { low, high, ink } = inksOf(values);
  const width = lineWidth(values);
  for (let layer = 0; layer < layers.count; layer++) {
    const share = layer / (layers.count - 1);
    const path = pathOf(linesAt(heights, layers.from + (layers.to - layers.from) * share));
    pen.save();
    // Shadows are measured in pixels, whatever the pen measures in.
    pen.shadowColor = faded(mixed(ink, '#000000', 0.45), layers.shadow);
    pen.shadowBlur = 0.014 * paper.height;
    pen.shadowOffsetX = 0.004 * paper.height;
    pen.shadowOffsetY = 0.008 * paper.height;
    pen.fillStyle = mixed(low, high, share);
    pen.fill(path);
    pen.restore();
    const isBold = layer % 4 === 0;
    pen.strokeStyle = faded(ink, isBold ? 0.85 : 0.38);
    pen.lineWidth = isBold ? width * 1.8 : width;
    pen.stroke(path);
  }
}

/** Fine crosses where the sheets of a map meet. */
export function paintCrosses(pen: Pen, { half }: Paper, values: Values, color: string): void {
  pen.strokeStyle = color;
  pen.lineWidth = lineWidth(values);
  pen.beginPath();
  for (let x = -Math.floor(half / 0.25) * 0.25; x < half; x += 0.25) {
    for (let y = 0.125; y < 1; y += 0.25) {
      pen.moveTo(x - 0.008, y);
      pen.lineTo(x + 0.008, y);
      pen.moveTo(x, y - 0.008);
      pen.lineTo(x, y + 0.008);
    }
  }
  pen.stroke();
}

/** Puts a small square picture down, turned by `angle`. */
export function place(pen: Pen, picture: HTMLCanvasElement, x: number, y: number, edge: number, angle = 0): void {
  pen.save();
  pen.translate(x, y);
  pen.rotate(angle);
  pen.drawImage(picture, -edge / 2, -edge / 2, edge, edge);
  pen.restore();
}
