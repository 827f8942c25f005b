import type { RefObject } from 'react';
import type { OAuthPayload } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { localLogger } from '../../app/log/localLogger';
import { clearOAuthState, OAUTH_STATE_KEY } from '../../app/session/oauthState';

/** Every attempt that began in this page, also those that were given up or begun anew. */
const ownStates = new Set<string>();

/** How long an attempt may still be taken up once its dialog is gone. */
const LONGEST_ATTEMPT_MS = 600_000;

/** The state of the sign-in that the open dialog has sent to the browser. */
export type OAuthStateRef = RefObject<string | null>;

export function saveOAuthState(state: string): void {
  ownStates.add(state);
  try {
    localStorage.setItem(OAUTH_STATE_KEY, JSON.stringify({ state, createdAt: Date.now() }));
  } catch (error) {
    // The open dialog knows the state too.
    localLogger.warn('oauth', 'sign-in state not stored', error);
  }
}

function readStored(): ReturnType<typeof membersOf> {
  try {
    return membersOf(JSON.parse(localStorage.getItem(OAUTH_STATE_KEY) ?? 'null'));
  } catch {
    return {};
  }
}

/** Whether the browser answers the latest sign-in that began here, however late. */
export const isPendingOAuthState = (state: string | undefined, expected: string | null): boolean =>
  Boolean(state) && state === (expected ?? readStored().state);

/** Whether the browser is back from an earlier sign-in of this page, or with a failure that names none. */
export const isStrayReturn = ({ state, error }: Readonly<Partial<OAuthPayload>>): boolean =>
  state ? ownStates.has(state) : Boolean(error);

/** True when the browser comes back from the sign-in that began here. What was stored counts once. */
export function consumeOAuthState(state: string | undefined, expected?: string | null): boolean {
  const stored = readStored();
  clearOAuthState();
  if (!state) return false;
  if (expected) return state === expected;
  const age = Date.now() - Number(stored.createdAt);
  return stored.state === state && age >= 0 && age < LONGEST_ATTEMPT_MS;
}

/** Whatever the browser still brings finds nothing that waits for it. */
export function cancelOAuthState(pending: OAuthStateRef): void {
  pending.current = null;
  clearOAuthState();
}
