/*
 * Ties each style of the filter bar to its label and to a test on a world, and derives the
 * StyleFilter type from the table's keys. Some rules also carry styles to ask the server for, and
 * test worlds against the same list here. Rules may overlap: a clay world that has no digits of
 * its own and isn't pixel is both analog and handmade.
 */
import type { WorldItem } from '../../app/api/worldCard';
import type { TextKey } from '../../app/languages/resources';

interface StyleRule {
  readonly label: TextKey;
  /** What the server is asked for; the other filters only narrow what has been read. */
  readonly asked?: readonly string[];
  readonly holds: (world: WorldItem) => boolean;
}

const PAPER_AND_CLAY = ['paper', 'clay'];
const NEON = ['neon'];

/**
 * One shared style is enough; null or missing styles give false.
 */
const hasStyle = (world: WorldItem, styles: readonly string[]): boolean =>
  styles.some((style) => world.styles?.includes(style));

/** In the order in which the bar shows them. */
export const STYLE_FILTERS = {
  all: { label: '全部', holds: () => true },
  analog: { label: '指针', holds: ({ ownDigits, isPixel }) => !ownDigits && !isPixel },
  digits: { label: '数字', holds: ({ ownDigits }) => Boolean(ownDigits) },
  pixel: { label: '像素', holds: ({ isPixel }) => isPixel === true },
  handmade: { label: '手作', asked: PAPER_AND_CLAY, holds: (world) => hasStyle(world, PAPER_AND_CLAY) },
  glow: { label: '发光', asked: NEON, holds: (world) => hasStyle(world, NEON) },
} as const satisfies Readonly<Record<string, StyleRule>>;

export type StyleFilter = keyof typeof STYLE_FILTERS;

export const styleRule = (style: StyleFilter): StyleRule => STYLE_FILTERS[style];

/**
 * Only own keys count, so a string like "toString" is turned down.
 */
export const isStyleFilter = (value: unknown): value is StyleFilter =>
  typeof value === 'string' && Object.hasOwn(STYLE_FILTERS, value);
