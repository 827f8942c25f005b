import { isCalendar, isDecor } from '../../../shared/clockTypes';
import type { ClockValues, SecondHandMovement } from '../format';
import type { WeekStart } from './weekStart';

interface Region {
  readonly locale: string;
  readonly weekStart: WeekStart;
}

export function withoutClockParams(params: ClockValues): ClockValues {
  const { timeZone: _, secondHandMovement: __, timeOnly: ___, ...others } = params;
  return others;
}

export function decorParams(params: ClockValues): ClockValues {
  const { locale: _, weekStart: __, ...others } = withoutClockParams(params);
  return others;
}

/** Everything that a plugin gets from the application. */
export function pluginParams(
  clockType: string | null | undefined,
  itemParams: ClockValues,
  ownParams: ClockValues,
  region: Region,
  movement: SecondHandMovement,
  timeZone: string | undefined,
): ClockValues {
  if (isDecor(clockType)) return decorParams({ ...itemParams, ...ownParams });
  if (isCalendar(clockType)) return { ...withoutClockParams(itemParams), ...region };
  return { ...itemParams, secondHandMovement: movement, ...ownParams, ...(timeZone && { timeZone }) };
}

/**
 * What a plugin that runs with `sent` has to hear. It never forgets a key, so a clock whose zone is taken away gets
 * the system's.
 */
export function changedParams(sent: ClockValues, next: ClockValues, systemZone: string): ClockValues {
  const lacksZone = 'timeZone' in sent && !('timeZone' in next);
  const wanted = lacksZone ? { ...next, timeZone: systemZone } : next;
  const isChanged = ([key, value]: [string, unknown]) => JSON.stringify(value) !== JSON.stringify(sent[key]);
  return Object.fromEntries(Object.entries(wanted).filter(isChanged));
}
