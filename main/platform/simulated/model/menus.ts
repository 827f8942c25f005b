/*
 * Models the application menu, popup menus, tray icons and message boxes, with methods that play
 * the user who picks, clicks and answers. At most one popup is open at a time, and opening another
 * dismisses it first. The promise of `popUp` resolves when its menu closes, that of `showMessage`
 * with the position of the chosen button. Popups, boxes and trays take their ids from one counter.
 * State is updated before `onChange` is called, so whoever looks at the desktop then sees the new
 * state.
 */
import type {
  DesktopWindow,
  MenuItem,
  Menus,
  MessageBoxOptions,
  Point,
  StandardCommand,
  TrayEvents,
  TrayIcon,
  Unsubscribe,
} from '../../platform';
import { EventHub, type EventObserver } from './eventHub';

/** Positions of an item and the submenus that lead to it. */
export type ItemPath = readonly number[];

export interface OpenMenu {
  readonly id: number;
  readonly items: readonly MenuItem[];
  /** Absent: the menu belongs to a tray icon. */
  readonly window?: DesktopWindow;
  /** On the desktop; null: below the tray. */
  readonly place: Point | null;
  /** By position, or by the label of an item anywhere in the menu. */
  pick(item: ItemPath | string): void;
  dismiss(): void;
}

export interface OpenMessageBox extends MessageBoxOptions {
  readonly id: number;
  /** By position or label. */
  press(button: number | string): void;
  /** Escape, or the box's close button. */
  dismiss(): void;
}

export class SimulatedTray implements TrayIcon {
  readonly id: number;
  readonly tooltip: string;
  icon: string;
  isDestroyed = false;
  readonly #events: EventHub<TrayEvents>;
  readonly #open: (items: readonly MenuItem[]) => void;
  readonly #onChange: () => void;

  constructor(
    id: number,
    options: { readonly icon: string; readonly tooltip: string },
    hooks: {
      readonly observe: EventObserver;
      readonly open: (items: readonly MenuItem[]) => void;
      readonly changed: () => void;
    },
  ) {
    this.id = id;
    this.icon = options.icon;
    this.tooltip = options.tooltip;
    this.#events = new EventHub(hooks.observe);
    this.#open = hooks.open;
    this.#onChange = hooks.changed;
  }

  on<Name extends keyof TrayEvents>(name: Name, listener: TrayEvents[Name]): Unsubscribe {
    return this.#events.on(name, listener);
  }

  setIcon(file: string): void {
    this.icon = file;
    this.#onChange();
  }

  popUp(items: readonly MenuItem[]): void {
    if (!this.isDestroyed) this.#open(items);
  }

  destroy(): void {
    // Must be set before the hook runs: `createTray` reads it there to decide whether the tray
    // leaves the list.
    this.isDestroyed = true;
    this.#onChange();
  }

  click(): void {
    this.#events.emit('click');
  }

  secondaryClick(): void {
    this.#events.emit('secondary-click');
  }
}

export interface MenusSetup {
  readonly observe: (source: string) => EventObserver;
  readonly perform: (command: StandardCommand) => void;
  readonly cursor: () => Point;
  readonly onChange: () => void;
}

export class SimulatedMenus implements Menus {
  readonly #setup: MenusSetup;
  #lastId = 0;
  /** null: the application has none. */
  application: readonly MenuItem[] | null = null;
  /** The menu that is open now. */
  open: OpenMenu | null = null;
  readonly messageBoxes: OpenMessageBox[] = [];
  readonly trays: SimulatedTray[] = [];

  constructor(setup: MenusSetup) {
    this.#setup = setup;
  }

  setApplicationMenu(items: readonly MenuItem[] | null): void {
    this.application = items;
    this.#setup.onChange();
  }

