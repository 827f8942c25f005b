/*
 * Shows a world's picture and, where allowed, a silent looping clip over it. `LivePoster` chooses
 * between the still picture and `PlayingPoster`, which keeps the still one underneath all the
 * time, so a clip that is slow or fails leaves no gap.
 */
import { useState } from 'react';
import { type WorldItem, worldPosterOf } from '../app/api/worldCard';
import { cn } from '../app/kit/cn';
import { useReducedMotion } from '../app/motion/reducedMotion';
import { useInViewPlayback } from '../app/motion/useInViewPlayback';
import { fitTransform } from './fitTransform';
import { LibraryPoster } from './LibraryPoster';
import { pickTrialClip } from './pickTrialClip';
import { useClipTurn } from './useClipTurn';
import './LivePoster.css';

const TILE_HEIGHT = 256;

interface Props {
  readonly world: Pick<WorldItem, 'media'>;
  readonly silhouette?: boolean;
  readonly className?: string;
  /** The picture's height on screen, where a tile's clip would be too coarse. */
  readonly displayPx?: number;
}

function PlayingPoster({ world, clip, className }: Pick<Props, 'world' | 'className'> & { readonly clip: string }) {
  // A failure is final for this instance: the video is removed and can't report that it plays.
  const [state, setState] = useState<'still' | 'playing' | 'failed'>('still');
  // `useClipTurn` has to stay on the left of `&&`, since a hook that is skipped after a failure
  // would break React's order of hooks.
  const playInView = useInViewPlayback(clip, useClipTurn() && state !== 'failed');
  return (
    <div className={cn('bq-live-poster', state === 'playing' && 'is-playing', className)}>
      <LibraryPoster world={world} />
      {state !== 'failed' && (
        <video
          ref={playInView}
          className="bq-lib-media bq-lib-poster"
          style={{ transform: fitTransform(world.media?.fit) }}
          preload="none"
          muted
          loop
          playsInline
          aria-hidden
          onPlaying={() => setState('playing')}
          onError={() => setState('failed')}
        />
      )}
    </div>
  );
}

/** A world's picture that comes to life while it is on screen. */
export function LivePoster({ world, silhouette = false, className, displayPx }: Props) {
  const reducedMotion = useReducedMotion();
  // Tiles ask for 256 at ratio 1 on every screen; only a given height takes the screen's pixel
  // ratio into account.
  const ratio = displayPx === undefined ? 1 : window.devicePixelRatio || 1;
  const clip = pickTrialClip(world.media, displayPx ?? TILE_HEIGHT, ratio);
  if (silhouette || reducedMotion || !clip) {
    return <LibraryPoster world={world} silhouette={silhouette} className={className} />;
  }
  // Another clip or poster mounts a new instance, so an earlier failure doesn't hold back the new
  // clip.
  return <PlayingPoster key={`${clip} ${worldPosterOf(world)}`} world={world} clip={clip} className={className} />;
}
