import { expect, vi } from 'vitest';
import type { ToolbarEdge } from '../../../shared/channels';
import { readDeskClockPreferences } from '../../../shared/deskClockPreferences';
import { clockFace, windowAroundFace } from '../../../shared/faceGeometry';
import type { Area } from '../../../shared/rectangles';
import { resolveHtmlPath } from '../../core/appPages';
import type { SimulatedDesktopOptions } from '../../platform/simulated/desktop';
import type { PageSide } from '../../platform/simulated/model/pageSide';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { addClock } from '../changeClock';
import { toolbarEdgeOf } from '../clockLayout';
import { registerPresentationIpc } from '../clockPresentationMessages';
import { registerImageWindowDisplayIpc } from '../fullScreen/displays';
import { attachImageWindowFullscreen } from '../fullScreen/fullScreen';
import { registerImageWindowFullscreenIpc } from '../fullScreen/fullScreenMessages';
import { registerMouseIpc, registerWindowResizeIpc } from '../gestureMessages';
import { registerImageWindowMenuIpc } from '../menu/menuMessages';
import { attachImageMousePolicy } from '../mousePolicy';
import { createClockWindow } from '../opening/clockWindow';
import { registerClockPanelIpc } from '../panel/panelMessages';

/** Two displays side by side; the lower 40 pixels of each belong to the system. */
export const LEFT = {
  id: 1,
  bounds: { x: 0, y: 0, width: 1600, height: 1000 },
  workArea: { x: 0, y: 0, width: 1600, height: 960 },
};
export const RIGHT = {
  id: 2,
  bounds: { x: 1600, y: 0, width: 1280, height: 720 },
  workArea: { x: 1600, y: 0, width: 1280, height: 680 },
};

export interface ClockDesktop extends TestDesktop {
  /** Lets timers run and everything that follows from them. */
  readonly pass: (milliseconds: number) => Promise<void>;
}

/** With a clock that only `pass` moves, and all that a placed clock's page can ask for. */
export function createClockDesktop(options: SimulatedDesktopOptions = {}): ClockDesktop {
  vi.useFakeTimers();
  const desktop = createTestDesktop({ identity: { system: 'win32' }, displays: [LEFT, RIGHT], ...options });
  registerMouseIpc();
  registerWindowResizeIpc();
  registerImageWindowFullscreenIpc();
  registerClockPanelIpc();
  registerImageWindowMenuIpc();
  registerImageWindowDisplayIpc();
  registerPresentationIpc();
  const { remove } = desktop;
  return Object.assign(desktop, {
    pass: async (milliseconds: number) => {
      await vi.advanceTimersByTimeAsync(milliseconds);
      await desktop.settled();
    },
    remove: () => {
      for (const window of desktop.windows.all()) window.destroy();
      vi.useRealTimers();
      remove();
    },
  });
}

export interface PlacedClock {
  readonly window: SimulatedWindow;
  readonly page: PageSide;
  readonly face: () => Area;
}

/** A clock that shows already, with its face there. */
export async function placeClock(desktop: TestDesktop, face: Area, edge: ToolbarEdge = 'bottom'): Promise<PlacedClock> {
  createClockWindow(windowAroundFace(face, edge));
  const window = desktop.windows.all().at(-1) ?? expect.fail();
  const record = { id: window.id, title: null, coverImageUrl: null };
  addClock(
    window,
    { record, face, isPinned: true, isHidden: false, preferences: readDeskClockPreferences(null) },
    edge,
  );
  attachImageWindowFullscreen(window);
  attachImageMousePolicy(window);
  await window.page.load(`${resolveHtmlPath('index.html')}#/image-viewer`);
  window.show();
  await desktop.settled();
  return { window, page: desktop.pageOf(window), face: () => clockFace(window.getBounds(), toolbarEdgeOf(window)) };
}
