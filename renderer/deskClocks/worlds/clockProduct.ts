import { membersOf } from '../../../shared/membersOf';
import { type DisplayWorld, displayWorldOf } from './displayWorld';

/** What a clock window takes from a world's detail. */
export interface ClockProduct {
  readonly world: DisplayWorld;
  /** Null for a world without a clock. */
  readonly bundlePath: string | null;
}

/** Null for anything but the detail of a world. */
export function readClockProduct(detail: unknown): ClockProduct | null {
  const world = displayWorldOf(detail);
  const { path } = membersOf(membersOf(detail).bundle);
  return world && { world, bundlePath: typeof path === 'string' && path !== '' ? path : null };
}
