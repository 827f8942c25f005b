import type { Wording } from '../data/world';

/** A line of text: Chinese for both Chinese scripts, English for everybody else. */
export function textIn(language: string, text: Wording): string {
  return language.startsWith('zh') ? text.zh : text.en;
}

/** A name or title. Languages that the catalogue isn't written in see English with their own mark: "Night Rain · DE". */
export function titleIn(language: string, text: Wording): string {
  if (language === 'en' || language.startsWith('zh')) return textIn(language, text);
  return `${text.en} · ${language.slice(0, 2).toUpperCase()}`;
}
