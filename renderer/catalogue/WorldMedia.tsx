import { type CSSProperties, type Ref, useState } from 'react';
import { type WorldItem, worldPosterOf } from '../app/api/worldCard';
import { cn } from '../app/kit/cn';
import { fitTransform } from '../app/media/fitTransform';
import { RemoteMediaView } from '../app/media/RemoteMediaView';
import { useLocalAddress } from '../app/media/useLocalAddress';
import { useReducedMotion } from '../app/motion/reducedMotion';
import { pickTrialClip } from './pickTrialClip';
import { deskSourceMarks } from './world/deskSourceMarks';
import './WorldMedia.css';

interface Props {
  readonly world: Pick<WorldItem, 'id' | 'title' | 'media'>;
  /** The picture's height on screen. */
  readonly size: number;
  /** A world placed on the desktop flies off from here. */
  readonly deskSource?: boolean;
  readonly loop?: boolean;
  readonly className?: string;
  readonly style?: CSSProperties;
  /** The clip's element. */
  readonly ref?: Ref<HTMLVideoElement>;
  readonly onEnded?: () => void;
  readonly onTimeUpdate?: () => void;
  readonly onPlaying?: () => void;
  /** The first frame, or the poster in its place, is there. */
  readonly onReady?: () => void;
}

/** A world at work, large: its clip, or its poster where there is none to play. */
export function WorldMedia({
  world,
  size,
  deskSource = false,
  loop = true,
  className,
  style,
  ref,
  onEnded,
  onTimeUpdate,
  onPlaying,
  onReady,
}: Props) {
  const [failedClip, setFailedClip] = useState<string | null>(null);
  // What never ends stands still for those who want less motion.
  const isStill = useReducedMotion() && loop;
  const clip = isStill ? null : pickTrialClip(world.media, size, window.devicePixelRatio || 1);
  const poster = worldPosterOf(world);
  const firstFrame = useLocalAddress(poster);
  const transform = fitTransform(world.media?.fit);
  return (
    <div className={cn('bq-world-media', className)} style={style} {...(deskSource && deskSourceMarks(world))}>
      {clip && clip !== failedClip ? (
        <video
          key={clip}
          ref={ref}
          src={clip}
          poster={firstFrame ?? undefined}
          style={{ transform }}
          data-desk-clip={deskSource ? clip : undefined}
          autoPlay
          muted
          loop={loop}
          playsInline
          preload="auto"
          onEnded={onEnded}
          onTimeUpdate={onTimeUpdate}
          onPlaying={onPlaying}
          onLoadedData={onReady}
          onError={() => setFailedClip(clip)}
        />
      ) : (
        <RemoteMediaView src={poster} alt={world.title} style={{ transform }} onReady={onReady} />
      )}
    </div>
  );
}
