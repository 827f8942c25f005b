import { expect, test } from 'vitest';
import { CONTENT_LOCALES, type Locale } from './locales';
import { findTextFaults } from './textFaults';

const KEY = '第 {{n}} 拧';

function tablesWith(changed: Partial<Record<Locale, Record<string, string>>>): Record<Locale, Record<string, string>> {
  const sound = CONTENT_LOCALES.map((locale) => [locale, { [KEY]: '<b>{{n}}</b>' }]);
  return { ...Object.fromEntries(sound), ...changed };
}

test.each<[string, Locale, Record<string, string>]>([
  ['a text is missing', 'de', {}],
  ['a text is empty', 'de', { [KEY]: ' ' }],
  ['a placeholder is misspelt', 'ja', { [KEY]: '<b>{{m}}</b>' }],
  ['a tag is lost', 'ko', { [KEY]: '{{n}}' }],
  ['a key is unknown in English', 'it', { [KEY]: '<b>{{n}}</b>', extra: 'Altro' }],
  ['French breaks before a mark', 'fr', { [KEY]: 'Tour <b>{{n}}</b> ?' }],
  ['German closes with an English quotation mark', 'de', { [KEY]: '„Dreh <b>{{n}}</b>”' }],
  ['Spanish asks without opening the question', 'es', { [KEY]: 'Giro <b>{{n}}</b>?' }],
  ['Italian leaves an article to a number', 'it', { [KEY]: '<b>Tutti i {{n}}</b>' }],
  ['Chinese ends in a Latin mark', 'zh-Hant', { [KEY]: '<b>{{n}}</b> 擰.' }],
  ['Thai ends in a full stop', 'th', { [KEY]: 'หมุน <b>{{n}}</b> ครั้ง.' }],
])('reports when %s', (_case, locale, table) => {
  expect(findTextFaults(tablesWith({ [locale]: table }))).toHaveLength(1);
});

test('finds nothing in sound tables', () => {
  expect(findTextFaults(tablesWith({}))).toEqual([]);
});
