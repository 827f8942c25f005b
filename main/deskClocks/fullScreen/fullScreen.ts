import { log } from '../../core/log';
import { sendTo } from '../../core/messages';
import { type DesktopWindow, platform } from '../../platform/platform';
import { changeClock } from '../changeClock';
import {
  prepareImageWindowPresentation,
  restoreImageWindowPresentation,
  showImageWindowFullscreenControls,
} from '../clockPresentation';
import type { FullScreenState } from '../deskClock';
import { rememberImageWindowBounds, restoreImageWindowBounds } from '../gestures/rememberedFace';
import { watchEscape } from './escapeKey';
import { fullScreenStateOf, isImageWindowFullscreen } from './fullScreenState';
import { prepareImageWindowFullscreen } from './prepareFullScreen';

/** How long the system may take over a switch before the window itself is asked how it stands. */
const PATIENCE_MS = 4000;

const BLACK = '#000000';
const TRANSPARENT = '#00000000';

/** A switch under way; a newer one replaces it. */
interface Switch {
  /** Runs once the system has been asked; before that the page prepares. */
  limit?: NodeJS.Timeout;
}

const switches = new WeakMap<DesktopWindow, Switch>();

/** What waits until the clock is back on the desktop. */
const errands = new WeakMap<DesktopWindow, () => void>();

function beginSwitch(window: DesktopWindow): Switch {
  endSwitch(window);
  const begun: Switch = {};
  switches.set(window, begun);
  return begun;
}

function endSwitch(window: DesktopWindow): void {
  clearTimeout(switches.get(window)?.limit);
  switches.delete(window);
}

const become = (window: DesktopWindow, fullScreen: FullScreenState): void => changeClock(window, { fullScreen });

export function notifyFullscreenChange(window: DesktopWindow, isFullScreen: boolean): void {
  if (!window.isDestroyed) sendTo(window.page, 'emoji-pack-fullscreen-changed', isFullScreen);
}

export function restoreFramelessAppearance(window: DesktopWindow): void {
  if (window.isDestroyed) return;
  window.setBackgroundColor(TRANSPARENT);
  window.setShadow(false);
  restoreImageWindowPresentation(window);
}

function arriveInFullScreen(window: DesktopWindow): void {
  endSwitch(window);
  errands.delete(window);
  prepareImageWindowPresentation(window);
  become(window, { target: true, isReached: true });
  window.setBackgroundColor(BLACK);
  showImageWindowFullscreenControls(window);
  notifyFullscreenChange(window, true);
}

function arriveOnDesk(window: DesktopWindow): void {
  endSwitch(window);
  become(window, { target: null, isReached: false });
  restoreFramelessAppearance(window);
  restoreImageWindowBounds(window);
  notifyFullscreenChange(window, false);
  const errand = errands.get(window);
  errands.delete(window);
  errand?.();
}

/** Back at once. The system may still be on its way into full screen: it is called off, and turned back on arrival. */
function abandonEntry(window: DesktopWindow): void {
  const isSystemAsked = switches.get(window)?.limit !== undefined;
  arriveOnDesk(window);
  if (!isSystemAsked) return;
  become(window, { target: false, isReached: false });
  window.setFullScreen(false);
}

function awaitSystem(window: DesktopWindow, current: Switch): void {
  current.limit = setTimeout(() => {
    if (window.isDestroyed) return;
    if (window.isFullScreen) arriveInFullScreen(window);
    else abandonEntry(window);
  }, PATIENCE_MS);
}

async function switchFullScreen(window: DesktopWindow, enter: boolean): Promise<void> {
  const current = beginSwitch(window);
  become(window, { ...fullScreenStateOf(window), target: enter });
  const isCurrent = () => switches.get(window) === current && !window.isDestroyed;
  try {
    await prepareImageWindowFullscreen(window, enter);
  } catch (error) {
    log.warn('[window] clock page not prepared for full screen', error);
    // A page that can't be told must not keep anybody in full screen.
    if (enter && isCurrent()) arriveOnDesk(window);
  }
  if (!isCurrent()) return;
  if (enter) {
    window.setBackgroundColor(BLACK);
    prepareImageWindowPresentation(window);
  }
  awaitSystem(window, current);
  window.setFullScreen(enter);
  window.focus();
}

function enterFullScreen(window: DesktopWindow): void {
  rememberImageWindowBounds(window);
  void switchFullScreen(window, true);
}

function leaveFullScreen(window: DesktopWindow): void {
  if (window.isDestroyed || !isImageWindowFullscreen(window)) return;
  if (window.isFullScreen || fullScreenStateOf(window).isReached) {
    void switchFullScreen(window, false);
    return;
  }
  abandonEntry(window);
  window.focus();
}

export function exitImageWindowFullscreen(window: DesktopWindow): void {
  errands.delete(window);
  leaveFullScreen(window);
}

/** Does something that can't be done in full screen as soon as the clock is out of it; the latest errand counts. */
export function leaveFullScreenFor(window: DesktopWindow, errand: () => void): void {
  errands.set(window, errand);
  leaveFullScreen(window);
}

export function toggleImageWindowFullscreen(window: DesktopWindow): void {
  const { target, isReached } = fullScreenStateOf(window);
  const isLeaving = target === false && isReached;
  if (window.isDestroyed || isLeaving) return;
  if (isImageWindowFullscreen(window)) exitImageWindowFullscreen(window);
  else enterFullScreen(window);
}

/** On macOS people also leave through the window's own buttons: the bounds change before the system tells of it. */
function noticeSystemLeaving(window: DesktopWindow): void {
  const { target, isReached } = fullScreenStateOf(window);
  if (!isReached || window.isFullScreen || target === false) return;
  become(window, { target: false, isReached });
  awaitSystem(window, beginSwitch(window));
  sendTo(window.page, 'emoji-pack-fullscreen-transition', false);
}

/** Called once for each new clock window. */
export function attachImageWindowFullscreen(window: DesktopWindow): void {
  restoreFramelessAppearance(window);
  watchEscape(window, () => exitImageWindowFullscreen(window));
  // Nothing would be left on the display, and no key reaches a page that is gone.
  window.page.on('gone', () => exitImageWindowFullscreen(window));
  if (platform().identity.system === 'darwin') {
    window.on('will-resize', () => noticeSystemLeaving(window));
    window.on('resize', () => noticeSystemLeaving(window));
  }
  window.on('enter-full-screen', () => {
    const current = switches.get(window);
    // Late word of a way in that was given up.
    if (fullScreenStateOf(window).target === false) window.setFullScreen(false);
    // … or of one before the one that begins now, and that will be told of by itself.
    else if (!current || current.limit) arriveInFullScreen(window);
  });
  window.on('leave-full-screen', () => {
    const { target, isReached } = fullScreenStateOf(window);
    // Late word of the way out before: the new way in goes on.
    if (target === true && !isReached) return;
    // Windows and Linux move the window back only after they have told of it.
    setTimeout(() => {
      if (!window.isDestroyed) arriveOnDesk(window);
    }, 0);
  });
  window.on('closed', () => endSwitch(window));
}
