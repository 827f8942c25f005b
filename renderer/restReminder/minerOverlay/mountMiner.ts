import type { MinerOverlayState } from '../../../shared/channels';
import { MINER_PREVIEW_COVER_SECONDS, minerExitSeconds } from '../../../shared/restReminder/minerTiming';
import { followMain } from '../../app/followMain';
import { localLogger } from '../../app/log/localLogger';
import type { ScenePointer } from '../scene/grab';
import { createAreasReport } from './areasReport';
import { tellMain } from './askMain';
import { type BusyReport, createBusyReport } from './busyReport';
import { isOverdue } from './isOverdue';
import { minerElements } from './minerElements';
import { remainingSeconds } from './remainingSeconds';
import { type SceneHost, startScene } from './startScene';
import { clearMinerUi, hideMinerUi, isCovering, syncMinerUi } from './syncMinerUi';
import { watchBubble } from './watchBubble';
import { wireMinerDrag } from './wireMinerDrag';

/** One break, as this window sees it. */
interface Session {
  readonly number: number;
  readonly host: SceneHost;
  readonly busy: BusyReport;
  /** What is said once a break. */
  readonly said: Set<'answer' | 'release' | 'pass-through'>;
  /** The scene didn't free its display in time, and is gone. */
  isStuck: boolean;
  isLeaving: boolean;
  hasLeft: boolean;
}

/** A preview needs its last seconds to end on time. */
const LAST_PREVIEW_DRAG_SECONDS = 4;
/** A scene from outside that never gets its miner back would hold the break up for ever. */
const LONGEST_WAY_BACK_SECONDS = 12;

const secondsNow = () => performance.now() / 1000;
const command = (name: 'skip' | 'rest' | 'postpone') => void tellMain('fly-miner-command', name);

