import { randomUUID } from 'node:crypto';
import { lstatSync, readFileSync, renameSync } from 'node:fs';
import { join } from 'node:path';
import * as v from 'valibot';
import { readDeskClockPreferences } from '../../shared/deskClockPreferences';
import { membersOf } from '../../shared/membersOf';
import { spare } from '../../shared/records';
import { type Area, validBounds } from '../../shared/rectangles';
import { writeAtomicNow } from '../core/atomicFile';
import { log } from '../core/log';
import { type DesktopWindow, platform } from '../platform/platform';
import { clockOf, type DeskClock, deskClocks, type KeptClock } from './deskClock';
import { worldRecord } from './worldRecord';

const area = v.custom<Area>(validBounds);

/** A clock in the file. Those of older versions lack what came later. */
const keptClock = v.object({
  record: worldRecord,
  face: area,
  workArea: spare(area),
  isPinned: spare(v.boolean(), true),
  isHidden: spare(v.boolean(), false),
  preferences: v.pipe(v.optional(v.unknown(), null), v.transform(readDeskClockPreferences)),
} satisfies Record<keyof KeptClock, v.GenericSchema>);

const PARTS = Object.keys(keptClock.entries) as (keyof KeptClock)[];

/** Whether a restart brings back this part of a clock. */
export const isKept = (part: keyof DeskClock): boolean => (PARTS as readonly string[]).includes(part);

const toKeep = (clock: KeptClock) => Object.fromEntries(PARTS.map((part) => [part, clock[part]]));

/** A clock that is pulled about is saved where it comes to rest. */
const REST_MS = 300;
/** Until a file that another program held, or a full disk, is tried again: not every way to end the program tells of it. */
const RETRY_MS = 30_000;

/** Of the last run, until they are taken; null: not read yet. */
let untaken: readonly KeptClock[] | null = null;
/** Those that could not open this time, or lost their page. */
let absent: readonly KeptClock[] = [];
let isSaved = true;
let timer: NodeJS.Timeout | undefined;

const file = (): string => join(platform().folders.userData, 'desk-clocks.json');

/** A folder of that name holds no clocks, and would keep them from being saved for good. */
function putFolderAside(): void {
  if (lstatSync(file(), { throwIfNoEntry: false })?.isDirectory()) renameSync(file(), `${file()}.${randomUUID()}`);
}

function save(): void {
  clearTimeout(timer);
  try {
    untaken ??= readKeptClocks();
    putFolderAside();
    writeAtomicNow(file(), JSON.stringify({ clocks: [...deskClocks.values(), ...absent, ...untaken].map(toKeep) }));
    isSaved = true;
  } catch (error) {
    log.warn('[window] open clocks not saved', error);
    timer = setTimeout(save, RETRY_MS);
  }
}

export function saveClocksSoon(): void {
  isSaved = false;
  clearTimeout(timer);
  timer = setTimeout(save, REST_MS);
}

export function keepAbsentClock(clock: KeptClock): void {
  absent = [...absent, clock];
  saveClocksSoon();
}

/** Whoever has put a world there again misses it no more. */
export function missNoMore(worldId: number): void {
  absent = absent.filter(({ record }) => record.id !== worldId);
}

/** To be called before a window goes that nobody wants to close: the next start opens its clock again. */
export function keepForNextStart(window: DesktopWindow): void {
  const clock = clockOf(window);
  if (clock) keepAbsentClock(clock);
}

/** With the session goes what it had on the desktop. */
export function forgetClocks(): void {
  deskClocks.clear();
  [untaken, absent] = [[], []];
  isSaved = false;
  save();
}

function readClock(value: unknown): readonly KeptClock[] {
  const read = v.safeParse(keptClock, value);
  return read.success ? [read.output] : [];
}

/** Throws while a virus scanner or a backup holds the file: what is in it must not be written over. */
function readKeptClocks(): readonly KeptClock[] {
  let text = '';
  try {
    text = readFileSync(file(), 'utf8');
  } catch (error) {
    const { code = '' } = error as NodeJS.ErrnoException;
    if (!['ENOENT', 'EISDIR'].includes(code)) throw error;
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
  const { application } = platform();
  const saveRest = () => {
    if (!isSaved) save();
  };
  application.on('before-quit-for-update', saveRest);
  application.on('before-quit', saveRest);
}
