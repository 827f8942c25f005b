import type { DisplayWorld } from '../../worlds/displayWorld';
import type { BedsidePrefs } from '../bedsidePrefs';
import type { SideCards } from '../cards/useSideCards';
import type { SideCardMotion } from '../navigation/useBedsideOverlay';

interface Props {
  readonly world: DisplayWorld | null;
  readonly prefs: BedsidePrefs;
  /** The user has put a background of their own behind everything. */
  readonly custom: boolean;
  readonly sideCards: SideCards;
  readonly cardMotion: SideCardMotion | null;
}

/** All that lies behind the clock, for each layout, and how one gives way to another. */
export function BedsideBackground(_props: Props) {
  return <div className="bq-bedside-ground" />;
}
