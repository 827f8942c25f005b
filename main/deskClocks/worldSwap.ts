import type { ImageWindowRecord } from '../../shared/channels';
import { listen, sendTo } from '../core/messages';
import type { DesktopWindow } from '../platform/platform';
import { imageWindowFor, windowState } from '../windows/windowState';
import { broadcastDeskWorlds } from './deskWorlds';
import { saveClocksSoon } from './keptClocks';
import { readWorldRecord } from './worldRecord';

/** Worlds on their way into a clock. They count once its page shows them. */
const pending = new WeakMap<DesktopWindow, ImageWindowRecord>();

export function registerWorldSwapIpc(): void {
  listen('emoji-pack-replace-product', ({ page }, world) => {
    const window = imageWindowFor(page);
    const record = readWorldRecord(world);
    if (!window || !record) return;
    pending.set(window, record);
    sendTo(page, 'emoji-pack-data', record);
  });
  listen('emoji-pack-commit-product', ({ page }, worldId) => {
    const window = imageWindowFor(page);
    const record = window && pending.get(window);
    if (!record || record.id !== worldId) return;
    pending.delete(window);
    windowState.imageWindows.set(window, record);
    broadcastDeskWorlds();
    saveClocksSoon();
  });
}
