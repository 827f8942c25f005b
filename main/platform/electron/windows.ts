import {
  BrowserWindow,
  type BrowserWindowConstructorOptions,
  screen,
  session,
  WebContentsView,
  type WebPreferences,
} from 'electron';
import type {
  DesktopWindow,
  EmbeddedView,
  EmbeddedViewOptions,
  Preventable,
  Rectangle,
  WindowEvents,
  WindowOptions,
  Windows,
} from '../platform';
import { wholePixels } from '../wholePixels';
import { subscribe } from './events';
import { contentsOf, pageOf } from './pages';

const known = new WeakMap<BrowserWindow, DesktopWindow>();

export function windowOf(window: BrowserWindow): DesktopWindow {
  const wrapped = known.get(window) ?? wrap(window);
  known.set(window, wrapped);
  return wrapped;
}

export const nativeWindow = (window: DesktopWindow): BrowserWindow | null => BrowserWindow.fromId(window.id);

const KINDS = { desktop: 'desktop', overlay: 'panel' } as const;
const TITLE_BARS = { normal: 'default', hidden: 'hidden', 'buttons-on-hover': 'customButtonsOnHover' } as const;

/** What a window without a title is called in Alt+Tab and by screen readers. macOS would show it in full screen. */
const titleOf = (title = ''): string => title || (process.platform === 'darwin' ? '' : 'Brisquel');

/** The runtime takes a switch that is there without a value for "off". */
const withoutGaps = <Options extends object>(options: Options): Options =>
  Object.fromEntries(Object.entries(options).filter(([, value]) => value !== undefined)) as Options;

const pagePreferences = (bridgeScript: string | undefined): WebPreferences =>
  withoutGaps({
    preload: bridgeScript,
    sandbox: true,
    contextIsolation: true,
    nodeIntegration: false,
    webSecurity: true,
  });

function constructorOptions(options: WindowOptions): BrowserWindowConstructorOptions {
  const {
    bridgeScript,
    keepsPaceInBackground,
    titleBar,
    captionOverlay,
    buttonPosition,
    vibrancyStaysActive,
    backdrop,
    shadow,
    fullScreenable,
    takesFirstPress,
    inTaskbar,
    mayExceedScreen,
    menuBarHidden,
    kind,
    ...sameNames
  } = options;
  const isMac = process.platform === 'darwin';
  const { x = 0, y = 0, width, height } = options;
  const bounds = wholePixels({ x, y, width, height });
  // On Windows the ground would end some pixels before its window does: room for handles that nobody may have.
  const isBareGround = options.frame === false && options.resizable === false && !options.transparent;
  return withoutGaps({
    ...sameNames,
    ...bounds,
    title: titleOf(options.title),
    thickFrame: isBareGround ? false : undefined,
    x: options.x === undefined ? undefined : bounds.x,
    y: options.y === undefined ? undefined : bounds.y,
    type: isMac && kind ? KINDS[kind] : undefined,
    titleBarStyle: titleBar && TITLE_BARS[titleBar],
    // On Windows and Linux the overlay is what draws the caption buttons.
    titleBarOverlay: isMac ? undefined : captionOverlay,
    trafficLightPosition: isMac ? buttonPosition : undefined,
    visualEffectState: vibrancyStaysActive ? 'active' : undefined,
    backgroundMaterial: backdrop,
    hasShadow: shadow,
    fullscreenable: fullScreenable,
    acceptFirstMouse: takesFirstPress,
    skipTaskbar: inTaskbar === false,
    enableLargerThanScreen: mayExceedScreen,
    autoHideMenuBar: menuBarHidden,
    webPreferences: { ...pagePreferences(bridgeScript), backgroundThrottling: !keepsPaceInBackground },
  });
}

/** No shape would take the whole window away. One that is larger than any leaves it as it is. */
const LARGEST_AREA: Rectangle = { x: 0, y: 0, width: 16_000, height: 16_000 };

