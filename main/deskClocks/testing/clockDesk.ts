import type { CreateImageWindowRequest } from '../../../shared/channels';
import { resolveHtmlPath } from '../../core/appPages';
import type { SimulatedDesktopOptions } from '../../platform/simulated/desktop';
import type { PageSide } from '../../platform/simulated/model/pageSide';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { windowState } from '../../windows/windowState';
import { registerWindowIpc } from '../deskClockMessages';
import { forgetClocks } from '../keptClocks';

/** A desktop with the main window, and with clocks that its page puts there. */
export interface ClockDesk extends TestDesktop {
  readonly main: SimulatedWindow;
  readonly mainPage: PageSide;
  clocks(): readonly SimulatedWindow[];
  /** Asks for a clock of the world, and gives its window when one has come. */
  place(worldId: number, request?: Partial<CreateImageWindowRequest>): Promise<SimulatedWindow | undefined>;
  /** The clock's page says that there is something to see. */
  showClock(clock: SimulatedWindow, kind?: 'clock' | 'intro-cover' | 'cover'): void;
}

export async function createClockDesk(options: SimulatedDesktopOptions = {}): Promise<ClockDesk> {
  const desktop = createTestDesktop(options);
  const main = desktop.windows.create({ x: 100, y: 40, width: 1300, height: 800 });
  await main.page.load(resolveHtmlPath('index.html'));
  windowState.mainWindow = main;
  registerWindowIpc(async () => main.show());
  const mainPage = desktop.pageOf(main);
  const clocks = () => desktop.windows.all().filter((window) => windowState.imageWindows.has(window));
  const { remove } = desktop;

  return Object.assign(desktop, {
    main,
    mainPage,
    clocks,
    async place(worldId: number, request: Partial<CreateImageWindowRequest> = {}) {
      const before = clocks();
      mainPage.sendMessage('create-image-window', { id: worldId, title: 'Owl', coverImageUrl: null, ...request });
      await desktop.settled();
      return clocks().find((clock) => !before.includes(clock));
    },
    showClock(clock: SimulatedWindow, kind?: 'clock' | 'intro-cover' | 'cover') {
      desktop.pageOf(clock).sendMessage('emoji-pack-presentable', ...(kind ? [kind] : []));
    },
    remove() {
      windowState.mainWindow = null;
      windowState.imageWindows.clear();
      forgetClocks();
      remove();
    },
  });
}
