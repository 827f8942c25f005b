// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toWorldCard } from '../app/api/worldCard';
import { cleanUp, pass, render, setReducedMotion } from '../app/motion/testing/render';
import { DeskTrialPage } from './DeskTrialPage';

/**
 * Length in seconds of a clip that fades on every run; SHORT is for one that stays clear until its
 * last.
 */
const LENGTH = 10;
const SHORT = 4;
const media = { trial: { 540: { webm: '540.webm' } } };
/**
 * The session number doubles as the world's id, so another number means another trial and another
 * world.
 */
const trial = (session: number, world: object = { media }) => ({
  session,
  world: toWorldCard({ id: session, title: 'Owl', ...world }),
});

let first: unknown;
let announce: (next: unknown) => void;
const play = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  setReducedMotion(false);
  first = trial(1);
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(play);
  play.mockReset().mockResolvedValue(undefined);
  vi.stubGlobal('desktopBridge', {
    ipc: {
      // Reads the variable at the time of the call, so a test can change the first trial before it
      // renders.
      invoke: async () => first,
      sendMessage() {},
      on: (channel: string, listener: typeof announce) => {
        // Only the listener for new trials is kept; the page may listen to other channels as well.
        if (channel === 'trial-data') announce = listener;
        return () => {};
      },
    },
  });
});
afterEach(cleanUp);

const clip = () => document.querySelector('video') as HTMLVideoElement;
const fire = (event: string) => act(() => void clip().dispatchEvent(new Event(event)));
const offer = () => document.querySelector<HTMLElement>('.bq-trial-offer');
const isReady = () => document.querySelector('.bq-trial.is-ready') !== null;

/**
 * No real clip plays here, so length and position are set by hand and the event is sent as a
 * player would. The property must be configurable, or a second call could not define it again.
 */
function runTo(seconds: number, length = LENGTH): void {
  Object.defineProperty(clip(), 'duration', { configurable: true, value: length });
  clip().currentTime = seconds;
  fire('timeupdate');
}

it('offers a sign-in while the clip fades out, plays it again, and begins anew with another world', async () => {
  await act(async () => void render(<DeskTrialPage />));
  expect(isReady()).toBe(false);
  fire('loadeddata');
  expect(isReady()).toBe(true);

  const seen = (seconds: number) => {
    runTo(seconds);
    return [offer()?.style.opacity, offer()?.querySelector('button')?.disabled];
  };
  // The offer's opacity is twice the fade, at most 1. So '0.5' at 7.75 s stands for a fade of
  // 0.25, and '1' at 8.5 s for a fade of 0.5. The button works as soon as there is any fade.
  expect([seen(7), seen(7.75), seen(8.5)]).toEqual([
    ['0', true],
    ['0.5', false],
    ['1', false],
  ]);

  fire('ended');
  // The clip rests for 150 ms on its end before it plays again from 0.
  pass(149);
  expect(play).not.toHaveBeenCalled();
  pass(1);
  expect([play.mock.calls.length, clip().currentTime]).toEqual([1, 0]);
  // The new run starts faded and clears within its first second, taking the offer along.
  expect([seen(0.75), seen(1)]).toEqual([
    ['0.5', false],
    ['0', true],
  ]);

  runTo(9);
  // A new session mounts the world afresh, so neither the fade at 9 s nor the ready state may
  // carry over.
  act(() => announce(trial(2)));
  expect([isReady(), offer()?.style.opacity]).toEqual([false, '0']);
});

it('shows a short clip clearly until its last run', async () => {
  await act(async () => void render(<DeskTrialPage />));
  const lookAtEnd = () => {
    runTo(SHORT, SHORT);
    const seen = offer()?.style.opacity;
    fire('ended');
    return seen;
  };
  // Two ends pass without an offer and restart the clip at once, hence 2 plays; the end of the
  // third run shows it.
  expect([lookAtEnd(), lookAtEnd(), play.mock.calls.length, lookAtEnd()]).toEqual(['0', '0', 2, '1']);
  pass(150);
  runTo(1, SHORT);
  // The count of runs starts over after the third, so the next end is clear again.
  expect(lookAtEnd()).toBe('0');
});

it('takes the offer away when the clip can not play again', async () => {
  play.mockRejectedValue(new Error('no'));
  await act(async () => void render(<DeskTrialPage />));
  runTo(LENGTH);
  fire('ended');
  // The timers are advanced asynchronously, so that the refused play can reject and its handler
  // run before the check.
  await act(() => vi.advanceTimersByTimeAsync(150));
  expect(offer()?.style.opacity).toBe('0');
});

it('can be seen, and closed, without any picture', async () => {
  first = trial(1, {});
  await act(async () => void render(<DeskTrialPage />));
  // No media means no event from a picture, so the longest wait alone makes the box ready.
  pass(1500);
  expect(isReady()).toBe(true);
});
