/**
 * All that Brisquel asks of a desktop. Hosts implement it without decisions of their own;
 * files, hashes, zip and plain HTTP stay plain Node.
 */

export type Unsubscribe = () => void;

type Listeners<Events> = { [Name in keyof Events]: (...args: never[]) => void };

export interface EventSource<Events extends Listeners<Events>> {
  on<Name extends keyof Events>(name: Name, listener: Events[Name]): Unsubscribe;
}

/** An event whose usual consequence a listener can call off. */
export interface Preventable {
  preventDefault(): void;
}

export interface Point {
  readonly x: number;
  readonly y: number;
}

export interface Rectangle extends Point {
  readonly width: number;
  readonly height: number;
}

export interface Platform {
  readonly identity: Identity;
  readonly folders: Folders;
  readonly application: Application;
  readonly windows: Windows;
  readonly messages: MessageHub;
  readonly screens: Screens;
  readonly menus: Menus;
  readonly power: Power;
  readonly appearance: Appearance;
  readonly system: SystemServices;
  readonly programs: Programs;
  readonly secureStorage: SecureStorageService;
  readonly network: WebNetwork;
  readonly schemes: PrivateSchemes;
  readonly updates: UpdateClient;
  readonly crashReports: CrashClient;
  readonly clock: Clock;
}

/** What machine and which build this is. Everything that branches on the system reads it here. */
export interface Identity {
  readonly system: 'darwin' | 'win32' | 'linux' | (string & {});
  readonly architecture: string;
  /** Kernel release, for example "10.0.22631" on Windows 11. */
  readonly release: string;
  /** Version of the application, or "" when the runtime reports none. */
  readonly version: string;
  readonly runtimeVersion: string;
  readonly isPackaged: boolean;
  /** The runtime was started with a script path, as on a developer's machine. */
  readonly isDevelopmentRuntime: boolean;
  readonly executable: string;
  readonly arguments: readonly string[];
  /** Language tag of the system, for example "de-DE"; valid once the application is ready. */
  readonly locale: string;
}

export interface Folders {
  readonly userData: string;
  readonly resources: string;
  /** Folder of the main code; the page documents lie in `renderer` beside it. */
  readonly mainCode: string;
  readonly home: string;
}

export interface ApplicationEvents {
  activate: () => void;
  /** macOS: the user has turned to the program, by its icon, the switcher or one of its windows. */
  'became-active': () => void;
  'open-url': (event: Preventable, address: string) => void;
  'second-instance': (args: readonly string[]) => void;
  'all-windows-closed': () => void;
  'before-quit-for-update': () => void;
  /** Prevented, the application goes on; quit again when ready. */
  'before-quit': (event: Preventable) => void;
  'will-quit': (event: Preventable) => void;
  quit: (exitCode: number) => void;
  'window-created': (window: DesktopWindow) => void;
  'page-created': (page: PageContents) => void;
  'child-process-gone': (details: ProcessGone) => void;
}

export interface ProcessGone {
  readonly type?: string;
  readonly reason: string;
  readonly exitCode: number;
  readonly serviceName?: string;
}

export interface Application extends EventSource<ApplicationEvents> {
  whenReady(): Promise<void>;
  readonly isReady: boolean;
  /** False: another instance runs and is told of this one's arguments. */
  takeInstanceLock(): boolean;
  quit(): void;
  /** Ends the process at once, without quit events. */
  exit(code: number): void;
  /** The program starts once more as soon as this process has ended; `args` are those of a `second-instance`. */
  startAfterEnd(args: readonly string[]): void;
  /** macOS: its user has hidden the whole program. What shows now can be seen only after that. */
  readonly isHidden: boolean;
  /** macOS: brings back all windows that were hidden with the program. The keyboard stays where it is. */
  reveal(): void;
  /** Windows: groups the application's windows and notifications. */
  setApplicationId(id: string): void;
  /** Shown in the dock or the task switcher where the system takes it from the running process. */
  setIcon(file: string): void;
  handleScheme(
    scheme: string,
    command?: { readonly executable: string; readonly arguments: readonly string[] },
  ): boolean;
  readonly loginItem: { isOpenAtLogin(): boolean; setOpenAtLogin(open: boolean): void };
}

