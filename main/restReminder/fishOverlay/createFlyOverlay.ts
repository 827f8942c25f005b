import type { FlyReminderStatus } from '../../../shared/channels';
import type { PageContents } from '../../platform/platform';

export interface FlyOverlay {
  update(status: FlyReminderStatus): void;
  /** The displays have changed. */
  resize(): void;
  destroy(): void;
  /** The page's last fish has left; false for any other page, and for an earlier break's report. */
  finishExit(page: PageContents, version: unknown): boolean;
}

/** The fish's window over the primary display. `onFailure` takes the key of a text. */
export function createFlyOverlay(_onFailure: (message: string) => void): FlyOverlay {
  return { update() {}, resize() {}, destroy() {}, finishExit: () => false };
}
