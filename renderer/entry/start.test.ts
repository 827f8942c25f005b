// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';

afterEach(() => {
  window.location.hash = '';
  vi.restoreAllMocks();
});

it.each([
  ['', 'index'],
  ['/world/7', 'index'],
  ['/my', 'index'],
  ['/image-viewer?deskPlace=1', 'clock'],
  ['/fly-reminder?mode=miner', 'overlay'],
])('gives a window on the route "%s" the %s bundle', async (route, bundle) => {
  const write = vi.spyOn(document, 'write').mockReturnValue();
  window.location.hash = route;
  vi.resetModules();
  await import('./start');
  const sources = write.mock.calls.flat().map((tag) => /(?:src|href)="([^"]+)"/.exec(tag)?.[1]);
  expect(sources).toEqual([`${bundle}.css`, 'languages/en.js', `${bundle}.js`]);
});
