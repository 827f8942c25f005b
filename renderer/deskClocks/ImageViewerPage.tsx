import { useCallback, useState } from 'react';
import { DESK_TOOLBAR_BAND } from '../../shared/clockSizes';
import { useReducedMotion } from '../app/motion/reducedMotion';
import { FullscreenControlsProvider } from './fullscreen/FullscreenControlsProvider';
import { useImageWindowFullscreen } from './fullscreen/useImageWindowFullscreen';
import { BedsideSurroundings } from './page/BedsideSurroundings';
import { ClockWorldLayers } from './page/ClockWorldLayers';
import { DeskLandingContext, useClockEntrance } from './page/useClockEntrance';
import { DeskFirstHint } from './toolbar/DeskFirstHint';
import { ToolbarEdgeContext, useNativeToolbarEdge } from './toolbar/toolbarEdge';
import { useCloseHandshake } from './toolbar/useCloseHandshake';
import type { DisplayWorld } from './worlds/displayWorld';
import { STAGE_ID } from './worlds/useClockWindowSize';
import './ImageViewerPage.css';

/** The page of a clock window. `deskPlace`: its world arrives by flight. */
export function ImageViewerPage({ deskPlace }: { readonly deskPlace: boolean }) {
  const edge = useNativeToolbarEdge();
  const isFullscreen = useImageWindowFullscreen();
  const { closing, completeClose } = useCloseHandshake(useReducedMotion());
  const { entrance, placement, deskLanding } = useClockEntrance(deskPlace, closing);
  const [world, setWorld] = useState<DisplayWorld | null>(null);
  const changeWorld = useCallback(
    // In full screen something always stands around the clock.
    (next: DisplayWorld | null) => setWorld((last) => (isFullscreen && !next ? last : next)),
    [isFullscreen],
  );
  const band = isFullscreen ? 0 : DESK_TOOLBAR_BAND;

  return (
    <ToolbarEdgeContext value={edge}>
      <FullscreenControlsProvider isFullscreen={isFullscreen}>
        <div
          id={STAGE_ID}
          data-entrance={entrance}
          data-closing={closing}
          onTransitionEnd={(event) => event.target === event.currentTarget && completeClose()}
        >
          <BedsideSurroundings isFullscreen={isFullscreen} world={world}>
            <div className="bq-clock-layer" style={{ [edge]: band }}>
              <DeskLandingContext value={deskLanding}>
                <ClockWorldLayers placement={placement} isFullscreen={isFullscreen} onWorldChange={changeWorld} />
              </DeskLandingContext>
            </div>
          </BedsideSurroundings>
          {entrance !== 'hidden' && !isFullscreen && <DeskFirstHint />}
        </div>
      </FullscreenControlsProvider>
    </ToolbarEdgeContext>
  );
}
