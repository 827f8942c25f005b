import type { BuildSettings } from '../shared/buildSettings';
import { scriptHash } from './inlineScript';

const STORY_ORIGIN = 'bq-onboarding:';

const origins = (...addresses: readonly string[]): string[] => [
  ...new Set(addresses.filter(Boolean).map((address) => new URL(address).origin)),
];

/** What an application page may load. Inline frames inherit it, with the hashes of their host scripts. */
export function pagePolicy(settings: BuildSettings, inlineScripts: readonly string[]): string {
  const content = origins(settings.API_BASE_URL);
  const files = origins(settings.FILES_PUBLIC_URL, settings.OBJECT_STORAGE_URL);
  const directives: Record<string, readonly string[]> = {
    'default-src': ["'self'"],
    'script-src': ["'self'", 'blob:', ...inlineScripts.map(scriptHash)],
    'frame-src': ["'self'", STORY_ORIGIN],
    'style-src': ["'self'", "'unsafe-inline'"],
    'img-src': ["'self'", 'data:', 'blob:', ...files, ...content],
    'media-src': ["'self'", 'data:', 'blob:', ...files, ...content],
    'connect-src': ["'self'", 'blob:', ...content, ...files],
    'font-src': ["'self'", 'data:', 'blob:'],
    'object-src': ["'none'"],
    'base-uri': ["'none'"],
    'form-action': ["'none'"],
  };
  return Object.entries(directives)
    .map(([name, sources]) => [name, ...new Set(sources)].join(' '))
    .join('; ');
}

/**
 * One document for many windows; its ground is transparent, so that clocks float.
 * The text `startScript` runs before everything else and writes the tags of the bundle itself.
 */
export const pageDocument = (bundle: string, policy: string, startScript?: string): string => `<!doctype html>
<html>
  <head>
    <meta charset="utf-8">
    <meta http-equiv="Content-Security-Policy" content="${policy}">
    <title>Brisquel</title>
    <style>html, body, #root { margin: 0; padding: 0; background: transparent; }</style>
    ${startScript ? `<script>${startScript}</script>` : `<link rel="stylesheet" href="${bundle}.css"><script defer src="${bundle}.js"></script>`}
  </head>
  <body><div id="root"></div></body>
</html>
`;