export interface CaptionOverlay {
  readonly color: string;
  readonly symbolColor: string;
  readonly height: number;
}

/** Missing members mean the system's usual window: shown, framed, resizable, focusable, centred. */
export interface WindowOptions {
  readonly width: number;
  readonly height: number;
  readonly x?: number;
  readonly y?: number;
  readonly minWidth?: number;
  readonly minHeight?: number;
  readonly center?: boolean;
  readonly show?: boolean;
  /** Without one, lists of windows and screen readers know it by the program's name. */
  readonly title?: string;
  readonly icon?: string;
  /** Path of the script that gives the page its bridge. */
  readonly bridgeScript?: string;
  /** A background page keeps its timers and frames at full pace. */
  readonly keepsPaceInBackground?: boolean;
  readonly frame?: boolean;
  readonly titleBar?: 'normal' | 'hidden' | 'buttons-on-hover';
  /** Not over a transparent window on Linux. */
  readonly captionOverlay?: CaptionOverlay;
  /** macOS: place of the close, minimise and zoom buttons. */
  readonly buttonPosition?: Point;
  readonly transparent?: boolean;
  readonly backgroundColor?: string;
  /** macOS: translucent material behind the page. */
  readonly vibrancy?: 'hud';
  /** macOS: the material looks active also while the window isn't focused. */
  readonly vibrancyStaysActive?: boolean;
  /** Windows 11: backdrop behind the page. */
  readonly backdrop?: 'acrylic';
  readonly shadow?: boolean;
  readonly roundedCorners?: boolean;
  readonly resizable?: boolean;
  readonly movable?: boolean;
  readonly minimizable?: boolean;
  readonly maximizable?: boolean;
  readonly fullScreenable?: boolean;
  readonly focusable?: boolean;
  /** macOS: a press reaches the page also while the window isn't focused. */
  readonly takesFirstPress?: boolean;
  readonly alwaysOnTop?: boolean;
  /** Linux lists every window that can have the keyboard. */
  readonly inTaskbar?: boolean;
  readonly mayExceedScreen?: boolean;
  readonly menuBarHidden?: boolean;
  /**
   * macOS: a window of the desktop lies behind the icons. An overlay may stand over full-screen programs, and has the
   * keyboard without making the application the active one.
   */
  readonly kind?: 'desktop' | 'overlay';
}

export interface WindowEvents {
  'ready-to-show': () => void;
  show: () => void;
  hide: () => void;
  focus: () => void;
  blur: () => void;
  minimize: () => void;
  restore: () => void;
  'will-resize': (event: Preventable, bounds: Rectangle) => void;
  resize: () => void;
  /** macOS and Windows: the user has let the edge go. */
  resized: () => void;
  move: () => void;
  'enter-full-screen': () => void;
  'leave-full-screen': () => void;
  /** Prevented, the window stays. */
  close: (event: Preventable) => void;
  closed: () => void;
}

export type WindowLevel = 'normal' | 'floating' | 'screen-saver';

export interface DesktopWindow {
  readonly id: number;
  readonly page: PageContents;
  readonly isDestroyed: boolean;
  readonly isVisible: boolean;
  /** Also while it is minimised, or hidden with the whole program. */
  readonly isShown: boolean;
  readonly isFocused: boolean;
  /** Whether it may have the keyboard; Linux can't tell. */
  readonly isFocusable: boolean;
  readonly isMinimized: boolean;
  readonly isMaximized: boolean;
  readonly isFullScreen: boolean;
  readonly isAlwaysOnTop: boolean;
  /** `first` puts the listener ahead of those that are there. */
  on<Name extends keyof WindowEvents>(
    name: Name,
    listener: WindowEvents[Name],
    options?: { readonly first?: boolean },
  ): Unsubscribe;

