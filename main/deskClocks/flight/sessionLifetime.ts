/*
 * Ties listeners, timers and awaited answers to one lifetime, so that a single call ends them
 * together. An abort signal carries the end to whatever is guarded, and a list of stop functions
 * takes care of the rest. Cancelling notes a failure and aborts, but leaves the listeners and
 * timers in place; disposing is what removes them, so it must follow in either case.
 */
import type { DeskPlaceReport, PlacementReason, PlacementSkip } from '../../../shared/channels';
import { errorDetail } from '../../../shared/errorDetail';
import { listen } from '../../core/messages';
import { untilAborted } from '../../core/untilAborted';
import type { PageContents, Unsubscribe } from '../../platform/platform';

/** What runs as long as a flight, and ends with it. */
export interface FlightSession {
  /** What has ended it; the first failure stays. */
  readonly failure: PlacementSkip | undefined;
  /** Called off with the session. */
  readonly listen: (...subscriptions: readonly Unsubscribe[]) => void;
  readonly after: (ms: number, act: () => void) => Unsubscribe;
  readonly delay: (ms: number) => Promise<void>;
  readonly cancel: (code: PlacementReason, detail?: string) => void;
  /** The promise, or a failure as soon as the session ends. */
  readonly guard: <Result>(work: Promise<Result>) => Promise<Result>;
  /** What the page sends next under this kind. */
  readonly reply: (page: PageContents, flight: string, kind: DeskPlaceReport[1]) => Promise<unknown>;
  readonly dispose: () => void;
}

export function sessionLifetime(): FlightSession {
  const life = new AbortController();
  const stops: Unsubscribe[] = [];
  let failure: PlacementSkip | undefined;
  const end = () => life.abort(new Error('Desk placement interrupted'));

  const session: FlightSession = {
    get failure() {
      return failure;
    },
    listen: (...subscriptions) => void stops.push(...subscriptions),
    after(ms, act) {
      const timer = setTimeout(() => {
        // A cancelled session still has its timers until it is disposed of, so one may fire in
        // between and must do nothing.
        if (life.signal.aborted) return;
        try {
          act();
        } catch (error) {
          session.cancel('session_error', errorDetail(error));
        }
      }, ms);
      const stop = () => clearTimeout(timer);
      stops.push(stop);
      return stop;
    },
    // Never settles if the session ends first, so wait for it inside guard.
    delay: (ms) => new Promise((resolve) => void session.after(ms, resolve)),
    cancel(code, detail) {
      // After 'relay_timeout', a later 'session_error' changes nothing: the cause stays, not its
      // consequences.
      failure ??= { code, detail };
      end();
    },
    guard: (work) => untilAborted(work, life.signal),
    reply: (page, flight, kind) =>
      new Promise((resolve) => {
        // Flight and kind must both match, as other flights use the same channel. The listener
        // stays until disposal, but the promise takes just the first answer.
        const hear = listen('desk-place-event', (sender, sentFlight?, sentKind?, payload?) => {
          if (sender.page === page && sentFlight === flight && sentKind === kind) resolve(payload);
        });
        stops.push(hear);
      }),
    dispose() {
      // Aborts on a good ending too, without a failure. Emptying the list while reading it means a
      // second call finds nothing left to stop.
      end();
      for (const stop of stops.splice(0)) stop();
    },
  };
  return session;
}
