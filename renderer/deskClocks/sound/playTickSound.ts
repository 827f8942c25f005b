import { localLogger } from '../../app/log/localLogger';
import { wait } from '../../app/motion/wait';
import dida from './dida.wav';
import pointer from './pointer.wav';

const ADDRESSES = { pointer, dida };

export type TickSoundKind = keyof typeof ADDRESSES;

/** Of all windows the first to come ticks. The others come within this time. */
export const TICK_TURN_MS = 500;

const sounds: Partial<Record<TickSoundKind, HTMLAudioElement>> = {};

export function preloadTickSound(kind: TickSoundKind): HTMLAudioElement {
  const sound = sounds[kind] ?? new Audio(ADDRESSES[kind]);
  sound.preload = 'auto';
  sounds[kind] = sound;
  return sound;
}

function play(kind: TickSoundKind): void {
  const sound = preloadTickSound(kind);
  sound.currentTime = 0;
  // The engine may want a click first; until then the clock is silent.
  sound.play().catch(() => {});
}

async function playInTurn(kind: TickSoundKind): Promise<void> {
  if (!navigator.locks) return play(kind);
  await navigator.locks.request('brisquel-tick-sound', { ifAvailable: true }, async (turn) => {
    if (!turn) return;
    play(kind);
    await wait(TICK_TURN_MS);
  });
}

export function playTickSound(kind: TickSoundKind): void {
  playInTurn(kind).catch((error) => localLogger.warn('clock', 'no tick', { error: String(error) }));
}
