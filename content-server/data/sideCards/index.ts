import type { Wording } from '../world';

export interface SideCardSeed {
  /** The id of a built-in card puts this one in its place. */
  readonly sourceId: string;
  readonly name: Wording;
  /** Name of the plugin beside this file. */
  readonly plugin: string;
}

export const sideCards: readonly SideCardSeed[] = [
  { sourceId: 'side-thin-time', name: { en: 'Thin time', zh: '细体时间' }, plugin: 'thinTime' },
  { sourceId: 'side-moon-tonight', name: { en: 'Moon tonight', zh: '今晚的月亮' }, plugin: 'moonTonight' },
];
