import type { Unsubscribe } from '../platform';

type Listener = (...args: never[]) => void;

interface Emitter {
  on(name: string, listener: Listener): unknown;
  prependListener(name: string, listener: Listener): unknown;
  removeListener(name: string, listener: Listener): unknown;
}

/** The runtime types every event as an overload of its own, which a table of names can't call. */
export function subscribe(
  source: object,
  name: string,
  listener: Listener,
  options?: { readonly first?: boolean },
): Unsubscribe {
  const emitter = source as Emitter;
  if (options?.first) emitter.prependListener(name, listener);
  else emitter.on(name, listener);
  return () => emitter.removeListener(name, listener);
}
