import type { FlyReminderStatus, MinerOverlayState } from '../../../shared/channels';
import { MINER_BYE_SECONDS, MINER_STAGGER_SECONDS, minerExitSeconds } from '../../../shared/restReminder/minerTiming';
import { sendTo } from '../../core/messages';
import { type Display, type PageContents, platform } from '../../platform/platform';
import { createMinerClock } from './createMinerClock';
import { createTimers } from './createTimers';
import { holdEscape } from './holdEscape';
import { giveFocusBack, releaseMinerFocus, takeMinerFocus } from './minerFocus';
import { type MinerWindow, openMinerWindow } from './openMinerWindow';
import type { ScenePlan } from './pilot/createPilotPolicy';
import { tellOfCursor } from './tellOfCursor';

type Stage = Exclude<MinerOverlayState['stage'], 'hidden'>;

export interface MinerSessionSetting {
  readonly number: number;
  readonly plan: ScenePlan;
  /** The miner only looks in on the primary display, shortly before a rest. */
  readonly onlyPeeks: boolean;
  readonly isPreview: boolean;
  readonly measuresFrames: boolean;
  /** Seconds in which a cover closes. */
  readonly duration: number;
  /** Of the peek before: it stays until the cover begins. */
  readonly predecessor: MinerWindow | null;
  readonly readStatus: () => FlyReminderStatus;
  /** Holds the rest's clock. */
  readonly hold: (held: boolean) => void;
  /** The last window has gone. */
  readonly onEnd: () => void;
  /** A page has died or can't be had, and all windows have gone. */
  readonly onFailure: () => void;
  readonly onEscape: (page: PageContents) => void;
}

export interface MinerSession extends Pick<MinerSessionSetting, 'plan' | 'onlyPeeks' | 'isPreview'> {
  readonly stage: Stage;
  enter(stage: 'peek' | 'active'): void;
  /** Uncovers the displays, and lets the miner say goodbye. */
  leave(isFast: boolean): void;
  /** An exit that goes on becomes a fast one. */
  hurry(): void;
  /** Brings windows, pages and the rest's clock in line with how things stand. */
  sync(): void;
  followDisplays(): void;
  state(page: PageContents): MinerOverlayState | null;
  input(page: PageContents, value: unknown): boolean;
  finishExit(page: PageContents): boolean;
  markFailed(page: PageContents): void;
  /** All windows go at once. What is kept for the next session is returned. */
  dispose(keeps?: 'primary'): MinerWindow | null;
}

/** A display that isn't ready by then joins the others later. */
const PATIENCE_SECONDS = 5;
/** A page gives its display free by itself. After this time it is done for it: a second after a skip, all are free. */
const MOUSE_GRACE_SECONDS = 0.3;
const EXIT_GRACE_SECONDS = 1;
const PREVIEW_MARGIN_SECONDS = 0.05;
/** In which the miner who has looked in ducks back out of sight. */
const DUCK_MS = 180;
const FAST_EXIT_SECONDS = minerExitSeconds(0, 0, true);

/** The primary one first. */
function displaysOf(onlyPrimary: boolean): readonly Display[] {
  const { screens } = platform();
  const primary = screens.primary();
  return onlyPrimary ? [primary] : [primary, ...screens.all().filter(({ id }) => id !== primary.id)];
}

