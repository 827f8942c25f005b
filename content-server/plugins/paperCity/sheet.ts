/*
 * Lays paper fibres over what is already painted. `fibreTile` makes one small canvas at first use
 * and keeps it in `fibres`, and `grain` repeats that tile over the drawing for every caller.
 */
import { chance } from '../kit/chance';

type Ctx = CanvasRenderingContext2D;

let fibres: HTMLCanvasElement | null = null;

function fibreTile(): HTMLCanvasElement {
  if (fibres) return fibres;
  const size = 160;
  fibres = document.createElement('canvas');
  fibres.width = size;
  fibres.height = size;
  const ctx = fibres.getContext('2d');
  if (!ctx) throw new Error('This page offers no canvas to draw on');
  const next = chance(5);
  const image = ctx.createImageData(size, size);
  for (let at = 0; at < image.data.length; at += 4) {
    const light = next() > 0.5 ? 255 : 0;
    image.data.set([light, light, light, next() * 12], at);
  }
  // This overwrites pixels instead of blending with them, so the specks have to come before the
  // strokes, which it would wipe out.
  ctx.putImageData(image, 0, 0);
  for (let fibre = 0; fibre < 260; fibre += 1) {
    const [x, y, turn] = [next() * size, next() * size, next() * 6.3];
    ctx.strokeStyle = next() > 0.45 ? 'rgba(255,255,255,.16)' : 'rgba(20,10,40,.14)';
    ctx.lineWidth = 0.5 + next() * 0.5;
    ctx.beginPath();
    ctx.moveTo(x, y);
    ctx.quadraticCurveTo(
      x + Math.cos(turn) * 5,
      y + Math.sin(turn) * 5,
      x + Math.cos(turn + 0.6) * 10,
      y + Math.sin(turn + 0.6) * 10,
    );
    ctx.stroke();
  }
  return fibres;
}

/** Fibres over everything that a piece of paper shows so far. */
export function grain(ctx: Ctx, strength = 1): void {
  const pattern = ctx.createPattern(fibreTile(), 'repeat');
  if (!pattern) return;
  ctx.save();
  // Fibres stick to pixels that are already painted and leave the empty ones empty. So `grain`
  // belongs after the pieces that it is meant to cover.
  ctx.globalCompositeOperation = 'source-atop';
  ctx.globalAlpha = strength;
  ctx.fillStyle = pattern;
  ctx.fillRect(-600, -600, 1200, 1200);
  ctx.restore();
}
