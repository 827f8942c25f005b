import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { speakInKeys } from '../testing/desktop';
import { contentKey, getContentContextHeaders } from './contentContext';

beforeAll(speakInKeys);
afterEach(() => vi.unstubAllGlobals());

it.each([
  ['zh-Hans-CN', 'CN'],
  ['en_us', 'US'],
  ['es-419', undefined],
  ['fr', undefined],
])('reads the country of %s', (language, country) => {
  vi.stubGlobal('navigator', { language, languages: [language] });
  expect(getContentContextHeaders()['X-Storefront-Country']).toBe(country);
  expect(contentKey()).toBe(JSON.stringify(['en', country ?? null]));
});
