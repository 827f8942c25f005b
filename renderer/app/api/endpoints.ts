import type { WorldCardRecord } from '../../../shared/channels';
import type { RequestOptions } from '../http/requestOptions';
import { accountGet, feedGet, feedSend } from './contentCalls';
import { type EmojiPackDetail, toWorldCard, type WorldItem } from './worldCard';

export { toWorldCard };

const ROOT = '/api/v1';
const WORLDS = `${ROOT}/emoji-packs`;
const SHELF = `${ROOT}/clock-favorites`;

/** The calendar day where the user is. */
export function localDate(date: Date = new Date()): string {
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}

/** The day's feed; its views know its members. */
export type TodayFeed = Readonly<Record<string, unknown>>;

export interface TodayOptions extends RequestOptions {
  readonly date?: string;
  readonly market?: string;
}

export function feedParams({ date, market }: TodayOptions = {}): Readonly<Record<string, string>> {
  return { date: date ?? localDate(), ...(market && { market }) };
}

export function getToday<Feed = TodayFeed>(options: TodayOptions = {}): Promise<Feed> {
  const { date, market, ...request } = options;
  return feedGet(`${ROOT}/today`, { ...request, params: feedParams({ date, market }) });
}

export interface FlowPage {
  readonly chapters: readonly unknown[];
  readonly hasNextPage: boolean;
}

export function getFlow<Page = FlowPage>(page = 1, options: Omit<TodayOptions, 'date'> = {}): Promise<Page> {
  const { market, ...request } = options;
  return feedGet(`${ROOT}/today/flow`, { ...request, params: { page, ...(market && { market }) } });
}

export interface TwistPoolEntry {
  readonly world: WorldItem;
  /** Not above 0: never drawn. */
  readonly weight: number;
}

export const getTwistPool = (): Promise<readonly TwistPoolEntry[]> => feedGet(`${ROOT}/today/twist-pool`);

export interface StagePicks {
  readonly floatCount?: number;
  readonly floatCandidates: readonly WorldItem[];
  readonly wall: readonly WorldItem[];
}

export const getStagePicks = (): Promise<StagePicks> => feedGet(`${ROOT}/today/stage-picks`);

export interface WorldListQuery {
  readonly page?: number;
  readonly limit?: number;
  readonly sort?: 'recommended' | 'popularity' | 'newest';
  readonly clockType?: string;
  readonly series?: number;
  readonly styles?: readonly string[];
  readonly search?: string;
  /** Only these worlds. */
  readonly productIds?: readonly number[];
}

export interface WorldListPage {
  readonly data: readonly WorldCardRecord[];
  readonly total: number | null;
  readonly hasNextPage: boolean;
}

export async function getWorlds({ productIds = [], ...query }: WorldListQuery = {}): Promise<WorldListPage> {
  const params = { ...query, ...(productIds.length > 0 && { productIds: productIds.join(',') }) };
  const page = await feedGet<{ data?: readonly WorldItem[]; total?: unknown; hasNextPage?: unknown } | null>(WORLDS, {
    params,
  });
  return {
    data: (page?.data ?? []).map(toWorldCard),
    total: typeof page?.total === 'number' ? page.total : null,
    hasNextPage: Boolean(page?.hasNextPage),
  };
}

export interface WorldDetail {
  readonly card: WorldCardRecord;
  readonly detail: EmojiPackDetail;
}

export async function getWorldDetail(id: number | string): Promise<WorldDetail> {
  const detail = await accountGet<EmojiPackDetail>(`${WORLDS}/${id}/detail`);
  return { card: toWorldCard(detail), detail };
}

export const getSimilar = (id: number | string): Promise<readonly WorldItem[]> => feedGet(`${WORLDS}/${id}/similar`);

export const getSearchSuggestions = (locale?: string): Promise<readonly string[]> =>
  feedGet(`${ROOT}/search/suggestions`, { params: { ...(locale && { locale }) } });

export const getProductsMeta = (): Promise<unknown> => accountGet(`${WORLDS}/meta`);

export interface ShelfPage {
  readonly data: readonly { readonly id: number; readonly productId: number | null }[];
  readonly hasNextPage: boolean;
}

export const getShelfClocks = (page = 1, limit = 20): Promise<ShelfPage> =>
  accountGet(SHELF, { params: { page, limit } });

export const getShelfIds = (): Promise<readonly number[]> => accountGet(`${SHELF}/ids`);

export const putShelfClock = (clockId: number): Promise<unknown> => feedSend('put', `${SHELF}/${clockId}`);

export const deleteShelfClock = (clockId: number): Promise<unknown> => feedSend('delete', `${SHELF}/${clockId}`);

/** The caller signs out afterwards. */
export const deleteAccount = (): Promise<unknown> => feedSend('delete', `${ROOT}/auth/me`);
