/*
 * Shows a still ground, and things that move over it, as if seen through waves. `fill` must come
 * first: it sizes the buffers and keeps the ground. Each `draw` restores the ground where
 * something was or will be, lets the caller paint there, then renews the bent picture and draws it
 * onto the given canvas. Bending goes by a coarse net of slopes, evened out between its knots.
 * Rows that no ring and no moving thing reaches are renewed only in turn, so the bent picture has
 * to live on from frame to frame.
 */
import { between, type Plane } from './raster';
import { VIEW } from './shapeOfBowl';

type Ctx = CanvasRenderingContext2D;

/** The part of the face that the water fills, in its units. */
export const POOL = { left: 58, top: 108, width: 364, height: 262 };

/**
 * Holds units of the face on its way into `draw`, but whole pixels of the pool once `pixels` has
 * turned it.
 */
export interface Box {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

/** A ring that runs over the water, begun at a place of the face. */
export interface Ring {
  readonly x: number;
  readonly y: number;
  readonly age: number;
  readonly strength: number;
}

/**
 * Units a second that the front of a ring runs; at age 2 it is 124 units out.
 */
const SPEED = 62;
/**
 * One full wave in units, and also how far a ring reaches ahead of its front.
 */
const LENGTH = 30;
/** Pixels between two places where the slope of the water is worked out. */
const STEP = 4;
/** Where nothing but the breeze moves the water, each row is drawn in one of so many frames. */
const TURNS = 6;

/** Takes a picture of what lies in the water and bends it with the waves. */
export class Water {
  private readonly ground = document.createElement('canvas');
  private readonly surface = document.createElement('canvas');
  private scale = 0;
  private width = 0;
  private height = 0;
  /**
   * The ground alone; `source` is a copy of it that the caller paints into.
   */
  private still = new Uint32Array(0);
  private source = new Uint32Array(0);
  private image = new ImageData(1, 1);
  /**
   * Looks into the memory of `image`, so a pixel written here is already in the picture. The two
   * have to be replaced together.
   */
  private target = new Uint32Array(0);
  private slopes = new Float32Array(0);
  private frame = 0;
  private isNew = true;
  private last: Box | null = null;

  /** Sets what always lies in the water. `scale` is how many pixels a unit has. */
  fill(scale: number, paint: (ctx: Ctx) => void): void {
    const ctx = this.ground.getContext('2d', { willReadFrequently: true });
    if (!ctx) return;
    // Sizing a canvas clears it and resets its transform, so that is set again afterwards. At the
    // same scale both stay, and `paint` draws over the former ground.
    if (this.scale !== scale) {
      this.scale = scale;
      this.width = Math.ceil(POOL.width * scale);
      this.height = Math.ceil(POOL.height * scale);
      for (const canvas of [this.ground, this.surface]) {
        canvas.width = this.width;
        canvas.height = this.height;
      }
      ctx.setTransform(scale, 0, 0, scale, -POOL.left * scale, -POOL.top * scale);
      this.source = new Uint32Array(this.width * this.height);
      this.image = new ImageData(this.width, this.height);
      this.target = new Uint32Array(this.image.data.buffer);
      // Three numbers a knot. There are spare columns and rows because each cell also reads the
      // knots to its right and below.
      this.slopes = new Float32Array((Math.ceil(this.width / STEP) + 2) * (Math.ceil(this.height / STEP) + 2) * 3);
    }
    paint(ctx);
    this.still = new Uint32Array(ctx.getImageData(0, 0, this.width, this.height).data.buffer);
    this.isNew = true;
  }

