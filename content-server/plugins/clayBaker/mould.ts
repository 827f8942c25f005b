/*
 * Renders forms as lit clay, pixel by pixel. `mould` measures the forms into a field, roughens it
 * with noise, presses finger ridges into a second field, has `shadeInto` turn both into pixels and
 * copies those to the target over a blurred shadow. The buffers are kept between calls, so a piece
 * must be copied out before the next one starts; `mould` does both in one go. Forms are given in
 * units, which the context's scale `k` turns into pixels.
 */
import { chance } from '../kit/chance';
import type { Form } from './forms';

export type Rgb = readonly [red: number, green: number, blue: number];

/**
 * Shading brings `from` to length 1, but the shadow's shift uses its x and y as they are, so a
 * longer vector throws shadows further. Length 0 would divide by zero.
 */
export interface Light {
  /** Towards the lamp; y points down, z at the viewer. */
  readonly from: readonly [x: number, y: number, z: number];
  readonly lamp: Rgb;
  /** What comes from above and what the table throws back. */
  readonly sky: Rgb;
  readonly ground: Rgb;
}

export interface Clay {
  /**
   * Needs six hex digits after the sign, because `linear` cuts the number into bytes: a short
   * `#fff` would be read as 0, 15, 255.
   */
  readonly colour: string;
  /** Colour of what stands out most, as on a crust. */
  readonly crown?: string;
  /** How far neighbouring forms flow into each other, in units. */
  readonly join?: number;
  readonly gloss?: number;
  /** How clearly the fingers can be seen that made it, 0 to 1. */
  readonly prints?: number;
  /** Dents and waves. */
  readonly rough?: number;
  readonly seed?: number;
  /** Height above what lies behind, for the shadow; 0 throws none. */
  readonly lift?: number;
  readonly shade?: number;
}

/** What the field holds where no form comes near. */
const EMPTY = -400;

/** Pixels around a piece that scaling it may touch. */
const BESIDE = 32;

/**
 * Has to fit the masks with 127 in `noise`, so both change together. A mask also wraps negative
 * positions, -1 to 127, where `%` would keep the sign.
 */
const TILE = 128;
/**
 * Filled while the module loads, so TILE has to be defined above it.
 */
const tile = createNoise();

/** Soft noise between -1 and 1 that repeats every 128 units. */
function createNoise(): Float32Array {
  const next = chance(77);
  const sum = new Float32Array(TILE * TILE);
  // The weights add up to 1, so the layers together stay in the range of a single one.
  for (const [cells, weight] of [
    [8, 0.55],
    [16, 0.3],
    [32, 0.15],
  ] as const) {
    const knots = Float32Array.from({ length: cells * cells }, () => next() * 2 - 1);
    const size = TILE / cells;
    // Level at both ends, so neighbouring cells meet without a crease: 0.25 becomes 0.156, 0.5
    // stays 0.5.
    const soft = (t: number) => t * t * (3 - 2 * t);
    for (let y = 0; y < TILE; y += 1) {
      const row = Math.floor(y / size);
      const down = soft((y % size) / size);
      for (let x = 0; x < TILE; x += 1) {
        const column = Math.floor(x / size);
        const right = soft((x % size) / size);
        // The remainder makes the tile repeat: with 8 cells, the knot to the right of column 7 is
        // that of column 0.
        const knot = (i: number, j: number) => knots[((row + j) % cells) * cells + ((column + i) % cells)] as number;
        const above = knot(0, 0) + (knot(1, 0) - knot(0, 0)) * right;
        const below = knot(0, 1) + (knot(1, 1) - knot(0, 1)) * right;
        sum[y * TILE + x] = (sum[y * TILE + x] as number) + weight * (above + (below - above) * down);
      }
    }
  }
  return sum;
}