  show(): void;
  showInactive(): void;
  hide(): void;
  focus(): void;
  blur(): void;
  moveToTop(): void;
  minimize(): void;
  restore(): void;
  close(): void;
  destroy(): void;

  /** Without animation; in whole pixels, like all bounds on a desktop, whatever the scale of the display. */
  setBounds(bounds: Rectangle): void;
  getBounds(): Rectangle;
  getContentBounds(): Rectangle;
  /** For the user's hand; a window that is smaller stays as it is. */
  setMinimumSize(width: number, height: number): void;
  /** For the user's hand; macOS holds the window to it in full screen, too. 0 frees the shape. */
  setAspectRatio(ratio: number): void;
  /** Linux refuses it to a window that can't change its size. */
  setFullScreen(on: boolean): void;
  setResizable(on: boolean): void;
  setFocusable(on: boolean): void;
  setTitle(title: string): void;
  setBackgroundColor(color: string): void;
  setShadow(on: boolean): void;
  /** Where the system draws the caption buttons over the page; elsewhere nothing happens. */
  setCaptionOverlay(overlay: CaptionOverlay): void;
  /** macOS: shows or hides the close, minimise and zoom buttons. */
  setButtonsVisible(on: boolean): void;
  /** `offset` (macOS) moves the window within its level. */
  setAlwaysOnTop(on: boolean, level?: WindowLevel, offset?: number): void;
  setOnAllWorkspaces(on: boolean, options?: { readonly overFullScreen?: boolean }): void;
  /** macOS: keeps the window out of the overview of all windows. */
  setHiddenInOverview(on: boolean): void;
  /** Lets mouse events pass to what lies below; `forward` still tells the page of moves. */
  setClickThrough(on: boolean, options?: { readonly forward?: boolean }): void;
  /** Linux: outside the areas there is nothing of the window, neither for eyes nor for the mouse. null: it is whole. */
  setShape(areas: readonly Rectangle[] | null): void;
  /** The system's own handle of the window, 8 or 4 bytes. */
  getNativeHandle(): Uint8Array;
  /** Puts a page with storage and rules of its own into the window. */
  attachView(options: EmbeddedViewOptions): EmbeddedView;
}

export interface EmbeddedViewOptions {
  readonly bridgeScript: string;
  /** Name of a storage that lives in memory only. */
  readonly storage: string;
  readonly backgroundColor: string;
  readonly bounds: Rectangle;
}

/** A guarded page inside a window: no permissions, no downloads, no new windows. */
export interface EmbeddedView {
  readonly page: PageContents;
  setBounds(bounds: Rectangle): void;
  setVisible(on: boolean): void;
  close(): void;
}

export interface PageEvents {
  'load-started': () => void;
  'document-ready': () => void;
  'load-finished': () => void;
  'load-failed': (failure: LoadFailure) => void;
  /** Nothing is on its way any more, whatever became of it. */
  'load-stopped': () => void;
  /** The main frame is to move to another document; it may yet be refused. Not for changes of the fragment. */
  'navigation-started': (address: string) => void;
  /** The page itself wants its main frame to go elsewhere, redirects included. */
  'will-navigate': (event: Preventable, address: string) => void;
  /** A frame inside the page wants to go elsewhere by itself. */
  'will-navigate-frame': (event: Preventable, address: string) => void;
  'will-embed-view': (event: Preventable) => void;
  /** Never opens; the address is handed over. */
  'new-window-refused': (address: string) => void;
  /** Before the page sees it. Keys that compose a word belong to the system's input method. */
  'key-down': (event: Preventable, key: { readonly key: string; readonly isRepeat: boolean }) => void;
  'context-menu': (at: Point) => void;
  gone: (details: ProcessGone) => void;
  destroyed: () => void;
}

