import type { PlacementSkip } from '../../../shared/channels';

/** Nothing that a page says is a known reason yet. */
export const readSkip = (_value: unknown): PlacementSkip | undefined => undefined;

/** One line for the log, whatever was thrown. */
export const errorDetail = (error: unknown): string =>
  (error instanceof Error ? error.message : String(error)).replace(/[\r\n]+/g, ' ').slice(0, 500);
