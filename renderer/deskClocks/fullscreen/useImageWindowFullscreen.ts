import { useSyncExternalStore } from 'react';

/** Kept by the page, so that a world that comes later starts right. */
let isFullscreen = false;

function subscribe(listener: () => void): () => void {
  const ipc = globalThis.desktopBridge?.ipc;
  const stopListening = ipc?.on('emoji-pack-fullscreen-changed', (state) => {
    isFullscreen = state === true;
    listener();
  });
  ipc?.sendMessage('emoji-pack-get-fullscreen-state');
  return () => stopListening?.();
}

/** Whether this clock window fills the screen. */
export const useImageWindowFullscreen = (): boolean => useSyncExternalStore(subscribe, () => isFullscreen);
