import { expect, it } from 'vitest';
import { titleForm } from './titleForm';

it.each([
  ['a'.repeat(15), 'en', 104, 0.88],
  ['a'.repeat(16), 'zh-Hans', 86, 0.88],
  ['a'.repeat(22), 'de', 86, 0.88],
  ['a'.repeat(23), 'vi', 70, 1.15],
  ['Blühende Äpfel', 'de', 104, 1.04],
  ['Fox, Stage Left', 'en', 104, 1.04],
  ['おやすみ', 'ja', 76, 1.08],
  ['おやすみく', 'en', 64, 1.08],
  ['올빼미아홉글자제목', 'ko', 48, 1.08],
  ['夜里的灯', 'th', 76, 1.15],
])('sets %j in a page in %s at %i px', (title, language, size, leading) => {
  expect(titleForm(title, language)).toMatchObject({ size, leading });
});

it('fits a title in its own script to a Chinese page', () => {
  expect(titleForm('蜂巢旅馆', 'zh-Hant')).toEqual({ kind: 'fitted' });
});
