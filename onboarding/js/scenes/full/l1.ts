import { type LiveClock, liveClock } from '../../../lib/liveClock';
import { U } from '../../core';
import { SIDECARDS } from '../../side/side-editorial-date';
import { BCK } from '../bc/bckit';
import { FULL as known } from './bar';

/** In the order in which they change; the side card wears their accents. */
const WORLDS = [
  { id: 'claySleighDigitalClock', accent: '#d8463c' },
  { id: 'pixelCupNudgeCatClock', accent: '#e85a7d' },
  { id: 'croco-jazz', accent: '#2f9a7a' },
  { id: 'bookOwlClock', accent: '#e2573f' },
] as const;

const SCREEN = { width: 1440, height: 900 };
/** The canvas that bedside layouts are drawn on, and how much the screen enlarges it. */
const CANVAS = { width: 852, height: 393 };
const SCALE = Math.min(SCREEN.width / CANVAS.width, SCREEN.height / CANVAS.height);
const NDOT = 9;
/** Milliseconds between the clocks' first pictures: drawn at once, they would hold up the page's arrival. */
const HEADWAY = 220;

export interface FullScreenLook {
  /** How far below its place each clock stands, in units of the canvas; null for one that isn't there. */
  readonly y: readonly (number | null)[];
  readonly cur: number;
  readonly dotOp: number;
  readonly barK: number;
  readonly fade: number;
}

/** The first of the story's side cards, until the page is left; nothing where it is missing. */
function mountCard(half: HTMLElement) {
  const params = { locale: BCK.zh() ? 'zh-Hans' : 'en', dg: false };
  const card = SIDECARDS?.['side-editorial-date']?.animation.mount(half, { ...params, accent: WORLDS[0].accent });
  half.closest('.layer')?.addEventListener('story-dispose', () => card?.dispose(), { once: true });
  return (accent: string) => card?.update({ ...params, accent });
}

function build(parent: HTMLElement) {
  const root = U.el('div', 'bedside', parent);
  const canvas = U.el('div', 'bedside-canvas', root);
  const left = U.el('div', 'bedside-clocks', canvas);
  const clocks = WORLDS.map(({ id }, index): { readonly frame: HTMLElement; readonly clock: LiveClock } => {
    const frame = U.el('div', 'bedside-clock', left);
    return { frame, clock: liveClock(frame, id, 'live', (index + 1) * HEADWAY) };
  });
  const colourCard = mountCard(U.el('div', 'bedside-card', canvas));
  const dots = U.el('div', 'bedside-dots', canvas, '<i></i>'.repeat(NDOT));
  root.insertAdjacentHTML('beforeend', known.barHtml);
  const bar = root.querySelector<HTMLElement>('.bedside-bar');
  let shown = -1;

  return {
    root,
    n: WORLDS.length,
    /** The screen's height in units of the canvas. */
    D: SCREEN.height / SCALE,
    /** The side of the clocks, in pixels of the screen. */
    leftHalf: (x: number): boolean => x < (CANVAS.width / 2) * SCALE,

    render({ y, cur, dotOp, barK, fade }: FullScreenLook): void {
      canvas.style.opacity = String(fade);
      for (const [index, { frame, clock }] of clocks.entries()) {
        const offset = y[index] ?? null;
        frame.style.visibility = offset === null ? 'hidden' : '';
        if (offset !== null) frame.style.transform = `translate3d(0, ${offset}px, 0)`;
        clock.rest(offset === null || fade === 0);
      }
      dots.style.opacity = String(dotOp);
      if (bar) {
        bar.style.opacity = String(barK);
        bar.style.transform = `translate(-50%, ${U.P.reduce ? 0 : (1 - barK) * 8}px)`;
      }
      if (cur === shown) return;
      shown = cur;
      for (const [index, dot] of [...dots.children].entries()) dot.classList.toggle('is-lit', index === cur);
      const { accent } = WORLDS[cur] ?? WORLDS[0];
      try {
        colourCard(accent);
      } catch {
        // It keeps its last look.
      }
    },
  };
}

export const FULL = { ...known, l1: { build } };
