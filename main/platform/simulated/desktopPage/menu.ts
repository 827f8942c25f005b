/*
 * Draws a menu with its submenus as a stack of lists and reports the picked item as a path of
 * indexes. Pointer and keys meet in the same methods: `#enter` closes deeper lists, marks a row
 * and opens its submenu, and `steer` moves the mark or clicks the marked row. The menu doesn't
 * remove itself; `done` leaves that to its owner. The owner must append `root` right after
 * construction, since the first list is measured in a microtask.
 */
import './menu.css';
import type { MenuItemView } from '../wire/desktopView';
import { drawing, element } from './element';
import { writeShortcut } from './shortcuts';

export interface MenuPlace {
  readonly x: number;
  readonly y: number;
  /** The menu ends there instead of beginning. */
  readonly opensUpwards?: boolean;
}

export interface MenuHooks {
  readonly system: string;
  /** null: nothing was picked. */
  readonly done: (path: readonly number[] | null) => void;
  /** The menu asks for its neighbour in a menu bar. */
  readonly turn?: (step: -1 | 1) => void;
}

const MARKS = {
  check:
    '<svg viewBox="0 0 12 12"><path d="M2 6.4l2.6 2.8L10 3" fill="none" stroke="currentColor" stroke-width="1.6"/></svg>',
  dot: '<svg viewBox="0 0 12 12"><circle cx="6" cy="6" r="2.4" fill="currentColor"/></svg>',
  more: '<svg viewBox="0 0 12 12"><path d="M4.5 2.5L8 6l-3.5 3.5" fill="none" stroke="currentColor" stroke-width="1.4"/></svg>',
} as const;

/**
 * `path` leads to the list, not to a row: the outermost has `[]`, the submenu of its third item
 * `[2]`.
 */
interface Level {
  readonly list: HTMLElement;
  readonly path: readonly number[];
}

/**
 * A menu of the system's own. It never takes the focus, which stays with the page below, as with real menus:
 * keys come by `steer`.
 */
export class OpenMenu {
  readonly root = element('div', 'menu-layer over-everything');
  readonly #hooks: MenuHooks;
  readonly #area: { readonly width: number; readonly height: number };
  /**
   * Outermost first. A list's place here equals the length of its path, which `#closeBelow` relies
   * on.
   */
  #levels: Level[] = [];
  #active: HTMLElement | null = null;

  constructor(
    items: readonly MenuItemView[],
    at: MenuPlace,
    area: { readonly width: number; readonly height: number },
    hooks: MenuHooks,
  ) {
    this.#hooks = hooks;
    this.#area = area;
    this.root.addEventListener('pointerdown', (event) => {
      // A press on the layer itself, outside the lists, ends the menu without a pick.
      event.stopPropagation();
      if (event.target === this.root) hooks.done(null);
    });
    // The place is known when the list has a size.
    queueMicrotask(() => {
      const list = this.#openList(items, [], { left: at.x, top: at.y, right: at.x });
      // Replaces the top that `#openList` chose: a list 200 high that must end at 854 starts at
      // 654.
      if (at.opensUpwards) list.style.top = `${at.y - list.offsetHeight}px`;
    });
  }