  popUp(items: readonly MenuItem[], options: { readonly window: DesktopWindow; readonly at?: Point }): Promise<void> {
    // Resolves on a pick as well as on a dismissal and doesn't tell which it was. A picked item
    // acts in a later task, after the code that awaits this promise has had its turn.
    return new Promise((resolve) => this.#openMenu(items, options, resolve));
  }

  showMessage(options: MessageBoxOptions): Promise<number> {
    return new Promise((resolve) => {
      const answer = (button: number) => {
        const index = this.messageBoxes.indexOf(box);
        // The box is already answered. Further presses and dismissals end here, so the promise
        // settles once and `onChange` isn't called again.
        if (index < 0) return;
        this.messageBoxes.splice(index, 1);
        this.#setup.onChange();
        resolve(button);
      };
      const box: OpenMessageBox = {
        ...options,
        id: this.#nextId(),
        press: (button) => {
          // An unknown label gives -1, where there is no button, so it throws like a position out
          // of range and the box stays open.
          const position = typeof button === 'number' ? button : options.buttons.indexOf(button);
          if (options.buttons[position] === undefined) throw new Error(`The message box has no button "${button}".`);
          answer(position);
        },
        // Without a cancel button, a dismissal counts as the first button.
        dismiss: () => answer(options.cancelButton ?? 0),
      };
      this.messageBoxes.push(box);
      this.#setup.onChange();
    });
  }

  createTray(options: { readonly icon: string; readonly tooltip: string }): SimulatedTray {
    const id = this.#nextId();
    const tray = new SimulatedTray(id, options, {
      observe: this.#setup.observe('tray'),
      // Without a window the menu gets no place of its own and belongs to the tray. Nobody waits
      // for it to close.
      open: (items) => this.#openMenu(items, {}, () => {}),
      changed: () => {
        // This hook also runs when the icon changes, hence the first check. The second matters
        // when a tray is destroyed twice: `indexOf` would give -1, and `splice` would remove the
        // last tray instead.
        if (tray.isDestroyed && this.trays.includes(tray)) this.trays.splice(this.trays.indexOf(tray), 1);
        this.#setup.onChange();
      },
    });
    this.trays.push(tray);
    this.#setup.onChange();
    return tray;
  }

  /** Picks from the application menu. */
  pick(item: ItemPath | string): void {
    // With no application menu the list is empty and any pick throws. Unlike in a popup, the item
    // runs at once, within this call.
    this.#run(find(this.application ?? [], item));
  }

  #openMenu(
    items: readonly MenuItem[],
    { window, at }: { readonly window?: DesktopWindow; readonly at?: Point },
    onClosed: () => void,
  ): void {
    // Settles the earlier menu's promise before the new menu takes its place in `open`.
    this.open?.dismiss();
    const close = () => {
      // A menu that is closed or replaced has nothing left to close. The false result also keeps
      // `pick` from running an item twice.
      if (this.open !== menu) return false;
      this.open = null;
      this.#setup.onChange();
      onClosed();
      return true;
    };
    const menu: OpenMenu = {
      id: this.#nextId(),
      window,
      place: window ? this.#placeIn(window, at) : null,
      items,
      pick: (item) => {
        // Looked up before closing, so a pick that throws leaves the menu open.
        const found = find(items, item);
        // The menu is gone before its item acts, as on macOS.
        if (close()) setTimeout(() => this.#run(found), 0);
      },
      dismiss: close,
    };
    this.open = menu;
    this.#setup.onChange();
  }

  /** Without a place of its own a menu opens where the cursor is, and stays there. */
  #placeIn(window: DesktopWindow, at: Point | undefined): Point {
    const { x, y } = window.getContentBounds();
    // `at` counts from the corner of the window's content: with content at 200, 100 and `at` 10,
    // 20 the menu opens at 210, 120. The cursor's position is used as it is.
    return at ? { x: x + at.x, y: y + at.y } : this.#setup.cursor();
  }

  #run(item: MenuItem): void {
    // A submenu can be picked without an error, but it has no action of its own.
    if (item.kind === 'separator' || item.kind === 'submenu') return;
    if (item.kind === 'command') this.#setup.perform(item.command);
    else item.run?.();
  }

  #nextId(): number {
    this.#lastId += 1;
    return this.#lastId;
  }
}

/** Throws when there is no such item, or the user couldn't pick it. */
function find(items: readonly MenuItem[], wanted: ItemPath | string): MenuItem {
  const found = typeof wanted === 'string' ? findByLabel(items, wanted) : findByPath(items, wanted);
  if (!found) throw new Error(`The menu has no item "${wanted}".`);
  if (found.kind === 'separator' || found.enabled === false) throw new Error(`"${wanted}" can't be picked.`);
  return found;
}

function findByLabel(items: readonly MenuItem[], label: string): MenuItem | undefined {
  for (const item of items) {
    if (item.kind === 'separator') continue;
    // Searches depth first in menu order. A submenu's own label is compared before its items, and
    // of several equal labels the first one wins.
    if (item.label === label) return item;
    const inside = item.kind === 'submenu' ? findByLabel(item.items, label) : undefined;
    if (inside) return inside;
  }
  return undefined;
}

function findByPath(items: readonly MenuItem[], [first, ...rest]: ItemPath): MenuItem | undefined {
  // The path [2, 0] takes the third item, which must be an enabled submenu, and then the first
  // item inside it. An empty path finds nothing, so `find` throws.
  const item = first === undefined ? undefined : items[first];
  if (rest.length === 0) return item;
  return item?.kind === 'submenu' && item.enabled !== false ? findByPath(item.items, rest) : undefined;
}
