import type { LoadStep } from '../wire/protocol';
import { createConnector } from './page/bridgeConnector';
import { reportNewWindows } from './page/newWindows';
import { installPreferences } from './page/preferences';
import type { OutsideMessage, ToOutside } from './pageContract';

/**
 * Runs first in pages from outside the application. They lie on hosts of their own and reach the desktop
 * by window messages only; the desktop takes them for what their frame is.
 */
const tell = (message: OutsideMessage['brisquelPage']) =>
  window.parent.postMessage({ brisquelPage: message } satisfies OutsideMessage, '*');

if (window.parent !== window && window.parent === window.top) {
  const script = document.currentScript as HTMLScriptElement;
  const { system = '', dark, still, bridge } = script.dataset;
  const conditions = {
    isVisible: true,
    isDark: dark !== undefined,
    hasReducedMotion: still !== undefined,
    clockOffset: 0,
  };
  installPreferences(() => conditions);
  const ends = createConnector(system, tell, () => {
    throw new Error('A page from outside has no blocking messages.');
  });
  // Only a page with a bridge script takes it, and then it is gone.
  if (bridge !== undefined) globalThis.bridgeConnector = ends.connector;

  addEventListener('message', (event: MessageEvent<ToOutside>) => {
    if (event.source !== window.parent) return;
    const { data } = event;
    if (data.kind === 'message') ends.receive(data.channel, data.args);
    else if (data.kind === 'answer') ends.settle(data.call, data.value, data.failure);
  });

  // The desktop knows which load this is.
  const step = (name: LoadStep) => tell({ kind: 'step', step: name, load: 0 });
  reportNewWindows((address) => tell({ kind: 'new window', address }));
  navigation.addEventListener('navigate', (event) => {
    const { url } = event.destination;
    if (event.downloadRequest !== null || event.hashChange || !event.cancelable) return;
    const staysOnHost = new URL(url).origin === location.origin;
    if (staysOnHost && bridge === undefined) return;
    event.preventDefault();
    tell({ kind: 'navigate', address: url });
  });
  addEventListener('pointerdown', () => tell({ kind: 'pressed' }), true);
  addEventListener('keydown', ({ key, repeat }) => tell({ kind: 'key pressed', key, isRepeat: repeat }), true);
  addEventListener('DOMContentLoaded', () => {
    step('ready');
    requestAnimationFrame(() => setTimeout(step, 0, 'drawn'));
  });
  addEventListener('load', () => step('finished'));
}
