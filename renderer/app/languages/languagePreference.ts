import { CONTENT_LOCALE_OPTIONS, isContentLocale, type Locale } from '../../../shared/locales';
import { matchLanguage } from '../../../shared/matchLanguage';
import { readSharedText } from '../sharedText';

export { matchLanguage };

export type LanguagePreference = 'system' | Locale;

export const LANGUAGE_STORAGE_KEY = 'brisquel.language';
export const LANGUAGES = CONTENT_LOCALE_OPTIONS;

export const isLanguagePreference = (value: unknown): value is LanguagePreference =>
  value === 'system' || isContentLocale(value);

export function readLanguagePreference(): LanguagePreference {
  const stored = readSharedText(LANGUAGE_STORAGE_KEY);
  return isLanguagePreference(stored) ? stored : 'system';
}

/** The first language the system asks for that the application speaks. */
export function getSystemLanguage(): Locale {
  const tags = [...(navigator.languages ?? []), navigator.language ?? ''];
  return tags.map(matchLanguage).find((language) => language !== undefined) ?? 'en';
}

export const languageOf = (preference: LanguagePreference): Locale =>
  preference === 'system' ? getSystemLanguage() : preference;
