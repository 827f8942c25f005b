import { pictureTime, pixelRatio, viewOf } from './shader';
import { numberOf, rgb, type Values } from './values';

/**
 * A picture's own paper. Whatever is drawn on it measures in heights of the picture: 0 is the middle from left to right
 * and the top, `half` the right edge, 1 the bottom. So a scene keeps its place on every display.
 */
export interface Paper {
  readonly width: number;
  /** In pixels, as `width`. */
  readonly height: number;
  readonly half: number;
  /** The display's upper edge: 0, or less where it is too narrow for the subject and shows more above the picture. */
  readonly top: number;
}

export type Pen = CanvasRenderingContext2D;

/** Paints what stands still and answers with what draws one moment, in seconds at the speed that was chosen. */
export type Painter = (paper: Paper, values: Values) => (pen: Pen, time: number) => void;

/** Where the motion starts: a picture that is told to stand still stays at its best moment. */
const FIRST_MOMENT = 40;

/**
 * The plugin that shows a picture painted with layers and sprites. `reach` is how far its subject goes to either side of
 * the middle; who gives it paints up to the paper's `top`.
 */
export function canvasPlugin(id: string, name: string, paint: Painter, reach = 0) {
  return {
    apiVersion: 1,
    animation: { id, name, mount: (root: HTMLElement, values: Values) => mount(root, values, paint, reach) },
  };
}

function mount(root: HTMLElement, values: Values, paint: Painter, reach: number) {
  const canvas = document.createElement('canvas');
  canvas.style.cssText = 'display:block;width:100%;height:100%';
  root.append(canvas);
  const pen = canvas.getContext('2d', { alpha: false });
  if (!pen) throw new Error('No canvas to draw on.');
  const speed = numberOf(values, 'speed', 1);
  let draw: ReturnType<Painter> = () => {};
  let drawnAt: number | null = null;
  let tall = 1;

  const show = (now: number) => {
    drawnAt = now;
    measure(pen, tall);
    pen.globalAlpha = 1;
    draw(pen, FIRST_MOMENT + (pictureTime(now) - FIRST_MOMENT) * speed);
  };
  let frame = requestAnimationFrame(function next(now) {
    frame = requestAnimationFrame(next);
    show(now);
  });

  return {
    resize(width: number, height: number) {
      const ratio = pixelRatio(values, width, height, 1_600_000);
      canvas.width = Math.max(1, Math.round(width * ratio));
      canvas.height = Math.max(1, Math.round(height * ratio));
      const { width: wide, height: high } = canvas;
      tall = viewOf(wide, high, [-reach, reach]).height;
      draw = paint({ width: wide, height: tall, half: wide / tall / 2, top: 1 - high / tall }, values);
      // A new size empties the canvas, and the next frame may come too late to hide that.
      if (drawnAt !== null) show(drawnAt);
    },
    dispose() {
      cancelAnimationFrame(frame);
      canvas.remove();
    },
  };
}

/** Makes the pen measure as `Paper` does; the picture stands at the canvas's lower edge. */
export function measure(pen: Pen, height = pen.canvas.height): void {
  pen.setTransform(height, 0, 0, height, pen.canvas.width / 2, pen.canvas.height - height);
}

/** A canvas of so many pixels; `blur` is in pixels, too, and one over the whole costs far less than one a shape. */
export function canvasOf(width: number, height: number, paint: (pen: Pen) => void, blur = 0): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const pen = canvas.getContext('2d');
  if (pen) paint(pen);
  if (blur === 0) return canvas;
  return canvasOf(width, height, (soft) => {
    soft.filter = `blur(${blur}px)`;
    soft.drawImage(canvas, 0, 0);
  });
}

/** A sheet as large as the display. `blur` is in heights, too. */
export function sheet({ width, height, top }: Paper, paint: (pen: Pen) => void, blur = 0): HTMLCanvasElement {
  const start = (pen: Pen) => {
    measure(pen, height);
    paint(pen);
  };
  return canvasOf(width, Math.round(height * (1 - top)), start, blur * height);
}

