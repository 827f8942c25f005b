import type { ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import type { BuildResult } from './build';
import type { ConsoleFile } from './consoleFile';
import { PlainFailure } from './plainFailure';
import { startProcess } from './processes';

export interface SimulatedOptions {
  /** System to play: "darwin", "win32" or "linux"; the machine's own when left out. */
  readonly system?: string;
  readonly userData: string;
  readonly port?: number;
  readonly locale?: string;
  readonly isDark?: boolean;
  /** As an installer leaves it. */
  readonly isPackaged?: boolean;
  /** "1600x1000" for each display; without any the display fills the browser. */
  readonly displays?: readonly string[];
  /** Opens the control channel to whoever knows it. */
  readonly controlSecret?: string;
  /** Links that the program is started with. */
  readonly links?: readonly string[];
  /** PEM file of a certificate that the main process trusts besides the usual ones. */
  readonly certificate?: string;
  /** Where its console goes; errors alone are shown without one. */
  readonly output?: ConsoleFile;
}

export interface SimulatedRun {
  readonly process: ChildProcess;
  readonly address: string;
  readonly port: number;
}

/** Starts the built application on the simulated desktop and waits until a browser can open it. */
export async function launchSimulated(build: BuildResult, options: SimulatedOptions): Promise<SimulatedRun> {
  const {
    system,
    userData,
    port,
    locale,
    isDark,
    isPackaged,
    displays = [],
    controlSecret,
    links = [],
    certificate,
    output,
  } = options;
  const given = { platform: system, 'user-data': userData, port, locale };
  const flags = Object.entries(given).flatMap(([name, value]) => (value === undefined ? [] : [`--${name}=${value}`]));
  const child = startProcess(
    process.execPath,
    [
      join(build.mainCode, 'simulated.mjs'),
      ...flags,
      ...displays.map((size) => `--display=${size}`),
      ...(isDark ? ['--dark'] : []),
      ...(isPackaged ? ['--packaged'] : []),
      ...links,
    ],
    {
      stdio: output ? ['ignore', 'pipe', 'pipe', 'ipc'] : ['ignore', 'ignore', 'inherit', 'ipc'],
      env: {
        ...process.env,
        ...(controlSecret && { BRISQUEL_CONTROL_SECRET: controlSecret }),
        ...(certificate && { NODE_EXTRA_CA_CERTS: certificate }),
      },
    },
  );
  output?.record(child);
  const opened = once(child, 'message').then(([desktop]) => desktop as { address: string; port: number });
  const ended = once(child, 'exit').then(() => {
    throw new PlainFailure(`Brisquel ended before its desktop was there.${output ? ` ${output.name} tells why.` : ''}`);
  });
  return { process: child, ...(await Promise.race([opened, ended])) };
}
