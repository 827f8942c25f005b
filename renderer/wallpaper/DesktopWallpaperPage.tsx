import { useCallback, useEffect, useRef, useState } from 'react';
import type { DesktopWallpaperRenderData, Events } from '../../shared/channels';
import { localLogger } from '../app/log/localLogger';
import { FullscreenDynamicBackground } from './FullscreenDynamicBackground';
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

interface Followed<Value> {
  readonly event: keyof Events;
  /** Gives the value as it stands now. */
  readonly ask: () => Promise<Value> | undefined;
  readonly failure: string;
}

/** Takes what the main process tells, and at first what it answers; what it tells meanwhile is newer. */
function useFollowed<Value>({ event, ask, failure }: Followed<Value>, take: (value: Value) => void): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked once for the life of the window
  useEffect(() => {
    let isNewer = false;
    const stopListening = globalThis.desktopBridge?.ipc.on(event, (...args: unknown[]) => {
      isNewer = true;
      take(args[0] as Value);
    });
    ask()?.then(
      (value) => {
        if (!isNewer) take(value);
      },
      (error) => localLogger.warn('desktop-wallpaper', failure, error),
    );
    return () => {
      isNewer = true;
      stopListening?.();
    };
  }, []);
}

const pausedState: Followed<unknown> = {
  event: 'desktop-wallpaper-paused-changed',
  ask: () => globalThis.desktopBridge?.ipc.invoke('desktop-wallpaper-get-paused'),
  failure: 'pause state failed',
};

const renderData: Followed<DesktopWallpaperRenderData | null> = {
  event: 'desktop-wallpaper-render-data-changed',
  ask: () => globalThis.desktopBridge?.ipc.invoke('desktop-wallpaper-get-render-data'),
  failure: 'load failed',
};

/** An empty text: it plays again. */
const tellFailure = (message: string) =>
  globalThis.desktopBridge?.ipc.sendMessage('desktop-wallpaper-player-failed', message);

/** What lies beneath everything on one display. */
export function DesktopWallpaperPage() {
  const [loaded, setLoaded] = useState<LoadedDynamicBackground | null>(null);
  const [isPaused, setPaused] = useState(false);
  const hasFailed = useRef(false);
  const releaseReplaced = useLateRelease(loaded);

  useFollowed(pausedState, (paused) => {
    if (typeof paused === 'boolean') setPaused(paused);
  });
  useFollowed(renderData, (data) => {
    if (data) setLoaded(loadedFrom(data));
  });

  const onFailure = useCallback((message: string) => {
    hasFailed.current = true;
    tellFailure(message || '动态背景脚本不可用');
  }, []);
  const onReadyChange = useCallback(
    (isReady: boolean) => {
      if (!isReady) return;
      releaseReplaced();
      if (hasFailed.current) tellFailure('');
      hasFailed.current = false;
    },
    [releaseReplaced],
  );

  return (
    <main className="bq-desktop-wallpaper">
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
