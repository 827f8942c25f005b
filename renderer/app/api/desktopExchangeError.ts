/*
 * Turns a failed browser sign-in into one translated sentence, trying the most specific cause
 * first: the refusal's own code, then an address bound to another provider, then the HTTP status.
 */
import i18next from 'i18next';
import { membersOf } from '../../../shared/membersOf';
import { failureOf } from '../http/clientErrors';
import { getBoundProviderMessage } from './boundProvider';

/** Words a refused browser sign-in. */
export function getDesktopExchangeError(error: unknown): string {
  const { errors, status } = failureOf(error);
  const { code } = membersOf(errors);
  if (code === 'desktopLoginCodeInvalid') return i18next.t('登录凭证已过期或已使用，请重新登录');
  if (code === 'desktopLoginStateMismatch') return i18next.t('登录状态不匹配，请重新发起登录');
  const bound = getBoundProviderMessage(error);
  if (bound) return bound;
  // Only 429 gets its own words here; any other status, or none, falls to the general sentence.
  return i18next.t(status === 429 ? '操作太频繁，请稍后再登录' : '登录失败，请检查网络后重试');
}
