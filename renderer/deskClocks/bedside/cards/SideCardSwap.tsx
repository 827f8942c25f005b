/*
 * Shows the current side card and, during a change, the former one sliding out. useSuccession
 * tells which two cards are involved, useDirection settles the side from which the new one comes,
 * and the result reaches the stylesheet as custom properties. A change is recognised by the card's
 * sourceId.
 */
import { type CSSProperties, useRef } from 'react';
import type { DisplayWorld } from '../../worlds/displayWorld';
import { CANVAS_HEIGHT } from '../canvas';
import { useBedsideStage } from '../useBedsideStage';
import { useSuccession } from '../useSuccession';
import { SideCardRunner } from './SideCardRunner';
import type { SideCardMotion } from './sideCard';
import type { SideCards } from './useSideCards';
import './SideCardSwap.css';

interface Props {
  readonly cards: SideCards;
  readonly motion: SideCardMotion | null;
  readonly world: DisplayWorld | null;
  readonly hour12: boolean;
  readonly scale: number;
}

/**
 * Given both to useSuccession and to the stylesheet, so that the two agree on the length of the
 * slide.
 */
const SLIDE_MS = 460;

const sourceOf = ({ current }: SideCards): string | undefined => current?.sourceId;

/** From where the new card comes: below (1) or above (-1). A step says so itself; else the order in the list does. */
function useDirection(
  { current, previous }: ReturnType<typeof useSuccession<SideCards>>,
  motion: SideCardMotion | null,
) {
  const used = useRef<{ key: number; direction: number; motion: SideCardMotion | null }>({
    key: 0,
    direction: 1,
    motion: null,
  });
  // Settled once for each key and kept in the ref, so that rendering again during a slide can't
  // turn it round.
  if (used.current.key !== current.key) {
    // A step counts once, and only if it leads to this very card from the one being replaced; an
    // old step says nothing about a later change.
    const isOfThisStep =
      motion !== null &&
      motion !== used.current.motion &&
      motion.target === sourceOf(current.value) &&
      motion.from === (previous ? sourceOf(previous.value) : motion.from);
    // From index 2 to 5 gives 1, from 5 to 2 gives -1; equal indexes give 0, which becomes 1.
    const byOrder = Math.sign(current.value.index - (previous?.value.index ?? 0)) || 1;
    used.current = { key: current.key, direction: isOfThisStep ? motion.direction : byOrder, motion };
  }
  return used.current.direction;
}

/** The side card; another one pushes it out of the window. */
export function SideCardSwap({ cards, motion, world, hour12, scale }: Props) {
  const stage = useBedsideStage();
  const succession = useSuccession(cards, sourceOf, SLIDE_MS);
  const direction = useDirection(succession, motion);
  const { current, previous } = succession;
  // The window's full height in canvas units. At 852 by 786 the scale is 1 and originY 196.5, so
  // the distance is 393 + 393 = 786.
  const distance = CANVAS_HEIGHT + (2 * stage.originY) / stage.scale;
  const style = { '--from': `${direction * distance}px`, '--slide': `${SLIDE_MS}ms` } as CSSProperties;
  // Layers are keyed, so a card that keeps its key while it turns from current to previous keeps
  // its element and its running plugin.
  const layers = [
    ...(previous ? [{ ...previous, motion: 'leaving' }] : []),
    { ...current, motion: previous ? 'entering' : undefined },
  ];
  return (
    <div className="bq-side-card-frame" style={style}>
      {layers.map(({ key, value, motion }) => (
        <div key={key} className="bq-side-card-layer" data-motion={motion}>
          {value.current && <SideCardRunner card={value.current} world={world} hour12={hour12} scale={scale} />}
        </div>
      ))}
    </div>
  );
}
