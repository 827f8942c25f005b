import type { DynamicBackgroundItem } from './dynamicBackgroundItem';

export interface DynamicBackgroundCatalog {
  readonly items: readonly DynamicBackgroundItem[];
  readonly hasNextPage: boolean;
}

/** The server's list, or the last one that could be read. */
export async function loadPcDynamicBackgroundCatalog(): Promise<DynamicBackgroundCatalog> {
  throw new Error('not built');
}
