import { canFullscreen } from '../../../shared/clockTypes';

/** A clock or calendar from the pool, but not the one on show. */
export function pickOtherWorld<World extends { readonly id: number; readonly clockType?: string | null }>(
  pool: readonly World[],
  currentWorldId: number | undefined,
  random: () => number = Math.random,
): World | null {
  const others = pool.filter(({ id, clockType }) => id !== currentWorldId && canFullscreen(clockType));
  return others[Math.floor(random() * others.length)] ?? null;
}
