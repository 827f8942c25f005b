import { U } from './core';

const DESIGN = { width: 1280, height: 800 };
/** Pixels of the window that a finger or the mouse has to cross. */
const SWIPE = 50;

const host = new URLSearchParams(location.search).get('host');

/** Where the story is shown, and what it tells there. */
export const HOST = {
  host,
  /** It fits itself to its frame and reports to whoever shows it. */
  app: true,

  emit(type: 'step' | 'ready' | 'skip' | 'finish', fields: { readonly step: number; readonly total: number }): void {
    if (host !== 'pc' || window.parent === window) return;
    const { ab, lang, dev } = U.P;
    window.parent.postMessage({ source: 'bq-onboarding', type, ab, lang, dev, ...fields }, '*');
  },

  /** Keeps the design as large as the element around it allows, and in its middle. */
  fit(shell: HTMLElement): void {
    const around = shell.parentElement;
    if (!around) return;
    const place = (): void => {
      const { clientWidth: width, clientHeight: height } = around;
      if (width === 0 || height === 0) return;
      const scale = Math.min(width / DESIGN.width, height / DESIGN.height);
      shell.style.left = `${(width - DESIGN.width * scale) / 2}px`;
      shell.style.top = `${(height - DESIGN.height * scale) / 2}px`;
      shell.style.transform = `scale(${scale})`;
      // However small the window is, nobody needs a glass to read.
      shell.style.setProperty('--pixel', `${1 / scale}px`);
    };
    document.body.classList.add('app');
    addEventListener('resize', place);
    new ResizeObserver(place).observe(around);
    place();
  },

  /** Calls `move` when somebody drags the page aside. */
  swipes(device: HTMLElement, move: (by: 1 | -1) => void): void {
    let start: { readonly id: number; readonly x: number } | null = null;
    device.addEventListener('pointerdown', (event) => {
      if (!event.isPrimary || (event.target instanceof Element && event.target.closest('button, .desk-divider')))
        return;
      start = { id: event.pointerId, x: event.clientX };
    });
    // It may end beside the device, in the margins.
    addEventListener('pointercancel', ({ pointerId }) => {
      if (pointerId === start?.id) start = null;
    });
    addEventListener('pointerup', ({ pointerId, clientX }) => {
      if (pointerId !== start?.id) return;
      const across = clientX - start.x;
      start = null;
      if (Math.abs(across) > SWIPE) move(across < 0 ? 1 : -1);
    });
  },
};
