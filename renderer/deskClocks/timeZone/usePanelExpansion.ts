import { useLayoutEffect, useState } from 'react';
import type { Area } from '../../../shared/rectangles';
import { localLogger } from '../../app/log/localLogger';
import { useLatest } from '../../app/motion/useLatest';
import { STAGE_ID } from '../worlds/useClockWindowSize';

/** The page hears of its new size before the answer or soon afterwards. */
const RESIZE_MS = 300;

let sessions = 0;

/** Holds the clock where it is on the screen, before the window changes its size and after that. */
function pin(stage: HTMLElement, session: string, { x, y, width, height }: Area): void {
  stage.dataset.panelSession = session;
  Object.assign(stage.style, {
    left: `clamp(0px, 100vw - ${width}px, ${x}px)`,
    top: `clamp(0px, 100vh - ${height}px, ${y}px)`,
    width: `${width}px`,
    height: `${height}px`,
  });
}

function unpin(stage: HTMLElement, session: string): void {
  // A later panel may hold it.
  if (stage.dataset.panelSession !== session) return;
  delete stage.dataset.panelSession;
  for (const property of ['left', 'top', 'width', 'height']) stage.style.removeProperty(property);
}

const fillsPage = ({ offsetWidth, offsetHeight }: HTMLElement): boolean =>
  offsetWidth === window.innerWidth && offsetHeight === window.innerHeight;

const nextResize = (): Promise<void> =>
  new Promise((resolve) => {
    const timer = setTimeout(resolve, RESIZE_MS);
    const done = () => {
      clearTimeout(timer);
      resolve();
    };
    window.addEventListener('resize', done, { once: true });
  });

const warn = (error: unknown): void => localLogger.warn('clock', 'side panel failed', { error: String(error) });

async function shrinkWindow(stage: HTMLElement | null, session: string): Promise<void> {
  const ipc = globalThis.desktopBridge?.ipc;
  try {
    await ipc?.invoke('emoji-pack-restore-bounds', session);
    if (ipc && stage && !fillsPage(stage)) await nextResize();
  } catch (error) {
    warn(error);
  }
  if (stage) unpin(stage, session);
}

/** Lets the window grow beside its clock while something is open. Returns the new place, once it is there. */
export function usePanelExpansion(open: boolean, onFail: () => void): Area | null {
  const [panel, setPanel] = useState<Area | null>(null);
  const fail = useLatest(onFail);

  useLayoutEffect(() => {
    if (!open) return;
    sessions += 1;
    const session = `${Date.now()}-${sessions}`;
    const stage = document.getElementById(STAGE_ID);
    let isWanted = true;

    /** False where there is no room. */
    const growWindow = async (): Promise<boolean> => {
      const ipc = globalThis.desktopBridge?.ipc;
      const plan = await ipc?.invoke('emoji-pack-plan-panel');
      if (!isWanted) return true;
      if (!ipc || !plan || !stage) return false;
      pin(stage, session, plan.clock);
      const hasGrown = await ipc.invoke('emoji-pack-expand-for-panel', session, plan);
      if (isWanted && hasGrown) setPanel(plan.panel);
      return hasGrown;
    };
    growWindow()
      .catch((error) => {
        warn(error);
        return false;
      })
      .then((isFine) => {
        if (!isFine && isWanted) fail.current();
      });
    return () => {
      isWanted = false;
      setPanel(null);
      void shrinkWindow(stage, session);
    };
  }, [open, fail]);
  return open ? panel : null;
}
