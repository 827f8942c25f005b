import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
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
  const { status } = spawnSync('npm', order, { cwd: folder, stdio: 'inherit', shell: process.platform === 'win32' });
  if (status !== 0) throw new PlainFailure('The packages that make installers could not be installed.');
  return createRequire(join(folder, 'package.json'))('electron-builder');
}

/** Programs take updates from there: nobody on the way may put in their own. */
export function updateFeedFrom({ UPDATE_FEED_URL = '' }: NodeJS.ProcessEnv): string {
  if (isHttps(UPDATE_FEED_URL)) return UPDATE_FEED_URL;
  throw new PlainFailure('UPDATE_FEED_URL must name the https folder where updates will lie.');
}

/** The builder would leave out some of them without a word. */
function assertComplete({ build }: InstallerSource): void {
  const { main } = JSON.parse(readFileSync(join(build, 'app', 'package.json'), 'utf8'));
  const needed = [join('app', main), 'app/renderer/index.html', 'assets/tray', 'assets/icon.png', 'assets/icon.ico'];
  const missing = needed.filter((file) => !existsSync(join(build, file)));
  if (missing.length > 0) throw new PlainFailure(`The release build lacks ${missing.join(', ')}`);
}

/** Makes the installers of the system that it runs on. `--check` stops before the builder's part. */
export async function run(args: readonly string[]): Promise<void> {
  const { values } = parseArgs({ args: [...args], options: { check: { type: 'boolean', default: false } } });
  const builder = values.check ? null : await loadBuilder();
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
  };
  await buildApplication(source.build, settings, 'electron');
  assertComplete(source);
  if (!builder) {
    console.log('Ready to be packed.');
    return;
  }
  rmSync(source.output, { recursive: true, force: true });
  await builder.build({ projectDir: projectRoot, publish: 'never', config: installerSettings(source) });
  completeDescriptions(source.output, release);
  console.log('The installers are in build/installers. Put these files where UPDATE_FEED_URL leads.');
}
