import { useCallback, useEffect, useRef } from 'react';

/** So long a switch may take before it can be asked for again. */
const SWITCH_MS = 1500;

/** Asks for full screen, or for its end, and does so for the application menu too. */
export function useFullscreenRequest(isFullscreen: boolean, canFullscreen: boolean): () => void {
  const askedAt = useRef(Number.NEGATIVE_INFINITY);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once the window has switched it may go back at once
  useEffect(() => {
    askedAt.current = Number.NEGATIVE_INFINITY;
  }, [isFullscreen, canFullscreen]);

  const request = useCallback(() => {
    const now = performance.now();
    if (!canFullscreen || now - askedAt.current < SWITCH_MS) return;
    askedAt.current = now;
    globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-toggle-fullscreen');
  }, [canFullscreen]);

  useEffect(() => globalThis.desktopBridge?.ipc.on('emoji-pack-request-fullscreen', request), [request]);
  return request;
}
