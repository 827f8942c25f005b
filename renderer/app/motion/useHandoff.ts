import { useEffect, useState } from 'react';
import { useReducedMotion } from './reducedMotion';
import { useLatest } from './useLatest';

interface Handoff<T> {
  readonly key: unknown;
  readonly previous?: T;
}

/** The value that the last change of key replaced, for as long as it takes to leave. */
export function useHandoff<T>(value: T, key: unknown, ms = 180): T | undefined {
  const reducedMotion = useReducedMotion();
  const last = useLatest(value);
  const [handoff, setHandoff] = useState<Handoff<T>>({ key });
  if (handoff.key !== key) setHandoff(reducedMotion ? { key } : { key, previous: last.current });

  const { previous } = handoff;
  useEffect(() => {
    if (previous === undefined) return;
    const timer = setTimeout(() => setHandoff({ key }), reducedMotion ? 0 : ms);
    return () => clearTimeout(timer);
  }, [key, previous, ms, reducedMotion]);
  return reducedMotion ? undefined : previous;
}
