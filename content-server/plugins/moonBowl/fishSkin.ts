/*
 * Paints the skin of the fish pixel by pixel: one canvas with body, tail and eyes, and one with a
 * single fin. For each pixel a function answers with a colour and a cover, and where body and tail
 * overlap the body is laid over the tail. Colours are mixed as amounts of light and turned into
 * display values by a square root when they are written. The eyes are drawn last with ordinary
 * canvas calls, since writing the pixels replaces whatever the canvas held.
 */
import { fill } from '../kit/materials';
import { disc } from '../kit/shapes';
import { grain, soft } from './grain';

/** Lengths of the fish in units: its body, and all of it with the tail. */
export const BODY = 112;
export const LONG = 206;
/**
 * Half the height of the whole picture, so the middle line of the fish lies at this y.
 */
export const REACH = 62;

const WIDE = 31;
export const FIN = { long: 46, wide: 34 };

/** The skin lies straight, nose to the right, as tall as the tail is wide. */
export interface Skin {
  readonly whole: HTMLCanvasElement;
  readonly fin: HTMLCanvasElement;
}

/** Half of the body's width along its length. */
function halfWidth(share: number): number {
  // Rounds the nose: 0 at the tip, growing to 1 at 0.3 of the body.
  const head = Math.sqrt(Math.max(0, 1 - (1 - Math.min(1, share / 0.3)) ** 2.2));
  // Behind the head the body narrows to 14 percent of its width. At share 0.7 the ramp is at 0.5,
  // so the half width is 31 * 0.57, about 17.7.
  return WIDE * head * (1 - soft(0.34, 1.06, share) * 0.86);
}

type Colour = readonly [red: number, green: number, blue: number];
const ORANGE: Colour = [1, 0.22, 0.015];
const DEEP: Colour = [0.72, 0.06, 0.01];
const WHITE: Colour = [1, 0.95, 0.86];

interface Dot {
  readonly colour: Colour;
  /**
   * Opacity from 0 to 1, kept apart from the colour, which is not multiplied by it.
   */
  readonly cover: number;
}

const NOTHING: Dot = { colour: WHITE, cover: 0 };

/** The body, lit from above. `along` runs from the nose, `y` to the side. */
function bodyAt(along: number, y: number, detail: number): Dot {
  const share = along / BODY;
  const half = halfWidth(share);
  // Softens the outline over one pixel: cover is 0.5 exactly on the edge and reaches 1 half a
  // pixel inside it.
  const cover = share < 1.04 ? Math.min(1, Math.max(0, (half - Math.abs(y)) * detail + 0.5)) : 0;
  if (!cover) return NOTHING;
  // Pixels of the soft outline can lie beyond `half`; without the limit the root in the next line
  // would be taken of a negative number.
  const side = Math.min(1, Math.abs(y) / half);
  const high = Math.sqrt(1 - side * side);
  // Noise below 0.45 is fully white and above 0.5 not at all, which gives patches with narrow
  // borders. The last factor keeps the front of the head orange.
  const white = soft(0.5, 0.45, grain(share * 4.2 + 9, y * 0.046 + 31)) * soft(0.14, 0.2, share);
  // Rows of scales, each shifted by half a scale.
  const row = Math.floor(along / 6);
  const scaleX = (along / 6 - row) * 2 - 1;
  // The remainder is taken twice because `y` is negative on one side. In an even row y = -6 gives
  // -0.75, then 0.25, and so -0.5 in the scale's range of -1 to 1.
  const scaleY = ((((y / 8 + (row % 2) / 2) % 1) + 1) % 1) * 2 - 1;
  const edge = soft(0.62, 1.05, Math.hypot(scaleX * 0.7 + 0.3, scaleY)) * soft(0.27, 0.36, share) * 0.24;
  const light = (0.32 + 0.84 * high) * (1 - edge);
  const ridge = soft(0.3, 0, side) * soft(0.2, 0.4, share) * soft(1, 0.6, share) * 0.16;
  const part = (index: 0 | 1 | 2): number => {
    const red = DEEP[index] + (ORANGE[index] - DEEP[index]) * high;
    return (red + (WHITE[index] - red) * white) * light + ridge;
  };
  return { colour: [part(0), part(1), part(2)], cover };
}

/** A veil that is thin at its free edge, with the rays that hold it. `long` 0 to 1, `across` -1 to 1. */
function veilAt(long: number, across: number, seed: number): Dot {
  // The free edge waves and draws back towards both sides, so the veil ends at a different `long`
  // for each `across`.
  const frill = 0.94 - 0.07 * Math.sin(across * 9 + seed) - 0.08 * across * across;
  const cover = soft(1, 0.9, Math.abs(across)) * soft(frill, frill - 0.05, long);
  if (long < 0 || cover <= 0) return NOTHING;
  const ray = 0.5 + 0.5 * Math.cos(across * 26 + Math.sin(long * 5 + seed));
  const pale = soft(0.05, 0.85, long) * 0.86 + ray * 0.14;
  const part = (index: 0 | 1 | 2): number => ORANGE[index] + (WHITE[index] - ORANGE[index]) * pale ** 1.4;
  return { colour: [part(0), part(1), part(2)], cover: cover * (0.95 - 0.5 * long + ray * 0.14) };
}

