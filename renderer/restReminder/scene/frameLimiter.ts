/** The frame rate that is allowed while frames are measured. */
export const pilotMaxFps = 240;

export interface FrameLimiter {
  /** Whether a frame at this time, in milliseconds, is to be drawn. */
  due(ms: number): boolean;
  reset(): void;
}

const SLACK = 0.5;

export function createFrameLimiter(fps: number): FrameLimiter {
  const interval = 1000 / fps;
  let next: number | null = null;
  return {
    due(ms) {
      if (next !== null && ms + SLACK < next) return false;
      next = (next === null || ms >= next + interval ? ms : next) + interval;
      return true;
    },
    reset() {
      next = null;
    },
  };
}
