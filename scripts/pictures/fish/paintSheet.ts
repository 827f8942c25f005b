/*
 * Lays cut-out fish side by side on one magenta sheet and checks their places before it hands out
 * a PNG. The fish are cut first, because their sizes decide the size of the canvas. While their
 * pixels are copied, `owners` notes which fish holds which pixel; the last loop compares that map
 * with the fish's rectangles, and so has to wait until all of them are painted.
 */
import { cutFish } from '../../../content-server/data/reminder/fish/cutFish';
import { fishes } from '../../../content-server/data/reminder/fish/fishes';
import { onBackdrop } from './backdrop';

export interface Box {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

export interface PlacedFish {
  readonly id: keyof typeof fishes;
  readonly x: number;
  readonly y: number;
  /** Where neighbours reach into the fish's rectangle, from its own corner. */
  readonly clear?: readonly Box[];
}

interface PaintedSheet {
  /** A PNG as a data address. */
  readonly picture: string;
  readonly sizes: readonly { readonly width: number; readonly height: number }[];
}

const GAP = 16;

/**
 * The right and lower edges are outside: a box at x 370 with a width of 30 holds 370 to 399.
 */
const isInside = ({ x, y, width, height }: Box, atX: number, atY: number) =>
  atX >= x && atX < x + width && atY >= y && atY < y + height;

/** Paints fish on the backdrop; fails when a fish covers another one, or isn't cut out clean. */
export function paintSheet(placed: readonly PlacedFish[]): PaintedSheet {
  const bodies = placed.map((fish) => {
    const picture = cutFish(fishes[fish.id]);
    const { width, height } = picture;
    const pixels = picture.getContext('2d')?.getImageData(0, 0, width, height).data;
    if (!pixels) throw new Error('The fish cannot be read.');
    return { ...fish, width, height, pixels };
  });
  const canvas = document.createElement('canvas');
  canvas.width = GAP + Math.max(...bodies.map(({ x, width }) => x + width));
  canvas.height = GAP + Math.max(...bodies.map(({ y, height }) => y + height));
  const context = canvas.getContext('2d');
  if (!context) throw new Error('No canvas to draw on.');
  const sheet = context.createImageData(canvas.width, canvas.height);
  // Keyed by pixel, row times sheet width plus column, not by byte. Backdrop has no entry.
  const owners = new Map<number, string>();
  for (let at = 0; at < sheet.data.length; at += 4) sheet.data.set([255, 0, 255, 255], at);

  for (const { id, x, y, width, height, pixels } of bodies) {
    for (let pixel = 0; pixel < width * height; pixel++) {
      const [red = 0, green = 0, blue = 0, alpha = 0] = pixels.subarray(pixel * 4, pixel * 4 + 4);
      const color = onBackdrop([red, green, blue], alpha / 255);
      // An alpha of 12 or less of 255 gives bare backdrop. It gets no owner, so rectangles may
      // overlap where they are empty.
      if (color[0] === 255 && color[1] === 0 && color[2] === 255) continue;
      const at = (y + Math.floor(pixel / width)) * canvas.width + x + (pixel % width);
      const owner = owners.get(at);
      if (owner) throw new Error(`${id} covers ${owner}.`);
      owners.set(at, id);
      // Three bytes are written; the fourth keeps the 255 from the fill above.
      sheet.data.set(color, at * 4);
    }
  }
  for (const body of bodies) {
    const { id, x, y, clear = [] } = body;
    for (const [at, owner] of owners) {
      const [atX, atY] = [at % canvas.width, Math.floor(at / canvas.width)];
      if (!isInside(body, atX, atY)) continue;
      const isCleared = clear.some((box) => isInside(box, atX - x, atY - y));
      // Fails in two cases: a box in `clear` would wipe out the fish's own pixel, or a neighbour's
      // pixel in the rectangle lies in no box.
      if (isCleared === (owner === id)) {
        throw new Error(`${id}: ${owner} at ${atX - x}, ${atY - y} is ${isCleared ? 'cleared' : 'left'}.`);
      }
    }
  }
  context.putImageData(sheet, 0, 0);
  return { picture: canvas.toDataURL('image/png'), sizes: bodies.map(({ width, height }) => ({ width, height })) };
}
