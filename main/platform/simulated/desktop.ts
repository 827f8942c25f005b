/*
 * Builds a whole desktop in memory behind the platform contract and wires its parts to each other.
 * createSimulatedDesktop completes the identity, makes the parts in a fixed order and gives them
 * callbacks through which screens, application, windows, films and menus reach one another. Parts
 * report events through observe, which writes the shared journal, and visible changes through
 * changed, which runs the registered listeners. Several callbacks name constants that are declared
 * further down, so they may run only once those have been set.
 */
import { join } from 'node:path';
import type { DesktopWindow, Folders, Identity, PageContents, Platform, StandardCommand } from '../platform';
import { type AppearanceSettings, SimulatedAppearance, SimulatedClock, SimulatedPower } from './model/ambience';
import { SimulatedApplication, type StartState } from './model/application';
import { SimulatedCrashReports } from './model/crashReports';
import type { EventObserver } from './model/eventHub';
import { SimulatedFilms } from './model/films';
import type { ProgramView } from './model/frontWindows';
import { SimulatedMenus } from './model/menus';
import { SimulatedMessages } from './model/messages';
import { SimulatedNetwork } from './model/network';
import { SimulatedPage } from './model/page';
import { blankPages, type EditCommand, type PageRenderer } from './model/pageRenderer';
import { type PageSide, pageSide } from './model/pageSide';
import { SimulatedPrograms } from './model/programs';
import { SimulatedSchemes } from './model/schemes';
import { type DisplaySettings, SimulatedScreens } from './model/screens';
import { scriptingHost } from './model/scriptingHost';
import { SimulatedSecureStorage } from './model/secureStorage';
import { SimulatedSystem } from './model/systemServices';
import { Turns } from './model/turns';
import { SimulatedUpdates } from './model/updates';
import { wallpaperHelper } from './model/wallpaperHelper';
import { SimulatedWindow } from './model/window';
import { SimulatedWindows } from './model/windows';

export interface SimulatedDesktopOptions {
  /**
   * Members left out are chosen to fit the system, which itself defaults to linux.
   */
  readonly identity?: Partial<Identity>;
  readonly folders?: Partial<Folders>;
  /** The first is the primary one. */
  readonly displays?: readonly DisplaySettings[];
  readonly appearance?: Partial<AppearanceSettings>;
  /** `ready` (default), `starting` for tests of the start-up order, `held` until `application.becomeReady()`. */
  readonly start?: StartState;
  /** Key of the secure storage, 32 bytes; without one it is drawn anew. */
  readonly storageKey?: Uint8Array;
}

/** A desktop in memory. Its parts are the contract's, each with what the system and its user can do to it. */
export interface SimulatedDesktop extends Platform {
  /**
   * These members narrow the contract's types to the simulated classes, so a caller can play the
   * system or the user without casts.
   */
  readonly application: SimulatedApplication;
  readonly windows: SimulatedWindows;
  readonly messages: SimulatedMessages;
  readonly screens: SimulatedScreens;
  readonly menus: SimulatedMenus;
  readonly power: SimulatedPower;
  readonly appearance: SimulatedAppearance;
  readonly system: SimulatedSystem;
  readonly programs: SimulatedPrograms;
  readonly secureStorage: SimulatedSecureStorage;
  readonly network: SimulatedNetwork;
  readonly schemes: SimulatedSchemes;
  readonly updates: SimulatedUpdates;
  readonly crashReports: SimulatedCrashReports;
  readonly clock: SimulatedClock;
  readonly films: SimulatedFilms;

  /** The page's own side: call handlers and read messages as its scripts would. */
  pageOf(shown: DesktopWindow | PageContents): PageSide;
  /** Resolves when all that happens by itself has happened; timers don't count. */
  settled(): Promise<void>;
  /** The latest events in the order they were raised, as "window 1 show" or "application will-quit". */
  readonly journal: readonly string[];
  clearJournal(): void;
  /** Carries out what a menu item of the system's own stands for. */
  perform(command: StandardCommand): void;
  /** Called after every change that can be seen. */
  onChange(listener: () => void): () => void;
  /** Called once, when the process would end. */
  onEnd(listener: (exitCode: number) => void): void;
  /** Called with each address that the application opens in the system browser. */
  onAddressOpened(listener: (address: string) => void): void;
  /** Pages show there from now on; call it before there are any. */
  showPagesWith(renderer: PageRenderer): void;
}

