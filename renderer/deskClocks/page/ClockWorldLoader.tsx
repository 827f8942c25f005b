/*
 * Takes the record of one world through loading and chooses by status what stands in the window: a
 * closing notice, the fallback with its reload button, or the clock with its cover. Effects pass
 * the world up, clear away the first picture and make the window presentable when there is no
 * clock. They stand before the early returns, because React needs the same hooks in each render. A
 * first world gets ClockCoverCrossfade, and one that replaces another gets WorldSwapCover.
 */
import { useEffect, useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';
import type { ImageWindowRecord } from '../../../shared/channels';
import { removeFirstPicture } from '../firstPicture';
import { DeskClockView } from '../view/DeskClockView';
import { StaticWorldDisplay } from '../view/StaticWorldDisplay';
import type { DisplayWorld } from '../worlds/displayWorld';
import { ClockLoadFallback } from './ClockLoadFallback';
import { ClockCoverCrossfade } from './cover/ClockCoverCrossfade';
import { WorldSwapCover } from './cover/WorldSwapCover';
import { useClockWorld } from './useClockWorld';
import { useDisplayCover } from './useDisplayCover';
import { useMissingResourceClose } from './useMissingResourceClose';
import './ClockWorldLoader.css';

interface Props {
  readonly identifier: ImageWindowRecord;
  /** It takes the place of another world. */
  readonly replacement: boolean;
  /** False for the world that leaves. */
  readonly active: boolean;
  readonly isFullscreen: boolean;
  readonly onWorldChange: (world: DisplayWorld | null) => void;
  readonly onPresentable: () => void;
  readonly onFailure: () => void;
}

/** One world of a clock window, from its record to the clock that runs. */
export function ClockWorldLoader(props: Props) {
  const { identifier, replacement, active, isFullscreen, onWorldChange, onPresentable, onFailure } = props;
  const { t } = useTranslation();
  const { load, status, world, cover, emoji, reload } = useClockWorld(identifier, replacement, onFailure);
  const coverUrl = useDisplayCover(cover);
  // A missing replacement doesn't close the window; it falls through to the fallback below.
  const isClosing = status === 'missing' && !replacement;
  useMissingResourceClose(isClosing);
  useLayoutEffect(() => {
    // The leaving world stays silent, or it could overwrite what its successor has reported.
    if (active) onWorldChange(world);
  }, [active, world, onWorldChange]);

  // Whatever the page shows takes its place.
  const showsFirstPicture = status === 'loading' && !coverUrl;
  // A layout effect runs before the browser paints, so the first picture goes in the same frame in
  // which its successor appears.
  useLayoutEffect(() => {
    if (!showsFirstPicture) removeFirstPicture();
  }, [showsFirstPicture]);

  const hasNoClock = status === 'failed' || status === 'missing';
  useEffect(() => {
    // The window may still be hidden: what it says has to be seen.
    if (hasNoClock) globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-presentable');
  }, [hasNoClock]);

  const loading = status === 'loading';
  // An empty title also gets the general one.
  const title = world?.title || t('时钟资源');
  // Must come before the next check, which a missing world would pass too.
  if (isClosing) return <p className="bq-clock-missing">{t('资源加载异常，窗口即将关闭...')}</p>;
  // A repeated load keeps the fallback up with its refresh button disabled, instead of going back
  // to the cover: load 1 shows the cover, load 2 the fallback until the status changes.
  if (hasNoClock || (loading && load > 1)) {
    return (
      <ClockLoadFallback
        coverUrl={coverUrl}
        title={title}
        label={t('重新加载')}
        retrying={loading}
        onRefresh={reload}
      />
    );
  }

  const clock = { active, emoji, world, fullscreenBackgroundActive: isFullscreen };
  const content = { emoji, loading, onPresentable };
  // The key makes each load start its cover from the beginning, with no state left over from the
  // one before.
  if (!replacement) {
    return (
      <ClockCoverCrossfade
        key={load}
        {...content}
        coverUrl={coverUrl}
        title={title}
        transparent={world?.transparent ?? false}
      >
        {emoji && <DeskClockView {...clock} />}
      </ClockCoverCrossfade>
    );
  }
  const picture = (
    <StaticWorldDisplay
      url={coverUrl}
      title={title}
      emoji={emoji}
      clockId={identifier.clockId}
      transparent={world?.transparent ?? false}
      breathing
    />
  );
  // The cover decides when the clock may be seen and move, so it hands both values to its child.
  // The clock is mounted before it is visible, since it has to draw first.
  return (
    <WorldSwapCover key={load} {...content} picture={picture}>
      {(clockVisible, animateClock) => (
        <DeskClockView {...clock} clockVisible={clockVisible} animateClock={animateClock} />
      )}
    </WorldSwapCover>
  );
}
