/*
 * Picks the language for the main process's own texts and looks those texts up. The language
 * starts as English and is settled once, on the first use after the application is ready, from the
 * stored preference or else the system's locale. From then on a page's message can change it,
 * which saves a changed preference and calls the listeners if the shown language differs. All of
 * this is module state, shared by every caller.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type NativeTextKey, nativeResources } from '../../shared/languages/nativeResources';
import { isContentLocale, type Locale } from '../../shared/locales';
import { matchLanguage } from '../../shared/matchLanguage';
import { membersOf } from '../../shared/membersOf';
import { platform, type Unsubscribe } from '../platform/platform';
import { writeAtomic } from './atomicFile';
import { log } from './log';
import { listen } from './messages';

type Preference = 'system' | Locale;

const isPreference = (value: unknown): value is Preference => value === 'system' || isContentLocale(value);

const preferenceFile = (): string => join(platform().folders.userData, 'language.json');

let language: Locale = 'en';
/** null: the user was never asked, or the file is lost. */
let preference: Preference | null = null;
let isPreferenceRead = false;
const listeners = new Set<() => void>();

function readPreference(): Preference | null {
  try {
    const value: unknown = JSON.parse(readFileSync(preferenceFile(), 'utf8'));
    return isPreference(value) ? value : null;
  } catch {
    return null;
  }
}

/** Before the application is ready, the system doesn't tell its locale. */
function adoptStoredPreference(): void {
  // An early call leaves the flag unset, so the answer is English for now and a later call tries
  // again.
  if (isPreferenceRead || !platform().application.isReady) return;
  isPreferenceRead = true;
  preference = readPreference();
  // "system" and null both end up with the system's locale.
  language = isContentLocale(preference) ? preference : (matchLanguage(platform().identity.locale) ?? 'en');
}

export function getNativeLanguage(): Locale {
  adoptStoredPreference();
  return language;
}

/** The text in the user's language; a text that no table has stands for itself. */
export function nativeT(key: NativeTextKey, values: Readonly<Record<string, string | number>> = {}): string {
  const tables: readonly Readonly<Record<string, string>>[] = [
    nativeResources[getNativeLanguage()],
    nativeResources.en,
  ];
  const text = tables.find((table) => Object.hasOwn(table, key))?.[key] ?? key;
  // A value of 0 is shown as "0"; a placeholder without a value stays visible as it is.
  return text.replace(/\{\{(\w+)\}\}/g, (placeholder, name) => String(values[name] ?? placeholder));
}

export function onNativeLanguageChanged(listener: () => void): Unsubscribe {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Menus and dialogs speak the language that the pages show. */
export function registerLocalizationIpc(): void {
  listen('app-language-changed', (_sender, change) => {
    const { language: shown, preference: wanted } = membersOf(change);
    // Only "system" may come with any shown language; a chosen locale must equal it.
    if (!isContentLocale(shown) || !isPreference(wanted) || (wanted !== 'system' && wanted !== shown)) return;
    // Must come before the changes below, or a later first read would overwrite them with the
    // stored choice.
    adoptStoredPreference();
    if (wanted !== preference) {
      preference = wanted;
      writeAtomic(preferenceFile(), JSON.stringify(wanted)).catch((error) =>
        log.warn('[localization] native language snapshot failed', error),
      );
    }
    // Going from "system" to the same language by name is saved above but disturbs no listener.
    if (shown === language) return;
    language = shown;
    for (const listener of listeners) listener();
  });
}
