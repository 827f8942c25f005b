/** Edge of the square that every face is drawn in, whatever the size on screen. */
export const EDGE = 480;

type Paint = (ctx: CanvasRenderingContext2D) => void;

interface Still {
  readonly key: string;
  readonly canvas: HTMLCanvasElement;
  /** The last frame that showed it. */
  frame: number;
}

/** A still part on its way from the old light into the new. */
interface Fading {
  readonly old: HTMLCanvasElement;
  readonly mixed: HTMLCanvasElement;
  /** How far `mixed` has come. */
  share: number;
}

/** The canvas of a face. What doesn't move is drawn once and kept until its key or the size changes. */
export class Stage {
  readonly ctx: CanvasRenderingContext2D;
  private readonly canvas = document.createElement('canvas');
  private readonly stills = new Map<string, Still>();
  private readonly fading = new Map<string, Fading>();
  private lightShare = 1;
  private isNewLight = false;
  private frame = 0;
  private scale = 1;
  private isSized = false;

  constructor(root: HTMLElement) {
    this.ctx = contextOf(this.canvas);
    this.canvas.style.cssText = 'display:block;width:100%;height:100%';
    root.append(this.canvas);
  }

  resize(width: number, height: number): void {
    const ratio = Math.min(window.devicePixelRatio || 1, 2);
    const wide = Math.max(1, Math.round(width * ratio));
    const high = Math.max(1, Math.round(height * ratio));
    // Hosts also tell a size that is the old one; all that is drawn still fits.
    if (this.isSized && wide === this.canvas.width && high === this.canvas.height) return;
    this.isSized = true;
    this.canvas.width = wide;
    this.canvas.height = high;
    this.scale = Math.min(this.canvas.width, this.canvas.height) / EDGE;
    this.forget();
  }

  forget(): void {
    this.stills.clear();
    this.fading.clear();
  }

  /**
   * Clears the canvas and sets the coordinates to the face's own square, in the middle of the canvas. `lightShare` is how
   * far the light of the hour has come since it last changed.
   */
  begin(lightShare = 1): CanvasRenderingContext2D {
    const { ctx, canvas, scale } = this;
    this.frame += 1;
    this.isNewLight = lightShare < this.lightShare;
    this.lightShare = lightShare;
    if (lightShare === 1) this.fading.clear();
    ctx.setTransform(1, 0, 0, 1, 0, 0);
    ctx.clearRect(0, 0, canvas.width, canvas.height);
    ctx.setTransform(scale, 0, 0, scale, (canvas.width - EDGE * scale) / 2, (canvas.height - EDGE * scale) / 2);
    return ctx;
  }

  /** Draws a still part of the face. `key` names all that its look depends on. */
  still(name: string, key: string, paint: Paint): void {
    this.ctx.drawImage(this.shown(name, key, EDGE, paint), 0, 0, EDGE, EDGE);
  }

  /** The picture of a still part, for a face that draws it piece by piece or puts several into one. */
  picture(name: string, key: string, paint: Paint): HTMLCanvasElement {
    return this.drawn(name, key, EDGE, paint);
  }

  /**
   * A still part that is drawn around a point of its own, for what moves or turns as a whole.
   * Nothing of it may lie further out than `reach`. It can also go into another still part, by that one's context.
   */
  part(name: string, key: string, reach: number, paint: Paint, into = this.ctx): void {
    const inMiddle: Paint = (ctx) => {
      ctx.translate(reach, reach);
      paint(ctx);
    };
    const isShown = into === this.ctx;
    const picture = isShown ? this.shown(name, key, reach * 2, inMiddle) : this.drawn(name, key, reach * 2, inMiddle);
    into.drawImage(picture, -reach, -reach, reach * 2, reach * 2);
  }

  /**
   * The still part as it is to be seen in this frame: what the light has changed fades over. Only for drawing it at once,
   * never for putting it into another still part.
   */
  shown(name: string, key: string, edge: number, paint: Paint): HTMLCanvasElement {
    const known = this.stills.get(name);
    if (known && known.key !== key) {
      // What changes later within the fade has moved, and would be seen twice.
      this.fading.delete(name);
      if (this.isNewLight && known.frame === this.frame - 1) {
        this.stills.delete(name);
        this.fading.set(name, { old: known.canvas, mixed: document.createElement('canvas'), share: -1 });
      }
    }
    const picture = this.drawn(name, key, edge, paint);
    const still = this.stills.get(name);
    if (still) still.frame = this.frame;
    const fading = this.fading.get(name);
    return fading ? mixedAt(fading, picture, this.lightShare) : picture;
  }

  /** The still part itself, for what is put together from several. `edge` is the width it stands for. */
  drawn(name: string, key: string, edge: number, paint: Paint): HTMLCanvasElement {
    const known = this.stills.get(name);
    if (known?.key === key) return known.canvas;
    const canvas = known?.canvas ?? document.createElement('canvas');
    const size = Math.max(1, Math.ceil(edge * this.scale));
    canvas.width = size;
    canvas.height = size;
    const ctx = contextOf(canvas);
    ctx.scale(size / edge, size / edge);
    paint(ctx);
    this.stills.set(name, { key, canvas, frame: 0 });
    return canvas;
  }
}

function mixedAt(fading: Fading, fresh: HTMLCanvasElement, share: number): HTMLCanvasElement {
  const { old, mixed } = fading;
  if (fading.share === share) return mixed;
  fading.share = share;
  mixed.width = fresh.width;
  mixed.height = fresh.height;
  const ctx = contextOf(mixed);
  // Added up, so that what is solid in both stays solid.
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = 1 - share;
  ctx.drawImage(old, 0, 0, mixed.width, mixed.height);
  ctx.globalAlpha = share;
  ctx.drawImage(fresh, 0, 0);
  return mixed;
}

function contextOf(canvas: HTMLCanvasElement): CanvasRenderingContext2D {
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('This page offers no canvas to draw on');
  return ctx;
}
