/*
 * Carries out the page model's orders in the frames of the browser tab and reports back what
 * happens there. A load turns the application's address into one that the tab can open, is
 * remembered under the page's id and is sent at once or when a tab arrives. Steps heard from the
 * tab then drive the progress object handed over with the load. Addresses that frames report are
 * turned back the other way, so the model deals only in the application's own addresses.
 */
import { existsSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Point } from '../../platform';
import type { SimulatedDesktop } from '../desktop';
import type { SimulatedPage } from '../model/page';
import type { EditCommand, LoadProgress, PageRenderer } from '../model/pageRenderer';
import { encodeClone } from '../wire/cloneCodec';
import type { FromPage, ToTab } from '../wire/protocol';
import { desktopOrigin, type Gate, HOST_NAME } from './guard';
import type { OutsidePages, OutsideViewer } from './outsidePages';

/**
 * One load of one page. A new load puts a fresh object in its place, so the flags below never
 * carry over.
 */
interface Shown {
  readonly page: SimulatedPage;
  /**
   * Grows with each load; a step that names another number belongs to a load already replaced.
   */
  readonly load: number;
  readonly source: string;
  readonly progress: LoadProgress;
  isFinished: boolean;
  /**
   * Null until mayUnload has asked the page; called with its answer, or with true when the tab
   * goes.
   */
  answerUnload: ((mayUnload: boolean) => void) | null;
}

/** Where the application's page files are found on the desktop's host. */
export const PAGES_PATH = '/app/';

/** Features of a frame, and the names under which the application's rule knows them. */
const PERMISSIONS = [
  ['clipboard-read', 'clipboard-read'],
  ['camera', 'media'],
  ['microphone', 'media'],
  ['geolocation', 'geolocation'],
  ['fullscreen', 'fullscreen'],
] as const;

const UNLOAD_PATIENCE_MS = 1000;
const ABORTED = { code: -3, description: 'ERR_ABORTED' };
const NOT_FOUND = { code: -6, description: 'ERR_FILE_NOT_FOUND' };
const UNKNOWN_SCHEME = { code: -302, description: 'ERR_UNKNOWN_URL_SCHEME' };

const fragmentOf = (address: string): string => new URL(address).hash;

/** Shows the application's pages in the frames of the browser tab, whenever there is one. */
export class TabPages implements PageRenderer {
  readonly #desktop: SimulatedDesktop;
  readonly #gate: Gate;
  readonly #outside: OutsidePages;
  readonly #send: (message: ToTab) => void;
  readonly #shown = new Map<number, Shown>();
  /**
   * Kept from load to load and dropped only by remove, unlike the entries of #shown.
   */
  readonly #viewers = new Map<number, OutsideViewer>();
  #loads = 0;
  #hasTab = false;

  constructor(desktop: SimulatedDesktop, gate: Gate, outside: OutsidePages, send: (message: ToTab) => void) {
    this.#desktop = desktop;
    this.#gate = gate;
    this.#outside = outside;
    this.#send = send;
  }

