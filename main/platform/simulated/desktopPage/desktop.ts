/*
 * Runs the desktop in the tab: it opens the connection, keeps the latest picture, and redraws the
 * parts that news has changed. Messages arrive in `hear`, which draws a `view` and hands page
 * traffic to `pages`; what the user does leaves through `tell`. Menus, message boxes and notices
 * are put on the stage here, while windows, bars and films have classes of their own. One menu at
 * most is open, held in `openMenu`, and the ways to open one close the last first.
 */
import '@fontsource/inter/latin-400.css';
import '@fontsource/inter/latin-600.css';
import './desktop.css';
import type { DesktopView, MenuView } from '../wire/desktopView';
import type { FromUser, ToTab } from '../wire/protocol';
import { Bars } from './bars';
import { type Connection, connect } from './connection';
import { button, element } from './element';
import { FilmsOnStage } from './films';
import { APPLICATION_GLYPH } from './glyphs';
import { icon } from './icon';
import { type MenuPlace, OpenMenu } from './menu';
import { createMessageBox } from './messageBox';
import type { Keystroke } from './pageContract';
import { PagesOnStage } from './pages';
import { Picture } from './picture';
import { Scene } from './scene';
import { findShortcut } from './shortcuts';
import { Stage } from './stage';
import { WindowsOnStage } from './windows';

const NOTICE_MS = 4000;

const picture = new Picture();
/**
 * Taken once and read after each `update`, so this code counts on the picture changing one object
 * in place.
 */
const { parts } = picture;
let openMenu: OpenMenu | null = null;
const stage = new Stage();
document.body.append(stage.root);
const scene = new Scene(stage);
/**
 * `connection` is declared further down. The arrow reads it only when called, and a call before
 * `connect` has returned would throw.
 */
const tell = (message: FromUser) => connection.tell(message);
const pages = new PagesOnStage({
  stage,
  picture,
  connection: () => connection,
  keys: { steerMenu: (key) => openMenu?.steer(key) ?? false, tryShortcut },
});
const windows = new WindowsOnStage(stage, picture, pages);
const bars = new Bars(stage, picture, { tell, press: (name) => pages.press(name), openMenu: openBarMenu });
const films = new FilmsOnStage(stage, tell);
const boxes = new Map<number, HTMLElement>();
/**
 * Names whose tools were open at the last look, so that the notice comes once per opening and not
 * with each change.
 */
const openTools = new Set<string>();
const boxLayer = element('div', 'box-layer');
stage.root.append(boxLayer);

const connection: Connection = connect(
  hear,
  () => tellSize('hello'),
  () => showEnd('ended'),
);

function hear(message: ToTab): void {
  switch (message.kind) {
    case 'view':
      draw(message.parts);
      break;
    case 'load':
      pages.load(message);
      break;
    case 'focus':
      pages.typeIn(message.page);
      break;
    case 'replaced':
    case 'ended':
      showEnd(message.kind);
      break;
    default:
      pages.hear(message);
  }
}

function draw(news: Extract<ToTab, { kind: 'view' }>['parts']): void {
  const changed = picture.update(news);
  const { surroundings, menu } = parts;
  // The stage is arranged before anything else is drawn, because menus and boxes below take their
  // places from it.
  if (surroundings && changed.has('surroundings')) {
    const { system, isDark, hasReducedMotion } = surroundings;
    // Data attributes hold text: a false `isDark` becomes `data-dark="false"`, so the attribute is
    // there either way and its value must be compared.
    Object.assign(document.documentElement.dataset, { system, dark: isDark, still: hasReducedMotion });
    stage.arrange(surroundings);
    scene.arrange(surroundings);
    films.draw(surroundings);
  }
  windows.draw(changed);
  bars.draw(changed);
  hintAtTools(changed);
  if (changed.has('menu')) showMenu(menu ?? null);
  if (changed.has('boxes')) showBoxes(parts);
}

const areaOfMenus = () => ({ width: stage.area.width, height: stage.area.height });

function closeMenu(): void {
  openMenu?.root.remove();
  openMenu = null;
  for (const title of document.querySelectorAll('.bar-menu')) title.setAttribute('aria-expanded', 'false');
}

function showMenu(menu: MenuView | null): void {
  closeMenu();
  if (!menu) return;
  const { id, items, at } = menu;
  const { x, y } = stage.area;
  // `at` counts from the desktop's origin, the menu from the area's corner: with an area that
  // starts at x 1280, 1500 becomes 220.
  const place = at ? { x: at.x - x, y: at.y - y } : besideTray();
  openMenu = new OpenMenu(items, place, areaOfMenus(), {
    system: picture.system,
    // Only reports the pick, or null for none. The menu isn't removed here, unlike in
    // `openBarMenu`.
    done: (path) => tell({ kind: 'menu', menu: id, path }),
  });
  stage.root.append(openMenu.root);
}

/** On the stage, whatever its scale. */
function placeOf(target: Element): { readonly left: number; readonly top: number; readonly bottom: number } {
  const [own, ground] = [target.getBoundingClientRect(), stage.root.getBoundingClientRect()];
  // Client rectangles are measured after scaling. At a scale of 0.5, 100 pixels on the screen are
  // 200 on the stage.
  const scaled = (length: number) => length / stage.scale;
  return {
    left: scaled(own.left - ground.left),
    top: scaled(own.top - ground.top),
    bottom: scaled(own.bottom - ground.top),
  };
}

