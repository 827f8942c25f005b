import { useMemo } from 'react';

export type RunOnce = (key: unknown, action: () => void) => void;

/** Runs an action for each key once; a new scope forgets them all. */
export function useOncePerKey(scope: unknown): RunOnce {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the scope is what the set belongs to
  return useMemo(() => {
    const seen = new Set<unknown>();
    return (key, action) => {
      if (seen.has(key)) return;
      seen.add(key);
      action();
    };
  }, [scope]);
}
