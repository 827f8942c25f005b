import i18next, { type Resource } from 'i18next';
import { initReactI18next } from 'react-i18next';
import { CONTENT_LOCALES, isContentLocale, type Locale } from '../../../shared/locales';
import { loadScript } from '../loadScript';
import { localLogger } from '../log/localLogger';
import { onSharedTextChange } from '../sharedText';
import {
  isLanguagePreference,
  LANGUAGE_STORAGE_KEY,
  type LanguagePreference,
  languageOf,
  readLanguagePreference,
} from './languagePreference';
import { languageScript } from './languageTexts';

const NAMESPACE = 'translation';

let preference = readLanguagePreference();
let lastChange = 0;

export const getLanguagePreference = (): LanguagePreference => preference;

export function getAppLanguage(): Locale {
  const { language } = i18next;
  return isContentLocale(language) ? language : languageOf(preference);
}

function addTexts(language: Locale): boolean {
  const found = globalThis.languageTexts?.[language];
  if (!found) return false;
  i18next.addResourceBundle('en', NAMESPACE, found.english);
  i18next.addResourceBundle(language, NAMESPACE, found.texts);
  return true;
}

/** The translator copies what is added later, but takes these as they are. */
function firstTexts(language: Locale): Resource {
  const found = globalThis.languageTexts?.[language];
  return found ? { en: { [NAMESPACE]: found.english }, [language]: { [NAMESPACE]: found.texts } } : {};
}

/** Of two changes under way the later one holds; nothing is stored whose texts can't be had. */
async function changePreference(next: LanguagePreference, store?: () => void): Promise<void> {
  lastChange += 1;
  const change = lastChange;
  const language = languageOf(next);
  if (!addTexts(language)) {
    await loadScript(languageScript(language));
    addTexts(language);
  }
  if (change !== lastChange) return;
  store?.();
  preference = next;
  await i18next.changeLanguage(language);
}

/** Rejects when the choice can't be stored; the language then stays. */
export async function setLanguagePreference(next: LanguagePreference): Promise<void> {
  if (!isLanguagePreference(next)) return;
  await changePreference(next, () => localStorage.setItem(LANGUAGE_STORAGE_KEY, next));
}

function followPreference(): void {
  changePreference(readLanguagePreference()).catch((error) => localLogger.warn('app', 'language not changed', error));
}

function announceLanguage(): void {
  const language = getAppLanguage();
  document.documentElement.lang = language;
  globalThis.desktopBridge?.ipc.sendMessage('app-language-changed', { language, preference });
}

i18next.use(initReactI18next).init({
  lng: languageOf(preference),
  supportedLngs: CONTENT_LOCALES,
  fallbackLng: 'en',
  load: 'currentOnly',
  resources: firstTexts(languageOf(preference)),
  initAsync: false,
  // Keys are whole texts, with all their dots and colons.
  keySeparator: false,
  nsSeparator: false,
  interpolation: { escapeValue: false },
});

i18next.on('languageChanged', announceLanguage);
onSharedTextChange(LANGUAGE_STORAGE_KEY, followPreference);
window.addEventListener('languagechange', () => {
  if (preference === 'system') followPreference();
});
announceLanguage();
// Another window may have chosen a language since this page picked its texts.
if (globalThis.languageTexts && !globalThis.languageTexts[getAppLanguage()]) followPreference();

/** The page's one translator. */
export default i18next;
