import type { Frame } from '../../../../content-server/plugins/kit/sculpt';

type Ctx = CanvasRenderingContext2D;

/** The edge that the kit's materials are made for; these clocks are drawn in it. */
export const EDGE = 480;
const UNITS = 1000;

const stills = new Map<string, HTMLCanvasElement>();

/** Runs `paint` in a square of 480 units. */
export function inSquare(ctx: Ctx, paint: () => void): void {
  ctx.save();
  ctx.scale(UNITS / EDGE, UNITS / EDGE);
  paint();
  ctx.restore();
}

/** Finer than the film, so that what turns or grows stays sharp. */
const fineness = (ctx: Ctx): number => (2 * ctx.canvas.width) / EDGE;

/** Draws what never changes from a picture that is made once; all of it lies in `frame`. */
export function still(ctx: Ctx, name: string, frame: Frame, paint: (ctx: Ctx) => void): void {
  keep(ctx, name, frame, (detail) => {
    const canvas = document.createElement('canvas');
    canvas.width = Math.ceil(frame.width * detail);
    canvas.height = Math.ceil(frame.height * detail);
    const pen = canvas.getContext('2d');
    pen?.scale(detail, detail);
    pen?.translate(-frame.left, -frame.top);
    if (pen) paint(pen);
    return canvas;
  });
}

/** The same for a picture that comes ready, with `detail` pixels a unit. */
export function keep(ctx: Ctx, name: string, frame: Frame, make: (detail: number) => HTMLCanvasElement): void {
  const detail = fineness(ctx);
  const key = `${name}/${detail}`;
  let picture = stills.get(key);
  if (!picture) {
    picture = make(detail);
    stills.set(key, picture);
  }
  ctx.save();
  ctx.imageSmoothingQuality = 'high';
  ctx.drawImage(picture, frame.left, frame.top, picture.width / detail, picture.height / detail);
  ctx.restore();
}

export const WHOLE: Frame = { left: 0, top: 0, width: EDGE, height: EDGE };
