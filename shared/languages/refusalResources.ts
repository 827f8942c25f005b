import type { Locale } from '../locales';
import de from './refusals/de';
import en, { type RefusalTexts } from './refusals/en';
import es from './refusals/es';
import fr from './refusals/fr';
import id from './refusals/id';
import it from './refusals/it';
import ja from './refusals/ja';
import ko from './refusals/ko';
import ptBR from './refusals/pt-BR';
import th from './refusals/th';
import vi from './refusals/vi';
import zhHans from './refusals/zh-Hans';
import zhHant from './refusals/zh-Hant';

/** What a page says when the main process turns its call down. */
export const refusalResources: Readonly<Record<Locale, RefusalTexts>> = {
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
