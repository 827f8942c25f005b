import type { WorldCardRecord } from '../../../../shared/channels';
import type { DisplayWorld } from '../../worlds/displayWorld';
import type { BedsidePreferences } from '../bedsidePrefs';
import { type SideCards, useSideCards } from '../cards/useSideCards';

export type Direction = 1 | -1;

/** The last step from one side card to another: the new one comes from that side. */
export interface SideCardMotion {
  readonly target: string;
  readonly from: string | null;
  readonly direction: Direction;
}

export interface BedsideOverlay {
  readonly cards: SideCards;
  readonly cardMotion: SideCardMotion | null;
  readonly worlds: {
    readonly list: readonly WorldCardRecord[] | null;
    /** Of the world on show; -1 without a list. */
    readonly index: number;
    readonly step: (direction: Direction) => void;
  };
  readonly stepCard: (direction: Direction) => void;
  /** The dots and arrows are in sight. */
  readonly visible: boolean;
  /** How to change worlds, and side cards, is being explained. */
  readonly hint: boolean;
  readonly cardHint: boolean;
}

/** Steps through layouts, worlds and side cards while the window fills the screen. */
export function useBedsideOverlay(
  active: boolean,
  _world: DisplayWorld | null,
  { layout, sideCard }: BedsidePreferences,
): BedsideOverlay {
  return {
    cards: useSideCards(active && layout === 'l1', sideCard),
    cardMotion: null,
    worlds: { list: null, index: -1, step: () => {} },
    stepCard: () => {},
    visible: false,
    hint: false,
    cardHint: false,
  };
}
