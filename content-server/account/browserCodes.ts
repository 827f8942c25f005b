import { randomBytes } from 'node:crypto';
import type { Identity } from './accounts';

/** One-time codes by which a sign-in in the browser comes back to the application. */
export interface BrowserCodes {
  readonly issue: (identity: Identity, state: string) => string;
  /** A code counts once, even when it comes with the wrong state. */
  readonly redeem: (code: string, state: string) => Identity | 'codeInvalid' | 'stateMismatch';
  readonly clear: () => void;
}

export const browserCodeLifeMs = 2 * 60_000;

export function createBrowserCodes(now: () => number): BrowserCodes {
  const issued = new Map<string, { readonly identity: Identity; readonly state: string; readonly until: number }>();
  return {
    issue(identity, state) {
      for (const [code, { until }] of issued) if (until <= now()) issued.delete(code);
      const code = randomBytes(24).toString('base64url');
      issued.set(code, { identity, state, until: now() + browserCodeLifeMs });
      return code;
    },
    redeem(code, state) {
      const entry = issued.get(code);
      issued.delete(code);
      if (!entry || entry.until <= now()) return 'codeInvalid';
      return entry.state === state ? entry.identity : 'stateMismatch';
    },
    clear: () => issued.clear(),
  };
}
