/*
 * Plays a server scene in a sandboxed frame, round after round, for as long as it can be seen.
 * Coming into view and changes of document visibility both lead to run, which clears away the
 * previous round before it decides whether to begin another. A round is one driver and one pending
 * timer: cover and rest, then exit and pause, then run again. After a failure no further round
 * begins.
 */
import { minerExitSeconds } from '../../../shared/restReminder/minerTiming';
import { apiVersion } from '../../../shared/restReminder/restScenes';
import { watchPlayback } from '../../app/motion/playbackWatch';
import { isDocumentVisible, onVisibilityChange } from '../../app/motion/useDocumentVisible';
import { SandboxDriver } from '../drivers/SandboxDriver';
import type { SceneSample } from '../scene/sceneSample';

interface PluginScene {
  readonly key: string;
  readonly revision: number;
  /** Seconds of the cover. */
  readonly duration: number;
}

/** Seconds of the break after the cover, and of the empty screen at the end. */
const REST_SECONDS = 4;
const PAUSE_SECONDS = 1;
const MAX_FPS = 30;

const pageSeconds = (): number => performance.now() / 1000;

/**
 * Being async, it turns a missing bridge into a rejected promise that goes to the driver, instead
 * of an error thrown out of run.
 */
async function readSource({ key, revision }: PluginScene): Promise<string> {
  const ipc = globalThis.desktopBridge?.ipc;
  if (!ipc) throw new Error('Only the application has scenes.');
  return ipc.invoke('fly-scene-preview-source', key, revision);
}

/** Plays a scene from the server again and again while the frame after `anchor` can be seen, until it fails. */
export function playPluginScene(anchor: HTMLElement, scene: PluginScene): () => void {
  const { key, duration } = scene;
  const stage = anchor.parentElement ?? anchor;
  let driver: SandboxDriver | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isInView = false;
  let hasFailed = false;

  // From before the first frame has loaded: its still picture would flash between two rounds.
  stage.setAttribute('data-playing', '');

  function end(): void {
    clearTimeout(timer);
    driver?.dispose();
    driver = null;
  }

  // Unlike end, which run uses between rounds, this also takes the mark off the stage.
  function stop(): void {
    end();
    stage.removeAttribute('data-playing');
  }

  const sampleOf = (stage: 'active' | 'exit'): SceneSample => ({
    at: pageSeconds(),
    state: {
      stage,
      fast: false,
      elapsed: 0,
      paused: false,
      started: true,
      timer: duration + REST_SECONDS,
      preview: true,
    },
  });

  function run(): void {
    end();
    if (hasFailed || !isInView || !isDocumentVisible()) return;
    const init = { apiVersion, key, duration, index: 0, delay: 0, maxDelay: 0, maxFps: MAX_FPS, primary: true };
    const started = new SandboxDriver(anchor, init, readSource(scene), {
      completedStages: () => [],
      ready() {},
      frame() {},
      skip() {},
      fail() {
        // A driver that has already been disposed of or replaced must not end the current round.
        if (driver !== started) return;
        hasFailed = true;
        stop();
      },
    });
    driver = started;
    const show = (stage: 'active' | 'exit') => started.sync(sampleOf(stage), pageSeconds());
    show('active');
    // With a cover of 10 seconds the exit begins after 14.
    timer = setTimeout(
      () => {
        show('exit');
        timer = setTimeout(run, (minerExitSeconds(duration) + PAUSE_SECONDS) * 1000);
      },
      (duration + REST_SECONDS) * 1000,
    );
  }

  const unwatch = watchPlayback(stage, (next) => {
    // A repeated report of the same state would otherwise start the scene over.
    if (next === isInView) return;
    isInView = next;
    run();
  });
  const stopListening = onVisibilityChange(run);
  return () => {
    unwatch();
    stopListening();
    stop();
  };
}
