import { createFramePump, type FramePump } from './framePump';

/** Puts a pump in the place of the page's own animation frames, so that whatever runs there keeps to its rates. */
export function pacePage(onError: (error: unknown) => void): FramePump {
  const engine = {
    requestFrame: window.requestAnimationFrame.bind(window),
    cancelFrame: window.cancelAnimationFrame.bind(window),
    setTimer: window.setTimeout.bind(window),
    clearTimer: window.clearTimeout.bind(window),
    now: performance.now.bind(performance),
    date: Date.now,
  };
  const pump = createFramePump(engine, onError);
  Object.assign(window, { requestAnimationFrame: pump.request, cancelAnimationFrame: pump.cancel });
  return pump;
}
