import type { Locale } from '../../../shared/locales';
import de from './de/signin';
import en, { type SigninTexts } from './en/signin';
import es from './es/signin';
import fr from './fr/signin';
import id from './id/signin';
import it from './it/signin';
import ja from './ja/signin';
import ko from './ko/signin';
import ptBR from './pt-BR/signin';
import th from './th/signin';
import vi from './vi/signin';
import zhHans from './zh-Hans/signin';
import zhHant from './zh-Hant/signin';

export const signinResources: Readonly<Record<Locale, SigninTexts>> = {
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
