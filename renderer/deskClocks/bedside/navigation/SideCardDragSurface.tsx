import { useControlsVisibility } from '../../fullscreen/useControlsVisibility';
import { useBedsideDrag } from '../useBedsideDrag';
import { useBedsideStage } from '../useBedsideStage';
import { useCardFrame } from '../useFrames';
import './SideCardDragSurface.css';

/** Lies over the side card, which knows nothing of hands, and below the clock, which may stand there too. */
export function SideCardDragSurface() {
  const stage = useBedsideStage();
  const { revealControls } = useControlsVisibility();
  const { dragging, handlers } = useBedsideDrag('card', 'black', stage.scale, true, revealControls);
  const { left, top, width, height } = useCardFrame();
  const place = {
    left: stage.originX + left * stage.scale,
    top: stage.originY + top * stage.scale,
    width: width * stage.scale,
    height: height * stage.scale,
  };
  return <div className="bq-side-card-grip" data-dragging={dragging} style={place} {...handlers} />;
}
