import type { ClockMenuItem } from '../../../shared/channels';
import type { OwnControls } from '../../codeClock/useOwnControls';
import type { DeskWindowControls } from '../toolbar/DeskWindowControls';

/** What a menu's entries can act on. */
export interface ClockMenuTarget {
  readonly desk: DeskWindowControls;
  readonly own: Pick<OwnControls, 'controls' | 'set'>;
  readonly openRadius: () => void;
  readonly openTimeZone: () => void;
  readonly toggleTickSound: () => void;
}

interface Pickable {
  readonly id: string;
  /** Gets the clock as it is when the entry is picked: a menu may stand open for long. */
  readonly act: (clock: ClockMenuTarget) => void;
  readonly submenu?: undefined;
}

interface Passive {
  readonly id?: undefined;
  readonly act?: undefined;
  readonly submenu?: readonly ClockMenuEntry[];
}

export type ClockMenuEntry = Readonly<Omit<ClockMenuItem, 'id' | 'submenu'>> & (Pickable | Passive);

/** The menu as the main process shows it: actions stay in the page. */
export const toMenuItems = (entries: readonly ClockMenuEntry[]): ClockMenuItem[] =>
  entries.map(({ act: _act, submenu, ...item }) => ({ ...item, ...(submenu && { submenu: toMenuItems(submenu) }) }));

/** Does what the entry with this id is there for. */
export function pickEntry(entries: readonly ClockMenuEntry[], id: string, clock: ClockMenuTarget): void {
  const all = entries.flatMap((entry) => [entry, ...(entry.submenu ?? [])]);
  all.find((entry) => entry.id === id)?.act?.(clock);
}
