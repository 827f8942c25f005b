/*
 * Stacks what a clock window shows: the clock's layer is there in both modes, and full screen adds
 * a layer behind it, one before it and sometimes a side card to drag. State comes up from the
 * children and goes down to their siblings: the clock layers report their world, which the ground
 * and the overlay use, and OwnBackground reports what it shows, which decides the tone of the
 * text.
 */
import { type TransitionEvent, useCallback, useState } from 'react';
import type { ToolbarEdge } from '../../../shared/channels';
import { DESK_TOOLBAR_BAND } from '../../../shared/clockSizes';
import {
  FullscreenDynamicBackgroundContext,
  toneOver,
  useFullscreenDynamicBackground,
} from '../../wallpaper/fullscreenBackground';
import type { LoadedDynamicBackground } from '../../wallpaper/loadedBackground';
import { useBedsidePrefs } from '../bedside/bedsidePrefs';
import { textOf } from '../bedside/cards/sideCard';
import { BedsideControls } from '../bedside/controls/BedsideControls';
import { BedsideGround } from '../bedside/layers/BedsideGround';
import { OwnBackground } from '../bedside/layers/OwnBackground';
import { useFullscreenTransitionFade } from '../bedside/layers/useFullscreenTransitionFade';
import { BedsideNavigation } from '../bedside/navigation/BedsideNavigation';
import { SideCardDragSurface } from '../bedside/navigation/SideCardDragSurface';
import { useBedsideOverlay } from '../bedside/navigation/useBedsideOverlay';
import { DeskFirstHint } from '../toolbar/DeskFirstHint';
import type { DisplayWorld } from '../worlds/displayWorld';
import { STAGE_ID } from '../worlds/useClockWindowSize';
import { ClockWorldLayers } from './ClockWorldLayers';
import type { ClockEntrance } from './useClockEntrance';
import './ClockStage.css';

interface Props {
  readonly isFullscreen: boolean;
  /** Where the toolbar has its room while the clock stands on the desktop. */
  readonly edge: ToolbarEdge;
  readonly arrival: Pick<ClockEntrance, 'entrance' | 'placement'>;
  readonly closing: boolean;
  /**
   * Also called for transitions of elements inside the stage, since the event bubbles.
   */
  readonly onTransitionEnd: (event: TransitionEvent) => void;
}

/** Everything that a clock window shows: the clock, and in full screen the bedside display around it. */
export function ClockStage({ isFullscreen, edge, arrival, closing, onTransitionEnd }: Props) {
  const { entrance, placement } = arrival;
  const [world, setWorld] = useState<DisplayWorld | null>(null);
  // On the desktop null goes through; in full screen it leaves the last world in place. The
  // callback changes with isFullscreen, so an effect that depends on it, like the one in
  // ClockWorldLoader, runs again after a switch and reports its world anew.
  const changeWorld = useCallback(
    // In full screen something always stands around the clock.
    (next: DisplayWorld | null) => setWorld((last) => (isFullscreen && !next ? last : next)),
    [isFullscreen],
  );
  const prefs = useBedsidePrefs();
  const background = useFullscreenDynamicBackground(isFullscreen);
  // Null while no background of the user's own is on show; BedsideGround then gets custom as
  // false.
  const [shown, setShown] = useState<LoadedDynamicBackground | null>(null);
  // One overlay serves the ground, the card surface, the navigation and the controls, so that they
  // agree on the current card.
  const overlay = useBedsideOverlay(isFullscreen, world, prefs);
  const fade = useFullscreenTransitionFade(isFullscreen);
  const isGroundLight = toneOver(shown) === 'ink';
  // Dimming wins over a light ground: 'ink' with dim on becomes 'light', while data-light still
  // tells that the ground itself is light.
  const tone = isGroundLight && !prefs.dim ? 'ink' : 'light';
  // Only the layout 'l1' has a card to drag; elsewhere null leaves its surface out.
  const card = isFullscreen && prefs.layout === 'l1' ? overlay.cards.current : null;

  // Parts that are left out still hold their slot among the children, so the clock's layer keeps
  // its position and its clocks go on running when full screen begins or ends. The room for the
  // toolbar is set on the side that edge names: DESK_TOOLBAR_BAND on the desktop, 0 in full
  // screen.
  return (
    <FullscreenDynamicBackgroundContext value={background}>
      <div
        id={STAGE_ID}
        data-entrance={entrance}
        data-closing={closing}
        data-bedside={isFullscreen ? (prefs.dim ? 'dim' : 'bright') : undefined}
        onTransitionEnd={onTransitionEnd}
      >
        {isFullscreen && (
          <div
            className="bq-bedside-layer bq-bedside-layer--back"
            data-tone={tone}
            data-light={isGroundLight}
            style={fade}
            aria-hidden="true"
          >
            <OwnBackground onShownChange={setShown} />
            <BedsideGround
              world={world}
              prefs={prefs}
              custom={shown !== null}
              sideCards={overlay.cards}
              cardMotion={overlay.cardMotion}
            />
          </div>
        )}
        {card && <SideCardDragSurface text={textOf(card, world?.ownDigits ?? false)} scale={prefs.sideCardScale} />}
        <div className="bq-clock-layer" style={{ ...fade, [edge]: isFullscreen ? 0 : DESK_TOOLBAR_BAND }}>
          <ClockWorldLayers placement={placement} isFullscreen={isFullscreen} onWorldChange={changeWorld} />
        </div>
        {entrance !== 'hidden' && !isFullscreen && <DeskFirstHint />}
        {isFullscreen && (
          <div className="bq-bedside-layer bq-bedside-layer--front" data-tone={tone} style={fade}>
            <BedsideNavigation prefs={prefs} overlay={overlay} />
          </div>
        )}
      </div>
      <BedsideControls isFullscreen={isFullscreen} sideCards={overlay.cards} />
    </FullscreenDynamicBackgroundContext>
  );
}