function noise(x: number, y: number): number {
  const left = Math.floor(x);
  const top = Math.floor(y);
  const a = tile[(top & 127) * TILE + (left & 127)] as number;
  const b = tile[(top & 127) * TILE + ((left + 1) & 127)] as number;
  const c = tile[((top + 1) & 127) * TILE + (left & 127)] as number;
  const d = tile[((top + 1) & 127) * TILE + ((left + 1) & 127)] as number;
  const right = x - left;
  const above = a + (b - a) * right;
  return above + (c + (d - c) * right - above) * (y - top);
}

/** Colours are lit as light, not as screen values: squares are near enough. */
const linear = (colour: string): Rgb => {
  const value = Number.parseInt(colour.slice(1), 16);
  // For `#ef6f62`, red is 239 / 255 = 0.937, squared 0.878. `shadeInto` takes the square root
  // again at the end.
  return [(value >> 16) / 255, ((value >> 8) & 255) / 255, (value & 255) / 255].map((part) => part * part) as never;
};

/**
 * The two fields are packed at the current piece's width, while `image` keeps the full width of
 * the canvas. An index for one is therefore wrong for the other.
 */
interface Ground {
  /**
   * Squared height in units: above 0 inside a form, 0 at its outline, below 0 outside.
   */
  readonly field: Float32Array;
  readonly relief: Float32Array;
  readonly image: ImageData;
  readonly row: Float32Array;
  readonly ctx: CanvasRenderingContext2D;
}

let ground: Ground | null = null;

/** One ground for all pieces: a fresh one for each would keep the garbage collector busy. */
function groundFor(width: number, height: number): Ground {
  const { width: ownWidth, height: ownHeight } = ground?.image ?? { width: 0, height: 0 };
  // Grows but doesn't shrink, and keeps the larger of each side: 300 by 100 followed by 100 by 200
  // gives 300 by 200.
  if (!ground || ownWidth < width || ownHeight < height) {
    const canvas = document.createElement('canvas');
    canvas.width = Math.max(width, ownWidth);
    canvas.height = Math.max(height, ownHeight);
    const ctx = canvas.getContext('2d', { willReadFrequently: true });
    if (!ctx) throw new Error('This page offers no canvas to draw on');
    const image = ctx.createImageData(canvas.width, canvas.height);
    const size = canvas.width * canvas.height;
    ground = {
      field: new Float32Array(size),
      relief: new Float32Array(size),
      row: new Float32Array(canvas.width),
      image,
      ctx,
    };
  }
  ground.field.fill(EMPTY, 0, width * height);
  ground.relief.fill(0, 0, width * height);
  return ground;
}

/** Ridges of a finger, pressed into `relief`. */
function press(
  relief: Float32Array,
  width: number,
  height: number,
  k: number,
  [x, y, size, turn, strength]: readonly [number, number, number, number, number],
): void {
  const reach = size * k;
  const cos = Math.cos(turn);
  const sin = Math.sin(turn);
  for (let py = Math.max(0, Math.floor(y - reach)); py < Math.min(height, y + reach); py += 1) {
    for (let px = Math.max(0, Math.floor(x - reach)); px < Math.min(width, x + reach); px += 1) {
      const dx = (px - x) / reach;
      const dy = (py - y) / reach;
      // Squeezes the round reach into an oval, about 0.74 as wide as it is long.
      const across = (dx * cos + dy * sin) * 1.35;
      const along = dy * cos - dx * sin;
      const out = across * across + along * along;
      if (out >= 1) continue;
      // Loops around a point below the middle, as on a fingertip.
      const past = Math.max(-0.25, along + 0.25) + 0.25 * across * across;
      const loop = Math.sqrt(1.32 * across * across + past * past);
      // Reaches 0 where `out` is 1, so a print ends without a visible edge.
      const fade = (1 - out) * Math.min(1, 2.4 - 2 * out);
      const at = py * width + px;
      // `loop * size` is back in units, so ridges lie about 2π / 1.75 = 3.6 units apart whatever
      // the size of print or canvas.
      relief[at] = (relief[at] as number) - strength * fade * (0.9 + Math.cos(loop * size * 1.75));
    }
  }
}

