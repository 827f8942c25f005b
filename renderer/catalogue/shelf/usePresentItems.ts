import { type Key, useEffect, useState } from 'react';
import { useReducedMotion } from '../../app/motion/reducedMotion';

export const LEAVE_MS = 150;

/** An item on screen. One that leaves keeps its last place until it has faded. */
export interface Present<Item> {
  readonly key: Key;
  readonly item: Item;
  readonly index: number;
  /** "still": there from the beginning. */
  readonly phase: 'still' | 'entering' | 'leaving';
}

type KeyOf<Item> = (item: Item) => Key;

const isLeaving = ({ phase }: Present<unknown>): boolean => phase === 'leaving';

/** The new items in their order, with those that leave behind the neighbours that they had. */
function followItems<Item>(
  before: readonly Present<Item>[],
  items: readonly Item[],
  keyOf: KeyOf<Item>,
): readonly Present<Item>[] {
  const known = new Map(before.map((present) => [present.key, present]));
  const next = items.map((item, index): Present<Item> => {
    const key = keyOf(item);
    const last = known.get(key);
    return { key, item, index, phase: last && !isLeaving(last) ? last.phase : 'entering' };
  });
  const staying = new Set(next.map(({ key }) => key));
  const leavers = new Map<Key | undefined, Present<Item>[]>();
  let neighbour: Key | undefined;
  for (const present of before) {
    if (staying.has(present.key)) neighbour = present.key;
    else leavers.set(neighbour, [...(leavers.get(neighbour) ?? []), { ...present, phase: 'leaving' }]);
  }
  return [...(leavers.get(undefined) ?? []), ...next.flatMap((item) => [item, ...(leavers.get(item.key) ?? [])])];
}

/** Keeps items that have gone for as long as they fade. `items` has to stay the same list while nothing changes. */
export function usePresentItems<Item>(items: readonly Item[], keyOf: KeyOf<Item>): readonly Present<Item>[] {
  const reducedMotion = useReducedMotion();
  const [state, setState] = useState(() => ({
    items,
    present: items.map(
      (item, index): Present<Item> => ({ key: keyOf(item), item, index, phase: 'still' }),
    ) as readonly Present<Item>[],
  }));
  if (state.items !== items) {
    setState({ items, present: followItems(state.present, items, keyOf) });
  }
  const { present } = state;
  useEffect(() => {
    if (!present.some(isLeaving)) return;
    const drop = () => setState((now) => ({ ...now, present: now.present.filter((item) => !isLeaving(item)) }));
    const timer = setTimeout(drop, reducedMotion ? 0 : LEAVE_MS);
    return () => clearTimeout(timer);
  }, [present, reducedMotion]);
  return present;
}
