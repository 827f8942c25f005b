import { join } from 'node:path';
import { type BuildOptions, build } from 'esbuild';
import { bundledRevisions } from '../shared/restReminder/restScenes';
import { projectRoot } from './project';

const options = {
  absWorkingDir: projectRoot,
  bundle: true,
  minify: true,
  format: 'iife',
  target: 'chrome130',
  legalComments: 'none',
  logLevel: 'warning',
} as const satisfies BuildOptions;

const entryOf = (key: string): string => join(projectRoot, 'renderer/restReminder/sceneFiles', `${key}.ts`);

/** One of the application's own rest scenes, as a miner's window runs it in a frame. */
export async function compileSceneFile(key: string): Promise<string> {
  const { outputFiles } = await build({ ...options, entryPoints: [entryOf(key)], write: false });
  return outputFiles[0]?.text ?? '';
}

/** The application's own scenes as files, each named by its key. */
export async function writeSceneFiles(assets: string): Promise<void> {
  const entryPoints = Object.keys(bundledRevisions).map(entryOf);
  await build({ ...options, entryPoints, outdir: join(assets, 'fly-reminder', 'scenes') });
}
