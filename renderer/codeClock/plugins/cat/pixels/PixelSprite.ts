/** Fills a rectangle: in art pixels or device pixels, as the receiver says. */
export type PaintRect = (x: number, y: number, width: number, height: number, colour: string) => void;

type Cell = string | undefined;

/** Neighbouring cells of one colour in a row. */
interface Run {
  readonly x: number;
  readonly y: number;
  readonly length: number;
  readonly colour: string;
}

/** A small picture made of coloured cells. */
export class PixelSprite {
  private readonly cells: Cell[];
  /** Found when the sprite is first painted, plain and mirrored, and kept until a cell changes. */
  private runs: { plain?: readonly Run[]; mirrored?: readonly Run[] } = {};

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.cells = new Array(width * height).fill(undefined);
  }

  set(x: number, y: number, colour: Cell): void {
    if (!this.holds(x, y)) return;
    this.cells[y * this.width + x] = colour;
    if (this.runs.plain || this.runs.mirrored) this.runs = {};
  }

  get(x: number, y: number): Cell {
    return this.holds(x, y) ? this.cells[y * this.width + x] : undefined;
  }

  rect(x: number, y: number, width: number, height: number, colour: Cell): void {
    for (let row = y; row < y + height; row += 1) {
      for (let column = x; column < x + width; column += 1) this.set(column, row, colour);
    }
  }

  /** Stamps a picture written as rows of letters; letters that the legend lacks leave their cells alone. */
  art(x: number, y: number, rows: readonly string[], legend: Readonly<Record<string, string>>): void {
    for (const [row, text] of rows.entries()) {
      for (const [column, letter] of [...text].entries()) {
        if (Object.hasOwn(legend, letter)) this.set(x + column, y + row, legend[letter]);
      }
    }
  }

  /** A copy, one cell larger on every side, with a line around all that is filled. */
  outlined(colour: string): PixelSprite {
    const sprite = new PixelSprite(this.width + 2, this.height + 2);
    for (let y = 0; y < sprite.height; y += 1) {
      for (let x = 0; x < sprite.width; x += 1) {
        const [column, row] = [x - 1, y - 1];
        const isEdge =
          this.get(column - 1, row) ||
          this.get(column + 1, row) ||
          this.get(column, row - 1) ||
          this.get(column, row + 1);
        sprite.set(x, y, this.get(column, row) ?? (isEdge ? colour : undefined));
      }
    }
    return sprite;
  }

  /** A copy turned clockwise about a pivot. */
  rotated(degrees: number, pivotX = (this.width - 1) / 2, pivotY = (this.height - 1) / 2): PixelSprite {
    const sprite = new PixelSprite(this.width, this.height);
    const angle = (degrees * Math.PI) / 180;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    for (let y = 0; y < this.height; y += 1) {
      for (let x = 0; x < this.width; x += 1) {
        const [dx, dy] = [x - pivotX, y - pivotY];
        const column = Math.round(pivotX + dx * cos + dy * sin);
        sprite.set(x, y, this.get(column, Math.round(pivotY - dx * sin + dy * cos)));
      }
    }
    return sprite;
  }

  /** Paints one rectangle for each horizontal run of a colour. */
  flush(paint: PaintRect, x: number, y: number, mirrored = false): void {
    const side = mirrored ? 'mirrored' : 'plain';
    this.runs[side] ??= this.findRuns(mirrored);
    for (const run of this.runs[side]) paint(x + run.x, y + run.y, run.length, 1, run.colour);
  }

  private findRuns(mirrored: boolean): readonly Run[] {
    const runs: Run[] = [];
    for (let y = 0; y < this.height; y += 1) {
      const cellAt = (column: number) => this.get(mirrored ? this.width - 1 - column : column, y);
      let start = 0;
      for (let column = 1; column <= this.width; column += 1) {
        const colour = cellAt(start);
        if (column < this.width && cellAt(column) === colour) continue;
        if (colour) runs.push({ x: start, y, length: column - start, colour });
        start = column;
      }
    }
    return runs;
  }

  private holds(x: number, y: number): boolean {
    return x >= 0 && x < this.width && y >= 0 && y < this.height;
  }
}
