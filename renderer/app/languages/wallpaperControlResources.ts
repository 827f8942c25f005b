import type { Locale } from '../../../shared/locales';
import de from './de/wallpaperControls';
import en, { type WallpaperControlTexts } from './en/wallpaperControls';
import es from './es/wallpaperControls';
import fr from './fr/wallpaperControls';
import id from './id/wallpaperControls';
import it from './it/wallpaperControls';
import ja from './ja/wallpaperControls';
import ko from './ko/wallpaperControls';
import ptBR from './pt-BR/wallpaperControls';
import th from './th/wallpaperControls';
import vi from './vi/wallpaperControls';
import zhHans from './zh-Hans/wallpaperControls';
import zhHant from './zh-Hant/wallpaperControls';

export const wallpaperControlResources: Readonly<Record<Locale, WallpaperControlTexts>> = {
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
