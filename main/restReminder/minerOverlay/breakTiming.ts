import { MINER_BYE_SECONDS, minerExitSeconds } from '../../../shared/restReminder/minerTiming';
import type { ClockSample } from './createMinerClock';

/**
 * What the miner is about. He looks in before he covers the displays, and uncovers them before he waves; an exit may be
 * fast from its start, or become so. No break goes back.
 */
export type BreakPhase = 'peek' | 'cover' | 'uncover' | 'hurry';

/** How a break stands. Its clock counts from the start of the phase; all times are in seconds. */
export interface BreakMoment extends ClockSample {
  readonly phase: BreakPhase;
  /** Displays that aren't ready are still waited for. */
  readonly isPatient: boolean;
  /** In which a display's cover closes. */
  readonly duration: number;
  /** By which the last display's cover begins late. */
  readonly maxDelay: number;
}

/** What a preview keeps in hand. */
const PREVIEW_MARGIN_SECONDS = 0.05;
/** A page gives its display free by itself. After this time it is done for it: a second after a skip, all are free. */
const MOUSE_GRACE_SECONDS = 0.3;
const EXIT_GRACE_SECONDS = 1;
const FAST_EXIT_SECONDS = minerExitSeconds(0, 0, true);

export const isLeaving = (phase: BreakPhase): boolean => phase === 'uncover' || phase === 'hurry';

/** The rest begins to count when the last display is covered, and waits for whoever holds the miner. */
export function isRestHeld({ phase, started, isPatient, paused, elapsed, duration, maxDelay }: BreakMoment): boolean {
  if (phase !== 'cover') return false;
  return started ? paused || elapsed < duration + maxDelay : isPatient;
}

const exitSecondsLeft = ({ phase, elapsed, duration, maxDelay }: BreakMoment): number =>
  minerExitSeconds(duration, maxDelay, phase === 'hurry') - elapsed;

/** When an exit is over for pages that don't say so themselves. */
export function exitTimes(moment: BreakMoment): { readonly mouseIsFree: number; readonly allIsGone: number } {
  const left = exitSecondsLeft(moment);
  return { mouseIsFree: left - MINER_BYE_SECONDS + MOUSE_GRACE_SECONDS, allIsGone: left + EXIT_GRACE_SECONDS };
}

/** When a preview with so much time left has to uncover the displays, and when that can only be done in a hurry. */
export function previewTimes(
  secondsLeft: number,
  { duration, maxDelay }: Pick<BreakMoment, 'duration' | 'maxDelay'>,
): { readonly uncover: number; readonly lastCall: number } {
  const usable = secondsLeft - PREVIEW_MARGIN_SECONDS;
  return { uncover: usable - minerExitSeconds(duration, maxDelay), lastCall: usable - FAST_EXIT_SECONDS };
}

/** Whether, at the last call, an exit has to become a fast one. One that is on time needs as long, but for a moment. */
export const isLate = (moment: BreakMoment): boolean =>
  moment.paused || exitSecondsLeft(moment) > FAST_EXIT_SECONDS + PREVIEW_MARGIN_SECONDS;

/** Whether the break can wait for somebody who picks the miner up. */
export function canWait(moment: BreakMoment, isPreview: boolean): boolean {
  const { phase } = moment;
  if (phase === 'uncover' && isPreview) return exitSecondsLeft(moment) > FAST_EXIT_SECONDS;
  return phase === 'cover' || phase === 'uncover';
}
