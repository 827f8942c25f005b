/*
 * Carries a picture from the main window to its clock by way of a surface that lies over both.
 * Each step waits for the page concerned to answer: the surface loads and prepares, the main
 * window says where its picture is, the surface lines up with that, and then the main window lets
 * go. From there on timers lead the motion. One session holds every listener and timer; whatever
 * goes wrong cancels it, which rejects the step being awaited. Cleaning up and reporting happen in
 * one place afterwards, for good and bad endings alike.
 */
import * as v from 'valibot';
import type { DeskPlaceReport, DeskSourceCommand, Events, PlacementSample, Rect } from '../../../shared/channels';
import { errorDetail } from '../../../shared/errorDetail';
import {
  advanceLanding,
  type LandingState,
  landingRect,
  motionTime,
  relayRemaining,
} from '../../../shared/placementMotion';
import { areOverlapping, validBounds } from '../../../shared/rectangles';
import { resolveHtmlPath } from '../../core/appPages';
import { listen, sendTo } from '../../core/messages';
import { type DesktopWindow, type PageContents, platform } from '../../platform/platform';
import { toolbarEdgeOf } from '../clockLayout';
import type { ClockReveal } from '../opening/clockReveal';
import type { PlacementFlight } from './openFlight';
import type { PlacementReport } from './placementReport';
import { type FlightSession, sessionLifetime } from './sessionLifetime';
import { type FlightLoad, trackFlightLoad } from './trackFlightLoad';
import { type Course, hearParties, watchParties } from './watchParties';

/**
 * The sample comes from a page, so its numbers are checked at run time. Infinity passes as a
 * number and needs the second check.
 */
const time = v.pipe(v.number(), v.finite());
const placementSample = v.object({
  bounds: v.custom<Rect>(validBounds),
  zoom: time,
  currentTime: v.nullable(time),
  sampledAt: time,
});

/** So long a clock that has landed may keep its picture waiting. */
const LONGEST_EMPTY_MS = 3000;

/** From a moment of the motion to how long after the picture has left the main window that is. */
const inFlight = (moment: number): number => moment - motionTime.slide;

/** Resolves when the clock is there as well as the picture, or has kept it waiting for too long. */
const untilLanded = (session: FlightSession, reveal: ClockReveal, onArrival: () => void): Promise<void> =>
  session.guard(
    new Promise((resolve) => {
      // The clock may be ready before or after the picture arrives, so both are fed to one state,
      // which decides when the landing is complete. Resolving again after that has no effect.
      let state: LandingState = 'flying';
      const advance = (event: Parameters<typeof advanceLanding>[1]) => {
        state = advanceLanding(state, event);
        if (state === 'landed') resolve();
      };
      reveal.whenReady(() => advance('ready'));
      // The arrival is announced even if the clock isn't ready yet; it doesn't wait for the
      // landing to be complete.
      session.after(inFlight(motionTime.landing), () => {
        onArrival();
        advance('arrived');
      });
      // The way out for a clock that never gets ready: it counts from the same start as the
      // arrival, so the wait is added to it.
      session.after(inFlight(motionTime.landing) + motionTime.wait, () => advance('expired'));
    }),
  );

interface Cast {
  readonly flight: PlacementFlight;
  readonly clock: DesktopWindow;
  readonly reveal: ClockReveal;
  readonly publish: () => void;
  readonly report: PlacementReport;
  readonly load: FlightLoad;
}

