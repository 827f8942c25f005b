// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../app/motion/testing/render';
import { DynamicBackgroundThumbnail } from './DynamicBackgroundThumbnail';

/** Covers on their way, by their address. */
let asked: Map<string, { readonly arrive: () => Promise<void>; readonly fail: () => Promise<void> }>;
const revoke = vi.fn();
const invoke = vi.fn(
  (_channel: string, { url }: { readonly url: string }) =>
    new Promise((resolve, reject) => {
      asked.set(url, {
        arrive: () => act(async () => resolve({ bytes: new Uint8Array(1), contentType: 'image/webp' })),
        fail: () => act(async () => reject(new Error('gone'))),
      });
    }),
);

beforeEach(() => {
  asked = new Map();
  let count = 0;
  vi.spyOn(URL, 'createObjectURL').mockImplementation(() => `blob:${++count}`);
  vi.spyOn(URL, 'revokeObjectURL').mockImplementation(revoke);
  vi.stubGlobal('desktopBridge', { ipc: { invoke } });
});
afterEach(() => {
  cleanUp();
  revoke.mockReset();
});

const shown = () => [...document.querySelectorAll('img')].map(({ src }) => src);
const cover = (name: string) => <DynamicBackgroundThumbnail animationId={name} src={`https://files.invalid/${name}`} />;

it('shows no cover but its own, and leaves none behind', async () => {
  const { rerender, unmount } = render(cover('a'));
  rerender(cover('b'));
  await asked.get('https://files.invalid/a')?.arrive();
  expect([shown(), revoke.mock.calls]).toEqual([[], [['blob:1']]]);
  await asked.get('https://files.invalid/b')?.arrive();
  expect(shown()).toEqual(['blob:2']);
  // The preview opens with the picture of its card.
  const preview = render(cover('b'));
  expect([shown(), asked.size]).toEqual([['blob:2', 'blob:2'], 2]);
  unmount();
  expect(revoke).toHaveBeenCalledTimes(1);
  preview.unmount();
  expect(revoke).toHaveBeenLastCalledWith('blob:2');
});

it('shows a local picture as it is, and a mark in place of one that is missing', async () => {
  const { rerender } = render(<DynamicBackgroundThumbnail animationId="a" src="data:,a" />);
  await act(async () => {});
  expect(shown()).toEqual(['data:,a']);
  act(() => void document.querySelector('img')?.dispatchEvent(new Event('error')));
  expect(shown()).toEqual([]);
  rerender(cover('c'));
  await asked.get('https://files.invalid/c')?.fail();
  expect([shown(), document.querySelectorAll('svg').length, revoke.mock.calls]).toEqual([[], 1, []]);
  // It is asked for again once there is hope, and once at a time.
  invoke.mockClear();
  for (const hope of ['online', 'focus', 'focus']) act(() => void window.dispatchEvent(new Event(hope)));
  expect(invoke).toHaveBeenCalledTimes(1);
  await asked.get('https://files.invalid/c')?.arrive();
  expect(shown()).toEqual(['blob:1']);
});
