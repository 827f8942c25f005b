/*
 * Collects rectangles by colour and fills each colour at once when the batch is flushed. A new
 * rectangle is filed twice, in its colour group and in the grid squares it touches; wouldMix
 * searches the grid for overlaps whose order matters, and if there is one the batch is flushed
 * before the new rectangle joins. All rectangles of a batch share one alpha and one blend mode.
 * Whoever draws has to call flush at the end, or the last batch stays off the canvas.
 */
import { isTranslucentColor } from './isTranslucentColor';

interface ColourGroup {
  readonly colour: string;
  readonly isOpaque: boolean;
  readonly rects: StoredRect[];
}

interface StoredRect {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  readonly group: ColourGroup;
}

/** Edge of the squares by which stored rectangles are found again. */
const CELL = 32;
/**
 * Makes one map key of row and column: row 2, column 3 is 131075. Keys may coincide far outside,
 * which only costs comparisons, since wouldMix tests the real edges.
 */
const ROW = 65536;

/**
 * Gathers the many small rectangles of a pixel picture into one fill for each colour. Whatever overlaps still comes out
 * in the order it was painted.
 */
export class RectBatchPainter {
  /**
   * Without path methods each rectangle is filled at once.
   */
  private readonly canBatch: boolean;
  private readonly groups = new Map<string, ColourGroup>();
  private readonly cells = new Map<number, StoredRect[]>();
  private alpha = 1;
  private mode: GlobalCompositeOperation = 'source-over';

  constructor(private readonly context: CanvasRenderingContext2D) {
    this.canBatch = typeof context.beginPath === 'function' && typeof context.fill === 'function';
  }

  rect(x: number, y: number, width: number, height: number, colour: string | CanvasGradient | CanvasPattern): void {
    const left = Math.min(x, x + width);
    const top = Math.min(y, y + height);
    const right = Math.max(x, x + width);
    const bottom = Math.max(y, y + height);
    if (left === right || top === bottom) return;
    const isWhole = Number.isInteger(x) && Number.isInteger(y) && Number.isInteger(width) && Number.isInteger(height);
    if (!this.canBatch || typeof colour !== 'string' || !isWhole) {
      // Keeps the order: what was gathered earlier has to lie beneath.
      this.flush();
      this.context.fillStyle = colour;
      this.context.fillRect(left, top, right - left, bottom - top);
      return;
    }

    const { globalAlpha, globalCompositeOperation } = this.context;
    if (globalAlpha !== this.alpha || globalCompositeOperation !== this.mode) {
      this.flush();
      this.alpha = globalAlpha;
      this.mode = globalCompositeOperation;
    }
    const isOpaque = globalAlpha >= 1 && globalCompositeOperation === 'source-over' && !isTranslucentColor(colour);
    if (this.groups.size > 0 && this.wouldMix(left, top, right, bottom, colour, isOpaque)) this.flush();

    let group = this.groups.get(colour);
    if (!group) {
      group = { colour, isOpaque, rects: [] };
      this.groups.set(colour, group);
    }
    const rect = { left, top, right, bottom, group };
    group.rects.push(rect);
    // The right and bottom edges are exclusive, hence the minus 1: 0 to 32 lies in square 0 alone,
    // 30 to 34 in 0 and 1.
    for (let row = Math.floor(top / CELL); row <= Math.floor((bottom - 1) / CELL); row += 1) {
      for (let column = Math.floor(left / CELL); column <= Math.floor((right - 1) / CELL); column += 1) {
        const cell = this.cells.get(row * ROW + column);
        if (cell) cell.push(rect);
        else this.cells.set(row * ROW + column, [rect]);
      }
    }
  }

  flush(): void {
    if (this.groups.size === 0) return;
    const { context } = this;
    const { globalAlpha, globalCompositeOperation } = context;
    // The caller may have changed these since the batch began; it is filled with its own values
    // and the caller's are put back.
    if (globalAlpha !== this.alpha) context.globalAlpha = this.alpha;
    if (globalCompositeOperation !== this.mode) context.globalCompositeOperation = this.mode;
    for (const { colour, rects } of this.groups.values()) {
      context.fillStyle = colour;
      const [first] = rects;
      if (rects.length === 1 && first) {
        context.fillRect(first.left, first.top, first.right - first.left, first.bottom - first.top);
        continue;
      }
      // One path covers each pixel once, even where rectangles overlap; that suits opaque colours,
      // while wouldMix keeps overlapping translucent ones out of a batch.
      context.beginPath();
      for (const { left, top, right, bottom } of rects) context.rect(left, top, right - left, bottom - top);
      context.fill();
    }
    if (globalAlpha !== this.alpha) context.globalAlpha = globalAlpha;
    if (globalCompositeOperation !== this.mode) context.globalCompositeOperation = globalCompositeOperation;
    this.groups.clear();
    this.cells.clear();
  }

  /** Whether the rectangle lies over a stored one that has to be on the canvas before it. */
  private wouldMix(
    left: number,
    top: number,
    right: number,
    bottom: number,
    colour: string,
    isOpaque: boolean,
  ): boolean {
    for (let row = Math.floor(top / CELL); row <= Math.floor((bottom - 1) / CELL); row += 1) {
      for (let column = Math.floor(left / CELL); column <= Math.floor((right - 1) / CELL); column += 1) {
        for (const other of this.cells.get(row * ROW + column) ?? []) {
          if (left >= other.right || right <= other.left || top >= other.bottom || bottom <= other.top) continue;
          // Only an opaque colour over itself may wait: red over red looks the same in either
          // order, but red over blue doesn't.
          if (!isOpaque || other.group.colour !== colour || !other.group.isOpaque) return true;
        }
      }
    }
    return false;
  }
}
