import { useCallback } from 'react';
import { trackHomeModule } from '../app/analytics/usageEvents';
import type { WorldItem } from '../app/api/worldCard';
import { useHandOverWorld } from './world/useHandOverWorld';

/** `position` is the world's place in its section, from 0. */
export type OpenWorld = (world: WorldItem, position: number) => void;

/** Goes to a world's own page, and counts the click for the section that it stands in. */
export function useOpenWorld(section: string): OpenWorld {
  const handOver = useHandOverWorld();
  return useCallback(
    (world, position) => {
      trackHomeModule(section, position, world.id);
      handOver(world);
    },
    [handOver, section],
  );
}
