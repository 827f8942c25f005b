import { cutToSize } from './cutToSize';

/** What a plugin says: plain data of a bearable size. Nothing else about it is certain. */
export type PluginMessage = Readonly<Record<string, unknown>>;

export interface PluginDoor {
  readonly frame: HTMLIFrameElement;
  readonly channel: string;
  readonly receive: (message: PluginMessage) => void;
  /** The plugin says more than a page can stand, heard or unheard: only without its frame does that end. */
  readonly onFlood?: () => void;
}

/** More than a plugin sends that answers every frame of the fastest display. */
const MOST_MESSAGES = 3000;
const SPAN_MS = 10_000;
/** The engine has to unpack a message before anybody sees how large it is. */
const OVERSIZE_COUNTS_AS = 1000;

/** The one way in for what a sandboxed frame posts, whose plugin may be broken or hostile; returns what closes it. */
export function openPluginDoor({ frame, channel, receive, onFlood }: PluginDoor): () => void {
  let spanStart = performance.now();
  let count = 0;

  function onMessage(event: MessageEvent): void {
    if (!event.source || event.source !== frame.contentWindow) return;
    const now = performance.now();
    if (now - spanStart > SPAN_MS) {
      spanStart = now;
      count = 0;
    }
    const { copy, isCut } = cutToSize(event.data);
    count += isCut ? OVERSIZE_COUNTS_AS : 1;
    if (count > MOST_MESSAGES) {
      close();
      onFlood?.();
      return;
    }
    const message = copy as PluginMessage | null | undefined;
    if (message?.channel === channel) receive(message);
  }

  const close = () => window.removeEventListener('message', onMessage);
  window.addEventListener('message', onMessage);
  return close;
}
