/*
 * Checks the text tables for faults, and the English and Chinese ones against their keys, which
 * are source texts themselves.
 */
import { expect, test } from 'vitest';
import { findTextFaults } from '../textFaults';
import { nativeResources } from './nativeResources';
import { refusalResources } from './refusalResources';

test('every native text is whole in every language', () => {
  expect(findTextFaults(nativeResources)).toEqual([]);
  expect(findTextFaults(refusalResources)).toEqual([]);
});

test('English and Chinese show the source text where it is their own', () => {
  const { en, 'zh-Hans': zhHans } = nativeResources;
  // One Han character is enough to make a key Chinese source text.
  const isChinese = (key: string) => /\p{Script=Han}/u.test(key);
  const changed = Object.entries(en).filter(([key, text]) => !isChinese(key) && text !== key);
  // The exact list: another English text that departs from its key fails until it is added here.
  expect(changed).toEqual([['Restart Now', 'Restart now']]);
  expect(Object.entries(zhHans).filter(([key, text]) => isChinese(key) && text !== key)).toEqual([]);
});