  /** `box` holds all that `paint` adds to the water. */
  draw(out: Ctx, time: number, rings: readonly Ring[], box: Box, paint: (plane: Plane) => void): void {
    const own = this.pixels(box);
    const old = this.last ?? own;
    // Covers the last box as well as the new one, so that what was painted a frame ago is wiped.
    // Anything painted outside of `box` could stay behind.
    const touched = this.isNew
      ? { left: 0, top: 0, right: this.width, bottom: this.height }
      : {
          left: Math.min(own.left, old.left),
          top: Math.min(own.top, old.top),
          right: Math.max(own.right, old.right),
          bottom: Math.max(own.bottom, old.bottom),
        };
    this.last = own;
    for (let y = touched.top; y < touched.bottom; y += 1) {
      const row = y * this.width;
      this.source.set(this.still.subarray(row + touched.left, row + touched.right), row + touched.left);
    }
    const { scale, width, height } = this;
    paint({
      raster: { pixels: this.source, width, height },
      left: -POOL.left * scale,
      top: -POOL.top * scale,
      across: scale,
      down: scale,
    });
    this.bend(time, rings, touched);
    this.isNew = false;
    this.frame += 1;
    this.surface.getContext('2d')?.putImageData(this.image, 0, 0);
    // Not quite the size of POOL, as pixels were rounded up: at a scale of 1.3 the width is 474
    // pixels, or 364.6 units.
    out.drawImage(this.surface, POOL.left, POOL.top, this.width / this.scale, this.height / this.scale);
  }

  private pixels({ left, top, right, bottom }: Box): Box {
    const across = (x: number) => Math.min(this.width, Math.max(0, Math.round((x - POOL.left) * this.scale)));
    const down = (y: number) => Math.min(this.height, Math.max(0, Math.round((y - POOL.top) * this.scale)));
    return { left: across(left), top: down(top), right: across(right), bottom: down(bottom) };
  }

  /** How the water leans at the knots of a row: across, down, and how bright that makes it. */
  private lean(row: number, from: number, to: number, time: number, rings: readonly Ring[]): void {
    const { slopes, scale } = this;
    const columns = Math.ceil(this.width / STEP) + 2;
    // The breeze repeats every 4 seconds, as its sines take this once or twice.
    const turn = (Math.PI * time) / 2;
    const y = POOL.top + (row * STEP) / scale;
    const [rowA, rowB] = [Math.sin(y * 0.058 + turn) * 0.5, Math.sin(y * 0.07 + turn * 2) * 0.35];
    for (let column = from; column <= to; column += 1) {
      const x = POOL.left + (column * STEP) / scale;
      let across = rowA + Math.sin(x * 0.034 + y * 0.04 - turn) * 0.4;
      let down = rowB + Math.sin(x * 0.05 - turn + 2) * 0.4;
      let shine = 0;
      for (const ring of rings) {
        const dx = x - ring.x;
        // Undoes the slant of the view, so that a round ring shows as an oval.
        const dy = (y - ring.y) / VIEW.down;
        // The small addition keeps the divisions below from 0 in the ring's middle.
        const far = Math.sqrt(dx * dx + dy * dy) + 0.01;
        // Above 0 ahead of the front, below 0 in its wake. At age 1 and 69.5 units out it is 7.5,
        // so the fade is 0.75, the sine 1 and the wave three quarters of the strength.
        const behind = far - ring.age * SPEED;
        if (behind > LENGTH || behind < -LENGTH * 3.5) continue;
        const fade = behind > 0 ? 1 - behind / LENGTH : 1 + behind / (LENGTH * 3.5);
        const wave = Math.sin((behind / LENGTH) * Math.PI * 2) * fade * ring.strength;
        across += (wave * dx) / far;
        down += (wave * dy) / far;
        shine -= (wave * (dx + dy)) / far;
      }
      const at = (row * columns + column) * 3;
      slopes[at] = across * scale;
      slopes[at + 1] = down * scale;
      // Slight slopes give no shine; 1 gives 20 of 256 parts of white, and 150 is the most.
      slopes[at + 2] = Math.min(150, Math.max(0, shine * 26 - 6));
    }
  }

  /** The columns of the net that a ring or something new reaches in a row. */
  private reach(row: number, rings: readonly Ring[], touched: Box): readonly [from: number, to: number] {
    const top = row * STEP;
    // Begins as an empty span, which `bend` skips if nothing widens it.
    let from = this.width;
    let to = 0;
    // What the waves shift comes from a little further away.
    if (top + STEP > touched.top - 6 && top < touched.bottom + 6) {
      from = touched.left - 6;
      to = touched.right + 6;
    }
    for (const ring of rings) {
      const far = (ring.age * SPEED + LENGTH) * this.scale;
      const x = (ring.x - POOL.left) * this.scale;
      // The view flattens a ring's reach downwards but not across, so only this test takes
      // VIEW.down.
      if (Math.abs((ring.y - POOL.top) * this.scale - top) > far * VIEW.down + STEP) continue;
      from = Math.min(from, x - far);
      to = Math.max(to, x + far);
    }
    return [from, to];
  }

