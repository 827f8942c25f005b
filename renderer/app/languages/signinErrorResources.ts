import type { Locale } from '../../../shared/locales';
import de from './de/signinErrors';
import en, { type SigninErrorTexts } from './en/signinErrors';
import es from './es/signinErrors';
import fr from './fr/signinErrors';
import id from './id/signinErrors';
import it from './it/signinErrors';
import ja from './ja/signinErrors';
import ko from './ko/signinErrors';
import ptBR from './pt-BR/signinErrors';
import th from './th/signinErrors';
import vi from './vi/signinErrors';
import zhHans from './zh-Hans/signinErrors';
import zhHant from './zh-Hant/signinErrors';

export const signinErrorResources: Readonly<Record<Locale, SigninErrorTexts>> = {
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
