import { type CSSProperties, useEffect, useState } from 'react';

type Veil = 'none' | 'hidden' | 'lifting';

const STYLES: Readonly<Record<Veil, CSSProperties>> = {
  none: {},
  hidden: { opacity: 0, pointerEvents: 'none' },
  lifting: { opacity: 1, transition: 'opacity 450ms ease-out' },
};

/** Hides the layers of a window while it changes between desktop and full screen. */
export function useFullscreenTransitionFade(isFullscreen: boolean): CSSProperties {
  const [veil, setVeil] = useState<Veil>('none');
  /** What the window has become, as soon as it has said so. */
  const [reached, setReached] = useState<boolean | null>(null);

  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    const stops = [
      ipc?.on('emoji-pack-fullscreen-transition', (target: unknown) => {
        if (typeof target !== 'boolean') return;
        setReached(null);
        setVeil('hidden');
      }),
      ipc?.on('emoji-pack-fullscreen-changed', (state: unknown) => {
        if (typeof state === 'boolean') setReached(state);
      }),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, []);

  const isThere = veil === 'hidden' && reached === isFullscreen;
  useEffect(() => {
    if (!isThere) return;
    // The page has to be drawn in its new size first.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => setVeil(isFullscreen ? 'lifting' : 'none'));
    });
    return () => cancelAnimationFrame(frame);
  }, [isThere, isFullscreen]);
  return STYLES[veil];
}
