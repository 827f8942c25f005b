/*
 * Draws the lift under the miner and the handle in his hands. The lift follows the state alone,
 * while the handle joins the actor's place to the door's edge.
 */
import { isInPlace } from '../../scene/isInPlace';
import { pixelRect } from '../pixelRect';
import { FLOOR } from './ShutterMotion';
import type { ShutterConcept } from './shutter';

export function drawLift(ctx: CanvasRenderingContext2D, { state, phase }: ShutterConcept): void {
  const { lift } = state;
  if (lift >= FLOOR || phase === 'bye') return;
  pixelRect(ctx, '#403b35', 95, lift + 2, 3, FLOOR - lift);
  pixelRect(ctx, '#756856', 95, lift + 2, 1, FLOOR - lift);
  pixelRect(ctx, '#141414', 86, lift, 20, 3);
  pixelRect(ctx, '#ffcf3a', 87, lift, 18, 1);
  pixelRect(ctx, '#ff5b1f', 87, lift + 1, 3, 1);
}

/** The pull handle in his hands, on two strings from the shutter's edge. */
export function drawHandle(ctx: CanvasRenderingContext2D, { state, actor }: ShutterConcept): void {
  // The handle hangs on the actor's own position, so it goes when he lets go or is not in his
  // place.
  if (!state.contact || !isInPlace(actor)) return;
  const isLow = state.mode === 'latch' || state.mode === 'unlock';
  const hands = actor.y - (isLow ? 6 : 9);
  const grip = actor.x + (isLow ? 2 : 0);
  const edge = Math.round(state.bottom) - 2;
  for (const x of [grip - 7, grip + 6]) {
    // Works whichever end is higher. With hands at 113 and the edge at 118 the string fills six
    // rows, both ends included.
    pixelRect(ctx, '#968779', x, Math.min(hands, edge), 1, Math.abs(edge - hands) + 1);
  }
  pixelRect(ctx, '#f1ede6', grip - 7, hands, 14, 1);
}
