import { containsPoint } from '../../../../shared/rectangles';
import type { Display, PageContents, Point, Rectangle, WindowOptions, Windows } from '../../platform';
import type { EventObserver } from './eventHub';
import { SimulatedPage } from './page';
import type { PageRenderer } from './pageRenderer';
import type { SimulatedScreens } from './screens';
import type { BrowserWindow } from './systemBrowser';
import { SimulatedWindow, type WindowRoom } from './window';

/** Whatever stands on the desktop: the application's windows, and pages in the system browser. */
export type Standing = SimulatedWindow | BrowserWindow;

export interface WindowsSetup {
  readonly system: string;
  readonly screens: SimulatedScreens;
  /** Another program fills the display. */
  readonly isFilled: (display: Display) => boolean;
  readonly renderer: () => PageRenderer;
  readonly observe: (source: string) => EventObserver;
  readonly assertReady: () => void;
  readonly onPageCreated: (page: SimulatedPage) => void;
  readonly onWindowCreated: (window: SimulatedWindow) => void;
  readonly onCloseRefused: () => void;
  readonly onAllClosed: () => void;
  /** The user has turned to the application. */
  readonly onActive: () => void;
  readonly onChange: () => void;
}

export class SimulatedWindows implements Windows {
  readonly #setup: WindowsSetup;
  readonly #room: WindowRoom;
  readonly #windows: SimulatedWindow[] = [];
  /** From back to front within each level. */
  #order: readonly Standing[] = [];
  #focused: Standing | null = null;
  /** Who has had the keyboard, the last one last; null stands for all programs that can't be seen here. */
  #visited: readonly (Standing | null)[] = [null];
  #isActive = false;
  #isHidden = false;
  #permissionRule: (pageAddress: string, permission: string) => boolean = () => false;
  #lastId = 0;
  #lastPageId = 0;
  /** macOS and Linux: how long a switch to full screen or back takes. One that takes for ever comes to nothing. */
  fullScreenSwitchMs = 0;

  constructor(setup: WindowsSetup) {
    this.#setup = setup;
    this.#room = {
      system: setup.system,
      observe: () => {},
      displayOf: (bounds) => setup.screens.matching(bounds),
      fullScreenSwitchMs: () => this.fullScreenSwitchMs,
      focus: (window) => this.focus(window),
      dropFocus: () => this.#give(null),
      passFocus: (from) => this.#focusNext(from),
      hasFocus: (window) => this.#focused === window,
      isApplicationHidden: () => this.#isHidden,
      revealApplication: () => this.setApplicationHidden(false),
      raise: (window) => this.raise(window),
      createPage: (options) => this.#createPage(options),
      mayUnload: (page) => setup.renderer().mayUnload(page),
      closeRefused: () => setup.onCloseRefused(),
      remove: (window) => {
        this.#windows.splice(this.#windows.indexOf(window), 1);
        this.#order = this.#order.filter((other) => other !== window);
        this.#visited = this.#visited.filter((other) => other !== window);
        setup.onChange();
      },
      closed: () => {
        if (this.#windows.length === 0) setup.onAllClosed();
      },
      changed: () => setup.onChange(),
    };
  }

