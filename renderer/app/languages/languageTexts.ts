import type { Locale } from '../../../shared/locales';

export type Texts = Readonly<Record<string, string>>;

export interface LanguageTexts {
  readonly texts: Texts;
  /** Stands in for what the language lacks. */
  readonly english: Texts;
}

declare global {
  /** Filled by the scripts of the languages, which stand beside the page's document. */
  var languageTexts: { [language in Locale]?: LanguageTexts } | undefined;
}

export const languageScript = (language: Locale): string => `languages/${language}.js`;
