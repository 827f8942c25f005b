/*
 * Enters a page in the registry as a place from which a world can fly, or notes the obstacle
 * instead, and returns the function that takes the entry back. Without platform support it does
 * neither, and that function is empty.
 */
import { supportsPlacement } from '../../../shared/placementMotion';
import type { Desk } from '../../app/desk/DeskContext';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { leavePlacement } from './localPlacement';
import { noteUnavailable, registerSource } from './sourceRegistry';

/** With the page's offer ends the flight that has begun there. */
export const offerSource: Desk['offerSource'] = (worldId, obstacle) => {
  if (!supportsPlacement(globalThis.desktopBridge?.platform ?? '')) return () => {};
  if (obstacle) return noteUnavailable(worldId, obstacle);
  const unregister = registerSource(worldId);
  return () => {
    unregister();
    leavePlacement(worldId, prefersReducedMotion() ? 'reduced_motion' : 'source_left');
  };
};