export function lay(pen: Pen, { half, top }: Paper, layer: HTMLCanvasElement, x = 0, y = 0): void {
  pen.drawImage(layer, x - half, y + top, half * 2, 1 - top);
}

/** A small square picture that is drawn many times; its edge runs from -1 to 1. `edge` and `blur` are in heights. */
export function sprite({ height }: Paper, edge: number, paint: (pen: Pen) => void, blur = 0): HTMLCanvasElement {
  const pixels = Math.max(4, Math.ceil(edge * height));
  const start = (pen: Pen) => {
    pen.setTransform(pixels / 2, 0, 0, pixels / 2, pixels / 2, pixels / 2);
    paint(pen);
  };
  return canvasOf(pixels, pixels, start, blur * height);
}

export const faded = (color: string, alpha: number): string => {
  const [red, green, blue] = rgb(color).map((part) => Math.round(part * 255));
  return `rgba(${red}, ${green}, ${blue}, ${alpha})`;
};

export function mixed(from: string, to: string, share: number): string {
  const end = rgb(to);
  const parts = rgb(from).map((part, index) => Math.round((part + ((end[index] ?? 0) - part) * share) * 255));
  return `#${parts.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
}

/** Fills the paper from top to bottom. */
export function wash(pen: Pen, { half }: Paper, colors: readonly string[], top = 0, bottom = 1): void {
  const gradient = pen.createLinearGradient(0, top, 0, bottom);
  for (const [index, color] of colors.entries()) gradient.addColorStop(index / Math.max(1, colors.length - 1), color);
  pen.fillStyle = gradient;
  pen.fillRect(-half, top, half * 2, bottom - top);
}

/** A round light that fades out; it adds nothing past its radius. */
export function glow(pen: Pen, x: number, y: number, radius: number, color: string, alpha = 1): void {
  const light = pen.createRadialGradient(x, y, 0, x, y, radius);
  for (const [place, share] of [
    [0, 1],
    [0.25, 0.55],
    [0.55, 0.16],
    [1, 0],
  ] as const)
    light.addColorStop(place, faded(color, alpha * share));
  pen.fillStyle = light;
  pen.fillRect(x - radius, y - radius, radius * 2, radius * 2);
}

export function disc(pen: Pen, x: number, y: number, radius: number): void {
  pen.beginPath();
  pen.arc(x, y, radius, 0, 7);
  pen.fill();
}

export function shape(pen: Pen, points: readonly (readonly [number, number])[]): void {
  pen.beginPath();
  for (const [x, y] of points) pen.lineTo(x, y);
  pen.closePath();
  pen.fill();
}

/** The tooth of the paper. Without it large soft areas look like plastic, and show bands. */
export function grain(pen: Pen, { half, height, top }: Paper, strength = 0.05): void {
  const tile = document.createElement('canvas');
  tile.width = tile.height = 160;
  const context = tile.getContext('2d');
  if (!context) return;
  const dots = context.createImageData(160, 160);
  for (let index = 0; index < dots.data.length; index += 4) {
    // Neighbours must have nothing in common, or the eye finds lines.
    let value = Math.imul(index ^ 0x9e3779b9, 0x85ebca6b);
    value = Math.imul(value ^ (value >>> 13), 0xc2b2ae35);
    value ^= value >>> 16;
    const light = value & 1 ? 255 : 0;
    dots.data.set([light, light, light, ((value >>> 8) & 255) * strength], index);
  }
  context.putImageData(dots, 0, 0);
  const pattern = pen.createPattern(tile, 'repeat');
  if (!pattern) return;
  pattern.setTransform(new DOMMatrix().scale(1 / height));
  pen.fillStyle = pattern;
  pen.fillRect(-half, top, half * 2, 1 - top);
}

/** The same run of numbers from 0 to 1 for the same seed, so that a picture looks the same everywhere. */
export function chance(seed: number): () => number {
  let state = seed * 7919 + 1;
  return () => {
    state = (state * 16807) % 2147483647;
    return state / 2147483647;
  };
}

/** From 0 to 1 between two places, gently at both ends. */
export function ease(from: number, to: number, value: number): number {
  const share = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return share * share * (3 - 2 * share);
}
