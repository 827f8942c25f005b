/*
 * Pins down the edge cases of the address and code helpers, from finding a code in pasted text to
 * masking an address.
 */
import { expect, it } from 'vitest';
import { isEmailLike, maskEmail } from './emailAddress';
import { extractCode, formatCountdown, toCodeDigits } from './emailCode';

// A run of exactly six digits wins; otherwise the digits are joined across gaps. In the dated row
// no such run exists, so the date's digits come first and give 202701.
it.each([
  ['Your code is 482913. It expires soon.', '482913'],
  ['1234567', '123456'],
  ['48 29 13', '482913'],
  ['111111 or 222222', '111111'],
  ['On 2027-01-01 at 10: 593 014', '202701'],
  ['12345', null],
])('%s holds the code %s', (text, code) => expect(extractCode(text)).toBe(code));

it('keeps six digits of any typing', () => {
  expect(toCodeDigits('4a8 2-9134')).toBe('482913');
  // Full-width digits are dropped, not converted.
  expect(toCodeDigits('４８２')).toBe('');
});

it.each([
  [0, '00:00'],
  [59.9, '00:59'],
  [61, '01:01'],
  [3600, '60:00'],
  [-3, '00:00'],
])('%d seconds are %s', (seconds, text) => expect(formatCountdown(seconds)).toBe(text));

// The last "@" splits the address: "a@b" counts as three characters, so two stay visible.
it.each([
  ['ann@example.com', 'an**@example.com'],
  ['al@example.com', 'a**@example.com'],
  ['a@b@example.com', 'a@**@example.com'],
  ['@example.com', '@example.com'],
  ['nobody', 'nobody'],
])('%s shows as %s', (address, shown) => expect(maskEmail(address)).toBe(shown));

it('knows an address by its shape', () => {
  const good = ['ann@example.com', ' Ann@mail.example.com '];
  const bad = ['ann@example', 'ann@.com', 'ann@com.', 'an n@example.com', 'a@b@example.com', '@example.com', ''];
  expect([good.every(isEmailLike), bad.filter(isEmailLike)]).toEqual([true, []]);
});
