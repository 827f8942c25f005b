import { U } from '../core';

const ARROW = `<svg width="26" height="32" viewBox="0 0 26 32" aria-hidden="true">
  <path d="M3 2v23.4l5.9-5.3 3.9 9 4.5-2-3.8-8.8h8.1z"/></svg>`;

/** What scenes have in common. */
export const KIT = {
  /** The mouse pointer. Its tip lies 3 px to the right of its corner and 2 px below. */
  cursor: (parent: HTMLElement): HTMLElement => U.el('div', 'kit-cursor', parent, ARROW),
};