  private bend(time: number, rings: readonly Ring[], touched: Box): void {
    const { width, height, source, target, slopes } = this;
    const columns = Math.ceil(width / STEP) + 2;
    // Stops short of the last column and row, as each pixel is mixed from four: at a width of 728
    // the left ones lie at 726 at most.
    const [mostX, mostY] = [(width - 1) * 256 - 1, (height - 1) * 256 - 1];
    let known = { row: -1, first: 0, last: 0 };
    for (let row = 0; row * STEP < height; row += 1) {
      // In frame 1 these are rows 5, 11, 17 and so on; other rows keep their old pixels outside of
      // the reached span.
      const isDue = this.isNew || (row + this.frame) % TURNS === 0;
      const [from, to] = isDue ? [0, width] : this.reach(row, rings, touched);
      // Outside of the oval nothing of the water can be seen.
      const middle = Math.min(1, Math.abs((row * STEP + STEP / 2) / (height / 2) - 1) - STEP / height);
      // Half the oval's width at this row: with `middle` at 0.6 and 728 pixels across it is 0.8 *
      // 364, about 291.
      const half = Math.sqrt(1 - Math.max(0, middle) ** 2) * (width / 2);
      const first = Math.floor(Math.max(0, from, width / 2 - half) / STEP);
      const last = Math.ceil(Math.min(width, to, width / 2 + half) / STEP);
      if (first >= last) continue;
      // The knots below a row are those above the next one.
      if (known.row !== row || first < known.first || last > known.last) this.lean(row, first, last, time, rings);
      this.lean(row + 1, first, last, time, rings);
      known = { row: row + 1, first, last };
      const end = Math.min(height, (row + 1) * STEP);
      for (let y = row * STEP; y < end; y += 1) {
        const down = (y - row * STEP) / STEP;
        for (let column = first; column < last; column += 1) {
          const a = (row * columns + column) * 3;
          const b = a + columns * 3;
          let dx = (slopes[a] as number) * (1 - down) + (slopes[b] as number) * down;
          let dy = (slopes[a + 1] as number) * (1 - down) + (slopes[b + 1] as number) * down;
          let shine = (slopes[a + 2] as number) * (1 - down) + (slopes[b + 2] as number) * down;
          // Three numbers on lies the next knot. Adding a quarter of the difference for each pixel
          // spares a full mix: from 1 to 3 it gives 1, 1.5, 2 and 2.5.
          const stepX = ((slopes[a + 3] as number) * (1 - down) + (slopes[b + 3] as number) * down - dx) / STEP;
          const stepY = ((slopes[a + 4] as number) * (1 - down) + (slopes[b + 4] as number) * down - dy) / STEP;
          const stepShine = ((slopes[a + 5] as number) * (1 - down) + (slopes[b + 5] as number) * down - shine) / STEP;
          const right = Math.min(width, (column + 1) * STEP);
          for (let x = column * STEP; x < right; x += 1) {
            // In 256ths of a pixel.
            const fromX = Math.min(mostX, Math.max(0, ((x + dx) * 256) | 0));
            const fromY = Math.min(mostY, Math.max(0, ((y + dy) * 256) | 0));
            const place = (fromY >> 8) * width + (fromX >> 8);
            const share = fromX & 255;
            const colour = between(
              between(source[place] as number, source[place + 1] as number, share),
              between(source[place + width] as number, source[place + width + 1] as number, share),
              fromY & 255,
            );
            // `between` may give a negative number; the array keeps its 32 bits as an unsigned
            // colour.
            target[y * width + x] = shine > 1 ? between(colour, 0xffffffff, shine | 0) : colour;
            dx += stepX;
            dy += stepY;
            shine += stepShine;
          }
        }
      }
    }
  }
}
