// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { MinerOverlayState } from '../../../shared/channels';
import { localLogger } from '../../app/log/localLogger';
import { measureScene, percentile95 } from './measureScene';

/**
 * Holds only the fields this test needs, hence the cast. A refresh rate of 0 is shown as a dash on
 * the page.
 */
const state = { session: 3, scene: 'wall', primary: false, delay: 0.6, refreshRate: 0 } as MinerOverlayState;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// The first list runs from 20 down to 1, so the result must not depend on order: 19 of its 20
// values are at most 19. The second shows the rounding.
it.each([
  [Array.from({ length: 20 }, (_, index) => 20 - index), 19],
  [[7.04], 7],
  [[], null],
])('finds the value that 95 of 100 keep below', (values, expected) => {
  expect(percentile95(values)).toBe(expected);
});

it('tells every five seconds how smoothly the scene runs, while somebody sees it', () => {
  const info = vi.spyOn(localLogger, 'info').mockReturnValue();
  const metrics = measureScene(document.body, () => state, 'local', 240);
  metrics.ready(81.6);
  const move = metrics.move();
  // 250 frames of 20 ms make exactly five seconds, enough for one report.
  for (let frame = 0; frame < 250; frame += 1) {
    vi.advanceTimersByTime(20);
    // The move was made at 0 ms and is drawn by the second frame, at 40 ms, hence `pointerP95`.
    metrics.frame(frame === 1 ? move : 0);
  }
  const rates = { driver: 'local', maxFps: 240, refreshRate: 0, fps: 49.8, frameP95: 20, pointerP95: 40, readyMs: 82 };
  expect(info.mock.calls).toEqual([
    ['rest-scene', 'frame metrics', { session: 3, key: 'wall', primary: false, index: 2, ...rates }],
  ]);
  expect(document.body.textContent).toBe(
    'driver local · maxFps 240 · 屏幕 — Hz · 49.8 fps\n帧间隔 p95  20 ms\n拖动 p95  40 ms\nready  82 ms',
  );
  metrics.visibility(false);
  vi.advanceTimersByTime(10_000);
  expect(info).toHaveBeenCalledOnce();
  metrics.dispose();
  expect(document.body.textContent).toBe('');
});
