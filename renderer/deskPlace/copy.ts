import type { Area } from '../../shared/rectangles';
import './copy.css';

/** The picture that lifts off a page and flies: its shadow, and on it the medium once that is there. */
export interface Copy {
  readonly clock: HTMLElement;
  readonly shadow: HTMLElement;
}

const HANDOVER_MS = 80;

export const easeOut = 'cubic-bezier(.2, .8, .2, 1)';

/** The shadow of a picture in the air. */
export const raisedShadow = { opacity: 0.9, transform: 'translateY(70px) scale(1.05)' };

export function box(element: HTMLElement, { x, y, width, height }: Area): void {
  Object.assign(element.style, { left: `${x}px`, top: `${y}px`, width: `${width}px`, height: `${height}px` });
}

export function createCopy(): Copy {
  const clock = document.createElement('div');
  clock.className = 'desk-placement-clock';
  clock.setAttribute('aria-hidden', 'true');
  const shadow = clock.appendChild(document.createElement('div'));
  shadow.className = 'desk-placement-shadow';
  return { clock, shadow };
}

/**
 * Where one window takes the picture over from another, both show it for a moment. Faded, its soft edges and shadow don't
 * flash by lying there twice.
 */
export const fade = (clock: HTMLElement, to: 'in' | 'out'): Promise<unknown> =>
  clock.animate([{ opacity: 0 }, { opacity: 1 }], {
    duration: HANDOVER_MS,
    direction: to === 'in' ? 'normal' : 'reverse',
    fill: 'forwards',
  }).finished;

/** Resolves once what was changed has been drawn. */
export const afterFrame = (): Promise<void> =>
  new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(() => resolve())));
