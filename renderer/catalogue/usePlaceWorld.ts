import { useCallback } from 'react';
import type { ClockSize, WorldCardRecord } from '../../shared/channels';
import { usePlaceOnDesktop } from '../app/desk/DeskContext';
import { useWorldShelf } from './useWorldShelf';

/** Puts a world on the desktop, and keeps it on the shelf once it stands there. */
export function usePlaceWorld(): (world: WorldCardRecord, size?: ClockSize) => void {
  const place = usePlaceOnDesktop();
  const { keepQuietly } = useWorldShelf();
  return useCallback(
    (world, size) => place({ id: world.id, world, size, onOpened: () => void keepQuietly(world) }),
    [place, keepQuietly],
  );
}
