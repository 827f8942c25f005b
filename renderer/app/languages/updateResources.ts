import type { Locale } from '../../../shared/locales';
import de from './de/updates';
import en, { type UpdateTexts } from './en/updates';
import es from './es/updates';
import fr from './fr/updates';
import id from './id/updates';
import it from './it/updates';
import ja from './ja/updates';
import ko from './ko/updates';
import ptBR from './pt-BR/updates';
import th from './th/updates';
import vi from './vi/updates';
import zhHans from './zh-Hans/updates';
import zhHant from './zh-Hant/updates';

export const updateResources: Readonly<Record<Locale, UpdateTexts>> = {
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
