/*
 * Paints the shutter in two passes, both read from the concept's state and phase, with nothing
 * kept between frames. `scene` stacks the door, the box, the lift, the handle and the alarm clock,
 * each over the one before. `foreground` adds the padlock, its glint and its kicked flight, and
 * has to run after the miner is drawn.
 */
import { pixelRect } from '../pixelRect';
import { TOOTH } from './ShutterMotion';
import type { ShutterConcept } from './shutter';
import { drawHandle, drawLift } from './shutterGear';
import { drawAlarm, drawGlint, drawKickedLock, drawLock } from './shutterProps';

/** The bar that he pulls down, and what hangs above it. */
function drawSlats(ctx: CanvasRenderingContext2D, bottom: number): void {
  // Slats are counted up from the lower edge, so the pattern travels with the door. The first
  // starts above row 0 and may be cut by the clip.
  for (let y = ((bottom - 8) % TOOTH) - TOOTH; y < bottom; y += TOOTH) {
    pixelRect(ctx, '#252424', 2, y, 188, 5);
    pixelRect(ctx, '#353230', 2, y, 188, 1);
    pixelRect(ctx, '#121212', 2, y + 5, 188, 1);
    // One slat in five gets the row of slots, and the count from the edge keeps it on the same
    // slat while the door moves.
    if (Math.floor((bottom - y) / TOOTH) % 5 !== 2) continue;
    for (let x = 26; x <= 166; x += 10) pixelRect(ctx, '#151515', x, y + 2, 4, 1);
  }
}

function drawShutter(ctx: CanvasRenderingContext2D, { state, phase }: ShutterConcept): void {
  const bottom = Math.round(state.bottom);
  if (bottom <= 0) return;
  ctx.save();
  ctx.beginPath();
  // Cuts off slats that stick out past the edge. `restore` must follow, or the box and the miner's
  // gear would be clipped too.
  ctx.rect(0, 0, 192, bottom);
  ctx.clip();
  pixelRect(ctx, '#1c1b1b', 0, 0, 192, bottom);
  drawSlats(ctx, bottom);
  for (const [guide, line] of [
    [0, 3],
    [189, 188],
  ] as const) {
    pixelRect(ctx, '#111111', guide, 0, 3, bottom);
    pixelRect(ctx, '#49413a', line, 0, 1, bottom);
  }
  pixelRect(ctx, '#4b4640', 4, bottom - 4, 184, 1);
  pixelRect(ctx, '#141414', 4, bottom - 3, 184, 3);
  // It flashes on every tooth.
  if (phase === 'cover' && (bottom - 8) % TOOTH === 0) pixelRect(ctx, '#65605a', 7, bottom - 5, 178, 1);
  // The glow fades upwards from 19.2% at row 118 to 1.6% at row 107, two pixels narrower each row.
  // The strip on row 119 passes the clip only once `bottom` is 120.
  if (bottom >= 119) {
    // The light of the covered screen comes up under the door.
    for (let rise = 1; rise <= 12; rise += 1) {
      pixelRect(ctx, `rgb(255 140 60 / ${(13 - rise) * 1.6}%)`, 4 + rise, 119 - rise, 184 - 2 * rise, 1);
    }
    pixelRect(ctx, '#a65023', 4, 119, 184, 1);
    pixelRect(ctx, Math.sin(1.7 * state.clock) > 0 ? '#c98c37' : '#a66c2e', 45, 119, 102, 1);
  }
  ctx.restore();
}

function drawBox(ctx: CanvasRenderingContext2D, box: number): void {
  if (box <= 0) return;
  // At `box` 0.5 the top is row -4, and at 1 it is row 0.
  const top = Math.round(-9 * (1 - box));
  pixelRect(ctx, '#141414', 0, top, 192, 9);
  pixelRect(ctx, '#45413c', 0, top, 192, 1);
  pixelRect(ctx, '#292726', 0, top + 1, 192, 5);
  for (let x = 5; x <= 187; x += 26) pixelRect(ctx, '#807366', x, top + 3, 1, 1);
  for (let x = 73; x <= 115; x += 6) {
    pixelRect(ctx, '#ff5b1f', x, top + 6, 3, 1);
    pixelRect(ctx, '#ff5b1f', x - 1, top + 7, 3, 1);
  }
}

export const ShutterPaint = {
  scene(ctx: CanvasRenderingContext2D, concept: ShutterConcept): void {
    drawShutter(ctx, concept);
    drawBox(ctx, concept.state.box);
    drawLift(ctx, concept);
    drawHandle(ctx, concept);
    drawAlarm(ctx, concept);
  },

  /** What is seen before the miner: his hands are behind the padlock, or nobody would see it snap. */
  foreground(ctx: CanvasRenderingContext2D, concept: ShutterConcept): void {
    drawLock(ctx, concept);
    drawGlint(ctx, concept);
    drawKickedLock(ctx, concept);
  },
};
