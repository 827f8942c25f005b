import type { EmailVerificationResult } from '../../shared/channels';
import { NoAnswer, Refusal } from './emailCodes';

type VerificationFailure = Extract<EmailVerificationResult, { status: 'failed' }>;
export type FailureReason = VerificationFailure['reason'];

/** Gives the error the reason that the page words. */
export function verificationError(
  reason: FailureReason,
  failure: Error | string,
): Error & { readonly reason: FailureReason } {
  return Object.assign(typeof failure === 'string' ? new Error(failure) : failure, { reason });
}

export const toVerificationFailure = (error: unknown): VerificationFailure => ({
  status: 'failed',
  reason: (error as Partial<ReturnType<typeof verificationError>>).reason ?? 'start-failed',
});

function reasonOfFailedSend(error: unknown): FailureReason {
  if (error instanceof NoAnswer) return 'send-unconfirmed';
  if (!(error instanceof Refusal)) return 'send-failed';
  const { errors, message } = error;
  if (errors.flow === 'invalidOrExpired') return 'expired';
  const isCheckRefused =
    errors.flow || errors.turnstile || ['turnstileUnavailable', 'verificationFlowInProgress'].includes(message);
  return isCheckRefused ? 'verification-failed' : 'send-failed';
}

export const sendVerificationError = (error: unknown): Error =>
  verificationError(reasonOfFailedSend(error), error instanceof Error ? error : String(error));

/** For the log: texts of the server and of the page may name an address or hold a code, and stay out of it. */
export function describeFailure(error: unknown): string | number | undefined {
  if (error instanceof Refusal) return error.status;
  const isOurOwn = error instanceof NoAnswer || toVerificationFailure(error).reason === 'page-load-failed';
  return isOurOwn && error instanceof Error ? error.message : undefined;
}