  /**
   * Replaces the page's earlier entry. With no tab the load only waits here, and tabOpened sends
   * it.
   */
  load(page: SimulatedPage, address: string, progress: LoadProgress): void {
    const source = this.#sourceOf(page, address);
    if (typeof source !== 'string') {
      // Reported in a microtask, so the caller has finished its own step before it hears of the
      // failure. The earlier entry stays as it was.
      queueMicrotask(() => progress.failed(source));
      return;
    }
    this.#loads += 1;
    const shown: Shown = { page, load: this.#loads, source, progress, isFinished: false, answerUnload: null };
    this.#shown.set(page.id, shown);
    if (this.#hasTab) this.#order(shown);
  }

  moveWithin(page: SimulatedPage, address: string): void {
    this.#send({ kind: 'fragment', page: page.id, fragment: fragmentOf(address) });
  }

  deliver(page: SimulatedPage, channel: string, args: readonly unknown[]): void {
    this.#send({ kind: 'message', page: page.id, channel, args: encodeClone(args) });
  }

  /**
   * Asks only a page that has finished loading in a present tab; in other cases nothing can
   * object, and the answer is true. Otherwise the page has 1000 ms to reply, and whichever comes
   * first settles the promise.
   */
  async mayUnload(page: SimulatedPage): Promise<boolean> {
    const shown = this.#shown.get(page.id);
    if (!this.#hasTab || !shown?.isFinished) return true;
    return new Promise((resolve) => {
      // A page that doesn't answer can't hold its window open.
      const timer = setTimeout(() => resolve(true), UNLOAD_PATIENCE_MS);
      shown.answerUnload = (mayUnload) => {
        clearTimeout(timer);
        resolve(mayUnload);
      };
      this.#send({ kind: 'unload', page: page.id });
    });
  }

  focus(page: SimulatedPage): void {
    this.#send({ kind: 'focus', page: page.id });
  }

  edit(page: SimulatedPage, command: EditCommand): void {
    this.#send({ kind: 'edit', page: page.id, command });
  }

  passCursor(page: SimulatedPage, at: Point): void {
    this.#send({ kind: 'pass', page: page.id, at });
  }

  throwError(page: SimulatedPage, message: string): void {
    this.#send({ kind: 'throw', page: page.id, message });
  }

  stop(page: SimulatedPage): void {
    this.#shown.delete(page.id);
    // Loads are counted from 1, so 0 never matches a remembered one, and steps still on their way
    // are ignored.
    this.#send({ kind: 'load', page: page.id, load: 0, source: 'about:blank', permissions: '' });
  }

  remove(page: SimulatedPage): void {
    this.#shown.delete(page.id);
    const viewer = this.#viewers.get(page.id);
    if (viewer) this.#outside.forget(viewer);
    this.#viewers.delete(page.id);
  }

  /** A new tab knows no page: what it should show loads again, as after a reload. */
  tabOpened(): void {
    this.#hasTab = true;
    // Goes through a copy, so reloads can change the map without disturbing the loop.
    for (const shown of [...this.#shown.values()]) {
      // A finished page reloads through the model. One still loading is only ordered again, under
      // its old number, and its progress object goes on from there.
      if (shown.isFinished) shown.page.reload();
      else this.#order(shown);
    }
  }

  tabClosed(): void {
    this.#hasTab = false;
    // The tab can't reply any more, so closing windows are let go at once instead of after the
    // patience.
    for (const { answerUnload } of this.#shown.values()) answerUnload?.(true);
  }

  pageById(id: number): SimulatedPage | null {
    return this.#shown.get(id)?.page ?? null;
  }

  hear(id: number, message: FromPage): void {
    const shown = this.#shown.get(id);
    if (!shown) return;
    const { page, progress } = shown;
    switch (message.kind) {
      case 'step':
        // Without this, a late "finished" of a replaced load would mark the new one as finished.
        if (message.load !== shown.load) return;
        if (message.step === 'ready') progress.documentReady();
        else if (message.step === 'drawn') progress.drawn();
        else {
          shown.isFinished = true;
          progress.finished();
        }
        return;
      case 'moved':
        // The page keeps its own address and takes only the fragment: "a.html#one" with "#two"
        // becomes "a.html#two".
        page.movedWithin(page.address.replace(/#.*$/, '') + message.fragment);
        return;
      case 'navigate':
        page.wantsToNavigate(this.#addressOf(message.address));
        return;
      case 'new window':
        page.wantsNewWindow(this.#addressOf(message.address));
        return;
      case 'unload answer':
        shown.answerUnload?.(message.mayUnload);
        return;
      case 'key pressed':
        page.pressKey(message.key, message.isRepeat);
        return;
      case 'context menu':
        page.openContextMenu(message.at);
        return;
      case 'close':
        this.#desktop.windows.byPage(page)?.close();
        return;
      default:
        // Calls and messages are the server's business.
        return;
    }
  }

  get #pagesAddress(): string {
    return `${desktopOrigin(this.#gate)}${PAGES_PATH}`;
  }

  /**
   * Builds the frame's permission list, such as "clipboard-read 'self'; camera 'none'; microphone
   * 'none'". Camera and microphone follow the one answer for "media". The application's rule is
   * asked each time an order goes out, with the page's address at that moment.
   */
  #order({ page, load, source }: Shown): void {
    const isPermitted = (permission: string) => this.#desktop.windows.permits(page.address, permission);
    const permissions = PERMISSIONS.map(
      ([feature, permission]) => `${feature} '${isPermitted(permission) ? 'self' : 'none'}'`,
    );
    this.#send({ kind: 'load', page: page.id, load, source, permissions: permissions.join('; ') });
  }

  /**
   * Gives the address for the frame, or the error with which the load fails. The three kinds are
   * files of the application, the web and declared private schemes.
   */
  #sourceOf(page: SimulatedPage, address: string): string | { readonly code: number; readonly description: string } {
    const url = new URL(address);
    if (url.protocol === 'file:') {
      const path = this.#pathInRenderer(url);
      return path === null ? NOT_FOUND : `${this.#pagesAddress}${path}${url.search}${url.hash}`;
    }
    if (url.protocol === 'http:' || url.protocol === 'https:') {
      // On the web itself no page can be given a bridge, and none of the application's is meant to be there.
      return (
        this.#outside.sourceOf(address, this.#viewerOf(page)) ?? { code: -105, description: 'ERR_NAME_NOT_RESOLVED' }
      );
    }
    // The protocol ends in a colon, while schemes are declared without one: "bq-story:" is looked
    // up as "bq-story".
    return this.#desktop.schemes.declared().includes(url.protocol.slice(0, -1))
      ? schemeSource(this.#gate, address)
      : UNKNOWN_SCHEME;
  }

  /** Pages lie in `renderer` beside the main code; no other file of this machine is shown. */
  #pathInRenderer(url: URL): string | null {
    const folder = rendererFolder(this.#desktop);
    // From the renderer folder, "renderer/sub/a b.html" becomes "sub/a b.html" and is served as
    // "sub/a%20b.html"; "main/x.js" becomes "../main/x.js" and is refused. Each segment is encoded
    // by itself, so the slashes remain.
    const path = relative(folder, fileURLToPath(url));
    return path.startsWith('..') || !existsSync(join(folder, path))
      ? null
      : path.split(sep).map(encodeURIComponent).join('/');
  }

  /**
   * The way back from #sourceOf for page files: what follows PAGES_PATH is resolved against the
   * renderer folder, query and fragment included. Other addresses are left to the outside pages to
   * translate.
   */
  #addressOf(address: string): string {
    if (!address.startsWith(this.#pagesAddress)) return this.#outside.publicAddress(address);
    // The separator at the end matters: without it, resolving "a.html" would replace "renderer"
    // itself and point beside the folder.
    const folder = pathToFileURL(rendererFolder(this.#desktop) + sep);
    return new URL(address.slice(this.#pagesAddress.length), folder).href;
  }

  /**
   * One viewer per page for as long as it lives, so remove can forget the very object that the
   * outside pages were given.
   */
  #viewerOf(page: SimulatedPage): OutsideViewer {
    const known = this.#viewers.get(page.id);
    if (known) return known;
    const viewer: OutsideViewer = {
      bridge: page.bridgeScript === undefined ? null : page.id,
      follow: (address) => {
        // When the model declines the navigation, the load under way would never end; it's
        // reported as aborted. The entry is looked up at that moment, since a newer load may have
        // replaced it.
        if (!page.wantsToNavigate(address)) this.#shown.get(page.id)?.progress.failed(ABORTED);
      },
      fail: (failure) => this.#shown.get(page.id)?.progress.failed(failure),
    };
    this.#viewers.set(page.id, viewer);
    return viewer;
  }
}

/**
 * With the main code in "/x/main", this is "/x/renderer".
 */
export const rendererFolder = ({ folders }: SimulatedDesktop): string => join(dirname(folders.mainCode), 'renderer');

/** "bq-story://tales/a.html" is served at "tales.bq-story" on the desktop's host. */
function schemeSource({ port }: Gate, address: string): string {
  const { protocol, host, pathname, search, hash } = new URL(address);
  return `http://${host}.${protocol.slice(0, -1)}.${HOST_NAME}:${port}${pathname}${search}${hash}`;
}

/** A page's policy speaks of private schemes; here it must admit the hosts that stand for them. */
export const admitSchemes = ({ port }: Gate, document: string, schemes: readonly string[]): string =>
  schemes.reduce(
    (text, scheme) =>
      text.replaceAll(
        new RegExp(`\\b${scheme}:(?://([a-z0-9.-]+))?`, 'g'),
        (_match, host = '*') => `http://${host}.${scheme}.${HOST_NAME}:${port}`,
      ),
    document,
  );
