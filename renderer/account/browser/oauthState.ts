import type { RefObject } from 'react';
import { membersOf } from '../../../shared/membersOf';
import { localLogger } from '../../app/log/localLogger';
import { clearOAuthState, OAUTH_STATE_KEY } from '../../app/session/oauthState';

/** How long a page that was loaded anew may still take up an attempt. */
const LONGEST_ATTEMPT_MS = 600_000;

/** The state of the sign-in that the open dialog has sent to the browser. */
export type OAuthStateRef = RefObject<string | null>;

const cancelledStates = new Set<string>();

export function saveOAuthState(state: string): void {
  try {
    localStorage.setItem(OAUTH_STATE_KEY, JSON.stringify({ state, createdAt: Date.now() }));
  } catch (error) {
    // The open dialog knows the state too.
    localLogger.warn('oauth', 'sign-in state not stored', error);
  }
}

function matchesStored(stored: string | null, state: string): boolean {
  try {
    const { state: expected, createdAt } = membersOf(JSON.parse(stored ?? 'null'));
    const age = Date.now() - Number(createdAt);
    return expected === state && age >= 0 && age < LONGEST_ATTEMPT_MS;
  } catch {
    return false;
  }
}

/** True when the browser comes back from the sign-in that began here. What was stored counts once. */
export function consumeOAuthState(state: string | undefined, expected?: string | null): boolean {
  const stored = localStorage.getItem(OAUTH_STATE_KEY);
  clearOAuthState();
  if (!state) return false;
  return expected ? state === expected : matchesStored(stored, state);
}

export function cancelOAuthState(pending: OAuthStateRef): void {
  if (pending.current) cancelledStates.add(pending.current);
  pending.current = null;
  clearOAuthState();
}

/** True once for each sign-in that the user has stopped waiting for. */
export const consumeCancelledOAuthState = (state: string | undefined): boolean => cancelledStates.delete(state ?? '');
