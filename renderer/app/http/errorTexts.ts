import i18next from 'i18next';
import type { TextKey } from '../languages/resources';
import { translateAny } from '../languages/translateAny';

const STATUS_TEXTS: Readonly<Record<number, TextKey>> = {
  400: '请求无效',
  401: '请先登录',
  403: '拒绝访问',
  404: '请求的资源不存在',
  408: '请求超时',
  409: '请求冲突，请重试',
  422: '输入信息无效',
  429: '请求过于频繁，请稍后重试',
  500: '服务器内部错误',
  502: '网关错误',
  503: '服务不可用',
  504: '网关超时',
};

/** What web frameworks write when nobody has worded the failure. */
const REASON_PHRASES = [
  'Bad Request',
  'Unauthorized',
  'Forbidden',
  'Not Found',
  'Conflict',
  'Unprocessable Entity',
  'Too Many Requests',
  'Internal Server Error',
  'Bad Gateway',
  'Service Unavailable',
  'Gateway Timeout',
];

/** The application's own words for a failure that the server left without any. */
export function statusMessage(status: number, fallback: string, transportCode?: string): string {
  if (transportCode === 'ECONNABORTED') return i18next.t('请求超时');
  if (transportCode === 'NETWORK_ERROR' || transportCode === 'ERR_NETWORK') return i18next.t('网络错误');
  return translateAny(STATUS_TEXTS[status] ?? fallback);
}

function usableText(value: unknown): string | undefined {
  if (typeof value === 'string') {
    const text = value.trim();
    return text === '' || REASON_PHRASES.includes(text) ? undefined : text;
  }
  if (typeof value !== 'object' || value === null) return undefined;
  const members = Array.isArray(value)
    ? value
    : Object.entries(value).flatMap(([name, member]) => (name === 'detail' ? [] : [member]));
  for (const member of members) {
    const text = usableText(member);
    if (text) return text;
  }
  return undefined;
}

/** What the server says to the user in the body of a refusal. */
export function responseErrorMessage(body: unknown): string | undefined {
  if (typeof body !== 'object' || body === null) return undefined;
  const { errors, message } = body as { errors?: unknown; message?: unknown };
  return usableText(errors) ?? usableText(message);
}
