import type { Locale } from '../../../shared/locales';
import de from './de/reveal';
import en, { type RevealTexts } from './en/reveal';
import es from './es/reveal';
import fr from './fr/reveal';
import id from './id/reveal';
import it from './it/reveal';
import ja from './ja/reveal';
import ko from './ko/reveal';
import ptBR from './pt-BR/reveal';
import th from './th/reveal';
import vi from './vi/reveal';
import zhHans from './zh-Hans/reveal';
import zhHant from './zh-Hant/reveal';

export const r4RevealResources: Readonly<Record<Locale, RevealTexts>> = {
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
