import { isDeepStrictEqual } from 'node:util';
import type { ClockPanelPlan } from '../../../shared/channels';
import { clockFace } from '../../../shared/faceGeometry';
import type { Area } from '../../../shared/rectangles';
import { handle } from '../../core/messages';
import type { DesktopWindow } from '../../platform/platform';
import { imageWindowFor } from '../../windows/windowState';
import { changeClock } from '../changeClock';
import { faceDisplay, toolbarEdgeOf } from '../clockLayout';
import { clockOf } from '../deskClock';
import { clockOnDesk } from '../fullScreen/fullScreenState';
import { returnClock } from '../gestures/settle';
import { planClockPanel } from './panelPlan';

function planFor(window: DesktopWindow): ClockPanelPlan | null {
  const bounds = window.getBounds();
  const edge = toolbarEdgeOf(window);
  return planClockPanel(bounds, faceDisplay(clockFace(bounds, edge)).workArea, edge);
}

function growForPanel(window: DesktopWindow, token: string, bounds: Area): void {
  const { page } = window;
  const before = window.getBounds();
  let grown = before;
  const forget = () => {
    changeClock(window, { panel: null });
    for (const stop of stops) stop();
  };
  const session = {
    token,
    /** Where the clock has been moved to since, without the panel. */
    get original(): Area {
      const { x, y } = window.getBounds();
      return { ...before, x: before.x + x - grown.x, y: before.y + y - grown.y };
    },
    restore() {
      forget();
      if (window.isDestroyed) return;
      returnClock(window, session.original);
    },
  };
  const stops = [
    window.on('closed', forget),
    page.on('navigation-started', session.restore),
    page.on('gone', session.restore),
  ];
  changeClock(window, { panel: session });
  try {
    window.setBounds(bounds);
    grown = window.getBounds();
    changeClock(window, { ownBounds: grown });
    window.focus();
  } catch (error) {
    session.restore();
    throw error;
  }
}

export function registerClockPanelIpc(): void {
  handle('emoji-pack-plan-panel', ({ page }) => {
    const window = clockOnDesk(page);
    return window && planFor(window);
  });

  handle('emoji-pack-expand-for-panel', ({ page }, token, plan) => {
    const window = clockOnDesk(page);
    if (!window || typeof token !== 'string' || clockOf(window)?.panel) return false;
    const fresh = planFor(window);
    // Something has moved since the page asked.
    if (!fresh || !isDeepStrictEqual(plan, fresh)) return false;
    growForPanel(window, token, fresh.bounds);
    return true;
  });

  handle('emoji-pack-restore-bounds', ({ page }, token) => {
    const window = imageWindowFor(page);
    const session = window && clockOf(window)?.panel;
    if (session && session.token === token) session.restore();
  });
}
