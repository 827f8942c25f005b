import type { Area } from '../../../shared/rectangles';

/** A clock window that has grown to make room for a panel beside the clock. */
export interface PanelSession {
  readonly token: string;
  /** The window as it would be without the panel. */
  readonly original: Area;
  restore(): void;
}
