import { membersOf } from '../../shared/membersOf';

const textOf = (value: unknown): string => (typeof value === 'string' ? value.trim() : '');

function plainNotes(releaseNotes: unknown): string {
  if (!Array.isArray(releaseNotes)) return textOf(releaseNotes);
  return releaseNotes
    .map((entry) => textOf(membersOf(entry).note))
    .filter(Boolean)
    .join('\n\n');
}

/** What is new, by language code. Notes without a language count as English where there are no others. */
export function localizedReleaseNotes(byLocale: unknown, releaseNotes: unknown): Record<string, string> | undefined {
  const translated = Array.isArray(byLocale) ? [] : Object.entries(membersOf(byLocale));
  const notes = Object.fromEntries(
    translated.map(([locale, text]) => [locale, textOf(text)]).filter(([, text]) => text),
  );
  const plain = plainNotes(releaseNotes);
  if (plain) notes.en ??= plain;
  return Object.keys(notes).length > 0 ? notes : undefined;
}
