import { type RefObject, useEffect, useRef, useState } from 'react';

const FADE_OUT_S = 3;
const FADE_IN_S = 1;
/** A shorter clip plays several times before it fades. */
const LOOK_S = 10;
/** Between the end of a look and the next one. */
const REST_MS = 150;

const limited = (value: number): number => Math.min(1, Math.max(0, value));

/** Plays a clip again and again. `faded` grows from 0 to 1 towards the end of a look, and shrinks when the next begins. */
export function useClipFade(clip: RefObject<HTMLVideoElement | null>) {
  const [faded, setFaded] = useState(0);
  const run = useRef(1);
  const isFadingIn = useRef(false);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);

  const isLastRun = (duration: number) => run.current >= Math.round(LOOK_S / duration);

  function play(nextRun: number): void {
    if (!clip.current) return;
    run.current = nextRun;
    isFadingIn.current = nextRun === 1;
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
      if (isFadingIn.current) setFaded(limited(1 - currentTime / FADE_IN_S));
      else setFaded(isLastRun(duration) ? limited(1 - (duration - currentTime) / FADE_OUT_S) : 0);
    },
    onEnded() {
      if (clip.current && !isLastRun(clip.current.duration)) return play(run.current + 1);
      setFaded(1);
      rest.current = setTimeout(play, REST_MS, 1);
    },
  };
}
