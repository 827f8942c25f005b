// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { cachedPoster, preparePoster, resolvePoster, within } from './posterCache';
import { RemoteMediaView } from './RemoteMediaView';

const download = vi.fn();
const file = { bytes: new TextEncoder().encode('picture'), contentType: 'image/webp' };
const SHOWN = 'data:image/webp;base64,cGljdHVyZQ==';
let poster = '';

beforeEach(({ task }) => {
  vi.useFakeTimers();
  // The cache lives as long as the window: every test has a poster of its own.
  poster = `https://files.example/${encodeURIComponent(task.name)}.webp`;
  download.mockReset().mockResolvedValue(file);
  vi.stubGlobal('desktopBridge', { ipc: { invoke: (_channel: string, address: string) => download(address) } });
  vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:poster');
  vi.spyOn(console, 'warn').mockReturnValue();
});
afterEach(cleanUp);

const shown = (container: HTMLElement) => container.querySelector('img')?.getAttribute('src');
const happens = (event: string) => act(async () => void window.dispatchEvent(new Event(event)));

it('downloads a poster once for all who show it, also later', async () => {
  const views = [render(<RemoteMediaView src={poster} />), render(<RemoteMediaView src={poster} />)];
  expect(views.map(({ container }) => shown(container))).toEqual([undefined, undefined]);
  await act(() => resolvePoster(poster));
  expect(views.map(({ container }) => shown(container))).toEqual([SHOWN, SHOWN]);
  cleanUp();
  expect(shown(render(<RemoteMediaView src={poster} />).container)).toBe(SHOWN);
  expect(download).toHaveBeenCalledTimes(1);
});

it.each([
  ['could not be had', () => Promise.reject(new Error('offline'))],
  ['came as a proxy’s page', async () => ({ bytes: new Uint8Array(9), contentType: 'text/html; charset=utf-8' })],
])('leaves a poster alone that %s, for half a minute', async (_how, fail) => {
  download.mockImplementationOnce(fail);
  expect(await Promise.all([resolvePoster(poster), resolvePoster(poster)])).toEqual([null, null]);
  vi.advanceTimersByTime(29_999);
  expect([await resolvePoster(poster), download.mock.calls.length]).toEqual([null, 1]);
  vi.advanceTimersByTime(1);
  expect([await resolvePoster(poster), download.mock.calls.length]).toEqual([SHOWN, 2]);
});

it('gets a poster in view as soon as the network is back, or half a minute later', async () => {
  download.mockRejectedValue(new Error('offline'));
  const { container } = render(<RemoteMediaView src={poster} />);
  await happens('online');
  await act(() => vi.advanceTimersByTimeAsync(30_000));
  expect([shown(container), download.mock.calls.length]).toEqual([undefined, 3]);
  download.mockResolvedValue(file);
  await act(() => vi.advanceTimersByTimeAsync(30_000));
  expect(shown(container)).toBe(SHOWN);
  await happens('online');
  expect(download).toHaveBeenCalledTimes(4);
});

it('lets the posters go that nobody has shown for long, never one in view', async () => {
  const revoke = vi.spyOn(URL, 'revokeObjectURL').mockReturnValue();
  const large = { bytes: new Uint8Array(9 * 2 ** 20), contentType: null };
  download.mockResolvedValue(large);
  const [first, ...others] = [1, 2, 3, 4, 5].map((number) => `${poster}?${number}`);
  const { unmount } = render(<RemoteMediaView src={first} />);
  for (const address of [first, ...others]) await act(() => resolvePoster(address));
  expect([first, ...others].map((address) => cachedPoster(address) !== null)).toEqual([true, false, true, true, true]);
  await resolvePoster(others[1]);
  unmount();
  expect(others.map((address) => cachedPoster(address) !== null)).toEqual([false, true, true, true]);
  expect(cachedPoster(first)).toBeNull();
  expect(revoke).toHaveBeenCalled();
});

it('prepares only what can be decoded, and keeps its address', async () => {
  const decode = vi.fn(() => Promise.reject(new Error('broken')));
  vi.stubGlobal(
    'Image',
    class {
      decode = decode;
    },
  );
  expect([await preparePoster(poster), cachedPoster(poster)]).toEqual([null, SHOWN]);
  decode.mockResolvedValue(undefined as never);
  expect([await preparePoster(poster), await preparePoster('')]).toEqual([SHOWN, null]);
  vi.unstubAllGlobals();
});

it.each([
  { job: 'that takes long', after: 500, fails: false, settles: 260 },
  { job: 'that is quick', after: 100, fails: false, settles: 100 },
  { job: 'that fails', after: 100, fails: true, settles: 100 },
])('waits for a job $job no longer than it may', async ({ after, fails, settles }) => {
  const start = Date.now();
  const job = new Promise<void>((resolve, reject) => setTimeout(fails ? reject : resolve, after));
  const end = within(job, 260).then(
    () => ({ at: Date.now() - start, fails: false }),
    () => ({ at: Date.now() - start, fails: true }),
  );
  await vi.advanceTimersByTimeAsync(600);
  expect(await end).toEqual({ at: settles, fails });
});
