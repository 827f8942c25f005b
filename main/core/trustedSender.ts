import type { MessageSender } from '../platform/platform';
import { isAppPageUrl } from './appPages';
import { log } from './log';

/** Only the main frame of an application page may reach a handler; frames run downloaded code. */
export function isTrustedSender(sender: MessageSender): boolean {
  try {
    if (sender.page.isDestroyed) return false;
    if (sender.isMainFrame && isAppPageUrl(sender.frameAddress)) return true;
    log.warn('[security] rejected ipc from untrusted sender', { url: sender.frameAddress.slice(0, 200) });
  } catch {
    // An unreadable sender is an untrusted one.
  }
  return false;
}
