import type { Point } from '../../platform';
import { encodeClone } from '../wire/cloneCodec';
import type { WindowView } from '../wire/desktopView';
import type { FromPage, FromTab, PageSource, ToPage } from '../wire/protocol';
import type { Connection } from './connection';
import type { Keystroke, OutsideMessage, PageHost, PointerReport } from './pageContract';
import { PageFrame } from './pageFrame';
import type { Picture } from './picture';
import { Pointer } from './pointer';
import type { Stage } from './stage';

/** Each answers whether it has used the key. */
export interface KeyHooks {
  readonly steerMenu: (key: string) => boolean;
  readonly tryShortcut: (key: Keystroke) => boolean;
}

export interface PagesSetup {
  readonly stage: Stage;
  readonly picture: Picture;
  readonly connection: () => Connection;
  readonly keys: KeyHooks;
}

const nameOf = (view: WindowView | undefined): string | null => (view ? `window ${view.id}` : null);

/** The application's pages in their frames: what they are told, what they tell, and which one has the keyboard. */
export class PagesOnStage {
  readonly pointer: Pointer;
  readonly #setup: PagesSetup;
  readonly #frames = new Map<number, PageFrame>();
  /** Pages of windows that the cursor passes over while they let clicks through. */
  readonly #passedBy = new Set<number>();
  /** Name of what the user works with. */
  #expected: string | null = null;
  /** Page that had the keys last: its window's own, or that of a view inside it. */
  #typedIn: number | null = null;

