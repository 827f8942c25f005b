import { handle } from '../../core/messages';
import { platform } from '../../platform/platform';
import { clockOnDesk } from '../fullScreen/fullScreenState';
import { toMenuTemplate } from './menuTemplate';

export function registerImageWindowMenuIpc(): void {
  handle('emoji-pack-context-menu', async ({ page }, items) => {
    const window = clockOnDesk(page);
    if (!window) return null;
    let picked: string | null = null;
    const template = toMenuTemplate(items, (id) => {
      picked = id;
    });
    if (template.length === 0) return null;
    await platform().menus.popUp(template, { window });
    // The picked item acts a turn after its menu has closed.
    await new Promise((resolve) => setTimeout(resolve, 0));
    return picked;
  });
}
