import { handle, listen } from '../core/messages';
import { isImageWindowFullscreen } from '../windows/clockFullScreen';
import { imageWindowFor } from '../windows/windowState';
import { getImageWindowAlwaysOnTop, setImageWindowAlwaysOnTop, setImageWindowResizable } from './clockPresentation';
import { saveClocksSoon } from './keptClocks';

const CHANGES = [
  ['emoji-pack-set-top', 'set'],
  ['emoji-pack-unset-top', 'unset'],
  ['emoji-pack-toggle-top', 'toggle'],
] as const;

export function registerPresentationIpc(): void {
  listen('emoji-pack-set-resizable', ({ page }, isResizable) => {
    const window = imageWindowFor(page);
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
      saveClocksSoon();
    });
  }
}
