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

/** Serves a script of this folder in a page document under the content policy of the application. */
export async function serveClockPage(
  entry: string,
  moreFiles: Readonly<Record<string, ServedFile>> = {},
): Promise<ClockLabServer> {
  const scripts: string[] = [];
  const bundle = await build({
    entryPoints: [join(projectRoot, 'renderer/codeClock', entry)],
    bundle: true,
    write: false,
    format: 'iife',
    target: 'chrome130',
    plugins: [inlineScripts((text) => scripts.push(text))],
  });
  const elsewhere = 'http://127.0.0.1:9';
  const servers = { apiUrl: elsewhere, filesUrl: elsewhere, verificationUrl: elsewhere, websiteUrl: elsewhere };
  const settings = developmentSettings(servers, '');
  const files: Record<string, ServedFile> = {
    ...moreFiles,
    '/': ['text/html', pageDocument('page', pagePolicy(settings, scripts))],
    '/page.js': ['text/javascript', bundle.outputFiles[0]?.text ?? ''],
    '/page.css': ['text/css', ''],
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
