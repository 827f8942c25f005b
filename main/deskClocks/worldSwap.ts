/*
 * Swaps the world of a clock in two steps: the new record waits as nextWorld while the page gets
 * it, and becomes the clock's record when the page commits.
 */
import { listen, sendTo } from '../core/messages';
import { imageWindowFor } from '../windows/windowState';
import { changeClock } from './changeClock';
import { clockOf } from './deskClock';
import { readWorldRecord } from './worldRecord';

export function registerWorldSwapIpc(): void {
  listen('emoji-pack-replace-product', ({ page }, world) => {
    const window = imageWindowFor(page);
    const nextWorld = readWorldRecord(world);
    if (!window || !nextWorld) return;
    changeClock(window, { nextWorld });
    sendTo(page, 'emoji-pack-data', nextWorld);
  });
  listen('emoji-pack-commit-product', ({ page }, worldId) => {
    const window = imageWindowFor(page);
    // If 7 and then 9 were asked for, a commit of 7 does nothing.
    const record = window && clockOf(window)?.nextWorld;
    if (record && record.id === worldId) changeClock(window, { record, nextWorld: null });
  });
}
