/*
 * Counts the frames of a scene, the gaps between them and the lag of the pointer, and while
 * visible puts the figures in the local log and in a readout on the page every five seconds. The
 * host feeds it: move() hands out an id and notes the time, and a later frame() turns the moves it
 * shows into latencies. The counters share one closure and start afresh after each report and each
 * change of visibility. The interval runs until dispose(), so whoever starts a measurement has to
 * end it.
 */
import type { MinerOverlayState } from '../../../shared/channels';
import { localLogger } from '../../app/log/localLogger';

/** For developers: how smoothly a scene runs. */
export interface SceneMetrics {
  visibility(isVisible: boolean): void;
  ready(ms: number): void;
  /** Numbers a move of the pointer. */
  move(): number;
  /** A frame that shows the moves up to this one, or all. */
  frame(moveId?: number): void;
  dispose(): void;
}

const SPAN_MS = 5000;
const tenths = (value: number): number => Math.round(value * 10) / 10;

/** Null for an empty list. */
export function percentile95(values: readonly number[]): number | null {
  // Nearest rank: of 20 values it takes index ceil(19) - 1 = 18, the second largest, and of one
  // value index 0. An empty list asks for index -1, which is undefined. Sorting a copy leaves the
  // caller's list as it was.
  const value = [...values].sort((a, b) => a - b)[Math.ceil(0.95 * values.length) - 1];
  return value === undefined ? null : tenths(value);
}

export function measureScene(
  container: Element,
  latestState: () => MinerOverlayState,
  driver: string,
  maxFps: number,
): SceneMetrics {
  const readout = document.createElement('div');
  readout.className = 'miner-metrics';
  readout.ariaHidden = 'true';
  container.append(readout);

  // The moves no frame has shown yet, by id, with the time of each.
  const moves = new Map<number, number>();
  let lastMove = 0;
  let readyMs: number | null = null;
  let isVisible = true;
  let start = 0;
  let lastFrame: number | null = null;
  let frames = 0;
  let intervals: number[] = [];
  let latencies: number[] = [];

  function restart(): void {
    start = performance.now();
    frames = 0;
    intervals = [];
    latencies = [];
  }

  function firstLine(): string {
    const { refreshRate } = latestState();
    const rate = Number.isFinite(refreshRate) && refreshRate > 0 ? refreshRate : '—';
    return `driver ${driver} · maxFps ${maxFps} · 屏幕 ${rate} Hz`;
  }

  function report(): void {
    if (!isVisible) return;
    const { session, scene, primary, delay, refreshRate } = latestState();
    // Divides by the time that really passed, since a timer may fire late: 300 frames in 5100 ms
    // are 58.8 fps.
    const fps = tenths((frames * 1000) / (performance.now() - start));
    const frameP95 = percentile95(intervals);
    const pointerP95 = percentile95(latencies);
    const index = Math.round(delay / 0.3);
    const rates = { driver, maxFps, refreshRate, fps, frameP95, pointerP95, readyMs };
    localLogger.info('rest-scene', 'frame metrics', { session, key: scene, primary, index, ...rates });
    readout.textContent = [
      `${firstLine()} · ${fps} fps`,
      `帧间隔 p95  ${frameP95 ?? '—'} ms`,
      `拖动 p95  ${pointerP95 ?? '—'} ms`,
      `ready  ${readyMs ?? '—'} ms`,
    ].join('\n');
    restart();
  }

  restart();
  readout.textContent = firstLine();
  const timer = window.setInterval(report, SPAN_MS);
  return {
    visibility(visible) {
      isVisible = visible;
      // Otherwise the time spent hidden would count as one huge interval, and moves made before it
      // as huge latencies.
      lastFrame = null;
      moves.clear();
      restart();
    },
    ready(ms) {
      readyMs = Math.round(ms);
      readout.textContent = `${firstLine()} · ready ${readyMs} ms`;
    },
    move() {
      lastMove += 1;
      moves.set(lastMove, performance.now());
      return lastMove;
    },
    frame(moveId = lastMove) {
      if (!isVisible) return;
      const now = performance.now();
      frames += 1;
      if (lastFrame !== null) intervals.push(now - lastFrame);
      lastFrame = now;
      for (const [id, at] of moves) {
        // With moves 4, 5 and 6 waiting, frame(5) settles 4 and 5, and 6 waits for a later frame.
        if (id > moveId) continue;
        latencies.push(now - at);
        moves.delete(id);
      }
    },
    dispose() {
      window.clearInterval(timer);
      readout.remove();
    },
  };
}
