type Callback = (...args: unknown[]) => void;

/** Any web page can send a link, and with it a message. */
const MOST_HELD = 8;

export interface CallbackBuffer {
  receive(channel: string, args: readonly unknown[]): void;
  subscribe(channel: string, callback: Callback): () => void;
}

/** Passes messages to the current subscribers; the latest that arrive while nobody listens wait for the next one. */
export function createCallbackBuffer(): CallbackBuffer {
  const subscribers = new Map<string, Set<Callback>>();
  const held = new Map<string, (readonly unknown[])[]>();

  function deliverHeld(channel: string): void {
    const listening = subscribers.get(channel);
    while (listening?.size) {
      const args = held.get(channel)?.shift();
      if (!args) return;
      for (const callback of [...listening]) callback(...args);
    }
  }

  return {
    receive(channel, args) {
      held.set(channel, [...(held.get(channel) ?? []), args].slice(-MOST_HELD));
      deliverHeld(channel);
    },
    subscribe(channel, callback) {
      const listening = subscribers.get(channel) ?? new Set<Callback>();
      subscribers.set(channel, listening.add(callback));
      // Never before `subscribe` has returned: the subscriber may unsubscribe in its first call.
      queueMicrotask(() => deliverHeld(channel));
      return () => listening.delete(callback);
    },
  };
}
