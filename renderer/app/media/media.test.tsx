// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { MediaView } from './MediaView';
import { RemoteMediaView } from './RemoteMediaView';
import { resolveDynamicBackgroundThumbnailUrl, resolveRendererResourceUrl } from './resourceUrl';

/** Downloads wait for the test's answer. */
const downloads: { request: unknown; finish: (contentType?: string) => Promise<void>; fail: () => Promise<void> }[] =
  [];
const live = new Map<string, Blob>();

beforeEach(() => {
  let count = 0;
  const invoke = (...request: unknown[]) =>
    new Promise((resolve, reject) => {
      const bytes = new Uint8Array([9, 1, 2, 9]).subarray(1, 3);
      const finish = (contentType?: string) => act(async () => resolve({ bytes, contentType: contentType ?? null }));
      downloads.push({ request, finish, fail: () => act(async () => reject(new Error('资源文件过大'))) });
    });
  vi.stubGlobal('desktopBridge', { ipc: { invoke, sendMessage: () => {} } });
  vi.spyOn(URL, 'createObjectURL').mockImplementation((blob) => {
    count += 1;
    live.set(`blob:${count}`, blob as Blob);
    return `blob:${count}`;
  });
  vi.spyOn(URL, 'revokeObjectURL').mockImplementation((address) => {
    if (!live.delete(address)) throw new Error(`${address} is not there`);
  });
});
afterEach(() => {
  cleanUp();
  downloads.length = 0;
  live.clear();
});

it('turns remote files into blobs of exactly their bytes', async () => {
  const address = resolveRendererResourceUrl('HTTPS://files.example/a.webp');
  const cover = resolveDynamicBackgroundThumbnailUrl('rain', 'https://files.example/b');
  expect(downloads.map(({ request }) => request)).toEqual([
    ['resource-download', 'HTTPS://files.example/a.webp'],
    ['dynamic-background-thumbnail-load', { id: 'rain', url: 'https://files.example/b' }],
  ]);
  await downloads[0]?.finish('image/webp');
  await downloads[1]?.finish();
  const blob = live.get((await address) ?? '');
  expect([blob?.type, [...new Uint8Array((await blob?.arrayBuffer()) ?? [])]]).toEqual(['image/webp', [1, 2]]);
  expect(live.get((await cover) ?? '')?.type).toBe('application/octet-stream');
});

it.each([
  ['', null],
  [null, null],
  ['blob:x', 'blob:x'],
  ['data:image/png,', 'data:image/png,'],
])('leaves %j alone', async (address, result) => {
  expect(await resolveRendererResourceUrl(address)).toBe(result);
  expect(downloads).toEqual([]);
});

it.each([
  [{ src: 'a', mimeType: 'Video/mp4' }, 'VIDEO'],
  [{ src: 'blob:1', name: 'clip.WEBM?x=1.png' }, 'VIDEO'],
  [{ url: 'media/clip.mov#t=1' }, 'VIDEO'],
  [{ src: 'poster.webp?clip.mp4' }, 'IMG'],
  [{ src: 'mp4' }, 'IMG'],
  [{ src: '' }, undefined],
])('draws %j as %s', (props, tag) => {
  expect(render(<MediaView {...props} />).container.firstElementChild?.tagName).toBe(tag);
});

const poster = (name: string) => <RemoteMediaView src={`https://files.example/${name}`} />;

it('shows the poster that is asked for last, whichever comes first', async () => {
  const { container, rerender } = render(poster('a'));
  const shown = () => container.querySelector('img')?.getAttribute('src');
  rerender(poster('b'));
  await downloads[1]?.finish();
  expect(shown()).toBe('blob:1');
  await downloads[0]?.finish();
  expect(shown()).toBe('blob:1');
  rerender(poster('a'));
  expect([shown(), downloads.length]).toEqual(['blob:2', 2]);
});

it('shows a local file at once, and nothing for one that can not be had', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { container, rerender } = render(<RemoteMediaView src="media/world.mp4" />);
  expect(container.firstElementChild?.tagName).toBe('VIDEO');
  expect(downloads).toEqual([]);
  rerender(poster('gone'));
  await downloads[0]?.fail();
  expect(container.childElementCount).toBe(0);
  expect(warn).toHaveBeenCalledWith('[resource]', 'home media load failed', expect.anything());
  vi.stubGlobal('desktopBridge', undefined);
  rerender(poster('alone'));
  await act(async () => {});
  expect(container.childElementCount).toBe(0);
});
