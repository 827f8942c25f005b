import { mkdirSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';
import { getProtocolClient } from '../../core/buildSettings';
import { startApplication } from '../../main';
import { installPlatform } from '../platform';
import { createSimulatedDesktop } from './desktop';
import { serveDesktop } from './host/server';
import type { DisplaySettings } from './model/screens';
import { storageKey } from './storageKey';

declare const __BRISQUEL_VERSION__: string;

/**
 * Runs Brisquel on a desktop in a browser tab. Once it runs, it tells `{ address, port }`: to the process that started
 * it, or on the console.
 * Secrets come by the environment, where other users of the machine can't read them:
 * BRISQUEL_ENTRY_SECRET keeps the entry address the same, BRISQUEL_CONTROL_SECRET opens the control channel.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    /** System to play: darwin, win32 or linux. */
    platform: { type: 'string', default: process.platform },
    port: { type: 'string', default: '0' },
    'user-data': { type: 'string', default: join(tmpdir(), `brisquel-${process.pid}`) },
    /** "1600x1000", once for each display from left to right; without it the display fills the browser. */
    display: { type: 'string', multiple: true, default: [] },
    /** "https://public.example=http://127.0.0.1:4012": who answers for an origin on this machine. */
    'stand-in': { type: 'string', multiple: true, default: [] },
    locale: { type: 'string', default: Intl.DateTimeFormat().resolvedOptions().locale },
    dark: { type: 'boolean', default: false },
    /** As an installer leaves it; with `app-update.yml` beside `assets` it looks for updates. */
    packaged: { type: 'boolean', default: false },
  },
});

const LAST_MOMENTS_MS = 3000;

function displaysFrom(sizes: readonly string[]): readonly DisplaySettings[] | undefined {
  let x = 0;
  const displays = sizes.map((size) => {
    const [, width = 0, height = 0] = (/^(\d+)x(\d+)$/.exec(size) ?? []).map(Number);
    if (!width || !height) throw new Error(`"${size}" is no size of a display.`);
    x += width;
    return { bounds: { x: x - width, y: 0, width, height } };
  });
  return displays.length > 0 ? displays : undefined;
}

const mainCode = dirname(fileURLToPath(import.meta.url));
const outputFolder = resolve(mainCode, '..', '..');
const userData = resolve(values['user-data']);
mkdirSync(userData, { recursive: true });
const displays = displaysFrom(values.display);

const desktop = createSimulatedDesktop({
  start: 'starting',
  identity: {
    system: values.platform,
    version: __BRISQUEL_VERSION__,
    isPackaged: values.packaged,
    locale: values.locale,
    arguments: [process.execPath, ...positionals],
  },
  folders: { userData, mainCode, resources: outputFolder },
  appearance: { dark: values.dark },
  storageKey: storageKey(join(userData, 'simulated-key-store')),
  ...(displays && { displays }),
});
const server = await serveDesktop(desktop, {
  port: Number(values.port),
  bundles: join(outputFolder, 'desktop'),
  hasFixedDisplays: displays !== undefined,
  standIns: Object.fromEntries(values['stand-in'].map((pair) => pair.split('='))),
  ...(process.env.BRISQUEL_ENTRY_SECRET && { entrySecret: process.env.BRISQUEL_ENTRY_SECRET }),
  ...(process.env.BRISQUEL_CONTROL_SECRET && { controlSecret: process.env.BRISQUEL_CONTROL_SECRET }),
});

desktop.onEnd((exitCode) => {
  const end = () => process.exit(exitCode);
  setTimeout(end, LAST_MOMENTS_MS);
  void server.close().then(end);
});
// The last one: the process that started this one is gone, and nobody else would end it.
for (const farewell of ['SIGINT', 'SIGTERM', 'SIGHUP', 'disconnect']) {
  process.once(farewell, () => {
    setTimeout(() => desktop.application.exit(0), LAST_MOMENTS_MS);
    desktop.application.quit();
  });
}

// On macOS a program's bundle names the links that it opens, and here is none.
if (values.platform === 'darwin') desktop.application.handleScheme(getProtocolClient());
installPlatform(desktop);
await startApplication();
const { address, port } = server;
if (process.send) process.send({ address, port });
else console.log(`${address}  (port ${port})`);
