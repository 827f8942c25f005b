import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import type { WindowOptions } from '../../platform';
import { desktopBundles } from '../bundles';
import { createSimulatedDesktop, type SimulatedDesktop, type SimulatedDesktopOptions } from '../desktop';
import type { SimulatedWindow } from '../model/window';
import { type DesktopServer, type DesktopServerOptions, serveDesktop } from './server';

/** Puts a bridge of the barest kind before the page's scripts. */
const BRIDGE = `const connector = globalThis.bridgeConnector;
connector.expose('bridge', {
  invoke: (channel, ...args) => connector.invoke(channel, args),
  send: (channel, ...args) => connector.send(channel, args),
  ask: (channel, ...args) => connector.sendSync(channel, args),
  on: (channel, listener) => connector.on(channel, (args) => listener(...args)),
});`;

export interface ServedDesktop {
  readonly desktop: SimulatedDesktop;
  readonly server: DesktopServer;
  /** Writes a page into the application's page folder and shows it. */
  openPage(name: string, body: string, options?: Partial<WindowOptions>): SimulatedWindow;
  remove(): Promise<void>;
}

let bundles: string | null = null;

/** Builds what draws the desktop once for all tests of a file. */
async function builtBundles(): Promise<string> {
  if (bundles) return bundles;
  const folder = mkdtempSync(join(tmpdir(), 'brisquel-bundles-'));
  process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
  await Promise.all(
    desktopBundles.map(({ entry, out, format }) =>
      build({
        entryPoints: [entry],
        outfile: join(folder, out),
        format,
        bundle: true,
        logLevel: 'error',
        loader: { '.woff2': 'empty', '.woff': 'empty' },
      }),
    ),
  );
  bundles = join(folder, 'desktop');
  return bundles;
}

/** A desktop behind its server, with a page folder that tests fill. */
export async function startServedDesktop(
  options: SimulatedDesktopOptions = {},
  serverOptions: Partial<DesktopServerOptions> = {},
): Promise<ServedDesktop> {
  const folder = mkdtempSync(join(tmpdir(), 'brisquel-desktop-'));
  const mainCode = join(folder, 'main');
  const renderer = join(folder, 'renderer');
  const bridgeScript = join(mainCode, 'bridge.js');
  mkdirSync(mainCode);
  mkdirSync(renderer);
  writeFileSync(bridgeScript, BRIDGE);
  const desktop = createSimulatedDesktop({ ...options, folders: { ...options.folders, mainCode } });
  // Without a listener the application would end with its last window.
  desktop.application.on('all-windows-closed', () => {});
  const server = await serveDesktop(desktop, { bundles: await builtBundles(), ...serverOptions });
  return {
    desktop,
    server,
    openPage(name, body, windowOptions) {
      const file = join(renderer, name);
      mkdirSync(dirname(file), { recursive: true });
      writeFileSync(
        file,
        `<!doctype html><html><head><style>body { margin: 0 }</style></head><body>${body}</body></html>`,
      );
      const window = desktop.windows.create({ width: 300, height: 200, show: false, bridgeScript, ...windowOptions });
      window.on('ready-to-show', () => window.show());
      // Who waits for the load asks the page.
      void window.page.load(pathToFileURL(file).href);
      return window;
    },
    async remove() {
      await server.close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}

/** Waits until it reads so. */
export const until = async (read: () => unknown, expected: unknown): Promise<void> => {
  await vi.waitFor(async () => expect(await read()).toEqual(expected), { interval: 20 });
};

/** Waits until so many windows can be seen in the tab: the model knows of them a moment earlier. */
export const untilShown = (tab: Page, count: number): Promise<void> =>
  until(() => tab.locator('.window[data-visible="true"]').count(), count);

/** The document of a page on the desktop in the browser tab. */
export const documentOf = (tab: Page, name: string) => tab.frameLocator(`iframe[src*="${name}"]`);
