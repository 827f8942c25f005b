import { createRequire } from 'node:module';
import { join } from 'node:path';
import type { Plugin } from 'esbuild';
import { projectRoot } from './project';

const NAMESPACE = 'shared-react';
const require = createRequire(join(projectRoot, 'package.json'));

/**
 * React comes as CommonJS, and each file that imports such a module gets a wrapper of its own around all its members.
 * Behind one module with named exports they all share one.
 */
export const sharedReact: Plugin = {
  name: NAMESPACE,
  setup(builder) {
    builder.onResolve({ filter: /^react(\/jsx-runtime)?$/ }, ({ path, kind, namespace }) =>
      kind === 'import-statement' && namespace !== NAMESPACE ? { path, namespace: NAMESPACE } : null,
    );
    builder.onLoad({ filter: /.*/, namespace: NAMESPACE }, ({ path }) => ({
      contents: `import all from '${path}';
        export default all;
        export const { ${Object.keys(require(path)).join(', ')} } = all;`,
      resolveDir: projectRoot,
    }));
  },
};
