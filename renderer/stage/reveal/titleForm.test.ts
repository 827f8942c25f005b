/*
 * Checks titleForm on both sides of its length steps, such as 15 and 16 Latin letters or 4 and 5
 * kana.
 */
import { expect, it } from 'vitest';
import { titleForm } from './titleForm';

// The title's script decides, not the page's language, except for CJK on a Chinese page.
it.each([
  ['a'.repeat(15), 'en', { kind: 'latin', size: 104 }],
  ['a'.repeat(16), 'zh-Hans', { kind: 'latin', size: 86 }],
  ['a'.repeat(23), 'vi', { kind: 'latin', size: 70 }],
  ['おやすみ', 'ja', { kind: 'cjk', size: 76 }],
  ['おやすみく', 'en', { kind: 'cjk', size: 64 }],
  ['올빼미아홉글자제목', 'ko', { kind: 'cjk', size: 48 }],
  ['夜里的灯', 'zh-Hant', { kind: 'fitted' }],
])('sets %j in a page in %s as %j', (title, language, form) => {
  expect(titleForm(title, language)).toEqual(form);
});
