import type {
  CaptionOverlay,
  DesktopWindow,
  Display,
  EmbeddedView,
  EmbeddedViewOptions,
  Rectangle,
  Unsubscribe,
  WindowEvents,
  WindowLevel,
  WindowOptions,
} from '../../platform';
import { wholePixels } from '../../wholePixels';
import { EventHub, type EventObserver, Prevention } from './eventHub';
import type { SimulatedPage } from './page';
import { type Edge, resizedBounds } from './userResize';
import { windowParts } from './windowParts';

/** What a window needs of the desktop it stands on. */
export interface WindowRoom {
  readonly system: string;
  readonly observe: EventObserver;
  displayOf(bounds: Rectangle): Display;
  fullScreenSwitchMs(): number;
  focus(window: SimulatedWindow): void;
  /** Takes the keyboard from whoever has it. */
  dropFocus(): void;
  /** Gives the keyboard to whoever comes after the window. */
  passFocus(from: SimulatedWindow): void;
  hasFocus(window: SimulatedWindow): boolean;
  /** macOS: the whole application is hidden, until its user turns to it again. */
  isApplicationHidden(): boolean;
  revealApplication(): void;
  raise(window: SimulatedWindow): void;
  createPage(options: { readonly bridgeScript: string; readonly storage: string }): SimulatedPage;
  mayUnload(page: SimulatedPage): Promise<boolean>;
  closeRefused(): void;
  /** The window is no longer one of the desktop's. */
  remove(window: SimulatedWindow): void;
  /** Everybody has been told that it is gone. */
  closed(): void;
  changed(): void;
}

export interface SimulatedView extends EmbeddedView {
  readonly page: SimulatedPage;
  readonly bounds: Rectangle;
  readonly isVisible: boolean;
  readonly backgroundColor: string;
}

export type ClickThrough = 'off' | 'on' | 'on, moves forwarded';

/** Heights of the levels above the desktop; an offset moves a window between them. */
const LEVELS: Readonly<Record<WindowLevel, number>> = { normal: 0, floating: 3, 'screen-saver': 1000 };
/** Where macOS draws the desktop picture. */
const GROUND_LEVEL = -2147483623;

export class SimulatedWindow implements DesktopWindow {
  readonly id: number;
  readonly page: SimulatedPage;
  readonly views: SimulatedView[] = [];
  readonly #room: WindowRoom;
  readonly #events: EventHub<WindowEvents>;
  #options: WindowOptions;
  #bounds: Rectangle;
  #boundsBeforeFullScreen: Rectangle | null = null;
  #boundsBeforeZoom: Rectangle | null = null;
  #isDestroyed = false;
  #isClosing = false;
  #isShown = false;
  /** Until it is shown for the first time, its page is told that it can be seen: it has a first frame to draw. */
  wasShown = false;
  #isMinimized = false;
  /** Windows puts a hidden window on the screen then. */
  #isOnlyRestored = false;
  #isFullScreen = false;
  #wantsFullScreen = false;
  #isSwitching = false;
  #isPulled = false;
  #levelNumber: number;
  level: WindowLevel = 'normal';
  aspectRatio = 0;
  clickThrough: ClickThrough = 'off';
  /** Linux: all that is there of the window. */
  shape: readonly Rectangle[] | null = null;
  areButtonsVisible = true;
  isOnAllWorkspaces = false;
  isOverFullScreen = false;
  isHiddenInOverview = false;
  /** The system chose the place, and nobody has moved the window since. */
  isCentred: boolean;

  constructor(id: number, page: SimulatedPage, options: WindowOptions, bounds: Rectangle, room: WindowRoom) {
    this.id = id;
    this.page = page;
    this.#options = options;
    this.#room = room;
    this.#bounds = this.#belowMenuBar(wholePixels(bounds));
    this.#events = new EventHub(room.observe);
    this.#levelNumber = options.kind === 'desktop' && room.system === 'darwin' ? GROUND_LEVEL : 0;
    this.isCentred = options.x === undefined || options.y === undefined;
    if (options.alwaysOnTop) this.#takeLevel(true, 'floating', 0);
  }

