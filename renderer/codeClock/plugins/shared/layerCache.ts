/** Size and transform of a canvas. */
interface Place {
  readonly text: string;
  readonly transform: DOMMatrix;
}

interface Layer {
  readonly key: string;
  readonly place: Place;
  readonly canvas: HTMLCanvasElement;
  readonly result: unknown;
}

type Paint = (context: CanvasRenderingContext2D) => unknown;

/** Keeps the still layers of one canvas as pictures: each is painted once, then copied until something about it changes. */
export class LayerCache {
  /** Layers are stretched meanwhile, since painting them for every size on the way would take too long. */
  isResizing = false;
  private readonly layers = new Map<string, Layer>();

  constructor(private readonly context: CanvasRenderingContext2D) {}

  /**
   * Draws a layer as it would come out painted on an empty canvas. `key` names all that its look depends on besides the
   * size and the transform of the canvas. Returns what `paint` returned when it last ran.
   */
  draw(name: string, key: string, paint: Paint): unknown {
    const { context } = this;
    const place = this.findPlace();
    const layer = place && this.find(name, key, place, paint);
    if (!layer) return paint(context);
    context.save();
    if (layer.place.text === place.text) context.setTransform(1, 0, 0, 1, 0, 0);
    else context.setTransform(place.transform.multiply(layer.place.transform.inverse()));
    context.drawImage(layer.canvas, 0, 0);
    context.restore();
    return layer.result;
  }

  /** Null where there is nothing to copy a layer to. */
  private findPlace(): Place | null {
    const { canvas } = this.context;
    const transform = this.context.getTransform?.();
    if (typeof document === 'undefined' || !transform || !canvas?.width || !canvas.height) return null;
    const { a, b, c, d, e, f } = transform;
    return { text: [canvas.width, canvas.height, a, b, c, d, e, f].join(), transform };
  }

  /** Null where no second canvas can be had. */
  private find(name: string, key: string, place: Place, paint: Paint): Layer | null {
    const known = this.layers.get(name);
    if (known?.key === key && (this.isResizing || known.place.text === place.text)) return known;

    const { canvas: target, imageSmoothingEnabled } = this.context;
    const canvas = known?.canvas ?? document.createElement('canvas');
    if (canvas.width !== target.width) canvas.width = target.width;
    if (canvas.height !== target.height) canvas.height = target.height;
    const context = canvas.getContext('2d');
    if (!context) return null;
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.clearRect(0, 0, canvas.width, canvas.height);
    context.setTransform(place.transform);
    context.imageSmoothingEnabled = imageSmoothingEnabled;
    const layer = { key, place, canvas, result: paint(context) };
    this.layers.set(name, layer);
    return layer;
  }
}
