import { box } from '../../deskPlace/copy';

const FADE_MS = 360;

/** The button that has placed the world fades away over the one that takes its place. Returns what ends that at once. */
export function fadePreviousButton(node: HTMLElement): (() => void) | undefined {
  const button = node.closest('.bq-route-layer')?.querySelector<HTMLElement>('[data-desk-place-button]');
  if (!button) return undefined;
  const old = button.cloneNode(true) as HTMLElement;
  old.inert = true;
  old.ariaHidden = 'true';
  old.removeAttribute('data-desk-place-button');
  Object.assign(old.style, { position: 'fixed', margin: '0', pointerEvents: 'none', zIndex: '10' });
  const { x, y, width, height } = button.getBoundingClientRect();
  // On a page that grows with the window, a pixel of its own is more than one of the window's.
  const zoom = button.currentCSSZoom ?? 1;
  box(old, { x: x / zoom, y: y / zoom, width: width / zoom, height: height / zoom });
  // Beside it, where the page's own sizes hold.
  button.after(old);
  const fade = old.animate([{ opacity: 1 }, { opacity: 0 }], { duration: FADE_MS, easing: 'ease-out' });
  const remove = () => old.remove();
  fade.onfinish = remove;
  return () => {
    fade.cancel();
    remove();
  };
}
