import { isOutsideScene } from './isOutsideScene';
import type { ActorState } from './RestScene';

/** Whether the miner is where his scene wants him: neither carried, nor on his way back, nor just carried off. */
export const isInPlace = (actor: Pick<ActorState, 'x' | 'y' | 'drag' | 'recovery'>): boolean =>
  !actor.drag && !actor.recovery && !isOutsideScene(actor);
