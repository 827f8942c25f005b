import type { Locale } from '../locales';
import nativeDe from './native/de';
import nativeEn, { type NativeTextTable } from './native/en';
import nativeEs from './native/es';
import nativeFr from './native/fr';
import nativeId from './native/id';
import nativeIt from './native/it';
import nativeJa from './native/ja';
import nativeKo from './native/ko';
import nativePtBR from './native/pt-BR';
import nativeTh from './native/th';
import nativeVi from './native/vi';
import nativeZhHans from './native/zh-Hans';
import nativeZhHant from './native/zh-Hant';
import trayDe from './tray/de';
import trayEn, { type TrayTexts } from './tray/en';
import trayEs from './tray/es';
import trayFr from './tray/fr';
import trayId from './tray/id';
import trayIt from './tray/it';
import trayJa from './tray/ja';
import trayKo from './tray/ko';
import trayPtBR from './tray/pt-BR';
import trayTh from './tray/th';
import trayVi from './tray/vi';
import trayZhHans from './tray/zh-Hans';
import trayZhHant from './tray/zh-Hant';

/** Every text that menus and dialogs may show. */
export type NativeTextKey = keyof (TrayTexts & NativeTextTable);

/** The texts of menus, dialogs and refused calls; of two texts with one key, the native table holds. */
export const nativeResources: Readonly<Record<Locale, Readonly<Record<NativeTextKey, string>>>> = {
  en: { ...trayEn, ...nativeEn },
  'zh-Hans': { ...trayZhHans, ...nativeZhHans },
  'zh-Hant': { ...trayZhHant, ...nativeZhHant },
  ja: { ...trayJa, ...nativeJa },
  ko: { ...trayKo, ...nativeKo },
  de: { ...trayDe, ...nativeDe },
  es: { ...trayEs, ...nativeEs },
  fr: { ...trayFr, ...nativeFr },
  'pt-BR': { ...trayPtBR, ...nativePtBR },
  it: { ...trayIt, ...nativeIt },
  id: { ...trayId, ...nativeId },
  vi: { ...trayVi, ...nativeVi },
  th: { ...trayTh, ...nativeTh },
};
