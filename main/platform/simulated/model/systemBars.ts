/** Height of what the system keeps for itself at the top and bottom of a display. */
export interface SystemBars {
  readonly top: number;
  readonly bottom: number;
}

export function barsOf(system: string, isPrimary: boolean): SystemBars {
  if (system === 'darwin') return { top: 28, bottom: isPrimary ? 74 : 0 };
  if (system === 'win32') return { top: 0, bottom: 48 };
  return isPrimary ? { top: 32, bottom: 0 } : { top: 0, bottom: 0 };
}
