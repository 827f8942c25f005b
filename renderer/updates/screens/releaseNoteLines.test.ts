/*
 * Checks how notes are split into lines and which language is taken, with a Japanese reader in
 * each case.
 */
import { expect, it } from 'vitest';
import { releaseNoteLines } from './releaseNoteLines';

// A mark counts only with white space after it: "4. Four" loses its number, while "1.4.2" and "-5"
// stay.
it.each([
  [
    'the list’s own marks go',
    { en: '- One\n  * Two\r\n\n3) Three\n4. Four\n• Five' },
    ['One', 'Two', 'Three', 'Four', 'Five'],
  ],
  ['numbers stay whole', { en: '1.4.2 fixes sync\n-5 °C shows' }, ['1.4.2 fixes sync', '-5 °C shows']],
  ['English helps out', { de: 'Neu', en: 'New' }, ['New']],
  ['so does any other language', { de: 'Neu' }, ['Neu']],
  ['the reader’s language comes first', { en: 'New', ja: '新' }, ['新']],
  ['nothing at all', undefined, []],
])('%s', (_case, notes, lines) => expect(releaseNoteLines(notes, 'ja')).toEqual(lines));
