/*
 * Describes the picture of the desktop as read-only data, with no code that runs. `DesktopView`
 * joins the pieces, and the protocol's `view` message carries some or all of its parts from the
 * desktop's process to the tab. The way back is `FromUser`, whose messages name displays, menus,
 * boxes and trays by number.
 */
import type { CaptionOverlay, Point, Rectangle, StandardCommand } from '../../platform';
import type { ClickThrough } from '../model/window';

/** What the browser draws, without anything it could decide. */

export type MenuItemView =
  | { readonly kind: 'separator' }
  | {
      /**
       * Items nest through `items` and carry no id: the protocol's `menu` message tells the choice
       * as `path`, a list of numbers.
       */
      readonly kind: 'item' | 'submenu';
      readonly label: string;
      readonly isEnabled: boolean;
      readonly accelerator?: string;
      readonly listens: boolean;
      readonly mark?: 'check' | 'dot';
      readonly command?: StandardCommand;
      readonly items?: readonly MenuItemView[];
    };

/**
 * Has a page number of its own, so that messages can reach it apart from the page of the window
 * around it.
 */
export interface EmbeddedPageView {
  readonly page: number;
  readonly bounds: Rectangle;
  readonly isVisible: boolean;
}

/**
 * `id` and `page` are two numbers: `restore` names a window, while messages such as `load` or
 * `focus` name a page.
 */
export interface WindowView {
  readonly id: number;
  readonly page: number;
  readonly hasBridge: boolean;
  readonly title: string;
  readonly bounds: Rectangle;
  readonly isVisible: boolean;
  /** The page believes it can be seen. */
  readonly isPageVisible: boolean;
  /** Over menu bar and taskbar too. */
  readonly isAboveBars: boolean;
  readonly isMinimized: boolean;
  readonly isFullScreen: boolean;
  readonly isFocusable: boolean;
  readonly isMovable: boolean;
  readonly isResizable: boolean;
  readonly isMinimizable: boolean;
  readonly isMaximizable: boolean;
  readonly isZoomed: boolean;
  readonly isInTaskbar: boolean;
  readonly clickThrough: ClickThrough;
  readonly shape: readonly Rectangle[] | null;
  readonly titleBar: number;
  readonly trafficLights: Point | null;
  readonly showsLightsOnHover: boolean;
  readonly captionButtons: number;
  readonly captionOverlay: CaptionOverlay | null;
  readonly ground: { readonly color: string; readonly material: 'hud' | 'acrylic' | null };
  readonly hasShadow: boolean;
  readonly hasRoundCorners: boolean;
  readonly hasKeysWatched: boolean;
  readonly hasDeveloperTools: boolean;
  readonly isModallyBlocked: boolean;
  readonly views: readonly EmbeddedPageView[];
}

export interface BrowserView {
  readonly id: number;
  readonly bounds: Rectangle;
  readonly address: string;
  /** What the frame loads; null: the page can't be shown inside the desktop. */
  readonly source: string | null;
}

export interface DisplayView {
  readonly id: number;
  readonly bounds: Rectangle;
  readonly workArea: Rectangle;
  /** Another program fills it. */
  readonly hasFilm: boolean;
}

/**
 * Travels as one part: when `isDark` alone changes, the displays and the icon go along again.
 */
export interface Surroundings {
  readonly system: string;
  readonly locale: string;
  readonly isDark: boolean;
  readonly hasReducedMotion: boolean;
  readonly clockOffset: number;
  readonly displays: readonly DisplayView[];
  readonly applicationIcon: string | null;
}

export interface MenuView {
  readonly id: number;
  readonly items: readonly MenuItemView[];
  /** On the desktop; null: below the tray. */
  readonly at: Point | null;
}

/**
 * The protocol's `box` message answers it, with the number of a button or null.
 */
export interface MessageBoxView {
  readonly id: number;
  readonly kind: string;
  readonly title: string;
  readonly message: string;
  readonly detail: string;
  readonly buttons: readonly string[];
  readonly defaultButton: number;
  readonly owner: number | null;
}

export interface TrayView {
  readonly id: number;
  readonly icon: string | null;
  readonly tooltip: string;
}

/** Named parts of the picture; only those that changed travel. `null`: gone. */
export interface DesktopView {
  /**
   * Required here, but in a `view` message each part is optional, and one left out says nothing
   * about its state.
   */
  readonly surroundings: Surroundings;
  /** Ids from back to front: "window 3", "browser 1". */
  readonly order: readonly string[];
  readonly focused: string | null;
  readonly menuBar: readonly MenuItemView[] | null;
  readonly menu: MenuView | null;
  readonly boxes: readonly MessageBoxView[];
  readonly trays: readonly TrayView[];
  /**
   * The key has the form of the entries in `order`, so "window 3" there leads to the part of that
   * name here. Stacking can change without sending any window anew.
   */
  readonly [window: `window ${number}`]: WindowView;
  readonly [browser: `browser ${number}`]: BrowserView;
}
