/*
 * Plays an update client whose checks find whatever has been put into a public field. A check
 * reports its outcome through the same event hub that outside callers can signal on directly, and
 * quitting is handed to the callback from the setup.
 */
import type { Unsubscribe, UpdateClient, UpdateEvents, UpdateInfo } from '../../platform';
import { EventHub, type EventObserver } from './eventHub';

export interface UpdatesSetup {
  readonly observe: EventObserver;
  readonly currentVersion: string;
  readonly quitForUpdate: () => void;
}

export class SimulatedUpdates implements UpdateClient {
  readonly #setup: UpdatesSetup;
  readonly #events: EventHub<UpdateEvents>;
  /** What the next checks find, the running version for one; an error makes them fail. */
  offer: UpdateInfo | Error | null = null;
  checks = 0;

  constructor(setup: UpdatesSetup) {
    this.#setup = setup;
    this.#events = new EventHub(setup.observe);
  }

  on<Name extends keyof UpdateEvents>(name: Name, listener: UpdateEvents[Name]): Unsubscribe {
    return this.#events.on(name, listener);
  }

  logTo(): void {}

  async check(): Promise<UpdateInfo | null> {
    this.checks += 1;
    // Read once, so that the event and the result agree even if the field is reassigned meanwhile.
    const { offer } = this;
    if (offer instanceof Error) {
      this.signal('error', offer);
      throw offer;
    }
    // An offer of the running version is signalled as not available yet still returned; null
    // signals nothing.
    if (offer) this.signal(offer.version === this.#setup.currentVersion ? 'not-available' : 'available', offer);
    return offer;
  }

  quitAndInstall(): void {
    this.#setup.quitForUpdate();
  }

  /** The client tells of its progress. */
  signal<Name extends keyof UpdateEvents>(name: Name, ...args: Parameters<UpdateEvents[Name]>): void {
    this.#events.emit(name, ...args);
  }
}
