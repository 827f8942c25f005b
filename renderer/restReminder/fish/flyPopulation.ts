import type { FlyReminderStatus, FlySettings } from '../../../shared/channels';

export const FLY_MAX_POPULATION = 30;

/** Each fish's id as often as it swims. */
export const baseFish = (counts: FlySettings['fish']): readonly string[] =>
  Object.entries(counts).flatMap(([id, count]) => Array<string>(count).fill(id));

/** Who works on through a break meets more and more fish. */
function fishForWorking(seconds: number): number {
  if (seconds < 5) return 0;
  if (seconds < 10) return 5;
  if (seconds < 15) return 15;
  return 20 + 10 * Math.floor((seconds - 15) / 5);
}

/** How many fish are wanted now. */
export function flyPopulation(status: Pick<FlyReminderStatus, 'settings' | 'phase' | 'activeMs'>): number {
  const more = status.phase === 'rest' ? fishForWorking(status.activeMs / 1000) : 0;
  return Math.min(FLY_MAX_POPULATION, baseFish(status.settings.fish).length + more);
}
