import { join } from 'node:path';
import { type ContentServer, type ContentServerOptions, startContentServer } from './server';

export type RunOptions = Omit<ContentServerOptions, 'sourceFolder' | 'fontsFolder'> & {
  /** Root of the project: worlds, plugins, files and fonts are found from there. */
  readonly projectFolder: string;
};

/** The ports that a developer's settings name; tests take any free ones. */
export const fixedPorts = { apiPort: 4010, filesPort: 4011, securePort: 4012 } as const;

export function runContentServer({ projectFolder, ...options }: RunOptions): Promise<ContentServer> {
  return startContentServer({
    sourceFolder: join(projectFolder, 'content-server'),
    fontsFolder: join(projectFolder, 'node_modules', '@fontsource'),
    ...options,
  });
}
