import { membersOf } from '../../../shared/membersOf';
import type { MenuItem } from '../../platform/platform';

/** The top level and one of submenus. */
const MOST_LEVELS = 2;
const MOST_ITEMS = 48;
const LONGEST_LABEL = 120;
const LONGEST_ID = 80;
const LONGEST_ACCELERATOR = 24;

const textOf = (value: unknown, longest: number): string | undefined =>
  typeof value === 'string' && value.length <= longest ? value : undefined;

function toMenuItem(entry: unknown, onPick: (id: string) => void, depth: number): MenuItem | null {
  const item = membersOf(entry);
  if (item.type === 'separator') return { kind: 'separator' };
  const label = textOf(item.label, LONGEST_LABEL);
  if (!label) return null;
  const accelerator = textOf(item.accelerator, LONGEST_ACCELERATOR);
  const shown = {
    label,
    enabled: item.enabled !== false,
    // The page listens to its keys by itself.
    ...(accelerator && { accelerator, listensToAccelerator: false }),
  };
  const items = toMenuTemplate(item.submenu, onPick, depth + 1);
  if (items.length > 0) return { ...shown, kind: 'submenu', items };
  const id = textOf(item.id, LONGEST_ID);
  const action = id === undefined ? {} : { run: () => onPick(id) };
  if (item.type !== 'checkbox' && item.type !== 'radio') return { ...shown, ...action, kind: 'item' };
  return { ...shown, ...action, kind: item.type, checked: item.checked === true };
}

/** A native menu of what a page has sent; whatever can't be shown is left out. */
export const toMenuTemplate = (items: unknown, onPick: (id: string) => void, depth = 0): readonly MenuItem[] =>
  Array.isArray(items) && depth < MOST_LEVELS
    ? items.slice(0, MOST_ITEMS).flatMap((entry) => toMenuItem(entry, onPick, depth) ?? [])
    : [];
