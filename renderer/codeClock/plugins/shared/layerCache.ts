interface Layer {
  readonly key: string;
  readonly canvas: HTMLCanvasElement;
  readonly result: unknown;
}

type Paint = (context: CanvasRenderingContext2D) => unknown;

/** Keeps the still layers of one canvas as pictures: each is painted once, then copied until something about it changes. */
export class LayerCache {
  private readonly layers = new Map<string, Layer>();

  constructor(private readonly context: CanvasRenderingContext2D) {}

  /**
   * Draws a layer as it would come out painted on an empty canvas. `key` names all that its look depends on besides the
   * size and the transform of the canvas. Returns what `paint` returned when it last ran.
   */
  draw(name: string, key: string, paint: Paint): unknown {
    const layer = this.find(name, key, paint);
    if (!layer) return paint(this.context);
    this.context.save();
    this.context.setTransform(1, 0, 0, 1, 0, 0);
    this.context.drawImage(layer.canvas, 0, 0);
    this.context.restore();
    return layer.result;
  }

  /** Null where no second canvas can be had. */
  private find(name: string, key: string, paint: Paint): Layer | null {
    const { canvas: target, imageSmoothingEnabled } = this.context;
    const transform = this.context.getTransform?.();
    if (typeof document === 'undefined' || !transform || !target?.width || !target.height) return null;
    const { a, b, c, d, e, f } = transform;
    const fullKey = [target.width, target.height, a, b, c, d, e, f, key].join();
    const known = this.layers.get(name);
    if (known?.key === fullKey) return known;

    const canvas = known?.canvas ?? document.createElement('canvas');
    if (canvas.width !== target.width) canvas.width = target.width;
    if (canvas.height !== target.height) canvas.height = target.height;
    const context = canvas.getContext('2d');
    if (!context) return null;
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.clearRect(0, 0, canvas.width, canvas.height);
    context.setTransform(transform);
    context.imageSmoothingEnabled = imageSmoothingEnabled;
    const layer = { key: fullKey, canvas, result: paint(context) };
    this.layers.set(name, layer);
    return layer;
  }
}
