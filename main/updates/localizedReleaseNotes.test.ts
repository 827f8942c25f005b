/*
 * Covers how notes by language and plain notes, given as one text or as a list of entries, merge
 * into one record. Blank texts and values that aren't strings drop out, and an empty result
 * becomes undefined.
 */
import { expect, it } from 'vitest';
import { localizedReleaseNotes } from './localizedReleaseNotes';

it.each([
  ['a plain text is English', undefined, ' New ', { en: 'New' }],
  ['English by language wins', { en: 'By language', de: ' Neu ' }, 'Plain', { en: 'By language', de: 'Neu' }],
  ['plain text fills a blank English', { en: ' ', de: 'Neu' }, 'Plain', { en: 'Plain', de: 'Neu' }],
  [
    'the notes of several versions',
    null,
    [{ note: 'One' }, { note: ' ' }, null, { note: 'Two' }],
    { en: 'One\n\nTwo' },
  ],
  ['nothing of use', ['de'], [{ version: '1' }], undefined],
  ['texts only', { de: 7, fr: null }, 7, undefined],
])('%s', (_case, byLocale, plain, notes) => expect(localizedReleaseNotes(byLocale, plain)).toEqual(notes));
