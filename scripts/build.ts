/*
 * Bundles the application with esbuild into one folder, either for the simulated desktop or for
 * Electron. buildApplication empties the folder and then runs all bundles side by side from one
 * set of common options; run is the release build on top of it. Each page's document is written
 * after its own bundles, because its policy needs the inline scripts collected while they were
 * built.
 */
import { cpSync, existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { type BuildOptions, build } from 'esbuild';
import { desktopBundles } from '../main/platform/simulated/bundles';
import { type BuildSettings, bridgeSettings } from '../shared/buildSettings';
import { compileInlineScript, inlineScripts } from './inlineScript';
import { writeLanguageScripts } from './languageScripts';
import { pageDocument, pagePolicy } from './pageDocument';
import { PlainFailure } from './plainFailure';
import { projectRoot } from './project';
import { writeSceneFiles } from './sceneFiles';
import { releaseSettings } from './settings';
import { sharedReact } from './sharedReact';
import { writeSideCards } from './sideCards';
import { storyDefines, writeStorySite } from './storySite';

export interface BuildResult {
  /** Holds `app/main`, `app/renderer`, `desktop` and `assets`. */
  readonly folder: string;
  readonly mainCode: string;
}

interface PageFiles {
  readonly name: string;
  /** Script in the document that picks the bundle of the window; without it there is one, named like the document. */
  readonly start?: string;
  /** Entry points by the name of their bundle. */
  readonly bundles: Readonly<Record<string, string>>;
}

/**
 * The bundles of all pages land in the same folder under their key, `clock` as clock.js for
 * example, so a key may stand only once in the whole list.
 */
const PAGES: readonly PageFiles[] = [
  {
    name: 'index',
    start: 'renderer/entry/start.ts',
    bundles: {
      index: 'renderer/entry/index.tsx',
      clock: 'renderer/entry/clock.tsx',
      trial: 'renderer/entry/trial.tsx',
      reminder: 'renderer/entry/reminder.tsx',
      wallpaper: 'renderer/entry/wallpaper.tsx',
    },
  },
  { name: 'deskPlace', bundles: { deskPlace: 'renderer/deskPlace/index.ts' } },
];

const manifest = () => JSON.parse(readFileSync(join(projectRoot, 'package.json'), 'utf8'));

export type Host = 'simulated' | 'electron';

/** Under Electron the scripts bring their own connector; the simulated desktop sets one up before them. */
const BRIDGES = {
  simulated: { bridge: 'main/bridge.ts', verificationBridge: 'main/account/verificationBridge.ts' },
  electron: {
    bridge: 'main/platform/electron/bridgeEntry.ts',
    verificationBridge: 'main/platform/electron/verificationBridgeEntry.ts',
  },
} as const satisfies Record<Host, Record<string, string>>;

/**
 * Deletes `folder` with all its content first, so it must hold nothing but a build. Rejects with
 * the first bundle that fails, while others may still be writing.
 */
export async function buildApplication(folder: string, settings: BuildSettings, host: Host): Promise<BuildResult> {
  // Only production code is minified, and it alone goes without source maps; any other mode gets
  // them as linked files.
  const minify = settings.BUILD_MODE === 'production';
  const common: BuildOptions = {
    bundle: true,
    absWorkingDir: projectRoot,
    minify,
    sourcemap: minify ? false : 'linked',
    legalComments: 'none',
    logLevel: 'warning',
    define: {
      __BRISQUEL_VERSION__: JSON.stringify(manifest().version),
      'process.env.NODE_ENV': JSON.stringify(settings.BUILD_MODE),
    },
  };
  const mainCode = join(folder, 'app', 'main');
  const renderer = join(folder, 'app', 'renderer');
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(renderer, { recursive: true });
  writeLanguageScripts(renderer);

  // esbuild puts these values into the code as expressions, hence JSON: a version 1.2.3 has to
  // arrive with its quotes. A `define` set after `...common` replaces the common one whole, so its
  // entries are spread in again here; otherwise the bundle would lose the version and NODE_ENV.
  const define = (name: string, value: unknown) => ({ ...common.define, [name]: JSON.stringify(value) });
  // Code for Node gets the settings whole, while the bridge bundles below get only what
  // bridgeSettings leaves of them.
  const node: BuildOptions = {
    ...common,
    platform: 'node',
    target: 'node20',
    define: { ...define('__BRISQUEL_SETTINGS__', settings), ...storyDefines() },
  };
  // Both hosts use the same keys in BRIDGES, so the scripts are called bridge.js and
  // verificationBridge.js either way. `electron` stays a plain require there, since the runtime
  // itself provides that module. Without crash reporting the spread adds nothing, and no
  // crashClient.js is built.
  await Promise.all([
    buildPages(common, renderer, settings),
    writeSideCards(renderer),
    writeSceneFiles(join(folder, 'assets')),
    writeStorySite(join(mainCode, 'onboarding')),
    build({
      ...common,
      entryPoints: BRIDGES[host],
      outdir: mainCode,
      format: 'iife',
      target: 'chrome130',
      define: define('__BRISQUEL_PAGE_SETTINGS__', bridgeSettings(settings)),
      external: ['electron'],
    }),
    ...(settings.CRASH_REPORTING_ENABLED ? [buildCrashClient(common, renderer)] : []),
    ...(host === 'electron' ? electronBundles(node, mainCode) : simulatedBundles(node, common, folder, mainCode)),
  ]);
  if (host === 'electron') writeManifest(folder);
  // Copied only when the scene files are done, as both go into the same folder: a project file
  // replaces a generated one of the same name.
  const assets = join(projectRoot, 'assets');
  if (existsSync(assets)) cpSync(assets, join(folder, 'assets'), { recursive: true });
  return { folder, mainCode };
}

/** The crash client reports errors alone: what it would measure besides stays out of the bundles. */
const errorsAlone = { __SENTRY_DEBUG__: 'false', __SENTRY_TRACING__: 'false', __SENTRY_CHANNEL_INJECTION__: 'false' };

/** A script of its own, which a page loads only when it has an error to report. */
const buildCrashClient = (common: BuildOptions, folder: string) =>
  build({
    ...common,
    entryPoints: ['renderer/app/log/crashClient.ts'],
    outfile: join(folder, 'crashClient.js'),
    format: 'iife',
    target: 'chrome130',
    define: { ...common.define, ...errorsAlone },
  });

/** The runtime takes the application's name and version from a manifest beside its code. */
function writeManifest(folder: string): void {
  const { name, productName, description, distributionChannel } = manifest();
  // Relative to `app/`, where the manifest lies; it must match the outfile in electronBundles.
  const main = 'main/main.cjs';
  writeFileSync(
    join(folder, 'app', 'package.json'),
    JSON.stringify({ name, productName, version: manifest().version, description, distributionChannel, main }, null, 2),
  );
}

/**
 * Packages are bundled into main.cjs, all but `electron`. The simulated build leaves them external
 * instead, so it has to find them installed when it runs.
 */
const electronBundles = (node: BuildOptions, mainCode: string) => [
  build({
    ...node,
    entryPoints: ['main/platform/electron/entry.ts'],
    outfile: join(mainCode, 'main.cjs'),
    format: 'cjs',
    define: { ...node.define, ...errorsAlone },
    external: ['electron'],
  }),
];

/**
 * The desktop's own bundles start from the common options and so get no settings. Their .woff2
 * fonts travel inside the script as data URLs, and .woff files come out empty.
 */
const simulatedBundles = (node: BuildOptions, page: BuildOptions, folder: string, mainCode: string) => [
  build({
    ...node,
    entryPoints: ['main/platform/simulated/entry.ts'],
    outfile: join(mainCode, 'simulated.mjs'),
    format: 'esm',
    packages: 'external',
  }),
  ...desktopBundles.map(({ entry, out, format }) =>
    build({
      ...page,
      entryPoints: [entry],
      outfile: join(folder, out),
      format,
      target: 'chrome130',
      loader: { '.woff2': 'dataurl', '.woff': 'empty' },
    }),
  ),
];

async function buildPages(common: BuildOptions, folder: string, settings: BuildSettings): Promise<void> {
  await Promise.all(
    PAGES.map(async ({ name, start, bundles }) => {
      // Compiled once and used twice, in the policy and in the document, so that both see the same
      // text. Undefined for a page without `start`.
      const startScript = start && (await compileInlineScript(join(projectRoot, start)));
      // Grows while esbuild runs: the plugin adds the text of each inline script that it meets in
      // the bundles.
      const scripts = startScript ? [startScript] : [];
      await build({
        ...common,
        entryPoints: bundles,
        outdir: folder,
        format: 'iife',
        target: 'chrome130',
        jsx: 'automatic',
        jsxDev: false,
        loader: {
          '.woff2': 'file',
          '.woff': 'empty',
          '.svg': 'file',
          '.webp': 'file',
          '.png': 'file',
          '.wav': 'file',
        },
        assetNames: 'media/[name]-[hash]',
        plugins: [sharedReact, inlineScripts((text) => scripts.push(text))],
      });
      // Has to wait for the build above; before that `scripts` is incomplete, and the policy would
      // be made without the inline scripts of the bundles.
      writeFileSync(join(folder, `${name}.html`), pageDocument(name, pagePolicy(settings, scripts), startScript));
    }),
  );
}

/**
 * Without `--release` it throws before buildApplication can delete the last release.
 */
export async function run(args: readonly string[]): Promise<void> {
  const folder = join(projectRoot, 'build', 'release');
  if (!args.includes('--release')) {
    throw new PlainFailure('npm start builds by itself; for a release: npm run build -- --release');
  }
  await buildApplication(folder, releaseSettings(process.env), 'electron');
  console.log('Built into build/release.');
}
