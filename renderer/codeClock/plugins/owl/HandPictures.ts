import { dialPixels, palette } from './design';
import type { Grain } from './grain';
import { type HandName, type HandShape, handShapes } from './handShapes';

const OUTLINE = 5;

interface HandPicture {
  readonly canvas: HTMLCanvasElement;
  readonly silhouette: Path2D;
}

function paintHand({ parts, inlays }: HandShape, scale: number, grain: Grain): HandPicture {
  const silhouette = new Path2D(parts.map(({ path }) => path).join(''));
  const canvas = document.createElement('canvas');
  const edge = dialPixels(scale);
  canvas.width = edge;
  canvas.height = edge;
  const context = canvas.getContext('2d');
  if (context) {
    context.setTransform(scale, 0, 0, scale, edge / 2, edge / 2);
    context.strokeStyle = palette.cream;
    context.lineWidth = OUTLINE;
    context.lineJoin = 'round';
    context.stroke(silhouette);
    for (const { color, path } of [...parts, ...inlays]) {
      context.fillStyle = color;
      context.fill(new Path2D(path));
    }
    grain.apply(context);
  }
  return { canvas, silhouette };
}

/** The hands of a face, each painted once for the scale that the face has. */
export class HandPictures {
  private readonly pictures = new Map<HandName, HandPicture>();
  private paintedScale = 0;

  constructor(private readonly grain: Grain) {}

  /** Device pixels for each unit of the design. */
  get scale(): number {
    return this.paintedScale;
  }

  set scale(scale: number) {
    if (scale === this.paintedScale) return;
    this.paintedScale = scale;
    this.pictures.clear();
  }

  /** Draws a hand with its shadow; the context's origin is the pivot, its unit that of the design. */
  draw(context: CanvasRenderingContext2D, name: HandName, angle: number): void {
    const { height, reach } = handShapes[name];
    const { canvas, silhouette } = this.find(name);
    context.save();
    context.translate(3 * height, 4 * height);
    context.rotate(angle);
    context.fillStyle = palette.shadow;
    context.fill(silhouette);
    context.restore();

    // Only the part with the hand on it: the engine takes its time for clear pixels too.
    const middle = canvas.width / 2;
    const pixels = (length: number) => Math.ceil((length + OUTLINE) * this.scale);
    const [up, down, aside] = [pixels(reach.up), pixels(reach.down), pixels(reach.aside)];
    const box = [2 * aside, up + down] as const;
    context.save();
    context.rotate(angle);
    context.scale(1 / this.scale, 1 / this.scale);
    context.drawImage(canvas, middle - aside, middle - up, ...box, -aside, -up, ...box);
    context.restore();
  }

  private find(name: HandName): HandPicture {
    let picture = this.pictures.get(name);
    if (!picture) {
      picture = paintHand(handShapes[name], this.scale, this.grain);
      this.pictures.set(name, picture);
    }
    return picture;
  }
}
