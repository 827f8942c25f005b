/*
 * Picks the interface language for a request and checks country codes. Tags are compared in lower
 * case, first whole and then by their primary part, but returned in the spelling of `languages`.
 */
import type { IncomingHttpHeaders } from 'node:http';

export const languages = [
  'en',
  'zh-Hans',
  'zh-Hant',
  'ja',
  'ko',
  'de',
  'es',
  'fr',
  'pt-BR',
  'it',
  'id',
  'vi',
  'th',
] as const;

export type Language = (typeof languages)[number];

/** One text in every language of the interface. */
export type Wordings = Readonly<Record<Language, string>>;

const byTag = new Map<string, Language>(languages.map((language) => [language.toLowerCase(), language]));

/** The first language that is ours, from the client's own header or what a browser lists by preference. */
export function readLanguage(headers: IncomingHttpHeaders): Language {
  const known = matchLanguage(String(headers['x-custom-lang'] ?? ''));
  if (known) return known;
  // Entries are tried in the order listed; their q weights are cut off, not compared.
  for (const entry of headers['accept-language']?.split(',') ?? []) {
    const language = matchLanguage(entry.split(';')[0] ?? '');
    if (language) return language;
  }
  return 'en';
}

function matchLanguage(tag: string): Language | undefined {
  const wanted = tag.trim().toLowerCase();
  const exact = byTag.get(wanted);
  if (exact) return exact;
  const [primary = ''] = wanted.split('-');
  // Chinese is told apart by script: `zh-TW` and `zh-Hant-HK` give traditional, while `zh-CN` and
  // plain `zh` give simplified.
  if (primary === 'zh') return /-(tw|hk|mo|hant)\b/.test(wanted) ? 'zh-Hant' : 'zh-Hans';
  return primary === 'pt' ? 'pt-BR' : byTag.get(primary);
}

/**
 * Exactly two capital letters pass; `de` gives null just like a missing header.
 */
export function readCountry(header: string | undefined): string | null {
  return header && /^[A-Z]{2}$/.test(header) ? header : null;
}
