import type { Point, Rectangle } from '../../platform';
import type { SimulatedDesktop } from '../desktop';
import type { BrowserWindow } from '../model/systemBrowser';
import { type Edge, resizedBounds } from '../model/userResize';
import { allowsFrames, type OutsidePages, type OutsideViewer } from './outsidePages';

const SIZE = { width: 960, height: 680 };
const LIMITS = { minWidth: 420, minHeight: 260, aspectRatio: 0 };
const STEP = 28;

interface Shown {
  readonly window: BrowserWindow;
  readonly viewer: OutsideViewer;
  source: string | null;
}

/** The system browser of this desktop: a window for each address that the application opens. */
export class BrowserWindows {
  readonly #desktop: SimulatedDesktop;
  readonly #outside: OutsidePages;
  readonly #changed: () => void;
  readonly #shown = new Map<number, Shown>();
  #lastId = 0;

  constructor(desktop: SimulatedDesktop, outside: OutsidePages, changed: () => void) {
    this.#desktop = desktop;
    this.#outside = outside;
    this.#changed = changed;
    desktop.onAddressOpened((address) => this.open(address));
  }

  open(address: string): void {
    // Other schemes open other programs, and there are none.
    if (!/^https?:/.test(address)) return;
    this.#lastId += 1;
    const id = this.#lastId;
    const { workArea } = this.#desktop.screens.primary();
    const shift = (this.#shown.size % 6) * STEP;
    const bounds = {
      x: Math.round(workArea.x + (workArea.width - SIZE.width) / 2) + shift,
      y: Math.round(workArea.y + (workArea.height - SIZE.height) / 3) + shift,
      ...SIZE,
    };
    const viewer: OutsideViewer = {
      bridge: null,
      follow: (target) => this.follow(id, target),
      fail: () => this.#show(id, null),
    };
    const window: BrowserWindow = { id, address, bounds, levelNumber: 0 };
    this.#shown.set(id, { window, viewer, source: null });
    this.#desktop.windows.addBrowser(window);
    this.follow(id, address);
  }

  /** A link in one of the pages. Links of the application's own scheme go to the application. */
  follow(id: number, target: string): void {
    const shown = this.#shown.get(id);
    if (!shown || !URL.canParse(target)) return;
    const url = new URL(this.#outside.publicAddress(target));
    if (this.#desktop.application.schemes.some(({ scheme }) => url.protocol === `${scheme}:`)) {
      this.#desktop.application.openLink(url.href);
      return;
    }
    if (url.protocol !== 'http:' && url.protocol !== 'https:') return;
    shown.window.address = url.href;
    const source = this.#outside.sourceOf(url.href, shown.viewer);
    this.#show(id, source);
    if (source !== null) return;
    void allowsFrames(url.href).then((isAllowed) => {
      if (isAllowed && shown.window.address === url.href) this.#show(id, url.href);
    });
  }

  sourceOf(id: number): string | null {
    return this.#shown.get(id)?.source ?? null;
  }

  drag(window: BrowserWindow, start: Rectangle, by: Point, edge: Edge | undefined): void {
    window.bounds = edge ? resizedBounds(start, edge, by, LIMITS) : { ...start, x: start.x + by.x, y: start.y + by.y };
    this.#changed();
  }

  close(window: BrowserWindow): void {
    const shown = this.#shown.get(window.id);
    if (shown) this.#outside.forget(shown.viewer);
    this.#shown.delete(window.id);
    this.#desktop.windows.removeBrowser(window);
  }

  #show(id: number, source: string | null): void {
    const shown = this.#shown.get(id);
    if (!shown) return;
    shown.source = source;
    this.#changed();
  }
}
