import type { FromPage, PageSource, ToPage } from '../wire/protocol';
import { element } from './element';
import type { PageConditions, PageControls, PointerReport, ToOutside } from './pageContract';
import type { Stage } from './stage';

const SANDBOX = 'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-pointer-lock';

/** The frame that shows one page. Each load takes a new element, so that nothing of the old document stays. */
export class PageFrame {
  readonly page: number;
  /** Stands where the frame stands, also before the first load. */
  readonly holder = element('div', 'page');
  readonly storage = new Map<string, string>();
  controls: PageControls | null = null;
  load = 0;
  #frame: HTMLIFrameElement | null = null;
  #conditions: PageConditions | null = null;

  constructor(page: number) {
    this.page = page;
  }

  get frame(): HTMLIFrameElement | null {
    return this.#frame;
  }

  /** The page, or a frame inside it, gets the keys. The tab's own `activeElement` forgets moves between frames. */
  get hasKeyboard(): boolean {
    if (!this.#frame) return false;
    return this.controls ? (this.#frame.contentDocument?.hasFocus() ?? false) : document.activeElement === this.#frame;
  }

  get conditions(): PageConditions {
    return (
      this.#conditions ?? {
        isVisible: true,
        isDark: false,
        hasReducedMotion: false,
        clockOffset: 0,
      }
    );
  }

  set conditions(next: PageConditions) {
    if (JSON.stringify(next) === JSON.stringify(this.#conditions)) return;
    this.#conditions = next;
    this.controls?.apply(next);
  }

  start({ load, source, permissions }: PageSource): void {
    const frame = element('iframe', 'page-frame');
    frame.setAttribute('sandbox', SANDBOX);
    frame.allow = permissions;
    frame.src = source;
    this.controls = null;
    this.load = load;
    this.#frame = frame;
    this.holder.replaceChildren(frame);
  }

  /** A frame inside the page has them, such as the story's. */
  get hasKeyboardInside(): boolean {
    return this.controls !== null && this.#frame?.contentDocument?.activeElement?.tagName === 'IFRAME';
  }

  /** A frame is transparent only while its element and its page name the same scheme. */
  setColorScheme(scheme: string): void {
    if (this.#frame) this.#frame.style.colorScheme = scheme;
  }

  /** The page's own events tell where the tab lies on the machine's screen. */
  noteViewport(stage: Stage, { screen, client }: PointerReport): void {
    if (!this.#frame) return;
    const { left, top } = this.#frame.getBoundingClientRect();
    stage.noteViewport(screen, { x: left + client.x * stage.scale, y: top + client.y * stage.scale });
  }

  takeKeyboard(): void {
    // By itself, a page that nobody has clicked may not take it.
    this.#frame?.contentWindow?.focus();
    this.controls?.takeKeyboard();
  }

  hear(message: ToPage): FromPage | null {
    const { controls } = this;
    if (!controls) {
      if (message.kind === 'unload') return { kind: 'unload answer', mayUnload: true };
      if (message.kind === 'message' || message.kind === 'answer') {
        this.#frame?.contentWindow?.postMessage(message satisfies ToOutside, '*');
      }
      return null;
    }
    if (message.kind === 'message') controls.receive(message.channel, message.args);
    else if (message.kind === 'answer') controls.settle(message.call, message.value, message.failure);
    else if (message.kind === 'fragment') controls.moveTo(message.fragment || '#');
    else if (message.kind === 'edit') controls.edit(message.command);
    else if (message.kind === 'pass') {
      controls.pointerPassed({ screen: message.at, client: message.at, altKey: false, isHeld: false });
    } else if (message.kind === 'throw') controls.throwError(message.message);
    else return { kind: 'unload answer', mayUnload: controls.mayUnload() };
    return null;
  }
}
