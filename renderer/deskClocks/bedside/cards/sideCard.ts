/** What stands beside the clock in "l1". */
export interface SideCard {
  readonly sourceId: string;
  /** In Chinese. */
  readonly name: string;
  readonly nameEn: string;
  /** Null for the cards that come with the program. */
  readonly fileUrl: string | null;
  /** SHA-256 of the plugin, in hexadecimal digits. */
  readonly pluginHash: string;
  readonly defaultParams: Readonly<Record<string, unknown>>;
}

export const BIG_TIME_ID = 'native-big-time';

/** Drawn by the page itself. */
export const bigTimeCard: SideCard = {
  sourceId: BIG_TIME_ID,
  name: '大时间',
  nameEn: 'Big time',
  fileUrl: null,
  pluginHash: '',
  defaultParams: {},
};
