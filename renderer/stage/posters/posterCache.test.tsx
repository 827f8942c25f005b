// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { cachedPoster, preparePoster, resolvePoster, within } from './posterCache';
import { StagePoster } from './StagePoster';

const download = vi.fn();
let poster = '';

beforeEach(({ task }) => {
  vi.useFakeTimers();
  // The cache lives as long as the window: every test has a poster of its own.
  poster = `https://files.example/${encodeURIComponent(task.name)}.webp`;
  download.mockReset().mockResolvedValue({ bytes: new Uint8Array(), contentType: 'image/webp' });
  vi.stubGlobal('desktopBridge', { ipc: { invoke: (_channel: string, address: string) => download(address) } });
  vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:poster');
});
afterEach(cleanUp);

const worldWith = (posterUrl: string | null) => ({ media: { posterUrl, fit: { scale: 1, aspect: 1, offsetY: 0 } } });
const shown = (container: HTMLElement) => container.querySelector('img')?.getAttribute('src');

it('downloads a poster once for all who show it', async () => {
  const views = [render(<StagePoster world={worldWith(poster)} />), render(<StagePoster world={worldWith(poster)} />)];
  expect(views.map(({ container }) => shown(container))).toEqual([undefined, undefined]);
  await act(() => resolvePoster(poster));
  expect(views.map(({ container }) => shown(container))).toEqual(['blob:poster', 'blob:poster']);
  expect(shown(render(<StagePoster world={worldWith(poster)} />).container)).toBe('blob:poster');
  expect(download).toHaveBeenCalledTimes(1);
});

it('leaves a failed poster alone for half a minute', async () => {
  download.mockRejectedValueOnce(new Error('offline'));
  expect(await Promise.all([resolvePoster(poster), resolvePoster(poster)])).toEqual([null, null]);
  vi.advanceTimersByTime(29_999);
  expect([await resolvePoster(poster), download.mock.calls.length]).toEqual([null, 1]);
  vi.advanceTimersByTime(1);
  expect([await resolvePoster(poster), download.mock.calls.length]).toEqual(['blob:poster', 2]);
});

it('shows no picture of another world', async () => {
  const { container, rerender } = render(<StagePoster world={worldWith(poster)} />);
  await act(() => resolvePoster(poster));
  rerender(<StagePoster world={worldWith(`${poster}?other`)} />);
  expect(shown(container)).toBeUndefined();
  rerender(<StagePoster world={worldWith(poster)} />);
  expect(shown(container)).toBe('blob:poster');
  rerender(<StagePoster world={worldWith(null)} />);
  expect(shown(container)).toBeUndefined();
});

it('prepares only what can be decoded, and keeps its address', async () => {
  const decode = vi.fn(() => Promise.reject(new Error('broken')));
  vi.stubGlobal(
    'Image',
    class {
      decode = decode;
    },
  );
  expect([await preparePoster(poster), cachedPoster(poster)]).toEqual([null, 'blob:poster']);
  decode.mockResolvedValue(undefined as never);
  expect([await preparePoster(poster), await preparePoster('')]).toEqual(['blob:poster', null]);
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
