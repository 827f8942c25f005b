import { useTranslation } from 'react-i18next';

const useLanguage = (): string => useTranslation().i18n.language ?? '';

/** Simplified or traditional Chinese. */
export const useIsZh = (): boolean => /^zh(-|$)/i.test(useLanguage());

/** Chinese, Japanese or Korean. */
export const useIsCjk = (): boolean => /^(zh|ja|ko)\b/.test(useLanguage());

/** A space stands between two sentences. */
export const useIsSpaced = (): boolean => !/^(zh|ja)\b/.test(useLanguage());
