import type { DeskPlaceReport, DeskSource, DeskSourceCommand, PlacementReason } from '../../../shared/channels';
import { errorDetail } from '../../../shared/errorDetail';
import { motionTime, nextRelayAction, relayRemaining } from '../../../shared/placementMotion';
import { type Area, rectDifference } from '../../../shared/rectangles';
import { measureFrames } from '../../deskPlace/measureFrames';
import { fadePreviousButton } from './fadePreviousButton';
import { localScene } from './localScene';

/** Nothing that goes wrong keeps the window's contents away for longer. */
const WATCHDOG_MS = motionTime.slide + 3 * motionTime.wait + motionTime.rippleDuration;
const FADE_LIMIT_MS = motionTime.fade + 80;

/** The one picture that the main window has lifted. */
let current: { readonly worldId: number; readonly cancel: (code: PlacementReason) => void } | null = null;

export const localPlacementBusy = (): boolean => current !== null;

/** For a page that no longer shows the world: whatever flies from there ends. */
export function leavePlacement(worldId: number, code: PlacementReason): void {
  if (current?.worldId === worldId) current.cancel(code);
}

const hasMoved = (a: Area, b: Area): boolean => Object.values(rectDifference(a, b)).some((by) => Math.abs(by) > 1);

/** Lifts the card's picture once the caller is done, and hands it to the flight when the main process says so. */
export function beginPlacement(node: HTMLElement, source: DeskSource): void {
  const { session, worldId, sampledAt } = source;
  const ipc = globalThis.desktopBridge?.ipc;
  const media = new AbortController();
  const scene = localScene(node, source, media.signal);
  const relay = { raised: false, requested: false, sampled: false, frame: false, slideDue: false, released: false };
  const timers: ReturnType<typeof setTimeout>[] = [];
  let state: 'running' | 'ending' | 'over' = 'running';
  let standsAt: Area | null = null;
  let stopButtonFade: (() => void) | undefined;

  const tell = (...report: DeskPlaceReport) => ipc?.sendMessage('desk-place-event', ...report);

  function dispose(): void {
    if (state === 'over') return;
    state = 'over';
    media.abort();
    timers.forEach(clearTimeout);
    stopListening?.();
    stopButtonFade?.();
    scene.dispose();
    current = null;
  }

  function fadeAway(): void {
    if (state !== 'running') return;
    state = 'ending';
    timers.push(setTimeout(dispose, FADE_LIMIT_MS));
    scene.fadeOut().then(dispose, dispose);
  }

  function fail(code: PlacementReason, detail: string | undefined, leave: () => void): void {
    try {
      if (state === 'running') tell(session, 'failed', { code, detail });
    } catch {
      // The main process has its own eyes on the flight.
    }
    leave();
  }

  function attempt(act: () => void, leave: () => void): void {
    if (state !== 'running') return;
    try {
      act();
    } catch (error) {
      fail('source_error', errorDetail(error), leave);
    }
  }

  function after(ms: number, act: () => void): void {
    timers.push(setTimeout(() => attempt(act, dispose), ms));
  }

  function goOn(): void {
    const action = nextRelayAction(relay);
    if (action === 'sample') {
      relay.sampled = true;
      const sample = scene.sample();
      standsAt = sample.bounds;
      tell(session, 'sample', sample);
    } else if (action === 'release') {
      relay.released = true;
      tell(session, 'released');
    }
  }

  const commands: Readonly<Record<DeskSourceCommand, () => void>> = {
    sample() {
      relay.requested = true;
      goOn();
    },
    handoff() {
      if (!standsAt || relay.frame) return;
      if (hasMoved(scene.sample().bounds, standsAt)) return fail('relay_position_changed', undefined, fadeAway);
      const release = () => {
        relay.frame = true;
        // From then on only the flight plays the clip.
        media.abort();
        goOn();
      };
      // The flight may begin when nothing is left here: apart from each other the two would both be seen.
      scene.handoff().then(
        () => attempt(release, fadeAway),
        () => {},
      );
    },
    return: () => scene.restoreSource(),
    button() {
      stopButtonFade = fadePreviousButton(node);
    },
    finish() {
      // The old button may fade to its end.
      stopButtonFade = undefined;
      dispose();
    },
    fallback: fadeAway,
  };
  const stopListening = ipc?.on('desk-place-source', (flight, command) => {
    if (flight === session) attempt(commands[command], fadeAway);
  });

  async function lift(): Promise<void> {
    if (state !== 'running') return;
    await scene.lift();
    const frames = measureFrames();
    media.signal.addEventListener('abort', frames.cancel);
    tell(session, 'local');
    after(motionTime.retreat, () => {
      relay.raised = true;
      goOn();
    });
    after(motionTime.slide, () => {
      tell(session, 'frame-stats', frames.finish());
      relay.slideDue = true;
      goOn();
    });
  }

  current = { worldId, cancel: (code) => fail(code, undefined, dispose) };
  after(relayRemaining(sampledAt, Date.now()), () => {
    if (!relay.released) fail('relay_timeout', undefined, fadeAway);
  });
  after(WATCHDOG_MS, () => fail('source_watchdog', undefined, dispose));
  queueMicrotask(() => lift().catch((error) => fail('local_media_failed', errorDetail(error), fadeAway)));
}
