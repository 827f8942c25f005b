import type { Locale } from '../../../shared/locales';
import de from './de/stage';
import en, { type StageTexts } from './en/stage';
import es from './es/stage';
import fr from './fr/stage';
import id from './id/stage';
import it from './it/stage';
import ja from './ja/stage';
import ko from './ko/stage';
import ptBR from './pt-BR/stage';
import th from './th/stage';
import vi from './vi/stage';
import zhHans from './zh-Hans/stage';
import zhHant from './zh-Hant/stage';

export const r4StageResources: Readonly<Record<Locale, StageTexts>> = {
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
