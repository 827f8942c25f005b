/** Fades and grows, or slides by one window height: 1 brings the next world up from below. */
export type WorldSwapMotion = 'breathe' | { readonly slide: 1 | -1 };

/** A swap whose world never comes must not keep all later ones out. */
const LONGEST_SWAP_MS = 30_000;

let running: { motion: WorldSwapMotion | null; readonly startedAt: number } | null = null;

/** False while another swap runs. */
export function beginWorldSwap(motion: WorldSwapMotion): boolean {
  if (running && Date.now() - running.startedAt < LONGEST_SWAP_MS) return false;
  running = { motion, startedAt: Date.now() };
  return true;
}

/** The way in for the next world. */
export function takeWorldSwapMotion(): WorldSwapMotion {
  const motion = running?.motion ?? 'breathe';
  if (running) running.motion = null;
  return motion;
}

export function settleWorldSwap(): void {
  running = null;
}
