const BATCH_SIZE = 20;
const WAIT_MS = 10_000;

export interface EventQueue<Event> {
  add(event: Event): void;
  /** Sends what waits, and resolves when nothing is on its way any more. */
  flush(): Promise<void>;
}

/** Sends events together: as soon as there are twenty, or ten seconds after the first. `send` never rejects. */
export function createEventQueue<Event>(send: (events: readonly Event[]) => Promise<void>): EventQueue<Event> {
  const deliveries = new Set<Promise<void>>();
  let waiting: Event[] = [];
  let timer: NodeJS.Timeout | undefined;

  function sendWaiting(): void {
    clearTimeout(timer);
    const events = waiting;
    waiting = [];
    if (events.length === 0) return;
    const delivery = send(events).finally(() => deliveries.delete(delivery));
    deliveries.add(delivery);
  }

  return {
    add(event) {
      waiting.push(event);
      if (waiting.length === BATCH_SIZE) sendWaiting();
      else if (waiting.length === 1) timer = setTimeout(sendWaiting, WAIT_MS);
    },
    async flush() {
      sendWaiting();
      await Promise.all(deliveries);
    },
  };
}