/** Leads main window, surface and clock through the flight. Fails as soon as the session ends. */
async function fly({ flight, clock, reveal, publish, report, load }: Cast, session: FlightSession): Promise<void> {
  const { owner, surface, work, source } = flight;
  const { session: id } = source;
  // Shared with the listeners of watchParties and hearParties, which read it to decide whether an
  // event still counts as a failure. Change this object, don't replace it.
  const course: Course = { isLoaded: false, isLanded: false };

  // A send that throws ends the session instead of reaching the caller, which finds out at its
  // next guarded wait.
  function tell<Channel extends 'desk-place-scene' | 'desk-place-source'>(
    page: PageContents,
    channel: Channel,
    ...args: Parameters<Events[Channel]>
  ): void {
    try {
      sendTo(page, channel, ...args);
    } catch (error) {
      session.cancel('ipc_failed', errorDetail(error));
    }
  }
  const command = (kind: DeskSourceCommand) => tell(owner.page, 'desk-place-source', id, kind);

  /** The page's answer to what `request` sends it. */
  function ask(page: PageContents, kind: DeskPlaceReport[1], request: () => void): Promise<unknown> {
    // Listen first, then ask: an answer that came before the listener would be lost, and the
    // flight would wait for it until a timeout.
    const answer = session.reply(page, id, kind);
    request();
    return session.guard(answer);
  }

  function measureCanvas(): void {
    // After the landing the canvas is measured in any case; before it, only when the environment
    // variable asks for it. The phase goes along so that hearClock can tell the two answers apart.
    if (!course.isLanded && process.env.DESK_PLACE_FULL_CANVAS !== '1') return;
    const phase = course.isLanded ? 'land' : 'slide';
    tell(clock.page, 'desk-place-scene', id, 'measure-canvas', phase, clock.getContentBounds());
  }

  // In place before anything is loaded or shown, so that a window closed or a page gone during
  // loading already ends the flight.
  watchParties(session, flight, clock, course);
  hearParties(session, flight, clock, report, course);
  // Set up long before it is awaited, because the clock may show its picture while the flight is
  // still under way. The promise then has settled by the time clearPicture asks.
  const clockIsSeen = new Promise<void>((resolve) => {
    session.listen(
      listen('emoji-pack-presentable', ({ page }) => {
        if (page !== clock.page) return;
        measureCanvas();
        resolve();
      }),
    );
  });

  // One limit covers everything from the sample to the handoff. Its code depends on how far the
  // flight has come: before the page is loaded it counts as a load timeout, which playPlacement
  // treats differently.
  const stopRelayTimer = session.after(relayRemaining(source.sampledAt, platform().clock.now()), () =>
    session.cancel(course.isLoaded ? 'relay_timeout' : 'flight_load_timeout'),
  );
  const loaded = surface.page.load(resolveHtmlPath('deskPlace.html'));
  // This handler runs before the rejection gets through the guarded wait below, so the precise
  // code is the first failure and the general 'session_error' can't take its place.
  loaded.catch((error) => session.cancel('flight_load_failed', errorDetail(error)));
  // Shown without taking the focus from the window people are working in.
  surface.showInactive();
  // Both are needed: a document that has loaded may not be listening yet, and a ready message
  // alone doesn't say that loading succeeded.
  await session.guard(Promise.all([load.ready, loaded]));
  course.isLoaded = true;
  report.mark('loaded');

  const target = landingRect(clock.getContentBounds(), work, toolbarEdgeOf(clock));
  await ask(surface.page, 'media', () =>
    tell(surface.page, 'desk-place-scene', id, 'prepare', { work, source, target }),
  );
  report.mark('media');

  // A malformed sample throws here, and playPlacement turns that into a 'session_error'.
  const sample: PlacementSample = v.parse(placementSample, await ask(owner.page, 'sample', () => command('sample')));
  // The main window may have been moved off the work area since the request. Returning is enough,
  // as the failure has been noted and the caller looks there, not at the result.
  if (!areOverlapping(sample.bounds, work)) return session.cancel('relay_position_changed');
  measureCanvas();
  await ask(surface.page, 'frame', () => tell(surface.page, 'desk-place-scene', id, 'align', sample));
  await ask(owner.page, 'released', () => command('handoff'));
  // Not before the main window has let go of its picture: until then a page that doesn't answer
  // must still run into the limit.
  stopRelayTimer();

  // The canvas is undefined unless the clock has answered a measurement in the 'slide' phase.
  tell(surface.page, 'desk-place-scene', id, 'play', course.canvas);
  report.mark('slide');
  // Both delays count from the slide, so they start here and are awaited later. Started after the
  // landing, they would be late by all the time already flown.
  const ringEnded = session.delay(inFlight(motionTime.ripple) + motionTime.rippleDuration);
  const shellIsHome = session.delay(inFlight(motionTime.home));
  await untilLanded(session, reveal, () => command('return'));

  // Comes before the next measurement, which takes its phase from it. From here on the main window
  // may close or change pages without ending the flight.
  course.isLanded = true;
  reveal.land();
  measureCanvas();

  /** The picture stands in for a clock that has nothing to show yet. */
  async function clearPicture(): Promise<void> {
    // Resolves at once if the clock has been seen already; otherwise the picture stays for 3000 ms
    // at most.
    await Promise.race([clockIsSeen, session.delay(LONGEST_EMPTY_MS)]);
    tell(surface.page, 'desk-place-scene', id, 'land');
    report.mark('land');
    // First the clock fades in, then the picture below it out.
    await session.delay(2 * motionTime.fade);
  }
  async function changeButton(): Promise<void> {
    await shellIsHome;
    command('button');
    publish();
  }
  await session.guard(Promise.all([ringEnded, clearPicture(), changeButton()]));
}

/** Settles when the flight is over, however it ended; it lets go of the flight itself. */
export async function playPlacement(
  flight: PlacementFlight,
  clock: DesktopWindow,
  reveal: ClockReveal,
  publish: () => void,
  report: PlacementReport,
): Promise<void> {
  // The load has a session of its own inside trackFlightLoad, so it can go on being observed after
  // this one has ended.
  const session = sessionLifetime();
  const load = trackFlightLoad(flight, report);
  try {
    // A wait rejected by a cancelled session ends up here too. Cancelling again keeps the first
    // code, so 'session_error' remains just for what fly itself threw.
    await fly({ flight, clock, reveal, publish, report, load }, session);
  } catch (error) {
    session.cancel('session_error', errorDetail(error));
  }
  // Before the release, so that what happens to the windows then isn't heard as another failure.
  session.dispose();
  const { failure } = session;
  // The slow surface is kept for a while to learn when its page would have been ready. The
  // observer then removes it.
  if (failure?.code === 'flight_load_timeout') {
    flight.release('observe-load');
    load.observeLate();
  } else {
    load.dispose();
    flight.release();
  }
  // The flight may have broken off before it could publish. A clock that is still hidden publishes
  // when it is shown.
  if (failure && !clock.isDestroyed) {
    if (clock.isVisible) publish();
    else clock.on('show', publish);
  }
  reveal.finishPlacement(!failure);
  report.finish(failure?.code ?? 'played', failure?.detail);
}
