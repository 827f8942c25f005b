/*
 * Pins down which language `readLanguage` picks: a custom header that is understood wins, then the
 * first match in the browser's list, and English when nothing fits.
 */
import { expect, test } from 'vitest';
import { readLanguage } from './language';

test.each([
  [{ 'x-custom-lang': 'pt-BR', 'accept-language': 'de' }, 'pt-BR'],
  [{ 'x-custom-lang': 'xx', 'accept-language': 'de' }, 'de'],
  [{ 'accept-language': 'nl-NL, fr-CA;q=0.8, en;q=0.5' }, 'fr'],
  [{ 'accept-language': 'zh-CN,zh;q=0.9' }, 'zh-Hans'],
  [{ 'accept-language': 'zh-TW' }, 'zh-Hant'],
  [{ 'accept-language': 'zh-Hant-HK' }, 'zh-Hant'],
  [{ 'accept-language': 'pt' }, 'pt-BR'],
  [{ 'accept-language': 'nl' }, 'en'],
  [{}, 'en'],
])('%j reads %s', (headers, language) => {
  expect(readLanguage(headers)).toBe(language);
});
