import type { Light } from './mould';

type Ctx = CanvasRenderingContext2D;
export type Bounds = readonly [left: number, top: number, width: number, height: number];

interface Piece {
  readonly look: string;
  readonly light: Light;
  readonly left: number;
  readonly top: number;
  readonly scale: number;
  readonly canvas: HTMLCanvasElement;
}

interface Group {
  readonly look: string;
  picture: Sheet | null;
}

/** An empty picture, and where on the face it lies in pixels. */
interface Sheet {
  readonly left: number;
  readonly top: number;
  readonly ctx: Ctx;
}

/** Frames that a new size must last before everything is fired again: a window that is being dragged changes at each. */
const SETTLED = 3;
/** Milliseconds after the last change of size from which the next one is no part of a drag. */
const ALONE = 300;
/** Pieces in poses that come back are kept, the oldest go first. */
const KEPT = 90;
/** Clay is soft: more pixels a unit than this would show nothing new. */
const FINEST = 1.4;

/** Fires pieces of clay once and keeps them as pictures. */
export class Kiln {
  private readonly pieces = new Map<string, Piece>();
  private readonly groups = new Map<string, Group>();
  /** Whether every piece of the last frame already had the light and the size of this one. */
  private isCalm = false;
  private scale = 0;
  private asked = 0;
  private changed = 0;
  private since = 0;
  private relit = false;
  private light: Light;

  constructor(light: Light) {
    this.light = light;
  }

  /** Begins a frame that is drawn at `scale` pixels a unit. */
  begin(scale: number, light: Light): void {
    const time = performance.now();
    let isAlone = false;
    if (scale === this.asked) this.since += 1;
    else {
      isAlone = time - this.changed > ALONE;
      this.changed = time;
      this.asked = scale;
      this.since = 0;
    }
    if (!this.scale || (scale !== this.scale && (isAlone || this.since >= SETTLED))) {
      this.scale = scale;
      this.pieces.clear();
    }
    this.isCalm = scale === this.scale && light === this.light && !this.relit;
    if (!this.isCalm) this.groups.clear();
    this.light = light;
    this.relit = false;
  }

  /**
   * Draws a piece that lies within `bounds`. `look` names all that its shape depends on.
   * It is formed at no more than `finest` pixels a unit and enlarged from there.
   */
  put(
    ctx: Ctx,
    name: string,
    look: string,
    bounds: Bounds,
    paint: (ctx: Ctx, light: Light) => void,
    finest = FINEST,
  ): void {
    const piece = this.fired(name, look, bounds, paint, finest);
    const { a, b, c, d, e, f } = ctx.getTransform();
    const width = piece.canvas.width / piece.scale;
    const height = piece.canvas.height / piece.scale;
    if (b !== 0 || a !== piece.scale) {
      ctx.drawImage(piece.canvas, piece.left / piece.scale, piece.top / piece.scale, width, height);
      return;
    }
    // Whole pixels stay sharp and are the quickest to copy.
    ctx.setTransform(1, 0, 0, 1, 0, 0);
    ctx.drawImage(piece.canvas, piece.left + Math.round(e), piece.top + Math.round(f));
    ctx.setTransform(a, b, c, d, e, f);
  }

  /**
   * Draws several pieces that lie within `bounds`. When they stay as they are for a second frame, which `look` tells,
   * they become one picture.
   */
  putGroup(ctx: Ctx, name: string, look: string, bounds: Bounds, paint: (ctx: Ctx) => void): void {
    const known = this.groups.get(name);
    if (!this.isCalm || known?.look !== look) {
      this.groups.set(name, { look, picture: null });
      paint(ctx);
      return;
    }
    if (!known.picture) {
      known.picture = sheet(bounds, this.scale);
      paint(known.picture.ctx);
    }
    const { left, top, ctx: pen } = known.picture;
    const { a, b, c, d, e, f } = ctx.getTransform();
    ctx.setTransform(1, 0, 0, 1, 0, 0);
    ctx.drawImage(pen.canvas, left + Math.round(e), top + Math.round(f));
    ctx.setTransform(a, b, c, d, e, f);
  }

  private fired(
    name: string,
    look: string,
    bounds: Bounds,
    paint: (ctx: Ctx, light: Light) => void,
    finest: number,
  ): Piece {
    const known = this.pieces.get(name);
    this.pieces.delete(name);
    if (known?.look === look && (known.light === this.light || this.relit)) {
      this.pieces.set(name, known);
      return known;
    }
    // New light reaches one piece a frame: nobody sees it come, and no frame waits for all of them.
    this.relit ||= known?.look === look;
    const { scale } = this;
    const { left, top, ctx } = sheet(bounds, scale, known?.canvas);
    if (scale <= finest) paint(ctx, this.light);
    else {
      const small = sheet(bounds, finest);
      paint(small.ctx, this.light);
      const { canvas } = small.ctx;
      ctx.setTransform(scale / finest, 0, 0, scale / finest, -left, -top);
      ctx.drawImage(canvas, small.left, small.top);
    }
    const { canvas } = ctx;
    const piece = { look, light: this.light, left, top, scale, canvas };
    this.pieces.set(name, piece);
    const [oldest] = this.pieces.keys();
    if (this.pieces.size > KEPT && oldest !== undefined) this.pieces.delete(oldest);
    return piece;
  }
}

/** An empty picture of the place within `bounds`. */
function sheet(bounds: Bounds, scale: number, canvas = document.createElement('canvas')): Sheet {
  const left = Math.floor(bounds[0] * scale);
  const top = Math.floor(bounds[1] * scale);
  canvas.width = Math.max(1, Math.ceil((bounds[0] + bounds[2]) * scale) - left);
  canvas.height = Math.max(1, Math.ceil((bounds[1] + bounds[3]) * scale) - top);
  // Pieces are put together from pixels, which is quicker where they are in memory.
  const ctx = canvas.getContext('2d', { willReadFrequently: true });
  if (!ctx) throw new Error('This page offers no canvas to draw on');
  ctx.setTransform(scale, 0, 0, scale, -left, -top);
  return { left, top, ctx };
}
