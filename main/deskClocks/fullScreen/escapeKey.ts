/*
 * Decides what Escape does to a clock in full screen, from what its page has said is open. Popups
 * and layout editing are kept in the clock's state and looked up at each press.
 */
import { sendTo } from '../../core/messages';
import type { DesktopWindow } from '../../platform/platform';
import { changeClock } from '../changeClock';
import { clockOf } from '../deskClock';
import { isOffDesk } from './fullScreenState';

export function notePopup(window: DesktopWindow, id: string, isOpen: boolean): void {
  // The id is taken out first, so opening the same popup twice lists it once and one closing
  // message is enough.
  const others = clockOf(window)?.openPopups.filter((popup) => popup !== id) ?? [];
  changeClock(window, { openPopups: isOpen ? [...others, id] : others });
}

/** In full screen the key is the program's: a page that hangs can't keep anybody there. */
export function watchEscape(window: DesktopWindow, leaveFullScreen: () => void): void {
  const { page } = window;
  // A page that is left or gone can't say that its popups have closed. Old entries would keep
  // Escape from leaving full screen.
  const forgetPage = () => changeClock(window, { openPopups: [], isEditingLayout: false });
  page.on('navigation-started', forgetPage);
  page.on('gone', forgetPage);
  page.on('key-down', (event, { key, isRepeat }) => {
    if (key !== 'Escape' || !isOffDesk(window)) return;
    event.preventDefault();
    // A held key is kept from the page as well, but doesn't run through several steps at once.
    if (isRepeat) return;
    const { openPopups = [], isEditingLayout = false } = clockOf(window) ?? {};
    if (openPopups.length > 0) sendTo(page, 'emoji-pack-dismiss-fullscreen-popups');
    else if (isEditingLayout) sendTo(page, 'emoji-pack-exit-layout');
    else leaveFullScreen();
  });
}
