import type { DynamicBackgroundItem } from './dynamicBackgroundItem';

const COLOR = /^#(?:[\da-f]{3}|[\da-f]{6})$/i;

/** The colours with which a background is drawn, from one corner to the other; null for one that names none. */
export function colorGround({ defaultParams }: DynamicBackgroundItem): string | null {
  const colors = Object.values(defaultParams)
    .flat()
    .filter((value) => typeof value === 'string' && COLOR.test(value));
  // The first one is mostly that of the ground, and a gradient needs two.
  return colors.length > 0 ? `linear-gradient(135deg, ${[colors[0], ...colors].join(', ')})` : null;
}
