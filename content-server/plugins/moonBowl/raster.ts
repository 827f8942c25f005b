/** A picture held as numbers. Small things that bend cost less here than on a canvas that has to be read back. */
export interface Raster {
  /** Colours times their opacity, as ABGR. */
  readonly pixels: Uint32Array;
  readonly width: number;
  readonly height: number;
}

/** Where the coordinates of a drawing lie in a raster. */
export interface Plane {
  readonly raster: Raster;
  readonly left: number;
  readonly top: number;
  readonly across: number;
  readonly down: number;
}

/** How a straight picture is bent along its length; one entry a unit, from its front. */
export interface Curve {
  readonly along: Float32Array;
  readonly side: Float32Array;
  readonly turn: Float32Array;
}

export interface Picture {
  readonly raster: Raster;
  /** Pixels a unit. */
  readonly detail: number;
}

/** How much narrower a picture gets where it turns away. */
const SQUEEZE = 0.45;

/** Two colours mixed by 0 to 256 parts, all four channels in two steps. */
export function between(a: number, b: number, part: number): number {
  const rest = 256 - part;
  const even = ((Math.imul(a & 0xff00ff, rest) + Math.imul(b & 0xff00ff, part)) >>> 8) & 0xff00ff;
  const odd = (Math.imul((a >>> 8) & 0xff00ff, rest) + Math.imul((b >>> 8) & 0xff00ff, part)) & 0xff00ff00;
  return even | odd;
}

/** A colour on top of another; neither channel can run over. */
function over(top: number, ground: number): number {
  const rest = 256 - (top >>> 24);
  const even = (Math.imul(ground & 0xff00ff, rest) >>> 8) & 0xff00ff;
  const odd = Math.imul((ground >>> 8) & 0xff00ff, rest) & 0xff00ff00;
  return top + even + odd;
}

/** A canvas as a picture of `detail` pixels a unit. */
export function pictureOf(canvas: HTMLCanvasElement, wide: number, detail: number): Picture {
  const width = Math.max(2, Math.round(wide * detail));
  const height = Math.max(2, Math.round((width / canvas.width) * canvas.height));
  const copy = document.createElement('canvas');
  copy.width = width;
  copy.height = height;
  const ctx = copy.getContext('2d', { willReadFrequently: true });
  if (!ctx) throw new Error('This page offers no canvas to draw on');
  ctx.imageSmoothingQuality = 'high';
  ctx.drawImage(canvas, 0, 0, width, height);
  const { data } = ctx.getImageData(0, 0, width, height);
  for (let at = 0; at < data.length; at += 4) {
    // Never brighter than their opacity, or sums would run over.
    const share = ((data[at + 3] as number) / 255) * 0.99;
    for (let part = 0; part < 3; part += 1) data[at + part] = Math.floor((data[at + part] as number) * share);
  }
  return { raster: { pixels: new Uint32Array(data.buffer), width, height }, detail: width / wide };
}

export interface Place {
  readonly x: number;
  readonly y: number;
  readonly turn: number;
  readonly size?: number;
  readonly isMirrored?: boolean;
}

/** How far a bent picture reaches to either side of its straight middle. */
function sidesOf({ side, turn }: Curve, half: number): readonly [low: number, high: number] {
  let [low, high] = [0, 0];
  for (let index = 0; index < side.length; index += 1) {
    const wide = half / (1 - (turn[index] as number) ** 2 * SQUEEZE);
    low = Math.min(low, (side[index] as number) - wide);
    high = Math.max(high, (side[index] as number) + wide);
  }
  return [low, high];
}

/** After how many steps a value comes into the span from `low` to `high`. The way back tells when it leaves. */
const stepsInto = (value: number, step: number, low: number, high: number): number =>
  ((step > 0 ? low : high) - value) / step;

/**
 * Lays a picture into a plane. Its front, the middle of its right edge, comes to the place and looks where `turn`
 * says; with a curve its back follows that.
 */
