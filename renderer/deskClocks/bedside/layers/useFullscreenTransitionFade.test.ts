// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DESK_TOOLBAR_BAND } from '../../../../shared/clockSizes';
import { cleanUp, pass, renderHook } from '../../../app/motion/testing/render';
import { connectClock } from '../../testing/clockBridge';
import { useFullscreenTransitionFade } from './useFullscreenTransitionFade';

// The veil lifts two animation frames after the window has arrived, and pass(100) plays through
// them.
beforeEach(() => void vi.useFakeTimers());
afterEach(cleanUp);

const resize = (innerWidth: number, innerHeight: number) => Object.assign(window, { innerWidth, innerHeight });

// The transition is announced at 300 wide, so the hook notes 300 × 300 without the toolbar band,
// and growing to 1440 × 960 doesn't alter that. The veil lifts once the announced state and the
// hook's argument agree. On the way back no size is held, and the style ends up empty.
it('a hidden clock keeps its size until its window has become what it is to be', () => {
  const bridge = connectClock();
  resize(300, 300 + DESK_TOOLBAR_BAND);
  const { result, rerender } = renderHook(useFullscreenTransitionFade, false);
  bridge.emit('emoji-pack-fullscreen-transition', true);
  resize(1440, 960);
  rerender(false);
  expect(result.current).toMatchObject({ opacity: 0, width: 300, height: 300 });

  bridge.emit('emoji-pack-fullscreen-changed', true);
  rerender(true);
  expect(result.current).not.toHaveProperty('width');
  pass(100);
  expect(result.current).toMatchObject({ opacity: 1 });

  bridge.emit('emoji-pack-fullscreen-transition', false);
  bridge.emit('emoji-pack-fullscreen-changed', false);
  rerender(false);
  expect(result.current).toMatchObject({ opacity: 0 });
  expect(result.current).not.toHaveProperty('width');
  pass(100);
  expect(result.current).toEqual({});
});
