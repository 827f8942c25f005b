import { type Area, isSameArea } from '../../../shared/rectangles';
import { log } from '../../core/log';
import { type DesktopWindow, type PageContents, type Point, platform } from '../../platform/platform';
import { followCursor } from '../../windows/followCursor';
import { changeClock } from '../changeClock';
import { choosePlace } from '../chosenPlace';
import { clockOnDesk } from '../fullScreen/fullScreenState';
import { beginClockGesture, finishClockGesture } from './settle';

type GestureKind = 'drag' | 'resize';

interface Gesture {
  readonly kind: GestureKind;
  readonly window: DesktopWindow;
  readonly boundsAt: (cursor: Point) => Area;
  readonly stopWatching: () => void;
  applied: Area;
  /** Movements of the cursor since the page last told of one. */
  unheard: number;
}

/** About two seconds of movement: the button was released where the page couldn't see it. */
const MOST_UNHEARD = 40;

const FAILURES: Readonly<Record<GestureKind, string>> = {
  drag: 'Failed to move image window:',
  resize: 'Failed to resize image window:',
};

/** There is one mouse. */
let running: Gesture | null = null;

/** Gives the mouse back, and leaves the window as it is. */
function breakOff(): void {
  if (!running) return;
  const { window, stopWatching } = running;
  running = null;
  stopWatching();
  changeClock(window, { isCaptured: false });
}

function finish(): void {
  const window = running?.window;
  breakOff();
  if (window) finishClockGesture(window);
}

function watch(window: DesktopWindow): () => void {
  const stopFollowing = followCursor(() => {
    if (!running) return;
    running.unheard += 1;
    if (running.unheard > MOST_UNHEARD) finish();
  });
  const stopListening = window.on('closed', breakOff);
  return () => {
    stopFollowing();
    stopListening();
  };
}

/** The window has the mouse until the gesture ends. */
export function startGesture(kind: GestureKind, window: DesktopWindow, boundsAt: (cursor: Point) => Area): void {
  // One that still runs has lost its release.
  finish();
  beginClockGesture(window);
  changeClock(window, { isCaptured: true });
  running = { kind, window, boundsAt, applied: window.getBounds(), unheard: 0, stopWatching: watch(window) };
}

const runningOf = (kind: GestureKind, page: PageContents): Gesture | null =>
  running?.kind === kind && running.window.page === page ? running : null;

export function continueGesture(kind: GestureKind, page: PageContents): void {
  const gesture = runningOf(kind, page);
  if (!gesture) return;
  if (!clockOnDesk(page)) {
    breakOff();
    return;
  }
  gesture.unheard = 0;
  const bounds = gesture.boundsAt(platform().screens.cursor());
  if (isSameArea(bounds, gesture.applied)) return;
  try {
    gesture.window.setBounds(bounds);
    gesture.applied = bounds;
    choosePlace(gesture.window, bounds);
  } catch (error) {
    breakOff();
    log.warn(FAILURES[kind], error);
  }
}

export function endGesture(kind: GestureKind, page: PageContents): void {
  if (runningOf(kind, page)) finish();
}
