/*
 * Shows the cover first and lays the player over it once the resource is loaded and the route is
 * active. Loading goes by the plain item, and the tuned one is put in only for playing, so changed
 * values are no reason to load again. What the player reports sets two flags, which choose between
 * an alert, a loading sign and nothing.
 */
import { useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { LoadingCrown } from '../../app/kit';
import { DynamicBackgroundThumbnail } from '../DynamicBackgroundThumbnail';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import { FullscreenDynamicBackground } from '../FullscreenDynamicBackground';
import { useWallpaperPreviewResource } from '../useWallpaperPreviewResource';
import { growPicture } from './growPicture';

interface Props {
  readonly item: DynamicBackgroundItem;
  /** The same, with the values to play it with. */
  readonly tuned: DynamicBackgroundItem;
}

/** A preview is looked at closely; more than this is not seen beneath a clock. */
const CAPS = { maxFramesPerSecond: 30, maxPixelCount: 1280 * 720 } as const;

/** The picture itself: its cover, over which it begins to move. */
export function LivePicture({ item, tuned }: Props) {
  const { t } = useTranslation();
  const { loaded, loading, error } = useWallpaperPreviewResource(item);
  const [isDrawn, setDrawn] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const isPlaying = useRouteActive() && loaded !== null;
  // Kept between renders, because a new object would pass for another background and run the
  // layers' effects again.
  const played = useMemo(() => loaded && { ...loaded, item: tuned }, [loaded, tuned]);
  // An error from loading takes precedence over one from playing.
  const failure = error ?? (hasFailed ? t('壁纸预览加载失败') : null);
  // The player starts anew with another one.
  const follow = useCallback((isReady: boolean) => {
    // Going back to not ready is ignored: while new values start, the picture stays in view and
    // the loading sign doesn't return. The next ready also clears an earlier failure.
    if (!isReady) return;
    setDrawn(true);
    setFailed(false);
  }, []);
  const fail = useCallback(() => setFailed(true), []);

  const picture = useRef<HTMLDivElement>(null);
  const { animationId } = item;
  // Runs before the browser paints, so the picture isn't seen at full size before it grows. It
  // depends on the id alone, so tuning doesn't play the animation again.
  useLayoutEffect(() => {
    if (picture.current) growPicture(picture.current, animationId);
  }, [animationId]);
  return (
    <>
      <div ref={picture} className="bq-preview-picture">
        <DynamicBackgroundThumbnail
          animationId={item.animationId}
          src={item.file.thumbnailFile?.path}
          previewBackground={item.file.previewBackground}
        />
        {isPlaying && (
          <div className="bq-preview-player" data-drawn={isDrawn}>
            <FullscreenDynamicBackground loaded={played} onReadyChange={follow} onFailure={fail} {...CAPS} />
          </div>
        )}
      </div>
      <div className="bq-preview-state">
        {failure ? (
          <p role="alert">{failure}</p>
        ) : (
          (loading || !isDrawn) && <LoadingCrown cards={0} label={t('正在加载壁纸…')} />
        )}
      </div>
    </>
  );
}
