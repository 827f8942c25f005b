import { nativeResources } from '../../../shared/languages/nativeResources';
import { refusalResources } from '../../../shared/languages/refusalResources';
import { CONTENT_LOCALES, type Locale } from '../../../shared/locales';
import { accountWindowResources } from './accountWindowResources';
import { apiErrorResources } from './apiErrorResources';
import { bedsideResources } from './bedsideResources';
import { clockControlResources } from './clockControlResources';
import { deskClockResources } from './deskClockResources';
import type { Texts } from './languageTexts';
import { libraryResources } from './libraryResources';
import { mainUiResources } from './mainUiResources';
import { navigationResources } from './navigationResources';
import { placeOnDesktopResources } from './placeOnDesktopResources';
import { r4ProResources } from './r4ProResources';
import { r4RevealResources } from './r4RevealResources';
import { r4StageResources } from './r4StageResources';
import { restReminderResources } from './restReminderResources';
import { signinErrorResources } from './signinErrorResources';
import { signinResources } from './signinResources';
import { updateResources } from './updateResources';
import { wallpaperControlResources } from './wallpaperControlResources';
import { wallpaperResources } from './wallpaperResources';

type Family = Readonly<Record<Locale, Texts>>;

/** Of two texts with one key, the later family's holds. */
function mergeFamilies(...families: readonly Family[]): Family {
  const merged = CONTENT_LOCALES.map((locale) => [
    locale,
    Object.assign({}, ...families.map((family) => family[locale])),
  ]);
  return Object.fromEntries(merged) as Family;
}

const families = [
  wallpaperControlResources,
  clockControlResources,
  navigationResources,
  bedsideResources,
  r4RevealResources,
  r4StageResources,
  signinResources,
  r4ProResources,
  libraryResources,
  mainUiResources,
  apiErrorResources,
  accountWindowResources,
  restReminderResources,
  nativeResources,
  refusalResources,
  signinErrorResources,
  deskClockResources,
  placeOnDesktopResources,
  updateResources,
  wallpaperResources,
] as const;

const texts = mergeFamilies(...families);

type KeysOf<Table> = Table extends unknown ? keyof Table : never;

/** Every text that some table holds. */
export type TextKey = KeysOf<(typeof families)[number]['en']>;

declare module 'i18next' {
  interface CustomTypeOptions {
    resources: { translation: Record<TextKey, string> };
    keySeparator: false;
    nsSeparator: false;
  }
}

/** Every text that pages show. Only the build reads it whole: a page loads its language's script. */
export const resources = Object.fromEntries(
  CONTENT_LOCALES.map((locale) => [locale, { translation: texts[locale] }]),
) as Readonly<Record<Locale, { readonly translation: Texts }>>;
