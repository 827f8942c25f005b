import * as v from 'valibot';
import { listOf, readRecord, spare } from '../../shared/records';
import { feedGet, readAnswer } from '../app/api/contentCalls';
import { readSharedText, writeSharedText } from '../app/sharedText';
import type { DynamicBackgroundFile, DynamicBackgroundItem } from './dynamicBackgroundItem';

const URL = '/api/v1/dynamic-backgrounds';
const STORED_COPY = 'brisquel.dynamic-backgrounds.pc.v1';

const File = v.object({
  path: v.string(),
  previewBackground: spare(v.picklist(['light', 'dark'])),
  thumbnailFile: spare(v.object({ path: v.string() })),
} satisfies Record<keyof DynamicBackgroundFile, v.GenericSchema>);

const Item = v.object({
  id: spare(v.string(), ''),
  animationId: v.pipe(v.string(), v.nonEmpty()),
  name: spare(v.string(), ''),
  apiVersion: v.literal(1),
  revision: v.pipe(v.number(), v.integer(), v.minValue(1)),
  defaultParams: spare(v.record(v.string(), v.unknown()), {}),
  isDefault: spare(v.boolean(), false),
  sha256: v.string(),
  resourceType: spare(v.picklist(['script', 'video']), 'script'),
  file: File,
  category: spare(v.string()),
  createdAt: spare(v.string()),
  controls: v.optional(v.unknown()),
} satisfies Record<keyof DynamicBackgroundItem, v.GenericSchema>);

const Catalog = v.object({ items: listOf(Item), hasNextPage: spare(v.boolean(), false) });

export interface DynamicBackgroundCatalog {
  readonly items: readonly DynamicBackgroundItem[];
  readonly hasNextPage: boolean;
}

/** The first of those with one identity holds. */
export function withoutRepeats(items: readonly DynamicBackgroundItem[]): readonly DynamicBackgroundItem[] {
  const byId = new Map<string, DynamicBackgroundItem>();
  for (const item of items) if (!byId.has(item.animationId)) byId.set(item.animationId, item);
  return [...byId.values()];
}

interface Page {
  /** From 1. */
  readonly page: number;
  readonly limit: number;
}

async function fetchCatalog(
  page?: Page,
): Promise<{ readonly catalog: DynamicBackgroundCatalog; readonly data: unknown }> {
  const data = await feedGet(URL, v.unknown(), { params: { platform: 'pc', apiVersion: 1, ...page } });
  if (!data) throw new Error('动态背景列表为空');
  const { items, hasNextPage } = readAnswer(URL, Catalog, data);
  return { catalog: { items: withoutRepeats(items), hasNextPage }, data };
}

/** The server's list for desktops, or one page of it. */
export const fetchPcDynamicBackgrounds = async (page?: Page): Promise<DynamicBackgroundCatalog> =>
  (await fetchCatalog(page)).catalog;

/** What all windows fall back on; null when there is nothing sound. */
export function cachedCatalog(): DynamicBackgroundCatalog | null {
  try {
    const { items, hasNextPage } = readRecord(Catalog, JSON.parse(readSharedText(STORED_COPY) ?? ''), () => {});
    return { items: withoutRepeats(items), hasNextPage };
  } catch {
    return null;
  }
}

/** The server's list, or the last one that could be read. */
export async function loadPcDynamicBackgroundCatalog(): Promise<DynamicBackgroundCatalog> {
  try {
    const { catalog, data } = await fetchCatalog();
    writeSharedText(STORED_COPY, JSON.stringify(data));
    return catalog;
  } catch (error) {
    const stored = cachedCatalog();
    if (stored) return stored;
    throw error;
  }
}