const outOfTaskbar = new WeakSet<BrowserWindow>();

/** The runtime itself only tells what can be seen. */
const shown = new WeakSet<BrowserWindow>();

/** Where each window was last put. */
const wantedBounds = new WeakMap<BrowserWindow, Rectangle>();
const ROUNDING = 2;

const isAbout = (bounds: Rectangle, wanted: Rectangle): boolean =>
  (['x', 'y', 'width', 'height'] as const).every((side) => Math.abs(bounds[side] - wanted[side]) <= ROUNDING);

/** On a scale like 125 % the runtime gives larger bounds back: a window put where it stands would grow every time. */
function steadyBounds(window: BrowserWindow): Rectangle {
  const bounds = window.getBounds();
  const wanted = wantedBounds.get(window);
  return wanted && isAbout(bounds, wanted) ? wanted : bounds;
}

function put(window: BrowserWindow, bounds: Rectangle): void {
  const wanted = wholePixels(bounds);
  wantedBounds.set(window, wanted);
  window.setBounds(wanted, false);
  // Windows scales a window that comes to a display of another scale, though it had the right size for that already.
  if (process.platform === 'win32' && steadyBounds(window) !== wanted) window.setBounds(wanted, false);
}

function switchFullScreen(window: BrowserWindow, on: boolean): void {
  const display = on && process.platform === 'win32' ? screen.getDisplayMatching(window.getBounds()) : null;
  window.setFullScreen(on);
  // A transparent window goes over the display of its corner there, and is scaled once more if it lay on another.
  if (display && window.isFullScreen() && !isAbout(window.getBounds(), display.bounds)) put(window, display.bounds);
}

function wrap(window: BrowserWindow): DesktopWindow {
  const page = pageOf(window.webContents);
  const live = (read: () => boolean) => !window.isDestroyed() && read();
  const isMac = process.platform === 'darwin';
  return {
    id: window.id,
    page,
    get isDestroyed() {
      return window.isDestroyed();
    },
    get isVisible() {
      return live(() => window.isVisible());
    },
    get isShown() {
      return live(() => shown.has(window));
    },
    get isFocused() {
      return live(() => window.isFocused());
    },
    get isFocusable() {
      return live(() => window.isFocusable());
    },
    get isMinimized() {
      return live(() => window.isMinimized());
    },
    get isMaximized() {
      return live(() => window.isMaximized());
    },
    get isFullScreen() {
      return live(() => window.isFullScreen());
    },
    get isAlwaysOnTop() {
      return live(() => window.isAlwaysOnTop());
    },
    on: (name, listener, options) => {
      if (name !== 'will-resize') return subscribe(window, name, listener, options);
      const tell = listener as WindowEvents['will-resize'];
      return subscribe(window, name, (event: Preventable, bounds: Rectangle) => tell(event, bounds), options);
    },
    show: () => {
      shown.add(window);
      window.show();
    },
    showInactive: () => {
      shown.add(window);
      window.showInactive();
    },
    hide: () => {
      shown.delete(window);
      window.hide();
    },
    focus: () => window.focus(),
    blur: () => window.blur(),
    moveToTop: () => window.moveTop(),
    minimize: () => window.minimize(),
    restore: () => window.restore(),
    close: () => window.close(),
    destroy: () => window.destroy(),
    setBounds: (bounds) => put(window, bounds),
    getBounds: () => steadyBounds(window),
    getContentBounds: () => window.getContentBounds(),
    setMinimumSize: (width, height) => window.setMinimumSize(width, height),
    setAspectRatio: (ratio) => window.setAspectRatio(ratio),
    setFullScreen: (on) => switchFullScreen(window, on),
    setResizable: (on) => window.setResizable(on),
    setFocusable: (on) => {
      window.setFocusable(on);
      // Windows gives a place there to every window that can have the keyboard.
      if (on && outOfTaskbar.has(window)) window.setSkipTaskbar(true);
    },
    setTitle: (title) => window.setTitle(titleOf(title)),
    setBackgroundColor: (color) => window.setBackgroundColor(color),
    setShadow: (on) => window.setHasShadow(on),
    setCaptionOverlay: (overlay) => {
      if (!isMac) window.setTitleBarOverlay(overlay);
    },
    setButtonsVisible: (on) => {
      if (isMac) window.setWindowButtonVisibility(on);
    },
    setAlwaysOnTop: (on, level = 'floating', offset = 0) => window.setAlwaysOnTop(on, level, offset),
    setOnAllWorkspaces: (on, options) =>
      window.setVisibleOnAllWorkspaces(on, {
        visibleOnFullScreen: options?.overFullScreen ?? false,
        skipTransformProcessType: true,
      }),
    setHiddenInOverview: (on) => {
      if (isMac) window.setHiddenInMissionControl(on);
    },
    setClickThrough: (on, options) => window.setIgnoreMouseEvents(on, { forward: options?.forward ?? false }),
    setShape: (areas) => {
      if (process.platform === 'linux') window.setShape(areas?.map(wholePixels) ?? [LARGEST_AREA]);
    },
    getNativeHandle: () => window.getNativeWindowHandle(),
    attachView: (options) => attachView(window, options),
  };
}

