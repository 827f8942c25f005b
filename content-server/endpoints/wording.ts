/*
 * Picks a wording's text in the given language, or else the English one.
 */
import type { Wording } from '../data/world';

export function textIn(language: string, text: Wording): string {
  return text[language as keyof Wording] ?? text.en;
}
