import type {
  FlyReminderStatus,
  MinerOverlayState,
  ReminderAnimation,
  ReminderCatalog,
} from '../../../shared/channels';
import type { PageContents } from '../../platform/platform';

export interface MinerOverlay {
  update(status: FlyReminderStatus): void;
  /** The displays have changed. */
  resize(): void;
  destroy(): void;
  state(page: PageContents): MinerOverlayState | null;
  input(page: PageContents, value: unknown): boolean;
  finishExit(page: PageContents, version: unknown): boolean;
  /** A scene from outside broke in this window; the state as it was, or null for a report that is none of this break's. */
  failed(page: PageContents, session: unknown): MinerOverlayState | null;
  /** The catalogue's record of the scene that runs in frames now. */
  remoteSource(): ReminderAnimation | null;
  startNow(): void;
  skipExit(): void;
}

export interface MinerOverlaySetting {
  /** Takes the key of a text. */
  readonly onFailure: (message: string) => void;
  /** Holds the rest's clock until the displays are covered. */
  readonly hold: (held: boolean) => void;
  readonly readCatalogue: () => ReminderCatalog | null;
}

/** The miner's windows, one on each display. */
export function createMinerOverlay(_setting: MinerOverlaySetting): MinerOverlay {
  return {
    update() {},
    resize() {},
    destroy() {},
    state: () => null,
    input: () => false,
    finishExit: () => false,
    failed: () => null,
    remoteSource: () => null,
    startNow() {},
    skipExit() {},
  };
}
