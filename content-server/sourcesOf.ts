import { readFileSync, statSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';

const IMPORT = /(?:\bfrom|^import)\s+'([^']+)'/gm;

const isFile = (path: string): boolean => statSync(path, { throwIfNoEntry: false })?.isFile() ?? false;

/** Everything that a plugin is compiled from: its own file, what that imports, and so on, by their paths. */
export function sourcesOf(file: string, known = new Map<string, Buffer>()): ReadonlyMap<string, Buffer> {
  if (known.has(file)) return known;
  const content = readFileSync(file);
  known.set(file, content);
  if (!/\.tsx?$/.test(file)) return known;
  for (const [, name = ''] of content.toString().matchAll(IMPORT)) {
    const path = join(dirname(file), name);
    const found = name.startsWith('.')
      ? [path, `${path}.ts`, join(path, 'index.ts')].find(isFile)
      : createRequire(file).resolve(name);
    if (found) sourcesOf(found, known);
  }
  return known;
}
