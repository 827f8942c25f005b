/*
 * Puts a clock window together: hooks follow the toolbar's edge, the fullscreen state, the arrival
 * and the closing, and the stage draws what they say. Three contexts carry the edge, the
 * fullscreen state and the landing to whatever lies below. Closing is completed when the stage's
 * own transition ends, not one that bubbles up from inside it.
 */
import { useReducedMotion } from '../app/motion/reducedMotion';
import { FullscreenControlsProvider } from './fullscreen/FullscreenControlsProvider';
import { useImageWindowFullscreen } from './fullscreen/useImageWindowFullscreen';
import { ClockStage } from './page/ClockStage';
import { DeskLandingContext, useClockEntrance } from './page/useClockEntrance';
import { useClockRest } from './page/useClockRest';
import { ToolbarEdgeContext, useNativeToolbarEdge } from './toolbar/toolbarEdge';
import { useCloseHandshake } from './toolbar/useCloseHandshake';

/** The page of a clock window. `deskPlace`: its world arrives by flight. */
export function ImageViewerPage({ deskPlace }: { readonly deskPlace: boolean }) {
  const edge = useNativeToolbarEdge();
  const isFullscreen = useImageWindowFullscreen();
  useClockRest();
  const { closing, completeClose } = useCloseHandshake(useReducedMotion());
  // Needs the closing state, so it has to follow the handshake. The landing goes down by context,
  // the rest straight to the stage.
  const { deskLanding, ...arrival } = useClockEntrance(deskPlace, closing);

  return (
    <ToolbarEdgeContext value={edge}>
      <FullscreenControlsProvider isFullscreen={isFullscreen}>
        <DeskLandingContext value={deskLanding}>
          <ClockStage
            isFullscreen={isFullscreen}
            edge={edge}
            arrival={arrival}
            closing={closing}
            onTransitionEnd={(event) => event.target === event.currentTarget && completeClose()}
          />
        </DeskLandingContext>
      </FullscreenControlsProvider>
    </ToolbarEdgeContext>
  );
}
