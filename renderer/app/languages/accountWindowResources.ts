import type { Locale } from '../../../shared/locales';
import de from './de/accountWindow';
import en, { type AccountWindowTexts } from './en/accountWindow';
import es from './es/accountWindow';
import fr from './fr/accountWindow';
import id from './id/accountWindow';
import it from './it/accountWindow';
import ja from './ja/accountWindow';
import ko from './ko/accountWindow';
import ptBR from './pt-BR/accountWindow';
import th from './th/accountWindow';
import vi from './vi/accountWindow';
import zhHans from './zh-Hans/accountWindow';
import zhHant from './zh-Hant/accountWindow';

export const accountWindowResources: Readonly<Record<Locale, AccountWindowTexts>> = {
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
