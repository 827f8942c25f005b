import type { FlyReminderStatus, ReminderCommand } from '../../../shared/channels';
import type { MinerOverlay } from './createMinerOverlay';

/** What the miner's windows ask and tell; returns what ends that. `run` passes a command to the engine. */
export function registerMinerIpc(
  _overlay: MinerOverlay,
  _readStatus: () => FlyReminderStatus,
  _run: (command: ReminderCommand) => void,
): () => void {
  return () => {};
}
