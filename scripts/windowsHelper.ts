/*
 * Cross-compiles the C sources and the resource file into the Windows program and stamps it with a
 * digest of what went in. The same digest can be computed later without building, which shows
 * whether the program still matches its sources. Intermediate files live in a temporary folder
 * that is removed however the build ends.
 */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { parseArgs } from 'node:util';
import { PlainFailure } from './plainFailure';
import { projectRoot } from './project';
import { tryWindowsHelper } from './windowsHelperTrial';

const sources = join(projectRoot, 'native', 'windows');

export const windowsHelper = join(projectRoot, 'assets', 'native', 'windows', 'BrisquelWallpaper.exe');

const TOOLS = 'x86_64-w64-mingw32-';
// The same sources give the same bytes, whenever they are built.
const OPTIONS = '-std=gnu17 -Os -Wall -Wextra -Werror -s -mwindows -Wl,--no-insert-timestamp'.split(' ');
const DEFINITIONS = ['-D_WIN32_WINNT=0x0A00', '-DWIN32_LEAN_AND_MEAN'];

/**
 * Takes direct files only, so the `trial` folder stays out of the digest and the helper. Sorted,
 * because the order of names changes the digest.
 */
const filesIn = (folder: string): string[] =>
  readdirSync(folder, { withFileTypes: true })
    .flatMap((entry) => (entry.isFile() ? [entry.name] : []))
    .sort();

/** What the program is built of, in a few letters; it carries them inside. */
export function digestOfSources(): string {
  // The flags count too: changing one makes the built program outdated.
  const digest = createHash('sha256').update([...OPTIONS, ...DEFINITIONS].join(' '));
  for (const name of filesIn(sources)) {
    // A checkout with Windows line endings has to give the same digest.
    const text = readFileSync(join(sources, name), 'utf8').replaceAll('\r\n', '\n');
    digest.update(`\n${name}\n${text}`);
  }
  return digest.digest('hex').slice(0, 16);
}

function use(tool: string, args: readonly string[]): void {
  const { status, error } = spawnSync(TOOLS + tool, args, { cwd: sources, stdio: 'inherit' });
  // `error` is set when the tool couldn't be started; a tool that ran and failed shows in
  // `status`.
  if (error) throw new PlainFailure(`${TOOLS}${tool} is needed; Debian has it in mingw-w64.`);
  if (status !== 0) throw new PlainFailure('The helper could not be built.');
}

const compile = (program: string, ...parts: readonly string[]) =>
  use('gcc', [...OPTIONS, ...DEFINITIONS, '-o', program, ...parts]);

/**
 * Builds the program that puts wallpaper windows behind the icons of Windows; it is kept beside its sources. `--try`
 * runs it on a desktop of stand-ins.
 */
export async function run(args: readonly string[]): Promise<void> {
  const { values } = parseArgs({ args: [...args], options: { try: { type: 'boolean', default: false } } });
  const folder = mkdtempSync(join(tmpdir(), 'brisquel-helper-'));
  try {
    const resources = join(folder, 'program.o');
    const code = filesIn(sources).filter((name) => name.endsWith('.c'));
    mkdirSync(dirname(windowsHelper), { recursive: true });
    use('windres', ['program.rc', resources]);
    // No shell is involved, so the quotes reach the compiler and make the digest a C string. The
    // library follows the objects that use it, since the linker resolves from left to right.
    compile(windowsHelper, `-DSOURCE_DIGEST="${digestOfSources()}"`, ...code, resources, '-ldwmapi');
    console.log('Built into assets/native/windows.');
    if (!values.try) return;
    const desktop = join(folder, 'desktop.exe');
    compile(desktop, join('trial', 'desktop.c'));
    await tryWindowsHelper(windowsHelper, desktop, folder);
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}