export interface LoadFailure {
  readonly code: number;
  readonly description: string;
  readonly address: string;
  readonly isMainFrame: boolean;
}

export interface PageContents extends EventSource<PageEvents> {
  readonly id: number;
  readonly address: string;
  readonly isDestroyed: boolean;
  /** Still true when a failed load is told of. */
  readonly isLoading: boolean;
  /** False for an embedded view with a storage of its own. */
  readonly usesSharedStorage: boolean;
  /** Fails when the main frame can't be loaded. */
  load(address: string): Promise<void>;
  reload(): void;
  /** Gives the page the keys of its window. */
  focus(): void;
  send(channel: string, ...args: readonly unknown[]): void;
  /** Resolves once the page's script has had a turn; never while it hangs. */
  answer(): Promise<void>;
  /** Tells the page of a cursor that passes over it, where the desktop doesn't. */
  passCursor(at: Point): void;
  toggleDeveloperTools(): void;
  /** Raises an error in the page that nobody catches, to test its reports. */
  throwError(message: string): void;
  inspect(at: Point): void;
}

export interface Windows {
  create(options: WindowOptions): DesktopWindow;
  all(): readonly DesktopWindow[];
  focused(): DesktopWindow | null;
  byId(id: number): DesktopWindow | null;
  /** The window that shows the page, also for a view inside it. */
  byPage(page: PageContents): DesktopWindow | null;
  /** Asked for everything that needs the user's leave (the web's names, "clipboard-read"); without a rule all is refused. */
  setPermissionRule(rule: (pageAddress: string, permission: string) => boolean): void;
}

export interface MessageSender {
  readonly page: PageContents;
  readonly isMainFrame: boolean;
  /** Address of the sending frame, or "" when the frame is gone. */
  readonly frameAddress: string;
}

/** Raw messages. Only `main/core/messages.ts` registers here: it puts the sender check in front. */
export interface MessageHub {
  /** One handler a channel; what it throws reaches the page as the call's failure. */
  handle(channel: string, handler: (sender: MessageSender, ...args: unknown[]) => unknown): Unsubscribe;
  listen(channel: string, listener: (sender: MessageSender, ...args: unknown[]) => void): Unsubscribe;
  /** The page waits for the answer: the responder must never wait for a page. */
  respond(channel: string, responder: (sender: MessageSender, ...args: unknown[]) => unknown): Unsubscribe;
}

export interface Display {
  readonly id: number;
  readonly label: string;
  readonly bounds: Rectangle;
  readonly workArea: Rectangle;
  readonly scaleFactor: number;
  readonly refreshRate: number;
  readonly isBuiltIn: boolean;
}

export interface ScreenEvents {
  'display-added': (display: Display) => void;
  'display-removed': (display: Display) => void;
  'display-changed': (display: Display) => void;
}

export interface Screens extends EventSource<ScreenEvents> {
  all(): readonly Display[];
  primary(): Display;
  nearest(point: Point): Display;
  /** The display that shows most of the rectangle. */
  matching(bounds: Rectangle): Display;
  cursor(): Point;
  /** Logical to physical pixels on the display nearest the rectangle, in whole numbers. */
  toPhysical(bounds: Rectangle): Rectangle;
}

/** Commands that the system itself carries out. */
export type StandardCommand =
  | 'about'
  | 'hide'
  | 'hide-others'
  | 'show-all'
  | 'undo'
  | 'redo'
  | 'cut'
  | 'copy'
  | 'paste'
  | 'select-all'
  | 'minimize'
  | 'close-window'
  | 'bring-all-to-front';

interface MenuLabel {
  readonly label: string;
  readonly enabled?: boolean;
  /** For example "Command+W", "Control+Shift+I" or "F11". */
  readonly accelerator?: string;
  /** False: the accelerator is shown and does nothing. */
  readonly listensToAccelerator?: boolean;
}