const JOURNAL_LENGTH = 2000;
const RELEASES: Readonly<Record<string, string>> = { darwin: '25.1.0', win32: '10.0.26100', linux: '6.12.0' };
const CRASH_EXIT_CODE = 134;
const EDITS: readonly StandardCommand[] = ['undo', 'redo', 'cut', 'copy', 'paste', 'select-all'];
const isEdit = (command: StandardCommand): command is EditCommand => EDITS.includes(command);

export function createSimulatedDesktop(options: SimulatedDesktopOptions = {}): SimulatedDesktop {
  const identity = completeIdentity(options.identity);
  const turns = new Turns();
  // A set, so a function registered twice runs once per change and one removal ends it. The two
  // lists below keep duplicates and offer no removal.
  const changeListeners = new Set<() => void>();
  const endListeners: ((exitCode: number) => void)[] = [];
  const addressListeners: ((address: string) => void)[] = [];
  let journal: string[] = [];
  // showPagesWith replaces this, so the windows get a function that reads the variable and not the
  // renderer itself.
  let renderer = blankPages(turns);

  const changed = () => {
    // Listeners run at once and in the order they were added; one that throws keeps the later ones
    // from running.
    for (const listener of changeListeners) listener();
  };
  // Curried by source: observe('screens') gives a part its own observer, which puts that word
  // before the event name. Windows and menus receive the outer function and name their sources
  // themselves.
  const observe =
    (source: string): EventObserver =>
    (name) => {
      journal.push(`${source} ${name}`);
      // Cut to the latest half and not by a single entry, so the copying is rare: entry 2001
      // leaves the last 1000, and the next cut comes 1001 entries later.
      if (journal.length > JOURNAL_LENGTH) journal = journal.slice(-JOURNAL_LENGTH / 2);
    };

  const screens = new SimulatedScreens(
    identity.system,
    options.displays,
    observe('screens'),
    () => {
      // Windows move first, so that change listeners find them already arranged for the new
      // displays.
      windows.rearrange();
      changed();
    },
    (point) => windows.haveMouseAt(point),
  );
  // The type is written out because the initialisers of application and windows refer to each
  // other, which leaves the compiler nothing to infer from.
  const application: SimulatedApplication = new SimulatedApplication({
    system: identity.system,
    start: options.start ?? 'ready',
    executable: identity.executable,
    turns,
    observe: observe('application'),
    windows: () => windows.all(),
    isHidden: () => windows.isApplicationHidden,
    setHidden: (on) => windows.setApplicationHidden(on),
    onChange: changed,
    onEnd: (exitCode) => {
      for (const listener of endListeners) listener(exitCode);
    },
  });
  const windows: SimulatedWindows = new SimulatedWindows({
    system: identity.system,
    screens,
    isFilled: (display) => films.displays().includes(display),
    renderer: () => renderer,
    observe,
    assertReady: () => {
      if (!application.isReady) throw new Error('Windows can be created only when the application is ready.');
    },
    onPageCreated: (page) => application.announcePage(page),
    onWindowCreated: (window) => application.announceWindow(window),
    onCloseRefused: () => application.closeRefused(),
    onAllClosed: () => application.allWindowsClosed(),
    onActive: () => application.becomeActive(),
    onChange: changed,
  });

  // Without a focused window the edit, minimize and close commands do nothing. Hiding goes to the
  // application and raising to the whole stack, whatever has the focus.
  const perform = (command: StandardCommand): void => {
    const focused = windows.focused();
    if (isEdit(command)) focused?.page.edit(command);
    else if (command === 'minimize') focused?.minimize();
    else if (command === 'close-window') focused?.close();
    else if (command === 'hide') application.hide();
    else if (command === 'bring-all-to-front') for (const window of windows.stack()) windows.raise(window);
    else if (command === 'about') {
      // An undefined version leaves the detail undefined too, instead of showing "Version
      // undefined".
      const detail = identity.version && `Version ${identity.version}`;
      void menus.showMessage({ kind: 'info', message: 'Brisquel', detail, buttons: ['OK'] });
    }
    // "hide-others" and "show-all" speak of other programs, and there are none.
  };
  const menus: SimulatedMenus = new SimulatedMenus({
    observe,
    perform,
    cursor: () => screens.cursor(),
    onChange: changed,
  });
  const messages = new SimulatedMessages();
  const films = new SimulatedFilms(() => screens.all(), changed);
  const programs = new SimulatedPrograms(turns);
  const onChange = (listener: () => void) => {
    changeListeners.add(listener);
    return () => changeListeners.delete(listener);
  };
  // What gets registered is the function made by turns.gathered, not the look itself, so watching
  // is ended with the function that watch returns.
  const view: ProgramView = { windows, films, watch: (look) => onChange(turns.gathered(look)) };
  programs.standIn('osascript', scriptingHost(view));
  programs.standIn('BrisquelWallpaper.exe', wallpaperHelper(view, screens));

  return {
    identity,
    folders: completeFolders(options.folders),
    application,
    windows,
    messages,
    screens,
    menus,
    power: new SimulatedPower(observe('power')),
    appearance: new SimulatedAppearance(
      { dark: false, reducedMotion: false, ...options.appearance },
      observe('appearance'),
      changed,
    ),
    system: new SimulatedSystem((address) => {
      for (const listener of addressListeners) listener(address);
    }),
    programs,
    secureStorage: new SimulatedSecureStorage(() => application.isReady, options.storageKey),
    network: new SimulatedNetwork(),
    schemes: new SimulatedSchemes(() => application.isReady),
    updates: new SimulatedUpdates({
      observe: observe('updates'),
      currentVersion: identity.version,
      quitForUpdate: () => application.quitForUpdate(),
    }),
    crashReports: new SimulatedCrashReports(() => application.exit(CRASH_EXIT_CODE)),
    clock: new SimulatedClock(changed),
    films,

    pageOf: (shown) => pageSide(pageShownBy(shown), messages),
    settled: () => turns.settled(),
    // A getter, because trimming and clearing put a new array in the variable. An array read
    // earlier keeps growing until then and stays as it is afterwards.
    get journal() {
      return journal;
    },
    clearJournal: () => {
      journal = [];
    },
    perform,
    onChange,
    onEnd: (listener) => endListeners.push(listener),
    onAddressOpened: (listener) => addressListeners.push(listener),
    showPagesWith: (next) => {
      renderer = next;
    },
  };
}