/** Forms one piece of clay out of several, lights it and lays it down at the context's place and size. */
export function mould(ctx: CanvasRenderingContext2D, light: Light, clay: Clay, ...forms: readonly Form[]): void {
  // Takes just one scale and the shift from the transform; a rotation or a different vertical
  // scale would not be followed.
  const { a: k, e, f } = ctx.getTransform();
  const { prints = 0.6, rough = 0.5, seed = 1, lift = 5, shade = 0.4, join = 0 } = clay;
  const left = Math.max(0, Math.floor(Math.min(...forms.map((form) => form.left)) * k + e) - 2);
  const top = Math.max(0, Math.floor(Math.min(...forms.map((form) => form.top)) * k + f) - 2);
  const right = Math.min(ctx.canvas.width, Math.ceil(Math.max(...forms.map((form) => form.right)) * k + e) + 2);
  const bottom = Math.min(ctx.canvas.height, Math.ceil(Math.max(...forms.map((form) => form.bottom)) * k + f) + 2);
  const width = right - left;
  const height = bottom - top;
  // Also ends calls without forms, whose bounds come out infinite, and pieces that lie outside the
  // canvas.
  if (width < 3 || height < 3) return;

  const { field, relief, row, image, ctx: pen } = groundFor(width, height);
  // With `join`, forms stay whole, since the swelling below would otherwise also appear between
  // the pieces of one form. Without it, each piece is measured within its own smaller bounds.
  for (const form of join ? forms : forms.flatMap((whole) => whole.pieces ?? whole)) {
    const startX = Math.max(0, Math.floor(form.left * k + e) - left - 2);
    const count = Math.min(width, Math.ceil(form.right * k + e) - left + 2) - startX;
    const startY = Math.max(0, Math.floor(form.top * k + f) - top - 2);
    const endY = Math.min(height, Math.ceil(form.bottom * k + f) - top + 2);
    if (count <= 0) continue;
    for (let py = startY; py < endY; py += 1) {
      // Goes from the middle of a pixel back to units: at `k` 2 and `e` 10, pixel 20 lies at (20.5
      // - 10) / 2 = 5.25.
      form.measure(row, count, (startX + left + 0.5 - e) / k, 1 / k, (py + top + 0.5 - f) / k);
      const start = py * width + startX;
      for (let index = 0; index < count; index += 1) {
        const own = row[index] as number;
        const other = field[start + index] as number;
        // Swells the field where two values are close: with `join` 900, equal values gain 225, and
        // those 900 or more apart gain nothing.
        const near = join ? Math.max(0, join - Math.abs(own - other)) / join : 0;
        field[start + index] = Math.max(own, other) + near * near * join * 0.25;
      }
    }
  }

  const shiftX = seed * 37.3;
  const shiftY = seed * 61.7;
  for (let py = 0; py < height; py += 1) {
    const y = (py + top - f) / k + shiftY;
    for (let px = 0; px < width; px += 1) {
      const at = py * width + px;
      // Leaves far pixels alone, so untouched ones still hold exactly EMPTY, which `shadeInto`
      // tests for. It skips below the same -60.
      if ((field[at] as number) < -60) continue;
      const x = (px + left - e) / k + shiftX;
      const wave = noise(x * 0.7, y * 0.7);
      // Changes the field itself, so the outline wobbles too and not just the light on the
      // surface.
      field[at] = (field[at] as number) + wave * rough * 9;
      // Overwrites what was there, so the prints have to be pressed after this loop.
      relief[at] = rough * (wave * 1.1 + noise(x * 2.6, y * 2.6) * 0.34);
    }
  }
  // Below this size ridges would only be noise.
  const clear = prints * Math.min(1, Math.max(0, (k - 0.34) * 3));
  if (clear > 0) {
    const next = chance(seed * 13 + 5);
    // One print for 900 square units: 300 by 150 pixels at `k` 2 give 12.5, so 13.
    const wanted = Math.ceil((width * height) / (k * k * 900));
    for (let print = 0; print < wanted; print += 1)
      press(relief, width, height, k, [next() * width, next() * height, 10 + next() * 5, next() * 6.3, clear * 0.17]);
  }

  shadeInto(image, field, relief, width, height, k, light, clay);
  // Replaces pixels along with their alpha instead of blending, so nothing of the previous piece
  // shines through here.
  pen.putImageData(image, 0, 0, 0, 0, width, height);
  // Drawn smaller, the picture would take in what an earlier piece left beside it.
  pen.clearRect(width, 0, BESIDE, height + BESIDE);
  pen.clearRect(0, height, width, BESIDE);
  ctx.save();
  // `left`, `top` and the sizes are pixels already; the caller's transform would apply scale and
  // shift a second time.
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  if (lift) {
    const [x, y] = light.from;
    // Comes before the piece, which then covers the part of the shadow beneath it.
    castShadow(ctx, pen.canvas, [left, top, width, height], lift * k, [-x, -y], shade);
  }
  ctx.drawImage(pen.canvas, 0, 0, width, height, left, top, width, height);
  ctx.restore();
  // Reading makes it draw at once: else the next piece would first have to copy the whole ground for this one.
  ctx.getImageData(0, 0, 1, 1);
}

