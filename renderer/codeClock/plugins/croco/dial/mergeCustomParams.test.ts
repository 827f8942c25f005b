/*
 * Checks how dialSettings treats odd sources: numbers beyond the limits are clamped, while values
 * of the wrong type, NaN and inherited values are passed over, so that an earlier source or the
 * default stands.
 */
import { expect, test } from 'vitest';
import { dialSettings } from './mergeCustomParams';

test.each([
  ['speeds beyond the limits', [{ motionSpeed: 3 }], 1.5, true],
  ['speeds below the limits', [{ motionSpeed: 0.2 }], 0.5, true],
  ['a text for a number', [{ motionSpeed: 0.7 }, { motionSpeed: '1.2' }], 0.7, true],
  ['no number at all', [{ motionSpeed: 0.7 }, { motionSpeed: Number.NaN }], 0.7, true],
  ['a number for a switch', [{ showSecondHand: false }, { showSecondHand: 1, motionSpeed: 1.2 }], 1.2, false],
  ['inherited values', [Object.create({ motionSpeed: 0.7 })], 1, true],
  ['no record', [undefined, null, 'fast'], 1, true],
])('%s', (_name, sources, motionSpeed, showSecondHand) => {
  expect(dialSettings(...sources)).toEqual({ motionSpeed, showSecondHand });
});
