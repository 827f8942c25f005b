import type { Unsubscribe, UpdateClient, UpdateEvents, UpdateInfo } from '../../platform';
import { EventHub, type EventObserver } from './eventHub';

export class SimulatedUpdates implements UpdateClient {
  readonly #events: EventHub<UpdateEvents>;
  readonly #quitForUpdate: () => void;
  /** What the next checks find; an error makes them fail. */
  offer: UpdateInfo | Error | null = null;
  checks = 0;

  constructor(observe: EventObserver, quitForUpdate: () => void) {
    this.#events = new EventHub(observe);
    this.#quitForUpdate = quitForUpdate;
  }

  on<Name extends keyof UpdateEvents>(name: Name, listener: UpdateEvents[Name]): Unsubscribe {
    return this.#events.on(name, listener);
  }

  async check(): Promise<UpdateInfo | null> {
    this.checks += 1;
    if (this.offer instanceof Error) {
      this.signal('error', this.offer);
      throw this.offer;
    }
    if (this.offer) this.signal('available', this.offer);
    return this.offer;
  }

  quitAndInstall(): void {
    this.#quitForUpdate();
  }

  /** The client tells of its progress. */
  signal<Name extends keyof UpdateEvents>(name: Name, ...args: Parameters<UpdateEvents[Name]>): void {
    this.#events.emit(name, ...args);
  }
}
