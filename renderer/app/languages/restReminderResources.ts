import type { Locale } from '../../../shared/locales';
import de from './de/restReminder';
import en, { type RestReminderTexts } from './en/restReminder';
import es from './es/restReminder';
import fr from './fr/restReminder';
import id from './id/restReminder';
import it from './it/restReminder';
import ja from './ja/restReminder';
import ko from './ko/restReminder';
import ptBR from './pt-BR/restReminder';
import th from './th/restReminder';
import vi from './vi/restReminder';
import zhHans from './zh-Hans/restReminder';
import zhHant from './zh-Hant/restReminder';

export const restReminderResources: Readonly<Record<Locale, RestReminderTexts>> = {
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
