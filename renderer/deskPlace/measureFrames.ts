/*
 * Counts animation-frame callbacks from the moment of the call, notes the longest gap between two
 * and how many exceed 33 ms, and sums it all up on finish.
 */
import type { FrameStats } from '../../shared/channels';

const SLOW_MS = 33;

const rounded = (value: number): number => Math.round(value * 10) / 10;

/** Counts the page's frames until it is told to stop. */
export function measureFrames(): { readonly finish: () => FrameStats; readonly cancel: () => void } {
  const start = performance.now();
  let last: number | null = null;
  let maxGapMs = 0;
  let slowFrames = 0;
  let count = 0;

  const draw = (now: number) => {
    // The first callback has no predecessor, so its gap is 0 and never counts as slow.
    const gap = last === null ? 0 : now - last;
    last = now;
    count += 1;
    maxGapMs = Math.max(maxGapMs, gap);
    if (gap > SLOW_MS) slowFrames += 1;
    frame = requestAnimationFrame(draw);
  };
  let frame = requestAnimationFrame(draw);
  const cancel = () => cancelAnimationFrame(frame);

  return {
    cancel,
    finish() {
      cancel();
      const elapsed = performance.now() - start;
      // 30 callbacks in 500 ms make 60; no elapsed time gives 0 instead of a division by zero.
      const fps = elapsed > 0 ? (count * 1000) / elapsed : 0;
      return { fps: rounded(fps), maxGapMs: rounded(maxGapMs), slowFrames, count };
    },
  };
}
