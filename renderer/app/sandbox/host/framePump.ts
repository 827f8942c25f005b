/** The frames, timers and clock of the web engine. */
export interface FrameEngine {
  requestFrame(callback: (time: number) => void): number;
  cancelFrame(handle: number): void;
  setTimer(callback: () => void, delay: number): number;
  clearTimer(handle: number): void;
  now(): number;
  /** Milliseconds since 1970: what plugins show, and the only clock that all processes share. */
  date(): number;
}

/** Stands in for the page's animation frames and holds them to the lower of two rates; a rate of 0 sets no cap. */
export interface FramePump {
  request(callback: FrameRequestCallback): number;
  cancel(handle: number): void;
  /** The engine's next frame, past all rates. */
  requestUnpaced(callback: () => void): void;
  setRequestedRate(fps: number): void;
  /** The next frame is due at once, whatever has held it. */
  restart(): void;
  /** No frame comes until it is let go, and then the next one follows the last as if no time had passed. */
  hold(held: boolean): void;
  setPluginRate(fps: number): void;
}

/** An engine frame this many milliseconds before the deadline still counts, since the next one would come too late. */
const SLACK = 4;
/** Timers know whole milliseconds only. */
const TIMER_STEP = 1;
const EARLINESS = SLACK + TIMER_STEP;
/** Shorter ones last so few display frames that one more or less would show. */
const SHORTEST_SHARED_INTERVAL = 40;

export function createFramePump(engine: FrameEngine, onError: (error: unknown) => void): FramePump {
  const waiting = new Map<number, FrameRequestCallback>();
  let lastHandle = 0;
  let requestedRate = 0;
  let pluginRate = 0;
  let interval = 0;
  let lastDispatch = Number.NEGATIVE_INFINITY;
  let lastBatchEnd = Number.NEGATIVE_INFINITY;
  let frame: number | null = null;
  let timer: number | null = null;
  let isRunning = false;
  let heldSince: number | null = null;
  /** So long it was held. */
  let heldTime = 0;

  function schedule(): void {
    if (waiting.size === 0 || frame !== null || timer !== null || isRunning || heldSince !== null) return;
    frame = engine.requestFrame(onFrame);
  }

  function sleep(): void {
    const wake = () => {
      timer = null;
      schedule();
    };
    timer = engine.setTimer(wake, Math.max(0, lastDispatch + interval - SLACK - engine.now()));
  }

  function onFrame(time: number): void {
    frame = null;
    if (waiting.size === 0) return;
    const deadline = lastDispatch + interval;
    // Sandboxed frames that share a process get each display frame once per frame, always with the same time.
    if (time === lastDispatch) schedule();
    else if (interval === 0 || time + SLACK >= deadline) runBatch(time, inStep(time));
    // An engine that has rested begins with the display frame that it has missed: waiting for another would cost two.
    else if (engine.now() + EARLINESS >= deadline) runBatch(time, inStep(deadline));
    else sleep();
  }

  /**
   * All clocks of one rate draw at the same moments, so that the display wakes up once for all of them:
   * as soon as a second and its parts have begun, and never just before, when the old second would stay.
   */
  function inStep(moment: number): number {
    if (interval < SHORTEST_SHARED_INTERVAL) return moment;
    // Read anew, since sleep and corrections move the two clocks against each other.
    const origin = engine.date() - engine.now();
    return Math.floor((origin + moment) / interval) * interval + EARLINESS - origin;
  }

  /** `due`: from here the next interval counts. */
  function runBatch(time: number, due: number): void {
    const startInterval = interval;
    // Animation time advances by whole intervals, also after a late frame.
    const stamp = interval > 0 ? Math.max(time, lastBatchEnd + interval + 0.01) : time;
    lastDispatch = due;
    isRunning = true;
    for (const handle of [...waiting.keys()]) {
      const callback = waiting.get(handle);
      if (!callback) continue;
      waiting.delete(handle);
      try {
        callback(stamp - heldTime);
      } catch (error) {
        onError(error);
      }
    }
    lastBatchEnd = engine.now();
    isRunning = false;
    if (waiting.size > 0 && interval > 0 && interval === startInterval) sleep();
    else schedule();
  }

  function rest(): void {
    if (timer !== null) engine.clearTimer(timer);
    if (frame !== null) engine.cancelFrame(frame);
    timer = null;
    frame = null;
  }

  function applyRate(): void {
    const rates = [requestedRate, pluginRate].filter((rate) => rate > 0);
    const next = rates.length > 0 ? 1000 / Math.min(...rates) : 0;
    if (next === interval) return;
    interval = next;
    rest();
    schedule();
  }

  return {
    request(callback) {
      lastHandle += 1;
      waiting.set(lastHandle, callback);
      schedule();
      return lastHandle;
    },
    cancel(handle) {
      waiting.delete(handle);
    },
    requestUnpaced: engine.requestFrame,
    restart() {
      lastDispatch = Number.NEGATIVE_INFINITY;
      heldSince = null;
      heldTime = 0;
      rest();
      schedule();
    },
    hold(held) {
      if (held === (heldSince !== null)) return;
      if (heldSince !== null) heldTime += engine.now() - heldSince;
      heldSince = held ? engine.now() : null;
      rest();
      schedule();
    },
    setRequestedRate(fps) {
      requestedRate = fps;
      applyRate();
    },
    setPluginRate(fps) {
      pluginRate = fps;
      applyRate();
    },
  };
}
