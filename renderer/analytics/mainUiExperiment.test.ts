// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../app/motion/testing/render';
import { decideMainUiTheme } from './mainUiExperiment';
import { useMainUiExperimentGate } from './useMainUiExperimentGate';

const invoke = vi.fn();

beforeEach(() => {
  // Lets the last test walk through the two-second limit without waiting.
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.stubGlobal('desktopBridge', { ipc: { invoke, sendMessage: vi.fn() } });
});
afterEach(() => {
  cleanUp();
  // A stored home counts as chosen by hand, so one left over would change the outcome of the next
  // test.
  localStorage.clear();
  vi.useRealTimers();
  vi.restoreAllMocks();
  invoke.mockReset();
});

/**
 * Gives a function, not a promise, so that it can serve as the implementation of `invoke`.
 */
const enrolled = (variant: string) => async () => ({ status: 'enrolled', variant });

// The columns after the answer are the home stored before, the outcome and the home stored
// afterwards. Only a known home that differs from the current one, with none stored before, leads
// to a reload: 'b' over null is stored, 'd' and an excluded 'b' are not.
it.each([
  ['gives another home', enrolled('b'), null, 'reload', 'b'],
  ['gives the usual home', enrolled('control'), null, 'ready', null],
  ['gives a home that nobody knows', enrolled('d'), null, 'ready', null],
  ['finds a home that somebody chose', enrolled('b'), 'c', 'ready', 'c'],
  ['leaves the user out', async () => ({ status: 'excluded', variant: 'b' }), null, 'ready', null],
  ['fails', () => Promise.reject(new Error('gone')), null, 'ready', null],
])('the experiment %s', async (_what, answer, chosen, outcome, home) => {
  if (chosen) localStorage.setItem('bq.uiVariant', chosen);
  invoke.mockImplementation(answer);
  expect(await decideMainUiTheme()).toBe(outcome);
  expect(localStorage.getItem('bq.uiVariant')).toBe(home);
  // The question is asked even if a home is stored; the main process learns of it through
  // `hasManualTheme`.
  const question = { key: 'pc_main_ui_01', hasManualTheme: chosen !== null };
  expect(invoke.mock.calls).toEqual([['analytics-experiment', 'decide', question]]);
});

it('respects a home that is chosen while the main process thinks', async () => {
  invoke.mockImplementation(async () => {
    // Stores 'c' between the two checks for a chosen home: the first finds none, the second finds
    // this one and keeps 'b' from replacing it.
    localStorage.setItem('bq.uiVariant', 'c');
    return { status: 'enrolled', variant: 'b' };
  });
  expect(await decideMainUiTheme()).toBe('ready');
  expect(localStorage.getItem('bq.uiVariant')).toBe('c');
});

it('opens the window after two seconds without a decision, and takes no late one', async () => {
  let answer = (_decision: object) => {};
  invoke.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  // Starts disabled: the gate is open at once and nothing is asked. Enabling it closes the gate
  // and sends the question.
  const { result, rerender } = renderHook(useMainUiExperimentGate, false);
  expect([result.current, invoke.mock.calls.length]).toEqual([true, 0]);
  rerender(true);
  await act(() => vi.advanceTimersByTimeAsync(1999));
  expect(result.current).toBe(false);
  // One millisecond after the 1999 above reaches the limit of 2000, and the gate opens with the
  // home as it is.
  await act(() => vi.advanceTimersByTimeAsync(1));
  expect(result.current).toBe(true);
  // The late 'b' must not be stored, or the home would change at the next start under a user who
  // has already seen another.
  await act(async () => answer({ status: 'enrolled', variant: 'b' }));
  expect(localStorage.getItem('bq.uiVariant')).toBeNull();
});