export type MenuItem =
  | { readonly kind: 'separator' }
  | (MenuLabel & { readonly kind: 'item'; readonly run?: () => void })
  | (MenuLabel & { readonly kind: 'checkbox' | 'radio'; readonly checked: boolean; readonly run?: () => void })
  | (MenuLabel & { readonly kind: 'command'; readonly command: StandardCommand })
  | (MenuLabel & {
      readonly kind: 'submenu';
      readonly items: readonly MenuItem[];
      /** macOS: what the system adds to the menu by itself. */
      readonly purpose?: 'window' | 'help' | 'services';
    });

export interface MessageBoxOptions {
  readonly kind: 'info' | 'warning' | 'error' | 'question';
  readonly title?: string;
  readonly message: string;
  readonly detail?: string;
  readonly buttons: readonly string[];
  readonly defaultButton?: number;
  /** The button that Escape and closing the box stand for. */
  readonly cancelButton?: number;
  /** Absent: a free-standing box. */
  readonly owner?: DesktopWindow;
}

export interface TrayEvents {
  click: () => void;
  'secondary-click': () => void;
}

export interface TrayIcon extends EventSource<TrayEvents> {
  /** On macOS a template image: black with alpha, coloured by the system. */
  setIcon(file: string): void;
  popUp(items: readonly MenuItem[]): void;
  destroy(): void;
}

export interface Menus {
  /** null: no application menu. */
  setApplicationMenu(items: readonly MenuItem[] | null): void;
  /** Resolves when the menu has closed. The picked item's `run` may be called after that, within a turn. */
  popUp(items: readonly MenuItem[], options: { readonly window: DesktopWindow; readonly at?: Point }): Promise<void>;
  /** Resolves with the index of the pressed button. */
  showMessage(options: MessageBoxOptions): Promise<number>;
  createTray(options: { readonly icon: string; readonly tooltip: string }): TrayIcon;
}

export interface PowerEvents {
  suspend: () => void;
  resume: () => void;
  lock: () => void;
  unlock: () => void;
  /** macOS: another user's session comes to the front, and goes again. */
  'user-inactive': () => void;
  'user-active': () => void;
  /** The user logs out, or the machine stops. Windows then ends programs without any quit event. */
  shutdown: () => void;
}

export interface Power extends EventSource<PowerEvents> {
  /** How long nobody has touched the machine; null where the system doesn't tell, which means neither. */
  idleSeconds(): number | null;
}

export interface Appearance extends EventSource<{ changed: () => void }> {
  prefersDark(): boolean;
  prefersReducedMotion(): boolean;
}

export interface SystemServices {
  /** Opens a web address in the system browser. */
  openAddress(address: string): Promise<void>;
  /** Opens a file with its default application. Resolves with the failure's text, or "". */
  openFile(path: string): Promise<string>;
  /** Hears a key wherever the keyboard is, and keeps it from all programs; another one may have taken it before. */
  holdKey(key: 'Escape', listener: () => void): Unsubscribe;
}

export interface ProgramEvents {
  /** As it arrives, cut anywhere but within a character. */
  output: (text: string) => void;
  'error-output': (text: string) => void;
  'start-failed': (error: Error) => void;
  /** What was written last may not have arrived. */
  'input-failed': (error: Error) => void;
  /** After the last of its output, and only if it had started; null when a signal ended it. */
  ended: (exitCode: number | null) => void;
}

/** Events come only after the turn in which it was started. */
export interface RunningProgram extends EventSource<ProgramEvents> {
  write(text: string): void;
  endInput(): void;
  kill(): void;
}

/** Programs of the system, or shipped with the application, that speak by their input and output. */
export interface Programs {
  /** Without a shell, and without a window for its console. */
  start(path: string, args: readonly string[]): RunningProgram;
}

export interface SecureStorageService {
  /** False also where the system would only encrypt with a key that anybody knows. */
  isAvailable(): Promise<boolean>;
  encrypt(text: string): Promise<Uint8Array>;
  decrypt(bytes: Uint8Array): Promise<string>;
}

