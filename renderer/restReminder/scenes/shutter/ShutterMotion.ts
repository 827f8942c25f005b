import { clamp, smooth } from '../easing';
import type { ShutterConcept, ShutterMode, ShutterState } from './shutter';

export const FLOOR = 119;
/** Rows of a slat, and so of a tooth of the drum. */
export const TOOTH = 6;
/** The kick's share of a fast uncover. */
export const KICK = 1 / 7;

type Motion = Partial<ShutterState> & { readonly mode: ShutterMode };

/** The shutter rests on each tooth for a moment before it eases on to the next. */
function clicked(teeth: number): number {
  const passed = Math.floor(teeth);
  return passed + smooth((teeth - passed - 0.12) / 0.88);
}

/** Where the shutter, its box and the lift are, and what the miner does to them. */
export const ShutterMotion = {
  clamp,
  smooth,

  cover(progress: number): Motion {
    const box = smooth(progress / 0.045);
    if (progress < 0.16) return { mode: 'walk', bottom: 8 * box, lift: FLOOR, contact: false, box };
    if (progress < 0.23) {
      const lift = FLOOR - 104 * smooth((progress - 0.16) / 0.07);
      return { mode: 'lift', bottom: 8 * box, lift, contact: false, box };
    }
    if (progress < 0.93) {
      const bottom = 8 + TOOTH * clicked((112 * clamp((progress - 0.23) / 0.7)) / TOOTH);
      const lift = Math.min(FLOOR, bottom + 7);
      return { mode: bottom < 112 ? 'hang' : 'latch', bottom, lift, contact: true, lock: false, box };
    }
    return { mode: 'latch', bottom: 120, lift: FLOOR, contact: true, lock: progress >= 0.975, box };
  },

  rest: (): Motion => ({ mode: 'rest', bottom: 120, lift: FLOOR, contact: false, lock: true, box: 1 }),

  uncover(progress: number): Motion {
    const shut = { bottom: 120, lift: FLOOR, contact: false, lock: true, box: 1 };
    if (progress < 0.24) return { ...shut, mode: 'alarm' };
    if (progress < 0.34) return { ...shut, mode: 'unlock' };
    if (progress < 0.38) return { ...shut, mode: 'unlock', contact: true, lock: false };
    const bottom = 120 * (1 - clamp((progress - 0.38) / 0.52) ** 2);
    const box = 1 - smooth((progress - 0.9) / 0.1);
    return { ...shut, mode: 'push', bottom, contact: progress < 0.54, lock: false, box };
  },

  /** Everything springs back from where it was. */
  fastUncover({ from, boxFrom, fastLift, fastContact }: ShutterState, progress: number): Motion {
    const sprung = smooth((progress - KICK) / (1 - KICK));
    return {
      mode: 'kick',
      bottom: from * (1 - sprung),
      lift: fastLift + (FLOOR - fastLift) * smooth(progress),
      contact: fastContact && progress < 0.08,
      lock: from > 115 && progress < KICK,
      box: boxFrom * (1 - sprung),
    };
  },

  /** The lift's tread is the only thing to stand on but the floor. */
  support: ({ state }: ShutterConcept, x: number, feetY: number): number =>
    Math.abs(x - 96) <= 10 && feetY <= state.lift + 0.01 ? state.lift : FLOOR,
};
