import type { Locale } from '../../../shared/locales';
import de from './de/bedside';
import en, { type BedsideTexts } from './en/bedside';
import es from './es/bedside';
import fr from './fr/bedside';
import id from './id/bedside';
import it from './it/bedside';
import ja from './ja/bedside';
import ko from './ko/bedside';
import ptBR from './pt-BR/bedside';
import th from './th/bedside';
import vi from './vi/bedside';
import zhHans from './zh-Hans/bedside';
import zhHant from './zh-Hant/bedside';

export const bedsideResources: Readonly<Record<Locale, BedsideTexts>> = {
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
