/*
 * Draws the menu bar, dock, taskbar or panel of the played system on its displays and keeps their
 * clocks running. The draw method receives the names of the changed parts, boils the picture down
 * to what the bars show and rebuilds the whole layer when that differs from the last time. Buttons
 * don't alter the bars themselves: they report through the hooks, and the bars follow when the
 * picture changes. The clocks have a timer of their own, since time passes without any change to
 * the picture.
 */
import './bars.css';
import './dock.css';
import './panel.css';
import './taskbar.css';
import type { Rectangle } from '../../platform';
import { barsOf } from '../model/systemBars';
import type { DisplayView, TrayView } from '../wire/desktopView';
import type { FromUser } from '../wire/protocol';
import { button, drawing, element } from './element';
import { APPLICATION_GLYPH, BROWSER_GLYPH, FILM_GLYPH, SYSTEM_GLYPH, TRAY_GLYPH } from './glyphs';
import { icon } from './icon';
import type { Picture } from './picture';
import type { Stage } from './stage';

export interface BarHooks {
  readonly tell: (message: FromUser) => void;
  readonly press: (name: string) => void;
  readonly openMenu: (index: number, below: HTMLElement) => void;
}

/**
 * Used where bounds are missing: ordering comparisons with NaN are false, so it lies on no
 * display.
 */
const NOWHERE: Rectangle = { x: Number.NaN, y: 0, width: 0, height: 0 };
/**
 * Names of the parts that can alter a bar. A new part that the bars show must be added here, or
 * its changes alone won't be drawn.
 */
const WATCHED = /^(surroundings|focused|menuBar|trays|order|window \d+|browser \d+)$/;

/** What the system keeps along the edges of its displays: menus, running programs, tray and clock. */
export class Bars {
  readonly #stage: Stage;
  readonly #picture: Picture;
  readonly #hooks: BarHooks;
  readonly #layer = element('div', 'bars');
  #drawn = '';
  #formats: ReturnType<typeof createFormats> | null = null;

