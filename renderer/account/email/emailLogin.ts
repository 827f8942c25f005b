/*
 * Exchanges an address and its code for a token pair, and puts failures of that exchange or of the
 * security verification into words for the user. `loginWithEmailCode` rejects when it gets no
 * tokens; `getEmailCodeLoginFailure` then sorts the caught error, and its `badCode` tells the
 * caller whether the code itself was refused.
 */
import i18next from 'i18next';
import type { EmailVerificationResult } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { getBoundProviderMessage } from '../../app/api/boundProvider';
import { type ApiEnvelope, isSuccess } from '../../app/http/ApiEnvelope';
import { ApiRequestError } from '../../app/http/ApiRequestError';
import { failureOf } from '../../app/http/clientErrors';
import { httpClientBuilder } from '../../app/http/httpClient';
import type { TextKey } from '../../app/languages/resources';
import type { TokenPair } from '../../app/session/sessionBridge';
import { getTokens } from '../getTokens';

export interface EmailCodeLoginFailure {
  readonly message: string;
  /** The code itself is wrong or too old. */
  readonly badCode: boolean;
}

export async function loginWithEmailCode(proof: { readonly email: string; readonly code: string }): Promise<TokenPair> {
  const { data: envelope } = await httpClientBuilder
    .getInstance()
    .post<ApiEnvelope>('/api/v1/auth/email/code/login', proof, {
      showError: false,
      showLog: false,
      skipAuthRefresh: true,
    });
  // A reply can arrive without an HTTP error and still report a failure, so it is turned into an
  // error here.
  if (!isSuccess(envelope)) throw new ApiRequestError(envelope.message, envelope.code);
  const tokens = getTokens(envelope);
  if (!tokens) throw new ApiRequestError('No token', 0);
  return tokens;
}

export function getEmailCodeLoginFailure(error: unknown): EmailCodeLoginFailure {
  const { status, errors } = failureOf(error);
  const { code } = membersOf(errors);
  const say = (key: TextKey, badCode = false): EmailCodeLoginFailure => ({ message: i18next.t(key), badCode });
  // The status is looked at before the body: a 429 or 5xx is never blamed on the code, even if its
  // errors carry one of their own.
  if (status === 429) return say('尝试次数过多，请稍后再试');
  if (Number(status) >= 500) return say('登录失败，请检查网络后重试');
  const bound = getBoundProviderMessage(error);
  if (bound) return { message: bound, badCode: false };
  if (code === 'tooManyAttempts') return say('验证码错误次数过多，请重新发送');
  return code ? say('验证码错误或已过期', true) : say('登录失败，请检查网络后重试');
}

type FailureReason = Extract<EmailVerificationResult, { status: 'failed' }>['reason'];

/**
 * Keyed by the shared result type, so a reason added there fails to compile until it has a text
 * here.
 */
const REASONS: Readonly<Record<FailureReason, TextKey>> = {
  'start-failed': '安全验证启动失败，请检查网络后重试',
  'page-load-failed': '安全验证页面加载失败，请检查网络后重试',
  expired: '安全验证已过期，请重新获取验证码',
  'verification-failed': '安全验证未通过，请重新验证',
  'send-failed': '验证码发送失败，请稍后重试',
  'send-unconfirmed': '验证码发送结果未确认，请检查收件箱；收到后可直接填写，未收到可重试',
};

export const getVerificationFailureMessage = (reason: FailureReason): string => i18next.t(REASONS[reason]);