let shadows: CanvasRenderingContext2D | null = null;
/**
 * The picture is drawn this far left of the canvas and the shadow's offset brings back the shadow
 * alone.
 */
const AWAY = 9000;

/** A shadow is soft, so it is blurred small and drawn large: blurring costs as much as the area is large. */
function castShadow(
  ctx: CanvasRenderingContext2D,
  picture: HTMLCanvasElement,
  [left, top, width, height]: readonly [number, number, number, number],
  lift: number,
  [x, y]: readonly [number, number],
  strength: number,
): void {
  shadows ??= document.createElement('canvas').getContext('2d', { willReadFrequently: true });
  if (!shadows) return;
  const blur = lift * 1.5;
  // Keeps the blur at 2.4 small pixels or less: a lift of 12 pixels gives blur 18, scale 0.133 and
  // a rim of 4.
  const small = Math.min(1, 2.4 / blur);
  const rim = Math.ceil(blur * small) + 1;
  const { canvas } = shadows;
  // Setting the size wipes the canvas and resets its state, so the shadow settings have to follow
  // it.
  canvas.width = Math.ceil(width * small) + 2 * rim;
  canvas.height = Math.ceil(height * small) + 2 * rim;
  shadows.shadowColor = `rgba(30,14,34,${strength})`;
  shadows.shadowBlur = blur * small;
  shadows.shadowOffsetX = AWAY;
  shadows.drawImage(picture, 0, 0, width, height, rim - AWAY, rim, width * small, height * small);
  ctx.drawImage(
    canvas,
    left - rim / small + x * lift * 1.1,
    top - rim / small + y * lift * 1.1,
    canvas.width / small,
    canvas.height / small,
  );
}

