import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type RoutedWindow, WINDOW_ROUTES, type WindowQuery } from '../../shared/windowRoutes';
import { platform } from '../platform/platform';

export type PageFile = 'index.html' | 'deskPlace.html';

/** Address of a page document. */
export function resolveHtmlPath(file: PageFile): string {
  return pathToFileURL(join(dirname(platform().folders.mainCode), 'renderer', file)).href;
}

/** Address of the page that a window shows; the main window's is the document alone. */
export function windowAddress(window: RoutedWindow, query: WindowQuery = {}): string {
  const search = new URLSearchParams(query).toString();
  return `${resolveHtmlPath('index.html')}#${WINDOW_ROUTES[window]}${search && `?${search}`}`;
}

/** The script that gives a page its bridge lies beside the main code. */
export function bridgeScriptPath(): string {
  return join(platform().folders.mainCode, 'bridge.js');
}

/** One form for an address as built here and as the web engine reports it; null when it is none. */
function documentAddress(address: string): string | null {
  try {
    const url = new URL(address);
    url.hash = '';
    return decodeURI(url.href).replace(/(?<=^file:\/\/\/)[a-z](?=:)/, (drive) => drive.toUpperCase());
  } catch {
    return null;
  }
}

/** True for the application's two page documents, whatever route they carry. */
export function isAppPageUrl(address: string): boolean {
  const document = documentAddress(address);
  return (
    document !== null &&
    [resolveHtmlPath('index.html'), resolveHtmlPath('deskPlace.html')].map(documentAddress).includes(document)
  );
}