export interface WebRequest {
  readonly address: string;
  readonly method?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string | Uint8Array;
  readonly signal?: AbortSignal;
}

export interface WebResponse {
  readonly status: number;
  /** Names in lower case. */
  readonly headers: Readonly<Record<string, string>>;
  readonly body: AsyncIterable<Uint8Array>;
}

/** The web engine's network stack, which follows the system's proxy settings. */
export interface WebNetwork {
  /** Redirects are answered as they come: status 3xx with `location`. */
  request(request: WebRequest): Promise<WebResponse>;
  reloadProxySettings(): Promise<void>;
  clearHostCache(): Promise<void>;
}

export interface SchemeRequest {
  readonly address: string;
  readonly method: string;
  readonly headers: Readonly<Record<string, string>>;
}

export interface SchemeResponse {
  readonly status: number;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: Uint8Array | string | null;
}

export interface PrivateSchemes {
  /** Before the application is ready: a standard, secure scheme whose answers may stream. */
  declare(scheme: string): void;
  serve(scheme: string, answer: (request: SchemeRequest) => Promise<SchemeResponse>): void;
}

export interface UpdateInfo {
  readonly version: string;
  readonly releaseNotes?: unknown;
  readonly releaseNotesByLocale?: unknown;
  readonly minimumVersion?: unknown;
}

export interface UpdateEvents {
  available: (info: UpdateInfo) => void;
  'not-available': (info: UpdateInfo) => void;
  progress: (progress: { readonly percent: number; readonly transferred: number; readonly total: number }) => void;
  downloaded: (info: UpdateInfo) => void;
  error: (error: Error) => void;
}

export interface UpdateLog {
  info(message: string): void;
  warn(message: string): void;
  error(message: string): void;
}

/** Downloads by itself what a check finds, and installs it when the application quits. */
export interface UpdateClient extends EventSource<UpdateEvents> {
  /** Where the client tells what it does. */
  logTo(log: UpdateLog): void;
  /** Fails when the server falls silent, and so does the download that follows. */
  check(): Promise<UpdateInfo | null>;
  quitAndInstall(): void;
}

export interface CrashBreadcrumb {
  category?: string;
  message?: string;
  data?: Record<string, unknown>;
  [more: string]: unknown;
}

export interface CrashEvent {
  [more: string]: unknown;
}

export interface CrashClientOptions {
  readonly endpoint: string;
  readonly release: string;
  readonly environment: string;
  /** What it returns is sent; null drops the event. */
  readonly beforeSend: (event: CrashEvent) => CrashEvent | null;
  readonly beforeBreadcrumb: (breadcrumb: CrashBreadcrumb) => CrashBreadcrumb | null;
}

export interface CrashClient {
  start(options: CrashClientOptions): void;
  captureException(
    error: unknown,
    context?: {
      readonly level?: string;
      readonly tags?: Record<string, string>;
      readonly extra?: Record<string, unknown>;
    },
  ): void;
  setUser(id: string | null): void;
  /** Ends the process the hard way, to test the reports of native crashes. */
  crash(): void;
}

export interface Clock {
  /** Wall clock, milliseconds since the epoch. */
  now(): number;
  /** Milliseconds that only ever grow, whatever happens to the wall clock. */
  monotonic(): number;
}

let current: Platform | null = null;

/** Called once by the host's entry, and by tests for each simulated desktop. */
export function installPlatform(host: Platform): void {
  current = host;
}

function installed(): Platform {
  if (!current) throw new Error('No desktop is installed yet.');
  return current;
}

/** Everything but the raw messages, so that no handler is registered without the sender check in front. */
export const platform = (): Omit<Platform, 'messages'> => installed();

/** For `main/core/messages.ts` alone. */
export const messageHub = (): MessageHub => installed().messages;
