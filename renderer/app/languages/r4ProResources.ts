import type { Locale } from '../../../shared/locales';
import de from './de/account';
import en, { type AccountTexts } from './en/account';
import es from './es/account';
import fr from './fr/account';
import id from './id/account';
import it from './it/account';
import ja from './ja/account';
import ko from './ko/account';
import ptBR from './pt-BR/account';
import th from './th/account';
import vi from './vi/account';
import zhHans from './zh-Hans/account';
import zhHant from './zh-Hant/account';

export const r4ProResources: Readonly<Record<Locale, AccountTexts>> = {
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
