/*
 * Checks splitMatch with its three parts joined by bars; a row that ends in two bars found
 * nothing.
 */
import { expect, it } from 'vitest';
import { splitMatch } from './splitMatch';

// Folding may change the length: the seven letters of STRASSE mark the six of Straße.
it.each([
  ['Night Rain', 'RAIN', 'Night |Rain|'],
  ['Rain, rain', ' rain ', '|Rain|, rain'],
  ['İstanbul Clock', 'clock', 'İstanbul |Clock|'],
  ['İstanbul Clock', 'istanbul', '|İstanbul| Clock'],
  ['Große Straße', 'STRASSE', 'Große |Straße|'],
  ['Große Straße', 'gros', '|Groß|e Straße'],
  ['ＮＥＯＮ通り', 'neon', '|ＮＥＯＮ|通り'],
  ['🌧 Neon', 'neon', '🌧 |Neon|'],
  ['C+ (slow)', '(s', 'C+ |(s|low)'],
  ['Night Rain', 'snow', 'Night Rain||'],
  ['Night Rain', '  ', 'Night Rain||'],
])('finds in "%s" "%s"', (text, query, parts) => {
  expect(splitMatch(text, query).join('|')).toBe(parts);
});
