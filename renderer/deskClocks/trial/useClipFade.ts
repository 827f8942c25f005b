import { type RefObject, useEffect, useRef, useState } from 'react';

const FADE_OUT_S = 3;
const FADE_IN_S = 1;
/** Between the end of a clip and its next run. */
const REST_MS = 150;

const limited = (value: number): number => Math.min(1, Math.max(0, value));

/** Plays a clip again and again. `faded` grows from 0 to 1 towards its end, and shrinks when it begins anew. */
export function useClipFade(clip: RefObject<HTMLVideoElement | null>) {
  const [faded, setFaded] = useState(0);
  const isFadingIn = useRef(false);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);

  function replay(): void {
    if (!clip.current) return;
    isFadingIn.current = true;
    clip.current.currentTime = 0;
    clip.current.play().catch(() => {
      isFadingIn.current = false;
      setFaded(0);
    });
  }

  return {
    faded,
    onTimeUpdate() {
      const { currentTime = 0, duration = Number.NaN } = clip.current ?? {};
      if (!Number.isFinite(duration)) return;
      isFadingIn.current &&= currentTime < FADE_IN_S;
      setFaded(limited(1 - (isFadingIn.current ? currentTime / FADE_IN_S : (duration - currentTime) / FADE_OUT_S)));
    },
    onEnded() {
      setFaded(1);
      rest.current = setTimeout(replay, REST_MS);
    },
  };
}
