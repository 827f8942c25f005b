import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { build } from 'esbuild';
import type { Browser, LaunchOptions, Page } from 'playwright-core';
import { launchChromium } from '../../../e2e/chromium';
import { inlineScripts } from '../../../scripts/inlineScript';
import { pageDocument, pagePolicy } from '../../../scripts/pageDocument';
import { projectRoot } from '../../../scripts/project';
import { developmentSettings } from '../../../scripts/settings';

export interface ClockLabServer {
  readonly address: string;
  /** Every request but those of the page itself. */
  readonly requests: readonly string[];
  close(): void;
}

type ServedFile = readonly [type: string, body: string];

interface BuiltPage {
  readonly document: string;
  readonly script: string;
  readonly styles: string;
}

/** A script below `renderer/codeClock/` as "page.js", and a page document under the application's content policy. */
export async function buildClockPage(entry: string): Promise<BuiltPage> {
  const scripts: string[] = [];
  const bundle = await build({
    entryPoints: [join(projectRoot, 'renderer/codeClock', entry)],
    bundle: true,
    write: false,
    outdir: 'nowhere',
    format: 'iife',
    target: 'chrome130',
    jsx: 'automatic',
    loader: { '.woff2': 'dataurl', '.woff': 'empty', '.png': 'dataurl' },
    define: { 'process.env.NODE_ENV': '"production"' },
    plugins: [inlineScripts((text) => scripts.push(text))],
  });
  const elsewhere = 'http://127.0.0.1:9';
  const servers = { apiUrl: elsewhere, filesUrl: elsewhere, verificationUrl: elsewhere, websiteUrl: elsewhere };
  const policy = pagePolicy(developmentSettings(servers, ''), scripts);
  const output = (type: string) => bundle.outputFiles.find(({ path }) => path.endsWith(type))?.text ?? '';
  return { document: pageDocument('page', policy), script: output('.js'), styles: output('.css') };
}

/** Serves such a page. */
export async function serveClockPage(
  entry: string,
  moreFiles: Readonly<Record<string, ServedFile>> = {},
): Promise<ClockLabServer> {
  const { document, script, styles } = await buildClockPage(entry);
  const files: Record<string, ServedFile> = {
    ...moreFiles,
    '/': ['text/html', document],
    '/page.js': ['text/javascript', script],
    '/page.css': ['text/css', styles],
    '/favicon.ico': ['image/x-icon', ''],
  };
  const requests: string[] = [];
  const server = createServer((request, response) => {
    const file = files[request.url?.replace(/\?.*/, '') ?? ''];
    if (!file) requests.push(request.url ?? '');
    response.writeHead(file ? 200 : 404, { 'Content-Type': file?.[0] ?? 'text/plain' }).end(file?.[1]);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    requests,
    close() {
      server.close();
      server.closeAllConnections();
    },
  };
}

export interface ClockLabRun {
  readonly server: ClockLabServer;
  readonly browser: Browser;
  readonly page: Page;
  close(): Promise<void>;
}

/** A page in Chromium that offers `lab`. */
export async function openClockLab(options: LaunchOptions = {}): Promise<ClockLabRun> {
  const [server, browser] = await Promise.all([serveClockPage('testing/clockLabPage.ts'), launchChromium(options)]);
  const page = await browser.newPage();
  await page.goto(server.address);
  return {
    server,
    browser,
    page,
    async close() {
      await browser.close();
      server.close();
    },
  };
}
