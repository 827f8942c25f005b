import { useContext, useLayoutEffect } from 'react';
import type { PlacementReason } from '../../../shared/channels';
import { useOverlayState } from '../contexts/OverlayStateContext';
import { useRouteActive } from '../contexts/RouteActiveContext';
import { useReducedMotion } from '../motion/reducedMotion';
import { DeskContext } from './DeskContext';

function useObstacle(): PlacementReason | undefined {
  const isActive = useRouteActive();
  const isCovered = useOverlayState() !== null;
  const isStill = useReducedMotion();
  if (!isActive) return 'route_inactive';
  if (isCovered) return 'source_covered';
  return isStill ? 'reduced_motion' : undefined;
}

/** Where the flight of a placed world starts: the page that shows it. */
export function useDeskSource(worldId: number | undefined): void {
  const { offerSource } = useContext(DeskContext);
  const obstacle = useObstacle();
  // Before the next page is drawn: what has been lifted here must not hang over that.
  useLayoutEffect(
    () => (worldId === undefined ? undefined : offerSource(worldId, obstacle)),
    [worldId, obstacle, offerSource],
  );
}
