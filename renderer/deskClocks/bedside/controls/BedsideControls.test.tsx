// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render } from '../../../app/motion/testing/render';
import { CONTROLS_IDLE_MS, FullscreenControlsProvider } from '../../fullscreen/FullscreenControlsProvider';
import { connectClock } from '../../testing/clockBridge';
import { BedsideControls } from './BedsideControls';

afterEach(cleanUp);

const page = (isFullscreen: boolean) => (
  <FullscreenControlsProvider isFullscreen={isFullscreen}>
    <BedsideControls isFullscreen={isFullscreen} sideCards={{ cards: [], index: 0, current: null }} />
  </FullscreenControlsProvider>
);

it('lets the mouse leave full screen, with a button that comes when it moves', () => {
  vi.useFakeTimers();
  const bridge = connectClock();
  const { container, rerender } = render(page(false));
  const button = () => container.querySelector('button');
  expect(button()).toBeNull();
  rerender(page(true));
  pass(CONTROLS_IDLE_MS);
  expect(button()?.dataset.visible).toBe('false');
  act(() => void window.dispatchEvent(new MouseEvent('mousemove')));
  expect(button()?.dataset.visible).toBe('true');
  act(() => button()?.click());
  expect(bridge.heard()).toEqual([['emoji-pack-toggle-fullscreen']]);
});
