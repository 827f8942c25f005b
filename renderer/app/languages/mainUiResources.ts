import type { Locale } from '../../../shared/locales';
import de from './de/mainUi';
import en, { type MainUiTexts } from './en/mainUi';
import es from './es/mainUi';
import fr from './fr/mainUi';
import id from './id/mainUi';
import it from './it/mainUi';
import ja from './ja/mainUi';
import ko from './ko/mainUi';
import ptBR from './pt-BR/mainUi';
import th from './th/mainUi';
import vi from './vi/mainUi';
import zhHans from './zh-Hans/mainUi';
import zhHant from './zh-Hant/mainUi';

export const mainUiResources: Readonly<Record<Locale, MainUiTexts>> = {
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
