/*
 * Plays the helper through its life under Wine, on a screen that exists only in memory. `play`
 * wraps each program as a `Player`, and the trials compare the lines and exit codes that come
 * back. `tryOn` covers a normal run, a bad command and a lost desktop for each layout,
 * `tryRefusals` the bad arguments. All share one screen and one Wine prefix, so they run in turn.
 */
import { deepEqual, ok } from 'node:assert/strict';
import { spawnSync } from 'node:child_process';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { exitCodeOf, startProcess } from './processes';

/** A program under Wine that speaks by lines. */
interface Player {
  next(): Promise<string | null>;
  say(line: string): void;
  ask(line: string): Promise<string | null>;
  /** Resolves with its exit code once its input has ended. */
  end(): Promise<number>;
  kill(): void;
}

const LONGEST_END_MS = 2000;

/** Tries the built helper on a virtual screen, with stand-ins for the shell and the application. */
export async function tryWindowsHelper(helper: string, desktop: string, folder: string): Promise<void> {
  // With `-displayfd 1` the server picks a free display itself and writes its number to standard
  // output once it is ready, so the first output is also the sign to go on.
  const screen = startProcess('Xvfb', ['-displayfd', '1', '-screen', '0', '1280x800x24'], {
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  const number = await new Promise((resolve, reject) => {
    screen.on('error', reject);
    screen.stdout?.once('data', (text) => resolve(String(text).trim()));
  });
  // A Wine prefix inside the temporary folder keeps the trial apart from the user's own.
  const env = { ...process.env, DISPLAY: `:${number}`, WINEPREFIX: join(folder, 'wine'), WINEDEBUG: '-all' };

  const play = (program: string, ...args: readonly string[]): Player => {
    const child = startProcess('wine', [program, ...args], { env, stdio: ['pipe', 'pipe', 'ignore'] });
    const ended = exitCodeOf(child);
    const { stdin, stdout } = child;
    if (!stdin || !stdout) throw new Error('The program can’t be spoken to.');
    // Writing to a program that has already exited raises an error event, which would end the
    // whole script if nobody listened.
    stdin.on('error', () => {});
    const lines = createInterface({ input: stdout })[Symbol.asyncIterator]();
    // Null once the output has ended.
    const next = async () => (await lines.next()).value ?? null;
    const say = (line: string) => void stdin.write(`${line}\n`);
    return {
      next,
      say,
      // Takes the next unread line for the answer, so earlier lines must have been read.
      ask: (line) => {
        say(line);
        return next();
      },
      end: () => {
        stdin.end();
        return ended;
      },
      kill: () => child.kill('SIGKILL'),
    };
  };

  /** The window that a player has opened, as the helper is told of it. */
  const windowOf = async (player: Player) => ((await player.next()) ?? '').split(' ');

  // `holder` is the window class that should hold the application's window in this layout, as the
  // first word of the answer to `where`.
  async function tryOn(layout: string, holder: string): Promise<void> {
    const shell = play(desktop, 'shell', layout);
    await windowOf(shell);
    const program = play(desktop, 'program');
    const window = await windowOf(program);
    const lay = async () => {
      const started = play(helper, ...window, '0', '0', '1281', '801');
      deepEqual(await started.next(), 'ready');
      return started;
    };

    const player = await lay();
    // A pixel that rounding has added isn't the neighbour's loss.
    deepEqual(await program.ask('where'), `${holder} 0 0 1280 800 shown`);
    // Nothing is read from the helper during these steps. A report it sent too early would stay in
    // the queue and upset a later comparison.
    await program.ask('glass');
    await program.ask('no film');
    await program.ask('stray');
    await program.ask('film');
    deepEqual(await player.next(), 'fullscreen 1');
    deepEqual(await program.ask('where'), `${holder} 0 0 1280 800 shown`);
    await program.ask('no film');
    deepEqual(await player.next(), 'fullscreen 0');
    // Sent without waiting: the 640 0 640 800 expected after the stop shows that the new bounds
    // were still applied.
    player.say('bounds 640 0 640 800');
    const start = performance.now();
    player.say('stop');
    deepEqual([await player.next(), await player.end()], [null, 0]);
    ok(performance.now() - start < LONGEST_END_MS);
    deepEqual(await program.ask('where'), 'nobody 640 0 640 800 hidden');

    // Three numbers instead of four: the helper names the error and exits with 1.
    const misled = await lay();
    deepEqual(await misled.ask('bounds 0 0 10'), 'error input_not_understood');
    deepEqual(await misled.end(), 1);
    // The end of input alone, without `stop`, is a regular end too.
    deepEqual(await (await lay()).end(), 0);

    // With the shell killed, the helper has to notice by itself, report once and exit with 1.
    const left = await lay();
    shell.kill();
    deepEqual([await left.next(), await left.next(), await left.end()], ['error desktop_gone', null, 1]);
    await program.end();
    console.log(`✓ icons and picture ${layout}`);
  }

  async function tryRefusals(): Promise<void> {
    const shell = play(desktop, 'shell', 'bare');
    const [window = '', process = ''] = await windowOf(shell);
    const bounds = ['0', '0', '1280', '800'];
    // In order: a window number with a hexadecimal prefix, a height of 0, a process number that
    // doesn't belong to the window, and sound arguments on the `bare` layout, which offers no
    // place for the wallpaper.
    const refusals: readonly (readonly [string, readonly string[]])[] = [
      ['arguments_not_understood', [`0x${window}`, process, ...bounds]],
      ['arguments_not_understood', [window, process, '0', '0', '1280', '0']],
      ['window_not_found', [window, '4', ...bounds]],
      ['desktop_not_found', [window, process, ...bounds]],
    ];
    for (const [reason, args] of refusals) {
      const player = play(helper, ...args);
      deepEqual([await player.next(), await player.end()], [`error ${reason}`, 1]);
    }
    await shell.end();
    console.log('✓ refusals');
  }

  try {
    await tryOn('together', 'Progman');
    await tryOn('apart', 'WorkerW');
    await tryRefusals();
  } finally {
    // Ends what still runs in this prefix, while the screen is there and before the caller deletes
    // the folder.
    spawnSync('wineserver', ['--kill', '--wait'], { env });
    screen.kill();
  }
}