function attachView(window: BrowserWindow, options: EmbeddedViewOptions): EmbeddedView {
  // Without the prefix "persist:" the storage lives in memory only.
  const storage = session.fromPartition(options.storage);
  storage.setPermissionRequestHandler((_contents, _permission, answer) => answer(false));
  storage.setPermissionCheckHandler(() => false);
  storage.on('will-download', (event) => event.preventDefault());
  const view = new WebContentsView({
    webPreferences: { ...pagePreferences(options.bridgeScript), session: storage },
  });
  // Once its page is gone, the view doesn't name it any more.
  const contents = view.webContents;
  view.setBackgroundColor(options.backgroundColor);
  view.setBounds(wholePixels(options.bounds));
  window.contentView.addChildView(view);
  return {
    page: pageOf(contents),
    setBounds: (bounds) => view.setBounds(wholePixels(bounds)),
    setVisible: (on) => view.setVisible(on),
    close: () => {
      if (!window.isDestroyed()) window.contentView.removeChildView(view);
      if (!contents.isDestroyed()) contents.close();
    },
  };
}

export const windows: Windows = {
  create(options) {
    const window = new BrowserWindow(constructorOptions(options));
    if (options.inTaskbar === false) outOfTaskbar.add(window);
    if (options.show !== false) shown.add(window);
    const { x, y, width, height } = options;
    // A new one has been made for the primary display, and no larger than its work area.
    if (x !== undefined && y !== undefined) put(window, { x, y, width, height });
    // All pages carry the program's name; a window has its own.
    window.on('page-title-updated', (event) => event.preventDefault());
    return windowOf(window);
  },
  all: () => BrowserWindow.getAllWindows().map(windowOf),
  focused: () => {
    const window = BrowserWindow.getFocusedWindow();
    return window && windowOf(window);
  },
  byId: (id) => {
    const window = BrowserWindow.fromId(id);
    return window && windowOf(window);
  },
  byPage: (page) => {
    const contents = contentsOf(page);
    const window =
      contents &&
      (BrowserWindow.fromWebContents(contents) ??
        BrowserWindow.getAllWindows().find((each) =>
          each.contentView.children.some((view) => view instanceof WebContentsView && view.webContents === contents),
        ));
    return window ? windowOf(window) : null;
  },
  setPermissionRule(rule) {
    const { defaultSession } = session;
    defaultSession.setPermissionRequestHandler((contents, permission, answer, details) =>
      answer(details.isMainFrame && rule(contents.getURL(), permission)),
    );
    defaultSession.setPermissionCheckHandler(
      (contents, permission, _origin, details) =>
        contents !== null && details.isMainFrame && rule(contents.getURL(), permission),
    );
  },
};
