/*
 * Gives the clocks below it a shared store for the active clock and the state of the full-screen
 * controls. In full screen a mouse move or a click in the window shows the controls and starts the
 * idle time anew, and they hide once it has run out. Clocks can call the same function through the
 * context, for instance after a change of size.
 */
import { type ReactNode, useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { ActiveClockContext, createActiveClockStore } from '../worlds/activeClock';
import { ControlsVisibilityContext } from './useControlsVisibility';

export const CONTROLS_IDLE_MS = 3000;

interface Props {
  readonly isFullscreen: boolean;
  readonly children: ReactNode;
}

/** Around the stage of a clock window. */
export function FullscreenControlsProvider({ isFullscreen, children }: Props) {
  const [store] = useState(createActiveClockStore);
  const [controlsVisible, setControlsVisible] = useState(false);
  const idle = useRef<ReturnType<typeof setTimeout>>(undefined);

  const revealControls = useCallback(() => {
    if (!isFullscreen) return;
    clearTimeout(idle.current);
    idle.current = setTimeout(() => setControlsVisible(false), CONTROLS_IDLE_MS);
    setControlsVisible(true);
  }, [isFullscreen]);

  // A layout effect, so that the controls are there in the first frame that is painted in full
  // screen.
  useLayoutEffect(() => {
    if (!isFullscreen) return;
    revealControls();
    window.addEventListener('mousemove', revealControls);
    window.addEventListener('click', revealControls);
    return () => {
      window.removeEventListener('mousemove', revealControls);
      window.removeEventListener('click', revealControls);
      clearTimeout(idle.current);
      // The timer that would have hidden them is gone by now, and on the desktop revealControls
      // does nothing, so they would stay.
      setControlsVisible(false);
    };
  }, [isFullscreen, revealControls]);

  const visibility = useMemo(() => ({ controlsVisible, revealControls }), [controlsVisible, revealControls]);
  return (
    <ActiveClockContext value={store}>
      <ControlsVisibilityContext value={visibility}>{children}</ControlsVisibilityContext>
    </ActiveClockContext>
  );
}
