/*
 * Runs the wallpaper helper on a simulated desktop with two displays, from placing a window to
 * taking it away, then once more with bounds that fit no display. What the program prints and its
 * exit code gather in one list.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createSimulatedDesktop } from '../desktop';

// Only timeouts are faked; settled() runs on microtasks and goes on without the clock.
beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));
afterEach(() => void vi.useRealTimers());

it('puts a window on the ground of its display, tells of films above it, and takes it away again', async () => {
  const right = { x: 1600, y: 0, width: 800, height: 500 };
  const desktop = createSimulatedDesktop({
    identity: { system: 'win32' },
    displays: [{ bounds: { x: 0, y: 0, width: 1600, height: 1000 } }, { bounds: right, scaleFactor: 2 }],
  });
  const window = desktop.windows.create({ width: 10, height: 10, show: false });
  const handle = (0x10000 + window.id).toString(16);
  const said: string[] = [];
  const start = async (...bounds: readonly string[]) => {
    const program = desktop.programs.start('C:\\assets\\BrisquelWallpaper.exe', [handle, '1', ...bounds]);
    program.on('output', (text) => said.push(text.trimEnd()));
    program.on('ended', (exitCode) => said.push(`ended ${exitCode}`));
    await desktop.settled();
    return program;
  };

  desktop.films.play(2);
  // Physical pixels: the right display's 1600, 0, 800 and 500, times its factor 2.
  const program = await start('3200', '0', '1600', '1000');
  expect([window.isOnGround, window.isVisible, window.getBounds()]).toEqual([true, true, right]);
  desktop.films.end(2);
  await vi.advanceTimersByTimeAsync(500);
  program.write('stop\n');
  program.endInput();
  await desktop.settled();
  // splice(0) also empties the list, so the second run is checked alone.
  expect([window.isVisible, said.splice(0)]).toEqual([false, ['fullscreen 1', 'ready', 'fullscreen 0', 'ended 0']]);

  // One pixel short of the height 1000, so no display matches.
  await start('3200', '0', '1600', '999');
  expect(said).toEqual(['error desktop_not_found', 'ended 1']);
});
