/*
 * Answers a clock's page about displays and moves its window between them, by a step to the next
 * one or a choice from a menu. Both ways meet in moveToDisplay, which puts the face in the middle
 * of the new work area. A clock on the desktop moves directly; one in full screen leaves it, is
 * placed, and enters again. Displays are read afresh for each request, as they can come and go.
 * Failures of a move are logged, so the clock stays usable.
 */
import { clockFace, windowAroundFace } from '../../../shared/faceGeometry';
import type { Area } from '../../../shared/rectangles';
import { log } from '../../core/log';
import { handle, listen } from '../../core/messages';
import { nativeT } from '../../core/nativeLanguage';
import { type DesktopWindow, type Display, platform } from '../../platform/platform';
import { imageWindowFor } from '../../windows/windowState';
import { choosePlace } from '../chosenPlace';
import { faceDisplay, toolbarEdgeOf } from '../clockLayout';
import { faceWithin } from '../faceInReach';
import { displayAreaChanged, moveClock, settleClock } from '../gestures/settle';
import { noticeDisplayChange } from '../gestures/systemMoves';
import { registerToolbarEdgeIpc } from '../gestures/toolbarEdgeMessages';
import { leaveFullScreenFor, toggleImageWindowFullscreen } from './fullScreen';
import { isOffDesk } from './fullScreenState';

/** A window that has just left full screen needs a moment before it can go there again. */
const REST_MS = 60;

/**
 * In full screen the window's bounds tell the display. On the desktop the face decides, without
 * what the window has around it.
 */
function displayOf(window: DesktopWindow): Display {
  const bounds = window.getBounds();
  return isOffDesk(window)
    ? platform().screens.matching(bounds)
    : faceDisplay(clockFace(bounds, toolbarEdgeOf(window)));
}

/** The window with its face in the middle of the display. */
function centredOn({ workArea }: Display, window: DesktopWindow): Area {
  // The face is centred, not the window, so the toolbar doesn't push it aside. In a work area 1000
  // wide from x = 0, a face 301 wide goes to (1000 - 301) / 2 = 349.5, rounded to 350. It is then
  // fitted to the area and made a window again.
  const edge = toolbarEdgeOf(window);
  const { width, height } = clockFace(window.getBounds(), edge);
  const middle = {
    x: Math.round(workArea.x + (workArea.width - width) / 2),
    y: Math.round(workArea.y + (workArea.height - height) / 2),
  };
  return windowAroundFace(faceWithin({ ...middle, width, height }, workArea), edge);
}

/** A window in full screen can't be moved: it leaves, moves and goes back. */
function moveFullScreen(window: DesktopWindow, display: Display): void {
  const moveAndReturn = () => {
    // Closed, or called back meanwhile.
    if (window.isDestroyed || isOffDesk(window)) return;
    // Worked out only now, because in full screen the window's bounds would have given the size of
    // the display instead of the clock's.
    const bounds = centredOn(display, window);
    // The new place is noted and taken before full screen is entered again, so the window goes
    // there from the new display.
    choosePlace(window, bounds);
    settleClock(window, bounds);
    toggleImageWindowFullscreen(window);
  };
  leaveFullScreenFor(window, () => setTimeout(moveAndReturn, REST_MS));
}

function moveToDisplay(window: DesktopWindow, display: Display): void {
  // Without this, choosing the display a clock is on already would pull it to the middle.
  if (window.isDestroyed || displayOf(window).id === display.id) return;
  if (isOffDesk(window)) moveFullScreen(window, display);
  else moveClock(window, centredOn(display, window));
}

/**
 * Wraps whatever is started by a message or a menu, so that an error ends in the log instead of in
 * the caller.
 */
function attempt(what: string, act: () => void): void {
  try {
    act();
  } catch (error) {
    log.warn(`[window] move clock to ${what} display failed`, error);
  }
}

function openDisplayMenu(window: DesktopWindow): void {
  const { screens, menus } = platform();
  const current = displayOf(window);
  const choose = (id: number) =>
    attempt('selected', () => {
      // The menu may have been open while a display was unplugged, so the id is looked up again
      // and a missing one is ignored.
      const display = screens.all().find((one) => one.id === id);
      if (display) moveToDisplay(window, display);
    });
  // A display without a name gets its position, counted from 1: index 1 becomes number 2.
  const items = screens.all().map(({ id, label }, index) => ({
    kind: 'radio' as const,
    label: label || nativeT('显示器 {{index}}', { index: index + 1 }),
    checked: id === current.id,
    // Runs long after openDisplayMenu has returned, which is why choose has an attempt of its own.
    run: () => choose(id),
  }));
  void menus.popUp(items, { window });
}

function moveToNextDisplay(window: DesktopWindow): void {
  const displays = platform().screens.all();
  const { id } = displayOf(window);
  // After the last comes the first: with two displays, index 1 gives (1 + 1) % 2 = 0. An id that
  // isn't found counts as -1 and also leads to the first. Without displays the index is NaN and
  // nothing moves.
  const next = displays[(displays.findIndex((one) => one.id === id) + 1) % displays.length];
  if (next) moveToDisplay(window, next);
}

function followDisplays(): void {
  const { screens } = platform();
  for (const event of ['display-added', 'display-removed', 'display-changed'] as const) {
    screens.on(event, () => {
      noticeDisplayChange();
      displayAreaChanged();
    });
  }
}

export function registerImageWindowDisplayIpc(): void {
  // Display events wait until the application is ready, whereas the messages below are answered
  // from the start.
  void platform().application.whenReady().then(followDisplays);
  registerToolbarEdgeIpc();

  // Null for a page that isn't an image window's. The label is passed on as it is, even if empty,
  // and an id that isn't in the list gives index 0 instead of -1.
  handle('emoji-pack-display-info', ({ page }) => {
    const window = imageWindowFor(page);
    if (!window) return null;
    const displays = platform().screens.all();
    const { id, label } = displayOf(window);
    return {
      label,
      index: Math.max(
        0,
        displays.findIndex((one) => one.id === id),
      ),
      count: displays.length,
    };
  });

  listen('emoji-pack-next-display', ({ page }) => {
    const window = imageWindowFor(page);
    if (window) attempt('next', () => moveToNextDisplay(window));
  });

  listen('emoji-pack-display-menu', ({ page }) => {
    const window = imageWindowFor(page);
    if (window) attempt('selected', () => openDisplayMenu(window));
  });
}
