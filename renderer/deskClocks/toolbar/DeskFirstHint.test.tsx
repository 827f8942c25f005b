// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render } from '../../app/motion/testing/render';
import { type ClockBridge, connectClock } from '../testing/clockBridge';
import { DeskFirstHint } from './DeskFirstHint';

let bridge: ClockBridge;
let isPointerHere: boolean;
beforeEach(() => {
  vi.useFakeTimers();
  bridge = connectClock();
  isPointerHere = false;
  // The answer is read from the variable at each call, so a test can move the pointer away after
  // the first render.
  vi.spyOn(document.documentElement, 'matches').mockImplementation(() => isPointerHere);
});
afterEach(cleanUp);

const isShown = () => document.querySelector('.bq-desk-hint')?.getAttribute('data-shown') === 'true';

it('shows a moment after the clock, for a while', () => {
  render(<DeskFirstHint />);
  bridge.emit('desk-place-hint', Date.now() - 50);
  // The clock was shown 50 ms ago, so 150 of the 200 ms remain. The waits add up to 149, 150, 2349
  // and 2350 ms: the hint appears at 150 and goes 2200 ms later.
  const seen = [149, 1, 2199, 1].map((ms) => {
    pass(ms);
    return isShown();
  });
  expect(seen).toEqual([false, true, true, false]);
});

it('goes when the pointer comes, also before it has shown', () => {
  render(<DeskFirstHint />);
  // 50 ms falls into the delay, 1000 ms into the time the hint is up. The further 200 ms pass the
  // moment when a timer left running would still show it.
  for (const wait of [50, 1000]) {
    bridge.emit('desk-place-hint', Date.now());
    pass(wait);
    act(() => void window.dispatchEvent(new MouseEvent('mousemove')));
    pass(200);
    expect(isShown()).toBe(false);
  }
});

it('is not asked for while the pointer would end it at once', () => {
  isPointerHere = true;
  render(<DeskFirstHint />);
  expect(bridge.heard()).toEqual([]);
  isPointerHere = false;
  document.documentElement.dispatchEvent(new MouseEvent('mouseleave'));
  expect(bridge.heard()).toEqual([['desk-place-hint']]);
});
