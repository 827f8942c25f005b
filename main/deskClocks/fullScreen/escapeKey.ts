import { sendTo } from '../../core/messages';
import type { DesktopWindow } from '../../platform/platform';
import { isOffDesk } from './fullScreenState';

/** What Escape closes before it ends full screen. */
interface OpenInPage {
  readonly popups: Set<string>;
  isEditingLayout: boolean;
}

const open = new WeakMap<DesktopWindow, OpenInPage>();

function openIn(window: DesktopWindow): OpenInPage {
  const known = open.get(window) ?? { popups: new Set(), isEditingLayout: false };
  open.set(window, known);
  return known;
}

export function notePopup(window: DesktopWindow, id: string, isOpen: boolean): void {
  const { popups } = openIn(window);
  if (isOpen) popups.add(id);
  else popups.delete(id);
}

export function noteLayoutEditing(window: DesktopWindow, isEditing: boolean): void {
  openIn(window).isEditingLayout = isEditing;
}

/** In full screen the key is the program's: a page that hangs can't keep anybody there. */
export function watchEscape(window: DesktopWindow, leaveFullScreen: () => void): void {
  const { page } = window;
  page.on('navigation-started', () => open.delete(window));
  page.on('gone', () => open.delete(window));
  page.on('key-down', (event, { key, isRepeat }) => {
    if (key !== 'Escape' || !isOffDesk(window)) return;
    event.preventDefault();
    if (isRepeat) return;
    const { popups, isEditingLayout } = openIn(window);
    if (popups.size > 0) sendTo(page, 'emoji-pack-dismiss-fullscreen-popups');
    else if (isEditingLayout) sendTo(page, 'emoji-pack-exit-layout');
    else leaveFullScreen();
  });
}
