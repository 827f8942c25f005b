import type { Locale } from '../../../shared/locales';
import de from './de/navigation';
import en, { type NavigationTexts } from './en/navigation';
import es from './es/navigation';
import fr from './fr/navigation';
import id from './id/navigation';
import it from './it/navigation';
import ja from './ja/navigation';
import ko from './ko/navigation';
import ptBR from './pt-BR/navigation';
import th from './th/navigation';
import vi from './vi/navigation';
import zhHans from './zh-Hans/navigation';
import zhHant from './zh-Hant/navigation';

export const navigationResources: Readonly<Record<Locale, NavigationTexts>> = {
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
