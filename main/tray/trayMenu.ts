/*
 * Turns the present state of clocks and reminder into the list of items for the tray's menu.
 * `buildTrayMenuTemplate` joins the sections from top to bottom and leaves out those whose option
 * is missing. The clocks and the reminder are read once per build, so a finished menu does not
 * follow later changes. The functions given in the options run only when an item is picked, and
 * labels go through `nativeT`, apart from clock titles and times.
 */
import type { FlyReminderStatus, ShellTarget } from '../../shared/channels';
import type { NativeTextKey } from '../../shared/languages/nativeResources';
import { nativeT } from '../core/nativeLanguage';
import { type MenuItem, platform } from '../platform/platform';

export interface TrayClockItem {
  /** Of its window. */
  readonly id: number;
  /**
   * Null or empty gives the general label 'Clock'.
   */
  readonly title: string | null;
  /**
   * Becomes the tick at the item.
   */
  readonly visible: boolean;
}

/** What the menu leads to; without a member its items are missing. */
export interface TrayMenuOptions {
  readonly openTarget?: (target: ShellTarget) => void;
  /** Only the classic home can be twisted. */
  readonly hasCrown?: () => boolean;
  /**
   * `list` is called at each build, `toggle` with the id of the clock that was picked.
   */
  readonly clocks?: {
    readonly list: () => readonly TrayClockItem[];
    readonly toggle: (id: number) => void;
  };
  readonly reminder?: {
    /**
     * Null drops the whole section; the phase 'stopped' still leaves the way to the reminder's
     * page.
     */
    readonly status: () => Pick<FlyReminderStatus, 'phase' | 'paused' | 'remainingMs'> | null;
    readonly command: (command: 'pause' | 'resume' | 'skip') => void;
  };
  readonly openMainWindow: () => void;
  /**
   * Null means the same as a missing member: no item.
   */
  readonly checkForUpdates?: (() => void) | null;
}

const SEPARATOR: MenuItem = { kind: 'separator' };

/**
 * The key type lets only known texts through; the words are looked up when the menu is built.
 */
const action = (text: NativeTextKey, run: () => void): MenuItem => ({ kind: 'item', label: nativeT(text), run });
const caption = (label: string): MenuItem => ({ kind: 'item', label, enabled: false });

/** "3:20"; a started second counts as a whole one. */
export function formatRemaining(milliseconds: number): string {
  // Rounding up keeps 0:00 for the end: 1 ms is still 0:01, and 59 001 ms are 60 s, so 1:00. Time
  // that has run out stays at zero.
  const seconds = Math.max(0, Math.ceil(milliseconds / 1000));
  // Minutes are not carried into hours, so 3 600 000 ms read 60:00.
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

function clockItems({ list, toggle }: NonNullable<TrayMenuOptions['clocks']>): readonly MenuItem[] {
  const clocks = list().map(
    ({ id, title, visible }): MenuItem => ({
      kind: 'checkbox',
      label: title || nativeT('Clock'),
      checked: visible,
      // Holds on to the id and not the window, so a clock that has gone since the menu opened is
      // simply not found by `toggleTrayClock`.
      run: () => toggle(id),
    }),
  );
  // The section keeps its heading without clocks, and a second caption then says that there are
  // none.
  return [
    caption(nativeT('Clocks on Your Desktop')),
    ...(clocks.length > 0 ? clocks : [caption(nativeT('No Clocks on the Desktop'))]),
    SEPARATOR,
  ];
}

function reminderItems(
  { status, command }: NonNullable<TrayMenuOptions['reminder']>,
  openTarget: TrayMenuOptions['openTarget'],
): readonly MenuItem[] {
  // Read once, so that phase, pause and time in this menu belong to the same moment.
  const now = status();
  if (!now) return [];
  const settings = openTarget ? [action('Break Reminder…', () => openTarget('/reminder'))] : [];
  if (now.phase === 'stopped') return [...settings, SEPARATOR];
  // The parts are joined below: 'Focus' with 1 500 000 ms gives 'Focus · 25:00', and a paused
  // break with 200 000 ms gives 'Break · 3:20 · Paused'.
  const state = [nativeT(now.phase === 'work' ? 'Focus' : 'Break'), formatRemaining(now.remainingMs)];
  return [
    caption([...state, ...(now.paused ? [nativeT('Paused')] : [])].join(' · ')),
    now.paused ? action('Resume', () => command('resume')) : action('Pause', () => command('pause')),
    ...(now.phase === 'rest' ? [action('Skip Break', () => command('skip'))] : []),
    ...settings,
    SEPARATOR,
  ];
}

export function buildTrayMenuTemplate(options: TrayMenuOptions): readonly MenuItem[] {
  // Without `hasCrown` the crown is taken to be there, so the item then depends on `openTarget`
  // alone.
  const { openTarget, hasCrown = () => true, clocks, reminder, openMainWindow, checkForUpdates } = options;
  return [
    ...(openTarget && hasCrown() ? [action("Twist Today's World…", () => openTarget('/')), SEPARATOR] : []),
    ...(clocks ? clockItems(clocks) : []),
    ...(reminder ? reminderItems(reminder, openTarget) : []),
    action('Open Brisquel', openMainWindow),
    ...(openTarget ? [action('Settings…', () => openTarget('settings'))] : []),
    ...(checkForUpdates ? [action('Check for Updates…', checkForUpdates)] : []),
    SEPARATOR,
    action('Quit', () => platform().application.quit()),
  ];
}
