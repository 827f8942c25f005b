/*
 * Makes the installers: it reads settings and release, loads electron-builder, builds the
 * application, checks the result and packs it. The paths and values gathered in one
 * `InstallerSource` go through the check and the packing. Settings, release and update address are
 * read first, so a mistake there ends the run before anything is installed or built. Failures that
 * a person can mend are thrown as `PlainFailure`.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { failureText, isNetworkFailure } from '../main/core/networkFailure';
import { buildApplication } from './build';
import { type InstallerSource, installerSettings } from './installerSettings';
import { PlainFailure } from './plainFailure';
import { projectRoot } from './project';
import { completeDescriptions, readRelease } from './release';
import { isHttps, releaseSettings } from './settings';

interface InstallerBuilder {
  build(order: {
    readonly projectDir: string;
    readonly publish: 'never';
    readonly config: ReturnType<typeof installerSettings>;
  }): Promise<readonly string[]>;
}

/** Its packages have a folder of their own: nobody else needs them. */
async function loadBuilder(): Promise<InstallerBuilder> {
  const folder = join(projectRoot, 'installer');
  const order = ['ci', '--no-audit', '--no-fund', '--loglevel=error'];
  // On Windows npm is a command script, which can be started only through a shell. The status is
  // null when npm could not be started at all, so comparing with 0 covers that case too.
  const { status } = spawnSync('npm', order, { cwd: folder, stdio: 'inherit', shell: process.platform === 'win32' });
  if (status !== 0)
    throw new PlainFailure('electron-builder, which makes the installers, is missing: npm could not install it.');
  // Resolves the package from the `installer` folder, where npm has just put it, and not from the
  // packages of the project.
  return createRequire(join(folder, 'package.json'))('electron-builder');
}

/** Programs take updates from there: nobody on the way may put in their own. */
export function updateFeedFrom({ UPDATE_FEED_URL = '' }: NodeJS.ProcessEnv): string {
  if (isHttps(UPDATE_FEED_URL)) return UPDATE_FEED_URL;
  throw new PlainFailure('UPDATE_FEED_URL must name the https folder where updates will lie.');
}

/** The builder would leave out some of them without a word. */
function assertComplete({ build }: InstallerSource): void {
  // The entry file is taken from the built package.json, so the check follows whatever name the
  // build gave it.
  const { main } = JSON.parse(readFileSync(join(build, 'app', 'package.json'), 'utf8'));
  const needed = [
    join('app', main),
    'app/renderer/index.html',
    'assets/tray',
    'assets/icon.png',
    'assets/icon.ico',
    'assets/native/windows/BrisquelWallpaper.exe',
  ];
  // Collects all the gaps before failing, so that one run names every one of them.
  const missing = needed.filter((file) => !existsSync(join(build, file)));
  if (missing.length > 0) throw new PlainFailure(`The release build lacks ${missing.join(', ')}`);
}

async function makeInstallers(builder: InstallerBuilder, source: InstallerSource): Promise<void> {
  // Later steps read this folder as a whole. Anything left from an earlier run would be taken for
  // a result of this one.
  rmSync(source.output, { recursive: true, force: true });
  try {
    // "never" keeps the builder from uploading; the files stay in the output folder for someone to
    // put on the server.
    await builder.build({ projectDir: projectRoot, publish: 'never', config: installerSettings(source) });
  } catch (error) {
    // Only a failed download gets the plain explanation. Any other error goes on unchanged, with
    // its own message and stack.
    if (!isNetworkFailure(error)) throw error;
    throw new PlainFailure(
      `The desktop runtime or a packaging tool is missing: it could not be fetched (${failureText(error)}).`,
    );
  }
}

/** macOS puts updates only in the place of a program whose maker it knows. */
const isSigned = (program: string): boolean =>
  /^TeamIdentifier=(?!not set)/m.test(spawnSync('codesign', ['-dv', program], { encoding: 'utf8' }).stderr);

/** Apple has looked at it: macOS opens nothing else that comes from the web. */
const isNotarized = (program: string): boolean => spawnSync('xcrun', ['stapler', 'validate', program]).status === 0;

/** What people will meet with the installers for macOS, if anything. */
function tellOfMacFaults(output: string): void {
  // The builder leaves the unpacked program in a folder for each architecture, beside the disk
  // images and archives. Joining the program's name to every entry and keeping the paths that
  // exist leaves just the programs.
  const programs = readdirSync(output)
    .map((folder) => join(output, folder, 'Brisquel.app'))
    .filter((program) => existsSync(program));
  // One unsigned program among several is enough for the message. It is only told, not thrown: the
  // installers are made by then and can still be used.
  if (!programs.every(isSigned)) {
    console.log(
      'They are not signed, so macOS will not let this version update itself: people have to install the next.',
    );
  }
  if (!programs.every(isNotarized)) {
    console.log(
      'They are not notarized, so macOS will not open them once they are downloaded. That takes a signature, and the settings APPLE_ID, APPLE_APP_SPECIFIC_PASSWORD and APPLE_TEAM_ID.',
    );
  }
}

/** Makes the installers of the system that it runs on. `--check` stops before the builder's part. */
export async function run(args: readonly string[]): Promise<void> {
  // Parsing is strict: an unknown option or a stray word throws here, before any work.
  const { values } = parseArgs({ args: [...args], options: { check: { type: 'boolean', default: false } } });
  const settings = releaseSettings(process.env);
  const { version, devDependencies } = JSON.parse(readFileSync(join(projectRoot, 'package.json'), 'utf8'));
  const release = readRelease(version);
  const source: InstallerSource = {
    build: join(projectRoot, 'build', 'release'),
    output: join(projectRoot, 'build', 'installers'),
    runtimeVersion: devDependencies.electron,
    scheme: settings.PROTOCOL_CLIENT,
    updateFeed: updateFeedFrom(process.env),
    releaseNotes: release.releaseNotes.en ?? '',
    website: settings.WEBSITE_URL,
  };
  // Loaded before the build, so a failing npm shows up before the application is compiled. With
  // `--check` nothing is installed, and the null later ends the run after the build has been
  // checked.
  const builder = values.check ? null : await loadBuilder();
  await buildApplication(source.build, settings, 'electron');
  assertComplete(source);
  if (!builder) {
    console.log('Ready to be packed.');
    return;
  }
  await makeInstallers(builder, source);
  // Must follow the builder, which writes the descriptions that this step adds the minimum version
  // and the notes of each language to.
  completeDescriptions(source.output, release);
  console.log('The installers are in build/installers. Put these files where UPDATE_FEED_URL leads.');
  if (process.platform === 'darwin') tellOfMacFaults(source.output);
}
