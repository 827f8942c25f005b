// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, renderHook } from '../../app/motion/testing/render';
import { persistSecondHandMovement } from '../../codeClock/secondHandMovement';
import { useClockTick, useTickSound } from './tickSound';

/**
 * The quarter second keeps the steps clear of the ticks: passSeconds(1) leads from 30.250 to
 * 31.250 and so crosses one full second, whose tick is due at 31_004.
 */
const START = Date.UTC(2026, 4, 5, 10, 15, 30, 250);

/** When something was heard, in ms after the full minute, and which sound. */
let heard: [at: number, sound: string][];
let isRefused: boolean;

class FakeAudio {
  constructor(private readonly address: string) {}

  /**
   * Notes the sound at the moment of the call, before anything is awaited, so the time is that of
   * the tick itself.
   */
  async play(): Promise<void> {
    if (isRefused) throw new Error('a click first');
    heard.push([Date.now() % 60_000, this.address.includes('dida') ? 'dida' : 'pointer']);
  }
}

/** Of several that ask at once the first one has it. */
function fakeLocks() {
  // Held until the promise of `run` settles, as with a real lock; whoever asks meanwhile gets
  // null, as `ifAvailable` demands.
  let isTaken = false;
  return {
    async request(_name: string, _options: LockOptions, run: (lock: Lock | null) => Promise<void>) {
      if (isTaken) return run(null);
      isTaken = true;
      await run({ name: '', mode: 'exclusive' });
      isTaken = false;
    },
  };
}

const settle = () => act(async () => {});

async function passSeconds(count: number): Promise<void> {
  for (let second = 0; second < count; second++) {
    // Twice, so that a turn is over before the next one begins.
    pass(500);
    // The lock is freed in promise callbacks once the wait of 500 ms has ended, so moving the time
    // alone is not enough: the turn of 31_004 ends at 31_504, and the tick at 32_004 must find it
    // free.
    await settle();
    pass(500);
    await settle();
  }
}

beforeEach(() => {
  vi.useFakeTimers({ now: START });
  // playTickSound keeps its audio elements from one test to the next; they write to the list that
  // this variable holds by then.
  heard = [];
  isRefused = false;
  vi.stubGlobal('Audio', FakeAudio);
  // New locks for each test, since a turn still held at the end of the last one would silence the
  // next tick.
  vi.stubGlobal('navigator', { locks: fakeLocks() });
  localStorage.setItem('tick-sound-enabled', 'true');
});
afterEach(() => {
  cleanUp();
  localStorage.clear();
});

it('ticks just after each second, once for all clocks', async () => {
  for (let clock = 0; clock < 3; clock++) renderHook(useClockTick, 'code');
  await passSeconds(3);
  expect(heard).toEqual([
    [31_004, 'pointer'],
    [32_004, 'pointer'],
    [33_004, 'pointer'],
  ]);
});

it('follows what is chosen from the next second on', async () => {
  // The sound starts switched off: second 31 is silent, 32 ticks after the toggle, 33 has the
  // other sound, 34 and 35 are silent again.
  localStorage.clear();
  renderHook(useClockTick, 'code');
  const { result } = renderHook(useTickSound);
  await passSeconds(1);
  act(() => result.current.toggle());
  await passSeconds(1);
  act(() => persistSecondHandMovement('mechanical'));
  await passSeconds(1);
  act(() => result.current.toggle());
  await passSeconds(2);
  expect(heard).toEqual([
    [32_004, 'pointer'],
    [33_004, 'dida'],
  ]);
});

it.each([
  ['a calendar', 'calendar', 'true', 'quartz'],
  ['a world that leaves', null, 'true', 'quartz'],
  ['a hand that sweeps', 'code', 'true', 'digital'],
  ['a sound that is off', 'code', 'TRUE', 'quartz'],
])('never wakes for %s', (_name, clockType, enabled, movement) => {
  localStorage.setItem('tick-sound-enabled', enabled);
  localStorage.setItem('second-hand-movement', movement);
  renderHook(useClockTick, clockType);
  // In each row the kind comes out as null, and so does the period for useAlignedTick. 'TRUE' is
  // off because the setting counts only the exact text 'true'.
  expect(vi.getTimerCount()).toBe(0);
});

it('falls silent with a window that is hidden', async () => {
  const see = (state: DocumentVisibilityState) => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    act(() => void document.dispatchEvent(new Event('visibilitychange')));
  };
  renderHook(useClockTick, 'code');
  see('hidden');
  await passSeconds(2);
  see('visible');
  await passSeconds(1);
  expect(heard).toEqual([[33_004, 'pointer']]);
});

it('stays silent when it comes late, and goes on in time', async () => {
  renderHook(useClockTick, 'code');
  // The computer slept: the timer has its old rest still to wait.
  vi.setSystemTime(START + 3_600_000);
  // It is now 30.950, and the timer still has 754 ms to go. It fires at 31.704, past the first 500
  // ms of that second, so nothing is played; the next tick is in time again.
  vi.setSystemTime(Date.now() + 700);
  await passSeconds(2);
  expect(heard).toEqual([[32_004, 'pointer']]);
});

it('goes on where the engine refuses to play', async () => {
  renderHook(useClockTick, 'code');
  // The refusal is caught in play(), so the turn runs out as usual and the tick at 32_004 finds
  // the lock free.
  isRefused = true;
  await passSeconds(1);
  isRefused = false;
  await passSeconds(1);
  expect(heard).toEqual([[32_004, 'pointer']]);
});
