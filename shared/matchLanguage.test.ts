import { expect, it } from 'vitest';
import { matchLanguage } from './matchLanguage';

it.each([
  ['zh', 'zh-Hans'],
  ['zh-TW', 'zh-Hant'],
  ['zh_HK', 'zh-Hant'],
  ['zh-Hans-MO', 'zh-Hans'],
  ['zh-Hant-CN', 'zh-Hant'],
  ['PT_br', 'pt-BR'],
  ['pt-PT', undefined],
  ['pt-Latn-BR', undefined],
  ['EN', 'en'],
  ['es-419', 'es'],
  ['nb', undefined],
  ['', undefined],
])('system language "%s" shows %s', (tag, locale) => {
  expect(matchLanguage(tag)).toBe(locale);
});
