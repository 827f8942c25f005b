import { useCallback, useLayoutEffect, useState } from 'react';
import { localLogger } from '../app/log/localLogger';
import { useLatest } from '../app/motion/useLatest';
import type { RenderOptions } from './host/protocol';
import type { LoadedDynamicBackground } from './loadedBackground';
import { BackgroundLayer } from './player/BackgroundLayer';
import './FullscreenDynamicBackground.css';

export interface FullscreenDynamicBackgroundProps extends RenderOptions {
  readonly loaded: LoadedDynamicBackground | null;
  readonly onReadyChange?: (isReady: boolean) => void;
  /** Told which background can be seen: the last one until its successor draws, or null. */
  readonly onShownChange?: (shown: LoadedDynamicBackground | null) => void;
  /** Told with the text of what went wrong in the background itself. */
  readonly onFailure?: (message: string) => void;
}

/** What plays in one layer. A video that comes again has a new address, and its element would be empty until it plays. */
function identityOf(loaded: LoadedDynamicBackground | null): string | null {
  if (loaded?.resourceType === 'video') return loaded.url;
  return loaded && `${loaded.item.animationId}-${loaded.item.revision}`;
}

/** Plays a background over the whole of its parent; the pointer reaches what lies beneath. */
export function FullscreenDynamicBackground(props: FullscreenDynamicBackgroundProps) {
  const { loaded, onReadyChange, onShownChange, onFailure, ...options } = props;
  const [shown, setShown] = useState<LoadedDynamicBackground | null>(null);
  if (!loaded && shown) setShown(null);
  const identity = identityOf(loaded);
  const latest = useLatest(identity);

  // Before the layers' own effects: a plain colour is ready at once.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each background has to draw before it counts
  useLayoutEffect(() => {
    onReadyChange?.(false);
    return () => onReadyChange?.(false);
  }, [loaded, onReadyChange]);

  // Whatever follows it changes in the same picture.
  useLayoutEffect(() => {
    onShownChange?.(shown);
    return () => onShownChange?.(null);
  }, [shown, onShownChange]);

  const onReady = useCallback(
    (ready: LoadedDynamicBackground) => {
      if (identityOf(ready) !== latest.current) return;
      setShown(ready);
      onReadyChange?.(true);
    },
    [latest, onReadyChange],
  );
  const fail = useCallback(
    (failed: LoadedDynamicBackground, message: string) => {
      // What is about to go may fail as it likes.
      if (identityOf(failed) !== latest.current) return;
      localLogger.warn('dynamic-background', 'runtime failed', message);
      onReadyChange?.(false);
      onFailure?.(message);
    },
    [latest, onReadyChange, onFailure],
  );

  // What was there stays until its successor draws.
  const isWaiting = shown !== null && identityOf(shown) !== identity;
  const layers = [...(isWaiting && loaded ? [shown] : []), ...(loaded ? [loaded] : [])];
  return (
    <div className="bq-background" aria-hidden="true">
      {layers.map((layer) => (
        <div key={identityOf(layer)} data-shown={layer === shown} data-waiting={isWaiting && layer === loaded}>
          <BackgroundLayer loaded={layer} onReady={onReady} onFailure={fail} {...options} />
        </div>
      ))}
    </div>
  );
}
