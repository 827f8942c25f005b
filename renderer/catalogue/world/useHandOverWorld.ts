import { useCallback } from 'react';
import { useNavigate } from 'react-router';
import type { WorldItem } from '../../app/api/worldCard';
import { PATHS } from '../../app/navigation/paths';
import { worldRouteState } from '../../app/session/worldRouteState';

/** Opens a world's own page, which shows it at once. */
export function useHandOverWorld(): (world: WorldItem) => void {
  const navigate = useNavigate();
  return useCallback((world) => void navigate(PATHS.world(world.id), { state: worldRouteState(world) }), [navigate]);
}
