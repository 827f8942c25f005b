/*
 * Runs the two stages of an e-mail sign-in: a flow that ties a bot check to an address, then a
 * six-digit code for that address. Sending uses up the flow and starts the code; redeeming checks
 * age, wrong guesses and the code, in that order. Both stages live in memory and take their time
 * from `now`.
 */
import { randomBytes, randomInt } from 'node:crypto';

/** One bot check on its way to one e-mail code. */
export interface Flow {
  readonly flowId: string;
  readonly flowSecret: string;
  readonly expiresAt: number;
}

export interface CodeRequest {
  readonly email: string;
  readonly flowId: string;
  readonly flowSecret: string;
  readonly turnstileToken: string;
}

export interface EmailCodes {
  readonly openFlow: (email: string) => Flow;
  /** Sends a code, or says in which field the request fails. */
  readonly send: (request: CodeRequest) => 'sent' | 'flow' | 'turnstile';
  /** A code counts once; for a minute its answer can be had again, should it get lost on the way. */
  readonly redeem: (email: string, code: string) => 'right' | 'wrong' | 'tooManyAttempts';
  readonly lastCode: (email: string) => string | null;
  /** Seconds until this address should ask for another code. */
  readonly secondsToWait: (email: string) => number;
  readonly clear: () => void;
}

const flowLifeMs = 5 * 60_000;
const codeLifeMs = 10 * 60_000;
const pauseMs = 60_000;
const repeatMs = 60_000;
const maxWrongCodes = 5;

export function createEmailCodes(now: () => number, deliver: (email: string, code: string) => void): EmailCodes {
  const flows = new Map<string, Flow & { readonly email: string }>();
  // Keyed by address, so a new code replaces the previous one along with its wrong guesses.
  const codes = new Map<
    string,
    { readonly code: string; readonly sentAt: number; until: number; wrongCodes: number }
  >();

  return {
    openFlow(email) {
      // Opening a flow also clears out expired ones, since nothing else removes a flow that was
      // never used.
      for (const [flowId, flow] of flows) if (flow.expiresAt <= now()) flows.delete(flowId);
      const flow = {
        flowId: `flow_${randomBytes(16).toString('hex')}`,
        flowSecret: randomBytes(24).toString('base64url'),
        expiresAt: now() + flowLifeMs,
      };
      flows.set(flow.flowId, { ...flow, email });
      return flow;
    },
    send({ email, flowId, flowSecret, turnstileToken }) {
      const flow = flows.get(flowId);
      if (!flow || flow.email !== email || flow.flowSecret !== flowSecret || flow.expiresAt <= now()) return 'flow';
      if (turnstileToken.length < 10 || turnstileToken.length > 4096) return 'turnstile';
      // Comes after the token check, so a refusal for `turnstile` leaves the flow usable for
      // another try.
      flows.delete(flowId);
      // randomInt leaves out its upper bound, giving 0 to 999999; 42 becomes `000042`.
      const code = String(randomInt(1_000_000)).padStart(6, '0');
      codes.set(email, { code, sentAt: now(), until: now() + codeLifeMs, wrongCodes: 0 });
      deliver(email, code);
      return 'sent';
    },
    redeem(email, code) {
      const sent = codes.get(email);
      if (!sent || sent.until <= now()) return 'wrong';
      if (sent.wrongCodes >= maxWrongCodes) return 'tooManyAttempts';
      if (sent.code !== code) {
        sent.wrongCodes += 1;
        return 'wrong';
      }
      // The minimum keeps repeats from extending the life: a code used 30 seconds before its end
      // still ends then.
      sent.until = Math.min(sent.until, now() + repeatMs);
      return 'right';
    },
    lastCode: (email) => codes.get(email)?.code ?? null,
    secondsToWait(email) {
      const sent = codes.get(email);
      // Rounds up, so a single millisecond left still counts as one second and 0 means the wait is
      // over.
      return sent ? Math.max(0, Math.ceil((sent.sentAt + pauseMs - now()) / 1000)) : 0;
    },
    clear() {
      flows.clear();
      codes.clear();
    },
  };
}
