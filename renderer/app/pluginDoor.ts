/** What a plugin says: plain data of a bearable size. Nothing else about it is certain. */
export type PluginMessage = Readonly<Record<string, unknown>>;

export interface PluginDoor {
  readonly frame: HTMLIFrameElement;
  readonly channel: string;
  readonly receive: (message: PluginMessage) => void;
  /** The plugin says more than a page can stand, heard or unheard: only without its frame does that end. */
  readonly onFlood?: () => void;
}

const LONGEST_TEXT = 500;
const MOST_ENTRIES = 500;
const DEEPEST = 8;
/** Letters and entries of a whole message. */
const MOST_CONTENT = 100_000;

/** More than a plugin sends that answers every frame of the fastest display. */
const MOST_MESSAGES = 3000;
const SPAN_MS = 10_000;
/** The engine has to unpack a message before anybody sees how large it is. */
const OVERSIZE_COUNTS_AS = 1000;

/** Copies plain data as far as a page takes it from a plugin. */
export function cutToSize(message: unknown): { readonly copy: unknown; readonly isCut: boolean } {
  let room = MOST_CONTENT;
  let isCut = false;
  const take = (length: number, most = MOST_ENTRIES): number => {
    const taken = Math.min(length, most, room);
    room -= taken;
    isCut ||= taken < length;
    return taken;
  };
  const copyOf = (value: unknown, depth: number): unknown => {
    if (typeof value === 'string') return value.slice(0, take(value.length, LONGEST_TEXT));
    if (typeof value !== 'object' || value === null || value instanceof Blob) return value;
    const isList = Array.isArray(value);
    if (depth > DEEPEST || !(isList || Object.getPrototypeOf(value) === Object.prototype)) {
      isCut = true;
      return null;
    }
    if (isList) return value.slice(0, take(value.length)).map((entry) => copyOf(entry, depth + 1));
    const keys = Object.keys(value);
    const kept = keys.slice(0, take(keys.length));
    return Object.fromEntries(kept.map((key) => [copyOf(key, depth), copyOf(Reflect.get(value, key), depth + 1)]));
  };
  return { copy: copyOf(message, 0), isCut };
}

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
