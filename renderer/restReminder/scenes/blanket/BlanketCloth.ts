/*
 * Draws the quilt by copying parts of a painted pattern canvas onto the scene. The concept's state
 * says how far the quilt reaches, how high it stands and whether it has been thrown. The pattern
 * must be up to date before anything is copied, so its repaint comes first; a positive lift then
 * picks the flying quilt over the hanging one.
 */
import { pixelRect as rect } from '../pixelRect';
import type { BlanketConcept } from './blanket';
import { paintQuilt } from './quiltPattern';

type Context = CanvasRenderingContext2D;

/** An edge that has gone past the right side, with its ripple. */
export const SPREAD = 197;
const HEM = 4;

/** The free edge ripples above the floor. */
const ripple = (y: number, time: number): number => (y >= 111 ? 0 : Math.round(2 * Math.sin(0.24 * y + 6 * time)));

function drawHanging(ctx: Context, { w, h, state }: BlanketConcept, top: number): void {
  const { edge, pattern, time } = state;
  // The ripple can no longer show, so one copy does for all rows.
  if (edge >= SPREAD) {
    ctx.drawImage(pattern, 0, top, w, h - top, 0, top, w, h - top);
    return;
  }
  for (let y = top; y < h; y++) {
    // Rows are uncovered where they lie in the pattern; the quilt is not slid along.
    const width = Math.min(w, Math.round(edge + ripple(y, time)));
    // The hem rises with it.
    const row = y < top + HEM ? y - top : y;
    if (width > 0) ctx.drawImage(pattern, 0, row, width, 1, 0, y, width, 1);
  }
}

/** It billows along its top and its bottom. */
function drawFlying(ctx: Context, { w, h, state }: BlanketConcept, top: number): void {
  const { edge, fast, lift, pattern } = state;
  const end = Math.min(w, Math.round(edge));
  const rise = Math.round(lift);
  for (let x = 0; x < end; x++) {
    // Over the first tenth of the throw the waves grow to their full four rows.
    const billow = Math.round(4 * Math.sin(0.08 * x + 12 * fast) * Math.min(1, 10 * fast));
    const y = Math.round(top - lift + billow);
    const isHem = edge < SPREAD && x >= end - 5;
    // What billows past the pattern shows the lining.
    rect(ctx, isHem ? '#111a59' : '#161f61', x, y, 1, h - top);
    if (isHem) continue;
    // The pattern rises by `rise` alone, and the billow only picks its rows: with top 0, lift 68
    // and billow -3, y is -71, so row 0 lands on row -68.
    const first = Math.max(0, y + rise);
    const rows = Math.min(h, y + rise + h - top) - first;
    if (rows > 0) ctx.drawImage(pattern, x, first, 1, rows, x, first - rise, 1, rows);
  }
}

function drawEdge(ctx: Context, { h, phase, state: { edge, time } }: BlanketConcept, top: number): void {
  for (let y = top; y < h; y += 2) {
    const x = Math.round(edge + ripple(y, time));
    if (phase === 'uncover') {
      rect(ctx, '#121a58', x - 9, y, 9, 2);
      rect(ctx, '#3b4eae', x - 7, y, 3, 2);
      rect(ctx, '#7c83ad', x - 3, y, 1, 1);
    } else {
      rect(ctx, '#111a59', x - 5, y, 5, 2);
      rect(ctx, '#6673b0', x - 3, y, 1, 1);
    }
  }
}

function draw(ctx: Context, concept: BlanketConcept): void {
  const { actor, h, state } = concept;
  const { edge, height, lift, pat, pattern, time } = state;
  if (edge <= 0 || height <= 0) return;
  const patternContext = pattern.getContext('2d');
  const bob = Math.round(Math.sin((time * Math.PI) / 2));
  // At first `state.bob` is undefined, which makes sure that the pattern is painted before its
  // first use.
  if (patternContext && state.bob !== bob) {
    paintQuilt(patternContext, bob);
    state.bob = bob;
  }
  const top = Math.round(h - height);
  if (lift > 0) {
    drawFlying(ctx, concept, top);
    return;
  }
  drawHanging(ctx, concept, top);
  if (edge < SPREAD) drawEdge(ctx, concept, top);
  if (pat) rect(ctx, '#172264', actor.x - 9, 113, 18, 3);
}

/** The quilt that covers the screen. */
export const BlanketCloth = { rect, draw };
