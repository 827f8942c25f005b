import type { DynamicBackgroundItem } from './dynamicBackgroundItem';

/** The source of a plain colour's script; null for any other background. */
export const getBuiltinBackgroundSource = (_item: DynamicBackgroundItem): string | null => {
  throw new Error('not built');
};
