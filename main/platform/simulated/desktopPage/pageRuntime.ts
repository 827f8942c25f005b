/*
 * Connects a page to the desktop in its parent window, then replaces the browser features that
 * would betray the frame. `attachPage` takes the page's controls and returns the host; without a
 * host, nothing is changed. From then on the page reports through `host.tell`, and the desktop
 * acts through the controls. The installed parts read the shared conditions through `current`, and
 * `apply` swaps these and wakes the parts concerned.
 */
import { createConnector } from './page/bridgeConnector';
import { edit } from './page/editing';
import { watchKeyboard } from './page/keyboard';
import { reportNewWindows } from './page/newWindows';
import { installOwnHistory } from './page/ownHistory';
import { installOwnSessionStorage } from './page/ownStorage';
import { createPassingPointer } from './page/passingPointer';
import { watchPointer } from './page/pointer';
import { installPreferences } from './page/preferences';
import { installPrivateSchemes } from './page/privateSchemes';
import { createWallClock } from './page/wallClock';
import type { PageConditions, PageControls, PageHost } from './pageContract';

/**
 * Runs first in every page of the application and makes its frame behave like a window's page.
 * Frames inside pages are left alone: the desktop knows only the frames it made.
 */
function start(): void {
  const attach = (() => {
    try {
      // A parent of another origin throws when its property is read; such a page counts as not
      // attached.
      return window.parent === window ? undefined : window.parent.attachPage;
    } catch {
      return undefined;
    }
  })();
  if (!attach) return;

  // The controls must be handed over before there is a host, but these functions need one. They
  // start out empty, and the controls look them up at each call, so the later assignments take
  // effect. Passing the variables themselves would fix the empty ones for good.
  let takeKeyboard = () => {};
  let conditions: PageConditions | null = null;
  let receive: PageControls['receive'] = () => {};
  let settle: PageControls['settle'] = () => {};
  let apply: PageControls['apply'] = () => {};
  const passPointer = createPassingPointer();
  const host = attach(window, {
    receive: (...message) => receive(...message),
    settle: (...answer) => settle(...answer),
    moveTo: (fragment) => location.assign(fragment),
    mayUnload() {
      // `BeforeUnloadEvent` has no constructor, so it is made the old way, as cancelable.
      const event = document.createEvent('BeforeUnloadEvent');
      event.initEvent('beforeunload', false, true);
      // False as soon as a handler cancels the event: the page wants to stay.
      return dispatchEvent(event);
    },
    edit: (command) => void edit(command),
    throwError(message) {
      // Thrown in a task of its own, the error reaches the page as an uncaught one and not the
      // caller of this control.
      setTimeout(() => {
        throw new Error(message);
      }, 0);
    },
    takeKeyboard: () => takeKeyboard(),
    pointerPassed: passPointer,
    apply: (next) => apply(next),
  });
  if (!host) return;

  conditions = host.conditions;
  // Handed out as a function, so that its users see each later change.
  const current = () => conditions ?? host.conditions;
  const setWallClock = createWallClock();
  setWallClock(current().clockOffset);
  installOwnHistory({
    moved: () => host.tell({ kind: 'moved', fragment: location.hash }),
    leaving: (address) => host.tell({ kind: 'navigate', address }),
  });
  installOwnSessionStorage(host.storage);
  installPrivateSchemes();
  reportNewWindows((address) => host.tell({ kind: 'new window', address }));
  window.close = () => host.tell({ kind: 'close' });
  const updatePreferences = installPreferences(current);
  watchPointer(host);
  takeKeyboard = watchKeyboard(host);
  placeOnDesktop(host);
  const updateVisibility = installVisibility(current);
  const updateColorScheme = followColorScheme(host);
  addEventListener('contextmenu', (event) => {
    // With Shift the browser's own menu helps the developer.
    if (event.defaultPrevented || event.shiftKey) return;
    event.preventDefault();
    host.tell({ kind: 'context menu', at: { x: event.clientX, y: event.clientY } });
  });

  apply = (next) => {
    const before = current();
    // Must be set before the updates below, which read it through `current`.
    conditions = next;
    setWallClock(next.clockOffset);
    if (before.isDark !== next.isDark || before.hasReducedMotion !== next.hasReducedMotion) {
      updatePreferences();
      // Comes second, as the computed scheme may depend on media rules that were just rewritten.
      updateColorScheme();
    }
    if (before.isVisible !== next.isVisible) updateVisibility();
  };

  if (host.hasBridge) {
    const ends = createConnector(host.system, host.tell, host.ask);
    // Both are in place before the bridge script is written, so that its first messages find the
    // connector.
    receive = ends.receive;
    settle = ends.settle;
    globalThis.bridgeConnector = ends.connector;
    // Written in place: the bridge must run before the page's own scripts and its content policy.
    document.write(`<script src="/.desktop/bridge/${host.page}.js"></script>`);
  }
  reportLoading(host);
}

function reportLoading(host: PageHost): void {
  // Each step carries the number of its load, which tells it from the steps of another load of the
  // same page.
  const { load } = host;
  addEventListener('DOMContentLoaded', () => {
    host.tell({ kind: 'step', step: 'ready', load });
    // The next task comes after the frame.
    requestAnimationFrame(() => setTimeout(() => host.tell({ kind: 'step', step: 'drawn', load })));
  });
  addEventListener('load', () => host.tell({ kind: 'step', step: 'finished', load }));
}

/** The page's window stands on the desktop, not on the machine's screen. */
function placeOnDesktop(host: PageHost): void {
  const read = (pick: (bounds: ReturnType<PageHost['windowBounds']>) => number) => ({
    configurable: true,
    // Asks for the bounds at each read, so a moved or resized window needs no update here.
    get: () => pick(host.windowBounds()),
  });
  Object.defineProperties(window, {
    screenX: read(({ x }) => x),
    screenLeft: read(({ x }) => x),
    screenY: read(({ y }) => y),
    screenTop: read(({ y }) => y),
    outerWidth: read(({ width }) => width),
    outerHeight: read(({ height }) => height),
  });
}

function installVisibility(conditions: () => PageConditions): () => void {
  const native = Object.getOwnPropertyDescriptor(Document.prototype, 'visibilityState');
  // Either is enough: the browser hides the whole tab, or the desktop hides this window.
  const isHidden = () => native?.get?.call(document) === 'hidden' || !conditions().isVisible;
  Object.defineProperties(document, {
    visibilityState: { configurable: true, get: () => (isHidden() ? 'hidden' : 'visible') },
    hidden: { configurable: true, get: isHidden },
  });
  // The browser knows nothing of the desktop's windows, so the event is sent by hand. The getters
  // already give the new answer by then.
  return () => document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
}

/** A frame is transparent only while its element and its page name the same colour scheme. */
function followColorScheme(host: PageHost): () => void {
  const update = () => {
    const { colorScheme } = getComputedStyle(document.documentElement);
    const meta = document.querySelector<HTMLMetaElement>('meta[name="color-scheme"]');
    // `normal` means that no style names a scheme; then the meta element decides, if there is one.
    host.setColorScheme(colorScheme === 'normal' && meta ? meta.content : colorScheme);
  };
  // A new class or style on the root element may change the scheme, and no event tells of that.
  new MutationObserver(update).observe(document.documentElement, { attributes: true });
  addEventListener('DOMContentLoaded', update);
  addEventListener('load', update, true);
  return update;
}

start();