  create(options: WindowOptions): SimulatedWindow {
    this.#setup.assertReady();
    this.#lastId += 1;
    const id = this.#lastId;
    let window: SimulatedWindow | null = null;
    let isReadyToShow = false;
    const page = this.#createPage({
      ...(options.bridgeScript !== undefined && { bridgeScript: options.bridgeScript }),
      onDrawn: () => {
        if (isReadyToShow) return;
        isReadyToShow = true;
        window?.becomeReadyToShow();
      },
    });
    window = new SimulatedWindow(id, page, options, this.#place(options), {
      ...this.#room,
      observe: this.#setup.observe(`window ${id}`),
    });
    this.#windows.push(window);
    this.#order = [...this.#order, window];
    this.#setup.onWindowCreated(window);
    this.#setup.onChange();
    if (options.show !== false) window.show();
    return window;
  }

  all(): readonly SimulatedWindow[] {
    return [...this.#windows];
  }

  focused(): SimulatedWindow | null {
    return this.#focused instanceof SimulatedWindow ? this.#focused : null;
  }

  byId(id: number): SimulatedWindow | null {
    return this.#windows.find((window) => window.id === id) ?? null;
  }

  byPage(page: PageContents): SimulatedWindow | null {
    const shows = (window: SimulatedWindow) => window.page === page || window.views.some((view) => view.page === page);
    return this.#windows.find(shows) ?? null;
  }

  setPermissionRule(rule: (pageAddress: string, permission: string) => boolean): void {
    this.#permissionRule = rule;
  }

  /** Whether a page may use what needs the user's leave. */
  permits(pageAddress: string, permission: string): boolean {
    return this.#permissionRule(pageAddress, permission);
  }

  /** All pages of the application, those of views included. */
  pages(): readonly SimulatedPage[] {
    return this.#windows.flatMap((window) => [window.page, ...window.views.map((view) => view.page)]);
  }

  /** The application's windows as they lie on each other, from back to front; hidden ones too. */
  stack(): readonly SimulatedWindow[] {
    return this.standing().filter((one) => one instanceof SimulatedWindow);
  }

  /** Everything on the desktop, from back to front. */
  standing(): readonly Standing[] {
    return [...this.#order].sort((one, other) => one.levelNumber - other.levelNumber);
  }

  /** Whether one of the application's windows gets the mouse there. */
  haveMouseAt({ x, y }: Point): boolean {
    const taking = this.standing().findLast((one) => {
      if (!(one instanceof SimulatedWindow)) return containsPoint(one.bounds, x, y);
      if (!one.isVisible || one.clickThrough !== 'off' || !this.isOnShownSpace(one)) return false;
      const { x: left, y: top, ...size } = one.getBounds();
      const areas = one.shape ?? [{ x: 0, y: 0, ...size }];
      return areas.some((area) => containsPoint(area, x - left, y - top));
    });
    return taking instanceof SimulatedWindow;
  }

  /** Who has the keyboard, the application or not. */
  holdsKeyboard(one: Standing): boolean {
    return this.#focused === one;
  }

  /**
   * macOS gives whatever fills a display a space of its own, where of all other windows only overlays can be. A display
   * shows the space of whoever was last at work there.
   */
  isOnShownSpace(window: SimulatedWindow): boolean {
    const { system, screens, isFilled } = this.#setup;
    const isOverlay = window.options.kind === 'overlay' && window.isOnAllWorkspaces && window.isOverFullScreen;
    if (system !== 'darwin' || isOverlay) return true;
    const displayOf = (one: Standing) =>
      screens.matching(one instanceof SimulatedWindow ? one.getBounds() : one.bounds);
    const display = displayOf(window);
    if (isFilled(display)) return false;
    const last = this.#visited.findLast((one) => one && displayOf(one).id === display.id);
    const full = last instanceof SimulatedWindow && last.isFullScreen ? last : null;
    return full ? full === window : !window.isFullScreen || last === undefined;
  }

  get isApplicationHidden(): boolean {
    return this.#isHidden;
  }

  setApplicationHidden(on: boolean): void {
    if (this.#isHidden === on) return;
    const seen = (windows: readonly SimulatedWindow[]) => windows.filter((window) => window.isVisible);
    const leaving = on ? seen(this.#windows) : [];
    if (on && this.#isActive) this.focus(null);
    this.#isHidden = on;
    this.#setup.onChange();
    for (const window of on ? leaving : seen(this.#windows)) window.changeWithApplication(!on);
  }

  raise(one: Standing): void {
    if (this.#order.at(-1) === one) return;
    this.#order = [...this.#order.filter((other) => other !== one), one];
    this.#setup.onChange();
  }

  /** macOS: the menu bar is the application's, whether one of its windows has the keyboard or not. */
  get isApplicationActive(): boolean {
    return this.#isActive;
  }

  /** The user turns to the application, by its icon or the switcher. */
  activate(): void {
    this.setApplicationHidden(false);
    const inSight = this.stack().findLast((window) => window.canFocus);
    inSight?.focus();
    // Also where an overlay has the keyboard.
    this.#setActive(true);
  }

  /** null: another program, or nobody, has the keyboard. */
  focus(next: Standing | null): void {
    const isOwn = next instanceof SimulatedWindow;
    // An overlay takes it from a program that stays the active one.
    if (!isOwn || next.options.kind !== 'overlay') this.#setActive(isOwn);
    this.#visited = [...this.#visited.filter((other) => other !== next), next];
    this.#give(next);
  }

  addBrowser(browser: BrowserWindow): void {
    this.#order = [...this.#order, browser];
    this.focus(browser);
  }

  removeBrowser(browser: BrowserWindow): void {
    this.#order = this.#order.filter((other) => other !== browser);
    this.#visited = this.#visited.filter((other) => other !== browser);
    if (this.#focused === browser) {
      this.#focused = null;
      this.#isActive = true;
      this.#focusNext(browser);
    }
    this.#setup.onChange();
  }

  /** Puts windows whose display has changed or gone back where the user can reach them. */
  rearrange(): void {
    const { screens } = this.#setup;
    for (const window of this.all()) {
      const bounds = window.getBounds();
      const display = screens.matching(bounds);
      if (window.fillsDisplay) window.relocate(display.bounds);
      else if (window.isCentred) window.relocate(centred(bounds, screens.primary()));
      else if (!window.options.mayExceedScreen && !isInSight(bounds, display)) {
        window.relocate(broughtBack(bounds, display));
      }
    }
  }

  #setActive(on: boolean): void {
    const wasActive = this.#isActive;
    this.#isActive = on;
    if (on && !wasActive) this.#setup.onActive();
  }

  #give(next: Standing | null): void {
    const before = this.#focused;
    if (next) this.raise(next);
    if (before === next) return;
    this.#focused = next;
    this.#setup.onChange();
    if (before instanceof SimulatedWindow && !before.isDestroyed) before.receiveFocus(false);
    if (next instanceof SimulatedWindow && this.#focused === next) next.receiveFocus(true);
  }

  #focusNext(from: Standing): void {
    if (this.#focused) return;
    const canTake = (one: Standing | null) => !(one instanceof SimulatedWindow) || (one.canFocus && !one.isOnGround);
    const next = this.#heirs(from).find(canTake);
    if (next) this.focus(next);
  }

  #heirs(from: Standing): readonly (Standing | null)[] {
    const { system } = this.#setup;
    const lastFirst = this.#visited.toReversed();
    if (system === 'darwin') return this.#isActive ? this.stack().toReversed() : [];
    if (system !== 'win32') return lastFirst;
    // Downwards from where the window lay: whatever stays on top comes before the program that was used last.
    const isOnTop = (one: Standing | null) => one instanceof SimulatedWindow && one.isAlwaysOnTop;
    const order = [...this.stack().toReversed().filter(isOnTop), ...lastFirst.filter((one) => !isOnTop(one))];
    return order.slice(order.indexOf(from) + 1);
  }

  #place(options: WindowOptions): Rectangle {
    const { x, y, width, height } = options;
    if (x !== undefined && y !== undefined) return { x, y, width, height };
    return centred({ x: 0, y: 0, width, height }, this.#setup.screens.primary());
  }

  #createPage(options: {
    readonly bridgeScript?: string;
    readonly storage?: string;
    readonly onDrawn?: () => void;
  }): SimulatedPage {
    this.#lastPageId += 1;
    const id = this.#lastPageId;
    const page = new SimulatedPage({
      onDrawn: () => {},
      ...options,
      id,
      renderer: this.#setup.renderer,
      observe: this.#setup.observe(`page ${id}`),
      onChange: this.#setup.onChange,
    });
    this.#setup.onPageCreated(page);
    return page;
  }
}

function centred({ width, height }: Rectangle, { workArea }: Display): Rectangle {
  return {
    x: Math.round(workArea.x + (workArea.width - width) / 2),
    y: Math.max(workArea.y, Math.round(workArea.y + (workArea.height - height) / 2)),
    width,
    height,
  };
}

/** Enough of it lies on the display for the user to take hold of it. */
function isInSight({ x, y, width, height }: Rectangle, { bounds }: Display): boolean {
  const HOLD = 40;
  return (
    x + width >= bounds.x + HOLD &&
    x <= bounds.x + bounds.width - HOLD &&
    y + height >= bounds.y + HOLD &&
    y <= bounds.y + bounds.height - HOLD
  );
}

function broughtBack(bounds: Rectangle, { workArea }: Display): Rectangle {
  const within = (start: number, length: number, from: number, room: number) =>
    Math.max(from, Math.min(start, from + room - length));
  return {
    ...bounds,
    x: within(bounds.x, bounds.width, workArea.x, workArea.width),
    y: within(bounds.y, bounds.height, workArea.y, workArea.height),
  };
}
