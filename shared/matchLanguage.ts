import { isContentLocale, type Locale } from './locales';

const TRADITIONAL_REGIONS = ['tw', 'hk', 'mo'];

/** The interface language for a system's language tag, such as "en-US" or "zh_TW"; none when there is no such table. */
export function matchLanguage(tag: string): Locale | undefined {
  const [language, ...rest] = tag.replaceAll('_', '-').toLowerCase().split('-');
  if (language === 'zh') {
    // The script outranks the region: zh-Hans-HK is simplified.
    if (rest.includes('hant')) return 'zh-Hant';
    if (rest.includes('hans')) return 'zh-Hans';
    return rest.some((subtag) => TRADITIONAL_REGIONS.includes(subtag)) ? 'zh-Hant' : 'zh-Hans';
  }
  if (language === 'pt') return rest[0] === 'br' ? 'pt-BR' : undefined;
  return isContentLocale(language) ? language : undefined;
}
