import { log } from '../core/log';

const BATCH_SIZE = 20;
const WAIT_MS = 10_000;
/** A page gone wild, or a service that is down, must not fill the memory. */
const MOST_WAITING = 1000;

export interface EventQueue<Event> {
  add(event: Event): void;
  /** Sends what waits, and resolves when nothing is on its way any more. */
  flush(): Promise<void>;
}

/**
 * Sends events together, one batch after the other: as soon as there are twenty, or ten seconds after the first. Of too
 * many the oldest are lost. `send` never rejects.
 */
export function createEventQueue<Event>(send: (events: readonly Event[]) => Promise<void>): EventQueue<Event> {
  const waiting: Event[] = [];
  /** How many of those must leave without waiting for company. */
  let due = 0;
  let lost = 0;
  let timer: NodeJS.Timeout | undefined;
  let delivery: Promise<void> | undefined;

  async function deliver(): Promise<void> {
    while (due > 0) {
      const events = waiting.splice(0, BATCH_SIZE);
      due -= events.length;
      await send(events);
    }
    delivery = undefined;
    if (lost > 0) log.warn('[analytics] too many events', { lost });
    lost = 0;
  }

  function sendWaiting(): void {
    clearTimeout(timer);
    timer = undefined;
    due = waiting.length;
    if (due > 0) delivery ??= deliver();
  }

  return {
    add(event) {
      waiting.push(event);
      if (waiting.length > MOST_WAITING) {
        waiting.shift();
        lost += 1;
      }
      if (waiting.length >= BATCH_SIZE) sendWaiting();
      else timer ??= setTimeout(sendWaiting, WAIT_MS);
    },
    async flush() {
      sendWaiting();
      await delivery;
    },
  };
}
