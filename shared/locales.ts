/** The interface languages, in the order of every language list. */
export const CONTENT_LOCALE_OPTIONS = [
  { value: 'en', label: 'English' },
  { value: 'zh-Hans', label: '简体中文' },
  { value: 'zh-Hant', label: '繁體中文' },
  { value: 'ja', label: '日本語' },
  { value: 'ko', label: '한국어' },
  { value: 'de', label: 'Deutsch' },
  { value: 'es', label: 'Español' },
  { value: 'fr', label: 'Français' },
  { value: 'pt-BR', label: 'Português (Brasil)' },
  { value: 'it', label: 'Italiano' },
  { value: 'id', label: 'Bahasa Indonesia' },
  { value: 'vi', label: 'Tiếng Việt' },
  { value: 'th', label: 'ไทย' },
] as const;

export type Locale = (typeof CONTENT_LOCALE_OPTIONS)[number]['value'];

export const CONTENT_LOCALES: readonly Locale[] = CONTENT_LOCALE_OPTIONS.map((option) => option.value);

export function isContentLocale(value: unknown): value is Locale {
  return CONTENT_LOCALES.some((locale) => locale === value);
}