/**
 * Accepts a window or its page and gives the simulated page. A window of another implementation
 * isn't unwrapped, so it fails the second check and throws just as a foreign page does.
 */
function pageShownBy(shown: DesktopWindow | PageContents): SimulatedPage {
  const page = shown instanceof SimulatedWindow ? shown.page : shown;
  if (!(page instanceof SimulatedPage)) throw new TypeError('The page is not shown on this desktop.');
  return page;
}

/** Set members of `identity` win; the rest fits the system that is played. */
function completeIdentity(identity: Partial<Identity> = {}): Identity {
  // Settled first, since architecture and release depend on it: darwin gives arm64 and 25.1.0, no
  // identity at all gives x64 and 6.12.0. A system that the table doesn't hold gets release 1.0.0.
  const system = identity.system ?? 'linux';
  return {
    system,
    architecture: system === 'darwin' ? 'arm64' : 'x64',
    release: RELEASES[system] ?? '1.0.0',
    version: '1.3.1',
    runtimeVersion: process.versions.node,
    isPackaged: false,
    isDevelopmentRuntime: false,
    executable: process.execPath,
    arguments: [process.execPath],
    locale: 'en-US',
    ...identity,
  };
}

function completeFolders(folders: Partial<Folders> = {}): Folders {
  // Nothing is there: a test that writes files names a folder of its own.
  const nowhere = join('/', 'simulated-desktop');
  // The spread comes last, so a folder from the caller replaces its own default alone: naming
  // userData leaves the other three under nowhere.
  return {
    userData: join(nowhere, 'user-data'),
    resources: join(nowhere, 'resources'),
    mainCode: join(nowhere, 'app', 'main'),
    home: join(nowhere, 'home'),
    ...folders,
  };
}
