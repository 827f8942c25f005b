import type { FlyReminderStatus, MinerOverlayState } from '../../../shared/channels';
import { MINER_STAGGER_SECONDS, minerExitSeconds } from '../../../shared/restReminder/minerTiming';
import { type Display, type PageContents, platform, type Rectangle } from '../../platform/platform';
import {
  type BreakMoment,
  type BreakPhase,
  canWait,
  exitTimes,
  isLate,
  isLeaving,
  isRestHeld,
  previewTimes,
} from './breakTiming';
import { createMinerClock } from './createMinerClock';
import { createTimers } from './createTimers';
import type { MinerWindow } from './openMinerWindow';
import { openMinerWindows } from './openMinerWindows';
import { overlayState } from './overlayState';
import type { ScenePlan } from './pilot/createPilotPolicy';

export interface MinerSessionSetting {
  readonly number: number;
  readonly plan: ScenePlan;
  /** The miner only looks in on the primary display, shortly before a rest. */
  readonly onlyPeeks: boolean;
  readonly isPreview: boolean;
  readonly measuresFrames: boolean;
  /** Seconds in which a cover closes. */
  readonly duration: number;
  /** Who has looked in before stays until the cover begins. */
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
  readonly isLeaving: boolean;
  enter(phase: 'peek' | 'cover'): void;
  /** Uncovers the displays, and lets the miner say goodbye. */
  leave(isFast: boolean): void;
  /** An exit that goes on becomes a fast one. */
  hurry(): void;
  /** Brings windows, pages and the rest's clock in line with how things stand. */
  sync(): void;
  followDisplays(): void;
  state(page: PageContents): MinerOverlayState | null;
  input(page: PageContents, value: unknown): boolean;
  showWithin(page: PageContents, areas: readonly Rectangle[]): void;
  finishExit(page: PageContents): boolean;
  markFailed(page: PageContents): void;
  /** Gives the miner who looks in to the next session. */
  handOver(): MinerWindow | null;
  /** All windows go at once. */
  dispose(): void;
}

/** A display that isn't ready by then joins the others later. */
const PATIENCE_SECONDS = 5;

/** The primary one first. */
function displaysOf(onlyPrimary: boolean): readonly Display[] {
  const { screens } = platform();
  const primary = screens.primary();
  return onlyPrimary ? [primary] : [primary, ...screens.all().filter(({ id }) => id !== primary.id)];
}

/**
 * One break, from its first window to its last. Whatever becomes of a display or its page, the others go on, and so does
 * the rest's clock.
 */
