import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { type LanguageTexts, languageScript } from '../renderer/app/languages/languageTexts';
import { resources } from '../renderer/app/languages/resources';
import { CONTENT_LOCALES, type Locale } from '../shared/locales';

function textsOf(language: Locale): LanguageTexts {
  const { translation: texts } = resources[language];
  const missing = Object.entries(resources.en.translation).filter(([key]) => !Object.hasOwn(texts, key));
  return { texts, english: Object.fromEntries(missing) };
}

/** A page reads the one language it shows: all of them together would be the larger half of its scripts. */
export function writeLanguageScripts(folder: string): void {
  mkdirSync(dirname(join(folder, languageScript('en'))), { recursive: true });
  for (const language of CONTENT_LOCALES) {
    const texts = JSON.stringify(textsOf(language));
    writeFileSync(join(folder, languageScript(language)), `(globalThis.languageTexts??={})["${language}"]=${texts};\n`);
  }
}
