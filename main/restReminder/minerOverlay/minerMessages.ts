import type { FlyReminderStatus, ReminderCommand } from '../../../shared/channels';
import { justRect, validBounds } from '../../../shared/rectangles';
import { handle, listen } from '../../core/messages';
import type { PageContents } from '../../platform/platform';
import type { MinerOverlay } from './createMinerOverlay';
import { registerPilotIpc } from './pilot/pilotMessages';

const MOST_AREAS = 8;

/** What the miner's windows ask and tell; returns what ends that. `run` passes a command to the engine. */
export function registerMinerIpc(
  overlay: MinerOverlay,
  readStatus: () => FlyReminderStatus,
  run: (command: ReminderCommand) => void,
): () => void {
  function skip(page: PageContents): void {
    const state = overlay.state(page);
    const { phase, paused } = readStatus();
    if (state?.stage === 'exit') overlay.skipExit();
    else if (state?.preview) run('end-preview');
    else if (state && phase === 'rest' && !paused) run('skip');
  }

  /** The buttons of the miner who peeks in. */
  function answerPeek(page: PageContents, command: unknown): void {
    const state = overlay.state(page);
    if (state?.stage !== 'peek') return;
    if (state.preview) {
      if (command === 'rest') overlay.startNow();
    } else if (state.primary) {
      if (command === 'postpone') run('postpone');
      else if (command === 'rest' && readStatus().phase === 'work') run('skip');
    }
  }

  const stops = [
    handle('fly-miner-state', ({ page }) => overlay.state(page)),
    handle('fly-miner-input', ({ page }, value) => overlay.input(page, value)),
    handle('fly-miner-command', ({ page }, command) => {
      if (!overlay.state(page)) throw new Error('Invalid miner window');
      if (command === 'skip') skip(page);
      else answerPeek(page, command);
    }),
    listen('fly-miner-areas', ({ page }, areas) => {
      if (Array.isArray(areas)) overlay.showWithin(page, areas.slice(0, MOST_AREAS).filter(validBounds).map(justRect));
    }),
    overlay.onEscape(skip),
    registerPilotIpc(overlay),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
