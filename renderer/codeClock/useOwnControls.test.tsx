// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../app/motion/testing/render';
import type { EmojiItem } from './EmojiItem';
import { clockItem } from './testing/bundleArchive';
import { useOwnControls } from './useOwnControls';

/**
 * Ends in the id of the clock item that the tests use.
 */
const KEY = 'code-clock-controls:7';
const hours = ['12', '24'].map((value) => ({ value, label: value }));
/**
 * Its default of '24' differs from the '12' that the first test gives the item, so the results
 * tell which of the two was used.
 */
const manifest = {
  id: 'face',
  defaultParams: { glow: true, hours: '24' },
  controls: { hours: { type: 'select', label: '小时制', options: hours }, glow: { type: 'toggle', label: '发光' } },
  fill: false,
  intro: false,
  introVersion: null,
  frameRate: null,
};
const item = (changes: Partial<EmojiItem> = {}): EmojiItem => ({
  ...clockItem,
  coverUrl: null,
  layers: [],
  ...changes,
});

afterEach(() => {
  cleanUp();
  localStorage.clear();
});

it('gives stored values until the plugin has said what it can do', () => {
  // The number and 'mode' are dropped even before there is a manifest. '13' still passes, as no
  // options are known to check it against.
  localStorage.setItem(KEY, '{"hours":"13","glow":false,"gone":"x","mode":"preview","size":3}');
  const { result } = renderHook(useOwnControls, item({ codeClock: { fileUrl: 'a', params: { hours: '12' } } }));
  expect(result.current.options.ownParams).toEqual({ hours: '13', glow: false, gone: 'x' });
  expect(result.current.controls).toEqual([]);
  // Now 12 and 24 are known to be the options, so the stored 13 fails, and 'gone' has no control
  // to belong to.
  act(() => result.current.options.onManifest(manifest));
  // Neither stored nor declared any more; the item's own value comes before the plugin's.
  expect(result.current.options.ownParams).toEqual({ hours: '12', glow: false });
  expect(result.current.controls.map(({ key }) => key)).toEqual(['hours', 'glow']);
});

it('stores what fits, for every window, and forgets what is no longer declared', () => {
  localStorage.setItem(KEY, '{"gone":"x"}');
  const { result } = renderHook(useOwnControls, item());
  act(() => result.current.options.onManifest(manifest));
  // Both are refused: 13 is not an option, and no control is called 'gone'. The storage must stay
  // exactly as it was, leftovers included.
  act(() => {
    result.current.set('hours', '13');
    result.current.set('gone', true);
  });
  expect(localStorage.getItem(KEY)).toBe('{"gone":"x"}');
  // A value that fits rewrites the entry: 'gone' disappears, and glow, which is only a default, is
  // not written down.
  act(() => result.current.set('hours', '12'));
  expect(localStorage.getItem(KEY)).toBe('{"hours":"12"}');
  expect(result.current.options.ownParams).toEqual({ hours: '12', glow: true });

  localStorage.setItem(KEY, '{"glow":false}');
  // Browsers send this event only to the other windows, so the test sends it by hand to play a
  // write from elsewhere. The new entry has no hours, which puts them back to '24'.
  act(() => void window.dispatchEvent(new StorageEvent('storage', { key: KEY })));
  expect(result.current.options.ownParams).toEqual({ hours: '24', glow: false });
});

// An array, a bare number and broken JSON: each must read as no values at all, without throwing.
it.each(['[1]', '3', '{"hours"'])('takes %s in the storage for nothing', (stored) => {
  localStorage.setItem(KEY, stored);
  expect(renderHook(useOwnControls, item()).result.current.options.ownParams).toEqual({});
});

it('keeps the former value when the storage is full', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { result } = renderHook(useOwnControls, item());
  act(() => result.current.options.onManifest(manifest));
  // Keeps hold of the real storage before the stub takes its name.
  const { localStorage } = window;
  const setItem = () => {
    throw new Error('full');
  };
  vi.stubGlobal('localStorage', { getItem: () => null, setItem });
  act(() => result.current.set('glow', false));
  // The real storage has to be back before the cleanup, which calls clear(), a method that the
  // stub lacks.
  vi.stubGlobal('localStorage', localStorage);
  expect(result.current.options.ownParams).toEqual({ hours: '24', glow: true });
});

it('forgets the controls with the plugin', () => {
  const { result, rerender } = renderHook(useOwnControls, item());
  // Bound to the first file. Called after the change of plugin, it plays a report that comes too
  // late and must not bring the old controls back.
  const { onManifest } = result.current.options;
  act(() => onManifest(manifest));
  rerender(item({ codeClock: { fileUrl: 'other' } }));
  expect(result.current.controls).toEqual([]);
  act(() => onManifest(manifest));
  expect(result.current.controls).toEqual([]);
});

it('has none for a calendar', () => {
  // A calendar gets no clock id in the hook, so the manifest is ignored and nothing is written to
  // the storage.
  const { result } = renderHook(useOwnControls, item({ clockType: 'calendar' }));
  act(() => result.current.options.onManifest(manifest));
  act(() => result.current.set('glow', false));
  expect([result.current.controls, localStorage.length]).toEqual([[], 0]);
});
