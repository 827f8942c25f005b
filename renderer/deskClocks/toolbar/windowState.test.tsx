// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, renderHook } from '../../app/motion/testing/render';
import { connectClock } from '../testing/clockBridge';
import { useNativeToolbarEdge } from './toolbarEdge';
import { useCloseHandshake } from './useCloseHandshake';
import { useDeskClockPreferences } from './useDeskClockPreferences';
import { useFullscreenShortcut } from './useFullscreenShortcut';
import { useWindowPin } from './useWindowPin';

// Both outlive a test, and the hooks read them at their first render.
beforeEach(() => {
  sessionStorage.clear();
  window.location.hash = '';
  vi.spyOn(console, 'warn').mockReturnValue();
});
afterEach(cleanUp);

it('starts with the edge in its address and flips only by the last word', () => {
  vi.useFakeTimers({ toFake: ['requestAnimationFrame', 'cancelAnimationFrame'] });
  const commitToolbarEdge = vi.fn(() => 'top' as const);
  const bridge = connectClock({}, { commitToolbarEdge });
  // Set before the hook is rendered, since the address is read just once.
  window.location.hash = '#/image-viewer?deskPlace=1&toolbarEdge=top';
  const { result } = renderHook(useNativeToolbarEdge);
  expect([result.current, bridge.heard()]).toEqual(['top', [['emoji-pack-toolbar-edge']]]);

  bridge.emit('emoji-pack-toolbar-edge', 'prepare', 1);
  // Arrives before the frame that the first prepare asked for and cancels it, so token 1 is never
  // committed.
  bridge.emit('emoji-pack-toolbar-edge', 'bottom');
  pass(50);
  expect([result.current, commitToolbarEdge.mock.calls]).toEqual(['bottom', []]);

  bridge.emit('emoji-pack-toolbar-edge', 'prepare', 2);
  pass(50);
  // Left alone, the second prepare reaches its frame, and the edge is what the commit returns.
  expect([result.current, commitToolbarEdge.mock.calls]).toEqual(['top', [[2]]]);
});

it('pins by what it knows last, not by a late answer', async () => {
  // Collects the open questions in order: the first is from mounting, the second from the toggle.
  const answers: ((pinned: boolean) => void)[] = [];
  const invoke = () => new Promise<boolean>((resolve) => void answers.push(resolve));
  const bridge = connectClock({}, { invoke: invoke as never });
  const { result } = renderHook(useWindowPin);
  const toggled = result.current.togglePin();
  await act(async () => {
    // The toggle's question is answered first: pinned, so the toggle unpins.
    answers[1]?.(true);
    await toggled;
  });
  // The answer to the first question comes too late to pin the window again.
  await act(async () => answers[0]?.(true));
  expect(result.current.pinned).toBe(false);
  // Asks nothing more: the hook knows the window is unpinned and turns that round.
  await act(result.current.togglePin);
  expect(result.current.pinned).toBe(true);
  expect(bridge.heard()).toEqual([['emoji-pack-unset-top'], ['emoji-pack-set-top']]);
});

it('leaves a window alone that is no clock, or whose state is unknown', async () => {
  const bridge = connectClock({ 'emoji-pack-get-top': () => null });
  await act(renderHook(useWindowPin).result.current.togglePin);
  // The questions themselves were heard, but no order to pin or unpin.
  expect(bridge.heard().every(([channel]) => channel === 'emoji-pack-get-top')).toBe(true);

  // Both the read on mounting and the one in the toggle fail; each is caught, and nothing is sent.
  const broken = connectClock({}, { invoke: () => Promise.reject(new Error('gone')) });
  const { result } = renderHook(useWindowPin);
  await act(result.current.togglePin);
  expect([broken.heard(), result.current.pinned]).toEqual([[], false]);
});

// Opacity is held between 40 and 100, so 20 becomes 40 and 150 becomes 100. A value of the wrong
// type falls back to its default, as does everything when the text can't be parsed.
it.each([
  ['{"locked":true,"clickThrough":true,"opacity":72.5}', { locked: true, clickThrough: true, opacity: 72.5 }],
  ['{"locked":"true","opacity":20}', { locked: false, clickThrough: false, opacity: 40 }],
  ['{"opacity":150}', { locked: false, clickThrough: false, opacity: 100 }],
  ['{"opacity":"80"}', { locked: false, clickThrough: false, opacity: 100 }],
  ['{"locked"', { locked: false, clickThrough: false, opacity: 100 }],
])('reads the preferences %s', (stored, preferences) => {
  sessionStorage.setItem('desk-clock-preferences', stored);
  expect(renderHook(useDeskClockPreferences).result.current.preferences).toEqual(preferences);
});

// The last column says whether the press counts. The key is a small f unless a row names another.
it.each([
  ['darwin', { metaKey: true }, true],
  ['darwin', { ctrlKey: true }, false],
  ['win32', { ctrlKey: true, key: 'F' }, true],
  ['win32', { metaKey: true }, false],
  ['win32', { ctrlKey: true, altKey: true }, false],
  ['win32', { ctrlKey: true, repeat: true }, false],
  ['darwin', { metaKey: true, shiftKey: true }, false],
] as const)('on %s %o asks for full screen: %s', (platform, keys, asks) => {
  // The platform is all that this hook reads from the bridge.
  vi.stubGlobal('desktopBridge', { platform });
  const press = vi.fn();
  renderHook(useFullscreenShortcut, false, press);
  window.dispatchEvent(new KeyboardEvent('keydown', { key: 'f', ...keys }));
  expect(press).toHaveBeenCalledTimes(asks ? 1 : 0);
});

it('closes after its last motion, or at once when nothing moves', () => {
  const bridge = connectClock();
  const { result, rerender } = renderHook(useCloseHandshake, false);
  // Nobody has asked to close yet, so this must send nothing, as the empty list below confirms.
  result.current.completeClose();
  bridge.emit('window-close-request');
  expect([result.current.closing, bridge.heard()]).toEqual([true, []]);
  result.current.completeClose();
  expect(bridge.heard()).toEqual([['window-close-ready']]);
  // The hook listens anew with the changed setting, and the next request is answered without
  // completeClose.
  rerender(true);
  bridge.emit('window-close-request');
  expect(bridge.heard()).toEqual([['window-close-ready']]);
});
