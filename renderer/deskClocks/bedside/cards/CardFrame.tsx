import type { CSSProperties, ReactNode } from 'react';
import type { CardText } from '../room';
import { usePlacedCard } from '../useFrames';
import './CardFrame.css';

interface Props {
  readonly text: CardText;
  /** As large as the user wants it. */
  readonly scale: number;
  readonly children: ReactNode;
}

/** The 426 by 393 that a card is drawn on, in its place. */
export function CardFrame({ text, scale, children }: Props) {
  const place = usePlacedCard(text, scale);
  const style = {
    transform: `translate(${place.x}px, ${place.y}px) scale(${place.scale})`,
    '--text-room': `${place.textRoom}px`,
  } as CSSProperties;
  return (
    <div className="bq-card-frame" style={style}>
      {children}
    </div>
  );
}
