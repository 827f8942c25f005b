import { createContext } from 'react';

/** Decides whether a clock that is being placed on the desktop plays its opening animation. */
export interface DeskIntro {
  /** True until the placement has decided. */
  readonly pending: boolean;
  readonly reason: string;
  /** Takes whether the plugin has an opening animation, and what to call with the decision. */
  manifest(isSupported: boolean, begin: (intro: boolean) => void): void;
  settle(): void;
  cancel(reason: string): void;
}

/** The picture over a clock whose opening animation waits. */
export type IntroCover = 'none' | 'waiting' | 'revealed';

export interface DeskIntroSetting {
  readonly clock: DeskIntro | null;
  readonly introCover: IntroCover;
  readonly setIntroCover?: (cover: IntroCover) => void;
}

export const DeskIntroContext = createContext<DeskIntroSetting>({ clock: null, introCover: 'none' });