  /** The options as they hold now. */
  get options(): WindowOptions {
    return this.#options;
  }

  get levelNumber(): number {
    return this.#levelNumber;
  }

  /** It lies on the desktop picture, beneath everything that people work with. */
  get isOnGround(): boolean {
    return this.#levelNumber <= GROUND_LEVEL;
  }

  get isDestroyed(): boolean {
    return this.#isDestroyed;
  }

  get isVisible(): boolean {
    return (this.#isShown || this.isDeaf) && !this.#isMinimized && !this.#room.isApplicationHidden();
  }

  /** It is on the screen without having been shown: nothing draws in it, and nothing reaches its page. */
  get isDeaf(): boolean {
    return this.#isOnlyRestored && !this.#isShown;
  }

  get isShown(): boolean {
    return this.#isShown;
  }

  get isFocused(): boolean {
    return this.#room.hasFocus(this);
  }

  get isMinimized(): boolean {
    return this.#isMinimized;
  }

  get isFullScreen(): boolean {
    // The runtime doesn't wait for the window managers of Linux.
    return this.#room.system === 'linux' ? this.#wantsFullScreen : this.#isFullScreen;
  }

  get fillsDisplay(): boolean {
    return this.#isFullScreen;
  }

  get isAlwaysOnTop(): boolean {
    return this.#options.alwaysOnTop ?? false;
  }

  get isFocusable(): boolean {
    return !this.#isDestroyed && this.#options.focusable !== false;
  }

  get canFocus(): boolean {
    return this.isVisible && this.isFocusable;
  }

  on<Name extends keyof WindowEvents>(
    name: Name,
    listener: WindowEvents[Name],
    options?: { readonly first?: boolean },
  ): Unsubscribe {
    return this.#events.on(name, listener, options);
  }

  show(): void {
    // An overlay shows without making the application the active one.
    if (this.#options.kind !== 'overlay') this.#room.revealApplication();
    this.showInactive();
    this.focus();
  }

  showInactive(): void {
    this.#assertAlive();
    this.#room.raise(this);
    if (this.#room.system === 'win32') this.#leaveTaskbar();
    if (this.#isShown) return;
    this.#isShown = true;
    this.wasShown = true;
    this.#room.changed();
    if (!this.#room.isApplicationHidden()) this.#events.emit('show');
  }

  hide(): void {
    this.#assertAlive();
    this.#isOnlyRestored = false;
    if (!this.#isShown) return;
    this.#isShown = false;
    // Windows leaves it with a window that nobody sees.
    const losesFocus = this.isFocused && this.#room.system !== 'win32';
    if (losesFocus) this.#room.dropFocus();
    if (!this.#room.isApplicationHidden()) this.#events.emit('hide');
    if (losesFocus) this.#room.passFocus(this);
    this.#room.changed();
  }

  focus(): void {
    this.#assertAlive();
    if (this.canFocus) this.#room.focus(this);
  }

  blur(): void {
    this.#assertAlive();
    if (!this.isFocused || !this.isVisible) return;
    this.#room.dropFocus();
    if (this.#room.system === 'win32') this.#room.passFocus(this);
  }

  moveToTop(): void {
    this.#assertAlive();
    this.#room.raise(this);
  }

  minimize(): void {
    this.#assertAlive();
    if (this.#isMinimized || this.#options.minimizable === false) return;
    this.#isMinimized = true;
    const hadFocus = this.isFocused;
    if (hadFocus) this.#room.dropFocus();
    this.#events.emit('minimize');
    if (hadFocus) this.#room.passFocus(this);
    this.#room.changed();
  }

  restore(): void {
    this.#assertAlive();
    if (!this.#leaveTaskbar()) return;
    this.#isOnlyRestored = this.#room.system === 'win32';
    this.focus();
  }

  close(): void {
    this.#assertAlive();
    if (this.#isClosing) return;
    const prevention = new Prevention();
    this.#events.emit('close', prevention.event);
    if (this.#isDestroyed) return;
    if (prevention.isPrevented) {
      this.#room.closeRefused();
      return;
    }
    this.#isClosing = true;
    void this.#room.mayUnload(this.page).then((mayClose) => {
      this.#isClosing = false;
      if (mayClose) this.destroy();
      else this.#room.closeRefused();
    });
  }

  destroy(): void {
    if (this.#isDestroyed) return;
    const hadFocus = this.isFocused;
    if (hadFocus) this.#room.dropFocus();
    this.#isDestroyed = true;
    this.#isShown = false;
    this.#room.remove(this);
    this.#events.emit('closed');
    for (const { page } of this.views) page.destroy();
    this.page.destroy();
    if (hadFocus) this.#room.passFocus(this);
    this.#room.closed();
  }

  setBounds(bounds: Rectangle): void {
    this.#assertAlive();
    this.isCentred = false;
    this.#applyBounds(bounds);
  }

  getBounds(): Rectangle {
    this.#assertAlive();
    return this.#bounds;
  }

  getContentBounds(): Rectangle {
    this.#assertAlive();
    const { x, y, width, height } = this.#bounds;
    const bar = this.#isFullScreen ? 0 : windowParts(this.#room.system, this.#options).titleBar;
    return { x, y: y + bar, width, height: height - bar };
  }

  setMinimumSize(minWidth: number, minHeight: number): void {
    this.#change({ minWidth, minHeight });
  }

  setAspectRatio(ratio: number): void {
    this.#assertAlive();
    this.aspectRatio = ratio;
  }

  setFullScreen(on: boolean): void {
    this.#assertAlive();
    if (this.#options.fullScreenable === false || this.#wantsFullScreen === on) return;
    // Window managers on Linux refuse it to a window that can't change its size.
    if (on && this.#room.system === 'linux' && this.#options.resizable === false) return;
    this.#wantsFullScreen = on;
    this.#switchFullScreen();
  }

  setResizable(on: boolean): void {
    this.#change({ resizable: on });
  }

  setFocusable(on: boolean): void {
    this.#change({ focusable: on });
  }

  setTitle(title: string): void {
    this.#change({ title });
  }

  setBackgroundColor(backgroundColor: string): void {
    this.#change({ backgroundColor });
  }

  setShadow(on: boolean): void {
    this.#change({ shadow: on });
  }

  setCaptionOverlay(captionOverlay: CaptionOverlay): void {
    this.#change(this.#room.system === 'darwin' ? {} : { captionOverlay });
  }

  setButtonsVisible(on: boolean): void {
    this.#assertAlive();
    this.areButtonsVisible = on;
    this.#room.changed();
  }

  setAlwaysOnTop(on: boolean, level: WindowLevel = 'floating', offset = 0): void {
    // Windows puts it before all others there, also where it is told the same again, or is to be on top no more.
    if (this.#room.system === 'win32' && (on || this.isAlwaysOnTop)) this.#room.raise(this);
    this.#takeLevel(on, level, offset);
  }

  setOnAllWorkspaces(on: boolean, { overFullScreen = false }: { readonly overFullScreen?: boolean } = {}): void {
    this.#assertAlive();
    this.isOnAllWorkspaces = on;
    this.isOverFullScreen = on && overFullScreen;
  }

  setHiddenInOverview(on: boolean): void {
    this.#assertAlive();
    this.isHiddenInOverview = on;
  }

  setClickThrough(on: boolean, { forward = false }: { readonly forward?: boolean } = {}): void {
    this.#assertAlive();
    // Linux can't tell a page of the moves that pass it.
    const isForwarding = forward && this.#room.system !== 'linux';
    this.clickThrough = on ? (isForwarding ? 'on, moves forwarded' : 'on') : 'off';
    this.#room.changed();
  }

  setShape(areas: readonly Rectangle[] | null): void {
    this.#assertAlive();
    if (this.#room.system !== 'linux') return;
    this.shape = areas?.map(wholePixels) ?? null;
    this.#room.changed();
  }

  getNativeHandle(): Uint8Array {
    this.#assertAlive();
    const handle = new Uint8Array(8);
    new DataView(handle.buffer).setBigUint64(0, BigInt(0x10000 + this.id), true);
    return handle;
  }

  attachView({ bridgeScript, storage, backgroundColor, bounds }: EmbeddedViewOptions): SimulatedView {
    this.#assertAlive();
    const page = this.#room.createPage({ bridgeScript, storage });
    const { views } = this;
    const { changed } = this.#room;
    const state = { bounds: wholePixels(bounds), isVisible: true };
    const view: SimulatedView = {
      page,
      backgroundColor,
      get bounds() {
        return state.bounds;
      },
      get isVisible() {
        return state.isVisible;
      },
      setBounds(next) {
        state.bounds = wholePixels(next);
        changed();
      },
      setVisible(on) {
        state.isVisible = on;
        changed();
      },
      close() {
        const index = views.indexOf(view);
        if (index >= 0) views.splice(index, 1);
        page.destroy();
        changed();
      },
    };
    views.push(view);
    changed();
    return view;
  }

  // What the system and its user do to the window.

  /** The page has drawn itself for the first time. */
  becomeReadyToShow(): void {
    this.#events.emit('ready-to-show');
  }

  receiveFocus(isFocused: boolean): void {
    this.#events.emit(isFocused ? 'focus' : 'blur');
  }

  /** Another program takes the window there, and shows it. */
  putOnGround(bounds: Rectangle): void {
    if (this.#isDestroyed) return;
    this.#levelNumber = GROUND_LEVEL;
    this.#applyBounds(bounds);
    this.showInactive();
  }

  /** The application as a whole was hidden or shown. */
  changeWithApplication(isVisible: boolean): void {
    this.#events.emit(isVisible ? 'show' : 'hide');
  }

  /** A click anywhere in the window. */
  press(): void {
    if (this.#isDestroyed) return;
    if (this.canFocus) this.focus();
    else this.#room.raise(this);
  }

  dragTo({ x, y }: { readonly x: number; readonly y: number }): void {
    if (this.#isDestroyed || this.#isFullScreen || this.#options.movable === false) return;
    this.setBounds({ ...this.#bounds, x, y });
  }

  /** The user pulls an edge: `delta` counts from the bounds at the start of the gesture. */
  dragEdge(start: Rectangle, edge: Edge, delta: { readonly x: number; readonly y: number }): void {
    if (this.#isDestroyed || this.#isFullScreen || this.#options.resizable === false) return;
    const { minWidth = 0, minHeight = 0 } = this.#options;
    const bounds = resizedBounds(start, edge, delta, { minWidth, minHeight, aspectRatio: this.aspectRatio });
    if (this.#room.system !== 'linux') {
      const prevention = new Prevention();
      this.#events.emit('will-resize', prevention.event, bounds);
      if (prevention.isPrevented || this.#isDestroyed) return;
    }
    this.#isPulled = true;
    this.setBounds(bounds);
  }

  /** The user lets go of whatever he pulled or dragged. */
  release(): void {
    const wasPulled = this.#isPulled;
    this.#isPulled = false;
    if (wasPulled && this.#room.system !== 'linux') this.#events.emit('resized');
  }

  /** The zoom button: full screen on macOS where the window may, else as large as the desktop allows. */
  zoom({ staysOnDesktop = false } = {}): void {
    if (this.#isDestroyed || this.#options.maximizable === false) return;
    if (this.#room.system === 'darwin' && this.#options.fullScreenable !== false && !staysOnDesktop) {
      this.setFullScreen(!this.#isFullScreen);
      return;
    }
    const before = this.#boundsBeforeZoom;
    this.#boundsBeforeZoom = before ? null : this.#bounds;
    this.#applyBounds(before ?? this.#filling(this.#room.displayOf(this.#bounds).workArea));
  }

  get isMaximized(): boolean {
    return this.#boundsBeforeZoom !== null;
  }

  /** The system puts the window elsewhere because its display changed. */
  relocate(bounds: Rectangle): void {
    this.#applyBounds(bounds);
  }

  #leaveTaskbar(): boolean {
    if (!this.#isMinimized) return false;
    this.#isMinimized = false;
    this.#room.changed();
    this.#events.emit('restore');
    return true;
  }

  #takeLevel(on: boolean, level: WindowLevel, offset: number): void {
    this.#change({ alwaysOnTop: on });
    this.level = on ? level : 'normal';
    this.#levelNumber = on ? LEVELS[level] + (this.#room.system === 'darwin' ? offset : 0) : 0;
  }

  #change(options: Partial<WindowOptions>): void {
    this.#assertAlive();
    this.#options = { ...this.#options, ...options };
    this.#room.changed();
  }

  /** Windows does it at once. Elsewhere one switch comes after the other: macOS even moves to a space of its own. */
  #switchFullScreen(): void {
    const on = this.#wantsFullScreen;
    if (this.#isDestroyed || this.#isSwitching || this.#isFullScreen === on) return;
    if (this.#room.system === 'win32') {
      this.#reachFullScreen(on);
      return;
    }
    const duration = this.#room.fullScreenSwitchMs();
    if (duration === Number.POSITIVE_INFINITY) return;
    this.#isSwitching = true;
    setTimeout(() => {
      this.#isSwitching = false;
      if (!this.#isDestroyed) this.#reachFullScreen(on);
      this.#switchFullScreen();
    }, duration);
  }

  #reachFullScreen(on: boolean): void {
    const before = this.#boundsBeforeFullScreen ?? this.#bounds;
    this.#isFullScreen = on;
    this.#boundsBeforeFullScreen = on ? before : null;
    const move = () => {
      const { bounds } = this.#room.displayOf(before);
      if (this.#room.system === 'darwin') {
        this.#events.emit('will-resize', new Prevention().event, on ? bounds : before);
      }
      this.#applyBounds(on ? this.#filling(bounds) : before);
    };
    const tell = () => this.#events.emit(on ? 'enter-full-screen' : 'leave-full-screen');
    // Elsewhere than on macOS the window hears of the switch before it moves.
    for (const step of this.#room.system === 'darwin' ? [move, tell] : [tell, move]) step();
  }

  /** macOS keeps a window's ratio there, too, and leaves bars beside it. */
  #filling(area: Rectangle): Rectangle {
    const ratio = this.aspectRatio;
    if (this.#room.system !== 'darwin' || ratio === 0) return area;
    const width = Math.min(area.width, area.height * ratio);
    const height = width / ratio;
    return { x: area.x + (area.width - width) / 2, y: area.y + (area.height - height) / 2, width, height };
  }

  /** macOS lets no window with a title bar reach behind its menu bar, and all have one but bare ones with sharp corners. */
  #belowMenuBar(bounds: Rectangle): Rectangle {
    const { frame, roundedCorners, mayExceedScreen } = this.#options;
    const isBare = frame === false && roundedCorners === false;
    if (this.#room.system !== 'darwin' || this.#isFullScreen || isBare || mayExceedScreen) return bounds;
    return { ...bounds, y: Math.max(bounds.y, this.#room.displayOf(bounds).workArea.y) };
  }

  #applyBounds(wanted: Rectangle): void {
    const before = this.#bounds;
    const next = this.#belowMenuBar(wholePixels(wanted));
    this.#bounds = next;
    this.#room.changed();
    if (before.x !== next.x || before.y !== next.y) this.#events.emit('move');
    if (before.width !== next.width || before.height !== next.height) this.#events.emit('resize');
  }

  #assertAlive(): void {
    if (this.#isDestroyed) throw new TypeError('Object has been destroyed');
  }
}
