import { createHash } from 'node:crypto';
import { copyFileSync, mkdirSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';
import { build, type Plugin } from 'esbuild';
import { projectRoot } from './project';

const SOURCE = join(projectRoot, 'onboarding');
/** What the site's scripts share by being bundled into each; all other folders are served. */
const LIBRARY = 'lib/';

/** Types, tests, and what a system leaves in every folder. */
const NEVER_SERVED = /\.(d|test)\.ts$|(^|\/)\./;
/** `answerStoryRequest` knows them too. */
const SERVED = /\.(ts|css|html|webp|mp4|png)$/;

/** Of the files in the site's folder. */
export function servedAmong(files: readonly string[]): string[] {
  const served = files.filter((path) => !path.startsWith(LIBRARY) && !NEVER_SERVED.test(path));
  const stranger = served.find((path) => !SERVED.test(path));
  if (stranger) throw new Error(`The story site serves no file of this kind: ${stranger}`);
  return served.sort();
}

const sources = (): string[] =>
  servedAmong(
    readdirSync(SOURCE, { recursive: true, encoding: 'utf8' })
      .filter((path) => statSync(join(SOURCE, path)).isFile())
      .map((path) => path.replaceAll('\\', '/')),
  );

const servedAs = (path: string): string => path.replace(/\.ts$/, '.js');

/** Every file of the story site, by its path there. */
const storyFiles = (): string[] => sources().map(servedAs);

/** The digest of the site's one inline script, which its content policy admits. */
function storyScriptHash(): string {
  const texts = sources()
    .filter((path) => path.endsWith('.html'))
    .flatMap((path) => [...readFileSync(join(SOURCE, path), 'utf8').matchAll(/<script>([\s\S]*?)<\/script>/g)])
    .map(([, text = '']) => text);
  if (texts.length > 1) throw new Error('The story site has one inline script at most.');
  return createHash('sha256')
    .update(texts[0] ?? '')
    .digest('base64');
}

/** What the main process has to know of the site. */
export const storyDefines = () => ({
  __STORY_FILES__: JSON.stringify(storyFiles()),
  __STORY_SCRIPT_HASH__: JSON.stringify(storyScriptHash()),
});

/** What a script gives the page; its types are gone by then. */
export async function exportsOf(file: string): Promise<readonly string[]> {
  const { metafile } = await build({
    entryPoints: [file],
    outdir: SOURCE,
    format: 'esm',
    write: false,
    metafile: true,
  });
  return Object.values(metafile.outputs).flatMap((output) => output.exports);
}

const BRINGS = /^(?:export \{[^}]*\} from|import) '(\.[^']+)'/gm;

/** The application's modules that a script passes on or runs, with that script: the page has each of them once. */
const broughtModules = (scripts: ReadonlySet<string>): ReadonlyMap<string, string> =>
  new Map(
    [...scripts].flatMap((script) =>
      [...readFileSync(script, 'utf8').matchAll(BRINGS)]
        .map(([, path = '']) => `${resolve(dirname(script), path)}.ts`)
        .filter((file) => relative(SOURCE, file).startsWith('..'))
        .map((file) => [file, script] as const),
    ),
  );

/**
 * The site's scripts are plain ones that meet on the page: what a script exports becomes an object of the page, and what
 * it imports from another script is looked up there whenever it is used. So a script must come after those that it needs
 * at once.
 */
const pageObjects: Plugin = {
  name: 'page-objects',
  setup(builder) {
    const scripts = new Set(
      sources()
        .filter((path) => path.endsWith('.ts'))
        .map((path) => join(SOURCE, path)),
    );
    const brought = broughtModules(scripts);
    builder.onResolve({ filter: /^\./ }, ({ path, importer, resolveDir, pluginData }) => {
      const file = `${resolve(resolveDir, path)}.ts`;
      const home = scripts.has(file) ? file : scripts.has(importer) ? null : brought.get(file);
      if (pluginData === 'own' || !home || importer === home) return null;
      return { path: relative(SOURCE, home), namespace: 'page-object' };
    });
    builder.onLoad({ filter: /.*/, namespace: 'page-object' }, async ({ path }) => ({
      contents: `module.exports = { ${(await exportsOf(join(SOURCE, path)))
        .map((name) => `get ${name}() { return globalThis.${name}; }`)
        .join(', ')} };`,
    }));
    builder.onResolve({ filter: /^story:/ }, ({ path }) => ({ path: path.slice('story:'.length), namespace: 'story' }));
    builder.onLoad({ filter: /.*/, namespace: 'story' }, ({ path }) => ({
      contents: `import * as own from './${path.replace(/\.ts$/, '')}'; Object.assign(globalThis, own);`,
      resolveDir: SOURCE,
      pluginData: 'own',
    }));
  },
};

/** Writes the site as the main process serves it. */
export async function writeStorySite(folder: string): Promise<void> {
  const paths = sources();
  const compiled = paths.filter((path) => /\.(ts|css)$/.test(path));
  await build({
    entryPoints: compiled.map((path) => ({
      in: path.endsWith('.ts') ? `story:${path}` : join(SOURCE, path),
      out: path.replace(/\.\w+$/, ''),
    })),
    outdir: folder,
    absWorkingDir: projectRoot,
    bundle: true,
    minify: true,
    format: 'iife',
    target: 'chrome130',
    charset: 'utf8',
    legalComments: 'inline',
    logLevel: 'warning',
    loader: { '.woff2': 'dataurl', '.woff': 'empty', '.webp': 'dataurl', '.png': 'dataurl', '.svg': 'text' },
    plugins: [pageObjects],
  });
  for (const path of paths.filter((path) => !compiled.includes(path))) {
    mkdirSync(dirname(join(folder, path)), { recursive: true });
    copyFileSync(join(SOURCE, path), join(folder, path));
  }
}
