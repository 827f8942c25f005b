import type { EventSource, Unsubscribe } from '../../platform';

type Listeners<Events> = { [Name in keyof Events]: (...args: never[]) => void };

/** Called with every raised event, before its listeners. */
export type EventObserver = (name: string) => void;

/** As on a real desktop: a failing listener is an uncaught exception, and what was going on goes on. */
export function surface(error: unknown): void {
  queueMicrotask(() => {
    throw error;
  });
}

export class EventHub<Events extends Listeners<Events>> implements EventSource<Events> {
  readonly #listeners = new Map<keyof Events, ((...args: never[]) => void)[]>();
  readonly #observe: EventObserver;

  constructor(observe: EventObserver = () => {}) {
    this.#observe = observe;
  }

  on<Name extends keyof Events>(
    name: Name,
    listener: Events[Name],
    { first = false }: { readonly first?: boolean } = {},
  ): Unsubscribe {
    const others = this.#listeners.get(name) ?? [];
    // A wrapper of its own lets one function listen twice and leave once.
    const entry = (...args: never[]) => listener(...args);
    this.#listeners.set(name, first ? [entry, ...others] : [...others, entry]);
    return () => {
      const left = (this.#listeners.get(name) ?? []).filter((other) => other !== entry);
      this.#listeners.set(name, left);
    };
  }

  hasListeners(name: keyof Events): boolean {
    return (this.#listeners.get(name)?.length ?? 0) > 0;
  }

  emit<Name extends keyof Events>(name: Name, ...args: Parameters<Events[Name]>): void {
    this.#observe(String(name));
    for (const listener of this.#listeners.get(name) ?? []) {
      try {
        listener(...(args as never[]));
      } catch (error) {
        surface(error);
      }
    }
  }
}

/** An event object, and whether a listener called its consequence off. */
export class Prevention {
  isPrevented = false;
  readonly event = {
    preventDefault: () => {
      this.isPrevented = true;
    },
  };
}
