import type { BedsideLayout } from '../bedsidePrefs';

/** Keys of their texts. */
export const layoutNames = {
  l1: 'L1 左右',
  l2: 'L2 居中',
  l3: 'L3 铺满',
} as const satisfies Readonly<Record<BedsideLayout, string>>;
