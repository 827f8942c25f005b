import { log } from '../../core/log';
import { listen, respond, sendTo } from '../../core/messages';
import { imageWindowFor } from '../../windows/windowState';
import { toolbarEdgeOf } from '../clockLayout';
import { commitFlip, pendingFlipToken } from './settle';

export function registerToolbarEdgeIpc(): void {
  listen('emoji-pack-toolbar-edge', ({ page }) => {
    const window = imageWindowFor(page);
    if (!window) return;
    sendTo(page, 'emoji-pack-toolbar-edge', toolbarEdgeOf(window));
    const token = pendingFlipToken(window);
    if (token !== undefined) sendTo(page, 'emoji-pack-toolbar-edge', 'prepare', token);
  });

  respond('emoji-pack-commit-toolbar-edge', ({ page }, token) => {
    const window = imageWindowFor(page);
    if (!window) return 'bottom';
    try {
      commitFlip(window, token);
    } catch (error) {
      log.warn('Failed to commit desktop toolbar position', error);
    }
    return toolbarEdgeOf(window);
  });
}
