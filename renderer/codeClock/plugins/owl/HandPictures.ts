import { palette } from './design';
import { applyGrain } from './grain';
import { type HandName, type HandShape, handShapes } from './handShapes';

/** Edge of the square around the pivot that holds a hand. */
const REACH = 400;

interface HandPicture {
  readonly canvas: HTMLCanvasElement;
  readonly silhouette: Path2D;
}

function paintHand({ parts, inlays }: HandShape, edge: number, scale: number, grain: HTMLCanvasElement): HandPicture {
  const silhouette = new Path2D(parts.map(({ path }) => path).join(''));
  const canvas = document.createElement('canvas');
  canvas.width = edge;
  canvas.height = edge;
  const context = canvas.getContext('2d');
  if (context) {
    context.setTransform(scale, 0, 0, scale, edge / 2, edge / 2);
    context.strokeStyle = palette.cream;
    context.lineWidth = 5;
    context.lineJoin = 'round';
    context.stroke(silhouette);
    for (const { color, path } of [...parts, ...inlays]) {
      context.fillStyle = color;
      context.fill(new Path2D(path));
    }
    applyGrain(context, grain);
  }
  return { canvas, silhouette };
}

/** The hands of a face, each painted once for the size of its canvas. */
export class HandPictures {
  private edge = 0;
  private readonly pictures = new Map<HandName, HandPicture>();

  constructor(private readonly grain: HTMLCanvasElement) {}

  /** Draws a hand with its shadow; the context's origin is the pivot, its unit that of the design. */
  draw(context: CanvasRenderingContext2D, name: HandName, angle: number, scale: number): void {
    const { height } = handShapes[name];
    const { canvas, silhouette } = this.find(name, scale);
    context.save();
    context.translate(3 * height, 4 * height);
    context.rotate(angle);
    context.fillStyle = palette.shadow;
    context.fill(silhouette);
    context.restore();

    const edge = canvas.width / scale;
    context.save();
    context.rotate(angle);
    context.drawImage(canvas, -edge / 2, -edge / 2, edge, edge);
    context.restore();
  }

  private find(name: HandName, scale: number): HandPicture {
    const edge = Math.max(1, Math.ceil(REACH * scale));
    if (edge !== this.edge) this.pictures.clear();
    this.edge = edge;
    let picture = this.pictures.get(name);
    if (!picture) {
      picture = paintHand(handShapes[name], edge, scale, this.grain);
      this.pictures.set(name, picture);
    }
    return picture;
  }
}
