import { playFilm } from '../lib/playFilm';
import type { StoryMedia } from './alpha';
import { BBOX, type Box } from './data';

/** Moves between 0 and 1. */
const E = {
  outQuint: (k: number): number => 1 - (1 - k) ** 5,
  outCubic: (k: number): number => 1 - (1 - k) ** 3,
  inCubic: (k: number): number => k ** 3,
  inOut: (k: number): number => (k < 0.5 ? 4 * k ** 3 : 1 - (2 - 2 * k) ** 3 / 2),
  /** Goes a little too far and comes back. */
  outBack(k: number): number {
    const c = 1.70158 * 0.6;
    return 1 + (c + 1) * (k - 1) ** 3 + c * (k - 1) ** 2;
  },
};

const query = new URLSearchParams(location.search);

/** How this page was opened. */
const P = {
  /** The design of 1280 × 800 pixels. */
  dev: 'desk',
  lang: query.get('lang') === 'zh' ? 'zh' : 'en',
  ab: 'a',
  reduce: matchMedia('(prefers-reduced-motion: reduce)').matches,
} as const;

const clamp = (x: number, a = 0, b = 1): number => Math.min(b, Math.max(a, x));
const lerp = (a: number, b: number, k: number): number => a + (b - a) * k;

const place = (node: HTMLElement, x: number, y: number, extra = '', opacity = 1): void => {
  node.style.transform = `translate(${x}px, ${y}px) translate(-50%, -50%) ${extra}`;
  node.style.opacity = String(opacity);
};

function el<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  className = '',
  parent: Element | null = null,
  markup = '',
): HTMLElementTagNameMap[Tag] {
  const node = document.createElement(tag);
  if (className) node.className = className;
  if (markup) node.innerHTML = markup;
  parent?.append(node);
  return node;
}

/** A clock whose entrance begins when its scene says so. */
export interface IntroClock extends HTMLDivElement {
  /** Begins this many seconds into the entrance; scenes call it on every frame, and the first call counts. */
  play(seconds: number): void;
}

const WHOLE: Box = [0, 0, 1, 1];

/** A clock's box, its picture so large that what can be seen of it is `size` long; `part` is the film to begin with. */
function clockBox(id: string, part: 'clock' | 'intro', size: number, parent: Element | null, className: string) {
  const box = el('div', `clk ${className}`.trim(), parent);
  // Until its scene shows it, it loads nothing.
  box.style.cssText = `width: ${size}px; height: ${size}px; opacity: 0`;
  const [left, top, right, bottom] = BBOX[id] ?? WHOLE;
  const full = size / Math.max(right - left, bottom - top);
  const x = size / 2 - ((left + right) / 2) * full;
  const y = size / 2 - ((top + bottom) / 2) * full;
  const rectangle = `left: ${x}px; top: ${y}px; width: ${full}px; height: ${full}px`;
  const poster = el('img', 'clk-m', box);
  poster.alt = '';
  // A frame around nothing is worse than nothing.
  poster.addEventListener('error', () => poster.remove());
  poster.src = `assets/clocks/${id}/clock.webp`;
  poster.style.cssText = rectangle;
  return { box, video: U.vid(box, 'clk-m', `assets/clocks/${id}/${part}`, rectangle) };
}

/** What all of the story's scripts build on. */
export const U = {
  // The films' operations come with the next script.
  ...({} as StoryMedia),
  P,
  E,
  clamp,
  lerp,
  /** How far `t` has come from `a` to `b`. */
  seg: (t: number, a: number, b: number): number => clamp((t - a) / (b - a)),
  /** A point on the curve from `p0` over `c` to `p1`. */
  qb: (p0: number, c: number, p1: number, k: number): number => lerp(lerp(p0, c, k), lerp(c, p1, k), k),
  /** Floats up and down once in seven seconds. */
  bob: (T: number, phase: number, amp = 7): number => amp * Math.sin((T / 7 + phase) * 2 * Math.PI),

  el,
  /** Puts the middle of `node` at (`x`, `y`). */
  place,

  clock(id: string, size: number, parent: Element | null = null, className = ''): HTMLDivElement {
    const { box, video } = clockBox(id, 'clock', size, parent, className);
    video.loop = true;
    video.autoplay = true;
    playFilm(video);
    return box;
  },

  introClock(id: string, size: number, parent: Element | null = null, className = ''): IntroClock {
    const { box, video } = clockBox(id, 'intro', size, parent, className);
    video.addEventListener('ended', () => video.storyLoop(`assets/clocks/${id}/clock`));
    let hasBegun = false;
    return Object.assign(box, {
      play(seconds: number): void {
        if (hasBegun) return;
        hasBegun = true;
        U.playFrom(video, seconds);
      },
    });
  },

  safeGet(key: string): string | null {
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  },
};

export interface StoryScene {
  /** Seconds; its own time stands still from then on. */
  readonly dur: number;
  /** When the title begins to rise. */
  readonly textAt?: number;
  /** `art` holds the scene, `layer` the whole page; returns what draws it at its time `t` and the page's time `T`. */
  build(art: HTMLElement, layer: HTMLElement): (t: number, T: number) => void;
}

/** The scenes by the key of their page; each scene's script adds its own. */
export const SC: Record<string, StoryScene> = {};