/** Brings a miner's page to life; returns what ends that. */
export function mountMiner(root: HTMLElement): () => void {
  const elements = minerElements(root);
  const mounted = new AbortController();
  const { signal } = mounted;
  let overlay: MinerOverlayState | null = null;
  let arrival = 0;
  let session: Session | null = null;
  let frame: number | null = null;
  let lastHeld = Number.NEGATIVE_INFINITY;
  const drag = wireMinerDrag(elements.hit, canDrag, onPointer);
  const reportAreas = createAreasReport(elements);

  const isPlaying = () => !signal.aborted && !document.hidden && session !== null && !session.hasLeft;

  function receive(next: MinerOverlayState | null): void {
    if (signal.aborted || !next) return;
    const wasPeeking = overlay?.stage === 'peek';
    overlay = next;
    arrival = secondsNow();
    if (next.stage === 'hidden') {
      if (wasPeeking) duck();
      else end();
      return;
    }
    if (session?.number === next.session) {
      session.host.accept(next, arrival);
    } else {
      end();
      // Before anything that could fail: the mouse may be caught already.
      syncMinerUi(elements, null, next);
      session = begin(next);
    }
    // A screen reader begins here, and no key that was meant for something else presses a button.
    if (next.stage === 'active' && document.activeElement === document.body) root.focus({ preventScroll: true });
    layOut();
    run();
  }

  function begin(state: MinerOverlayState): Session {
    const busy = createBusyReport(() => {
      host.release();
      drag.cancel();
    });
    let skipped: MinerOverlayState | null = null;
    const onSkip = () => {
      drag.cancel();
      // A scene from outside may say it a thousand times before the main process has answered.
      if (skipped === overlay) return;
      skipped = overlay;
      command('skip');
    };
    const onFallback = () => {
      drag.cancel();
      busy.free();
      follow();
    };
    const host = startScene(elements.canvas, state, arrival, onSkip, follow, onFallback);
    return { number: state.session, host, busy, said: new Set(), isStuck: false, isLeaving: false, hasLeft: false };
  }

  function end(): void {
    stop();
    clearMinerUi(elements);
    drag.cancel();
    session?.busy.end();
    session?.host.dispose();
    session = null;
  }

  /** Who has only looked in goes the way he came, and this window with him. */
  function duck(): void {
    stop();
    if (session) session.hasLeft = true;
    hideMinerUi(elements);
    root.classList.add('ducking');
  }

  function layOut(): void {
    if (!overlay || !session || !isPlaying()) return;
    syncMinerUi(elements, session.host.snapshot, overlay, session.said.has('answer'));
  }

  function run(): void {
    if (isPlaying()) frame ??= requestAnimationFrame(onAnimationFrame);
  }

  function stop(): void {
    if (frame !== null) cancelAnimationFrame(frame);
    frame = null;
  }

  function onAnimationFrame(time: number): void {
    frame = null;
    if (!overlay || !session || !isPlaying()) return;
    const now = time / 1000;
    if (overlay.preview) leadPreview(overlay, session, now);
    if (!session.isStuck && isOverdue(overlay, arrival, session.host.snapshot, now)) {
      session.isStuck = true;
      session.host.dispose();
      clearMinerUi(elements);
    }
    if (session.isStuck) void leave(session);
    else session.host.tick(now);
    run();
  }

  /** After each frame of the scene. */
  function follow(): void {
    const snapshot = session?.host.snapshot;
    if (!overlay || !session || !snapshot || !isPlaying()) return;
    if (drag.isHolding) lastHeld = secondsNow();
    session.busy.follow(snapshot.busy && secondsNow() - lastHeld < LONGEST_WAY_BACK_SECONDS);
    layOut();
    reportAreas(snapshot);
    // The user can go back to work while the miner waves.
    if (snapshot.phase === 'bye') inputOnce(session, 'pass-through');
    if (overlay.stage === 'exit' && snapshot.phase === 'idle') void leave(session);
  }

  async function leave(own: Session): Promise<void> {
    if (own.isLeaving) return;
    own.isLeaving = true;
    const isAccepted = await tellMain('fly-reminder-exited', overlay?.status.visibilityVersion ?? 0);
    own.isLeaving = false;
    if (isAccepted !== true || own !== session || signal.aborted) return;
    own.hasLeft = true;
    stop();
    clearMinerUi(elements);
  }

  const secondsLeft = (state: MinerOverlayState, now: number): number =>
    remainingSeconds(state) - Math.max(0, now - arrival);

  function inputOnce({ said }: Session, input: 'release' | 'pass-through'): void {
    if (said.has(input)) return;
    said.add(input);
    void tellMain('fly-miner-input', input);
  }

  /** A preview ends on time: its page tells when a stage has to begin for that. */
  function leadPreview(state: MinerOverlayState, own: Session, now: number): void {
    const left = secondsLeft(state, now);
    if (left <= minerExitSeconds(state.duration, state.maxDelay)) inputOnce(own, 'release');
    if (state.stage === 'peek' && left <= MINER_PREVIEW_COVER_SECONDS) answerPeek('rest');
  }

  /** He stays until the cover begins, but he asks only once: his window lets the next press fall through. */
  function answerPeek(answer: 'rest' | 'postpone'): void {
    if (!session || session.said.has('answer')) return;
    session.said.add('answer');
    command(answer);
    layOut();
  }

  function canDrag(): boolean {
    const snapshot = session?.host.snapshot;
    if (!overlay || !session || !snapshot?.actor.visible || session.busy.isLocked || overlay.paused) return false;
    if (overlay.preview && secondsLeft(overlay, secondsNow()) <= LAST_PREVIEW_DRAG_SECONDS) return false;
    return isCovering(snapshot);
  }

  function onPointer(pointer: ScenePointer): void {
    if (!session) return;
    session.host.pointer(pointer);
    if (pointer.action === 'down' && session.host.snapshot?.busy) session.busy.follow(true);
  }

  function onVisibility(): void {
    if (!session) return;
    if (document.hidden) {
      // Nobody holds him where nobody sees him, and all other displays would wait.
      session.host.release();
      drag.cancel();
      session.busy.free();
      stop();
      clearMinerUi(elements);
    }
    session.host.visibility(!document.hidden, secondsNow());
    layOut();
    run();
  }

  window.addEventListener('keydown', ({ key }) => key === 'Escape' && command('skip'), { signal });
  document.addEventListener('visibilitychange', onVisibility, { signal });
  watchBubble(root, elements.bubble, () => overlay?.stage === 'peek', signal);
  const { hint, skip, later, now } = elements;
  for (const button of [hint, skip]) button.addEventListener('click', () => command('skip'), { signal });
  later.addEventListener('click', () => answerPeek('postpone'), { signal });
  now.addEventListener('click', () => answerPeek('rest'), { signal });
  // A screen reader presses the miner where others carry him off.
  elements.hit.addEventListener('click', ({ detail }) => detail === 0 && command('skip'), { signal });

  const stopFollowing = followMain(
    'fly-miner-changed',
    (ipc) => ipc.invoke('fly-miner-state'),
    receive,
    (error) => localLogger.warn('rest-scene', 'fly-miner-state failed', error),
  );

  return () => {
    session?.busy.free();
    mounted.abort();
    stopFollowing();
    end();
    drag.dispose();
  };
}
