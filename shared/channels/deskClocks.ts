import type { ClockSize } from '../clockSizes';
import type { Rect } from './core';
import type { DeskSource, PlacementSkip } from './placement';
import type { WorldCardRecord } from './worlds';

export type { ClockSize };

export type ToolbarEdge = 'top' | 'bottom';
export type ResizeHandle = 'n' | 's' | 'e' | 'w' | 'ne' | 'nw' | 'se' | 'sw';

/** What a clock window shows. The members from `nameEn` on are there after its world was swapped. */
export interface ImageWindowRecord {
  id: number;
  slug?: string;
  title: string | null;
  coverImageUrl: string | null;
  size?: ClockSize;
  nameEn?: string;
  worldNo?: number | null;
  primaryColor?: string | null;
  isTransparent?: boolean;
  ownDigits?: string | null;
  clockId?: number | null;
}

export interface ReplaceProductRecord {
  id: number;
  title: string | null;
  coverImageUrl: string | null;
  nameEn?: string;
  worldNo: number | null;
  primaryColor: string | null;
  isTransparent: boolean;
  ownDigits: unknown;
  clockId?: number | null;
}

export interface CreateImageWindowRequest {
  id: number;
  slug?: string;
  title: string;
  coverImageUrl: string | null;
  size?: ClockSize;
  fullscreen?: boolean;
  deskPlacement?: boolean;
  deskAccess?: { clickedAt: number; accessibleAt: number };
  /** The flight's picture, or in `deskPlaceSkip` why there is none: one of the two, never both. */
  deskSource?: DeskSource;
  deskPlaceSkip?: PlacementSkip;
}

/** What a clock's page keeps of its own window. */
export interface DeskClockPreferences {
  locked: boolean;
  clickThrough: boolean;
  /** In percent. */
  opacity: number;
}

export interface ClockMenuItem {
  id?: string;
  label: string;
  type?: 'normal' | 'checkbox' | 'radio' | 'separator';
  checked?: boolean;
  enabled?: boolean;
  accelerator?: string;
  submenu?: ClockMenuItem[];
}

export interface ClockPanelPlan {
  bounds: Rect;
  clock: Rect;
  panel: Rect;
}

export interface ClockDisplayInfo {
  label: string;
  index: number;
  count: number;
}

export interface TrialSession {
  world: WorldCardRecord;
  session: number;
}

/** `action`: "signin", "again", "dismiss" or a sign-in method. */
export interface TrialRequest {
  action: string;
  world: WorldCardRecord;
}

export interface DeskClockCalls {
  'image-windows-list': () => number[];
  'emoji-pack-get-top': () => boolean | null;
  /** Answers the picked id when the menu has closed. */
  'emoji-pack-context-menu': (items: ClockMenuItem[]) => string | null;
  'emoji-pack-plan-panel': () => ClockPanelPlan | null;
  'emoji-pack-expand-for-panel': (token: string, plan: ClockPanelPlan) => boolean;
  'emoji-pack-restore-bounds': (token: string) => void;
  'emoji-pack-display-info': () => ClockDisplayInfo | null;
  'trial-get-data': () => TrialSession | null;
  'trial-request-take': () => TrialRequest | null;
}

export interface DeskClockMessages {
  /** Answered by the event of the same name. */
  'create-image-window': (request: CreateImageWindowRequest) => void;
  'create-my-page-window': () => void;
  'image-windows-focus': (worldId: number) => void;
  'image-windows-close': (worldId: number) => void;
  /** Answered by the event `emoji-pack-data`. */
  'emoji-pack-get-data': () => void;
  'emoji-pack-replace-product': (product: ReplaceProductRecord) => void;
  'emoji-pack-commit-product': (worldId: number) => void;
  'emoji-pack-close-window': () => void;
  'emoji-pack-presentable': (shown?: 'clock' | 'intro-cover' | 'cover') => void;
  /** Answered by the event `emoji-pack-show`. */
  'desk-place-show-state': (state?: 'intro') => void;
  'emoji-pack-window-drag-start': () => void;
  'emoji-pack-window-drag-move': () => void;
  'emoji-pack-window-drag-end': () => void;
  'emoji-pack-window-resize-start': (handle: ResizeHandle) => void;
  'emoji-pack-window-resize-move': () => void;
  'emoji-pack-window-resize-end': () => void;
  'emoji-pack-window-set-size': (size: ClockSize) => void;
  /** Answered by the event of the same name. */
  'emoji-pack-toolbar-edge': () => void;
  'emoji-pack-update-interactive-rects': (rects: Rect[] | null) => void;
  'emoji-pack-set-ignore-mouse-events': (ignore: boolean, forward?: boolean) => void;
  /** After every change: the next start hands them back. */
  'desk-clock-preferences': (preferences: DeskClockPreferences) => void;
  'emoji-pack-set-top': () => void;
  'emoji-pack-unset-top': () => void;
  'emoji-pack-toggle-top': () => void;
  'emoji-pack-set-resizable': (resizable: boolean) => void;
  'emoji-pack-toggle-fullscreen': () => void;
  /** Answered by `emoji-pack-fullscreen-changed` and, during a switch, `emoji-pack-fullscreen-transition`. */
  'emoji-pack-get-fullscreen-state': () => void;
  'emoji-pack-set-fullscreen-popup-open': (popupId: string, open: boolean) => void;
  'emoji-pack-set-layout-editing': (editing: boolean) => void;
  'emoji-pack-display-menu': () => void;
  'emoji-pack-next-display': () => void;
  /** The page can show the first-use hint. */
  'desk-place-hint': () => void;
  'trial-open': (world: WorldCardRecord) => void;
  'trial-close': () => void;
  'trial-request': (action: string) => void;
  'trial-account': (account: { kept: unknown }) => void;
  'trial-layout': (expanded: boolean) => void;
}

export interface DeskClockEvents {
  /** The world has its window now, or didn't get one. A repeat that is dropped has no answer of its own. */
  'create-image-window': (worldId: number, outcome: 'opened' | 'failed') => void;
  'image-windows-changed': (worldIds: number[]) => void;
  'emoji-pack-data': (record: ImageWindowRecord, origin?: 'desk-place') => void;
  'emoji-pack-show': (mode?: 'default' | 'desk-place', outcome?: 'settled' | 'cancelled') => void;
  /** "prepare" announces a flip: commit its token in the next frame. */
  'emoji-pack-toolbar-edge': (...change: [edge: ToolbarEdge] | [edge: 'prepare', token: number]) => void;
  'emoji-pack-request-fullscreen': () => void;
  'emoji-pack-fullscreen-changed': (fullscreen: boolean) => void;
  /** The state that a switch under way leads to. */
  'emoji-pack-fullscreen-transition': (target: boolean) => void;
  /** The cursor is no longer over the window, whatever the system has told the page of it. */
  'emoji-pack-cursor-left': () => void;
  'emoji-pack-dismiss-fullscreen-popups': () => void;
  'emoji-pack-exit-layout': () => void;
  /** When the hint was first shown, in milliseconds since the epoch. */
  'desk-place-hint': (shownAt: number) => void;
  'trial-data': (trial: TrialSession) => void;
  /** A request waits: take it with `trial-request-take`. */
  'trial-request': () => void;
  'trial-account': (account: { kept: boolean }) => void;
  'trial-layout-confirmed': (layout: { expanded: boolean; cardOnLeft: false }) => void;
}

export interface DeskClockSyncCalls {
  'emoji-pack-commit-toolbar-edge': (token: number) => ToolbarEdge;
}
