import { resolve } from 'node:path';

/**
 * A plugin's TypeScript as the one self-contained module that clients run: fonts and pictures that it imports end up
 * inside as data addresses.
 */
export async function compilePlugin(sourceFile: string): Promise<string> {
  const { build } = await import('esbuild');
  const result = await build({
    entryPoints: [resolve(sourceFile)],
    bundle: true,
    write: false,
    format: 'esm',
    target: 'es2022',
    minify: true,
    charset: 'utf8',
    legalComments: 'none',
    loader: { '.woff2': 'dataurl', '.webp': 'dataurl', '.png': 'dataurl', '.svg': 'dataurl' },
    logLevel: 'silent',
  });
  const text = result.outputFiles[0]?.text;
  if (!text) throw new Error(`Nothing came out of compiling ${sourceFile}`);
  return text;
}
