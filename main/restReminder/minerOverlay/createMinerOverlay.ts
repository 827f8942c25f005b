import type {
  FlyReminderStatus,
  MinerOverlayState,
  ReminderAnimation,
  ReminderCatalog,
} from '../../../shared/channels';
import { MINER_PREVIEW_COVER_SECONDS } from '../../../shared/restReminder/minerTiming';
import type { PageContents, Rectangle, Unsubscribe } from '../../platform/platform';
import { loadAsset } from '../catalog/loadAsset';
import { type MinerSession, openMinerSession } from './openMinerSession';
import { createPilotPolicy, type ScenePlan } from './pilot/createPilotPolicy';
import { createSceneSelector } from './pilot/createSceneSelector';
import { pilotMode } from './pilot/pilotMode';

export interface MinerOverlay {
  update(status: FlyReminderStatus): void;
  /** The displays have changed. */
  resize(): void;
  destroy(): void;
  state(page: PageContents): MinerOverlayState | null;
  input(page: PageContents, value: unknown): boolean;
  /** Where the miner who looks in and his bubble are. */
  showWithin(page: PageContents, areas: readonly Rectangle[]): void;
  finishExit(page: PageContents, version: unknown): boolean;
  /** A scene from outside broke in this window; the state as it was, or null for a report that is none of this break's. */
  failed(page: PageContents, session: unknown): MinerOverlayState | null;
  /** The catalogue's record of the scene that runs in frames now. */
  remoteSource(): ReminderAnimation | null;
  startNow(): void;
  skipExit(): void;
  /** Hears of Escape in a covered window, whatever its page does. */
  onEscape(listener: (page: PageContents) => void): Unsubscribe;
}

export interface MinerOverlaySetting {
  /** Takes the key of a text. */
  readonly onFailure: (message: string) => void;
  /** Holds the rest's clock until the displays are covered. */
  readonly hold: (held: boolean) => void;
  readonly readCatalogue: () => ReminderCatalog | null;
}

const PEEK = 'peek';
const PEEK_MS = 8000;
const LONGEST_PREVIEW_COVER_SECONDS = 8;

/** The miner's windows, one on each display. */
export function createMinerOverlay({ onFailure, hold, readCatalogue }: MinerOverlaySetting): MinerOverlay {
  const policy = createPilotPolicy();
  const selectScene = createSceneSelector();
  const escapeListeners = new Set<(page: PageContents) => void>();
  let status: FlyReminderStatus | null = null;
  let session: MinerSession | null = null;
  let sessions = 0;
  /** What the windows were opened for. It stays when they are lost: no break comes twice. */
  let occasion: string | null = null;
  let hasStartedEarly = false;

  function end(): void {
    session?.dispose();
    session = null;
    occasion = null;
  }

  function planScene(restScene: string): ScenePlan | null {
    const animations = readCatalogue()?.animations;
    const scene = selectScene(restScene, animations);
    const record = animations?.find(({ type, key }) => type === 'scene' && key === scene);
    return scene === null ? null : policy.plan(scene, record, pilotMode());
  }

  function begin(next: FlyReminderStatus, nextOccasion: string): void {
    const { preview: isPreview, settings } = next;
    const peek = !isPreview && session?.onlyPeeks ? session : null;
    const predecessor = peek?.handOver() ?? null;
    session?.dispose();
    session = null;
    occasion = nextOccasion;
    hasStartedEarly = false;
    const plan = peek?.plan ?? planScene(settings.restScene);
    if (!plan) return;
    // A page waits two seconds for a scene from outside, so its script is fetched while the windows open.
    if (plan.driver === 'sandbox' && plan.remote) loadAsset(plan.remote.key, plan.remote, 'js').catch(() => {});
    sessions += 1;
    const opened = openMinerSession({
      number: sessions,
      plan,
      isPreview,
      onlyPeeks: nextOccasion === PEEK,
      measuresFrames: pilotMode() !== 'off',
      duration: isPreview ? Math.min(LONGEST_PREVIEW_COVER_SECONDS, settings.digSeconds) : settings.digSeconds,
      predecessor,
      readStatus: () => status ?? next,
      hold,
      onEnd: () => {
        if (session !== opened) return;
        if (opened.isLeaving && !isPreview) occasion = null;
        session = null;
      },
      onFailure: () => {
        session = null;
        onFailure('矿工显示失败，请停止后重新开始。');
      },
      onEscape: (page) => {
        for (const tell of escapeListeners) tell(page);
      },
    });
    session = opened;
  }

  /** A preview shows how the miner looks in before it covers anything. */
  const isPeeking = ({ preview, previewRemainingMs }: FlyReminderStatus): boolean =>
    preview && !hasStartedEarly && previewRemainingMs > 1000 * MINER_PREVIEW_COVER_SECONDS;

  const isPeekDue = ({ phase, paused, remainingMs }: FlyReminderStatus): boolean =>
    phase === 'work' && !paused && remainingMs > 0 && remainingMs <= PEEK_MS;

  function follow(next: FlyReminderStatus): void {
    const isSkipped = next.exitKind === 'skip';
    if (isSkipped && !next.preview) session?.hurry();
    if (next.visible) {
      if (session?.isPreview && !next.preview) {
        // The rest begins once the preview's windows have gone.
        session.leave(isSkipped);
        return;
      }
      const due = next.preview ? `preview:${next.previewId}` : `rest:${next.restId}`;
      if (due !== occasion) begin(next, due);
      if (session && !session.isLeaving) session.enter(isPeeking(next) ? 'peek' : 'cover');
    } else if (session && !session.onlyPeeks) {
      session.leave(isSkipped);
      return;
    } else if (!isPeekDue(next)) end();
    else if (occasion !== PEEK) begin(next, PEEK);
    session?.sync();
  }

  return {
    update(next) {
      status = next;
      if (next.away || next.settings.mode !== 'miner') end();
      else follow(next);
    },
    resize: () => session?.followDisplays(),
    destroy: end,
    state: (page) => session?.state(page) ?? null,
    input: (page, value) => session?.input(page, value) ?? false,
    showWithin: (page, areas) => session?.showWithin(page, areas),
    finishExit: (page, version) => version === status?.visibilityVersion && (session?.finishExit(page) ?? false),
    failed(page, number) {
      const state = session?.state(page);
      if (state?.driver !== 'sandbox' || state.session !== number) return null;
      session?.markFailed(page);
      policy.failed(state.scene, state.revision, state.session);
      return state;
    },
    remoteSource: () => session?.plan.remote ?? null,
    startNow() {
      hasStartedEarly = true;
      session?.enter('cover');
      session?.sync();
    },
    skipExit: () => session?.hurry(),
    onEscape(listener) {
      escapeListeners.add(listener);
      return () => void escapeListeners.delete(listener);
    },
  };
}