export function openMinerSession(setting: MinerSessionSetting): MinerSession {
  const { plan, onlyPeeks, isPreview, duration, predecessor, readStatus } = setting;
  const displays = displaysOf(onlyPeeks);
  const maxDelay = MINER_STAGGER_SECONDS * (displays.length - 1);
  /** Of the phase. It starts when all displays are ready, and stands while somebody holds the miner. */
  const clock = createMinerClock();
  const timers = createTimers<'patience' | 'uncover' | 'last call' | 'free mouse' | 'end'>();
  let phase: BreakPhase = onlyPeeks || isPreview ? 'peek' : 'cover';
  let isPatient = true;

  const moment = (): BreakMoment => ({ phase, isPatient, duration, maxDelay, ...clock.sample() });
  const windows = openMinerWindows(displays, onlyPeeks, {
    onChange: sync,
    onFailure() {
      dispose();
      setting.onFailure();
    },
    onEscape: setting.onEscape,
  });

  function sync(): void {
    const { all, ready } = windows;
    if (all.length === 0) {
      end();
      return;
    }
    if (ready.length === all.length || (ready.length > 0 && !isPatient)) clock.start();
    clock.pause(all.some(({ isBusy }) => isBusy));
    const now = moment();
    setting.hold(!isPreview && isRestHeld(now));
    if (now.started || !isPatient) predecessor?.duck();
    for (const one of ready) if (phase !== 'peek' || one.isPrimary) one.show();
    if (phase === 'peek') ready.find(({ isPrimary }) => isPrimary)?.setGrip('bubble');
    // Before anything is drawn there, the desktop below is the user's.
    if (phase === 'cover' && now.started) windows.cover();
    planExit(now);
    for (const one of ready) one.tell(overlayState(setting, now, readStatus(), one));
  }

  /** For pages that don't end their exit by themselves. */
  function planExit(now: BreakMoment): void {
    timers.stop('free mouse', 'end');
    if (!isLeaving(phase) || now.paused) return;
    const { mouseIsFree, allIsGone } = exitTimes(now);
    timers.set('free mouse', mouseIsFree, () => windows.letGo(windows.all));
    timers.set('end', allIsGone, end);
  }

  function enter(next: BreakPhase): void {
    if (phase === next) return;
    // The bubble has gone from under the cursor.
    if (phase === 'peek') for (const one of windows.all) one.setGrip('nothing');
    phase = next;
    clock.reset(isLeaving(phase));
    for (const one of windows.all) one.isBusy = false;
  }

  function leave(isFast: boolean): void {
    if (!isLeaving(phase)) {
      enter(isFast ? 'hurry' : 'uncover');
      // Where nothing was to be seen, nothing has to be taken away.
      windows.remove(windows.all.filter(({ isShown }) => !isShown));
    }
    sync();
  }

  function hurry(): void {
    if (phase !== 'uncover') return;
    enter('hurry');
    sync();
  }

  function dispose(): void {
    timers.stop();
    predecessor?.duck();
    windows.remove(windows.all);
    setting.hold(false);
  }

  function end(): void {
    dispose();
    setting.onEnd();
  }

  function setBusy(one: MinerWindow, isBusy: boolean): boolean {
    if (phase === 'peek' || phase === 'hurry') return false;
    if (isBusy && !canWait(moment(), isPreview)) return false;
    one.isBusy = isBusy;
    sync();
    return true;
  }

  timers.set('patience', PATIENCE_SECONDS, () => {
    isPatient = false;
    sync();
  });
  if (isPreview) {
    const { uncover, lastCall } = previewTimes(readStatus().previewRemainingMs / 1000, { duration, maxDelay });
    timers.set('uncover', uncover, () => leave(false));
    // Somebody may still play with the miner.
    timers.set('last call', lastCall, () => {
      if (isLate(moment())) hurry();
    });
  }

  return {
    plan,
    onlyPeeks,
    isPreview,
    get isLeaving() {
      return isLeaving(phase);
    },
    enter,
    leave,
    hurry,
    sync,
    followDisplays: windows.followDisplays,
    state(page) {
      const one = windows.find(page);
      one?.greet();
      return one ? overlayState(setting, moment(), readStatus(), one) : null;
    },
    input(page, value) {
      const one = windows.find(page);
      if (!one) return false;
      switch (value) {
        case 'release': {
          const isDue = readStatus().previewRemainingMs / 1000 <= minerExitSeconds(duration, maxDelay) + 1;
          if (isPreview && isDue) leave(false);
          return isPreview && isDue;
        }
        case 'pass-through':
          if (isLeaving(phase)) windows.letGo([one]);
          return isLeaving(phase);
        case 'busy':
        case 'free':
          return setBusy(one, value === 'busy');
        case true:
        case false:
          one.bubble?.reach(value);
          return one.bubble !== null;
        default:
          return false;
      }
    },
    showWithin: (page, areas) => windows.find(page)?.showWithin(areas),
    finishExit(page) {
      const one = windows.find(page);
      if (!one || !isLeaving(phase)) return false;
      windows.remove([one]);
      sync();
      return true;
    },
    markFailed(page) {
      const one = windows.find(page);
      if (one) one.hasFailed = true;
    },
    handOver() {
      const [one] = windows.all;
      if (!one?.isShown) return null;
      windows.release([one]);
      return one;
    },
    dispose,
  };
}
