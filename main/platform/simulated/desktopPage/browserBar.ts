/*
 * Turns a window body into a browser: the bar is filled once, and each `show` writes the address
 * and, where the page has changed, swaps the content below. A view with a source becomes a
 * sandboxed frame, one without becomes a card with a link. What the framed page says comes back
 * through `hear`, which passes presses and new addresses to the hooks.
 */
import './browserBar.css';
import type { BrowserView } from '../wire/desktopView';
import { button, drawing, element } from './element';
import type { OutsideMessage } from './pageContract';
import type { WindowBody } from './windowElement';

export interface BrowserBar {
  show(view: BrowserView): void;
  /** A page on the desktop speaks, perhaps this one. */
  hear(source: MessageEventSource | null, message: OutsideMessage['brisquelPage']): void;
}

export interface BrowserHooks {
  readonly press: () => void;
  readonly close: () => void;
  readonly follow: (address: string) => void;
}

const GLOBE = `<svg viewBox="0 0 16 16" aria-hidden="true"><g fill="none" stroke="currentColor" stroke-width="1.2">
  <circle cx="8" cy="8" r="6.4"/><ellipse cx="8" cy="8" rx="2.8" ry="6.4"/><path d="M1.6 8h12.8"/></g></svg>`;
const CROSS =
  '<svg viewBox="0 0 10 10" aria-hidden="true"><path d="M1 1l8 8M9 1L1 9" fill="none" stroke="currentColor"/></svg>';

/** The system browser: one page, its address, and a way back to the desktop. */
export function createBrowserBar(body: WindowBody, hooks: BrowserHooks): BrowserBar {
  const address = element('span', 'browser-address');
  const shown = { source: null as string | null, address: '' };
  body.root.classList.add('browser');
  body.bar.replaceChildren(
    element('div', 'browser-field', drawing(GLOBE, 'browser-globe'), address),
    button('browser-close', 'Close', hooks.close, drawing(CROSS, 'browser-cross')),
  );

  const show = (view: BrowserView) => {
    const { host, pathname, search } = new URL(view.address);
    // A lone `/` is left out: path `/` with search `?q=1` reads `?q=1` after the host, while
    // `/docs` stays.
    address.replaceChildren(element('strong', '', host), `${pathname === '/' ? '' : pathname}${search}`);
    // A new frame would load the page again and lose its state, so the same source and address
    // keep the old one. Emptied content is drawn again regardless.
    if (shown.source === view.source && shown.address === view.address && body.content.hasChildNodes()) return;
    Object.assign(shown, { source: view.source, address: view.address });
    if (view.source === null) {
      body.content.replaceChildren(elsewhere(view.address));
      return;
    }
    const frame = element('iframe', 'page-frame');
    frame.setAttribute('sandbox', 'allow-scripts allow-same-origin allow-forms');
    frame.src = view.source;
    body.content.replaceChildren(frame);
  };
  return {
    show,
    hear(source, message) {
      // Without a frame the right side is undefined, which equals no source, not even null, so the
      // message is dropped.
      if (source !== body.content.querySelector('iframe')?.contentWindow) return;
      // Other kinds, such as `step` and `key pressed`, have no effect here.
      if (message.kind === 'pressed') hooks.press();
      else if (message.kind === 'navigate' || message.kind === 'new window') hooks.follow(message.address);
    },
  };
}

/** Pages on the web mostly refuse to be shown inside another. */
function elsewhere(address: string): HTMLElement {
  const link = element('a', 'loud-button', 'Open in a new tab');
  link.href = address;
  link.target = '_blank';
  link.rel = 'noopener noreferrer';
  return element(
    'div',
    'elsewhere',
    drawing(GLOBE, 'elsewhere-globe'),
    element('h2', '', new URL(address).host),
    element('p', '', 'Brisquel opened this page in the system browser. It can’t be shown inside the desktop.'),
    link,
  );
}
