import i18next from 'i18next';
import type { OAuthPayload } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import type { TextKey } from '../../app/languages/resources';
import { localLogger } from '../../app/log/localLogger';
import type { BrowserProvider } from './openLogin';

type Payload = Readonly<Partial<OAuthPayload>>;

/** The server may pack what it says into one member, which then counts more than the link's own. */
export function parseOAuthPayload(payload: Payload = {}): Payload {
  if (!payload.data) return payload;
  try {
    const said = Object.entries(membersOf(JSON.parse(decodeURIComponent(payload.data))));
    return { ...payload, ...Object.fromEntries(said.map(([name, value]) => [name, String(value)])) };
  } catch (error) {
    // Its message would quote the code.
    localLogger.warn('oauth', 'Failed to parse oauth data payload', { name: (error as Error).name });
    return payload;
  }
}

const PROVIDER_NAMES: ReadonlyMap<string, () => string> = new Map([
  ['google', () => 'Google'],
  ['apple', () => 'Apple'],
  ['email', () => i18next.t('邮箱')],
]);

/** What went wrong when the browser said no more. */
export const getOAuthFailureTitle = (provider: BrowserProvider = 'google'): string =>
  i18next.t(provider === 'apple' ? 'Apple 登录失败' : 'Google 登录失败');

const CANCELLED: Readonly<Record<string, TextKey>> = {
  googleLoginCanceled: '已取消 Google 登录',
  appleLoginCanceled: '已取消 Apple 登录',
};

/** Null when the sign-in has not failed. */
export function getOAuthErrorMessage(payload: Payload, provider: BrowserProvider = 'google'): string | null {
  const { error, provider: bound = '' } = payload;
  if (!error) return null;
  if (error === 'needLoginViaProvider') {
    const name = PROVIDER_NAMES.get(bound);
    return name
      ? i18next.t('该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式', { provider: name() })
      : i18next.t('该邮箱已绑定其他登录方式，请使用原登录方式');
  }
  const cancelled = CANCELLED[error];
  if (cancelled) return i18next.t(cancelled);
  if (error.startsWith('apple')) return getOAuthFailureTitle('apple');
  if (error.startsWith('google')) return getOAuthFailureTitle('google');
  return getOAuthFailureTitle(provider);
}
