import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { DeskClockPreferences, ImageWindowRecord } from '../../shared/channels';
import { readDeskClockPreferences } from '../../shared/deskClockPreferences';
import { membersOf } from '../../shared/membersOf';
import { validBounds } from '../../shared/rectangles';
import { writeAtomicNow } from '../core/atomicFile';
import { log } from '../core/log';
import { listen } from '../core/messages';
import { type DesktopWindow, platform } from '../platform/platform';
import { isUpdateQuit } from '../quit';
import { imageWindowFor, windowState } from '../windows/windowState';
import { type ChosenPlace, chosenPlaceOf, recordChosenPlace } from './chosenPlace';
import { getImageWindowAlwaysOnTop } from './clockPresentation';
import { readWorldRecord } from './worldRecord';

/** What a clock needs to stand there again after a restart. */
export interface KeptClock extends ChosenPlace {
  readonly record: ImageWindowRecord;
  readonly isPinned: boolean;
  readonly preferences: DeskClockPreferences;
}

/** A clock that is pulled about is saved where it comes to rest. */
const REST_MS = 300;
/** Until a file that another program held, or a full disk, is tried again: not every way to end the program tells of it. */
const RETRY_MS = 30_000;

/** From back to front. */
const clocks = new Map<DesktopWindow, KeptClock>();
/** Of the last run, until they are taken; null: not read yet. */
let untaken: readonly KeptClock[] | null = null;
/** Those that could not open this time, or lost their page. */
let absent: readonly KeptClock[] = [];
let hasBegunToQuit = false;
let isSaved = true;
let timer: NodeJS.Timeout | undefined;

/** macOS closes the windows first when the program quits for an update, and then the program may yet go on. */
const isQuitting = (): boolean => hasBegunToQuit || isUpdateQuit();

const file = (): string => join(platform().folders.userData, 'desk-clocks.json');

function lookAt(window: DesktopWindow, before: KeptClock): KeptClock {
  if (window.isDestroyed) return before;
  return {
    ...before,
    ...chosenPlaceOf(window),
    record: windowState.imageWindows.get(window) ?? before.record,
    isPinned: getImageWindowAlwaysOnTop(window),
  };
}

function save(): void {
  clearTimeout(timer);
  for (const [window, clock] of clocks) clocks.set(window, lookAt(window, clock));
  try {
    untaken ??= readKeptClocks();
    writeAtomicNow(file(), JSON.stringify({ clocks: [...clocks.values(), ...absent, ...untaken] }));
    isSaved = true;
  } catch (error) {
    log.warn('[window] open clocks not saved', error);
    timer = setTimeout(save, RETRY_MS);
  }
}

/** To be called after a change that no event of the window tells of. */
export function saveClocksSoon(): void {
  isSaved = false;
  clearTimeout(timer);
  timer = setTimeout(save, REST_MS);
}

/** To be called when a clock has come to lie on all others; one that takes the keyboard does so by itself. */
export function clockCameForward(window: DesktopWindow): void {
  const clock = clocks.get(window);
  // Windows that close hand the keyboard on to the next.
  if (!clock || isQuitting() || [...clocks.keys()].at(-1) === window) return;
  clocks.delete(window);
  clocks.set(window, clock);
  saveClocksSoon();
}

/** Shows a clock under those that lay on it. The keyboard stays where it is. */
export function showClockInStack(window: DesktopWindow): void {
  window.showInactive();
  const stack = [...clocks.keys()];
  for (const upper of stack.slice(stack.indexOf(window) + 1)) {
    if (!upper.isDestroyed && upper.isVisible) upper.moveToTop();
  }
}

/** The next start opens the clock again, unless somebody closes it before the program quits. */
export function keepClock(window: DesktopWindow, clock: KeptClock): void {
  // Whoever has put a world there again misses it no more.
  absent = absent.filter(({ record }) => record.id !== clock.record.id);
  clocks.set(window, clock);
  recordChosenPlace(window, clock);
  saveClocksSoon();
  window.on('focus', () => clockCameForward(window));
  window.on('move', saveClocksSoon);
  window.on('resize', saveClocksSoon);
  window.on('closed', () => {
    if (!isQuitting() && clocks.delete(window)) saveClocksSoon();
  });
}

export function keepAbsentClock(clock: KeptClock): void {
  absent = [...absent, clock];
  saveClocksSoon();
}

/** To be called before a window goes that nobody wants to close: the next start opens its clock again. */
export function keepForNextStart(window: DesktopWindow): void {
  const clock = clocks.get(window);
  if (clock) keepAbsentClock(lookAt(window, clock));
}

/** With the session goes what it had on the desktop. */
export function forgetClocks(): void {
  clocks.clear();
  [untaken, absent] = [[], []];
  isSaved = false;
  save();
}

function readClock(value: unknown): KeptClock[] {
  const { record, face, workArea, isPinned, preferences } = membersOf(value);
  const world = readWorldRecord(record);
  if (!world || !validBounds(face)) return [];
  return [
    {
      record: world,
      face,
      workArea: validBounds(workArea) ? workArea : undefined,
      isPinned: isPinned !== false,
      preferences: readDeskClockPreferences(preferences),
    },
  ];
}

/** Throws while a virus scanner or a backup holds the file: what is in it must not be written over. */
function readKeptClocks(): readonly KeptClock[] {
  let text = '';
  try {
    text = readFileSync(file(), 'utf8');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT') throw error;
  }
  try {
    const { clocks } = membersOf(JSON.parse(text));
    return Array.isArray(clocks) ? clocks.flatMap(readClock) : [];
  } catch {
    return [];
  }
}

/**
 * The clocks that stood on the desktop when the program ended, once: whoever takes them opens them or lets them go. Null
 * when they can't be read now.
 */
export function takeKeptClocks(): readonly KeptClock[] | null {
  try {
    const kept = untaken ?? readKeptClocks();
    untaken = [];
    return kept;
  } catch (error) {
    log.warn('[window] open clocks not read', error);
    return null;
  }
}

export function registerClockKeeping(): void {
  listen('desk-clock-preferences', ({ page }, preferences) => {
    const window = imageWindowFor(page);
    const clock = window && clocks.get(window);
    if (!clock) return;
    clocks.set(window, { ...clock, preferences: readDeskClockPreferences(preferences) });
    saveClocksSoon();
  });
  const { application } = platform();
  const saveRest = () => {
    if (!isSaved) save();
  };
  application.on('before-quit-for-update', saveRest);
  application.on('before-quit', () => {
    hasBegunToQuit = true;
    saveRest();
  });
}
