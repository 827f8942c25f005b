/*
 * Starts the content server, builds the application with settings that point to it, opens it and
 * waits for its end. Brisquel opens in the desktop runtime if it can, and otherwise simulated in a
 * browser. One secret and one link scheme go to both server and application, so they are fixed
 * before either starts. The application's exit code becomes that of this process, and the server
 * closes last.
 */
import { once } from 'node:events';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { fixedPorts, runContentServer } from '../content-server/main';
import { findChromium } from '../e2e/chromium';
import { ENGINE_FEATURES } from '../main/platform/engineFeatures';
import { x11Switch } from '../main/x11Switch';
import type { BuildSettings } from '../shared/buildSettings';
import { buildApplication } from './build';
import { ConsoleFile } from './consoleFile';
import { findElectron, runElectron } from './desktopRuntime';
import { launchSimulated } from './launch';
import { PlainFailure } from './plainFailure';
import { exitCodeOf, startProcess } from './processes';
import { projectRoot } from './project';
import { developmentSettings, drawSecret } from './settings';

const DESKTOP_PORT = 4014;
/** One of its own: the system gives a scheme's links to one program, and `brisquel` belongs to an installed Brisquel. */
const LINK_SCHEME = 'brisquel-development';
const OUTPUT_FOLDER = join(projectRoot, 'build', 'start');
const SYSTEMS = ['darwin', 'win32', 'linux'];

/**
 * On Linux a desktop is told by the variables of X11 or Wayland; over a plain remote shell both
 * are usually unset.
 */
const hasDisplay = (): boolean =>
  process.platform === 'darwin' ||
  process.platform === 'win32' ||
  Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);

/**
 * A convenience only: without a display or a browser the printed address still serves, so a
 * missing browser is no failure.
 */
function openInBrowser(address: string): void {
  if (!hasDisplay()) return;
  try {
    // With a profile of its own: a browser that is open already would take the address and leave the features.
    const profile = `--user-data-dir=${join(projectRoot, 'build', 'browser')}`;
    const quiet = ['--no-first-run', '--no-default-browser-check', '--hide-crash-restore-bubble'];
    const args = [`--app=${address}`, profile, `--enable-features=${ENGINE_FEATURES}`, ...quiet];
    // With its streams ignored and `unref`, the browser doesn't keep this process alive once the
    // application has ended.
    startProcess(findChromium(), args, { stdio: 'ignore' }).unref();
  } catch {
    console.log('Open the desktop in Chrome, Edge or another Chromium browser.\n');
  }
}

/** Fails when somebody listens there. */
async function assertFree(port: number): Promise<void> {
  const probe = createServer().listen(port, '127.0.0.1');
  // When the port can't be had, the probe emits `error` instead, which makes `once` reject with
  // it.
  await once(probe, 'listening');
  probe.close();
}

/**
 * Node puts the port into the error, so this serves the probe and the content server alike. Any
 * other error passes through unchanged.
 */
function explainTakenPort(error: NodeJS.ErrnoException & { readonly port?: number }): never {
  if (error.code !== 'EADDRINUSE') throw error;
  throw new PlainFailure(`Port ${error.port} is taken, most likely by another Brisquel: end that one first.`);
}

/** `desktop`: address of a simulated one. */
function tellWhere(settings: BuildSettings, output: ConsoleFile, desktop?: string): void {
  console.log(`
Brisquel is open.
${desktop ? `\n  Desktop          ${desktop}` : ''}
  Content server   ${settings.API_BASE_URL}
  Console          ${output.name}  (npm start -- --verbose shows it here)

To sign in, ask for a code with any e-mail address: it appears here.
Ctrl-C ends everything.
`);
}

/** The application's exit code; null when it can't open on this machine's own desktop. */
async function runOnDesktop(settings: BuildSettings, output: ConsoleFile, key: string): Promise<number | null> {
  // Looked up before building, so that a machine without the runtime doesn't build for it in vain.
  const { program, fault } = await findElectron(output);
  if (!program) {
    console.log(`${fault}, so Brisquel opens simulated.`);
    return null;
  }
  const { folder } = await buildApplication(OUTPUT_FOLDER, settings, 'electron');
  // The application comes first: the system starts it again by that argument when somebody clicks one of its links.
  const args = [join(folder, 'app'), `--ignore-certificate-errors-spki-list=${key}`];
  // By itself it would start once more, and nobody could wait for its end.
  const windowSystem = x11Switch(process.platform, process.env, args);
  if (windowSystem) args.push(windowSystem);
  const exitCode = await runElectron(program, args, output, () => tellWhere(settings, output));
  if (exitCode === null) {
    console.log(
      'This system refuses the desktop runtime its sandbox (Ubuntu does since 23.10, and any Linux to root), so Brisquel opens simulated.',
    );
  }
  return exitCode;
}

/**
 * `system` is what `--platform` names, and undefined without it.
 */
async function runSimulated(settings: BuildSettings, output: ConsoleFile, system?: string): Promise<number> {
  const build = await buildApplication(OUTPUT_FOLDER, settings, 'simulated');
  const userData = join(projectRoot, 'build', 'user-data');
  const desktop = await launchSimulated(build, { system, userData, port: DESKTOP_PORT, output });
  tellWhere(settings, output, desktop.address);
  openInBrowser(desktop.address);
  // Waits for the simulated application's process, not for the browser window.
  return exitCodeOf(desktop.process);
}

export async function run(args: readonly string[]): Promise<void> {
  const { values } = parseArgs({
    args: [...args],
    options: {
      simulated: { type: 'boolean', default: false },
      platform: { type: 'string' },
      verbose: { type: 'boolean', default: false },
    },
  });
  const { simulated, platform, verbose } = values;
  // Checked before anything is started: `--platform macos` fails here, `--platform darwin` passes.
  if (platform && !SYSTEMS.includes(platform)) throw new PlainFailure(`--platform takes ${SYSTEMS.join(', ')}.`);
  const secret = drawSecret();
  // The port is needed only after the build, but asking now reports a second Brisquel at once.
  await assertFree(DESKTOP_PORT).catch(explainTakenPort);
  const server = await runContentServer({
    projectFolder: projectRoot,
    signatureSecret: secret,
    linkScheme: LINK_SCHEME,
    onEmailCode: (email, code) => console.log(`  ${code}  is the code for ${email}`),
    ...fixedPorts,
  }).catch(explainTakenPort);
  // The override must come after the spread, or the `brisquel` scheme of the development settings
  // would win.
  const settings = { ...developmentSettings(server, secret), PROTOCOL_CLIENT: LINK_SCHEME };
  // A relative path will do, because the script runner has made the project's root the working
  // directory.
  const output = new ConsoleFile(join('build', 'console.log'), { isShown: verbose });

  // Naming a platform implies the simulation, even when it is this machine's own.
  const isSimulated = simulated || platform !== undefined || !hasDisplay();
  // `??` moves on to the simulation at null only. An exit code of 0 is a normal end, and `||`
  // would open Brisquel a second time after it.
  const exitCode =
    (isSimulated ? null : await runOnDesktop(settings, output, server.certificateKeyHash)) ??
    (await runSimulated(settings, output, platform));
  if (exitCode !== 0) console.log(`Brisquel ended with code ${exitCode}; ${output.name} tells more.`);
  // Setting the code, unlike `process.exit`, leaves time for the server to close.
  process.exitCode = exitCode;
  await server.close();
}
