import type { BrowserView, WindowView } from '../wire/desktopView';
import { type BrowserBar, createBrowserBar } from './browserBar';
import type { OutsideMessage } from './pageContract';
import type { PagesOnStage } from './pages';
import type { Picture } from './picture';
import type { Stage } from './stage';
import { createWindowBody, dressBrowser, dressWindow, type WindowBody, type WindowHooks } from './windowElement';

const BELOW_BARS = 10;
const ABOVE_BARS = 2000;
const OUT_OF_SIGHT = 9000;

interface Shown {
  readonly body: WindowBody;
  readonly hooks: WindowHooks;
  browserBar?: BrowserBar;
}

/** All windows on the stage, those of the system browser included. */
export class WindowsOnStage {
  readonly #stage: Stage;
  readonly #picture: Picture;
  readonly #pages: PagesOnStage;
  readonly #shown = new Map<string, Shown>();

  constructor(stage: Stage, picture: Picture, pages: PagesOnStage) {
    this.#stage = stage;
    this.#picture = picture;
    this.#pages = pages;
    addEventListener('message', ({ data, source }: MessageEvent<Partial<OutsideMessage> | null>) => {
      if (!data?.brisquelPage) return;
      for (const { browserBar } of this.#shown.values()) browserBar?.hear(source, data.brisquelPage);
    });
    stage.root.addEventListener('pointerdown', ({ target }) => {
      // The ground itself, or a bar: another program than the application.
      if (target instanceof Element && !target.closest('.window, .over-everything')) pages.press(null);
    });
  }

  draw(changed: ReadonlySet<string>): void {
    const { focused = null } = this.#picture.parts;
    // Where the displays lie decides where everything stands.
    const names = changed.has('surroundings') ? new Set([...changed, ...this.#shown.keys()]) : changed;
    let isRearranged = changed.has('order');
    for (const name of names) {
      if (!/^(window|browser) /.test(name)) continue;
      const window = this.#picture.windowOf(name);
      const browser = this.#picture.browserOf(name);
      if (window) this.#drawWindow(name, window);
      else if (browser) this.#drawBrowser(name, browser);
      else {
        this.#shown.get(name)?.body.root.remove();
        this.#shown.delete(name);
      }
      isRearranged = true;
    }
    if (isRearranged) this.#stack();
    if (isRearranged || changed.has('surroundings')) this.#pages.update();
    if (!changed.has('focused')) return;
    for (const [name, { body }] of this.#shown) body.root.dataset.focused = String(name === focused);
    this.#pages.setFocused(focused);
  }

  #find(name: string): Shown {
    const known = this.#shown.get(name);
    if (known) return known;
    const hooks: WindowHooks = {
      press: () => this.#pages.press(name),
      drag: (screen, edge) => this.#pages.pointer.startDrag(name, screen, edge),
      button: (button) => this.#pages.tell({ kind: 'button', on: name, button }),
    };
    const shown: Shown = { body: createWindowBody(hooks), hooks };
    this.#shown.set(name, shown);
    this.#stage.root.append(shown.body.root);
    return shown;
  }

  #drawWindow(name: string, view: WindowView): void {
    const { body, hooks } = this.#find(name);
    dressWindow(body, view, this.#picture.system, hooks);
    this.#stage.place(body.root, view.bounds);
    for (const page of [view.page, ...view.views.map((inner) => inner.page)]) {
      const { holder } = this.#pages.frame(page);
      // Moving a frame in the document would load it again.
      if (!holder.isConnected) body.content.append(holder);
    }
    for (const { page, bounds, isVisible } of view.views) {
      const { holder } = this.#pages.frame(page);
      Object.assign(holder.style, {
        inset: `${bounds.y}px auto auto ${bounds.x}px`,
        width: `${bounds.width}px`,
        height: `${bounds.height}px`,
      });
      holder.classList.toggle('out-of-sight', !isVisible);
    }
  }

  #drawBrowser(name: string, view: BrowserView): void {
    const shown = this.#find(name);
    dressBrowser(shown.body, view);
    this.#stage.place(shown.body.root, view.bounds);
    shown.browserBar ??= createBrowserBar(shown.body, {
      press: shown.hooks.press,
      close: () => shown.hooks.button('close'),
      follow: (address) => this.#pages.tell({ kind: 'browse', browser: view.id, address }),
    });
    shown.browserBar.show(view);
  }

  #stack(): void {
    const { order = [] } = this.#picture.parts;
    for (const [name, { body }] of this.#shown) {
      const view = this.#picture.windowOf(name);
      // Hidden pages lie on top, where they go on drawing: a covered frame might get no animation frames.
      const base = view && !view.isVisible ? OUT_OF_SIGHT : view?.isAboveBars ? ABOVE_BARS : BELOW_BARS;
      body.root.style.zIndex = String(base + order.indexOf(name));
    }
  }
}
