/*
 * Turns the current state of the simulated desktop into one plain view object and keeps no state
 * between calls. The standing order of windows and browsers is the thread: every entry is drawn
 * under its name, and the same names give the order and the focus. What depends on a window's
 * neighbours is worked out before the window itself is drawn, since a window alone can't tell.
 * Menus go through a recursive function that serves the menu bar and the open menu alike.
 */
import { containsArea } from '../../../../shared/rectangles';
import type { MenuItem, WindowOptions } from '../../platform';
import type { SimulatedDesktop } from '../desktop';
import { SimulatedWindow } from '../model/window';
import { windowParts } from '../model/windowParts';
import type { Standing } from '../model/windows';
import type { DesktopView, MenuItemView, WindowView } from '../wire/desktopView';

/**
 * Lookups supplied by the caller, so that drawing needn't know how files and pages are served.
 * Either may answer null, which goes into the view unchanged.
 */
export interface DrawingMeans {
  /** Address at which the browser finds an icon's file. */
  readonly iconAddress: (file: string) => string | null;
  /** What the frame of a page in the system browser loads. */
  readonly browserSource: (browser: number) => string | null;
}

/** Level of the menu bar; the dock and the taskbar are drawn there too. */
const BAR_LEVEL = 24;

/**
 * The prefix keeps window 3 and browser 3 apart. `order`, `focused` and the keys of the drawn
 * parts must all use this form, or an entry can't be found by its name.
 */
export const nameOf = (one: Standing): `window ${number}` | `browser ${number}` =>
  one instanceof SimulatedWindow ? `window ${one.id}` : `browser ${one.id}`;

/** Nothing of the window can be seen behind a single one of those above it. */
const isCovered = (window: SimulatedWindow, above: readonly Standing[]): boolean =>
  above.some(
    (one) =>
      one instanceof SimulatedWindow &&
      one.isVisible &&
      !one.options.transparent &&
      containsArea(one.getBounds(), window.getBounds()),
  );

export function drawDesktop(desktop: SimulatedDesktop, means: DrawingMeans): DesktopView {
  const { identity, windows, menus, screens, films, appearance, clock, application } = desktop;
  // Runs from the bottom to the top: whatever follows an entry counts as being above it.
  const standing = windows.standing();
  const focused = standing.find((one) => windows.holdsKeyboard(one));
  const { open } = menus;
  const filled = films.displays();
  // A box without an owner adds undefined here, which matches no window's number.
  const owners = new Set(menus.messageBoxes.map(({ owner }) => owner?.id));

  const parts: Record<string, unknown> = {};
  for (const [index, one] of standing.entries()) {
    // Of three windows, the one at index 0 is checked against 1 and 2, the last against an empty
    // list, so it is never covered. A browser above a window doesn't count as cover.
    parts[nameOf(one)] =
      one instanceof SimulatedWindow
        ? drawWindow(one, identity.system, {
            isInSight: one.isVisible && windows.isOnShownSpace(one),
            isCovered: isCovered(one, standing.slice(index + 1)),
            isModallyBlocked: owners.has(one.id),
          })
        : { id: one.id, bounds: one.bounds, address: one.address, source: means.browserSource(one.id) };
  }
  // The parts are spread in last; their names contain a space and so can't overwrite a fixed key.
  return {
    surroundings: {
      system: identity.system,
      locale: identity.locale,
      isDark: appearance.prefersDark(),
      hasReducedMotion: appearance.prefersReducedMotion(),
      clockOffset: clock.offset,
      displays: screens.all().map((display) => {
        const { id, bounds, workArea } = display;
        // `includes` compares by identity: the films must hand out the same display objects as the
        // screens, not equal copies.
        return { id, bounds, workArea, hasFilm: filled.includes(display) };
      }),
      applicationIcon: application.icon && means.iconAddress(application.icon),
    },
    order: standing.map(nameOf),
    focused: focused ? nameOf(focused) : null,
    menuBar: menus.application?.map(drawItem) ?? null,
    menu: open && { id: open.id, items: open.items.map(drawItem), at: open.place },
    boxes: menus.messageBoxes.map(({ id, kind, title, message, detail, buttons, defaultButton, owner }) => ({
      id,
      kind,
      title: title ?? '',
      message,
      detail: detail ?? '',
      buttons,
      defaultButton: defaultButton ?? 0,
      owner: owner?.id ?? null,
    })),
    trays: menus.trays.map(({ id, icon, tooltip }) => ({ id, tooltip, icon: means.iconAddress(icon) })),
    ...parts,
  };
}

