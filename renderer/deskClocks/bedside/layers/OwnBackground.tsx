/*
 * Joins the background held in context to the late release of the one it replaced: the loaded
 * background is drawn, and the release is called once that drawing reports itself ready.
 */
import { useCallback, useContext } from 'react';
import {
  FullscreenDynamicBackground,
  type FullscreenDynamicBackgroundProps,
} from '../../../wallpaper/FullscreenDynamicBackground';
import { FullscreenDynamicBackgroundContext } from '../../../wallpaper/fullscreenBackground';
import { useLateRelease } from '../../../wallpaper/useLateRelease';

/** What the user has put behind everything. */
export function OwnBackground({ onShownChange }: Pick<FullscreenDynamicBackgroundProps, 'onShownChange'>) {
  const { loaded } = useContext(FullscreenDynamicBackgroundContext);
  const releaseReplaced = useLateRelease(loaded);
  const onReadyChange = useCallback(
    (isReady: boolean) => {
      // A report of false does nothing, so the replaced background is kept until the new one can
      // be seen.
      if (isReady) releaseReplaced();
    },
    [releaseReplaced],
  );
  return <FullscreenDynamicBackground loaded={loaded} onReadyChange={onReadyChange} onShownChange={onShownChange} />;
}
