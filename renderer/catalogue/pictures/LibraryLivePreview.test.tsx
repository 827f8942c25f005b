// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { WorldItem } from '../../app/api/worldCard';
import { cleanUp, render } from '../../app/motion/testing/render';
import type { EmojiItem } from '../../codeClock/EmojiItem';
import { LibraryLivePreview } from './LibraryLivePreview';

/** What the world's bundle holds, once it is there, and the preview's report of its clock. */
let bundle: readonly Partial<EmojiItem>[] | null;
/**
 * Set whenever the mocked preview is drawn, so it can be called only after a canvas has been
 * shown.
 */
let report: (isReady: boolean) => void;

// Without a path there is no bundle, whatever the test holds ready; with one, null stands for a
// bundle that hasn't arrived.
vi.mock('../../codeClock/useBundleEmojiGroup', () => ({
  useBundleEmojiGroup: (_id: number, path: string | null) => ({ bundleEmojiGroup: path ? bundle : null }),
}));
vi.mock('../../codeClock/CodeClockPreview', () => ({
  CodeClockPreview: ({ onReadyChange }: { readonly onReadyChange: typeof report }) => {
    report = onReadyChange;
    return <canvas />;
  },
}));

const codeClock = { fileUrl: 'blob:clock' };
const trial = { 540: { webm: '540.webm' } };

// A decoration with code, the one bundle here that runs live. The cases below change what keeps it
// from doing so.
beforeEach(() => {
  bundle = [{ clockType: 'decor', codeClock }];
});
afterEach(cleanUp);

const shown = () => [...document.querySelectorAll('img, video, canvas')].map(({ tagName }) => tagName);
const show = (world: Partial<WorldItem>, bundlePath: string | null = 'worlds/7.zip') =>
  render(
    <LibraryLivePreview
      card={{ id: 7, media: { posterUrl: 'poster.webp', trial }, ...world }}
      bundlePath={bundlePath}
    />,
  );

// The third value replaces the bundle: undefined keeps the one from beforeEach, while null is a
// value of its own and means that it is still on its way.
it.each([
  ['a clock', { clockType: 'code' }, undefined, 'worlds/7.zip'],
  ['a decoration without a bundle', { clockType: 'decor' }, undefined, null],
  ['a bundle still on its way', { clockType: 'decor' }, null, 'worlds/7.zip'],
  ['a bundle without code', { clockType: 'decor' }, [{ clockType: 'decor' }], 'worlds/7.zip'],
  ['a bundle of another kind', { clockType: 'calendar' }, undefined, 'worlds/7.zip'],
])('plays the clip of %s', (_name, world, held, path) => {
  if (held !== undefined) bundle = held;
  show(world, path);
  expect(shown()).toEqual(['VIDEO']);
  const video = document.querySelector('video');
  expect([video?.dataset.deskClip, video?.getAttribute('poster')]).toEqual(['540.webm', 'poster.webp']);
  // A clip that can't be played gives way to a still picture instead of leaving an empty video.
  act(() => void video?.dispatchEvent(new Event('error')));
  expect(shown()).toEqual(['IMG']);
});

it('runs a decoration over its poster, and brings the poster back when it stops', () => {
  show({ clockType: 'decor' });
  const source = () => document.querySelector<HTMLElement>('.bq-live-preview')?.dataset.deskLive;
  // The canvas is there from the start, under a poster that covers the time until the clock
  // reports itself ready.
  expect([shown(), source()]).toEqual([['IMG', 'CANVAS'], undefined]);
  act(() => report(true));
  // The live marker carries the address of the trial clip although no video is drawn; it appears
  // and goes with the clock's report.
  expect([shown(), source()]).toEqual([['CANVAS'], '540.webm']);
  // Being ready isn't final: the canvas stays mounted, so a later report could take the poster
  // away again.
  act(() => report(false));
  expect([shown(), source()]).toEqual([['IMG', 'CANVAS'], undefined]);
});