export function stamp(plane: Plane, picture: Picture, place: Place, curve?: Curve): void {
  const { raster, left, top, across, down } = plane;
  const { pixels, width, height } = picture.raster;
  const { x, y, turn, size = 1, isMirrored = false } = place;
  const detail = picture.detail / size;
  const long = width / detail;
  const half = height / detail / 2;
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  // A bent picture lies within a circle around its middle.
  const reachX = curve ? long * 0.62 : (Math.abs(cos) * long) / 2 + Math.abs(sin) * half;
  const reachY = curve ? long * 0.62 : (Math.abs(sin) * long) / 2 + Math.abs(cos) * half;
  const [low, high] = curve ? sidesOf(curve, half) : [-half, half];
  const middleX = x - (cos * long) / 2;
  const middleY = y - (sin * long) / 2;
  const startX = Math.max(0, Math.floor(left + (middleX - reachX) * across));
  const endX = Math.min(raster.width, Math.ceil(left + (middleX + reachX) * across));
  const startY = Math.max(0, Math.floor(top + (middleY - reachY) * down));
  const endY = Math.min(raster.height, Math.ceil(top + (middleY + reachY) * down));
  // Never 0, as it divides.
  const stepAlong = -cos / across || 1e-9;
  const stepSide = -sin / across || 1e-9;
  const side = isMirrored ? -1 : 1;
  for (let py = startY; py < endY; py += 1) {
    const dy = (py + 0.5 - top) / down - y;
    const dx = (startX + 0.5 - left) / across - x;
    // From the front backwards, and to its side.
    const firstBack = -(dx * cos + dy * sin);
    const firstOff = dy * cos - dx * sin;
    // Only what lies between both ends and both sides.
    const enters = Math.max(stepsInto(firstBack, stepAlong, 0, long), stepsInto(firstOff, stepSide, low, high));
    const leaves = Math.min(stepsInto(firstBack, stepAlong, long, 0), stepsInto(firstOff, stepSide, high, low));
    const skipped = Math.max(0, Math.floor(enters));
    const rowEnd = Math.min(endX, startX + Math.ceil(leaves) + 1);
    let back = firstBack + skipped * stepAlong;
    let off = firstOff + skipped * stepSide;
    for (let px = startX + skipped; px < rowEnd; px += 1, back += stepAlong, off += stepSide) {
      let along = back;
      let beside = off;
      if (curve) {
        const index = back | 0;
        if (back < 0 || index >= curve.along.length) continue;
        const away = off - (curve.side[index] as number);
        const lean = curve.turn[index] as number;
        along = (curve.along[index] as number) + (back - index) + away * lean;
        beside = away * (1 - lean * lean * SQUEEZE);
      }
      const fromX = (long - along) * detail - 0.5;
      const fromY = (half + beside * side) * detail - 0.5;
      if (fromX < 0 || fromY < 0 || fromX >= width - 1 || fromY >= height - 1) continue;
      const at = (fromY | 0) * width + (fromX | 0);
      const a = pixels[at] as number;
      const b = pixels[at + 1] as number;
      const c = pixels[at + width] as number;
      const d = pixels[at + width + 1] as number;
      if ((a | b | c | d) === 0) continue;
      const right = ((fromX - (fromX | 0)) * 256) | 0;
      const colour = between(between(a, b, right), between(c, d, right), ((fromY - (fromY | 0)) * 256) | 0) >>> 0;
      const out = py * raster.width + px;
      raster.pixels[out] = over(colour, raster.pixels[out] as number);
    }
  }
}

/** A round spot with a soft edge; `colour` as ABGR without opacity. */
export function spot(plane: Plane, x: number, y: number, radius: number, colour: number, opacity = 1): void {
  const { raster, left, top, across, down } = plane;
  const [middleX, middleY] = [left + x * across, top + y * down];
  const [wide, high] = [radius * across, radius * down];
  for (
    let py = Math.max(0, Math.floor(middleY - high - 1));
    py < Math.min(raster.height, middleY + high + 1);
    py += 1
  ) {
    for (
      let px = Math.max(0, Math.floor(middleX - wide - 1));
      px < Math.min(raster.width, middleX + wide + 1);
      px += 1
    ) {
      const far = Math.hypot((px + 0.5 - middleX) / wide, (py + 0.5 - middleY) / high);
      const cover = Math.min(1, Math.max(0, (1 - far) * wide + 0.5)) * opacity;
      const at = py * raster.width + px;
      if (cover > 0)
        raster.pixels[at] = between(raster.pixels[at] as number, (colour | 0xff000000) >>> 0, (cover * 256) | 0);
    }
  }
}
