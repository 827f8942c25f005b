import { spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { fixedPorts, runContentServer } from '../content-server/main';
import { findChromium } from '../e2e/chromium';
import { buildApplication } from './build';
import { launchSimulated } from './launch';
import { PlainFailure } from './plainFailure';
import { exitCodeOf, startProcess } from './processes';
import { projectRoot } from './project';
import { developmentSettings, drawSecret } from './settings';

const DESKTOP_PORT = 4014;
const SYSTEMS = ['darwin', 'win32', 'linux'];

const hasDisplay = (): boolean =>
  process.platform === 'darwin' ||
  process.platform === 'win32' ||
  Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);

/** The runtime's program, fetched when it is missing; null where it can't be had. */
function findElectron(): string | null {
  const folder = join(projectRoot, 'node_modules', 'electron');
  const pathFile = join(folder, 'path.txt');
  if (!existsSync(pathFile)) {
    console.log('Fetching the desktop runtime…');
    const { status } = spawnSync(process.execPath, [join(folder, 'install.js')], { stdio: 'inherit' });
    if (status !== 0 || !existsSync(pathFile)) return null;
  }
  const program = join(folder, 'dist', readFileSync(pathFile, 'utf8'));
  return existsSync(program) ? program : null;
}

function openInBrowser(address: string): void {
  if (!hasDisplay()) return;
  try {
    startProcess(findChromium(), [`--app=${address}`], { stdio: 'ignore' }).unref();
  } catch {
    console.log('Open the address in Chrome, Edge or another Chromium browser.');
  }
}

/** Fails when somebody listens there. */
async function assertFree(port: number): Promise<void> {
  const probe = createServer().listen(port, '127.0.0.1');
  await once(probe, 'listening');
  probe.close();
}

function explainTakenPort(error: NodeJS.ErrnoException & { readonly port?: number }): never {
  if (error.code !== 'EADDRINUSE') throw error;
  throw new PlainFailure(`Port ${error.port} is taken, most likely by another Brisquel: end that one first.`);
}

export async function run(args: readonly string[]): Promise<void> {
  const { values } = parseArgs({
    args: [...args],
    options: { simulated: { type: 'boolean', default: false }, platform: { type: 'string' } },
  });
  if (values.platform && !SYSTEMS.includes(values.platform)) {
    throw new PlainFailure(`--platform takes ${SYSTEMS.join(', ')}.`);
  }
  const secret = drawSecret();
  await assertFree(DESKTOP_PORT).catch(explainTakenPort);
  const server = await runContentServer({
    projectFolder: projectRoot,
    signatureSecret: secret,
    onEmailCode: (email, code) => console.log(`Sign-in code for ${email}: ${code}`),
    ...fixedPorts,
  }).catch(explainTakenPort);
  const settings = developmentSettings(server, secret);
  const wantsElectron = !values.simulated && !values.platform && hasDisplay();
  const electron = wantsElectron ? findElectron() : null;
  if (wantsElectron && !electron) console.log('The desktop runtime could not be fetched; Brisquel opens simulated.');

  const folder = join(projectRoot, 'build', 'start');
  const build = await buildApplication(folder, settings, electron ? 'electron' : 'simulated');
  if (electron) {
    // The application comes first: the system starts it again by that argument when somebody clicks one of its links.
    const args = [join(folder, 'app'), `--ignore-certificate-errors-spki-list=${server.certificateKeyHash}`];
    process.exitCode = await exitCodeOf(startProcess(electron, args, { stdio: 'inherit' }));
  } else {
    const desktop = await launchSimulated(build, {
      system: values.platform,
      userData: join(projectRoot, 'build', 'user-data'),
      port: DESKTOP_PORT,
    });
    console.log(`\nBrisquel is open at ${desktop.address}\nCtrl-C ends it.\n`);
    openInBrowser(desktop.address);
    process.exitCode = await exitCodeOf(desktop.process);
  }
  await server.close();
}
