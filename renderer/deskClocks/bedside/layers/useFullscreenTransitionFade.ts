import { type CSSProperties, useEffect, useState } from 'react';
import { clockContentRect } from '../../../../shared/faceGeometry';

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
  /** The clock's room on the desktop, while its window grows. */
  const [room, setRoom] = useState<CSSProperties>({});

  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    const stops = [
      ipc?.on('emoji-pack-fullscreen-transition', (target: unknown) => {
        if (typeof target !== 'boolean') return;
        setReached(null);
        setVeil('hidden');
        const { width, height } = clockContentRect(window.innerWidth, window.innerHeight);
        setRoom(target ? { width, height } : {});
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
  // A clock that filled the new window for a moment would be seen so, cut off, until it has drawn itself again.
  return veil === 'hidden' && !isFullscreen ? { ...STYLES.hidden, ...room } : STYLES[veil];
}
