import { sendTo } from '../../core/messages';
import type { DesktopWindow } from '../../platform/platform';

/** The message's way, and two frames in which the page takes its picture away. */
const HIDING_MS = 60;

/** Has the page hide what would be seen stretching. It gets no longer than that, whatever it does. */
export async function prepareImageWindowFullscreen(window: DesktopWindow, enter = true): Promise<void> {
  sendTo(window.page, 'emoji-pack-fullscreen-transition', enter);
  await new Promise((resolve) => setTimeout(resolve, HIDING_MS));
}
