/*
 * Builds the lab page into a temporary folder and serves it from a local HTTP server. Language
 * scripts, side cards and the bundle all go to that folder, and the server starts once they are
 * written. A request for the root gets a small HTML page made on the spot; other paths are looked
 * up in the folder and then among the content server's files. Whoever calls it must call `close`,
 * or the server and the folder stay.
 */
import { createReadStream, existsSync, mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import { build } from 'esbuild';
import { inlineScripts } from '../../../../scripts/inlineScript';
import { writeLanguageScripts } from '../../../../scripts/languageScripts';
import { projectRoot } from '../../../../scripts/project';
import { writeSideCards } from '../../../../scripts/sideCards';

/**
 * Looked up by the extension of the requested path; others are sent as a plain byte stream.
 */
const TYPES: Readonly<Record<string, string>> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.webp': 'image/webp',
};

/**
 * The language script stands before the page's own, since scripts without `defer` or `async` run
 * in document order.
 */
const pageIn = (language: string): string => `<!doctype html>
  <html><meta charset="utf-8"><link rel="stylesheet" href="page.css">
  <style>html, body, #root { height: 100%; margin: 0 }</style>
  <body><div id="root"></div><script src="languages/${language}.js"></script><script src="page.js"></script>`;

export interface BedsideLab {
  readonly address: string;
  readonly close: () => void;
}

/** Serves the bedside display alone, with pictures of worlds for their clocks. `?de` speaks German. */
export async function serveBedside(): Promise<BedsideLab> {
  const folder = mkdtempSync(join(tmpdir(), 'bedside-'));
  writeLanguageScripts(folder);
  // The three write side by side into one folder. The entry point's name gives page.js and
  // page.css, which the HTML refers to; fonts and pictures are embedded as data URLs and need no
  // requests.
  await Promise.all([
    writeSideCards(folder),
    build({
      entryPoints: { page: join(import.meta.dirname, 'bedsideLabPage.tsx') },
      outdir: folder,
      bundle: true,
      format: 'iife',
      target: 'chrome130',
      jsx: 'automatic',
      define: { 'process.env.NODE_ENV': '"production"', __BRISQUEL_VERSION__: '"0"' },
      loader: {
        '.woff2': 'dataurl',
        '.woff': 'empty',
        '.svg': 'dataurl',
        '.webp': 'dataurl',
        '.png': 'dataurl',
        '.wav': 'dataurl',
      },
      plugins: [inlineScripts()],
    }),
  ]);
  const server = createServer(({ url = '' }, response) => {
    // The request holds just a path, and URL needs a base to parse it; the host is not used.
    const { pathname, search } = new URL(url, 'http://nowhere.invalid');
    if (pathname === '/') {
      // "?de" becomes "de", and an empty query means "en".
      response.writeHead(200, { 'content-type': 'text/html' }).end(pageIn(search.slice(1) || 'en'));
      return;
    }
    // The first path that exists wins, so a built file hides one of the same name among the
    // content.
    const file = [join(folder, pathname), join(projectRoot, 'content-server/files', pathname)].find(existsSync);
    response.writeHead(file ? 200 : 404, { 'content-type': TYPES[extname(pathname)] ?? 'application/octet-stream' });
    if (file) createReadStream(file).pipe(response);
    else response.end();
  });
  // Port 0 lets the system choose a free one, which is known only after listening has begun.
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    close() {
      // close() refuses new connections but waits for open ones, so those are ended as well before
      // the folder goes.
      server.close();
      server.closeAllConnections();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
