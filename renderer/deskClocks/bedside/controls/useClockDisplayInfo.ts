import { useEffect, useState } from 'react';
import type { ClockDisplayInfo } from '../../../../shared/channels';

/** The display on which the window fills the screen; null until the main process has said so. */
export function useClockDisplayInfo(): ClockDisplayInfo | null {
  const [info, setInfo] = useState<ClockDisplayInfo | null>(null);
  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    if (!ipc) return;
    let isWanted = true;
    const ask = () =>
      void ipc.invoke('emoji-pack-display-info').then(
        (answer) => isWanted && setInfo(answer),
        // It stays the first display.
        () => {},
      );
    const stopListening = ipc.on('emoji-pack-fullscreen-changed', ask);
    ask();
    return () => {
      isWanted = false;
      stopListening();
    };
  }, []);
  return info;
}
