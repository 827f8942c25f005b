import i18next from 'i18next';
import { membersOf } from '../../../shared/membersOf';
import { failureOf } from '../http/clientErrors';

const BOUND = 'needLoginViaProvider:';

/** The address belongs to an account that signs in another way; null for every other refusal. */
export function getBoundProviderMessage(error: unknown): string | null {
  const { email } = membersOf(failureOf(error).errors);
  if (typeof email !== 'string' || !email.startsWith(BOUND)) return null;
  const provider = email.split(':')[1];
  return provider
    ? i18next.t('该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式', { provider })
    : i18next.t('该邮箱已绑定其他登录方式，请使用原登录方式');
}
