/*
 * Gives components two actions on a world: placing it in fullscreen through the desk, and asking
 * the main process to raise its clocks.
 */
import { useMemo } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { canFullscreen } from '../../../shared/clockTypes';
import { usePlaceOnDesktop } from './DeskContext';

export interface WorldDeskActions {
  readonly fullscreen: (world: WorldCardRecord) => void;
  /** Raises the world's clocks. */
  readonly showOnDesk: (world: WorldCardRecord) => void;
}

export function useWorldDeskActions(): WorldDeskActions {
  const place = usePlaceOnDesktop();
  // The object stays the same as long as place does.
  return useMemo(
    () => ({
      fullscreen(world) {
        // Other clock types are passed over silently.
        if (canFullscreen(world.clockType)) place({ id: world.id, world, fullscreen: true });
      },
      showOnDesk: ({ id }) => globalThis.desktopBridge?.ipc.sendMessage('image-windows-focus', id),
    }),
    [place],
  );
}
