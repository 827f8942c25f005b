/*
 * Holds the look chosen in the showcase and applies it outside React's tree: theme and appearance
 * as classes on the root element, the language on a separate i18next instance.
 */
import { createInstance } from 'i18next';
import { useEffect, useState } from 'react';
import type { Locale } from '../../../shared/locales';
import { showcaseResources } from './texts';

export const THEMES = ['control', 'b', 'c'] as const;
export const APPEARANCES = ['system', 'light', 'dark'] as const;

export interface Look {
  readonly theme: (typeof THEMES)[number];
  readonly appearance: (typeof APPEARANCES)[number];
  readonly language: Locale;
}

/** A translator of its own, so that trying languages here leaves the application's alone. */
export const showcaseI18n = createInstance();
// Whole phrases serve as keys, so both separators are off: the dot in 'No.007' would otherwise
// split the key into a path. With initAsync false the texts are there for the first drawing. What
// zh-Hant lacks is sought in zh-Hans, and React escapes values itself.
showcaseI18n.init({
  resources: showcaseResources,
  lng: 'en',
  fallbackLng: { 'zh-Hant': ['zh-Hans'], default: ['en'] },
  keySeparator: false,
  nsSeparator: false,
  initAsync: false,
  interpolation: { escapeValue: false },
});

const ROOT_CLASSES = ['ui-b', 'ui-c', 'light', 'dark'];

/** Dresses the whole page while the showcase is open and undresses it afterwards. */
export function useLook(): [Look, (change: Partial<Look>) => void] {
  const [look, setLook] = useState<Look>({ theme: 'control', appearance: 'system', language: 'en' });
  useEffect(() => {
    const { classList } = document.documentElement;
    // The cleanup runs before each change as well, so this finds the application's own classes
    // again and not those of the previous look.
    const before = ROOT_CLASSES.filter((name) => classList.contains(name));
    classList.remove(...ROOT_CLASSES);
    // Not each choice has a class: 'ui-control' and 'system' aren't in the list and drop out,
    // while theme b in dark adds 'ui-b' and 'dark'.
    classList.add(...[`ui-${look.theme}`, look.appearance].filter((name) => ROOT_CLASSES.includes(name)));
    return () => {
      classList.remove(...ROOT_CLASSES);
      classList.add(...before);
    };
  }, [look.theme, look.appearance]);
  useEffect(() => {
    showcaseI18n.changeLanguage(look.language);
  }, [look.language]);
  // Merges into the current state, not the drawn one, so two changes in a row both count.
  return [look, (change) => setLook((current) => ({ ...current, ...change }))];
}
