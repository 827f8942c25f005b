/*
 * Draws one loaded background as a plain colour, a sandboxed script or a video, and tells its
 * listeners when there is a picture. A colour is ready once it has been rendered, a video with its
 * first presented frame, and a script when its player says so. The colour is checked first, since
 * builtin sources are loaded as scripts and would otherwise get a sandbox.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useLatest } from '../../app/motion/useLatest';
import type { RenderOptions } from '../host/protocol';
import type { LoadedDynamicBackground } from '../loadedBackground';
import { getBuiltinSolidColor } from '../solidBackgrounds';
import { playScript, type ScriptPlayer } from './playScript';

export interface LayerListeners {
  readonly onReady: (shown: LoadedDynamicBackground) => void;
  readonly onFailure: (failed: LoadedDynamicBackground, message: string) => void;
}

interface Props extends RenderOptions, LayerListeners {
  readonly loaded: LoadedDynamicBackground;
}

/** One background, from its first to its last picture. */
export function BackgroundLayer(props: Props) {
  const { loaded } = props;
  const color = getBuiltinSolidColor(loaded.item);
  if (color) return <SolidLayer {...props} color={color} />;
  if (loaded.resourceType === 'script') return <ScriptLayer {...props} source={loaded.source} />;
  return <VideoLayer {...props} url={loaded.url} />;
}

function VideoLayer({ loaded, url, onReady, onFailure }: Props & { readonly url: string }) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    const { current } = video;
    // A video that can play isn't on the screen yet.
    const frame = current?.requestVideoFrameCallback(() => onReady(loaded));
    return () => {
      // Otherwise a frame that comes late could still report a background which this layer no
      // longer shows.
      if (frame !== undefined) current?.cancelVideoFrameCallback(frame);
    };
  }, [loaded, onReady]);
  return (
    <video
      ref={video}
      className="bq-background-layer"
      src={url}
      autoPlay
      loop
      muted
      playsInline
      onError={() => onFailure(loaded, '动态背景视频不可用')}
    />
  );
}

function SolidLayer({ loaded, color, onReady }: Props & { readonly color: string }) {
  useEffect(() => onReady(loaded), [loaded, onReady]);
  return <div className="bq-background-layer" style={{ background: color }} />;
}

function ScriptLayer(props: Props & { readonly source: string }) {
  const { loaded, source, maxFramesPerSecond, maxPixelCount } = props;
  const { t } = useTranslation();
  // The player's callbacks read the props through this, so new listeners or a new background don't
  // close the running sandbox.
  const latest = useLatest(props);
  const title = useLatest(t('全屏动态背景'));
  const place = useRef<HTMLDivElement>(null);
  const player = useRef<ScriptPlayer | null>(null);

  // Has to stay above the effect that starts the script: effects run in their order, and start()
  // needs the player which this one puts into the ref.
  useEffect(() => {
    if (!place.current) return;
    const own = playScript(place.current, title.current, {
      onReady: () => latest.current.onReady(latest.current.loaded),
      onFailure: (message) => latest.current.onFailure(latest.current.loaded, message),
    });
    player.current = own;
    return own.close;
  }, [latest, title]);

  const { defaultParams } = loaded.item;
  // Any change here starts the script again in the same player. Parameters are compared by
  // identity, so an equal but new object restarts it too.
  useEffect(() => {
    player.current?.start({ source, params: defaultParams, renderOptions: { maxFramesPerSecond, maxPixelCount } });
  }, [source, defaultParams, maxFramesPerSecond, maxPixelCount]);

  return <div ref={place} className="bq-background-layer" />;
}
