import type { Locale } from '../../../shared/locales';
import de from './de/clockControls';
import en, { type ClockControlTexts } from './en/clockControls';
import es from './es/clockControls';
import fr from './fr/clockControls';
import id from './id/clockControls';
import it from './it/clockControls';
import ja from './ja/clockControls';
import ko from './ko/clockControls';
import ptBR from './pt-BR/clockControls';
import th from './th/clockControls';
import vi from './vi/clockControls';
import zhHans from './zh-Hans/clockControls';
import zhHant from './zh-Hant/clockControls';

export const clockControlResources: Readonly<Record<Locale, ClockControlTexts>> = {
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
