import { createContext } from 'react';

/** Of what is drawn over the background. */
export type Tone = 'light' | 'ink';

export interface FullscreenBackgroundItem {
  readonly animationId: string;
  readonly name: string;
  /** Fills the screen. */
  readonly color: string;
}

export interface FullscreenBackground {
  readonly items: readonly FullscreenBackgroundItem[];
  /** -1 when none is chosen: the layout then has its own. */
  readonly index: number;
  readonly chosen: boolean;
  readonly selectBackground: (position: number) => void;
  readonly clear: () => void;
}

const NONE: FullscreenBackground = { items: [], index: -1, chosen: false, selectBackground() {}, clear() {} };

/** What the user has put behind everything in full screen. */
export const FullscreenDynamicBackgroundContext = createContext(NONE);

export function useFullscreenDynamicBackground(_active: boolean): FullscreenBackground {
  return NONE;
}

/** Dark texts are read on a light ground. */
export const toneOver = (_background: FullscreenBackground): Tone => 'light';
