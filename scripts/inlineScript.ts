import { createHash } from 'node:crypto';
import { dirname, join, resolve } from 'node:path';
import { build, type Plugin } from 'esbuild';
import { projectRoot } from './project';

const PREFIX = 'inline-script:';

const inSandbox = (name: string) => join(projectRoot, 'renderer/app/sandbox/host', name);

/**
 * Compiles a script to the one text that a page, or an inline frame in it, holds.
 * The page's content policy, which its frames inherit, admits the script by the hash of exactly this text.
 */
export async function compileInlineScript(entry: string, guards: readonly string[] = []): Promise<string> {
  const result = await build({
    entryPoints: [entry],
    inject: ['sealRealm.ts', ...guards].map(inSandbox),
    bundle: true,
    write: false,
    minify: true,
    format: 'iife',
    target: 'chrome130',
    legalComments: 'none',
    logLevel: 'warning',
  });
  const text = result.outputFiles[0]?.text ?? '';
  return text.trim().replace(/<\/(script)/gi, '<\\/$1');
}

export const scriptHash = (text: string): string => `'sha256-${createHash('sha256').update(text).digest('base64')}'`;

/** For a script that runs foreign code. */
const compileHostScript = (entry: string) => compileInlineScript(entry, ['limitCalls.ts']);

/** `import text from 'inline-script:./hostScript'`; `onScript` learns of every text, for the policy. */
export function inlineScripts(onScript: (text: string) => void = () => {}): Plugin {
  return {
    name: 'inline-script',
    setup(builder) {
      builder.onResolve({ filter: /^inline-script:/ }, (args) => ({
        path: resolve(args.resolveDir, args.path.slice(PREFIX.length)),
        namespace: 'inline-script',
      }));
      builder.onLoad({ filter: /.*/, namespace: 'inline-script' }, async (args) => {
        const text = await compileHostScript(args.path);
        onScript(text);
        return { contents: text, loader: 'text' };
      });
    },
  };
}

/** The same import for the test runner. */
export function inlineScriptsForTests() {
  return {
    name: 'inline-script',
    enforce: 'pre' as const,
    resolveId(source: string, importer: string | undefined) {
      if (!source.startsWith(PREFIX) || !importer) return null;
      return `\0${PREFIX}${resolve(dirname(importer), source.slice(PREFIX.length))}`;
    },
    async load(id: string) {
      if (!id.startsWith(`\0${PREFIX}`)) return null;
      return `export default ${JSON.stringify(await compileHostScript(id.slice(PREFIX.length + 1)))};`;
    },
  };
}
