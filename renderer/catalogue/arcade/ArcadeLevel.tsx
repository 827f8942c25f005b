/*
 * Draws one level as a toggle button: a plate seeded by the world's id, the live poster over it,
 * then the stage, a check if kept, and the title. It doesn't know whether a click selects or
 * opens; the caller decides that.
 */
import { Check } from 'lucide-react';
import type { CSSProperties } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { LivePoster } from '../pictures/LivePoster';
import { SeededPlate } from '../pictures/SeededPlate';
import './ArcadeLevel.css';

interface Props {
  readonly card: WorldCardRecord;
  readonly index: number;
  readonly stage: string;
  readonly isSelected: boolean;
  readonly isKept: boolean;
  /**
   * Carries the place on the map; a level shown as a card gets none.
   */
  readonly style?: CSSProperties;
  readonly onClick: () => void;
}

export function ArcadeLevel({ card, index, stage, isSelected, isKept, style, onClick }: Props) {
  return (
    <button
      type="button"
      className="bq-arcade-level bq-no-drag"
      data-double-click
      data-selected={isSelected}
      aria-pressed={isSelected}
      aria-label={`${stage} ${card.title}`}
      style={style}
      onClick={onClick}
    >
      <SeededPlate seed={card.id} colors={[card.primaryColor]} variant={index} />
      <LivePoster world={card} className="bq-pixelated" />
      <b>{stage}</b>
      {isKept && <Check size={14} strokeWidth={3.5} aria-hidden />}
      <span>{card.title}</span>
    </button>
  );
}
