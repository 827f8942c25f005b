/**
 * Gives a page its own list of entries and a position in it, behind the usual `history` methods.
 * Script calls and hash links both end in `show`, which writes the address over the browser's
 * current entry. Hash moves and `go` then fire `popstate`, while `pushState` and `replaceState`
 * stay silent. Cancelable navigations to another document are stopped and only reported through
 * `leaving`.
 */
interface Entry {
  readonly state: unknown;
  readonly address: string;
}

export interface HistoryHooks {
  readonly moved: () => void;
  /** The page leaves its document, or asks for it anew. */
  readonly leaving: (address: string) => void;
}

/**
 * All frames of a tab share one history, and going back in one window would move another.
 * So each page keeps its own, and the tab's never grows.
 */
export function installOwnHistory({ moved, leaving }: HistoryHooks): void {
  // Taken before the methods are replaced below; otherwise `show` would end up calling itself.
  const replace = history.replaceState.bind(history);
  let entries: Entry[] = [{ state: history.state, address: location.href }];
  let position = 0;
  let isOwnMove = false;

  const show = ({ state, address }: Entry) => {
    // The native call fires `navigate` too, and the flag makes the listener below let it pass. It
    // is cleared even when the browser refuses the address and throws.
    isOwnMove = true;
    try {
      replace(state, '', address);
    } finally {
      isOwnMove = false;
    }
    moved();
  };
  const absolute = (address: string | URL | null | undefined): string =>
    address === null || address === undefined ? location.href : new URL(address, document.baseURI).href;
  const push = (entry: Entry) => {
    // Goes first, so that a refused address leaves list and position as they were.
    show(entry);
    // Drops what lay ahead: with [a, b, c] at position 0, pushing d gives [a, d] at position 1.
    entries = [...entries.slice(0, position + 1), entry];
    position += 1;
  };
  const announce = (state: unknown, before: string) => {
    dispatchEvent(new PopStateEvent('popstate', { state }));
    if (new URL(before).hash !== location.hash) {
      dispatchEvent(new HashChangeEvent('hashchange', { oldURL: before, newURL: location.href }));
    }
  };
  const go = (steps = 0) => {
    if (steps === 0) leaving(location.href);
    setTimeout(() => {
      // Looked up only when the timer runs, so two `back()` calls in a row move two steps. Beyond
      // either end there is no entry and nothing happens.
      const entry = entries[position + steps];
      if (!entry || steps === 0) return;
      position += steps;
      const before = location.href;
      show(entry);
      announce(entry.state, before);
    }, 0);
  };

  Object.defineProperties(history, {
    length: { get: () => entries.length },
    pushState: {
      value: (state: unknown, _title: string, address?: string | URL | null) =>
        push({ state: structuredClone(state), address: absolute(address) }),
    },
    replaceState: {
      value: (state: unknown, _title: string, address?: string | URL | null) => {
        const entry = { state: structuredClone(state), address: absolute(address) };
        show(entry);
        entries = entries.with(position, entry);
      },
    },
    go: { value: go },
    back: { value: () => go(-1) },
    forward: { value: () => go(1) },
  });

  // Links, forms and changes of `location`.
  navigation.addEventListener('navigate', (event) => {
    if (isOwnMove || event.downloadRequest !== null || !event.cancelable) return;
    const address = event.destination.url;
    event.preventDefault();
    if (!event.hashChange) {
      leaving(address);
      return;
    }
    const before = location.href;
    if (event.navigationType === 'replace') {
      show({ state: null, address });
      entries = entries.with(position, { state: null, address });
    } else push({ state: null, address });
    announce(null, before);
  });
}
