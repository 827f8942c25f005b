import { useEffect } from 'react';
import { isDocumentVisible, onVisibilityChange } from '../../app/motion/useDocumentVisible';
import { pauseClocks } from '../../codeClock/pauseClocks';

/** Stops the window's clocks while nobody can see them. Not every desktop tells the frames that they run in. */
export function useClockRest(): void {
  useEffect(() => onVisibilityChange(() => pauseClocks(document.body, !isDocumentVisible())), []);
}
