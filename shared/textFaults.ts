import { CONTENT_LOCALES, type Locale } from './locales';

type TextTable = Readonly<Record<string, string>>;

const CJK = '[\\p{Script=Han}\\p{Script=Hiragana}\\p{Script=Katakana}]';
const FULL_WIDTH_MARK = /[，。、；：！？「」（）]/;
/** No space beside Latin letters or digits. A label is in the reader's own language and needs none. */
const CROWDED = new RegExp(`${CJK}(?!\\{\\{label\\}\\})[\\w{]|[\\w}]${CJK}`, 'u');

/** What each language never writes, apart from full-width marks, which only Chinese and Japanese have. */
const WRONG_MARKS: Readonly<Record<Locale, readonly RegExp[]>> = {
  en: [FULL_WIDTH_MARK],
  'zh-Hans': [new RegExp(`${CJK}[,;:!?.]`, 'u'), CROWDED, /[“”‘]/],
  'zh-Hant': [new RegExp(`${CJK}[,;:!?.]`, 'u'), CROWDED, /[“”‘]/],
  ja: [new RegExp(`${CJK}[,;:!?.]`, 'u'), CROWDED, /[“”‘，；]/],
  ko: [FULL_WIDTH_MARK, /[“”"']/],
  de: [FULL_WIDTH_MARK, /[”"']/, /(^|\s)“/],
  es: [FULL_WIDTH_MARK, /["'«»]/, /^[^¿]*\?/, /^[^¡]*!/],
  fr: [FULL_WIDTH_MARK, /[“”"']/, /[^\u00a0][?!:;»]/, /«[^\u00a0]/],
  'pt-BR': [FULL_WIDTH_MARK, /["'«»]/],
  // Articles go by how the value is read: i 7, gli 8.
  it: [FULL_WIDTH_MARK, /["'«»]/, /(^|\s)(il?|lo|gli|la|al|alla) \{\{/],
  id: [FULL_WIDTH_MARK, /["'«»]/],
  vi: [FULL_WIDTH_MARK, /["'«»]/],
  th: [FULL_WIDTH_MARK, /["'«»]/, /\.(\s|$)/],
};

/** The placeholders and tags of a text, in an order that does not depend on the language's word order. */
function marksOf(text: string): string {
  return (text.match(/\{\{.*?\}\}|<.*?>/g) ?? []).sort().join(' ');
}

function textFault(locale: Locale, key: string, text: string | undefined, english: string): string | null {
  if (text === undefined) return 'missing';
  if (text.trim() === '') return 'empty';
  if (marksOf(text) !== marksOf(english)) return `has ${marksOf(text) || 'no marks'}, English ${marksOf(english)}`;
  // A source text that shows as it stands is the key of every table and cannot be rewritten here.
  if (text === key) return null;
  const wrong = WRONG_MARKS[locale].find((pattern) => pattern.test(text));
  return wrong ? `“${text}” matches ${wrong}` : null;
}

/** Every fault of a family of translation tables, one line each; English is the measure. */
export function findTextFaults(tables: Readonly<Record<Locale, TextTable>>): string[] {
  const isSingular = (key: string) => key.endsWith('_one');
  return CONTENT_LOCALES.flatMap((locale) => {
    const table = tables[locale];
    const unknown = Object.keys(table).filter((key) => !(key in tables.en));
    const faults = Object.entries(tables.en).flatMap(([key, english]) => {
      if (isSingular(key) && !(key in table)) return [];
      const fault = textFault(locale, key, table[key], english);
      return fault ? [`${locale} ${key}: ${fault}`] : [];
    });
    return [...unknown.map((key) => `${locale} ${key}: not in English`), ...faults];
  });
}