/** On Linux all stand there but those that the window manager never hears of: they can't have the keyboard. */
const isListed = (system: string, { inTaskbar, focusable }: WindowOptions): boolean =>
  system === 'linux' ? focusable !== false : inTaskbar !== false;

/**
 * Verdicts that need the whole stack, the shown space or the open message boxes.
 */
interface Surroundings {
  readonly isInSight: boolean;
  readonly isCovered: boolean;
  readonly isModallyBlocked: boolean;
}

/**
 * Options tested with `!== false` count as true when left out. A covered window still has
 * `isVisible` true, while its page may count as hidden. A page that was shown once and is now out
 * of sight is hidden unless the window keeps pace in the background; before the first showing it
 * counts as visible. A deaf window's page never does.
 */
function drawWindow(
  window: SimulatedWindow,
  system: string,
  { isInSight, isCovered, isModallyBlocked }: Surroundings,
): WindowView {
  const { options, page } = window;
  const isMac = system === 'darwin';
  const parts = windowParts(system, options, window.areButtonsVisible);
  // Taken from the parts and not from the view's `titleBar`, which is 0 in full screen: a framed
  // window gets no caption overlay there either.
  const isFramed = parts.titleBar > 0;
  // Each system reads its own option: on darwin only the vibrancy 'hud' passes, on win32 any
  // backdrop, and elsewhere the material is null whatever is set.
  const material = isMac && options.vibrancy === 'hud' ? 'hud' : system === 'win32' ? (options.backdrop ?? null) : null;
  return {
    id: window.id,
    page: page.id,
    hasBridge: page.bridgeScript !== undefined,
    title: options.title ?? '',
    bounds: window.getBounds(),
    isVisible: isInSight,
    isPageVisible:
      !window.isDeaf && (options.keepsPaceInBackground === true || (isInSight && !isCovered) || !window.wasShown),
    isAboveBars: window.levelNumber > BAR_LEVEL,
    isMinimized: window.isMinimized,
    isFullScreen: window.isFullScreen,
    isFocusable: options.focusable !== false,
    isMovable: options.movable !== false,
    isResizable: options.resizable !== false,
    isMinimizable: options.minimizable !== false,
    isMaximizable: options.maximizable !== false,
    isZoomed: window.isMaximized,
    isInTaskbar: isListed(system, options) && !window.isOnGround,
    clickThrough: window.clickThrough,
    shape: window.shape,
    titleBar: window.isFullScreen ? 0 : parts.titleBar,
    trafficLights: parts.trafficLights,
    showsLightsOnHover: options.titleBar === 'buttons-on-hover' || window.isFullScreen,
    captionButtons: window.isFullScreen ? 0 : parts.captionButtons,
    captionOverlay: isFramed ? null : (options.captionOverlay ?? null),
    ground: { color: options.backgroundColor ?? (options.transparent ? '#00000000' : '#ffffff'), material },
    hasShadow: options.shadow !== false,
    hasRoundCorners: options.roundedCorners !== false,
    hasKeysWatched: page.hasKeysWatched,
    hasDeveloperTools: page.hasDeveloperTools,
    isModallyBlocked,
    views: window.views.map(({ page: inner, bounds, isVisible }) => ({ page: inner.id, bounds, isVisible })),
  };
}

/**
 * Optional keys are spread in only where they apply, so they are absent otherwise, not undefined.
 * Commands, checkboxes and radios all go out as kind 'item'.
 */
function drawItem(item: MenuItem): MenuItemView {
  if (item.kind === 'separator') return { kind: 'separator' };
  const isChecked = (item.kind === 'checkbox' || item.kind === 'radio') && item.checked;
  return {
    kind: item.kind === 'submenu' ? 'submenu' : 'item',
    label: item.label,
    isEnabled: item.enabled !== false,
    listens: item.listensToAccelerator !== false,
    ...(item.accelerator !== undefined && { accelerator: item.accelerator }),
    ...(isChecked && { mark: item.kind === 'radio' ? 'dot' : 'check' }),
    ...(item.kind === 'command' && { command: item.command }),
    ...(item.kind === 'submenu' && { items: item.items.map(drawItem) }),
  };
}
