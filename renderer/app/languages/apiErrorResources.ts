import type { Locale } from '../../../shared/locales';
import de from './de/apiErrors';
import en, { type ApiErrorTexts } from './en/apiErrors';
import es from './es/apiErrors';
import fr from './fr/apiErrors';
import id from './id/apiErrors';
import it from './it/apiErrors';
import ja from './ja/apiErrors';
import ko from './ko/apiErrors';
import ptBR from './pt-BR/apiErrors';
import th from './th/apiErrors';
import vi from './vi/apiErrors';
import zhHans from './zh-Hans/apiErrors';
import zhHant from './zh-Hant/apiErrors';

export const apiErrorResources: Readonly<Record<Locale, ApiErrorTexts>> = {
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