function shadeInto(
  { data, width: stride }: ImageData,
  field: Float32Array,
  relief: Float32Array,
  width: number,
  height: number,
  k: number,
  { from, lamp, sky, ground: below }: Light,
  { colour, crown: top, gloss = 0.16 }: Clay,
): void {
  const [red, green, blue] = linear(colour);
  const crown = top ? linear(top) : null;
  const long = Math.hypot(...from);
  const [lx, ly, lz] = [from[0] / long, from[1] / long, from[2] / long];
  const half = Math.hypot(lx, ly, lz + 1);
  const [hx, hy, hz] = [lx / half, ly / half, (lz + 1) / half];
  // Starting at 1 keeps the division by `thickest` away from zero.
  let thickest = 1;
  if (crown) for (let at = 0; at < width * height; at += 1) thickest = Math.max(thickest, field[at] as number);
  thickest = Math.sqrt(thickest);
  for (let y = 0; y < height; y += 1) {
    // At the border a pixel stands in for its missing neighbour, so no read leaves the field or
    // slips into another row.
    const up = (y > 0 ? -width : 0) as number;
    const down = y < height - 1 ? width : 0;
    // The image still holds an earlier piece, and pixels skipped below must end up transparent.
    data.fill(0, y * stride * 4, (y * stride + width) * 4);
    for (let x = 0; x < width; x += 1) {
      const at = y * width + x;
      const here = field[at] as number;
      if (here < -60) continue;
      const before = x > 0 ? -1 : 0;
      const after = x < width - 1 ? 1 : 0;
      const west = field[at + before] as number;
      const east = field[at + after] as number;
      const north = field[at + up] as number;
      const south = field[at + down] as number;
      // The rim of what was measured lies outside of every form.
      if (west === EMPTY || east === EMPTY || north === EMPTY || south === EMPTY) continue;
      const slopeX = ((east - west) * k) / 2;
      const slopeY = ((south - north) * k) / 2;
      const steep = Math.sqrt(slopeX * slopeX + slopeY * slopeY);
      // Value over slope is roughly the distance to the outline, here in pixels. On the outline
      // cover is 0.5, half a pixel inside it is 1. Level ground has no slope to divide by, so the
      // sign decides.
      const cover = steep > 0.01 ? Math.min(1, Math.max(0, (here / steep) * k + 0.5)) : here > 0 ? 1 : 0;
      if (cover <= 0) continue;
      const thick = Math.sqrt(Math.max(0, here));
      const bumpX = (((relief[at + after] as number) - (relief[at + before] as number)) * k) / 2;
      const bumpY = (((relief[at + down] as number) - (relief[at + up] as number)) * k) / 2;
      // Height is the root of the field, so its slope is `slopeX / (2 * thick)`. Multiplying the
      // whole normal by `thick` avoids that division, which would blow up at the rim.
      const rawX = -slopeX / 2 - thick * bumpX;
      const rawY = -slopeY / 2 - thick * bumpY;
      const size = 1 / Math.max(0.001, Math.sqrt(rawX * rawX + rawY * rawY + thick * thick));
      const nx = rawX * size;
      const ny = rawY * size;
      const nz = thick * size;
      const facing = nx * lx + ny * ly + nz * lz;
      // Light gets a little way into clay: red the furthest.
      const warm = Math.max(0, (facing + 0.34) / 1.34);
      const plain = Math.max(0, (facing + 0.22) / 1.22);
      const cool = Math.max(0, (facing + 0.14) / 1.14);
      const open = 0.45 + 0.55 * nz;
      // y points down, so a negative `ny` faces the sky.
      const above = (0.5 - 0.5 * ny) * open;
      const under = (0.5 + 0.5 * ny) * open;
      let shine = Math.max(0, nx * hx + ny * hy + nz * hz);
      // Squared four times, which is the 16th power: 0.9 falls to 0.19, leaving a small highlight.
      shine *= shine;
      shine *= shine;
      shine *= shine;
      shine *= shine;
      shine *= gloss;
      // Without relief, the crown colour starts at 0.24 of the greatest height and reaches 0.95 at
      // the top; bumps take more of it, dents less.
      const ripe = crown
        ? Math.min(1, Math.max(0, (thick / thickest) * 1.25 - 0.3 + (relief[at] as number) * 0.25))
        : 0;
      const r = crown ? red + (crown[0] - red) * ripe : red;
      const g = crown ? green + (crown[1] - green) * ripe : green;
      const b = crown ? blue + (crown[2] - blue) * ripe : blue;
      const out = (y * stride + x) * 4;
      // The highlight is added in the lamp's colour, not the clay's. Results above 255 are clamped
      // by the image's array.
      data[out] = 255 * Math.sqrt(r * (lamp[0] * warm + sky[0] * above + below[0] * under) + shine * lamp[0]);
      data[out + 1] = 255 * Math.sqrt(g * (lamp[1] * plain + sky[1] * above + below[1] * under) + shine * lamp[1]);
      data[out + 2] = 255 * Math.sqrt(b * (lamp[2] * cool + sky[2] * above + below[2] * under) + shine * lamp[2]);
      data[out + 3] = 255 * cover;
    }
  }
}
