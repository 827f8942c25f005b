import type { Rect } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { validBounds } from '../../../shared/rectangles';
import { listen } from '../../core/messages';
import type { DesktopWindow } from '../../platform/platform';
import type { PlacementFlight } from './openFlight';
import { readSkip } from './placementReasons';
import type { PlacementReport } from './placementReport';
import type { FlightSession } from './sessionLifetime';

/** How far a flight has come. */
export interface Course {
  /** The flight's page can be spoken to. */
  isLoaded: boolean;
  isLanded: boolean;
  /** Where the clock draws, once it has said so. */
  canvas?: Rect;
}

/**
 * Ends the session as soon as one of the three windows can't play its part any more. That of the main window ends with
 * the landing: whoever goes on to another page then still sees the clock take over.
 */
export function watchParties(
  session: FlightSession,
  { owner, surface }: PlacementFlight,
  clock: DesktopWindow,
  course: Course,
): void {
  const { cancel } = session;
  const cancelInFlight: FlightSession['cancel'] = (code, detail) => {
    if (!course.isLanded) cancel(code, detail);
  };
  for (const [name, window] of Object.entries({ main: owner, flight: surface, clock })) {
    const end = window === owner ? cancelInFlight : cancel;
    session.listen(
      window.on('closed', () => end('window_closed', name), { first: true }),
      window.page.on('gone', ({ reason, exitCode }) => end('renderer_gone', `${name} ${reason} ${exitCode}`)),
    );
  }
  session.listen(
    owner.page.on('navigation-started', () => cancelInFlight('navigation', 'main')),
    surface.page.on('navigation-started', () => {
      if (course.isLoaded) cancel('navigation', 'flight');
    }),
    owner.on('hide', () => cancelInFlight('owner_hidden')),
    owner.on('minimize', () => cancelInFlight('owner_minimized')),
    clock.on('show', () => cancelInFlight('clock_shown')),
  );
}

/** Takes down what the three pages tell by themselves. */
export function hearParties(
  session: FlightSession,
  { owner, surface, source }: PlacementFlight,
  clock: DesktopWindow,
  report: PlacementReport,
  course: Course,
): void {
  function hearClock(kind: unknown, payload: unknown): void {
    const { phase, rect } = membersOf(payload);
    if (kind !== 'canvas-size' || !validBounds(rect)) return;
    if (course.isLanded && phase === 'land') report.size.canvasSize(rect);
    if (!course.isLanded && phase === 'slide') course.canvas = rect;
  }

  function hearPicture(side: 'flight' | 'local', kind: unknown, payload: unknown): void {
    if (kind === 'frame-stats') report.frameStats(side, payload);
    if (kind !== 'failed' || (side === 'local' && course.isLanded)) return;
    const { code = 'session_error', detail } = readSkip(payload) ?? {};
    session.cancel(code === 'relay_timeout' && !course.isLoaded ? 'flight_load_timeout' : code, detail);
  }

  function hearFlight(kind: unknown, payload: unknown): void {
    hearPicture('flight', kind, payload);
    if (kind === 'flight-size' && course.isLanded) report.size.flightSize(payload);
    const { step, error } = membersOf(payload);
    if (kind === 'media-progress' && typeof step === 'string') {
      report.media(step, typeof error === 'string' ? error : undefined);
    }
  }

  session.listen(
    listen('desk-place-event', ({ page }, flight?, kind?, payload?) => {
      if (flight !== source.session) return;
      if (page === clock.page) hearClock(kind, payload);
      else if (page === surface.page) hearFlight(kind, payload);
      else if (page === owner.page) {
        if (kind === 'local') report.mark('local');
        hearPicture('local', kind, payload);
      }
    }),
  );
}
