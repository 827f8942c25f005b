import type { DynamicBackgroundItem } from './dynamicBackgroundItem';

/** A background that can be played. A video's blob address belongs to whoever had it loaded. */
export type LoadedDynamicBackground = { readonly item: DynamicBackgroundItem } & (
  | { readonly resourceType: 'script'; readonly source: string }
  | { readonly resourceType: 'video'; readonly url: string }
);

export async function loadDynamicBackgroundResource(_item: DynamicBackgroundItem): Promise<LoadedDynamicBackground> {
  throw new Error('not built');
}

export function releaseDynamicBackgroundResource(_loaded: LoadedDynamicBackground | null): void {
  throw new Error('not built');
}
