import type { Locale } from '../../../shared/locales';
import de from './de/wallpaper';
import en, { type WallpaperTexts } from './en/wallpaper';
import es from './es/wallpaper';
import fr from './fr/wallpaper';
import id from './id/wallpaper';
import it from './it/wallpaper';
import ja from './ja/wallpaper';
import ko from './ko/wallpaper';
import ptBR from './pt-BR/wallpaper';
import th from './th/wallpaper';
import vi from './vi/wallpaper';
import zhHans from './zh-Hans/wallpaper';
import zhHant from './zh-Hant/wallpaper';

export const wallpaperResources: Readonly<Record<Locale, WallpaperTexts>> = {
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