/** The tail has two lobes on each side, the inner ones shorter. */
function tailAt(along: number, y: number): Dot {
  const from = BODY * 0.93;
  const side = Math.abs(y);
  const seed = y > 0 ? 1 : 4;
  const lobe = (length: number, spread: number, wide: number): Dot => {
    const long = (along - from) / length;
    // Has to come before the fractional powers below, which give NaN for a negative base.
    if (long < 0) return NOTHING;
    const middle = spread * long ** 0.85 + 2;
    // Turns the distance from the lobe's middle line into -1 to 1 across a lobe that widens from 4
    // units at its root.
    return veilAt(long, (side - middle) / (4 + wide * long ** 0.8), seed + spread);
  };
  const outer = lobe(LONG - from, 40, 17);
  const inner = lobe((LONG - from) * 0.76, 15, 14);
  if (!outer.cover || !inner.cover) return outer.cover ? outer : inner;
  // The outer lobe lies over the inner one. With both covers at 0.5 the result is 0.75, and two
  // thirds of the colour come from the outer lobe.
  const cover = outer.cover + inner.cover * (1 - outer.cover);
  const share = outer.cover / cover;
  const part = (index: 0 | 1 | 2): number => inner.colour[index] + (outer.colour[index] - inner.colour[index]) * share;
  return { colour: [part(0), part(1), part(2)], cover };
}

/**
 * Asks `dotAt` at pixel centres, in units, with y counted from the middle line. Without a 2D
 * context the canvas comes back empty.
 */
function paint(wide: number, high: number, detail: number, dotAt: (x: number, y: number) => Dot): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(wide * detail);
  canvas.height = Math.round(high * detail);
  const ctx = canvas.getContext('2d');
  if (!ctx) return canvas;
  const image = ctx.createImageData(canvas.width, canvas.height);
  for (let py = 0; py < canvas.height; py += 1) {
    for (let px = 0; px < canvas.width; px += 1) {
      const { colour, cover } = dotAt((px + 0.5) / detail, (py + 0.5) / detail - high / 2);
      if (!cover) continue;
      const out = (py * canvas.width + px) * 4;
      // Undoes the squared scale in which the colours are mixed; image data clamps values above
      // 255, so a bright ridge cannot wrap round to dark.
      for (let part = 0; part < 3; part += 1) image.data[out + part] = 255 * Math.sqrt(colour[part] as number);
      image.data[out + 3] = 255 * cover;
    }
  }
  ctx.putImageData(image, 0, 0);
  return canvas;
}

function paintEyes(canvas: HTMLCanvasElement, detail: number): void {
  const ctx = canvas.getContext('2d');
  if (!ctx) return;
  ctx.scale(detail, detail);
  for (const side of [-1, 1]) {
    // The body is about 29 units wide to each side here, so eyes 24 from the middle bulge over its
    // outline.
    const y = REACH + side * 24;
    fill(ctx, disc(LONG - 21, y - side * 1.5, 10.4, 9.6), '#b32d0c');
    fill(ctx, disc(LONG - 20, y, 8.8, 8), '#ffe9b8');
    fill(ctx, disc(LONG - 18.4, y + side, 6.4, 6.2), '#120e26');
    fill(ctx, disc(LONG - 16.4, y - 1.6, 2.3), '#ffffff');
  }
}

/** `detail` is how many pixels a unit has. */
export function fishSkin(detail: number): Skin {
  const whole = paint(LONG, REACH * 2, detail, (x, y) => {
    // The nose is at the right end of the picture while `along` counts from the nose, hence the
    // reversed x.
    const body = bodyAt(LONG - x, y, detail);
    if (body.cover === 1) return body;
    const tail = tailAt(LONG - x, y);
    if (!body.cover) return tail;
    const cover = body.cover + tail.cover * (1 - body.cover);
    const share = body.cover / cover;
    const part = (index: 0 | 1 | 2): number => tail.colour[index] + (body.colour[index] - tail.colour[index]) * share;
    return { colour: [part(0), part(1), part(2)], cover };
  });
  paintEyes(whole, detail);
  const fin = paint(FIN.long, FIN.wide, detail, (x, y) => {
    // The fin is rooted at the right end of its picture, where it is 3 units wide to each side; it
    // opens to 16 at the left.
    const long = 1 - x / FIN.long;
    return veilAt(long, y / (3 + 13 * long ** 0.7), 2);
  });
  return { whole, fin };
}
