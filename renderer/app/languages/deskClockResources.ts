import type { Locale } from '../../../shared/locales';
import de from './de/deskClocks';
import en, { type DeskClockTexts } from './en/deskClocks';
import es from './es/deskClocks';
import fr from './fr/deskClocks';
import id from './id/deskClocks';
import it from './it/deskClocks';
import ja from './ja/deskClocks';
import ko from './ko/deskClocks';
import ptBR from './pt-BR/deskClocks';
import th from './th/deskClocks';
import vi from './vi/deskClocks';
import zhHans from './zh-Hans/deskClocks';
import zhHant from './zh-Hant/deskClocks';

export const deskClockResources: Readonly<Record<Locale, DeskClockTexts>> = {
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
