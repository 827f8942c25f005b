import { type CSSProperties, useRef } from 'react';
import type { DisplayWorld } from '../../worlds/displayWorld';
import { useCardFrame } from '../useFrames';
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
  readonly custom: boolean;
}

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
  if (used.current.key !== current.key) {
    const isOfThisStep =
      motion !== null &&
      motion !== used.current.motion &&
      motion.target === sourceOf(current.value) &&
      motion.from === (previous ? sourceOf(previous.value) : motion.from);
    const byOrder = Math.sign(current.value.index - (previous?.value.index ?? 0)) || 1;
    used.current = { key: current.key, direction: isOfThisStep ? motion.direction : byOrder, motion };
  }
  return used.current.direction;
}

/** The side card in its frame; another one pushes it out. */
export function SideCardSwap({ cards, motion, world, hour12, scale, custom }: Props) {
  const frame = useCardFrame();
  const succession = useSuccession(cards, sourceOf, SLIDE_MS);
  const direction = useDirection(succession, motion);
  const { current, previous } = succession;
  const style = { ...frame, '--from': `${direction * 100}%`, '--slide': `${SLIDE_MS}ms` } as CSSProperties;
  const layers = [
    ...(previous ? [{ ...previous, motion: 'leaving' }] : []),
    { ...current, motion: previous ? 'entering' : undefined },
  ];
  return (
    <div className="bq-side-card-frame" data-custom={custom} style={style}>
      {layers.map(({ key, value, motion }) => (
        <div key={key} className="bq-side-card-layer" data-motion={motion}>
          <div className="bq-side-card-size" style={{ scale: String(scale) }}>
            {value.current && <SideCardRunner card={value.current} world={world} hour12={hour12} />}
          </div>
        </div>
      ))}
    </div>
  );
}
