/*
 * Maps the path of a request to one of the server's own pages or fonts, and gives null for
 * whatever it doesn't know. `/` and `/verify/` follow the language handed in, while paths that
 * begin with a language keep to that one. Paths that match no page are tried as fonts last.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { renderVerificationPage } from '../account/verificationPage';
import type { Answer } from '../protocol/endpoint';
import { renderHomePage } from './home';
import { renderLegalPage } from './legal';
import { toPageLanguage } from './page';

/**
 * The keys must match the addresses in the base style of `page.ts`. A file's place comes from this
 * table and not from the request, so a path can't lead elsewhere in the folder.
 */
const fonts: Readonly<Record<string, string>> = {
  '/fonts/anton.woff2': 'anton/files/anton-latin-400-normal.woff2',
  '/fonts/inter.woff2': 'inter/files/inter-latin-400-normal.woff2',
  '/fonts/inter-bold.woff2': 'inter/files/inter-latin-600-normal.woff2',
  '/fonts/mono.woff2': 'jetbrains-mono/files/jetbrains-mono-latin-400-normal.woff2',
  '/fonts/serif.woff2': 'instrument-serif/files/instrument-serif-latin-400-italic.woff2',
};

/** A page for people, or null. Without `fontsFolder` the pages use the system's faces. */
export async function answerWebsiteRequest(
  path: string,
  language: string,
  fontsFolder: string | null,
): Promise<Answer | null> {
  const reader = toPageLanguage(language);
  switch (path) {
    case '/':
      return renderHomePage(reader);
    case '/en':
    case '/zh':
      return renderHomePage(toPageLanguage(path.slice(1)));
    case '/en/terms':
    case '/zh/terms':
      // `/zh/terms` becomes "zh/terms", and `toPageLanguage` looks at no more than its beginning.
      return renderLegalPage('terms', toPageLanguage(path.slice(1)));
    case '/en/privacy':
    case '/zh/privacy':
      return renderLegalPage('privacy', toPageLanguage(path.slice(1)));
    case '/verify/':
      return renderVerificationPage(reader);
    default:
      return answerFontRequest(path, fontsFolder);
  }
}

async function answerFontRequest(path: string, fontsFolder: string | null): Promise<Answer | null> {
  const file = fonts[path];
  if (!file || !fontsFolder) return null;
  // A font that can't be read is answered like an unknown path, with null rather than an error.
  const raw = await readFile(join(fontsFolder, file)).catch(() => null);
  return raw && { raw, type: 'font/woff2', headers: { 'Cache-Control': 'max-age=86400' } };
}
