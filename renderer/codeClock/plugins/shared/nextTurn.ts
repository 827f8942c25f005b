/** Calls back with the next frame of the screen; returns what prevents it. */
export function onNextFrame(callback: FrameRequestCallback): () => void {
  const frame = requestAnimationFrame(callback);
  return () => cancelAnimationFrame(frame);
}

/** The same just after the next full second: what changes no sooner needs no frames until then. */
export function onNextSecond(callback: () => void): () => void {
  // Timers may come a little early.
  const timer = setTimeout(callback, 1008 - (Date.now() % 1000));
  return () => clearTimeout(timer);
}
