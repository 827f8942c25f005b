import type { FlyReminderStatus, FlySettings } from '../../../shared/channels';

export const FLY_MAX_POPULATION = 30;

/** Each fish's id as often as it swims. */
export const baseFish = (counts: FlySettings['fish']): readonly string[] =>
  Object.entries(counts).flatMap(([id, count]) => Array<string>(count).fill(id));

/** How many fish are wanted now. */
export const flyPopulation = ({ settings }: Pick<FlyReminderStatus, 'settings' | 'phase' | 'activeMs'>): number =>
  Math.min(FLY_MAX_POPULATION, baseFish(settings.fish).length);
