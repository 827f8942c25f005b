import type { DeskClockPreferences } from './channels/deskClocks';
import { membersOf } from './membersOf';

const [FAINTEST, FULL] = [40, 100];

/** Whatever was stored or sent: what is missing or spoilt is as in a new window. */
export function readDeskClockPreferences(value: unknown): DeskClockPreferences {
  const { locked, clickThrough, opacity } = membersOf(value);
  return {
    locked: locked === true,
    clickThrough: clickThrough === true,
    opacity: Number.isFinite(opacity) ? Math.min(Math.max(Number(opacity), FAINTEST), FULL) : FULL,
  };
}
