/*
 * Talks to the content server for the two steps of an email code: opening a bot check, then
 * sending the code with that check's flow and token. Both go through post, which returns the data,
 * throws a Refusal when the server said no, or throws NoAnswer when the outcome is unknown. The
 * last two must stay apart, because after a NoAnswer the code may already be on its way. A refusal
 * with status 429 also carries a wait, which toRateLimitedResult turns into a result.
 */
import * as v from 'valibot';
import type { EmailVerificationResult } from '../../shared/channels';
import { membersOf } from '../../shared/membersOf';
import { spare } from '../../shared/records';
import { type ContentAnswer, isSuccess, postToContentServer } from '../core/contentServer';
import { failureText } from '../core/networkFailure';
import type { WebResponse } from '../platform/platform';
import { flowIdSchema } from './verificationPage';

const PATIENCE_MS = 10_000;
const USUAL_WAIT_SECONDS = 60;

const bodySchema = v.object({
  code: spare(v.number()),
  message: spare(v.string(), ''),
  /** Codes by the field that they are about. */
  errors: spare(v.record(v.string(), v.unknown()), {}),
  retryAfter: spare(v.union([v.number(), v.string()]), 0),
  data: spare(v.unknown()),
});
type Body = v.InferOutput<typeof bodySchema>;

const challengeSchema = v.object({
  flowId: flowIdSchema,
  flowSecret: v.pipe(v.string(), v.nonEmpty()),
  /** Milliseconds since the epoch. */
  expiresAt: v.pipe(v.number(), v.finite()),
});
export type EmailVerificationChallenge = v.InferOutput<typeof challengeSchema>;

/**
 * flowId and flowSecret must come from the same challenge; the token is what the check yields at
 * its end.
 */
export interface EmailCodeRequest {
  readonly email: string;
  readonly flowId: string;
  readonly flowSecret: string;
  readonly turnstileToken: string;
}

/** The content server said no. */
export class Refusal extends Error {
  readonly status: number;
  readonly errors: Readonly<Record<string, unknown>>;
  /** Seconds; on a 429 only. */
  readonly retryAfter: number | undefined;

  constructor(status: number, { errors, message, retryAfter }: Body, headers: WebResponse['headers']) {
    // The first field error is the most exact text, so { flow: 'used' } gives 'used'. Empty texts
    // are passed over, down to one that names the status.
    super(String(Object.values(errors)[0] || message || `请求失败 (${status})`));
    this.status = status;
    this.errors = errors;
    this.retryAfter = status === 429 ? secondsOf(retryAfter || headers['retry-after']) : undefined;
  }
}

/** Nobody knows whether the content server did what it was asked. */
export class NoAnswer extends Error {}

function secondsOf(wait: number | string | undefined): number {
  // Rounds up, so that nobody asks too early: 12.2 becomes 13. A missing wait or a date gives NaN
  // and, like zero or less, falls back to 60.
  const seconds = Math.ceil(Number(wait));
  return seconds > 0 && Number.isFinite(seconds) ? seconds : USUAL_WAIT_SECONDS;
}

/** The server's answer, or none within the time limit or once the signal aborts. */
async function exchange(path: string, body: object, signal?: AbortSignal): Promise<ContentAnswer> {
  try {
    return await postToContentServer({ path, body, patienceMs: PATIENCE_MS, signal });
  } catch (error) {
    throw new NoAnswer(failureText(error));
  }
}

async function post(
  path: string,
  body: object,
  signal?: AbortSignal,
): Promise<{ data: unknown; headers: WebResponse['headers'] }> {
  const { status: sent, headers, isEmpty, json } = await exchange(path, body, signal);
  const read = v.parse(bodySchema, membersOf(json));
  // The envelope's code can turn a success into a refusal, as 200 with code 429 does, but can't
  // turn a failed status into a success.
  const status = isSuccess(sent) ? (read.code ?? sent) : sent;
  if (!isSuccess(status)) throw new Refusal(status, read, headers);
  // Comes after the refusal, so a failed status without JSON still counts as a no. An empty body
  // passes.
  if (json === undefined && !isEmpty) throw new NoAnswer('The answer is no JSON.');
  return { data: read.data ?? json, headers };
}

/** Opens a run of the bot check, at whose end a code may be sent. */
export async function createEmailVerificationChallenge(
  email: string,
  signal: AbortSignal,
): Promise<EmailVerificationChallenge> {
  const { data } = await post('/api/v1/auth/email/code/challenge', { email }, signal);
  // Data of another shape throws the schema's own error, neither a Refusal nor a NoAnswer.
  return v.parse(challengeSchema, data);
}

/** Resolves with the seconds until another code may be asked for. */
export async function sendEmailVerificationCode(request: EmailCodeRequest): Promise<number> {
  // Names the fields one by one, so nothing else on the object is sent. No signal is passed on:
  // once begun, a send ends by its answer or the time limit.
  const { email, flowId, flowSecret, turnstileToken } = request;
  const { headers } = await post('/api/v1/auth/email/code', { email, flowId, flowSecret, turnstileToken });
  // The header is text, so '0' is kept as a wait of 0, while 'soon' becomes NaN and gives 60.
  const wait = Number(headers['x-email-code-retry-after'] || USUAL_WAIT_SECONDS);
  return Number.isFinite(wait) ? wait : USUAL_WAIT_SECONDS;
}

export const toRateLimitedResult = (error: unknown): EmailVerificationResult | null =>
  error instanceof Refusal && error.retryAfter !== undefined
    ? { status: 'rate-limited', retryAfter: error.retryAfter }
    : null;
