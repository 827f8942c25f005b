import { languageOf, readLanguagePreference } from '../app/languages/languagePreference';
import { languageScript } from '../app/languages/languageTexts';
import { readWindowRoute } from './windowRoute';

/** Windows that read no more than they need; all others are the main window or come from it. */
const BUNDLES: Readonly<Record<string, string>> = {
  '/image-viewer': 'clock',
  '/trial': 'overlay',
  '/fly-reminder': 'overlay',
  '/desktop-wallpaper': 'overlay',
};

const bundle = BUNDLES[readWindowRoute().path] ?? 'index';
const script = (source: string) => `<script defer src="${source}"></script>`;

// Runs while the document is read: of all ways to add a script, only a written one keeps its turn among the deferred.
document.write(
  `<link rel="stylesheet" href="${bundle}.css">`,
  script(languageScript(languageOf(readLanguagePreference()))),
  script(`${bundle}.js`),
);
