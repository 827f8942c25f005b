import { bend, type Form, type Point, rope } from '../../../../content-server/plugins/clayBaker/forms';
import { type Clay, type Light, mould } from '../../../../content-server/plugins/clayBaker/mould';

type Ctx = CanvasRenderingContext2D;
export type Bounds = readonly [left: number, top: number, width: number, height: number];

/** Edge of the square that clay is formed in; its grain and its dents have the size for that. */
export const FACE = 480;
/** Pixels a unit, more than any film shows. */
const DETAIL = 2;
const JOINT = 14;

const daylight: Light = {
  from: [-0.5, -0.75, 0.8],
  lamp: [1.16, 1.12, 1.04],
  sky: [0.34, 0.4, 0.5],
  ground: [0.26, 0.24, 0.26],
};

/** A sausage bent through the points, from one thickness to another. */
export const roll = (from: number, to: number, ...points: readonly Point[]): Form => rope(bend(points, 12), from, to);

/** Forms a piece by daylight. */
export function knead(pen: Ctx, clay: Clay, ...forms: readonly Form[]): void {
  // Forms flow into each other a little beyond their own edges; measured only up to there, they would leave a seam.
  const rim = clay.join ? JOINT : 0;
  const whole = forms.map((form) => ({
    ...form,
    left: form.left - rim,
    top: form.top - rim,
    right: form.right + rim,
    bottom: form.bottom + rim,
  }));
  mould(pen, daylight, clay, ...whole);
}

const pictures = new Map<string, HTMLCanvasElement>();

/** Draws a piece that is formed once and lies within `bounds`; `name` tells all that its look depends on. */
export function cast(ctx: Ctx, name: string, bounds: Bounds, form: (pen: Ctx) => void): void {
  const [left, top, width, height] = bounds;
  let picture = pictures.get(name);
  if (!picture) {
    picture = Object.assign(document.createElement('canvas'), { width: width * DETAIL, height: height * DETAIL });
    const pen = picture.getContext('2d', { willReadFrequently: true });
    if (!pen) return;
    pen.setTransform(DETAIL, 0, 0, DETAIL, -left * DETAIL, -top * DETAIL);
    form(pen);
    pictures.set(name, picture);
  }
  ctx.imageSmoothingQuality = 'high';
  ctx.drawImage(picture, left, top, width, height);
}
