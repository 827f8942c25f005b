import type { Rectangle } from '../../platform';
import type { SimulatedFilms } from './films';
import { SimulatedWindow } from './window';
import type { SimulatedWindows } from './windows';

/** What programs beside the application can see of the desktop. */
export interface ProgramView {
  readonly windows: SimulatedWindows;
  readonly films: SimulatedFilms;
  /** Looks after every change, once for all that change together. Returns what ends it. */
  watch(look: () => void): () => void;
}

/** Bounds of all that can be seen on the desktop, whoever it belongs to; `counts` chooses among the application's windows. */
export const frontWindows = (
  { windows, films }: ProgramView,
  counts: (window: SimulatedWindow) => boolean,
): readonly Rectangle[] => [
  ...windows.standing().flatMap((one) => {
    if (!(one instanceof SimulatedWindow)) return [one.bounds];
    return one.isVisible && windows.isOnShownSpace(one) && counts(one) ? [one.getBounds()] : [];
  }),
  ...films.displays().map(({ bounds }) => bounds),
];
