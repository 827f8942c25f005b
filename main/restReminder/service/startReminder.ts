import type { FlyReminderStatus, FlySettings, ReminderCommand } from '../../../shared/channels';
import { availableSettings } from '../../../shared/restReminder/animations';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { captureAnalytics } from '../../analytics/analytics';
import { log } from '../../core/log';
import { sendTo } from '../../core/messages';
import { platform } from '../../platform/platform';
import { createCatalogStore } from '../catalog/createCatalogStore';
import { registerCatalogIpc } from '../catalog/registerCatalogIpc';
import type { FlyReminderEngine } from '../engine/FlyReminderEngine';
import { watchFlyAbsence } from '../engine/watchFlyAbsence';
import { createFlyOverlay } from '../fishOverlay/createFlyOverlay';
import { loadFlySettings, saveFlySettings } from '../flySettingsFile';
import { createMinerOverlay } from '../minerOverlay/createMinerOverlay';
import { registerMinerIpc } from '../minerOverlay/minerMessages';
import { registerReminderIpc } from './reminderMessages';

const TICK_MS = 1000;

export interface RunningReminder {
  readonly status: () => FlyReminderStatus;
  /** A command of the user's, which also takes away the last failure. */
  readonly run: (command: ReminderCommand) => void;
  readonly end: () => void;
}

/** Gives the engine its time, its settings and its user, and tells everybody what comes of it. */
export function startReminder(
  engine: FlyReminderEngine,
  onStatus: (status: FlyReminderStatus) => void,
): RunningReminder {
  const { clock, power, screens, windows } = platform();
  /** Whole milliseconds add up exactly: the time left of a held rest mustn't tremble. */
  const now = () => Math.round(clock.monotonic());
  /** As the user chose them; null while their file can't be read. */
  let preferred: FlySettings | null = null;
  /** Key of a text. */
  let error: string | null = null;
  let wasVisible = false;
  let visibilityVersion = 0;
  /** The last status as text; null once the reminder has ended. */
  let published: string | null = '';

  const catalogue = createCatalogStore((catalog) => {
    if (published === null) return;
    fitSettings();
    for (const { page } of windows.all()) sendTo(page, 'fly-catalog-changed', catalog);
    publish();
  });

  function fitSettings(): void {
    engine.settings = availableSettings(preferred ?? defaultFlySettings, catalogue.get());
  }

  function readSettings(): void {
    preferred = loadFlySettings();
    fitSettings();
  }

  function choose(settings: FlySettings): void {
    saveFlySettings(settings);
    preferred = settings;
    fitSettings();
  }

  const statusAt = (time: number): FlyReminderStatus => ({
    ...engine.snapshot(time),
    error,
    preferredSettings: preferred ?? defaultFlySettings,
    visibilityVersion,
  });
  const status = () => statusAt(now());

  function updateFish(next: FlyReminderStatus): void {
    const hasNothingToShow = catalogue.get()?.animations.length === 0;
    // Fish of a break that has just ended still swim away.
    const isLeaving = !next.visible && fishOverlay.isShown;
    if (hasNothingToShow || (next.settings.mode === 'miner' && !isLeaving)) fishOverlay.destroy();
    else fishOverlay.update(next);
  }

  function tellWindows(next: FlyReminderStatus): void {
    for (const { page } of windows.all()) sendTo(page, 'fly-reminder-changed', next);
  }

  const audience = [onStatus, updateFish, (next: FlyReminderStatus) => minerOverlay.update(next), tellWindows];

  function publish({ onlyNews = false } = {}): void {
    if (published === null) return;
    const time = now();
    const { visible } = engine.snapshot(time);
    if (visible !== wasVisible) visibilityVersion += 1;
    wasVisible = visible;
    const next = statusAt(time);
    const text = JSON.stringify(next);
    if (onlyNews && text === published) {
      // A held rest stands still: only the miner's own clock tells when it may go on.
      if (engine.minerHeld) minerOverlay.update(next);
      return;
    }
    published = text;
    for (const tell of audience) {
      // One of them may have caused newer news, or the program's end: the last window has closed.
      if (published !== text) return;
      try {
        tell(next);
      } catch (failure) {
        // The others still hear of it: a display that is covered would stay so.
        log.error('[rest-reminder] status not taken', failure);
      }
    }
  }

  function act(command: ReminderCommand): void {
    engine.command(command, now());
    publish();
  }

  function run(command: ReminderCommand): void {
    error = null;
    captureAnalytics('pc_reminder_command', { command });
    act(command);
  }

  function onFailure(message: string): void {
    error = message;
    act('pause');
  }

  function tick(): void {
    if (!preferred) readSettings();
    const idleSeconds = engine.isResting ? power.idleSeconds() : null;
    engine.tick(now(), idleSeconds !== null && idleSeconds < 1);
    publish({ onlyNews: true });
  }

  function watchAbsence() {
    let left = { time: 0, wallTime: 0 };
    return watchFlyAbsence(
      () => {
        left = { time: now(), wallTime: clock.now() };
        engine.leave(now());
        publish();
      },
      () => {
        // One clock may stand still while the machine sleeps, the other may have been set back.
        engine.returnFromAway(now(), Math.max(now() - left.time, clock.now() - left.wallTime));
        publish();
      },
    );
  }

  function resize(): void {
    fishOverlay.resize();
    minerOverlay.resize();
  }

  readSettings();
  const stopCatalogue = registerCatalogIpc(catalogue);
  const fishOverlay = createFlyOverlay(onFailure);
  const minerOverlay = createMinerOverlay({
    onFailure,
    hold: (held) => engine.holdMinerRest(held, now()),
    readCatalogue: catalogue.get,
  });
  const stops = [
    stopCatalogue,
    registerMinerIpc(minerOverlay, status, act),
    registerReminderIpc({
      status,
      run,
      choose,
      publish,
      finishExit: (page, version) => minerOverlay.finishExit(page, version) || fishOverlay.finishExit(page, version),
    }),
    watchAbsence(),
  ];
  const timer = setInterval(tick, TICK_MS);
  void catalogue.refresh();
  for (const change of ['display-added', 'display-removed', 'display-changed'] as const) {
    stops.push(screens.on(change, resize));
  }

  return {
    status,
    run,
    end: () => {
      published = null;
      clearInterval(timer);
      for (const stop of stops) stop();
      fishOverlay.destroy();
      minerOverlay.destroy();
    },
  };
}
