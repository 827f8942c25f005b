import { useTranslation } from 'react-i18next';

const useLanguage = (): string => useTranslation().i18n.language ?? '';

/** Simplified or traditional Chinese. */
export const useIsZh = (): boolean => /^zh(-|$)/i.test(useLanguage());

/** Chinese, Japanese or Korean. */
export const useIsCjk = (): boolean => /^(zh|ja|ko)\b/.test(useLanguage());

/**
 * The catalogue speaks English where it has no translation. Among Chinese, Japanese, Korean, Thai and Vietnamese such a
 * text is told by its letters, and marked as English it wears the faces, and the close lines, made for it.
 */
export const langOf = (text: string, language: string): 'en' | undefined =>
  /^(zh|ja|ko|th|vi)\b/.test(language) && !/[^\p{ASCII}\p{P}]/u.test(text) ? 'en' : undefined;

export function useLangOf(): (text: string) => 'en' | undefined {
  const language = useLanguage();
  return (text) => langOf(text, language);
}

/** A space stands between two sentences. */
export const useIsSpaced = (): boolean => !/^(zh|ja)\b/.test(useLanguage());
