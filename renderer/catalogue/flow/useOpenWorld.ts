/*
 * Gives components a memoised callback that navigates to a world's page by its id and hands the
 * world itself along as route state.
 */
import { useCallback } from 'react';
import { useNavigate } from 'react-router';
import type { WorldItem } from '../../app/api/worldCard';
import { PATHS } from '../../app/navigation/paths';
import { worldRouteState } from '../../app/session/worldRouteState';

/** Goes to a world's own page. */
export function useOpenWorld(): (world: WorldItem) => void {
  const navigate = useNavigate();
  return useCallback((world) => void navigate(PATHS.world(world.id), { state: worldRouteState(world) }), [navigate]);
}
