/*
 * Sets up the miner's overlays on a simulated desktop without an engine behind them. The desk
 * plays the engine's part: it keeps one current status, hands it to the overlay, and notes the
 * commands, failures and holds that come back. Page calls go through the same registered messages
 * as in the program. Commands are only recorded, so the status changes through the desk's own
 * methods and not by what a page orders.
 */
import { vi } from 'vitest';
import type { FlyReminderStatus, MinerOverlayState, ReminderCatalog, ReminderCommand } from '../../../shared/channels';
import type { SimulatedDesktopOptions } from '../../platform/simulated/desktop';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { createMinerOverlay, type MinerOverlay } from '../minerOverlay/createMinerOverlay';
import { registerMinerIpc } from '../minerOverlay/minerMessages';
import { reminderStatus } from './reminderStatus';

/** A desktop with the miner's overlays, and what they did to the engine. */
export interface MinerDesk extends TestDesktop {
  readonly overlay: MinerOverlay;
  readonly commands: ReminderCommand[];
  readonly failures: string[];
  /** The rest's clock stands still. */
  isHeld: boolean;
  /**
   * Null at first; a test may replace it at any time, as the overlay reads it through a function.
   */
  catalogue: ReminderCatalog | null;
  /** Publishes a status, and lets a second pass after it. */
  tell(changes: Parameters<typeof reminderStatus>[0]): FlyReminderStatus;
  /** A rest begins, and all its pages come to life. */
  rest(changes?: Parameters<typeof reminderStatus>[0]): Promise<readonly SimulatedWindow[]>;
  /** The miner's windows, the primary display's first. */
  miners(): readonly SimulatedWindow[];
  /** The pages ask what there is to do. */
  wake(windows?: readonly SimulatedWindow[]): Promise<void>;
  stateOf(window: SimulatedWindow): Promise<MinerOverlayState | null>;
  say(window: SimulatedWindow, input: unknown): Promise<unknown>;
  order(window: SimulatedWindow, command: 'skip' | 'rest' | 'postpone'): Promise<unknown>;
  /** The time goes on, with a look at the unchanged status every second. */
  pass(seconds: number): Promise<void>;
}

export function createMinerDesk(options: SimulatedDesktopOptions = {}): MinerDesk {
  // The given options win, but only as a whole: an identity among them replaces this one and must
  // name its own system.
  const desktop = createTestDesktop({ identity: { system: 'win32' }, ...options });
  const commands: ReminderCommand[] = [];
  const failures: string[] = [];
  let status = reminderStatus({ settings: { mode: 'miner' } });
  const overlay = createMinerOverlay({
    onFailure: (message) => void failures.push(message),
    // The desk is declared further down, which works because this runs only once the overlay
    // reports a hold, after the setup.
    hold: (held) => {
      desk.isHeld = held;
    },
    readCatalogue: () => desk.catalogue,
  });
  const stop = registerMinerIpc(
    overlay,
    () => status,
    (command) => void commands.push(command),
  );
  // Kept before the desk puts its own method in its place; otherwise that method would call itself
  // without end.
  const { remove } = desktop;
  const miners = () => desktop.windows.all().filter(({ page }) => page.address.includes('mode=miner'));

  // The desktop itself is extended, so the desk and the desktop are one object.
  const desk: MinerDesk = Object.assign(desktop, {
    overlay,
    commands,
    failures,
    isHeld: false,
    catalogue: null,
    tell({ settings, ...changes }: Parameters<typeof reminderStatus>[0] = {}) {
      // Changes add up from call to call. Settings are merged on their own, so changing one of
      // them keeps the miner mode and the rest.
      status = reminderStatus({ ...status, ...changes, settings: { ...status.settings, ...settings } });
      overlay.update(status);
      return status;
    },
    async rest(changes: Parameters<typeof reminderStatus>[0] = {}) {
      // The next number makes this a new rest to the overlay. It has 480,000 ms, or 8 minutes,
      // left unless the changes say otherwise.
      desk.tell({ phase: 'rest', restId: status.restId + 1, visible: true, remainingMs: 480_000, ...changes });
      await desk.wake();
      return miners();
    },
    miners,
    // The windows are looked up at each call, before the desktop settles, and then ask one after
    // another.
    async wake(windows: readonly SimulatedWindow[] = miners()) {
      await desktop.settled();
      for (const window of windows) await desk.stateOf(window);
    },
    stateOf: (window: SimulatedWindow) =>
      desktop.pageOf(window).invoke('fly-miner-state') as Promise<MinerOverlayState | null>,
    say: (window: SimulatedWindow, input: unknown) => desktop.pageOf(window).invoke('fly-miner-input', input),
    order: (window: SimulatedWindow, command: string) => desktop.pageOf(window).invoke('fly-miner-command', command),
    // Needs fake timers. For 2.5 seconds it advances 1000, 1000 and 500 ms, with an update after
    // each; for 0 it does nothing.
    async pass(seconds: number) {
      for (let left = seconds; left > 0; left -= 1) {
        await vi.advanceTimersByTimeAsync(1000 * Math.min(1, left));
        overlay.update(status);
      }
    },
    remove() {
      // The overlay goes first, while its message handlers and the desktop still exist.
      overlay.destroy();
      stop();
      remove();
    },
  });
  return desk;
}
