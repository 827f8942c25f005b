import { type Input, session, type WebContents, webContents } from 'electron';
import type { PageContents, PageEvents, ProcessGone } from '../platform';
import { subscribe } from './events';

const known = new WeakMap<WebContents, PageContents>();

/** One wrapper a page, so that pages can be compared and kept as keys. */
export function pageOf(contents: WebContents): PageContents {
  const page = known.get(contents) ?? wrap(contents);
  known.set(contents, page);
  return page;
}

export const contentsOf = (page: PageContents): WebContents | undefined => webContents.fromId(page.id);

function wrap(contents: WebContents): PageContents {
  const { id } = contents;
  const usesSharedStorage = contents.session === session.defaultSession;
  const refusalListeners = new Set<PageEvents['new-window-refused']>();
  contents.setWindowOpenHandler(({ url }) => {
    for (const tell of refusalListeners) tell(url);
    return { action: 'deny' };
  });
  // Sandboxed clocks could otherwise send packets past the proxy through peer connections.
  contents.setWebRTCIPHandlingPolicy('disable_non_proxied_udp');
  return {
    id,
    usesSharedStorage,
    get address() {
      return contents.isDestroyed() ? '' : contents.getURL();
    },
    get isDestroyed() {
      return contents.isDestroyed();
    },
    get isLoading() {
      return !contents.isDestroyed() && contents.isLoadingMainFrame();
    },
    load: (address) => contents.loadURL(address),
    reload: () => contents.reload(),
    focus: () => contents.focus(),
    send: (channel, ...args) => contents.send(channel, ...args),
    answer: async () => void (await contents.executeJavaScript('0')),
    passCursor: ({ x, y }) => contents.sendInputEvent({ type: 'mouseMove', x, y }),
    toggleDeveloperTools: () => contents.toggleDevTools(),
    throwError: (message) =>
      void contents.executeJavaScript(`setTimeout(() => { throw new Error(${JSON.stringify(message)}); }); undefined;`),
    inspect: ({ x, y }) => contents.inspectElement(x, y),
    on(name, listener) {
      if (name !== 'new-window-refused') return translate(contents, name, listener);
      const tell: PageEvents['new-window-refused'] = (address) => (listener as typeof tell)(address);
      refusalListeners.add(tell);
      return () => void refusalListeners.delete(tell);
    },
  };
}

type NativeEvents = Omit<PageEvents, 'new-window-refused'>;

function translate<Name extends keyof NativeEvents>(contents: WebContents, name: Name, listener: NativeEvents[Name]) {
  const translators: { [Event in keyof NativeEvents]: (tell: NativeEvents[Event]) => () => void } = {
    'load-started': (tell) => subscribe(contents, 'did-start-loading', () => tell()),
    'document-ready': (tell) => subscribe(contents, 'dom-ready', () => tell()),
    'load-finished': (tell) => subscribe(contents, 'did-finish-load', () => tell()),
    'load-failed': (tell) =>
      subscribe(
        contents,
        'did-fail-load',
        (_event: unknown, code: number, description: string, address: string, isMainFrame: boolean) =>
          tell({ code, description, address, isMainFrame }),
      ),
    'load-stopped': (tell) => subscribe(contents, 'did-stop-loading', () => tell()),
    'navigation-started': (tell) =>
      subscribe(
        contents,
        'did-start-navigation',
        (details: { url: string; isMainFrame: boolean; isSameDocument: boolean }) => {
          if (details.isMainFrame && !details.isSameDocument) tell(details.url);
        },
      ),
    'will-navigate': (tell) => {
      const ask = (details: { url: string; isMainFrame: boolean; preventDefault(): void }) => {
        if (details.isMainFrame) tell(details, details.url);
      };
      const stops = [subscribe(contents, 'will-navigate', ask), subscribe(contents, 'will-redirect', ask)];
      return () => {
        for (const stop of stops) stop();
      };
    },
    'will-navigate-frame': (tell) =>
      subscribe(
        contents,
        'will-frame-navigate',
        (details: { url: string; isMainFrame: boolean; preventDefault(): void }) => {
          if (!details.isMainFrame) tell(details, details.url);
        },
      ),
    'will-embed-view': (tell) =>
      subscribe(contents, 'will-attach-webview', (event: { preventDefault(): void }) => tell(event)),
    'key-down': (tell) =>
      subscribe(
        contents,
        'before-input-event',
        (event: { preventDefault(): void }, { type, key, isAutoRepeat, isComposing }: Input) => {
          if (type === 'keyDown' && !isComposing) tell(event, { key, isRepeat: isAutoRepeat });
        },
      ),
    'context-menu': (tell) =>
      subscribe(contents, 'context-menu', (_event: unknown, at: { x: number; y: number }) =>
        tell({ x: at.x, y: at.y }),
      ),
    gone: (tell) =>
      subscribe(contents, 'render-process-gone', (_event: unknown, details: ProcessGone) => tell(details)),
    destroyed: (tell) => subscribe(contents, 'destroyed', () => tell()),
  };
  return translators[name](listener);
}
