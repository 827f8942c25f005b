import { languageOf, readLanguagePreference } from '../app/languages/languagePreference';
import { languageScript } from '../app/languages/languageTexts';
import { readWindowRoute } from '../app/navigation/windowRoute';
import { showFirstPicture } from '../deskClocks/firstPicture';
import { lacksCommonStorage } from './commonStorage';
import { WINDOW_BUNDLES } from './windowBundles';

const { path, kind, query } = readWindowRoute();

const addElement = (tag: 'link' | 'script', members: object) =>
  document.head.append(Object.assign(document.createElement(tag), members));

function startBundle(bundle: string): void {
  const styles = `${bundle}.css`;
  const scripts = [languageScript(languageOf(readLanguagePreference())), `${bundle}.js`];
  if (!query.cover) {
    // Runs while the document is read: of all ways to add a script, only a written one keeps its turn among the deferred.
    document.write(
      `<link rel="stylesheet" href="${styles}">`,
      ...scripts.map((source) => `<script defer src="${source}"></script>`),
    );
    return;
  }
  const addScripts = () => {
    for (const src of scripts) addElement('script', { src, async: false });
  };
  void showFirstPicture(query.cover, query.toolbarEdge === 'top' ? 'top' : 'bottom').then(() =>
    // Scripts that are added wait for no styles by themselves.
    addElement('link', { rel: 'stylesheet', href: styles, onload: addScripts, onerror: addScripts }),
  );
  // On their way behind the picture.
  addElement('link', { rel: 'preload', as: 'style', href: styles });
  for (const href of scripts) addElement('link', { rel: 'preload', as: 'script', href });
}

if (kind && lacksCommonStorage()) {
  window.location.reload();
} else if (kind) {
  startBundle(WINDOW_BUNDLES[kind]);
} else {
  const line = { level: 'error', scope: 'window', message: 'no such page', data: { path } } as const;
  globalThis.desktopBridge?.ipc.sendMessage('app-log', line);
  window.close();
}
