/*
 * Runs the scene of one break and spares its caller the question of who plays it: a local driver,
 * drawn from tick(), or a sandbox, which runs a source from the main process and announces its own
 * frames. Both follow samples made from the newest state. If the sandbox fails, a local driver
 * takes over and is led through the recorded stages to the present one. While the page is hidden,
 * a driver gets at most a sample with the stage "hidden".
 */
import type { MinerOverlayState } from '../../../shared/channels';
import { MINER_STAGGER_SECONDS } from '../../../shared/restReminder/minerTiming';
import { apiVersion } from '../../../shared/restReminder/restScenes';
import { LocalDriver } from '../drivers/LocalDriver';
import { SandboxDriver } from '../drivers/SandboxDriver';
import type { SceneFailure, SceneInit, SceneSnapshot } from '../drivers/sceneDriver';
import { createScene } from '../scene/createScene';
import { createFrameLimiter, pilotMaxFps } from '../scene/frameLimiter';
import type { ScenePointer } from '../scene/grab';
import { project, type SceneSample } from '../scene/sceneSample';
import { createRestScene } from '../scenes/createRestScene';
import { askMain, tellMain } from './askMain';
import { measureScene, type SceneMetrics } from './measureScene';
import { sampleOf } from './sampleOf';

/** The scene of one break on one display. Times are seconds of the page's clock. */
export interface SceneHost {
  readonly snapshot: SceneSnapshot | null;
  accept(state: MinerOverlayState, at: number): void;
  visibility(isVisible: boolean, at: number): void;
  tick(now: number): void;
  pointer(pointer: ScenePointer): void;
  release(): void;
  dispose(): void;
}

const MAX_FPS = 60;

const hiddenFormOf = ({ at, state }: SceneSample): SceneSample => ({ at, state: { ...state, stage: 'hidden' } });

const initOf = ({ scene, primary, delay, maxDelay, duration, measureFrames }: MinerOverlayState): SceneInit => ({
  apiVersion,
  key: scene,
  primary,
  index: Math.round(delay / MINER_STAGGER_SECONDS),
  delay,
  maxDelay,
  duration,
  maxFps: measureFrames ? pilotMaxFps : MAX_FPS,
});

export function startScene(
  canvas: HTMLCanvasElement,
  first: MinerOverlayState,
  at: number,
  onSkip: () => void,
  onFrame: () => void,
  onFallback: () => void,
): SceneHost {
  const { session, measureFrames } = first;
  const init = initOf(first);
  // Without measuring there is no limiter, and a local scene draws on each tick.
  const limiter = measureFrames ? createFrameLimiter(init.maxFps) : null;
  /** The stages that are over, each as it ended. */
  const completed: SceneSample[] = [];
  let state = first;
  let sample = sampleOf(first, at);
  let isShown = !document.hidden;
  /** A scene that stands in for a broken one, and has yet to catch up. */
  let isBehind = false;
  let metrics = measure(first.driver);
  let driver: LocalDriver | SandboxDriver = first.driver === 'sandbox' ? playFromOutside() : playOwn();
  // The sandbox needs its first sample now, while a local scene gets it with its first tick.
  if (driver instanceof SandboxDriver) driver.sync(isShown ? sample : hiddenFormOf(sample), at);

  function measure(driverName: string): SceneMetrics | null {
    const container = canvas.parentElement;
    return measureFrames && container ? measureScene(container, () => state, driverName, init.maxFps) : null;
  }

  function playOwn(): LocalDriver {
    // An empty fallbackScene counts as none, too, so the state's own scene is played.
    const key = first.fallbackScene || init.key;
    const scene = createScene(canvas, init, (...setting) => createRestScene(key, ...setting));
    return new LocalDriver(scene, init, onSkip);
  }

  function playFromOutside(): SandboxDriver {
    return new SandboxDriver(canvas, init, askMain('fly-miner-source', init.key, session), {
      completedStages: () => completed,
      ready: (ms) => metrics?.ready(ms),
      frame(moveId) {
        metrics?.frame(moveId);
        onFrame();
      },
      skip: onSkip,
      fail: fallBack,
    });
  }

  function fallBack(reason: SceneFailure, detail?: string): void {
    void tellMain('fly-miner-fallback', session, reason, detail);
    metrics?.dispose();
    metrics = measure('local');
    const own = playOwn();
    driver = own;
    isBehind = true;
    // A hidden page puts this off: isBehind stays set, stages go on being recorded, and the first
    // tick after the page is shown catches up.
    if (isShown) catchUp(own, performance.now() / 1000);
    else metrics?.visibility(false);
    // Comes last because the caller reads the snapshot at once, and that has to be the new
    // driver's.
    onFallback();
  }

  function catchUp(own: LocalDriver, now: number): void {
    isBehind = false;
    // In the order in which they ended, so that the scene passes through the same stages as the
    // one it replaces.
    for (const stage of completed) own.restore(stage, stage.at);
    own.restore(sample, now);
  }

  return {
    get snapshot() {
      return driver.snapshot;
    },
    accept(next, arrival) {
      const isWaiting = driver instanceof SandboxDriver || isBehind;
      // A change of fast within a stage closes a record as well. A local scene that is up to date
      // needs none, as nothing will replace it.
      if (isWaiting && (next.stage !== state.stage || next.fast !== state.fast)) {
        // Has to run before the sample is replaced below: it carries the old stage on to the
        // moment at which it ended.
        completed.push({ at: arrival, state: project(sample, arrival) });
      }
      state = next;
      sample = sampleOf(next, arrival);
      if (isShown && driver instanceof SandboxDriver) driver.sync(sample, arrival);
    },
    visibility(isVisible, now) {
      isShown = isVisible;
      limiter?.reset();
      metrics?.visibility(isVisible);
      if (isVisible) sample = { at: now, state: project(sample, now) };
      // A local driver hears only of being hidden; once shown again, it gets its sample with the
      // next tick.
      if (driver instanceof SandboxDriver || !isVisible) driver.sync(isVisible ? sample : hiddenFormOf(sample), now);
    },
    tick(now) {
      // The page's clock runs in seconds here, and the limiter's in milliseconds.
      if (!isShown || driver instanceof SandboxDriver || (limiter && !limiter.due(now * 1000))) return;
      if (isBehind) catchUp(driver, now);
      else driver.sync(sample, now);
      metrics?.frame();
      onFrame();
    },
    pointer(pointer) {
      // The id lets a sandbox frame say which moves it shows. A local frame names none and so
      // counts for all moves up to then.
      driver.pointer(metrics && pointer.action === 'move' ? { ...pointer, moveId: metrics.move() } : pointer);
    },
    release: () => driver.release(),
    dispose() {
      driver.dispose();
      metrics?.dispose();
    },
  };
}
