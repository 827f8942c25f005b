import { listen, sendTo } from '../../core/messages';
import { provideClockFullScreen } from '../../windows/clockFullScreen';
import { imageWindowFor } from '../../windows/windowState';
import { changeClock } from '../changeClock';
import { notePopup } from './escapeKey';
import { notifyFullscreenChange, toggleImageWindowFullscreen } from './fullScreen';
import { fullScreenStateOf, isImageWindowFullscreen } from './fullScreenState';

export function registerImageWindowFullscreenIpc(): void {
  provideClockFullScreen({ isImageWindowFullscreen, toggleImageWindowFullscreen });

  listen('emoji-pack-set-fullscreen-popup-open', ({ page }, id, isOpen) => {
    const window = imageWindowFor(page);
    if (window && typeof id === 'string' && typeof isOpen === 'boolean') notePopup(window, id, isOpen);
  });

  listen('emoji-pack-toggle-fullscreen', ({ page }) => {
    const window = imageWindowFor(page);
    if (window) toggleImageWindowFullscreen(window);
  });

  listen('emoji-pack-set-layout-editing', ({ page }, isEditing) => {
    const window = imageWindowFor(page);
    if (window) changeClock(window, { isEditingLayout: isEditing === true });
  });

  listen('emoji-pack-get-fullscreen-state', ({ page }) => {
    const window = imageWindowFor(page);
    if (!window) return;
    const { target, isReached } = fullScreenStateOf(window);
    notifyFullscreenChange(window, isReached);
    if (target !== null && target !== isReached) sendTo(page, 'emoji-pack-fullscreen-transition', target);
  });
}
