import { useEffect, useState } from 'react';
import { useReducedMotion } from '../../app/motion/reducedMotion';

interface Entry<Value> {
  readonly value: Value;
  /** Another one for each entry: a layer keeps its elements while it leaves. */
  readonly key: number;
}

export interface Succession<Value> {
  readonly current: Entry<Value>;
  /** What `current` has followed, until its way out is over. */
  readonly previous: Entry<Value> | null;
}

/** Keeps what was shown last for as long as it takes to leave. Values of one identity are the same thing. */
export function useSuccession<Value>(
  value: Value,
  identityOf: (value: Value) => unknown,
  duration: number,
): Succession<Value> {
  const reducedMotion = useReducedMotion();
  const [state, setState] = useState<Succession<Value>>({ current: { value, key: 0 }, previous: null });
  const { current, previous } = state;
  const isNew = identityOf(current.value) !== identityOf(value);
  const next = isNew
    ? { current: { value, key: current.key + 1 }, previous: reducedMotion ? null : current }
    : { current: { value, key: current.key }, previous };
  if (isNew || current.value !== value) setState(next);

  const leaving = previous?.key;
  useEffect(() => {
    if (leaving === undefined) return;
    const timer = setTimeout(() => setState((last) => ({ ...last, previous: null })), duration);
    return () => clearTimeout(timer);
  }, [leaving, duration]);
  return next;
}
