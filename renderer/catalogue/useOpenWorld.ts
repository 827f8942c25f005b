import { useCallback } from 'react';
import { useNavigate } from 'react-router';
import { trackHomeModule } from '../app/analytics/usageEvents';
import type { WorldItem } from '../app/api/worldCard';
import { PATHS } from '../app/navigation/paths';
import { worldRouteState } from '../app/session/worldRouteState';

/** `position` is the world's place in its section, from 0. */
export type OpenWorld = (world: WorldItem, position: number) => void;

/** Goes to a world's own page, and counts the click for the section that it stands in. */
export function useOpenWorld(section: string): OpenWorld {
  const navigate = useNavigate();
  return useCallback(
    (world, position) => {
      trackHomeModule(section, position, world.id);
      void navigate(PATHS.world(world.id), { state: worldRouteState(world) });
    },
    [navigate, section],
  );
}
