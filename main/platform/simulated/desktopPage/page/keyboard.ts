import type { PageHost } from '../pageContract';

const holdsFrame = (node: Node): boolean =>
  node instanceof Element && (node.tagName === 'IFRAME' || node.querySelector('iframe') !== null);

/** Keys go to the main process first where it asks for them, then to the page, then to the menus. */
export function watchKeyboard(host: PageHost): () => void {
  let lastActive: Element | null = null;
  addEventListener('focusin', ({ target }) => {
    if (target instanceof Element) lastActive = target;
  });
  addEventListener('focus', () => host.keyboardMoved());
  addEventListener('blur', () => host.keyboardMoved());
  // A frame that goes may take the keyboard with it, and no event tells of that.
  new MutationObserver((changes) => {
    if (changes.some(({ removedNodes }) => [...removedNodes].some(holdsFrame))) host.keyboardLost();
  }).observe(document, { childList: true, subtree: true });
  addEventListener(
    'keydown',
    (event) => {
      if (!event.isTrusted || event.isComposing || host.mayHaveKey(event.key, event.repeat)) return;
      event.preventDefault();
      event.stopImmediatePropagation();
    },
    true,
  );
  addEventListener('keydown', (event) => {
    if (!event.defaultPrevented && host.tryShortcut(event)) event.preventDefault();
  });
  return () => {
    // Leaving a frame clears its active element; a window remembers where the cursor was.
    const isCleared = document.activeElement === null || document.activeElement === document.body;
    if (isCleared && lastActive instanceof HTMLElement && lastActive.isConnected) {
      lastActive.focus({ preventScroll: true });
    }
  };
}