/** The windows of one break. Whatever becomes of a display or its page, the others go on, and so does the rest's clock. */
export function openMinerSession(setting: MinerSessionSetting): MinerSession {
  const { number, plan, onlyPeeks, isPreview, measuresFrames, duration, readStatus } = setting;
  const displays = displaysOf(onlyPeeks);
  const maxDelay = MINER_STAGGER_SECONDS * (displays.length - 1);
  const clock = createMinerClock();
  const timers = createTimers();
  let windows: readonly MinerWindow[] = [];
  let { predecessor } = setting;
  let stage: Stage = onlyPeeks || isPreview ? 'peek' : 'active';
  let isFast = false;
  let isPatient = true;
  let wantsFocus = true;
  let hadFocus = false;
  let cancelExit = () => {};
  let stopTelling = () => {};

  const withKeys = () => windows.filter(({ grip }) => grip === 'mouse and keys');
  const escapeKey = holdEscape(() => {
    const [one] = withKeys();
    if (one) setting.onEscape(one.window.page);
  });

  const find = (page: PageContents) => windows.find(({ window }) => window.page === page);
  const exitSecondsLeft = () => minerExitSeconds(duration, maxDelay, isFast) - clock.sample().elapsed;

  function stateOf({ hasFailed, refreshRate, isPrimary, delay }: MinerWindow): MinerOverlayState {
    const { scene, revision, fallbackScene, restBadge, driver } = plan;
    return {
      status: readStatus(),
      stage,
      session: number,
      preview: isPreview,
      fast: isFast,
      scene,
      duration,
      maxDelay,
      measureFrames: measuresFrames,
      revision,
      fallbackScene,
      restBadge,
      driver: hasFailed ? 'local' : driver,
      refreshRate,
      ...clock.sample(),
      primary: isPrimary,
      delay,
    };
  }

  function canStart(): boolean {
    const ready = windows.filter(({ isReady }) => isReady);
    return ready.length > 0 && (ready.length === windows.length || !isPatient);
  }

  /** The rest begins to count when the last display is covered. */
  function isHolding(): boolean {
    if (isPreview || stage !== 'active' || windows.length === 0) return false;
    const { started, paused, elapsed } = clock.sample();
    return started ? paused || elapsed < duration + maxDelay : isPatient;
  }

  function letGo(leaving: readonly MinerWindow[]): void {
    for (const one of leaving) one.letGo();
    // Whoever gets the keyboard back may have come to lie over a miner who still waves.
    for (const { grip, isShown, window } of windows) if (grip === 'nothing' && isShown) window.moveToTop();
    escapeKey.follow(withKeys().length > 0);
  }

  function planExit(): void {
    cancelExit();
    if (stage !== 'exit' || clock.sample().paused) return;
    const stops = [
      timers.after(exitSecondsLeft() - MINER_BYE_SECONDS + MOUSE_GRACE_SECONDS, () => letGo(windows)),
      timers.after(exitSecondsLeft() + EXIT_GRACE_SECONDS, end),
    ];
    cancelExit = () => {
      for (const stop of stops) stop();
    };
  }

  /** Escape needs a window that has the keys. */
  function takeFocus(): void {
    const covering = withKeys();
    const one = covering.find(({ isPrimary }) => isPrimary) ?? covering[0];
    if (!wantsFocus || stage !== 'active' || !one) return;
    wantsFocus = false;
    hadFocus = true;
    takeMinerFocus(
      one.window,
      windows.map(({ window }) => window),
    );
  }

  function sync(): void {
    setting.hold(isHolding());
    planExit();
    const ready = windows.filter(({ isReady }) => isReady);
    for (const one of ready) {
      // Before anything is drawn there, the desktop below is the user's.
      if (stage === 'active' && clock.sample().started) one.setGrip('mouse and keys');
      if (stage !== 'peek' || one.isPrimary) one.show();
    }
    takeFocus();
    escapeKey.follow(withKeys().length > 0);
    for (const one of ready) sendTo(one.window.page, 'fly-miner-changed', stateOf(one));
  }

  function dismissPeek(one: MinerWindow): void {
    if (one.window.isDestroyed) return;
    sendTo(one.window.page, 'fly-miner-changed', { ...stateOf(one), stage: 'hidden' });
    setTimeout(() => one.destroy(), DUCK_MS);
  }

  function dismissPredecessor(): void {
    if (predecessor) dismissPeek(predecessor);
    predecessor = null;
  }

  /** After anything that others may have waited for. */
  function goOn(): void {
    if (!clock.sample().started && canStart()) {
      clock.start();
      dismissPredecessor();
    }
    sync();
  }

  function forgetBusy(): void {
    for (const one of windows) one.isBusy = false;
  }

  function pauseWhileBusy(): void {
    clock.pause(windows.some(({ isBusy }) => isBusy));
  }

  function enter(next: Stage): void {
    if (stage === next) return;
    stopTelling();
    // The bubble has gone from under the cursor.
    if (stage === 'peek') for (const one of windows) one.setGrip('nothing');
    stage = next;
    clock.reset(next === 'exit' || canStart());
    forgetBusy();
  }

  function discard(one: MinerWindow): void {
    windows = windows.filter((other) => other !== one);
    if (one.isPrimary) stopTelling();
    releaseMinerFocus([one.window]);
    one.destroy();
  }

  function lose(one: MinerWindow): void {
    if (!windows.includes(one)) return;
    discard(one);
    if (windows.length === 0) {
      end();
      return;
    }
    wantsFocus = true;
    pauseWhileBusy();
    goOn();
  }

  function dispose(keeps?: 'primary'): MinerWindow | null {
    timers.clear();
    stopTelling();
    dismissPredecessor();
    const leaving = windows;
    windows = [];
    escapeKey.follow(false);
    releaseMinerFocus(leaving.map(({ window }) => window));
    const kept = (keeps && leaving.find(({ isPrimary, isShown }) => isPrimary && isShown)) ?? null;
    for (const one of leaving) {
      if (one === kept) continue;
      if (onlyPeeks && one.isShown) dismissPeek(one);
      else one.destroy();
    }
    if (hadFocus) giveFocusBack();
    setting.hold(false);
    return kept;
  }

  function end(): void {
    dispose();
    setting.onEnd();
  }

  function leave(fast: boolean): void {
    if (stage !== 'exit') {
      isFast = fast;
      dismissPredecessor();
      enter('exit');
      // Where nothing was to be seen, nothing has to be taken away.
      for (const one of windows) if (!one.isShown) discard(one);
      if (windows.length === 0) {
        end();
        return;
      }
    }
    sync();
  }

  function hurry(): void {
    if (stage !== 'exit' || isFast) return;
    isFast = true;
    clock.reset(true);
    forgetBusy();
    sync();
  }

  function setBusy(one: MinerWindow, isBusy: boolean): boolean {
    if (stage === 'peek' || isFast) return false;
    if (isBusy && isPreview && stage === 'exit' && exitSecondsLeft() <= FAST_EXIT_SECONDS) return false;
    one.isBusy = isBusy;
    pauseWhileBusy();
    sync();
    return true;
  }

  /** A preview ends on time, even while the user plays with the miner. */
  function planPreviewEnd(): void {
    const left = readStatus().previewRemainingMs / 1000 - PREVIEW_MARGIN_SECONDS;
    timers.after(left - minerExitSeconds(duration, maxDelay), () => leave(false));
    timers.after(left - FAST_EXIT_SECONDS, () => {
      if (clock.sample().paused || exitSecondsLeft() > FAST_EXIT_SECONDS) hurry();
    });
  }

  const listeners = {
    onReady(one: MinerWindow) {
      if (!windows.includes(one)) return;
      if (stage === 'peek' && one.isPrimary) stopTelling = tellOfCursor(one.window);
      goOn();
    },
    onLost: lose,
    onFailure(one: MinerWindow) {
      if (!windows.includes(one)) return;
      dispose();
      setting.onFailure();
    },
    onEscape: setting.onEscape,
  };
  windows = displays.map((display, index) => openMinerWindow(display, index, onlyPeeks, listeners));
  timers.after(PATIENCE_SECONDS, () => {
    isPatient = false;
    dismissPredecessor();
    goOn();
  });
  if (isPreview) planPreviewEnd();

  return {
    plan,
    onlyPeeks,
    isPreview,
    get stage() {
      return stage;
    },
    enter,
    leave,
    hurry,
    sync,
    followDisplays() {
      const present = platform().screens.all();
      for (const one of windows) {
        const display = present.find(({ id }) => id === one.displayId);
        if (display) {
          one.window.setBounds(display.bounds);
          one.refreshRate = display.refreshRate;
        } else lose(one);
      }
      if (windows.length > 0) sync();
    },
    state(page) {
      const one = find(page);
      one?.greet();
      return one ? stateOf(one) : null;
    },
    input(page, value) {
      const one = find(page);
      if (!one) return false;
      switch (value) {
        case 'release': {
          const isDue = readStatus().previewRemainingMs / 1000 <= minerExitSeconds(duration, maxDelay) + 1;
          if (isPreview && isDue) leave(false);
          return isPreview && isDue;
        }
        case 'pass-through':
          if (stage === 'exit') letGo([one]);
          return stage === 'exit';
        case 'busy':
        case 'free':
          return setBusy(one, value === 'busy');
        case true:
        case false:
          if (stage !== 'peek' || !one.isPrimary) return false;
          one.setGrip(value ? 'mouse' : 'nothing');
          return true;
        default:
          return false;
      }
    },
    finishExit(page) {
      const one = find(page);
      if (!one || stage !== 'exit') return false;
      lose(one);
      return true;
    },
    markFailed(page) {
      const one = find(page);
      if (one) one.hasFailed = true;
    },
    dispose,
  };
}
