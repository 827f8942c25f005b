import type { ReactNode, RefObject } from 'react';

export interface ClockTimeZoneDialog {
  /** The zone to draw the clock in: the one that is being tried, else the clock's own. */
  readonly timeZone: string | null;
  readonly openDialog: () => void;
  readonly open: boolean;
  readonly dialog: ReactNode;
}

export const useClockTimeZoneDialog = (
  _clockId: number | null | undefined,
  _isFullscreen = false,
  _enabled = true,
  _clock?: RefObject<HTMLElement | null>,
): ClockTimeZoneDialog => ({ timeZone: null, openDialog: () => {}, open: false, dialog: null });
