/** Edge of the square that every face is drawn in, whatever the size on screen. */
export const EDGE = 480;

type Paint = (ctx: CanvasRenderingContext2D) => void;

interface Still {
  readonly key: string;
  readonly canvas: HTMLCanvasElement;
}

/** The canvas of a face. What doesn't move is drawn once and kept until its key or the size changes. */
export class Stage {
  readonly ctx: CanvasRenderingContext2D;
  private readonly canvas = document.createElement('canvas');
  private readonly stills = new Map<string, Still>();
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
  }

  /** Clears the canvas and sets the coordinates to the face's own square, in the middle of the canvas. */
  begin(): CanvasRenderingContext2D {
    const { ctx, canvas, scale } = this;
    ctx.setTransform(1, 0, 0, 1, 0, 0);
    ctx.clearRect(0, 0, canvas.width, canvas.height);
    ctx.setTransform(scale, 0, 0, scale, (canvas.width - EDGE * scale) / 2, (canvas.height - EDGE * scale) / 2);
    return ctx;
  }

  /** Draws a still part of the face. `key` names all that its look depends on. */
  still(name: string, key: string, paint: Paint): void {
    this.ctx.drawImage(this.drawn(name, key, EDGE, paint), 0, 0, EDGE, EDGE);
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
    const picture = this.drawn(name, key, reach * 2, (ctx) => {
      ctx.translate(reach, reach);
      paint(ctx);
    });
    into.drawImage(picture, -reach, -reach, reach * 2, reach * 2);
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
    this.stills.set(name, { key, canvas });
    return canvas;
  }
}

function contextOf(canvas: HTMLCanvasElement): CanvasRenderingContext2D {
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('This page offers no canvas to draw on');
  return ctx;
}
