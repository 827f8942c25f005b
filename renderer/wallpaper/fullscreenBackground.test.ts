// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../app/motion/testing/render';
import { loadPcDynamicBackgroundCatalog } from './dynamicBackgroundCatalog';
import { toneOver, useFullscreenDynamicBackground } from './fullscreenBackground';
import { loadDynamicBackgroundResource, releaseDynamicBackgroundResource } from './loadedBackground';
import { createSolidBackground } from './solidBackgrounds';

vi.mock('./dynamicBackgroundCatalog');
vi.mock('./loadedBackground');

const black = createSolidBackground('#000000', '纯黑');
const rain = { ...black, name: 'Rain', animationId: 'rain', file: { path: 'https://rain' } };

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.mocked(loadPcDynamicBackgroundCatalog).mockResolvedValue({ items: [rain], hasNextPage: false });
  vi.mocked(loadDynamicBackgroundResource).mockImplementation(async (item) => ({
    item,
    resourceType: 'script',
    source: '',
  }));
});
afterEach(() => {
  cleanUp();
  localStorage.clear();
  vi.resetAllMocks();
});

async function enter() {
  const hook = renderHook(useFullscreenDynamicBackground, true);
  await act(async () => {});
  return hook;
}
const returns = () => act(async () => void window.dispatchEvent(new Event('focus')));

it('keeps the choice for the next time, and has dark texts on a light ground', async () => {
  const { result } = await enter();
  expect(result.current.items.map(({ name }) => name)).toEqual(['纯黑', '纯白', 'Rain']);
  await act(async () => result.current.selectBackground(1));
  expect(toneOver(result.current.loaded)).toBe('ink');

  const next = await enter();
  expect([next.result.current.index, next.result.current.loaded?.item.name]).toEqual([1, '纯白']);
  await act(async () => next.result.current.clear());
  expect([(await enter()).result.current.chosen, localStorage.length]).toEqual([false, 0]);
});

it('asks again for what could not be had, and shows the last background meanwhile', async () => {
  vi.mocked(loadPcDynamicBackgroundCatalog).mockRejectedValueOnce(new Error('offline'));
  const { result } = await enter();
  expect(result.current.items).toHaveLength(2);
  await returns();
  expect(result.current.items).toHaveLength(3);

  await act(async () => result.current.selectBackground(0));
  vi.mocked(loadDynamicBackgroundResource).mockRejectedValueOnce(new Error('offline'));
  await act(async () => result.current.selectBackground(2));
  expect([result.current.index, result.current.loaded?.item.name]).toEqual([2, '纯黑']);
  await returns();
  expect(result.current.loaded?.item.name).toBe('Rain');
});

it('releases what comes too late', async () => {
  const { result } = await enter();
  let arrive = () => {};
  vi.mocked(loadDynamicBackgroundResource).mockImplementationOnce(
    (item) =>
      new Promise((resolve) => {
        arrive = () => resolve({ item, resourceType: 'video', url: 'blob:1' });
      }),
  );
  await act(async () => result.current.selectBackground(2));
  await act(async () => result.current.selectBackground(0));
  await act(async () => arrive());
  expect(releaseDynamicBackgroundResource).toHaveBeenCalledWith(expect.objectContaining({ url: 'blob:1' }));
  expect(result.current.loaded?.item.name).toBe('纯黑');
});
