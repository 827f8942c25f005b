import { setTimeout as pause } from 'node:timers/promises';
import { type MessageBoxOptions, platform } from '../platform/platform';

/** For whoever has asked to act on the answer: to open a window, or to begin an update. */
const TO_ACT_MS = 500;
/** On macOS nothing of the program goes on while a free-standing box is open: windows that are to close do so first. */
const TO_SETTLE_MS = 500;

/** The free-standing ones. A box with an owner goes with that window. */
const open = new Set<Promise<number>>();

/** Resolves with the index of the pressed button. A free-standing box outlives the last window, and the program with it. */
export async function showMessage(options: MessageBoxOptions): Promise<number> {
  if (options.owner) return platform().menus.showMessage(options);
  const { identity, menus } = platform();
  const isSettled = identity.system === 'darwin' ? pause(TO_SETTLE_MS) : Promise.resolve();
  // Counted before it is shown: the last window may go first.
  const answer = isSettled.then(() => menus.showMessage(options));
  open.add(answer);
  try {
    return await answer;
  } finally {
    open.delete(answer);
  }
}

export const isMessageOpen = (): boolean => open.size > 0;

/** Resolves when no box is left, and the last answer has had its effect. */
export async function messagesAnswered(): Promise<void> {
  while (isMessageOpen()) {
    await Promise.allSettled(open);
    await pause(TO_ACT_MS);
  }
}
