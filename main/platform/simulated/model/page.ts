import type { PageContents, PageEvents, Point, ProcessGone, Unsubscribe } from '../../platform';
import { EventHub, type EventObserver, Prevention } from './eventHub';
import type { EditCommand, LoadProgress, PageRenderer } from './pageRenderer';

interface Failure {
  readonly code: number;
  readonly description: string;
}

const ABORTED: Failure = { code: -3, description: 'ERR_ABORTED' };
const FAILED: Failure = { code: -2, description: 'ERR_FAILED' };

interface Load {
  readonly address: string;
  readonly settle: (failure: Failure | null) => void;
}

export interface PageSetup {
  readonly id: number;
  readonly renderer: () => PageRenderer;
  readonly observe: EventObserver;
  /** Absent: the page has no bridge. */
  readonly bridgeScript?: string;
  /** Name of a storage of its own. */
  readonly storage?: string;
  readonly onDrawn: () => void;
  readonly onChange: () => void;
}

const withoutFragment = (address: string): string => address.replace(/#.*$/, '');

export class SimulatedPage implements PageContents {
  readonly id: number;
  readonly bridgeScript: string | undefined;
  readonly storage: string | undefined;
  readonly #setup: PageSetup;
  readonly #events: EventHub<PageEvents>;
  #address = '';
  #load: Load | null = null;
  /** Counts the loads, so that a late report about an earlier one means nothing. */
  #loads = 0;
  #hasDocument = false;
  #isLoading = false;
  #isDestroyed = false;
  #nextFailure: Failure | null = null;
  /** All that the main process has sent, in order. */
  readonly sent: { readonly channel: string; readonly args: readonly unknown[] }[] = [];
  hasDeveloperTools = false;
  /** Its script runs in circles. */
  isHanging = false;
  /** Texts of errors that the main process had the page throw. */
  readonly thrownErrors: string[] = [];

  constructor(setup: PageSetup) {
    this.id = setup.id;
    this.bridgeScript = setup.bridgeScript;
    this.storage = setup.storage;
    this.#setup = setup;
    this.#events = new EventHub(setup.observe);
  }

  get address(): string {
    return this.#address;
  }

  get isDestroyed(): boolean {
    return this.#isDestroyed;
  }

  get isLoading(): boolean {
    return this.#isLoading;
  }

  get usesSharedStorage(): boolean {
    return this.storage === undefined;
  }

  /** The page's keys go to the main process first. */
  get hasKeysWatched(): boolean {
    return this.#events.hasListeners('key-down');
  }

  on<Name extends keyof PageEvents>(name: Name, listener: PageEvents[Name]): Unsubscribe {
    const unsubscribe = this.#events.on(name, listener);
    if (name !== 'key-down') return unsubscribe;
    this.#setup.onChange();
    return () => {
      unsubscribe();
      this.#setup.onChange();
    };
  }

  load(address: string): Promise<void> {
    this.#assertAlive();
    const staysInDocument =
      this.#hasDocument &&
      !this.#load &&
      address.includes('#') &&
      address !== this.#address &&
      withoutFragment(address) === withoutFragment(this.#address);
    if (staysInDocument) {
      this.#address = address;
      this.#setup.renderer().moveWithin(this, address);
      return Promise.resolve();
    }
    return this.#start(address);
  }

  reload(): void {
    this.#assertAlive();
    if (this.#address) void this.#start(this.#address);
  }

  focus(): void {
    this.#assertAlive();
    this.#setup.renderer().focus(this);
  }

  send(channel: string, ...args: readonly unknown[]): void {
    this.#assertAlive();
    const copies = structuredClone([...args]);
    this.sent.push({ channel, args: copies });
    this.#setup.renderer().deliver(this, channel, copies);
  }

  async answer(): Promise<void> {
    this.#assertAlive();
    if (this.isHanging) await new Promise(() => {});
  }

  passCursor(at: Point): void {
    this.#assertAlive();
    this.#setup.renderer().passCursor(this, at);
  }

  toggleDeveloperTools(): void {
    this.#assertAlive();
    this.hasDeveloperTools = !this.hasDeveloperTools;
    this.#setup.onChange();
  }

  throwError(message: string): void {
    this.#assertAlive();
    this.thrownErrors.push(message);
    this.#setup.renderer().throwError(this, message);
  }

  inspect(_at: Point): void {
    this.#assertAlive();
    this.hasDeveloperTools = true;
    this.#setup.onChange();
  }

  edit(command: EditCommand): void {
    this.#setup.renderer().edit(this, command);
  }

  // What the page itself does.

  failNextLoad(failure: Failure): void {
    this.#nextFailure = failure;
  }

  /** The page changed its own fragment. */
  movedWithin(address: string): void {
    this.#address = address;
  }

  /** False when the main process keeps the page where it is. */
  wantsToNavigate(address: string): boolean {
    const prevention = new Prevention();
    // Announced first, refused later.
    this.#announce(address);
    this.#events.emit('will-navigate', prevention.event, address);
    if (this.#isDestroyed) return false;
    if (prevention.isPrevented) this.#rest();
    else void this.#start(address, true);
    return !prevention.isPrevented;
  }

  wantsNewWindow(address: string): void {
    this.#events.emit('new-window-refused', address);
  }

  /** True when the page may embed a view. */
  wantsToEmbedView(): boolean {
    const prevention = new Prevention();
    this.#events.emit('will-embed-view', prevention.event);
    return !prevention.isPrevented;
  }

  /** False when the main process keeps the key from the page. */
  pressKey(key: string, isRepeat = false): boolean {
    const prevention = new Prevention();
    this.#events.emit('key-down', prevention.event, { key, isRepeat });
    return !prevention.isPrevented;
  }

  openContextMenu(at: Point): void {
    this.#events.emit('context-menu', at);
  }

  crash(details: ProcessGone = { reason: 'crashed', exitCode: 5 }): void {
    this.#hasDocument = false;
    this.#endLoad(ABORTED);
    this.#rest();
    this.#setup.renderer().stop(this);
    this.#events.emit('gone', details);
  }

  /** The host calls it when the page's window or view is gone. */
  destroy(): void {
    if (this.#isDestroyed) return;
    this.#isDestroyed = true;
    this.#load?.settle(FAILED);
    this.#load = null;
    this.#setup.renderer().remove(this);
    // Listeners of a closed window still see the page go.
    this.#events.emit('destroyed');
  }

  #announce(address: string): void {
    if (!this.#isLoading) {
      this.#isLoading = true;
      this.#events.emit('load-started');
    }
    this.#events.emit('navigation-started', address);
  }

  /** The engine comes to rest a moment after those who wait for the load have heard of its end. */
  #rest(): void {
    queueMicrotask(() => {
      if (this.#load || !this.#isLoading || this.#isDestroyed) return;
      this.#isLoading = false;
      this.#events.emit('load-stopped');
    });
  }

  #start(address: string, isAnnounced = false): Promise<void> {
    this.#endLoad(ABORTED);
    const loaded = new Promise<void>((resolve, reject) => {
      this.#load = {
        address,
        settle: (failure) => {
          if (failure) reject(new Error(`${failure.description} (${failure.code}) loading '${address}'`));
          else resolve();
        },
      };
    });
    // Who doesn't wait for the load hears of its failure through the event.
    loaded.catch(() => {});
    const load = this.#load;
    this.#address = address;
    this.#hasDocument = false;
    if (!isAnnounced) this.#announce(address);
    if (this.#load === load) this.#hand(address);
    return loaded;
  }

  #hand(address: string): void {
    const progress = this.#progress();
    const failure = this.#nextFailure;
    this.#nextFailure = null;
    if (failure) queueMicrotask(() => progress.failed(failure));
    else this.#setup.renderer().load(this, address, progress);
  }

  #progress(): LoadProgress {
    this.#loads += 1;
    const number = this.#loads;
    const whileCurrent =
      <Args extends unknown[]>(step: (...args: Args) => void) =>
      (...args: Args) => {
        if (number === this.#loads && !this.#isDestroyed) step(...args);
      };
    return {
      documentReady: whileCurrent(() => {
        this.#hasDocument = true;
        this.#events.emit('document-ready');
      }),
      finished: whileCurrent(() => {
        const load = this.#load;
        this.#load = null;
        this.#events.emit('load-finished');
        load?.settle(null);
        this.#rest();
      }),
      drawn: whileCurrent(() => this.#setup.onDrawn()),
      failed: whileCurrent((failure) => {
        this.#endLoad(failure);
        // The engine's own error page.
        this.#events.emit('load-finished');
        this.#rest();
      }),
    };
  }

  #endLoad(failure: Failure): void {
    const load = this.#load;
    if (!load) return;
    this.#load = null;
    this.#loads += 1;
    this.#events.emit('load-failed', { ...failure, address: load.address, isMainFrame: true });
    load.settle(failure);
  }

  #assertAlive(): void {
    if (this.#isDestroyed) throw new TypeError('Object has been destroyed');
  }
}
