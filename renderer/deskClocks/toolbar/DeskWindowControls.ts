import type { RefObject } from 'react';
import type { ClockSize } from '../../../shared/channels';

/** What toolbar and menu of a clock on the desktop know and can do. */
export interface DeskWindowControls {
  readonly toolbarRef: RefObject<HTMLDivElement | null>;
  /** The clock fills its display since a key was pressed on the toolbar. */
  readonly leftByKeyboard: RefObject<boolean>;
  readonly size: ClockSize | null;
  readonly selectSize: (size: ClockSize) => void;
  readonly pinned: boolean;
  readonly togglePin: () => void;
  readonly locked: boolean;
  readonly toggleLock: () => void;
  readonly clickThrough: boolean;
  readonly toggleClickThrough: () => void;
  /** In percent. */
  readonly opacity: number;
  readonly setOpacity: (percent: number) => void;
  /** Alt gives the whole window to the pointer. */
  readonly altHeld: boolean;
  readonly hovered: boolean;
  readonly canFullscreen: boolean;
  readonly requestFullscreen: () => void;
  readonly swapWorld: () => void;
  readonly viewInApp: () => void;
  readonly close: () => void;
}
