import { membersOf } from '../../../../shared/membersOf';
import type { TextKey } from '../../../app/languages/resources';
import type { Direction } from '../navigation/direction';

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

/** The last step from one side card to another: the new one comes from that side. */
export interface SideCardMotion {
  readonly target: string;
  readonly from: string | null;
  readonly direction: Direction;
}

/** A card that comes with the program has a name in every language. */
interface OwnCard extends SideCard {
  readonly name: TextKey;
}

const builtIn = (sourceId: string, name: TextKey, nameEn: string): OwnCard => ({
  sourceId,
  name,
  nameEn,
  fileUrl: null,
  pluginHash: '',
  defaultParams: {},
});

/** Drawn by the page itself. */
export const bigTimeCard = builtIn('native-big-time', '大时间', 'Big time');

/** Plugins that come with the program. */
export const seeds: readonly OwnCard[] = [
  builtIn('side-month-grid', '月历', 'Month grid'),
  builtIn('side-dot-month', '点阵月', 'Dot month'),
  builtIn('side-editorial-date', '杂志排版', 'Editorial date'),
  builtIn('side-month-ring', '月环', 'Month ring'),
  builtIn('side-outline-calendar', '线框台历', 'Outline calendar'),
  builtIn('side-thin-time', '细体时间', 'Thin time'),
  builtIn('side-vertical-date', '竖排', 'Vertical date'),
  builtIn('side-week-strip', '周条', 'Week strip'),
  builtIn('side-year-progress', '年进度', 'Year progress'),
  builtIn('side-big-weekday', '大星期', 'Big weekday'),
];

const isWebAddress = (address: string): boolean => /^https?:$/.test(URL.parse(address)?.protocol ?? '');

const textOr = (value: unknown): string => (typeof value === 'string' ? value : '');

/** Null for an item whose plugin could be neither found nor checked. */
function cardOf(item: unknown): SideCard | null {
  const { sourceId, name, nameEn, fileUrl, pluginHash, defaultParams } = membersOf(item);
  if (typeof sourceId !== 'string' || sourceId === '') return null;
  if (typeof pluginHash !== 'string' || !/^[\da-f]{64}$/.test(pluginHash)) return null;
  if (typeof fileUrl !== 'string' || !isWebAddress(fileUrl)) return null;
  return {
    sourceId,
    name: textOr(name),
    nameEn: textOr(nameEn),
    fileUrl,
    pluginHash,
    defaultParams: Array.isArray(defaultParams) ? {} : membersOf(defaultParams),
  };
}

/** The server's cards among the built-in ones: one with a known id takes that card's place. */
export function parseCards(list: unknown): readonly SideCard[] {
  if (!Array.isArray(list)) throw new Error('Invalid side card list');
  const cards = new Map<string, SideCard>(seeds.map((card) => [card.sourceId, card]));
  for (const item of list) {
    const card = cardOf(item);
    // The big time can't be replaced.
    if (card && card.sourceId !== bigTimeCard.sourceId) cards.set(card.sourceId, card);
  }
  return [...cards.values()];
}

/** In the language's own words where the card has them. */
export const cardTitle = ({ name, nameEn }: SideCard, language: string): string =>
  language === 'zh-Hans' ? name : nameEn || name;
