// @vitest-environment happy-dom
import { createInstance, type TFunction } from 'i18next';
import { expect, it } from 'vitest';
import type { OwnControl } from '../../codeClock/format';
import { readSecondHandMovement } from '../../codeClock/secondHandMovement';
import type { DeskWindowControls } from '../toolbar/DeskWindowControls';
import { displayWorldOf } from '../worlds/displayWorld';
import { buildClockMenu, type ClockMenuState } from './clockMenu';
import { type ClockMenuEntry, pickEntry, toMenuItems } from './clockMenuEntry';

/**
 * Each word is known to one language only: 发光 to the fallback, 颜色 to the language in use. That
 * tells a translation from a fallback. Without initAsync the texts are there as soon as init
 * returns.
 */
const i18n = createInstance();
i18n.init({
  lng: 'de',
  fallbackLng: 'en',
  resources: { en: { translation: { 发光: 'Glow' } }, de: { translation: { 颜色: 'Farbe' } } },
  initAsync: false,
  keySeparator: false,
  nsSeparator: false,
});
const t = i18n.t as TFunction;

const glow: OwnControl = { key: 'glow', label: '发光', type: 'toggle', value: true };
/**
 * The key holds an equals sign, which also stands between key and value in an id, so it has to
 * come out as a%3Db.
 */
const colour: OwnControl = {
  key: 'a=b',
  label: '颜色',
  type: 'select',
  options: ['red', 'blue'].map((value) => ({ value, label: value })),
  value: 'blue',
};

const menuOf = (changes: Partial<ClockMenuState> = {}): readonly ClockMenuEntry[] =>
  buildClockMenu(t, {
    world: displayWorldOf({ id: 1, title: 'Aurora', worldNo: 7 }),
    clockType: 'code',
    ownControls: [],
    desk: { size: 'M', pinned: true, locked: false, clickThrough: false, opacity: 60 },
    secondHand: 'mechanical',
    tickSound: false,
    ...changes,
  });

/** One word for each item: its id, "|" for a line, else its label. */
const outline = (items: readonly ClockMenuEntry[] = []) =>
  items.map(({ type, id, label }) => (type === 'separator' ? '|' : (id ?? label))).join(' ');
/**
 * The two entries that open a submenu have no id, so their labels stand here, untranslated because
 * neither language knows them.
 */
const WINDOW = '尺寸 pin lock click-through 透明度';

it.each<[name: string, changes: Partial<ClockMenuState>, items: string]>([
  [
    'a clock',
    { ownControls: [glow] },
    `Aurora · No.007 | ${WINDOW} | fullscreen swap view | radius timezone 秒针走时 tick-sound own:glow | close`,
  ],
  [
    'a calendar without a number',
    { clockType: 'calendar', world: displayWorldOf({ id: 1, title: 'Aurora' }) },
    `Aurora | ${WINDOW} | fullscreen swap view | radius | close`,
  ],
  ['a decoration', { clockType: 'decor' }, `Aurora · No.007 | ${WINDOW} | view | close`],
  [
    'a decoration with a setting',
    { clockType: 'decor', world: null, ownControls: [glow] },
    `${WINDOW} | own:glow | close`,
  ],
])('offers for %s what it can do', (_name, changes, items) => {
  expect(outline(menuOf(changes))).toBe(items);
});

it('marks how things stand', () => {
  // Choices lie one level down, so the submenus are laid out beside their parents before the marks
  // are read.
  const marked = menuOf({ ownControls: [glow, colour] })
    .flatMap((item) => [item, ...(item.submenu ?? [])])
    .filter(({ checked }) => checked);
  expect(outline(marked)).toBe('size:M pin opacity:60 second-hand-movement:mechanical own:glow own:a%3Db=blue');
});

it("speaks of a plugin's own settings in the user's language or in theirs", () => {
  // 发光 stays as it is, although the fallback language would have Glow for it.
  expect(menuOf({ ownControls: [glow, colour] }).map(({ label }) => label)).toEqual(
    expect.arrayContaining(['发光', 'Farbe']),
  );
});

it('folds a long row of settings, so that the clock can still be taken down', () => {
  const many = Array.from({ length: 30 }, (_, index) => ({ ...glow, key: `k${index}` }));
  // Exactly as many as one level may hold: 18 entries and lines that are there anyway, and 30
  // settings.
  expect(menuOf({ ownControls: many })).toHaveLength(48);
  // One setting more makes 49, so all of them move into a single submenu and close remains within
  // reach.
  const menu = menuOf({ ownControls: [colour, ...many] });
  expect(outline(menu.slice(-3))).toBe('时钟展示设置 | close');
  const folded = menu.at(-3)?.submenu;
  // The select has lost its own submenu: its title comes first, then its two options, then the
  // toggles.
  expect(outline(folded?.slice(0, 4))).toBe('Farbe own:a%3Db=red own:a%3Db=blue own:k0');
  expect(folded?.some(({ submenu }) => submenu)).toBe(false);
});

it('does what was picked, to the clock as it is by then', () => {
  const done: unknown[][] = [];
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      void done.push([name, ...args]);
  // Whatever method of the desk is called gets noted under its name, with its arguments. The glow
  // is off here but on in the menu below, so a pick has to go by the clock: it sets true.
  const clock = {
    desk: new Proxy({} as DeskWindowControls, { get: (_target, name) => note(String(name)) }),
    own: { controls: [{ ...glow, value: false }, colour], set: note('set') },
    openRadius: note('radius'),
    openTimeZone: note('timezone'),
    toggleTickSound: note('tick'),
  };
  // In the menu, but no longer among the clock's controls: picking it must do nothing.
  const gone: OwnControl = { ...glow, key: 'gone' };
  const menu = menuOf({ ownControls: [glow, colour, gone] });
  // Lines, the title and the parents of submenus have no id and can't be picked.
  const ids = menu.flatMap(({ id, submenu = [] }) => [id, ...submenu.map((entry) => entry.id)]).filter(Boolean);
  for (const id of [...ids, 'unknown']) pickEntry(menu, String(id), clock);
  expect(done).toEqual([
    ['selectSize', 'S'],
    ['selectSize', 'M'],
    ['selectSize', 'L'],
    ['togglePin'],
    ['toggleLock'],
    ['toggleClickThrough'],
    ['setOpacity', 100],
    ['setOpacity', 80],
    ['setOpacity', 60],
    ['setOpacity', 40],
    ['requestFullscreen'],
    ['swapWorld'],
    ['viewInApp'],
    ['radius'],
    ['timezone'],
    ['tick'],
    ['set', 'glow', true],
    ['set', 'a=b', 'red'],
    ['set', 'a=b', 'blue'],
    ['close'],
  ]);
  // The movement of the second hand is stored and not passed to the clock, so it is missing from
  // the notes. Each one was picked in turn, and the last has stayed.
  expect(readSecondHandMovement()).toBe('digital');
});

it('sends the main process what can cross to it', () => {
  const menu = menuOf({ ownControls: [colour] });
  // structuredClone throws on functions, so this fails if an act is still in the items. Third from
  // the end is the select, before the line and close.
  expect(structuredClone(toMenuItems(menu)).at(-3)?.submenu?.[0]).toEqual({
    id: 'own:a%3Db=red',
    label: 'red',
    type: 'radio',
    checked: false,
  });
});
