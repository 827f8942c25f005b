/*
 * Flies one picture by order of the main process: scenes come in as messages, and reports go back
 * under the same session. The preparation must have finished first, because other scenes are
 * ignored while there is no flight. Aligning then places and shows the picture, playing starts the
 * motion and the frame count, and landing ends both with their figures. An error in a scene goes
 * back as a "failed" report.
 */
import type { DeskPlaceReport, DeskPlaceScene } from '../../shared/channels';
import { errorDetail } from '../../shared/errorDetail';
import { installRendererRuntimeErrorLogging } from '../app/log/runtimeErrors';
import { fade } from './copy';
import { type Align, prepareFlightMedia } from './flightMedia';
import { measureFrames } from './measureFrames';
import { makeScene } from './scene';
import './deskPlace.css';

/** The page lives for one flight and goes with its window: nothing here has to be put away. */
interface Flight {
  readonly scene: ReturnType<typeof makeScene>;
  readonly align: Align;
  frames?: ReturnType<typeof measureFrames>;
}

let flight: Flight | null = null;

const report = (...event: DeskPlaceReport) => globalThis.desktopBridge?.ipc.sendMessage('desk-place-event', ...event);

async function prepare([session, , preparation]: Extract<DeskPlaceScene, [string, 'prepare', unknown]>) {
  const scene = makeScene(document.body, preparation);
  const progress = (step: string, error?: unknown) =>
    report(session, 'media-progress', { step, ...(error !== undefined && { error: errorDetail(error) }) });
  // The controller isn't kept, so this signal never fires; the media helpers merely ask for one.
  const { signal } = new AbortController();
  // A late clip is mounted long after this has resolved, so the scene gets a callback to align it.
  const align = await prepareFlightMedia(scene.copy, preparation.source, signal, progress, scene.alignMountedMedia);
  flight = { scene, align };
  report(session, 'media');
}

async function follow(message: DeskPlaceScene): Promise<void> {
  const [session] = message;
  if (message[1] === 'prepare') return prepare(message);
  if (!flight) return;
  const { scene, align } = flight;
  if (message[1] === 'align') {
    // Time and place are set while the picture is still to fade in, so it doesn't jump in view.
    // "frame" goes out only when the fade has ended.
    await align(message[2]);
    scene.position(message[2]);
    await fade(scene.copy.clock, 'in');
    report(session, 'frame');
  } else if (message[1] === 'play') {
    scene.play(message[2]);
    flight.frames = measureFrames();
  } else if (message[1] === 'land') {
    scene.land();
    report(session, 'flight-size', scene.size());
    // A landing without a play before it has counted no frames.
    if (flight.frames) report(session, 'frame-stats', flight.frames.finish());
  }
}

installRendererRuntimeErrorLogging();
globalThis.desktopBridge?.ipc.on('desk-place-scene', (...message) => {
  follow(message).catch((error) => {
    const code = message[1] === 'prepare' ? 'flight_media_failed' : 'flight_failed';
    report(message[0], 'failed', { code, detail: errorDetail(error) });
  });
});
// Comes last, so that a scene sent in answer finds the listener in place.
globalThis.desktopBridge?.ipc.sendMessage('desk-place-ready');
