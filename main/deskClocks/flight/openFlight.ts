import type { CreateImageWindowRequest, DeskSource, PlacementReason, PlacementSkip } from '../../../shared/channels';
import { errorDetail } from '../../../shared/errorDetail';
import { placementBlocker, relayRemaining } from '../../../shared/placementMotion';
import type { Area } from '../../../shared/rectangles';
import { type DesktopWindow, platform } from '../../platform/platform';
import { windowState } from '../../windows/windowState';
import { createPlacementSurface } from './placementSurface';

export interface PlacementFlight {
  /** The main window, from which the picture comes. */
  readonly owner: DesktopWindow;
  readonly surface: DesktopWindow;
  /** Of the display that the main window is on. */
  readonly work: Area;
  readonly source: DeskSource;
  /** Lets the next flight begin. The surface goes, unless somebody still wants to see its page load. */
  readonly release: (mode?: 'observe-load') => void;
}

type Opening =
  | { readonly flight: PlacementFlight; readonly skip?: undefined }
  | { readonly skip: PlacementSkip; readonly flight?: undefined };

/** Main windows with a picture in the air. */
const busy = new WeakSet<DesktopWindow>();

const skip = (code: PlacementReason, detail?: string): Opening => ({ skip: { code, detail } });

function blockerOf(owner: DesktopWindow, source: DeskSource, fullscreen = false): PlacementReason | undefined {
  const { identity, appearance } = platform();
  return placementBlocker({
    platform: identity.system,
    reduced: appearance.prefersReducedMotion(),
    hasSource: Boolean(source.clip || source.poster),
    fullscreen,
    minimized: owner.isMinimized,
    visible: owner.isVisible,
    busy: busy.has(owner),
  });
}

/** Makes the surface for a flight from the main window, or says why there is none. */
export function openFlight({
  deskSource: source,
  deskPlaceSkip,
  fullscreen,
}: Pick<CreateImageWindowRequest, 'deskSource' | 'deskPlaceSkip' | 'fullscreen'>): Opening {
  if (!source) return { skip: deskPlaceSkip ?? { code: 'source_not_sent' } };
  const owner = windowState.mainWindow;
  if (!owner || owner.isDestroyed) return skip('owner_destroyed');
  try {
    const blocker = blockerOf(owner, source, fullscreen);
    if (blocker) return skip(blocker);
    const { clock, screens } = platform();
    const isTooLate = () => relayRemaining(source.sampledAt, clock.now()) === 0;
    if (isTooLate()) return skip('flight_create_timeout');
    const work = screens.matching(owner.getBounds()).workArea;
    const surface = createPlacementSurface(work);
    if (isTooLate()) {
      surface.destroy();
      return skip('flight_create_timeout');
    }
    busy.add(owner);
    const release = (mode?: 'observe-load') => {
      busy.delete(owner);
      if (!mode && !surface.isDestroyed) surface.destroy();
    };
    return { flight: { owner, surface, work, source, release } };
  } catch (error) {
    return skip('flight_create_failed', errorDetail(error));
  }
}
