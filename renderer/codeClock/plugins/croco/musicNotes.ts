/*
 * Computes where notes are at a given phase and draws them over the dial. Each group is a pure
 * function of its time, so no state is kept between frames and any moment can be drawn by itself.
 * The rising and played notes repeat without end, while a burst runs once from its event. All
 * three go through drawNotes, which places the origin at the note and leaves the shape to a glyph
 * function.
 */
import type { DialAnimation } from './dial/DialWorld';
import { type Ctx, circle, FULL_TURN, line } from './dial/pen';

/** A note somewhere in the design square; `kind` chooses its glyph or colour. */
export interface Note {
  readonly kind: number;
  readonly x: number;
  readonly y: number;
  readonly alpha: number;
  readonly turn: number;
  readonly size: number;
}

const fraction = (x: number): number => x - Math.floor(x);

function smoothstep(x: number): number {
  // Clamped, so callers may pass values outside 0 to 1: 0.5 / 0.17 gives 1.
  const t = Math.min(1, Math.max(0, x));
  return t * t * (3 - 2 * t);
}

const several = (count: number, place: (index: number) => Note): readonly Note[] =>
  Array.from({ length: count }, (_, index) => place(index));

/** Four large notes that rise across the whole picture. */
export const risingNotes = (phase: number): readonly Note[] =>
  several(4, (kind) => {
    // Runs from 0 to 1 in about 9.1 seconds, then starts again. At phase 0 the four notes stand at
    // 0, 0.25, 0.5 and 0.75, thus at y 730, 617.5, 505 and 392.5. The opacity is 0 at both ends,
    // which hides the jump back.
    const way = fraction(0.11 * phase + 0.25 * kind);
    return {
      kind,
      x: 155 + 198 * kind + 24 * Math.sin(5 * way + kind),
      y: 730 - 450 * way,
      alpha: 0.9 * Math.sin(Math.PI * way),
      turn: 0.15 * Math.sin(phase + kind),
      size: 1,
    };
  });

/** Six small notes on their way out of the saxophone. */
export const playedNotes = (phase: number): readonly Note[] =>
  several(6, (kind) => {
    // One way takes 3.8 seconds. A note fades in over the first 17% of it and fades out over the
    // last 35%.
    const way = fraction(phase / 3.8 + kind / 6);
    return {
      kind,
      x: 109 - 42 * way + 9 * Math.sin(5 * way + kind),
      y: 465 - 240 * way,
      alpha: smoothstep(way / 0.17) * (1 - smoothstep((way - 0.65) / 0.35)),
      turn: -0.25 + 0.12 * Math.sin(phase + kind),
      size: 1,
    };
  });

/** Three notes that the saxophone throws out at once, so many seconds ago. */
export function noteBurst(seconds: number): readonly Note[] {
  return several(3, (index) => {
    const way = (seconds - 0.12 * index) / 0.55;
    // Outside its way the sine can be negative, and a negative number to the power 0.7 is NaN,
    // which the alpha check in drawNotes would let through.
    const isOut = way > 0 && way < 1;
    // Fast at first, then slower: half way in time, eased is already 0.75.
    const [rise, eased] = [Math.sin(Math.PI * way), 1 - (1 - way) ** 2];
    return {
      kind: [1, 0, 3][index] ?? 0,
      x: 118 - eased * (46 + 14 * index),
      y: 462 - eased * (120 + 22 * index),
      alpha: isOut ? rise ** 0.7 : 0,
      turn: -0.35 + 0.18 * index + 0.12 * Math.sin(6 * way),
      size: 1.25 + 0.35 * rise,
    };
  });
}

function largeGlyph(ctx: Ctx, kind: number): void {
  const color = ['#c78658', '#547f91', '#bcaa58', '#ac6881'][kind] ?? '';
  ctx.fillStyle = color;
  ctx.strokeStyle = color;
  circle(ctx, 9);
  ctx.fill();
  ctx.lineWidth = 4;
  line(ctx, [7, 0], [7, -36], [25, -31]);
  ctx.stroke();
}

function noteGlyph(ctx: Ctx, kind: number): void {
  const color = kind % 2 ? '#d4a751' : '#b67454';
  const head = (x: number, y: number) => {
    ctx.beginPath();
    ctx.ellipse(x, y, 7, 5, -0.3, 0, FULL_TURN);
    ctx.fill();
  };
  ctx.fillStyle = color;
  ctx.strokeStyle = color;
  ctx.lineWidth = 2.5;
  head(0, 0);
  line(ctx, [5, 0], [5, -27], [17, -22]);
  ctx.stroke();
  // Kinds 0 and 3 go on to a second head, joined to the first stem by a beam; the others stay
  // single.
  if (kind % 3) return;
  head(20, -5);
  line(ctx, [25, -5], [25, -31], [5, -27]);
  ctx.stroke();
}

function drawNotes(ctx: Ctx, notes: readonly Note[], glyph: (ctx: Ctx, kind: number) => void): void {
  for (const { kind, x, y, alpha, turn, size } of notes) {
    if (alpha <= 0) continue;
    ctx.save();
    ctx.globalAlpha = alpha;
    ctx.lineCap = 'round';
    ctx.lineJoin = 'round';
    ctx.translate(x, y);
    ctx.rotate(turn);
    ctx.scale(size, size);
    glyph(ctx, kind);
    ctx.restore();
  }
}

export const musicNotes: DialAnimation = {
  draw(ctx, phase, _world, { widget }) {
    drawNotes(ctx, risingNotes(phase), largeGlyph);
    drawNotes(ctx, playedNotes(phase), noteGlyph);
    // Compared with undefined, because an event time of 0 is a valid start.
    if (widget?.event !== undefined) drawNotes(ctx, noteBurst(widget.event), noteGlyph);
  },
  widget: { background: '#d3e2dc', still: 1.6, motion: true },
};
