import i18next from 'i18next';
import { failureOf } from '../http/clientErrors';

/** Words a refused browser sign-in. */
export function getDesktopExchangeError(error: unknown): string {
  const { errors, status } = failureOf(error);
  const { code, email } = (errors ?? {}) as { readonly code?: unknown; readonly email?: unknown };
  if (code === 'desktopLoginCodeInvalid') return i18next.t('登录凭证已过期或已使用，请重新登录');
  if (code === 'desktopLoginStateMismatch') return i18next.t('登录状态不匹配，请重新发起登录');
  if (typeof email === 'string' && email.startsWith('needLoginViaProvider:')) {
    const provider = email.split(':')[1];
    return provider
      ? i18next.t('该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式', { provider })
      : i18next.t('该邮箱已绑定其他登录方式，请使用原登录方式');
  }
  return i18next.t(status === 429 ? '操作太频繁，请稍后再登录' : '登录失败，请检查网络后重试');
}
