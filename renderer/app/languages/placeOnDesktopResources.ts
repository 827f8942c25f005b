import type { Locale } from '../../../shared/locales';
import de from './de/placeOnDesktop';
import en, { type PlaceOnDesktopTexts } from './en/placeOnDesktop';
import es from './es/placeOnDesktop';
import fr from './fr/placeOnDesktop';
import id from './id/placeOnDesktop';
import it from './it/placeOnDesktop';
import ja from './ja/placeOnDesktop';
import ko from './ko/placeOnDesktop';
import ptBR from './pt-BR/placeOnDesktop';
import th from './th/placeOnDesktop';
import vi from './vi/placeOnDesktop';
import zhHans from './zh-Hans/placeOnDesktop';
import zhHant from './zh-Hant/placeOnDesktop';

export const placeOnDesktopResources: Readonly<Record<Locale, PlaceOnDesktopTexts>> = {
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
