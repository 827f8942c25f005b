/*
 * Answers the page from within the frame and plays a scene with a LocalDriver. `init` starts the
 * driver and a drawing loop; each state that is not a replay becomes the current sample, which the
 * loop plays and reports back with its epoch and the last move. Messages that do not come from the
 * parent page or do not decode are ignored.
 */
import { apiVersion, channel, type SceneKey } from '../../../../shared/restReminder/restScenes';
import { createScene } from '../../scene/createScene';
import { createFrameLimiter } from '../../scene/frameLimiter';
import type { RestScene } from '../../scene/RestScene';
import type { SceneSample } from '../../scene/sceneSample';
import { decodeHost } from '../decodeHost';
import { LocalDriver } from '../LocalDriver';
import type { SceneInit } from '../sceneDriver';

/** Two processes tell the time of day apart when somebody sets the clock. */
const LONGEST_WAY_SECONDS = 1;

const secondsNow = () => performance.now() / 1000;

/** Plays one of the application's own scenes like one from outside: in a frame, by messages alone. */
export function playInFrame(
  key: SceneKey,
  factory: (ctx: CanvasRenderingContext2D, primary: boolean, index: number) => RestScene,
): void {
  const page = window.parent;
  const tellPage = (message: object) => page.postMessage({ channel, ...message }, '*');
  let driver: LocalDriver | null = null;
  let sample: SceneSample | null = null;
  let epoch = 0;
  // Sent back with each frame, so the page can tell which move the picture already shows.
  let moveId: number | undefined;

  function begin(init: SceneInit): void {
    const canvas = document.querySelector('canvas');
    if (!canvas) throw new Error('This frame has no canvas.');
    const own = new LocalDriver(createScene(canvas, init, factory), init, () => tellPage({ type: 'skip' }));
    driver = own;
    const limiter = createFrameLimiter(init.maxFps);
    requestAnimationFrame(function onFrame(time) {
      // Asked for first, so the loop goes on after an early return or an error below.
      requestAnimationFrame(onFrame);
      // The limiter comes last and is not asked while there is nothing to draw.
      if (!sample || sample.state.stage === 'hidden' || !limiter.due(time)) return;
      own.sync(sample, time / 1000);
      // The page knows `primary` from its own `init` and adds it itself.
      const { primary: _, ...shown } = own.snapshot;
      tellPage({ type: 'frame', epoch, moveId, ...shown });
    });
  }

  // Sent 0.3 seconds ago gives 0.3. A clock that was set gives at most 1 and at least 0, and a
  // message without a time counts as new.
  function ageOf(sentAt: number | undefined): number {
    const age = sentAt === undefined ? 0 : (performance.timeOrigin + performance.now() - sentAt) / 1000;
    return Math.min(LONGEST_WAY_SECONDS, Math.max(0, age));
  }

  window.addEventListener('error', ({ message }) => tellPage({ type: 'error', message }));
  window.addEventListener('message', ({ source, data }) => {
    const message = source === page ? decodeHost(data) : null;
    if (message?.type === 'init') {
      // A repeated `init` is answered again but starts no second loop.
      if (!driver) begin(message);
      tellPage({ type: 'ready', apiVersion, key });
    } else if (message?.type === 'state') {
      const now = secondsNow();
      // Dated back by the time the message took, so the scene does not lag behind by it.
      const next = { at: now - ageOf(message.sentAt), state: message };
      // The first one may have begun long ago.
      if (message.replay || !sample) driver?.restore(next, now);
      else if (message.stage === 'hidden') driver?.sync(next, now);
      // A replayed stage is over. It must not become the sample that the loop plays, and the first
      // real state still finds none and is restored.
      if (message.replay) return;
      sample = next;
      epoch = message.epoch;
    } else if (message?.type === 'pointer') {
      moveId = message.moveId ?? moveId;
      driver?.pointer(message);
    } else if (message?.type === 'release') {
      driver?.release();
    }
  });
}