  constructor(stage: Stage, picture: Picture, hooks: BarHooks) {
    this.#stage = stage;
    this.#picture = picture;
    this.#hooks = hooks;
    stage.root.append(this.#layer);
    // Waits for the next full second instead of a fixed 1000 ms, so delays don't add up: at 250 ms
    // past the second the timer is set to 750.
    const tick = () => {
      this.#updateClocks();
      setTimeout(tick, 1000 - (this.#now().getTime() % 1000));
    };
    tick();
  }

  draw(changed: ReadonlySet<string>): void {
    const { surroundings } = this.#picture.parts;
    if (!surroundings || ![...changed].some((name) => WATCHED.test(name))) return;
    // Windows move many times a second; only what the bars show of them counts.
    const seen = JSON.stringify([
      surroundings,
      this.#picture.parts.menuBar,
      this.#picture.parts.trays,
      this.#tasks(),
      surroundings.displays.map((display) => this.#isCovered(display)),
    ]);
    // Besides saving work, this keeps the elements in place, so a button isn't swapped out under
    // the pointer while a window is being moved.
    if (seen === this.#drawn) return;
    this.#drawn = seen;
    this.#layer.replaceChildren(
      ...surroundings.displays
        .filter((display) => !this.#isCovered(display))
        .flatMap((display, index) => this.#barsOn(display, index === 0)),
    );
    // New clocks are empty and would stay so until the next tick.
    this.#updateClocks();
  }

  /** A full-screen window in front has the display for itself. */
  #isCovered({ bounds }: DisplayView): boolean {
    // The horizontal centre decides, and the right edge belongs to the neighbour: with displays
    // from 0 to 1920 and 1920 to 3840, a window at 1800 that is 400 wide has its centre at 2000
    // and counts for the second.
    const isThere = ({ x, width }: Rectangle) => x + width / 2 >= bounds.x && x + width / 2 < bounds.x + bounds.width;
    // The order runs from back to front, so the last match is the foremost. Windows above the bars
    // are passed over; a browser can be the match and then leaves the bars in view.
    const front = (this.#picture.parts.order ?? []).findLast((name) => {
      const window = this.#picture.windowOf(name);
      if (!window) return isThere(this.#picture.browserOf(name)?.bounds ?? NOWHERE);
      return window.isVisible && !window.isAboveBars && isThere(window.bounds);
    });
    return this.#picture.windowOf(front ?? null)?.isFullScreen ?? false;
  }

  #tasks(): readonly Task[] {
    const { focused, order = [] } = this.#picture.parts;
    // Sorted on a copy, so that buttons keep their places when windows are raised and the
    // picture's own list stays untouched. The order is that of text: window 10 comes before window
    // 2.
    return [...order].sort().flatMap((name): Task[] => {
      const isFocused = name === focused;
      const browser = this.#picture.browserOf(name);
      if (browser)
        return [{ name, title: new URL(browser.address).host, isBrowser: true, isMinimized: false, isFocused }];
      const window = this.#picture.windowOf(name);
      if (!window?.isInTaskbar || !(window.isVisible || window.isMinimized)) return [];
      return [
        { name, title: window.title || 'Brisquel', isBrowser: false, isMinimized: window.isMinimized, isFocused },
      ];
    });
  }

  /**
   * Chooses the bars by system: darwin has a menu bar on each display it is called for and a dock
   * on the primary one, win32 a taskbar on each, and any other system a single panel on the
   * primary.
   */
  #barsOn(display: DisplayView, isPrimary: boolean): HTMLElement[] {
    const { system } = this.#picture;
    const { top, bottom } = barsOf(system, isPrimary);
    const { bounds } = display;
    const bar = (className: string, height: number, y: number, ...children: (HTMLElement | SVGElement)[]) => {
      const created = element('div', `bar ${className}`, ...children);
      // Takes x and width from the display but its own y and height. A bottom bar 48 high on a
      // display from y 0 to 1080 gets y 1032.
      this.#stage.place(created, { ...bounds, y, height });
      return created;
    };
    const tray = element(
      'div',
      'bar-tray',
      ...(this.#picture.parts.trays ?? []).map((icon) => this.#trayIcon(icon, system)),
    );
    if (system === 'darwin') {
      const menus = bar(
        'menu-bar',
        top,
        bounds.y,
        drawing(SYSTEM_GLYPH, 'bar-system'),
        ...this.#menus(),
        tray,
        clock('mac'),
      );
      return isPrimary
        ? [menus, bar('dock-area', bottom, bounds.y + bounds.height - bottom, this.#dock(display))]
        : [menus];
    }
    if (system === 'win32') {
      const start = element('span', 'task task-start', drawing(SYSTEM_GLYPH, 'task-icon'));
      const running = this.#tasks().map((task) => this.#taskButton(task));
      const tasks = element('div', 'tasks', start, this.#filmButton(display), ...running);
      return [bar('taskbar', bottom, bounds.y + bounds.height - bottom, tasks, tray, clock('windows'))];
    }
    if (!isPrimary) return [];
    const tasks = element('div', 'tasks', ...this.#tasks().map((task) => this.#taskButton(task, task.title)));
    return [bar('panel', top, bounds.y, drawing(SYSTEM_GLYPH, 'bar-system'), tasks, clock('linux'), tray)];
  }

  #menus(): HTMLElement[] {
    // The index counts separators as well, so it still points into the full menu bar: in a list of
    // item, separator, item the second title gets 2.
    return (this.#picture.parts.menuBar ?? []).flatMap((item, index) => {
      if (item.kind === 'separator') return [];
      const title = element('button', 'bar-menu', item.label);
      title.type = 'button';
      title.dataset.menu = String(index);
      title.addEventListener('pointerdown', (event) => {
        event.stopPropagation();
        event.preventDefault();
        this.#hooks.openMenu(index, title);
      });
      title.addEventListener('pointerenter', () => {
        // Once a menu is open, moving along the bar switches menus without a press. The open one
        // is known by aria-expanded, which has to be set when a menu opens.
        if (document.querySelector('.bar-menu[aria-expanded="true"]')) this.#hooks.openMenu(index, title);
      });
      return [title];
    });
  }

  #dock(display: DisplayView): HTMLElement {
    const tasks = this.#tasks();
    const application = button(
      'task',
      'Brisquel',
      () => this.#hooks.tell({ kind: 'activate' }),
      this.#applicationIcon(),
    );
    application.dataset.running = 'true';
    const browsers = tasks.filter(({ isBrowser }) => isBrowser);
    const minimized = tasks.filter(({ isMinimized }) => isMinimized);
    return element(
      'div',
      'dock',
      application,
      this.#filmButton(display),
      ...browsers.map((task) => this.#taskButton(task)),
      minimized.length > 0 && element('span', 'dock-line'),
      ...minimized.map((task) => this.#taskButton(task)),
    );
  }

  /** Another program, which fills the display. */
  #filmButton({ id }: DisplayView): HTMLElement {
    const play = () => this.#hooks.tell({ kind: 'film', display: id, isPlaying: true });
    const created = button('task', 'Film', play, drawing(FILM_GLYPH, 'task-icon'));
    created.title = 'Film in full screen';
    return created;
  }

  #taskButton(task: Task, text?: string): HTMLElement {
    const icon = task.isBrowser ? drawing(BROWSER_GLYPH, 'task-icon') : this.#applicationIcon();
    const created = button(
      'task',
      task.title,
      () => this.#useTask(task),
      icon,
      text ? element('span', '', text) : null,
    );
    created.title = task.title;
    created.dataset.running = 'true';
    created.dataset.focused = String(task.isFocused);
    created.dataset.minimized = String(task.isMinimized);
    // Pressing a task isn't a click on the desktop.
    created.addEventListener('pointerdown', (event) => event.stopPropagation());
    return created;
  }

  /**
   * Browsers are asked about first, so a focused browser is pressed and not minimized. Minimizing
   * takes the whole name, while restoring takes the number in it, 3 for window 3.
   */
  #useTask({ name, isFocused, isBrowser }: Task): void {
    const window = Number(name.split(' ')[1]);
    if (isBrowser) this.#hooks.press(name);
    else if (isFocused) this.#hooks.tell({ kind: 'button', on: name, button: 'minimize' });
    else this.#hooks.tell({ kind: 'restore', window });
  }

  #applicationIcon(): HTMLElement | SVGElement {
    const { applicationIcon = null } = this.#picture.parts.surroundings ?? {};
    return icon(applicationIcon, APPLICATION_GLYPH, 'task-icon');
  }

  #trayIcon({ id, icon: file, tooltip }: TrayView, system: string): HTMLElement {
    const click = (isSecondary: boolean) => this.#hooks.tell({ kind: 'tray', tray: id, isSecondary });
    const image = icon(file, TRAY_GLYPH, 'tray-picture');
    const created = button('tray-icon', tooltip, () => click(false), image);
    created.title = tooltip;
    // On macOS the picture is a stencil that takes the bar's colour.
    created.dataset.stencil = String(system === 'darwin');
    created.addEventListener('pointerdown', (event) => event.stopPropagation());
    created.addEventListener('contextmenu', (event) => {
      event.preventDefault();
      click(true);
    });
    return created;
  }

  #now(): Date {
    // The offset is in milliseconds: 3600000 puts the clocks one hour ahead of the real time.
    return new Date(Date.now() + (this.#picture.parts.surroundings?.clockOffset ?? 0));
  }

  #updateClocks(): void {
    const now = this.#now();
    const { locale = 'en' } = this.#picture.parts.surroundings ?? {};
    if (this.#formats?.locale !== locale) this.#formats = createFormats(locale);
    const { time, day, date } = this.#formats;
    for (const shown of this.#layer.querySelectorAll<HTMLElement>('.bar-clock')) {
      const lines =
        shown.dataset.style === 'windows'
          ? [time.format(now), date.format(now)]
          : [`${day.format(now)}  ${time.format(now)}`];
      const text = lines.join('\n');
      // The time has no seconds, so most ticks find the same text and leave the document alone.
      if (shown.textContent !== text) shown.textContent = text;
    }
  }
}

/** Kept between the ticks: they take much longer to make than to use. */
const createFormats = (locale: string) => ({
  locale,
  time: new Intl.DateTimeFormat(locale, { hour: 'numeric', minute: '2-digit' }),
  day: new Intl.DateTimeFormat(locale, { weekday: 'short', day: 'numeric', month: 'short' }),
  date: new Intl.DateTimeFormat(locale),
});

interface Task {
  readonly name: string;
  readonly title: string;
  readonly isBrowser: boolean;
  readonly isMinimized: boolean;
  readonly isFocused: boolean;
}

/**
 * Left empty: #updateClocks finds it by its class and fills it in. The windows style gives two
 * lines, time above date; the others get day and time in one.
 */
function clock(style: string): HTMLElement {
  const created = element('div', 'bar-clock');
  created.dataset.style = style;
  return created;
}
