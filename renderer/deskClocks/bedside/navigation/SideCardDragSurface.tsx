import { useControlsVisibility } from '../../fullscreen/useControlsVisibility';
import { CARD_FRAME } from '../canvas';
import type { CardText } from '../room';
import { useBedsideDrag } from '../useBedsideDrag';
import { useBedsideStage } from '../useBedsideStage';
import { usePlacedCard } from '../useFrames';
import './SideCardDragSurface.css';

interface Props {
  /** Of the card on show. */
  readonly text: CardText;
  readonly scale: number;
}

/** Lies over the side card, which knows nothing of hands, and below the clock, which may stand there too. */
export function SideCardDragSurface({ text, scale }: Props) {
  const stage = useBedsideStage();
  const { revealControls } = useControlsVisibility();
  const card = usePlacedCard(text, scale);
  const { dragging, handlers } = useBedsideDrag('card', 'black', stage.scale, true, revealControls, card.keep);
  const unit = card.scale * stage.scale;
  const place = {
    left: stage.originX + card.x * stage.scale,
    top: stage.originY + card.y * stage.scale,
    width: CARD_FRAME.width * unit,
    height: CARD_FRAME.height * unit,
  };
  return <div className="bq-side-card-grip" data-dragging={dragging} style={place} {...handlers} />;
}
