import i18next from 'i18next';
import type { TextKey } from '../languages/resources';
import { translateAny } from '../languages/translateAny';
import type { ApiEnvelope } from './ApiEnvelope';

const CALL_ERROR_PREFIX = /^Error invoking remote method '[^']*': (?:Error: )?/;
const DOWNLOAD_STATUS = /^资源下载失败 \((\d+)\)$/;

/** What an error or a refusal may tell; everything in it is as doubtful as what was thrown. */
type Failure = Readonly<Partial<Record<'status' | 'code' | 'message' | 'errors' | 'retryAfter', unknown>>>;

export const failureOf = (value: unknown): Failure => value ?? {};

/** Any failure in the form of an answer, for store actions that resolve or reject with one. */
export function handleApiError(error: unknown, fallback?: TextKey): ApiEnvelope<null> {
  const { status, message, retryAfter } = failureOf(error);
  const code = Number.isInteger(Number(status)) && Number(status) > 0 ? Number(status) : 500;
  return {
    code,
    message: typeof message === 'string' && message !== '' ? message : i18next.t(fallback || '请求失败'),
    data: null,
    ...(code === 429 && typeof retryAfter === 'string' && { retryAfter }),
  };
}

/** Takes answers and errors alike. */
export function isRateLimited(value: unknown): boolean {
  const { code, status } = failureOf(value);
  return code === 429 || status === 429;
}

/** What the main process threw, without what the channel has put before it. */
export const withoutCallPrefix = (text: string): string => text.replace(CALL_ERROR_PREFIX, '');

/** Words an error text of the main process, which throws translation keys, in the user's language. */
export function translateClientMessage(text: string): string {
  const message = withoutCallPrefix(text);
  const status = DOWNLOAD_STATUS.exec(message)?.[1];
  if (status) return `${i18next.t('请求失败')} (${status})`;
  if (message.startsWith('资源网络请求失败 (')) return i18next.t('网络错误');
  if (message.startsWith('不支持的下载协议:')) return i18next.t('下载链接无效');
  return translateAny(message);
}

/** Nothing when the error has no text: the caller then shows its own. */
export function errorMessageOf(error: unknown): string | undefined {
  const { message } = failureOf(error);
  return typeof message === 'string' && message !== '' ? translateClientMessage(message) : undefined;
}
