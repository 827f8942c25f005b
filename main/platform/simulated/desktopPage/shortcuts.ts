/*
 * Matches key strokes against the accelerators of menu items, and writes accelerators out for
 * display. Both go through `parse`, which splits the text at its plus signs into modifiers and a
 * key, and lets the system decide whether a name such as CmdOrCtrl means Command or Control.
 * `findShortcut` walks the menu in order, submenus included, and stops at the first match.
 */
import type { MenuItemView } from '../wire/desktopView';
import type { Keystroke } from './pageContract';

interface Shortcut {
  readonly ctrl: boolean;
  readonly meta: boolean;
  readonly alt: boolean;
  readonly shift: boolean;
  readonly key: string;
}

const MODIFIERS: Readonly<Record<string, 'ctrl' | 'meta' | 'alt' | 'shift' | 'main'>> = {
  command: 'meta',
  cmd: 'meta',
  super: 'meta',
  meta: 'meta',
  control: 'ctrl',
  ctrl: 'ctrl',
  commandorcontrol: 'main',
  cmdorctrl: 'main',
  alt: 'alt',
  option: 'alt',
  shift: 'shift',
};

/** Parts of, for example, "Command+Shift+H". */
function parse(accelerator: string, system: string): Shortcut {
  const parts = accelerator.split('+');
  // The last part is the key and isn't looked up; a name that the table lacks has no effect.
  const held = new Set(parts.slice(0, -1).map((part) => MODIFIERS[part.trim().toLowerCase()]));
  const isMac = system === 'darwin';
  return {
    ctrl: held.has('ctrl') || (held.has('main') && !isMac),
    meta: held.has('meta') || (held.has('main') && isMac),
    alt: held.has('alt'),
    shift: held.has('shift'),
    key: (parts.at(-1) ?? '').trim(),
  };
}

/** On a keyboard without a Command key, Control does its work. */
function isPressed(accelerator: string, system: string, stroke: Keystroke): boolean {
  const { ctrl, meta, alt, shift, key } = parse(accelerator, system);
  // These have to agree both ways: F11 with Shift held doesn't press a plain F11.
  if (alt !== stroke.altKey || shift !== stroke.shiftKey) return false;
  const isExact = ctrl === stroke.ctrlKey && meta === stroke.metaKey;
  const isStandIn = meta && !ctrl && stroke.ctrlKey && !stroke.metaKey;
  // With Alt held, many keyboards give another character than the key's own.
  const isKey = stroke.key.toLowerCase() === key.toLowerCase() || stroke.code === `Key${key.toUpperCase()}`;
  return isKey && (isExact || isStandIn);
}

/** Way to the item whose shortcut was pressed. What the browser does by itself, such as copying, stays with it. */
export function findShortcut(
  items: readonly MenuItemView[],
  system: string,
  stroke: Keystroke,
): readonly number[] | null {
  const EDITING = ['undo', 'redo', 'cut', 'copy', 'paste', 'select-all'];
  for (const [index, item] of items.entries()) {
    // A disabled submenu is skipped with everything in it.
    if (item.kind === 'separator' || !item.isEnabled) continue;
    if (item.items) {
      const inside = findShortcut(item.items, system, stroke);
      // Each level puts its own index in front, so item 0 in entry 1 becomes [1, 0].
      if (inside) return [index, ...inside];
    }
    if (!item.accelerator || !item.listens || EDITING.includes(item.command ?? '')) continue;
    if (isPressed(item.accelerator, system, stroke)) return [index];
  }
  return null;
}

const MAC_KEYS: Readonly<Record<string, string>> = {
  Escape: '⎋',
  Enter: '↩',
  Backspace: '⌫',
  Up: '↑',
  Down: '↓',
  Left: '←',
  Right: '→',
};

export function writeShortcut(accelerator: string, system: string): string {
  const { ctrl, meta, alt, shift, key } = parse(accelerator, system);
  if (system === 'darwin') {
    // The signs have a fixed order, whatever the accelerator's own: Shift+Command+Z gives ⇧⌘Z.
    return `${ctrl ? '⌃' : ''}${alt ? '⌥' : ''}${shift ? '⇧' : ''}${meta ? '⌘' : ''}${MAC_KEYS[key] ?? key}`;
  }
  // Modifiers that aren't wanted are false here and drop out before the joining.
  return [ctrl && 'Ctrl', alt && 'Alt', shift && 'Shift', meta && 'Win', key].filter(Boolean).join('+');
}
