import i18next from 'i18next';
import { beforeAll, describe, expect, it } from 'vitest';
import type { TextKey } from '../languages/resources';
import { speakInKeys } from '../testing/desktop';
import { ApiRequestError } from './ApiRequestError';
import { errorMessageOf, handleApiError, isRateLimited } from './clientErrors';

beforeAll(async () => {
  await speakInKeys();
  i18next.addResourceBundle('en', 'translation', { 请求失败: 'Request failed', 卡住了: 'It’s stuck' });
});

const fromMain = (text: string) => new Error(`Error invoking remote method 'bundle-download': Error: ${text}`);

it.each([
  ['a refused download', fromMain('资源下载失败 (404)'), 'Request failed (404)'],
  ['a download without a network', fromMain('资源网络请求失败 (ERR_FAILED)'), '网络错误'],
  ['an address that nobody can load', fromMain('不支持的下载协议: ftp:'), '下载链接无效'],
  ['a text of the main process', fromMain('卡住了'), 'It’s stuck'],
  ['a text that is no key', new Error('Disk: full.'), 'Disk: full.'],
  ['no text', new Error(''), undefined],
  ['no error', undefined, undefined],
])('words %s', (_name, error, text) => {
  expect(errorMessageOf(error)).toBe(text);
});

describe('a failure as an answer', () => {
  const limited = Object.assign(new ApiRequestError('later', 429), { retryAfter: '3' });

  it.each([
    [limited, { code: 429, message: 'later', data: null, retryAfter: '3' }],
    [new Error(''), { code: 500, message: '读不到', data: null }],
    [{ status: 'gone' }, { code: 500, message: '读不到', data: null }],
  ])('%o', (error, answer) => {
    expect(handleApiError(error, '读不到' as TextKey)).toEqual(answer);
  });

  it('is rate-limited in either form', () => {
    expect([limited, { code: 429 }, { code: 200 }, null].map(isRateLimited)).toEqual([true, true, false, false]);
  });
});
