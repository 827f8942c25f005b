/*
 * Maps the content server's routes to typed calls. Public reads go through `feedGet`, reads of the
 * account through `accountGet` and changes through `feedSend`; the last two reject with 401 before
 * anything is sent when there is no token. Reads pass a schema along, and an answer that doesn't
 * fit it rejects like a failed request with status 502. Changes resolve with whatever data the
 * server sent, unchecked.
 */
import * as v from 'valibot';
import type { WorldCardRecord } from '../../../shared/channels';
import { listOf, listOrNone, someOf, spare } from '../../../shared/records';
import type { RequestOptions } from '../http/requestOptions';
import { accountGet, feedGet, feedSend } from './contentCalls';
import { FlowPage, TodayFeed } from './todayFeed';
import { EmojiPackDetail, toWorldCard, WorldItem } from './worldCard';

export { toWorldCard };

const ROOT = '/api/v1';
const WORLDS = `${ROOT}/emoji-packs`;
const SHELF = `${ROOT}/clock-favorites`;

/** The calendar day where the user is. */
export function localDate(date: Date = new Date()): string {
  // The parts are read in local time because `toISOString` would give the UTC day. `getMonth`
  // counts from 0, so March is 2 and becomes "03".
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}

export interface TodayOptions extends RequestOptions {
  readonly date?: string;
  readonly market?: string;
}

/**
 * A missing date becomes the user's own day, while a missing or empty market is left out of the
 * query altogether.
 */
export function feedParams({ date, market }: TodayOptions = {}): Readonly<Record<string, string>> {
  return { date: date ?? localDate(), ...(market && { market }) };
}

export function getToday(options: TodayOptions = {}): Promise<TodayFeed> {
  // Date and market are taken out so that only real request options are spread into the request.
  // `params` follows the spread and so replaces any that the caller passed.
  const { date, market, ...request } = options;
  return feedGet(`${ROOT}/today`, TodayFeed, { ...request, params: feedParams({ date, market }) });
}

export function getFlow(page = 1, options: Omit<TodayOptions, 'date'> = {}): Promise<FlowPage> {
  const { market, ...request } = options;
  return feedGet(`${ROOT}/today/flow`, FlowPage, { ...request, params: { page, ...(market && { market }) } });
}

/**
 * The schema and the type below share one name: TypeScript keeps values and types apart, so
 * importers get both.
 */
const TwistPoolEntry = v.object({
  world: WorldItem,
  /** Not above 0: never drawn. */
  weight: v.number(),
});
export type TwistPoolEntry = Readonly<v.InferOutput<typeof TwistPoolEntry>>;

export const getTwistPool = (): Promise<readonly TwistPoolEntry[]> =>
  feedGet(`${ROOT}/today/twist-pool`, listOf(TwistPoolEntry));

/**
 * Both lists fall back to an empty one, so callers can loop over them at once; `floatCount` has no
 * fallback and may be undefined.
 */
const StagePicks = someOf({
  floatCount: spare(v.number()),
  floatCandidates: spare(listOf(WorldItem), []),
  wall: spare(listOf(WorldItem), []),
});
export type StagePicks = Readonly<v.InferOutput<typeof StagePicks>>;

export const getStagePicks = (): Promise<StagePicks> => feedGet(`${ROOT}/today/stage-picks`, StagePicks);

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

const WorldPage = someOf({
  data: listOrNone(WorldItem),
  total: spare(v.nullable(v.number()), null),
  hasNextPage: spare(v.boolean(), false),
});

export interface WorldListPage {
  readonly data: readonly WorldCardRecord[];
  readonly total: number | null;
  readonly hasNextPage: boolean;
}

/**
 * Ids travel as one text: [3, 8] is sent as "3,8". An empty list sends no filter at all, so the
 * answer is then the ordinary list and not an empty page.
 */
export async function getWorlds({ productIds = [], ...query }: WorldListQuery = {}): Promise<WorldListPage> {
  const params = { ...query, ...(productIds.length > 0 && { productIds: productIds.join(',') }) };
  const page = await feedGet(WORLDS, WorldPage, { params });
  return { ...page, data: page.data.map(toWorldCard) };
}

