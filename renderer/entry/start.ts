import { languageOf, readLanguagePreference } from '../app/languages/languagePreference';
import { languageScript } from '../app/languages/languageTexts';
import { readWindowRoute } from '../app/navigation/windowRoute';
import { showFirstPicture } from '../deskClocks/firstPicture';

/** Windows that read no more than they need; all others are the main window or come from it. */
const BUNDLES: Readonly<Record<string, string>> = {
  '/image-viewer': 'clock',
  '/trial': 'overlay',
  '/fly-reminder': 'overlay',
  '/desktop-wallpaper': 'overlay',
};

const { path, query } = readWindowRoute();
const bundle = BUNDLES[path] ?? 'index';
const styles = `${bundle}.css`;
const scripts = [languageScript(languageOf(readLanguagePreference())), `${bundle}.js`];

const addElement = (tag: 'link' | 'script', members: object) =>
  document.head.append(Object.assign(document.createElement(tag), members));

function addScripts(): void {
  for (const src of scripts) addElement('script', { src, async: false });
}

const cover = query.get('cover');
if (cover) {
  void showFirstPicture(cover, query.get('toolbarEdge') === 'top' ? 'top' : 'bottom').then(() =>
    // Scripts that are added wait for no styles by themselves.
    addElement('link', { rel: 'stylesheet', href: styles, onload: addScripts, onerror: addScripts }),
  );
  // On their way behind the picture.
  addElement('link', { rel: 'preload', as: 'style', href: styles });
  for (const href of scripts) addElement('link', { rel: 'preload', as: 'script', href });
} else {
  // Runs while the document is read: of all ways to add a script, only a written one keeps its turn among the deferred.
  document.write(
    `<link rel="stylesheet" href="${styles}">`,
    ...scripts.map((source) => `<script defer src="${source}"></script>`),
  );
}
