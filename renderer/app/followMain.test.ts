import { afterEach, expect, it, vi } from 'vitest';
import type { DesktopBridge } from '../../shared/bridge';
import { followMain } from './followMain';

/** Follows a main process that gives this answer. */
function follow(answer: Promise<number[]>) {
  let tell: (ids: number[]) => void = () => {};
  const stopListening = vi.fn();
  const ipc = {
    invoke: () => answer,
    on: (_event: string, listener: typeof tell) => {
      tell = listener;
      return stopListening;
    },
  };
  vi.stubGlobal('desktopBridge', { ipc } as unknown as DesktopBridge);
  const taken: unknown[] = [];
  const take = (value: unknown) => taken.push(value);
  const stop = followMain('image-windows-changed', (main) => main.invoke('image-windows-list'), take, take);
  return { taken, stop, stopListening, tell };
}

const settled = () => new Promise((resolve) => setTimeout(resolve));

afterEach(() => vi.unstubAllGlobals());

it('takes the answer, then what is told', async () => {
  const { taken, tell } = follow(Promise.resolve([1]));
  await settled();
  tell([2]);
  expect(taken).toEqual([[1], [2]]);
});

it('drops an answer that is older than what was told', async () => {
  const { taken, tell } = follow(Promise.resolve([1]));
  tell([2]);
  await settled();
  expect(taken).toEqual([[2]]);
});

it.each([
  ['an answer', () => Promise.resolve([1])],
  ['a refusal', () => Promise.reject(new Error('too late'))],
])('hears nothing once stopped: %s', async (_name, answer) => {
  const { taken, stop, stopListening } = follow(answer());
  stop();
  await settled();
  expect([taken, stopListening.mock.calls.length]).toEqual([[], 1]);
});
