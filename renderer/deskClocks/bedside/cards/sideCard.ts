import { membersOf } from '../../../../shared/membersOf';
import type { TextKey } from '../../../app/languages/resources';
import type { Direction } from '../navigation/direction';
import type { CardText } from '../room';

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
  readonly text: CardText;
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

const builtIn = (sourceId: string, name: TextKey, nameEn: string, textWidth: number): OwnCard => ({
  sourceId,
  name,
  nameEn,
  fileUrl: null,
  pluginHash: '',
  defaultParams: {},
  text: { left: 42, width: textWidth, height: 284 },
});

const TIME_TEXT: CardText = { left: 42, width: 258, height: 210 };
const DATE_TEXT: CardText = { left: 42, width: 296, height: 306 };

/** Drawn by the page itself. */
export const bigTimeCard: OwnCard = { ...builtIn('native-big-time', '大时间', 'Big time', 0), text: DATE_TEXT };

/** Where the card writes beside a clock with or without digits of its own. */
export const textOf = (card: SideCard, hasDigits: boolean): CardText =>
  card.sourceId === bigTimeCard.sourceId && !hasDigits ? TIME_TEXT : card.text;

/** Plugins that come with the program. */
export const seeds: readonly OwnCard[] = [
  builtIn('side-month-grid', '月历', 'Month grid', 286),
  builtIn('side-dot-month', '点阵月', 'Dot month', 200),
  builtIn('side-editorial-date', '杂志排版', 'Editorial date', 250),
  builtIn('side-month-ring', '月环', 'Month ring', 266),
  builtIn('side-outline-calendar', '线框台历', 'Outline calendar', 256),
  builtIn('side-thin-time', '细体时间', 'Thin time', 268),
  builtIn('side-vertical-date', '竖排', 'Vertical date', 174),
  builtIn('side-week-strip', '周条', 'Week strip', 240),
  builtIn('side-year-progress', '年进度', 'Year progress', 288),
  builtIn('side-big-weekday', '大星期', 'Big weekday', 308),
];

/** Where other cards write, as far as anybody knows. */
const FOREIGN_TEXT: CardText = { left: 36, width: 346, height: 345 };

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
    text: FOREIGN_TEXT,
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
