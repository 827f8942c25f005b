import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { containsPoint } from '../../../shared/rectangles';
import { log } from '../../core/log';
import { listen, sendTo } from '../../core/messages';
import { type DesktopWindow, platform } from '../../platform/platform';

let isClaimed = false;

const exists = (error: unknown): boolean => (error as NodeJS.ErrnoException).code === 'EEXIST';

/** True once in an installation: for whoever makes the file. */
export function claimFirstPlacement(): boolean {
  if (isClaimed) return false;
  isClaimed = true;
  try {
    const file = join(platform().folders.userData, 'desk-placement-hint.json');
    writeFileSync(file, `${JSON.stringify({ shown: true })}\n`, { flag: 'wx', mode: 0o600 });
    return true;
  } catch (error) {
    if (exists(error)) return false;
    log.error('[desk-place-hint] save failed', error);
    isClaimed = false;
    return false;
  }
}

/** The page hides the hint from a pointer that is there already: it would be spent on nobody. */
function isPointedAt(window: DesktopWindow): boolean {
  const { x, y } = platform().screens.cursor();
  return containsPoint(window.getBounds(), x, y);
}

/** Lets the page tell, once there is a clock to see, what can be done with it. */
export function attachFirstPlacementHint(window: DesktopWindow): void {
  let shownAt: number | null = null;
  let isPageReady = false;
  let isClockSeen = false;

  function hint(): void {
    if (shownAt === null || !isPageReady || !isClockSeen) return;
    stop();
    if (!isPointedAt(window) && claimFirstPlacement()) sendTo(window.page, 'desk-place-hint', shownAt);
  }

  const stops = [
    listen('desk-place-hint', ({ page }) => {
      if (page !== window.page) return;
      isPageReady = true;
      hint();
    }),
    listen('emoji-pack-presentable', ({ page }) => {
      if (page !== window.page) return;
      isClockSeen = true;
      hint();
    }),
    window.on('show', () => {
      shownAt ??= platform().clock.now();
      hint();
    }),
    window.on('closed', () => stop()),
  ];
  const stop = () => {
    for (const end of stops) end();
  };
}
