import { nativeResources } from '../../../shared/languages/nativeResources';
import { refusalResources } from '../../../shared/languages/refusalResources';
import { CONTENT_LOCALES, type Locale } from '../../../shared/locales';
import { accountWindowResources } from './accountWindowResources';
import { apiErrorResources } from './apiErrorResources';
import { bedsideResources } from './bedsideResources';
import type { Texts } from './languageTexts';
import { libraryResources } from './libraryResources';
import { mainUiResources } from './mainUiResources';
import { navigationResources } from './navigationResources';
import { r4ProResources } from './r4ProResources';
import { r4RevealResources } from './r4RevealResources';
import { r4StageResources } from './r4StageResources';

type Family = Readonly<Record<Locale, Texts>>;

/** Of two texts with one key, the later family's holds. */
function mergeFamilies(...families: readonly Family[]): Family {
  const merged = CONTENT_LOCALES.map((locale) => [
    locale,
    Object.assign({}, ...families.map((family) => family[locale])),
  ]);
  return Object.fromEntries(merged) as Family;
}

const redesignResources = mergeFamilies(navigationResources, bedsideResources);

const supplementalResources = mergeFamilies(nativeResources, refusalResources);

const texts = mergeFamilies(
  redesignResources,
  r4RevealResources,
  r4StageResources,
  r4ProResources,
  libraryResources,
  mainUiResources,
  apiErrorResources,
  accountWindowResources,
  supplementalResources,
);

/** Every text that pages show. Only the build reads it whole: a page loads its language's script. */
export const resources = Object.fromEntries(
  CONTENT_LOCALES.map((locale) => [locale, { translation: texts[locale] }]),
) as Readonly<Record<Locale, { readonly translation: Texts }>>;
