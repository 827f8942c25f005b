import { useCallback, useEffect, useRef, useState } from 'react';
import type { DesktopWallpaperRenderData } from '../../shared/channels';
import { followMain } from '../app/followMain';
import { localLogger } from '../app/log/localLogger';
import { FullscreenDynamicBackground } from './FullscreenDynamicBackground';
import { holdBackgrounds } from './holdBackgrounds';
import { type LoadedDynamicBackground, videoAddress } from './loadedBackground';
import { useLateRelease } from './useLateRelease';
import './DesktopWallpaperPage.css';

/** On the desktop nobody looks closely, and the machine has other work. */
const MAX_FRAMES_PER_SECOND = 30;
const MAX_PIXEL_COUNT = 960 * 540;

function loadedFrom(data: DesktopWallpaperRenderData): LoadedDynamicBackground {
  const { animationId, name, revision, defaultParams, resourceType } = data;
  const item = {
    id: animationId,
    animationId,
    name,
    apiVersion: 1,
    revision,
    defaultParams,
    isDefault: false,
    sha256: '',
    resourceType,
    file: { path: '' },
  } as const;
  return data.resourceType === 'script'
    ? { item, resourceType: 'script', source: data.source }
    : { item, resourceType: 'video', url: videoAddress(data.bytes) };
}

const warn = (failure: string) => (error: unknown) => localLogger.warn('desktop-wallpaper', failure, error);

/** An empty text: it plays again. */
const tellFailure = (message: string) =>
  globalThis.desktopBridge?.ipc.sendMessage('desktop-wallpaper-player-failed', message);

/** What lies beneath everything on one display. */
export function DesktopWallpaperPage() {
  const [loaded, setLoaded] = useState<LoadedDynamicBackground | null>(null);
  const [isPaused, setPaused] = useState(false);
  const ground = useRef<HTMLElement>(null);
  const isHeld = useRef(false);
  const hasFailed = useRef(false);
  const releaseReplaced = useLateRelease(loaded);

  useEffect(() => {
    const stops = [
      followMain(
        'desktop-wallpaper-paused-changed',
        (ipc) => ipc.invoke('desktop-wallpaper-get-paused'),
        setPaused,
        warn('pause state failed'),
      ),
      followMain(
        'desktop-wallpaper-held-changed',
        (ipc) => ipc.invoke('desktop-wallpaper-get-held'),
        (held) => {
          isHeld.current = held;
          if (ground.current) holdBackgrounds(ground.current, held);
        },
        warn('held state failed'),
      ),
      followMain(
        'desktop-wallpaper-render-data-changed',
        (ipc) => ipc.invoke('desktop-wallpaper-get-render-data'),
        (data) => setLoaded(loadedFrom(data)),
        warn('load failed'),
      ),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, []);

  const onFailure = useCallback((message: string) => {
    hasFailed.current = true;
    tellFailure(message || '动态背景脚本不可用');
  }, []);
  const onReadyChange = useCallback(
    (isReady: boolean) => {
      if (!isReady) return;
      releaseReplaced();
      // What comes while nobody looks has drawn its picture now.
      if (isHeld.current && ground.current) holdBackgrounds(ground.current, true);
      if (hasFailed.current) tellFailure('');
      hasFailed.current = false;
    },
    [releaseReplaced],
  );

  return (
    <main ref={ground} className="bq-desktop-wallpaper">
      {!isPaused && (
        <FullscreenDynamicBackground
          loaded={loaded}
          onReadyChange={onReadyChange}
          onFailure={onFailure}
          maxFramesPerSecond={MAX_FRAMES_PER_SECOND}
          maxPixelCount={MAX_PIXEL_COUNT}
        />
      )}
    </main>
  );
}
