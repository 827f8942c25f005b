// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../../../app/motion/testing/render';
import { useFullscreenDynamicBackground } from './fullscreenBackground';

// `cleanUp` unmounts the hooks but leaves the stubbed storage, which has to be undone separately.
afterEach(() => {
  cleanUp();
  vi.unstubAllGlobals();
});

it('keeps the choice for the next display, and follows it even where nothing can be stored', () => {
  const { result } = renderHook(useFullscreenDynamicBackground, true);
  act(() => result.current.selectBackground(1));
  // A newly mounted hook has no state of its own, so the 1 comes from the shared setting.
  expect(renderHook(useFullscreenDynamicBackground, true).result.current.index).toBe(1);
  act(() => result.current.clear());
  expect(renderHook(useFullscreenDynamicBackground, true).result.current.index).toBe(-1);
  // Clearing removes the entry and does not store a "null".
  expect(localStorage).toHaveLength(0);

  vi.spyOn(console, 'warn').mockReturnValue();
  vi.stubGlobal('localStorage', {
    getItem: () => null,
    setItem() {
      throw new DOMException('full', 'QuotaExceededError');
    },
  });
  // The write throws, yet the mounted hook has to show the new choice.
  act(() => result.current.selectBackground(0));
  expect(result.current.index).toBe(0);
});