  /** True when the menu has used the key. */
  steer(key: string): boolean {
    const level = this.#levels.at(-1);
    if (!level) return false;
    const rows = rowsOf(level);
    const current = this.#active ? rows.indexOf(this.#active) : -1;
    switch (key) {
      case 'ArrowDown':
        // With no row marked, `current` is -1 and the first is taken; after the last it wraps to
        // 0. Without rows the index is NaN and nothing is marked.
        this.#activate(rows[(current + 1) % rows.length]);
        return true;
      case 'ArrowUp':
        // Both no mark and the first row lead to the last one.
        this.#activate(rows.at(current <= 0 ? -1 : current - 1));
        return true;
      case 'ArrowRight':
        if (this.#active?.querySelector('.menu-more')) {
          // The click opens the submenu through `#enter`, so the last level is then the new list,
          // whose first row gets the mark.
          this.#active.click();
          const opened = this.#levels.at(-1);
          if (opened) this.#activate(rowsOf(opened)[0]);
        } else this.#hooks.turn?.(1);
        return true;
      case 'ArrowLeft':
        // In the outermost list the key asks for the neighbouring menu, deeper down it closes one
        // list.
        if (this.#levels.length === 1) this.#hooks.turn?.(-1);
        else this.#closeBelow(this.#levels.length - 1);
        return true;
      case 'Enter':
      case ' ':
        this.#active?.click();
        return true;
      case 'Escape':
        this.#hooks.done(null);
        return true;
      default:
        return false;
    }
  }

  #openList(
    items: readonly MenuItemView[],
    path: readonly number[],
    beside: { readonly left: number; readonly top: number; readonly right: number },
  ): HTMLElement {
    const list = element('div', 'menu');
    list.setAttribute('role', 'menu');
    list.append(...items.map((item, index) => this.#createItem(item, [...path, index])));
    this.root.append(list);
    const { offsetWidth: width, offsetHeight: height } = list;
    // Opens to the right where it fits, else to the left: in an area 800 wide, 700 + 180 is too
    // far, so the list ends at `beside.left`.
    const left = beside.right + width <= this.#area.width ? beside.right : beside.left - width;
    // Keeps 4 pixels to the edges. Where a list is larger than the area, the left and top edges
    // win.
    list.style.left = `${Math.max(4, Math.min(left, this.#area.width - width - 4))}px`;
    list.style.top = `${Math.max(4, Math.min(beside.top, this.#area.height - height - 4))}px`;
    this.#levels = [...this.#levels, { list, path }];
    return list;
  }

  #createItem(item: MenuItemView, path: readonly number[]): HTMLElement {
    if (item.kind === 'separator') {
      const line = element('div', 'menu-separator');
      line.setAttribute('role', 'separator');
      return line;
    }
    const mark = element('span', 'menu-mark', item.mark ? drawing(MARKS[item.mark]) : null);
    const end = item.items
      ? drawing(MARKS.more, 'menu-more')
      : element('span', 'menu-keys', item.accelerator ? writeShortcut(item.accelerator, this.#hooks.system) : '');
    const row = element('button', 'menu-item', mark, element('span', 'menu-label', item.label), end);
    row.type = 'button';
    // A disabled row gets no clicks, and `rowsOf` passes over it for the keys.
    row.disabled = !item.isEnabled;
    row.setAttribute('role', item.mark === 'dot' ? 'menuitemradio' : item.mark ? 'menuitemcheckbox' : 'menuitem');
    if (item.mark) row.setAttribute('aria-checked', 'true');
    row.addEventListener('pointerenter', () => this.#enter(row, item, path));
    row.addEventListener('click', () => {
      if (item.items) this.#enter(row, item, path);
      else this.#hooks.done(path);
    });
    return row;
  }

  #enter(row: HTMLElement, item: MenuItemView, path: readonly number[]): void {
    // A row with path `[2, 1]` lies in level 1, so levels from 2 on close. This comes before the
    // mark is set, because closing moves the mark to the row that had opened the list.
    this.#closeBelow(path.length);
    this.#activate(row);
    if (item.kind !== 'submenu' || !item.items || !item.isEnabled) return;
    const list = row.parentElement;
    const top = (list?.offsetTop ?? 0) + row.offsetTop - 5;
    const left = list?.offsetLeft ?? 0;
    // The submenu overlaps its parent by 4 pixels, on whichever side it opens.
    this.#openList(item.items, path, { left: left + 4, top, right: left + (list?.offsetWidth ?? 0) - 4 });
  }

  #activate(row: HTMLElement | undefined): void {
    this.#active?.classList.remove('is-active');
    this.#active = row ?? null;
    row?.classList.add('is-active');
  }

  #closeBelow(depth: number): void {
    const [closed] = this.#levels.slice(depth);
    for (const { list } of this.#levels.slice(depth)) list.remove();
    this.#levels = this.#levels.slice(0, depth);
    // Separators are children too and count in the path, so the last index finds the opener
    // directly.
    const opener = closed && this.#levels.at(-1)?.list.children[closed.path.at(-1) ?? 0];
    if (opener instanceof HTMLElement) this.#activate(opener);
  }
}

const rowsOf = ({ list }: Level) => [...list.querySelectorAll<HTMLElement>('.menu-item:not(:disabled)')];