function besideTray(): MenuPlace {
  const GAP = 6;
  // Every display has one: the menu opens where the click was.
  const tray = document.querySelector('.tray-icon:hover') ?? document.querySelector('.tray-icon');
  const bar = tray?.closest('.bar');
  if (!tray || !bar) return { x: 0, y: 0 };
  const { top, bottom } = placeOf(bar);
  // A bar in the lower half opens its menu upwards. In an area 900 high with the bar's top at 860,
  // the menu ends at 854.
  const opensUpwards = top > stage.area.height / 2;
  return { x: placeOf(tray).left, y: opensUpwards ? top - GAP : bottom + GAP, opensUpwards };
}

function openBarMenu(index: number, title: HTMLElement): void {
  const item = parts.menuBar?.[index];
  // Read before `closeMenu`, which sets every title to false. A second press on an open title
  // therefore just closes it.
  const isOpen = title.getAttribute('aria-expanded') === 'true';
  closeMenu();
  if (isOpen || item?.kind !== 'submenu') return;
  const { left, bottom } = placeOf(title);
  const titles = [...document.querySelectorAll<HTMLElement>('.bar-menu')];
  openMenu = new OpenMenu(item.items ?? [], { x: left, y: bottom }, areaOfMenus(), {
    system: picture.system,
    done(path) {
      closeMenu();
      // The menu counts from its own items, so the title's index goes in front: item 0 under title
      // 2 is `[2, 0]`.
      if (path) tell({ kind: 'menu', menu: 'application', path: [index, ...path] });
    },
    turn(step) {
      // Wraps at both ends: from the first title a step of -1 asks `at(-1)`, the last one, and
      // from the last of five, 5 % 5 gives 0.
      const next = titles.at((titles.indexOf(title) + step) % titles.length);
      if (next) openBarMenu(Number(next.dataset.menu), next);
    },
  });
  openMenu.root.classList.add('below-bar');
  stage.root.append(openMenu.root);
  title.setAttribute('aria-expanded', 'true');
}

function showBoxes({ boxes: asked = [], surroundings }: Partial<DesktopView>): void {
  // Boxes that are no longer asked for go first, and the keyboard returns to the pages before new
  // boxes take it.
  for (const [id, box] of boxes) {
    if (asked.some((view) => view.id === id)) continue;
    box.remove();
    boxes.delete(id);
    pages.giveKeyboard();
  }
  for (const view of asked) {
    // A box that already stands is left alone, so its buttons keep the focus while others come and
    // go.
    if (boxes.has(view.id) || !surroundings) continue;
    const press = (pressed: number | null) => tell({ kind: 'box', box: view.id, button: pressed });
    const box = createMessageBox(view, surroundings, press);
    const owner = picture.windowOf(`window ${view.owner}`);
    // Without an owner window the box goes by the first display, and without a display by the
    // whole stage. An owner at y 100 with height 500 puts it at 310, less the area's own y.
    const { x, y, width, height } = owner?.bounds ?? surroundings.displays[0]?.bounds ?? stage.area;
    box.style.left = `${x - stage.area.x + width / 2}px`;
    box.style.top = `${y - stage.area.y + height * 0.42}px`;
    boxLayer.append(box);
    boxes.set(view.id, box);
  }
}

/** The tab's own tools can look into every page; there are no others. */
function hintAtTools(changed: ReadonlySet<string>): void {
  for (const name of changed) {
    // A name without a window counts as closed, so a window that has gone also leaves `openTools`.
    const isOpen = picture.windowOf(name)?.hasDeveloperTools ?? false;
    if (isOpen && !openTools.has(name)) {
      const notice = element('div', 'notice', 'The browser’s own developer tools show this page.');
      stage.root.append(notice);
      setTimeout(() => notice.remove(), NOTICE_MS);
    }
    if (isOpen) openTools.add(name);
    else openTools.delete(name);
  }
}

function tryShortcut(stroke: Keystroke): boolean {
  const { menuBar } = parts;
  // A shortcut sends the same message as a pick in the menu bar. The result tells the caller
  // whether the key was used.
  const path = menuBar && findShortcut(menuBar, picture.system, stroke);
  if (path) tell({ kind: 'menu', menu: 'application', path });
  return Boolean(path);
}

function tellSize(kind: 'hello' | 'resized'): void {
  tell({ kind, size: { width: innerWidth, height: innerHeight }, scaleFactor: devicePixelRatio });
}

function showEnd(reason: 'replaced' | 'ended'): void {
  // The first reason stays. Otherwise the socket closing after `replaced` would add a second
  // screen that says the program has ended.
  if (document.querySelector('.the-end')) return;
  const isReplaced = reason === 'replaced';
  document.body.append(
    element(
      'div',
      'the-end',
      icon(parts.surroundings?.applicationIcon ?? null, APPLICATION_GLYPH, 'end-glyph'),
      element('h1', '', isReplaced ? 'This desktop is open in another tab' : 'Brisquel has ended'),
      isReplaced
        ? button('loud-button', '', () => location.reload(), 'Show it here')
        : element('p', '', 'Start it again, and open the address it prints.'),
    ),
  );
}

addEventListener('keydown', (event) => {
  // An open menu gets the key first, and only what it leaves is tried as a shortcut. Used keys
  // lose their effect in the browser.
  if (openMenu?.steer(event.key) || tryShortcut(event)) event.preventDefault();
});
// Bars, title bars and menus leave the focus where it is: in the page that the user works with.
stage.root.addEventListener('mousedown', (event) => {
  // Message boxes are excepted, since their buttons have to take the focus.
  if (event.target instanceof Element && !event.target.closest('.message-box')) event.preventDefault();
});
addEventListener('contextmenu', (event) => {
  // With Shift held, the browser's own menu still opens.
  if (!event.shiftKey) event.preventDefault();
});
let resizing = 0;
addEventListener('resize', () => {
  stage.fit();
  // The stage fits at once, but the new size is told only when 200 ms pass without another resize.
  clearTimeout(resizing);
  resizing = window.setTimeout(() => tellSize('resized'), 200);
});
