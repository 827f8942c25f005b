import type { Locale } from '../../../shared/locales';
import de from './de/catalogue';
import en, { type LibraryTexts } from './en/catalogue';
import es from './es/catalogue';
import fr from './fr/catalogue';
import id from './id/catalogue';
import it from './it/catalogue';
import ja from './ja/catalogue';
import ko from './ko/catalogue';
import ptBR from './pt-BR/catalogue';
import th from './th/catalogue';
import vi from './vi/catalogue';
import zhHans from './zh-Hans/catalogue';
import zhHant from './zh-Hant/catalogue';

export const libraryResources: Readonly<Record<Locale, LibraryTexts>> = {
  en,
  'zh-Hans': zhHans,
  'zh-Hant': zhHant,
  ja,
  ko,
  de,
  es,
  fr,
  'pt-BR': ptBR,
  it,
  id,
  vi,
  th,
};
