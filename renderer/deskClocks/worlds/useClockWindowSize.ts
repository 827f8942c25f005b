import { useSyncExternalStore } from 'react';
import type { ClockSize } from '../../../shared/channels';
import { clockWindowSizeOf } from '../../../shared/clockSizes';

/** The element that fills a clock window. */
export const STAGE_ID = 'display-clock-stage';

function readSize(): ClockSize | null {
  const { clientWidth = 0, clientHeight = 0 } = document.getElementById(STAGE_ID) ?? {};
  return clockWindowSizeOf(clientWidth || window.innerWidth, clientHeight || window.innerHeight);
}

function subscribe(listener: () => void): () => void {
  window.addEventListener('resize', listener);
  return () => window.removeEventListener('resize', listener);
}

const select = (size: ClockSize): void =>
  void globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-window-set-size', size);

/** The preset that the window has, or null for a size of its own. */
export const useClockWindowSize = () => ({ size: useSyncExternalStore(subscribe, readSize), select });
