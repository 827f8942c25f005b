/*
 * Pins down how two version strings are ordered and when a least version forces an update, with
 * malformed and non-string input among the cases.
 */
import { expect, it } from 'vitest';
import { compareVersions, isMandatoryUpdate } from './compareVersions';

it.each([
  ['1.3.1', '1.4.0', -1],
  ['1.10.0', '1.9.9', 1],
  ['v2.0.0', ' 2.0.0 ', 0],
  ['1.2.3-beta.2', '1.2.3-beta.10', -1],
  ['1.2.3', '1.2.3-rc.1', 1],
  ['1.2.3-rc.1', '1.2.3', -1],
  ['1.2.3+5', '1.2.3', 0],
  ['1.2', '1.2.3', null],
  ['latest', '1.2.3', null],
])('%s against %s: %s', (a, b, order) => {
  const compared = compareVersions(a, b);
  // Only the sign is compared, so any positive difference counts as 1. A null passes through `&&`
  // untouched.
  expect(compared && Math.sign(compared)).toBe(order);
});

it.each([
  ['1.4.0', true],
  ['v1.3.1', false],
  ['1.3.1-beta', false],
  ['latest', false],
  [undefined, false],
  [1.4, false],
])('with %s as the least version, 1.3.1 has to update: %s', (minimum, isMandatory) => {
  expect(isMandatoryUpdate(minimum, '1.3.1')).toBe(isMandatory);
});
