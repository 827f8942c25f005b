/*
 * Gathers what the bedside controls need: the side cards, the cycle of worlds, the visibility of
 * dots and arrows, and two hints. Keys and wheel come in through useBedsideKeys and end in
 * stepLayout, stepCard or the world cycle. Layout and card steps write to the preferences, and the
 * changed values then show the controls again and dismiss the hints.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import type { DisplayWorld } from '../../worlds/displayWorld';
import { BEDSIDE_LAYOUTS, type BedsidePreferences } from '../bedsidePrefs';
import type { SideCardMotion } from '../cards/sideCard';
import { type SideCards, useSideCards } from '../cards/useSideCards';
import type { Direction } from './direction';
import { useBedsideKeys } from './useBedsideKeys';
import { useShownHint } from './useShownHint';
import { useWorldCycle, type WorldCycle } from './useWorldCycle';

export interface BedsideOverlay {
  readonly cards: SideCards;
  readonly cardMotion: SideCardMotion | null;
  readonly worlds: WorldCycle;
  readonly stepCard: (direction: Direction) => void;
  /** The dots and arrows are in sight. */
  readonly visible: boolean;
  /** How to change worlds, and side cards, is being explained. */
  readonly hint: boolean;
  readonly cardHint: boolean;
}

const AFTER_CHANGE_MS = 2000;
const AFTER_MOVE_MS = 3000;

/** Comes with each change and each move of the mouse, and goes again. */
function useVisibility(active: boolean, shown: string) {
  const [visible, setVisible] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const show = useCallback((duration: number) => {
    // Without this an earlier timer would hide the controls before the newest duration is over.
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setVisible(false), duration);
    setVisible(true);
  }, []);
  useEffect(() => {
    if (!active) return;
    const onMove = () => show(AFTER_MOVE_MS);
    window.addEventListener('mousemove', onMove);
    return () => {
      window.removeEventListener('mousemove', onMove);
      // Leaving the active state hides the controls at once and lets no old timer fire later.
      clearTimeout(timer.current);
      setVisible(false);
    };
  }, [active, show]);
  const reveal = useCallback(() => show(AFTER_CHANGE_MS), [show]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: shown anew with every change
  useEffect(() => {
    if (active) reveal();
  }, [active, reveal, shown]);
  return { visible, reveal };
}

/** Calls back when the value has become another one since `active` began. */
function useChange(active: boolean, value: unknown, onChange: () => void): void {
  // Undefined means that nothing is noted yet, so callers have to pass another value for "none".
  // The first value seen while active is only noted and doesn't call back.
  const first = useRef<unknown>(undefined);
  useEffect(() => {
    if (!active) first.current = undefined;
    else if (first.current === undefined) first.current = value;
    else if (first.current !== value) {
      first.current = value;
      onChange();
    }
  }, [active, value, onChange]);
}

/** Steps through layouts, worlds and side cards while the window fills the screen. */
export function useBedsideOverlay(
  active: boolean,
  world: DisplayWorld | null,
  { layout, sideCard, update }: BedsidePreferences,
): BedsideOverlay {
  // Side cards belong to "l1" alone; elsewhere their hint has no occasion either.
  const hasCard = active && layout === 'l1';
  const cards = useSideCards(hasCard, sideCard);
  // Joined into one string, so that a change of layout, world or card shows the controls again.
  const { visible, reveal } = useVisibility(active, [layout, world?.id, sideCard].join('|'));
  const worlds = useWorldCycle(active, world, reveal);
  const [cardMotion, setCardMotion] = useState<SideCardMotion | null>(null);

  const hint = useShownHint('brisquel.bedside.world-hint.v1', active);
  // One after the other.
  const cardHint = useShownHint('brisquel.bedside.card-hint.v1', hasCard && cards.cards.length > 1 && hint.isOver);
  // Whoever has found the way needs no more words.
  useChange(active && world !== null, `${world?.id}|${layout}`, hint.dismiss);
  // The empty string lets the first choice of a card count as a change.
  useChange(hasCard, sideCard ?? '', cardHint.dismiss);

  const stepCard = useCallback(
    (direction: Direction) => {
      const { cards: list, index, current } = cards;
      // Adding the length wraps backwards: from index 0 of 3, a step of -1 gives 2. An empty list
      // yields undefined and ends at the next check.
      const target = list[(index + direction + list.length) % list.length]?.sourceId;
      if (list.length < 2 || target === undefined) return;
      // Notes where the step comes from and its direction along with the new choice, since the
      // preference itself holds just the target.
      setCardMotion({ target, from: current?.sourceId ?? null, direction });
      update({ sideCard: target });
      reveal();
    },
    [cards, update, reveal],
  );

  // Wraps round in the same way, so going left from the first layout leads to the last.
  const stepLayout = (direction: Direction) => {
    const { length } = BEDSIDE_LAYOUTS;
    update({ layout: BEDSIDE_LAYOUTS[(BEDSIDE_LAYOUTS.indexOf(layout) + direction + length) % length] });
    reveal();
  };
  useBedsideKeys({ active, layout, onLayout: stepLayout, onWorld: worlds.step, onCard: stepCard });

  return { cards, cardMotion, worlds, stepCard, visible, hint: hint.isShown, cardHint: cardHint.isShown };
}