/**
 * Names only `total`, as valibot's `object` ignores other keys; an odd world in `data` therefore
 * can't spoil the count.
 */
const Counted = v.object({ total: spare(v.nullable(v.number()), null) });

/** How many worlds there are, whatever has become of the first one. */
export async function getWorldCount(): Promise<number | null> {
  const { total } = await feedGet(WORLDS, Counted, { params: { limit: 1 } });
  return total;
}

export interface WorldDetail {
  readonly card: WorldCardRecord;
  readonly detail: EmojiPackDetail;
}

/**
 * Needs a signed-in account, unlike the lists. The card is made from the same answer as the
 * detail, so the two agree and one request is enough.
 */
export async function getWorldDetail(id: number | string): Promise<WorldDetail> {
  const detail = await accountGet(`${WORLDS}/${id}/detail`, EmojiPackDetail);
  return { card: toWorldCard(detail), detail };
}

export const getSimilar = (id: number | string): Promise<readonly WorldItem[]> =>
  feedGet(`${WORLDS}/${id}/similar`, listOf(WorldItem));

export const getSearchSuggestions = (locale?: string): Promise<readonly string[]> =>
  feedGet(`${ROOT}/search/suggestions`, listOf(v.string()), { params: { ...(locale && { locale }) } });

/**
 * `v.unknown()` accepts any answer, so whoever uses this has to check its shape.
 */
export const getProductsMeta = (): Promise<unknown> => accountGet(`${WORLDS}/meta`, v.unknown());

/**
 * `id` is the clock's and `productId` the world's. A clock stays in the list with null when its
 * world isn't given.
 */
const ShelfPage = someOf({
  data: listOrNone(v.object({ id: v.number(), productId: spare(v.nullable(v.number()), null) })),
  hasNextPage: spare(v.boolean(), false),
});
export type ShelfPage = Readonly<v.InferOutput<typeof ShelfPage>>;

/**
 * Pages count from 1; `hasNextPage` tells whether to ask for another.
 */
export const getShelfClocks = (page = 1, limit = 20): Promise<ShelfPage> =>
  accountGet(SHELF, ShelfPage, { params: { page, limit } });

export const getShelfIds = (): Promise<readonly number[]> => accountGet(`${SHELF}/ids`, listOf(v.number()));

/**
 * Takes the id of a clock, not of the world it belongs to.
 */
export const putShelfClock = (clockId: number): Promise<unknown> => feedSend('put', `${SHELF}/${clockId}`);

export const deleteShelfClock = (clockId: number): Promise<unknown> => feedSend('delete', `${SHELF}/${clockId}`);

/** As it came: what the bedside understands of it, it reads for itself. */
export const getSideCards = (): Promise<unknown> => feedGet(`${ROOT}/side-cards`, v.unknown());

/**
 * Fits only an item with a numeric scale, so a clock whose scale is null counts as not scaled.
 */
const Scaled = v.object({ clockId: v.number(), settings: v.object({ bedside: v.object({ scale: v.number() }) }) });
/** Most clocks have other settings, or none. */
const ClockSettings = v.object({ items: v.array(v.unknown()) });

/** Of each clock that the account has scaled at the bedside. */
export async function getClockScales(): Promise<ReadonlyMap<number, number>> {
  const { items } = await accountGet(`${ROOT}/clock-settings`, ClockSettings);
  // Each item is tested by itself, so one that doesn't fit is skipped and the others survive.
  // `v.is` also narrows the type for the line below, where a clock listed twice would keep its
  // last scale.
  const scaled = items.filter((item) => v.is(Scaled, item));
  return new Map(scaled.map(({ clockId, settings }) => [clockId, settings.bedside.scale]));
}

/** Null returns the clock to its own size. */
export const patchClockScale = (clockId: number, scale: number | null): Promise<unknown> =>
  feedSend('patch', `${ROOT}/clock-settings/${clockId}`, { data: { bedside: { scale } } });

/** The caller signs out afterwards. */
export const deleteAccount = (): Promise<unknown> => feedSend('delete', `${ROOT}/auth/me`);
