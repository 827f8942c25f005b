import { createHash } from 'node:crypto';
import { join } from 'node:path';
import { compilePlugin } from '../compilePlugin';
import type { GeneratedFile, ServerState } from '../protocol/serverState';
import { remember } from './remember';

export interface HashedFile extends GeneratedFile {
  readonly sha256: string;
}

/** SHA-256 as the application compares it: 64 lower-case hexadecimal digits. */
export function sha256Of(bytes: Uint8Array): string {
  return createHash('sha256').update(bytes).digest('hex');
}

/** Serves a plugin on the files host, compiled when it is first asked for. `source` lies below `content-server/data`. */
export function offerScript(state: ServerState, path: string, source: string): () => Promise<HashedFile> {
  const file = remember(async () => {
    const bytes = Buffer.from(await compilePlugin(join(state.sourceFolder, 'data', source)));
    return { bytes, type: 'text/javascript; charset=utf-8', sha256: sha256Of(bytes) };
  });
  state.generatedFiles.set(path, file);
  return file;
}
