import { U } from '../../core';

const SCREEN_WIDTH = 768;

export interface MacScreen {
  readonly screen: HTMLElement;
  /** Holds a whole desktop at its own size. */
  readonly stage: HTMLElement;
}

export const BCK = {
  /** A Mac screen below the page's title, showing a desktop of `width` × `height`. */
  macScreen(art: HTMLElement, width = 1136, height = 710, className = ''): MacScreen {
    const screen = U.el('div', `mac-screen ${className}`.trim(), art);
    const stage = U.el('div', 'mac-stage', screen);
    Object.assign(stage.style, {
      width: `${width}px`,
      height: `${height}px`,
      transform: `scale(${SCREEN_WIDTH / width})`,
    });
    return { screen, stage };
  },

  /** The story is told in Chinese. */
  zh: (): boolean => U.P.lang !== 'en',
};
