import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { nativeResources } from '../../shared/languages/nativeResources';
import type { MenuItem } from '../platform/platform';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { buildTrayMenuTemplate, formatRemaining, type TrayMenuOptions } from './trayMenu';

let desktop: TestDesktop;
beforeAll(() => {
  desktop = createTestDesktop();
});
afterAll(() => desktop.remove());

// Seconds are rounded up, so 59 001 ms are 60 s and read 1:00. Time below zero stays at 0:00, and
// an hour stays 60 minutes.
it.each([
  [-5000, '0:00'],
  [0, '0:00'],
  [1, '0:01'],
  [59_000, '0:59'],
  [59_001, '1:00'],
  [3_600_000, '60:00'],
])('%i ms are %s', (milliseconds, text) => expect(formatRemaining(milliseconds)).toBe(text));

/** The menu as one reads it: captions in brackets, a tick at what is checked. */
function readMenu(items: readonly MenuItem[]): string[] {
  return items.map((item) => {
    if (item.kind === 'separator') return '—';
    // Only an explicit false marks a caption; items that can be picked leave `enabled` out.
    if (item.enabled === false) return `(${item.label})`;
    return 'checked' in item && item.checked ? `✓ ${item.label}` : item.label;
  });
}

/**
 * The first argument names the part that was called, so one list of calls shows the order across
 * all of them.
 */
const act = vi.fn();
const reminder = (phase: 'stopped' | 'work' | 'rest', paused: boolean, remainingMs: number) => ({
  status: () => ({ phase, paused, remainingMs }),
  command: (command: string) => act('reminder', command),
});
/**
 * The second clock has no title and must appear as 'Clock'.
 */
const clocks = {
  list: () => [
    { id: 4, title: 'Owl', visible: true },
    { id: 7, title: null, visible: false },
  ],
  toggle: (id: number) => act('toggle', id),
};
const openTarget = (target: string) => act('open', target);
const checkForUpdates = () => act('check');
const openMainWindow = () => act('main');

/**
 * Adds the one member that the menu can't do without, so each case names only what it is about.
 */
const menu = (options: Omit<TrayMenuOptions, 'openMainWindow'>) =>
  buildTrayMenuTemplate({ ...options, openMainWindow });
/**
 * Holds the settings, so it fits only menus with `openTarget`; the first two cases spell out their
 * shorter ends.
 */
const END = ['Open Brisquel', 'Settings…', '—', 'Quit'];
const TWIST = ["Twist Today's World…", '—'];

// Each case gives some of the optional members and lists the whole menu, separators included. The
// times follow from the milliseconds: 1 500 000 are 1500 s, or 25:00, and 200 000 are 200 s, or
// 3:20. A status of null leaves the reminder out, whereas a stopped one still offers its page.
it.each([
  ['nothing', {}, ['Open Brisquel', '—', 'Quit']],
  ['updates', { checkForUpdates }, ['Open Brisquel', 'Check for Updates…', '—', 'Quit']],
  ['pages', { openTarget }, [...TWIST, ...END]],
  ['pages, but no crown among them', { openTarget, hasCrown: () => false }, END],
  ['clocks', { openTarget, clocks }, [...TWIST, '(Clocks on Your Desktop)', '✓ Owl', 'Clock', '—', ...END]],
  [
    'no clocks',
    { openTarget, clocks: { ...clocks, list: () => [] } },
    [...TWIST, '(Clocks on Your Desktop)', '(No Clocks on the Desktop)', '—', ...END],
  ],
  ['no reminder yet', { openTarget, reminder: { status: () => null, command: act } }, [...TWIST, ...END]],
  [
    'a stopped reminder',
    { openTarget, reminder: reminder('stopped', false, 0) },
    [...TWIST, 'Break Reminder…', '—', ...END],
  ],
  [
    'work',
    { openTarget, reminder: reminder('work', false, 1_500_000) },
    [...TWIST, '(Focus · 25:00)', 'Pause', 'Break Reminder…', '—', ...END],
  ],
  [
    'a paused break',
    { openTarget, reminder: reminder('rest', true, 200_000) },
    [...TWIST, '(Break · 3:20 · Paused)', 'Resume', 'Skip Break', 'Break Reminder…', '—', ...END],
  ],
])('with %s it offers what there is', (_case, options, lines) => expect(readMenu(menu(options))).toEqual(lines));

it('leads where its items say', () => {
  // Two menus are needed, because one reminder offers either 'Pause' or 'Resume'. The second has
  // no `openTarget`, so it adds just 'resume' and the main window.
  const items = [
    ...menu({ openTarget, clocks, reminder: reminder('rest', false, 1), checkForUpdates }),
    ...menu({ reminder: reminder('work', true, 1) }),
  ];
  // The spy is shared by the whole file, so earlier calls must go before these are counted.
  act.mockClear();
  // Separators and captions have no `run`. 'Quit' is left out, as it would end the simulated
  // application.
  for (const item of items) if ('run' in item && item.label !== 'Quit') item.run?.();
  expect(act.mock.calls).toEqual([
    ['open', '/'],
    ['toggle', 4],
    ['toggle', 7],
    ['reminder', 'pause'],
    ['reminder', 'skip'],
    ['open', '/reminder'],
    ['main'],
    ['open', 'settings'],
    ['check'],
    ['reminder', 'resume'],
    ['main'],
  ]);
});

it('says nothing that the tables of texts don’t have', () => {
  const items = [menu({ openTarget, clocks, checkForUpdates }), menu({ reminder: reminder('rest', false, 1) })].flat();
  // Cuts the reminder's caption at its first dot, so 'Break · 0:01' is looked up as 'Break'.
  const labels = items.flatMap((item) => ('label' in item ? [item.label.replace(/ · .*/, '')] : []));
  // 'Owl' is a clock's own title and not a text of the program, so no table has it.
  expect(labels.filter((label) => label !== 'Owl' && !(label in nativeResources.en))).toEqual([]);
});
