import { bigTimeCard, type SideCard } from './sideCard';

export interface SideCards {
  readonly cards: readonly SideCard[];
  /** Of the chosen card; 0 when it isn't in the list. */
  readonly index: number;
  readonly current: SideCard | null;
}

const ONLY: SideCards = { cards: [bigTimeCard], index: 0, current: bigTimeCard };

/** `enabled`: somebody looks at them. */
export function useSideCards(_enabled: boolean, _selected: string | null): SideCards {
  return ONLY;
}
