import { type DesktopWindow, platform } from '../platform/platform';
import { captureAnalytics } from './analytics';
import { onAnalyticsShutdown } from './quitHold';

interface ClockUsage {
  readonly productId: number;
  /** Milliseconds before the current period. */
  activeMs: number;
  /** When the current period began; null while the system sleeps. */
  resumedAt: number | null;
}

const usages = new Map<DesktopWindow, ClockUsage>();
let isWatching = false;

export const openClockCount = (): number => usages.size;

const now = () => platform().clock.monotonic();

const activeTime = ({ activeMs, resumedAt }: ClockUsage) => activeMs + (resumedAt === null ? 0 : now() - resumedAt);

function endUsage(window: DesktopWindow, reason: 'closed' | 'app_quit'): void {
  const usage = usages.get(window);
  if (!usage) return;
  usages.delete(window);
  captureAnalytics('pc_clock_closed', {
    product_id: usage.productId,
    duration_sec: Math.round(activeTime(usage) / 1000),
    open_count: usages.size,
    reason,
  });
}

/** To be called before an identity goes whose clocks are about to: their end is still its own. */
export function endClockUsages(reason: 'closed' | 'app_quit'): void {
  for (const window of usages.keys()) endUsage(window, reason);
}

/** A sleeping machine shows no clocks. */
function watchSleep(): void {
  if (isWatching) return;
  isWatching = true;
  platform().power.on('suspend', () => {
    for (const usage of usages.values()) {
      usage.activeMs = activeTime(usage);
      usage.resumedAt = null;
    }
  });
  platform().power.on('resume', () => {
    for (const usage of usages.values()) usage.resumedAt ??= now();
  });
  onAnalyticsShutdown(() => endClockUsages('app_quit'));
}

/** Counts how long the clock stays on the desktop. */
export function trackClockWindowOpened(window: DesktopWindow, worldId: number): void {
  if (window.isDestroyed || usages.has(window)) return;
  watchSleep();
  usages.set(window, { productId: worldId, activeMs: 0, resumedAt: now() });
  captureAnalytics('pc_product_opened', { product_id: worldId, open_count: usages.size });
  window.on('closed', () => endUsage(window, 'closed'));
}
