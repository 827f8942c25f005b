export interface SideCardSeed {
  /** The id of a built-in card puts this one in its place. */
  readonly sourceId: string;
  /** In Simplified Chinese. */
  readonly name: string;
  readonly nameEn: string;
  /** Name of the plugin beside this file. */
  readonly plugin: string;
}

export const sideCards: readonly SideCardSeed[] = [
  { sourceId: 'side-day-arc', name: '一日弧线', nameEn: 'Day arc', plugin: 'dayArc' },
  { sourceId: 'side-moon-tonight', name: '今晚的月亮', nameEn: 'Moon tonight', plugin: 'moonTonight' },
];
