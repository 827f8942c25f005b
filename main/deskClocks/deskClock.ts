import type { DeskClockPreferences, ImageWindowRecord, ToolbarEdge } from '../../shared/channels';
import type { Area } from '../../shared/rectangles';
import type { DesktopWindow } from '../platform/platform';
import type { PanelSession } from './panel/panelSession';

/** Where the user wants a clock. While no display has that place, the clock stands elsewhere. */
export interface ChosenPlace {
  /** On the screen. */
  readonly face: Area;
  /** Of the display on which it was chosen; older files don't tell. */
  readonly workArea?: Area | undefined;
}

/** What a clock needs to stand there again after a restart. */
export interface KeptClock extends ChosenPlace {
  readonly record: ImageWindowRecord;
  readonly isPinned: boolean;
  /** The user has put it out of sight. */
  readonly isHidden: boolean;
  readonly preferences: DeskClockPreferences;
}

export interface FullScreenState {
  /** Where the last request leads, also when it has been met; null on the desktop. */
  readonly target: boolean | null;
  /** Whether the window arrived in full screen and hasn't left it. */
  readonly isReached: boolean;
}

/** All that the program knows of one clock. It goes with its window. */
export interface DeskClock extends KeptClock {
  /** The side of the face on which the toolbar has its band. */
  readonly edge: ToolbarEdge;
  /** False while a flight carries its world there: it doesn't stand on the desktop yet. */
  readonly isPublished: boolean;
  /** A flight will show the window; nobody else may. */
  readonly isLanding: boolean;
  /** Its first world may enter with an intro. */
  readonly hasIntro: boolean;
  /** On its way into the clock. It counts once the page shows it. */
  readonly nextWorld: ImageWindowRecord | null;
  readonly fullScreen: FullScreenState;
  /** Where the face was before full screen. */
  readonly faceBefore: Area | null;
  /** macOS shows it in full screen, where it can't be on top. */
  readonly isPinSuspended: boolean;
  /** What Escape closes before it ends full screen. */
  readonly openPopups: readonly string[];
  readonly isEditingLayout: boolean;
  readonly panel: PanelSession | null;
  /** Where the program has last put the window. If it stands elsewhere, the system has moved it. */
  readonly ownBounds: Area;
  /** The displays have changed since it last settled. */
  readonly isUnsettled: boolean;
  /** Where the page wants the mouse; null until it has said so. */
  readonly mouseRects: readonly Area[] | null;
  /** A gesture has the mouse. */
  readonly isCaptured: boolean;
}

/** From back to front. Everybody may look; what is to change goes through `changeClock.ts`. */
export const deskClocks = new Map<DesktopWindow, DeskClock>();

export const clockOf = (window: DesktopWindow): DeskClock | undefined => deskClocks.get(window);
