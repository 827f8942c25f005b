import { useEffect } from 'react';
import { useLatest } from './useLatest';

/** Waking a little late meets the new second; a little early would meet the old one again. */
const ALIGNED_TICK_MARGIN_MS = 4;
/** Timers stand still while a computer sleeps, and clocks get set: so soon after that the new time shows. */
const LONGEST_WAIT_MS = 2000;

/** Calls just after each multiple of the period on the wall clock. Null never wakes. */
export function useAlignedTick(callback: () => void, period: number | null): void {
  const latest = useLatest(callback);
  useEffect(() => {
    if (period === null) return;
    const readTurn = () => Math.floor((Date.now() - ALIGNED_TICK_MARGIN_MS) / period);
    let turn = readTurn();
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      const next = (turn + 1) * period + ALIGNED_TICK_MARGIN_MS;
      timer = setTimeout(look, Math.min(next - Date.now(), LONGEST_WAIT_MS));
    };
    const look = () => {
      const last = turn;
      turn = readTurn();
      wait();
      if (turn !== last) latest.current();
    };
    wait();
    return () => clearTimeout(timer);
  }, [period, latest]);
}
