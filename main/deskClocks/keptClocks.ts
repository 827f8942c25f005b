import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { DeskClockPreferences, ImageWindowRecord } from '../../shared/channels';
import { readDeskClockPreferences } from '../../shared/deskClockPreferences';
import { clockFace } from '../../shared/faceGeometry';
import { membersOf } from '../../shared/membersOf';
import { type Area, validBounds } from '../../shared/rectangles';
import { writeAtomicNow } from '../core/atomicFile';
import { log } from '../core/log';
import { listen } from '../core/messages';
import { type DesktopWindow, platform } from '../platform/platform';
import { imageWindowFor, windowState } from '../windows/windowState';
import { toolbarEdgeOf } from './clockLayout';
import { getImageWindowAlwaysOnTop } from './clockPresentation';
import { readWorldRecord } from './worldRecord';

/** What a clock needs to stand there again after a restart. */
export interface KeptClock {
  readonly record: ImageWindowRecord;
  /** On the screen. */
  readonly face: Area;
  readonly isPinned: boolean;
  readonly preferences: DeskClockPreferences;
}

/** A clock that is pulled about is saved where it comes to rest. */
const REST_MS = 300;
/** By so much the system may round the sides of a square. */
const ROUNDING = 4;

/** In the order in which they came. */
const clocks = new Map<DesktopWindow, KeptClock>();
/** Those that could not open this time. */
let absent: readonly KeptClock[] = [];
let isQuitting = false;
let isSaved = true;
let timer: NodeJS.Timeout | undefined;

const file = (): string => join(platform().folders.userData, 'desk-clocks.json');

function lookAt(window: DesktopWindow, before: KeptClock): KeptClock {
  if (window.isDestroyed) return before;
  const face = clockFace(window.getBounds(), toolbarEdgeOf(window));
  // In full screen, or with a panel at its side, the window is no measure of the clock.
  const isClock = Math.abs(face.width - face.height) <= ROUNDING;
  return {
    ...before,
    record: windowState.imageWindows.get(window) ?? before.record,
    face: isClock ? face : before.face,
    isPinned: getImageWindowAlwaysOnTop(window),
  };
}

function save(): void {
  clearTimeout(timer);
  for (const [window, clock] of clocks) clocks.set(window, lookAt(window, clock));
  try {
    writeAtomicNow(file(), JSON.stringify({ clocks: [...clocks.values(), ...absent] }));
    isSaved = true;
  } catch (error) {
    log.warn('[window] open clocks not saved', error);
  }
}

/** To be called after a change that no event of the window tells of. */
export function saveClocksSoon(): void {
  isSaved = false;
  clearTimeout(timer);
  timer = setTimeout(save, REST_MS);
}

/** The next start opens the clock again, unless somebody closes it before the program quits. */
export function keepClock(window: DesktopWindow, clock: KeptClock): void {
  clocks.set(window, clock);
  saveClocksSoon();
  window.on('move', saveClocksSoon);
  window.on('resize', saveClocksSoon);
  window.on('closed', () => {
    if (!isQuitting && clocks.delete(window)) saveClocksSoon();
  });
}

export function keepAbsentClock(clock: KeptClock): void {
  absent = [...absent, clock];
  saveClocksSoon();
}

/** With the session goes what it had on the desktop. */
export function forgetClocks(): void {
  clocks.clear();
  absent = [];
  isSaved = false;
  save();
}

function readClock(value: unknown): KeptClock[] {
  const { record, face, isPinned, preferences } = membersOf(value);
  const world = readWorldRecord(record);
  if (!world || !validBounds(face)) return [];
  return [{ record: world, face, isPinned: isPinned !== false, preferences: readDeskClockPreferences(preferences) }];
}

/** The clocks that stood on the desktop when the program ended. */
export function readKeptClocks(): readonly KeptClock[] {
  try {
    const { clocks } = membersOf(JSON.parse(readFileSync(file(), 'utf8')));
    return Array.isArray(clocks) ? clocks.flatMap(readClock) : [];
  } catch {
    // None yet, or none that can be read.
    return [];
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
  // macOS closes the windows first when it quits for an update.
  for (const event of ['before-quit', 'before-quit-for-update'] as const) {
    application.on(event, () => {
      isQuitting = true;
      if (!isSaved) save();
    });
  }
}
