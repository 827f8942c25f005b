import { useEffect, useMemo, useState } from 'react';
import { getSideCards } from '../../../app/api/endpoints';
import { localLogger } from '../../../app/log/localLogger';
import { readSharedText, writeSharedText } from '../../../app/sharedText';
import { bigTimeCard, parseCards, type SideCard, seeds } from './sideCard';

const KEY = 'brisquel.bedside.side-cards.v1';

export interface SideCards {
  readonly cards: readonly SideCard[];
  /** Of the chosen card; 0 when it isn't in the list. */
  readonly index: number;
  readonly current: SideCard | null;
}

/** The last list that was sound, or the cards that come with the program. */
function storedCards(): readonly SideCard[] {
  try {
    return parseCards(JSON.parse(readSharedText(KEY) || '[]'));
  } catch {
    return seeds;
  }
}

async function loadCards(): Promise<readonly SideCard[]> {
  try {
    const list = await getSideCards();
    const cards = parseCards(list);
    writeSharedText(KEY, JSON.stringify(list));
    return cards;
  } catch (error) {
    localLogger.warn('clock', 'side cards not loaded', { error });
    return storedCards();
  }
}

/** `enabled`: somebody looks at them. Each time that begins, the server is asked for news. */
export function useSideCards(enabled: boolean, selected: string | null): SideCards {
  const [list, setList] = useState(storedCards);
  useEffect(() => {
    if (!enabled) return;
    let isWanted = true;
    void loadCards().then((cards) => isWanted && setList(cards));
    return () => {
      isWanted = false;
    };
  }, [enabled]);
  return useMemo(() => {
    const cards = [bigTimeCard, ...list];
    const index = Math.max(
      0,
      cards.findIndex(({ sourceId }) => sourceId === selected),
    );
    return { cards, index, current: cards[index] ?? null };
  }, [list, selected]);
}
