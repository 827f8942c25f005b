import { U } from '../js/core';
import { type ClockInstance, PLUG } from '../js/scenes/full/plugins';

export interface LiveClock {
  /** A clock that nobody sees may stand still. */
  rest(isResting: boolean): void;
}

/** One of the application's clocks at work, after `delay` milliseconds; fills `frame`. */
export function liveClock(frame: HTMLElement, id: string, mode?: string, delay = 0): LiveClock {
  let clock: ClockInstance | null = null;
  let rests = false;
  const start = async () => {
    const box = U.el('div', 'live-clock', frame);
    // It is named in Chinese, and only shown here.
    box.ariaHidden = 'true';
    clock = await PLUG.mount(id, box, mode);
    if (rests) clock?.setPaused?.(true);
  };
  void PLUG.load(id);
  setTimeout(start, delay);
  return {
    rest(isResting) {
      if (isResting === rests) return;
      rests = isResting;
      clock?.setPaused?.(rests);
    },
  };
}
