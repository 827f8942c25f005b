import type { TrialRequest } from '../../../shared/channels';

/** What the trial's window wants of the main window. It waits here until the main window can take it. */
let waiting: { readonly session: number; readonly request: TrialRequest } | null = null;

export function queueTrialRequest(session: number, request: TrialRequest): void {
  waiting = { session, request };
}

export function takeTrialRequest(): TrialRequest | null {
  const taken = waiting?.request ?? null;
  waiting = null;
  return taken;
}

export function clearTrialRequest(session: number | undefined): void {
  if (waiting?.session === session) waiting = null;
}
