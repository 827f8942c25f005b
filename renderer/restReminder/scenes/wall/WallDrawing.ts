/*
 * Draws the wall from back to front: bricks, cracks, props, debris and last the gem. It reads the
 * state that the building and the demolition leave behind and changes only the debris's canvas and
 * its own.
 */
import { drawSign } from '../../art/drawSign';
import { drawSprite } from '../../art/drawSprite';
import { pixelRect } from '../pixelRect';
import { solidityOf } from './bricks';
import { drawBrick } from './drawBrick';
import { drawCracks } from './wallCracks';
import { drawCart, drawLadder, drawProps } from './wallProps';
import type { WallConcept } from './wallState';

/** It hops out of the rubble onto the floor. */
function drawGem(ctx: CanvasRenderingContext2D, { phase, progress, state, actor }: WallConcept): void {
  // After a skip the goodbye shows no gem. `gemBorn` must also be set, since the hop is timed from
  // it.
  const isOut = (phase === 'uncover' && progress > 0.86) || (phase === 'bye' && !state.fast);
  if (!isOut || state.gemBorn === undefined) return;
  const age = Math.max(0, actor.age - state.gemBorn);
  // The gem rises about 17 pixels in 0.43 s and lands after 0.87 s, where `min` holds it on row
  // 119.
  drawSprite(ctx, 'gem', 142, Math.min(119, 119 - 78 * age + 90 * age * age));
  if (age > 0.15) drawSign(ctx, actor.x, actor.y - 28, 'OK');
}

export const WallDrawing = {
  rect: pixelRect,
  brick: drawBrick,
  ladder: drawLadder,
  cart: drawCart,
  props: drawProps,
  cracks: drawCracks,

  render(ctx: CanvasRenderingContext2D, concept: WallConcept): void {
    const { state, phase, elapsed } = concept;
    for (const brick of state.bricks) {
      if (!brick.placed) continue;
      ctx.globalAlpha = solidityOf(brick);
      // The clock begins again with each phase: a brick would hop in the middle of the rest.
      drawBrick(ctx, brick, state.sealed, phase === 'cover' ? elapsed - brick.born : undefined);
    }
    // Bricks fade as they fall, and the last one's alpha would otherwise carry over to the cracks
    // and props.
    ctx.globalAlpha = 1;
    drawCracks(ctx, state);
    drawProps(ctx, concept);
    state.debris.render(ctx);
    drawGem(ctx, concept);
  },
};
