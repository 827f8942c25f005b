import type { WebSocket } from 'ws';
import { decodeClone, encodeClone } from '../wire/cloneCodec';
import type { DesktopView } from '../wire/desktopView';
import type { FromTab, ToTab } from '../wire/protocol';

type Parts = Readonly<Record<string, unknown>>;

/** The connection to the one browser tab that shows the desktop. */
export class Tab {
  readonly #socket: WebSocket;
  readonly #draw: () => DesktopView;
  readonly #drawn = new Map<string, string>();
  readonly #waiting = new Set<{ readonly after: number; readonly go: () => void }>();
  #isOpen = false;
  #isStale = true;
  #isDrawingSoon = false;
  #heard = 0;

  constructor(socket: WebSocket, draw: () => DesktopView, hear: (message: FromTab) => void, onGone: () => void) {
    this.#socket = socket;
    this.#draw = draw;
    socket.on('message', (data) => {
      hear(decodeClone(data as Buffer) as FromTab);
      this.#heard += 1;
      for (const { after, go } of this.#waiting) if (after <= this.#heard) go();
    });
    socket.on('close', onGone);
    socket.on('error', () => socket.terminate());
  }

  /** What has changed in the picture goes out once a turn, and before any message that may speak of it. */
  redraw(): void {
    this.#isStale = true;
    if (!this.#isOpen || this.#isDrawingSoon) return;
    this.#isDrawingSoon = true;
    queueMicrotask(() => {
      this.#isDrawingSoon = false;
      this.#sendView();
    });
  }

  /** The tab has said how large it is: from now on it is shown the desktop. */
  open(): void {
    this.#isOpen = true;
    this.redraw();
  }

  send(message: ToTab): void {
    if (!this.#isOpen) return;
    this.#sendView();
    this.#socket.send(encodeClone(message));
  }

  /** Resolves when so many messages of the tab have been heard; a lost one doesn't hold anybody for long. */
  async hasHeard(after: number): Promise<void> {
    const PATIENCE_MS = 500;
    if (this.#heard >= after) return;
    await new Promise<void>((resolve) => {
      const go = () => {
        clearTimeout(timer);
        this.#waiting.delete(waiting);
        resolve();
      };
      const timer = setTimeout(go, PATIENCE_MS);
      const waiting = { after, go };
      this.#waiting.add(waiting);
    });
  }

  close(reason: 'replaced' | 'ended'): void {
    this.#socket.removeAllListeners('close');
    this.#socket.send(encodeClone({ kind: reason } satisfies ToTab));
    this.#socket.close();
  }

  #sendView(): void {
    if (!this.#isStale) return;
    this.#isStale = false;
    const view = this.#draw() as unknown as Parts;
    const parts: Record<string, unknown> = {};
    for (const name of this.#drawn.keys()) {
      if (name in view) continue;
      parts[name] = null;
      this.#drawn.delete(name);
    }
    for (const [name, part] of Object.entries(view)) {
      const text = JSON.stringify(part);
      if (this.#drawn.get(name) === text) continue;
      this.#drawn.set(name, text);
      parts[name] = part;
    }
    if (Object.keys(parts).length > 0) this.#socket.send(encodeClone({ kind: 'view', parts }));
  }
}
