/*
 * Answers what a clock's page asks about its window: whether it may be resized, whether it stays
 * on top, and which preferences it has. A request names no window. The page that sent it decides
 * which one is meant, so a page that belongs to no clock window changes nothing.
 */
import { readDeskClockPreferences } from '../../shared/deskClockPreferences';
import { handle, listen } from '../core/messages';
import { isImageWindowFullscreen } from '../windows/clockFullScreen';
import { imageWindowFor } from '../windows/windowState';
import { changeClock } from './changeClock';
import { getImageWindowAlwaysOnTop, setImageWindowAlwaysOnTop, setImageWindowResizable } from './clockPresentation';

const CHANGES = [
  ['emoji-pack-set-top', 'set'],
  ['emoji-pack-unset-top', 'unset'],
  ['emoji-pack-toggle-top', 'toggle'],
] as const;

export function registerPresentationIpc(): void {
  listen('emoji-pack-set-resizable', ({ page }, isResizable) => {
    const window = imageWindowFor(page);
    // A message can carry anything, so 'yes' or 1 is dropped here instead of passing for true.
    if (!window || typeof isResizable !== 'boolean') return;
    setImageWindowResizable(window, isResizable, isImageWindowFullscreen(window));
  });
  handle('emoji-pack-get-top', ({ page }) => {
    const window = imageWindowFor(page);
    return window && getImageWindowAlwaysOnTop(window);
  });
  for (const [channel, change] of CHANGES) {
    listen(channel, ({ page }) => {
      const window = imageWindowFor(page);
      if (!window) return;
      setImageWindowAlwaysOnTop(window, change);
      window.focus();
    });
  }
  listen('desk-clock-preferences', ({ page }, preferences) => {
    const window = imageWindowFor(page);
    if (window) changeClock(window, { preferences: readDeskClockPreferences(preferences) });
  });
}
