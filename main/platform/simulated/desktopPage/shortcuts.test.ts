/*
 * Checks which key strokes press an accelerator on each system, which menu items are passed over,
 * and how accelerators are written out.
 */
import { expect, it } from 'vitest';
import type { MenuItemView } from '../wire/desktopView';
import { findShortcut, writeShortcut } from './shortcuts';

/**
 * Each letter in `held` is a modifier: a for Alt, c for Control, m for Meta, s for Shift.
 */
const stroke = (key: string, held = '', code = '') => ({
  key,
  code,
  altKey: held.includes('a'),
  ctrlKey: held.includes('c'),
  metaKey: held.includes('m'),
  shiftKey: held.includes('s'),
});
const item = (accelerator: string, more: Partial<MenuItemView> = {}) =>
  ({ kind: 'item', label: accelerator, isEnabled: true, listens: true, accelerator, ...more }) as MenuItemView;

// In the second row Control stands in for Command. In the fourth the typed character doesn't
// match, so the item is found by the key's code.
it.each([
  ['darwin', 'Command+W', stroke('w', 'm'), true],
  ['darwin', 'Command+W', stroke('w', 'c'), true],
  ['win32', 'Ctrl+W', stroke('w', 'm'), false],
  ['win32', 'Alt+Ctrl+I', stroke('ı', 'ac', 'KeyI'), true],
  ['linux', 'F11', stroke('F11'), true],
  ['linux', 'F11', stroke('F11', 's'), false],
])('on %s, %s is pressed by its keys only', (system, accelerator, pressed, isFound) => {
  expect(findShortcut([item(accelerator)], system, pressed)).toEqual(isFound ? [0] : null);
});

it('finds items in submenus, but none that are disabled, only shown, or the browser’s own', () => {
  const w = stroke('w', 'c');
  const menu = (inner: MenuItemView): readonly MenuItemView[] => [
    { kind: 'separator' },
    { kind: 'submenu', label: 'File', isEnabled: true, listens: true, items: [inner] },
  ];
  const found = [{}, { isEnabled: false }, { listens: false }, { command: 'copy' }].map((more) =>
    findShortcut(menu(item('Ctrl+W', more as Partial<MenuItemView>)), 'win32', w),
  );
  // Separators count in the way to an item: the submenu is entry 1, and its first item 0.
  expect(found).toEqual([[1, 0], null, null, null]);
});

it('writes shortcuts as the system does', () => {
  expect([writeShortcut('Shift+Command+Z', 'darwin'), writeShortcut('CmdOrCtrl+Shift+I', 'win32')]).toEqual([
    '⇧⌘Z',
    'Ctrl+Shift+I',
  ]);
});
