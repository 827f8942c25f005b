import { isDeepStrictEqual } from 'node:util';
import type { ToolbarEdge } from '../../shared/channels';
import { sendTo } from '../core/messages';
import { isProgramEnding } from '../core/quit';
import type { DesktopWindow } from '../platform/platform';
import { windowState } from '../windows/windowState';
import { clockOf, type DeskClock, deskClocks, type KeptClock } from './deskClock';
import { broadcastDeskWorlds } from './deskWorlds';
import { isKept, missNoMore, saveClocksSoon } from './keptClocks';
import { giveMouse, giveMouseAnew } from './mouse/giveMouse';
import { pinAllAsWanted, pinAllSoon, pinAsWanted } from './pinAsWanted';

type Consequence = (window: DesktopWindow, clock: DeskClock) => void;

const registerWorld: Consequence = (window, { record }) => void windowState.imageWindows.set(window, record);

/** For whoever can't see it. */
const nameWindow: Consequence = (window, { record }) => window.setTitle(record.title ?? '');

const tellEdge: Consequence = ({ page }, { edge }) => sendTo(page, 'emoji-pack-toolbar-edge', edge);

/** What follows when a part of a clock changes. Whatever a restart brings back is saved besides. */
const CONSEQUENCES: Readonly<Record<keyof DeskClock, readonly Consequence[]>> = {
  record: [registerWorld, nameWindow, broadcastDeskWorlds],
  face: [],
  workArea: [],
  isPinned: [pinAsWanted],
  isHidden: [pinAsWanted],
  preferences: [giveMouse],
  edge: [tellEdge, giveMouse],
  isPublished: [broadcastDeskWorlds],
  isLanding: [],
  hasIntro: [],
  nextWorld: [],
  fullScreen: [pinAllAsWanted, giveMouseAnew],
  faceBefore: [],
  isPinSuspended: [pinAsWanted],
  openPopups: [],
  isEditingLayout: [],
  panel: [pinAsWanted, giveMouseAnew],
  ownBounds: [],
  isUnsettled: [],
  mouseRects: [giveMouse],
  isCaptured: [giveMouse],
};

/** The one way to change a clock: whoever has to hear of it does, and the next start knows it. */
export function changeClock(window: DesktopWindow, change: Partial<DeskClock>): void {
  const before = clockOf(window);
  if (!before || window.isDestroyed) return;
  const parts = (Object.keys(change) as (keyof DeskClock)[]).filter(
    (part) => !isDeepStrictEqual(change[part], before[part]),
  );
  if (parts.length === 0) return;
  const clock = { ...before, ...change };
  deskClocks.set(window, clock);
  if (parts.some(isKept)) saveClocksSoon();
  for (const follow of new Set(parts.flatMap((part) => CONSEQUENCES[part]))) follow(window, clock);
}

/** Not published yet. The next start opens the clock again, unless somebody closes it before the program quits. */
export function addClock(window: DesktopWindow, kept: KeptClock, edge: ToolbarEdge): void {
  const clock: DeskClock = {
    ...kept,
    edge,
    isPublished: false,
    isLanding: false,
    hasIntro: false,
    nextWorld: null,
    fullScreen: { target: null, isReached: window.isFullScreen },
    faceBefore: null,
    isPinSuspended: false,
    openPopups: [],
    isEditingLayout: false,
    panel: null,
    ownBounds: window.getBounds(),
    isUnsettled: false,
    mouseRects: null,
    isCaptured: false,
  };
  deskClocks.set(window, clock);
  registerWorld(window, clock);
  nameWindow(window, clock);
  pinAsWanted(window, clock);
  missNoMore(clock.record.id);
  saveClocksSoon();
  window.on('focus', () => clockCameForward(window));
  window.on('focus', pinAllAsWanted);
  for (const event of ['blur', 'move', 'resize', 'closed'] as const) window.on(event, pinAllSoon);
  window.on('show', () => changeClock(window, { isHidden: false }));
  window.on('closed', () => {
    windowState.imageWindows.delete(window);
    if (!isProgramEnding() && deskClocks.delete(window)) saveClocksSoon();
    broadcastDeskWorlds();
  });
}

/** Those that have closed with a program that lives on after all. They are nobody's then. */
export function takeClosedClocks(): readonly KeptClock[] {
  const closed = [...deskClocks].filter(([window]) => window.isDestroyed);
  for (const [window] of closed) deskClocks.delete(window);
  return closed.map(([, clock]) => clock);
}

/** To be called when a clock has come to lie on all others; one that takes the keyboard does so by itself. */
export function clockCameForward(window: DesktopWindow): void {
  const clock = clockOf(window);
  // Windows that close hand the keyboard on to the next.
  if (!clock || isProgramEnding() || [...deskClocks.keys()].at(-1) === window) return;
  deskClocks.delete(window);
  deskClocks.set(window, clock);
  saveClocksSoon();
}