  constructor(setup: PagesSetup) {
    this.#setup = setup;
    this.pointer = new Pointer(
      setup.stage,
      (message) => this.tell(message),
      (at, report) => this.#passOver(at, report),
    );
    window.attachPage = (page, controls) => {
      const frame = this.#frameShowing(page);
      if (!frame) return null;
      frame.controls = controls;
      // The page's last document took the keyboard with it.
      this.#returnKeyboard();
      return this.#hostFor(frame);
    };
    addEventListener('message', ({ data, source }: MessageEvent<Partial<OutsideMessage> | null>) => {
      const frame = this.#frameShowing(source);
      if (data?.brisquelPage && frame) this.#hearOutside(frame, data.brisquelPage);
    });
    addEventListener('blur', () => this.#checkKeyboard());
  }

  tell(message: FromTab): void {
    this.#setup.connection().tell(message);
  }

  /** The frame of a page, made when it is first asked for. */
  frame(page: number): PageFrame {
    const frame = this.#frames.get(page) ?? new PageFrame(page);
    this.#frames.set(page, frame);
    return frame;
  }

  load(order: PageSource): void {
    this.frame(order.page).start(order);
  }

  hear(message: ToPage): void {
    const answer = this.#frames.get(message.page)?.hear(message);
    if (answer) this.tell({ page: message.page, ...answer });
  }

  /** Takes away the frames of pages that no window shows any more, and tells the others how things stand. */
  update(): void {
    const { picture } = this.#setup;
    const { surroundings } = picture.parts;
    for (const [page, frame] of this.#frames) {
      const view = picture.windowOfPage(page);
      if (!view) {
        frame.holder.remove();
        this.#frames.delete(page);
      } else if (surroundings) {
        const { isDark, hasReducedMotion, clockOffset } = surroundings;
        frame.conditions = { isVisible: view.isPageVisible, isDark, hasReducedMotion, clockOffset };
      }
    }
  }

  /** A click on a window, or on something that isn't the application's. */
  press(name: string | null): void {
    this.pointer.flush();
    if (this.#setup.picture.windowOf(name)?.isFocusable !== false) this.#expected = name;
    this.tell({ kind: 'press', on: name });
    // A page that keeps the press to itself gets no focus by it, though its window has it already.
    if (name !== null) setTimeout(() => this.giveKeyboard());
  }

  setFocused(name: string | null): void {
    this.#expected = name;
    this.giveKeyboard();
  }

  /** After a menu or a message box the keyboard returns to the page that had it. */
  giveKeyboard(): void {
    const view = this.#setup.picture.windowOf(this.#expected);
    const inner = view?.views.find(({ page }) => page === this.#typedIn);
    const frame = view && this.#frames.get(inner?.page ?? view.page);
    if (frame && !frame.hasKeyboard) frame.takeKeyboard();
    else if (this.#expected === null) window.focus();
  }

  /** The page gets the keys whenever its window has them. */
  typeIn(page: number): void {
    this.#typedIn = page;
    this.giveKeyboard();
  }

  #frameShowing(page: MessageEventSource | null): PageFrame | undefined {
    return [...this.#frames.values()].find(({ frame }) => frame?.contentWindow === page);
  }

  #hostFor(frame: PageFrame): PageHost {
    const { page } = frame;
    const { stage, picture, connection, keys } = this.#setup;
    const view = () => picture.windowOfPage(page);
    const name = () => nameOf(view());
    const moved = (report: PointerReport) => {
      // While a button is held the window may be on its way.
      if (!report.isHeld || !stage.knowsViewport) frame.noteViewport(stage, report);
      this.pointer.moved(report);
    };
    return {
      page,
      load: frame.load,
      system: picture.system,
      hasBridge: view()?.hasBridge ?? false,
      storage: frame.storage,
      conditions: frame.conditions,
      tell: (message) => {
        if (this.#frames.get(page) === frame) this.tell({ page, ...message });
      },
      ask: (channel, args) => encodeClone(connection().ask({ kind: 'ask', page, channel, args })),
      mayHaveKey: (key, isRepeat) =>
        !keys.steerMenu(key) &&
        (!view()?.hasKeysWatched || connection().ask({ kind: 'key', page, key, isRepeat }) !== false),
      tryShortcut: keys.tryShortcut,
      pressed: (report) => {
        moved(report);
        this.#typedIn = page;
        this.press(name());
      },
      pointerMoved: moved,
      pointerReleased: () => this.pointer.released(),
      startDrag: (screen) => {
        const on = name();
        if (on && view()?.isMovable) this.pointer.startDrag(on, screen);
      },
      fillDesktop: () => this.tell({ kind: 'button', on: name() ?? '', button: 'fill' }),
      keyboardMoved: () => this.#checkKeyboard(),
      keyboardLost: () => this.#returnKeyboard(),
      setColorScheme: (scheme) => frame.setColorScheme(scheme),
      toDesktop: (screen) => stage.toDesktop(screen),
      windowBounds: () => view()?.bounds ?? { x: 0, y: 0, width: 0, height: 0 },
    };
  }

  #hearOutside({ page, load }: PageFrame, message: FromPage | { readonly kind: 'pressed' }): void {
    if (message.kind === 'pressed') {
      this.#typedIn = page;
      this.press(nameOf(this.#setup.picture.windowOfPage(page)));
    } else if (message.kind === 'step') this.tell({ page, ...message, load });
    else this.tell({ page, ...message });
  }

  /** Moves over windows that let clicks through reach their pages where the window asks for that. */
  #passOver(at: Point, report: PointerReport): void {
    const { picture } = this.#setup;
    // macOS tells none but the window that has the keyboard, as long as the application has it.
    const holder = picture.system === 'darwin' ? picture.windowOf(picture.parts.focused ?? null) : undefined;
    const windows = picture.windows().map(({ page, bounds, titleBar, isVisible, clickThrough }) => {
      const client = { x: at.x - bounds.x, y: at.y - bounds.y - titleBar };
      const isInside = client.x >= 0 && client.y >= 0 && client.x < bounds.width && client.y < bounds.height - titleBar;
      return { page, client, isInside: isInside && isVisible, clickThrough };
    });
    // Windows keeps the end of the passing moves to itself.
    const tellsOfLeaving = picture.system !== 'win32';
    const taking = windows.findLast(({ isInside, clickThrough }) => isInside && clickThrough === 'off');
    for (const { page, client, isInside, clickThrough } of windows) {
      const controls = this.#frames.get(page)?.controls;
      const isTold = clickThrough === 'on, moves forwarded' && (!holder || holder.page === page);
      if (isInside && isTold) {
        this.#passedBy.add(page);
        controls?.pointerPassed({ ...report, client });
      } else if (this.#passedBy.delete(page) && page !== taking?.page && tellsOfLeaving) controls?.pointerPassed(null);
    }
  }

  /** A document that goes leaves the keyboard to nobody. */
  #returnKeyboard(): void {
    if (document.activeElement === document.body) setTimeout(() => this.giveKeyboard());
  }

  /** A page in the background may call for the keyboard; it goes back to where the user is. */
  #checkKeyboard(): void {
    setTimeout(() => {
      const holder = [...this.#frames.values()].find(({ hasKeyboard }) => hasKeyboard);
      const name = holder ? nameOf(this.#setup.picture.windowOfPage(holder.page)) : null;
      if (!holder || name === this.#expected) return;
      // Clicks into a frame inside a page are seen by nobody else.
      if (holder.hasKeyboardInside) this.press(name);
      else this.giveKeyboard();
    }, 0);
  }
}
