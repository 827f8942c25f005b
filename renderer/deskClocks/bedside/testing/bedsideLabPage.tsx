/*
 * Mounts the bedside's layers, controls and navigation around a still picture of a clock, and
 * offers `bedside` as a global for driving them from outside the bundle. `show` stores the
 * preferences and renders a world; `Stage` then lays out the background, the clock and what stands
 * in front, which share one overlay state. `Clock` publishes itself as the active clock, so that
 * other parts can read its scale. It also hands its setter to `resizeClock`, which therefore does
 * nothing before the first `show`.
 */
import '../../../app/languages';
import '../../../app/styles/base.css';
import '../../page/ClockStage.css';
import '../../view/clockPlace.css';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { FullscreenControlsProvider } from '../../fullscreen/FullscreenControlsProvider';
import { useActiveClockPublisher } from '../../worlds/activeClock';
import type { DisplayWorld } from '../../worlds/displayWorld';
import { type BedsidePrefs, updateBedsidePrefs, useBedsidePrefs } from '../bedsidePrefs';
import { textOf } from '../cards/sideCard';
import { BedsideControls } from '../controls/BedsideControls';
import { BedsideGround } from '../layers/BedsideGround';
import { BedsideNavigation } from '../navigation/BedsideNavigation';
import { SideCardDragSurface } from '../navigation/SideCardDragSurface';
import { useBedsideOverlay } from '../navigation/useBedsideOverlay';
import { useBedsidePlace } from '../useBedsidePlace';

/** What the bedside shows in place of a running clock. */
function Clock({ world }: { readonly world: DisplayWorld }) {
  const { clockScale, style } = useBedsidePlace(world.id, world.transparent, true);
  // The side card's place depends on the scale of the active clock, so the picture has to publish
  // one as a running clock would.
  useActiveClockPublisher(true, {
    clockId: world.id,
    clockScale,
    hasSecondHand: !world.ownDigits,
    isCalendar: false,
    hasDigits: world.ownDigits,
    timeZone: null,
    // A picture has no time zone and no controls of its own, so these handlers have nothing to do.
    onOpenTimeZone() {},
    onReset() {},
    ownControls: [],
    onOwnControlChange() {},
  });
  // Set again at each render, because the setter changes with the world and the scale. `lab` is
  // declared further down, which works since rendering starts from `show`, after the module has
  // run.
  lab.resizeClock = clockScale.set;
  return (
    <div className="bq-clock-place" data-fullscreen={true} style={style}>
      <img src={world.coverImageUrl ?? ''} alt="" style={{ width: '100%' }} />
    </div>
  );
}

function Stage({ world }: { readonly world: DisplayWorld }) {
  const prefs = useBedsidePrefs();
  // Called once here and passed down, so that the background, the navigation and the controls
  // follow the same cards.
  const overlay = useBedsideOverlay(true, world, prefs);
  return (
    <>
      <div id="display-clock-stage" data-bedside={prefs.dim ? 'dim' : 'bright'}>
        <div className="bq-bedside-layer bq-bedside-layer--back">
          <BedsideGround
            world={world}
            prefs={prefs}
            custom={false}
            sideCards={overlay.cards}
            cardMotion={overlay.cardMotion}
          />
        </div>
        {prefs.layout === 'l1' && overlay.cards.current && (
          <SideCardDragSurface text={textOf(overlay.cards.current, world.ownDigits)} scale={prefs.sideCardScale} />
        )}
        <div className="bq-clock-layer">
          <Clock world={world} />
        </div>
        <div className="bq-bedside-layer bq-bedside-layer--front">
          <BedsideNavigation prefs={prefs} overlay={overlay} />
        </div>
      </div>
      <BedsideControls isFullscreen={true} sideCards={overlay.cards} />
    </>
  );
}

const root = createRoot(document.getElementById('root') as HTMLElement);

const lab = {
  show(world: DisplayWorld, prefs: Partial<BedsidePrefs>) {
    // Preferences come first, so that the render below already reads them; flushSync has the DOM
    // updated before `show` returns.
    updateBedsidePrefs(prefs);
    flushSync(() =>
      root.render(
        <FullscreenControlsProvider isFullscreen={true}>
          <Stage world={world} />
        </FullscreenControlsProvider>,
      ),
    );
  },
  resizeClock: (_scale: number) => {},
};

declare global {
  // Only `var` adds a property to the type of globalThis; `let` and `const` do not.
  var bedside: typeof lab;
}
// The bundle is wrapped in a function, so its names cannot be reached from outside without this.
globalThis.bedside = lab;
