import type { Application, ApplicationEvents, ProcessGone, Unsubscribe } from '../../platform';
import { EventHub, type EventObserver, Prevention } from './eventHub';
import type { SimulatedPage } from './page';
import type { Turns } from './turns';
import type { SimulatedWindow } from './window';

/**
 * `ready`: the application runs already, as most tests want it.
 * `starting`: it becomes ready when somebody waits for that. `held`: only when told to.
 */
export type StartState = 'ready' | 'starting' | 'held';

export interface ApplicationSetup {
  readonly system: string;
  readonly start: StartState;
  readonly executable: string;
  readonly turns: Turns;
  readonly observe: EventObserver;
  readonly windows: () => readonly SimulatedWindow[];
  readonly isHidden: () => boolean;
  readonly setHidden: (on: boolean) => void;
  readonly onChange: () => void;
  readonly onEnd: (exitCode: number) => void;
}

export interface RegisteredScheme {
  readonly scheme: string;
  readonly command?: { readonly executable: string; readonly arguments: readonly string[] };
}

export class SimulatedApplication implements Application {
  readonly #setup: ApplicationSetup;
  readonly #events: EventHub<ApplicationEvents>;
  readonly #waiting: (() => void)[] = [];
  #isReady: boolean;
  #isQuitting = false;
  #isQuittingForUpdate = false;
  #exitCode: number | null = null;
  #opensAtLogin = false;
  /** True: another instance of the application holds the lock. */
  isLockTaken = false;
  applicationId: string | null = null;
  icon: string | null = null;
  /** The arguments of each start that waits for this process to end. */
  readonly nextStarts: (readonly string[])[] = [];
  readonly schemes: RegisteredScheme[] = [];

  constructor(setup: ApplicationSetup) {
    this.#setup = setup;
    this.#events = new EventHub(setup.observe);
    this.#isReady = setup.start === 'ready';
  }

  on<Name extends keyof ApplicationEvents>(name: Name, listener: ApplicationEvents[Name]): Unsubscribe {
    return this.#events.on(name, listener);
  }

  get isReady(): boolean {
    return this.#isReady;
  }

  /** null while the process lives. */
  get exitCode(): number | null {
    return this.#exitCode;
  }

  whenReady(): Promise<void> {
    if (this.#isReady) return Promise.resolve();
    if (this.#setup.start === 'starting') this.#setup.turns.soon(() => this.becomeReady());
    return new Promise((resolve) => this.#waiting.push(resolve));
  }

  becomeReady(): void {
    if (this.#isReady || this.#exitCode !== null) return;
    this.#isReady = true;
    for (const resolve of this.#waiting.splice(0)) resolve();
  }

  takeInstanceLock(): boolean {
    return !this.isLockTaken;
  }

  quit(): void {
    if (this.#isQuitting || this.#exitCode !== null) return;
    const prevention = new Prevention();
    this.#events.emit('before-quit', prevention.event);
    if (prevention.isPrevented || this.#exitCode !== null) return;
    this.#isQuitting = true;
    const windows = this.#setup.windows();
    if (windows.length === 0) this.#finishQuit();
    for (const window of windows) if (!window.isDestroyed) window.close();
  }

  exit(code: number): void {
    this.#end(code);
  }

  startAfterEnd(args: readonly string[]): void {
    this.nextStarts.push(args);
  }

  /** An update quit closes the windows first on macOS, where the system's own updater runs it. */
  quitForUpdate(): void {
    this.#events.emit('before-quit-for-update');
    const windows = this.#setup.windows();
    if (this.#setup.system !== 'darwin' || windows.length === 0) {
      this.quit();
      return;
    }
    this.#isQuittingForUpdate = true;
    for (const window of windows) if (!window.isDestroyed) window.close();
  }

  setApplicationId(id: string): void {
    this.applicationId = id;
  }

  hide(): void {
    if (this.#setup.system === 'darwin') this.#setup.setHidden(true);
  }

  get isHidden(): boolean {
    return this.#setup.isHidden();
  }

  reveal(): void {
    this.#setup.setHidden(false);
  }

  setIcon(file: string): void {
    this.icon = file;
    this.#setup.onChange();
  }

  handleScheme(scheme: string, command?: RegisteredScheme['command']): boolean {
    this.schemes.push({ scheme, ...(command && { command }) });
    return true;
  }

  readonly loginItem = {
    isOpenAtLogin: () => this.#opensAtLogin,
    setOpenAtLogin: (open: boolean) => {
      this.#opensAtLogin = open;
    },
  };

  // What the system and its user do.

  /** A click on the application's icon in the dock. Other systems have no such event. */
  activate(): void {
    if (this.#setup.system === 'darwin') this.#events.emit('activate');
  }

  /** It has become the active one. Other systems have no such event. */
  becomeActive(): void {
    if (this.#setup.system === 'darwin') this.#events.emit('became-active');
  }

  /** A link of the application's scheme was clicked somewhere. */
  openLink(address: string): void {
    if (this.#setup.system === 'darwin') this.#events.emit('open-url', new Prevention().event, address);
    else this.launchAgain([address]);
  }

  /** The user starts the program once more while it runs. */
  launchAgain(args: readonly string[] = []): void {
    this.#events.emit('second-instance', [this.#setup.executable, ...args]);
  }

  loseChildProcess(details: ProcessGone): void {
    this.#events.emit('child-process-gone', details);
  }

  announceWindow(window: SimulatedWindow): void {
    this.#events.emit('window-created', window);
  }

  announcePage(page: SimulatedPage): void {
    this.#events.emit('page-created', page);
  }

  /** A window that stays calls the quit off. */
  closeRefused(): void {
    this.#isQuitting = false;
    this.#isQuittingForUpdate = false;
  }

  allWindowsClosed(): void {
    if (this.#exitCode !== null) return;
    if (this.#isQuitting) {
      this.#finishQuit();
      return;
    }
    if (this.#events.hasListeners('all-windows-closed')) this.#events.emit('all-windows-closed');
    else this.quit();
    if (!this.#isQuittingForUpdate) return;
    this.#isQuittingForUpdate = false;
    this.quit();
  }

  #finishQuit(): void {
    const prevention = new Prevention();
    this.#events.emit('will-quit', prevention.event);
    if (prevention.isPrevented) {
      this.#isQuitting = false;
      return;
    }
    if (this.#exitCode !== null) return;
    this.#events.emit('quit', 0);
    this.#end(0);
  }

  #end(code: number): void {
    if (this.#exitCode !== null) return;
    this.#exitCode = code;
    this.#setup.onEnd(code);
  }
}
