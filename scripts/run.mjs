// Entry of every npm script. Plain JavaScript on purpose: it must run before any package is installed.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const [task = '', ...args] = process.argv.slice(2);
/**
 * Only the built-in `node:` modules have been loaded by now, so an old Node gets this message
 * instead of an error from a package or from newer syntax in a task.
 */
const [major = 0] = process.versions.node.split('.').map(Number);
if (major < 20) {
  console.error(`Brisquel needs Node 20 or newer; this is ${process.version}.`);
  process.exit(1);
}
process.chdir(root);
installPackages();

/**
 * A static import would be resolved before the first line here ran, and so before
 * `installPackages` could fetch esbuild.
 */
const { build } = await import('esbuild');
/**
 * The process id keeps two runs of one task apart: `start` in process 812 becomes
 * `build/scripts/start-812.mjs`. Lying inside the project, the bundle still finds its external
 * packages in `node_modules`.
 */
const output = join(root, 'build', 'scripts', `${task}-${process.pid}.mjs`);
mkdirSync(dirname(output), { recursive: true });
await build({
  entryPoints: [join(root, 'scripts', `${task}.ts`)],
  outfile: output,
  bundle: true,
  platform: 'node',
  format: 'esm',
  target: 'node20',
  packages: 'external',
  sourcemap: 'inline',
  define: { __PROJECT_ROOT__: JSON.stringify(root) },
  logLevel: 'warning',
});
process.setSourceMapsEnabled(true);
// This also runs after the `process.exit` below. An exit handler can do synchronous work only,
// hence `rmSync`.
process.on('exit', () => rmSync(output, { force: true }));
const script = await import(pathToFileURL(output).href);
try {
  await script.run(args);
} catch (error) {
  const isExplained = error.name === 'PlainFailure' || error.code?.startsWith('ERR_PARSE_ARGS');
  console.error(isExplained ? error.message : error);
  process.exit(1);
}

/** Installs when the lock file differs from the one that node_modules was installed from. */
function installPackages() {
  const lock = readFileSync(join(root, 'package-lock.json'), 'utf8');
  const stamp = join(root, 'node_modules', '.brisquel-lock');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  console.log('Installing packages…');
  const npm = process.env.npm_execpath;
  const result = npm?.endsWith('.js')
    ? spawnSync(process.execPath, [npm, 'ci', '--no-audit', '--no-fund', '--loglevel=error'], { stdio: 'inherit' })
    : spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
        stdio: 'inherit',
        shell: process.platform === 'win32',
      });
  if (result.status !== 0) {
    console.error('The packages could not be installed.');
    process.exit(result.status ?? 1);
  }
  // Written last, so a failed installation leaves no matching stamp and the next run tries again.
  writeFileSync(stamp, lock);
}
