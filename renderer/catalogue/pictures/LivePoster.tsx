/*
 * Draws a world's poster and mounts a muted, looping clip with it only while that may play.
 * Silhouettes, reduced motion and worlds without a clip get the poster alone. For the others,
 * being in sight, a scroll at rest and a turn from `useClipTurn` must come together before the
 * video exists. The video then reports through one shared state, which marks the tile as playing
 * or rules the clip out.
 */
import { useCallback, useState } from 'react';
import { type WorldItem, worldPosterOf } from '../../app/api/worldCard';
import { cn } from '../../app/kit/cn';
import { fitTransform } from '../../app/media/fitTransform';
import { useClipTurn } from '../../app/media/useClipTurn';
import { atScrollRest } from '../../app/motion/atScrollRest';
import { watchPlayback } from '../../app/motion/playbackWatch';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import { useInViewPlayback } from '../../app/motion/useInViewPlayback';
import { LibraryPoster } from '../LibraryPoster';
import { pickTrialClip } from '../pickTrialClip';
import './LivePoster.css';

const TILE_HEIGHT = 256;

interface Props {
  readonly world: Pick<WorldItem, 'media'>;
  readonly silhouette?: boolean;
  readonly className?: string;
  /** The picture's height on screen, where a tile's clip would be too coarse. */
  readonly displayPx?: number;
}

/** Each clip costs every frame of a scroll: those that only pass by never begin, and those that have left go. */
function useInSightAtRest() {
  const [isInSight, setInSight] = useState(false);
  // Serves as a ref that returns its own clean-up. The empty dependency list keeps it one
  // function, so a new render doesn't stop the watch and start it again.
  const watch = useCallback((element: HTMLElement | null) => {
    if (!element) return;
    let callOff = () => {};
    const unwatch = watchPlayback(element, (next) => {
      // A start still waiting for the scroll to rest is dropped first; otherwise a tile that has
      // already left could be marked as in sight.
      callOff();
      if (next) callOff = atScrollRest(() => setInSight(true));
      else setInSight(false);
    });
    return () => {
      callOff();
      unwatch();
    };
  }, []);
  return { isInSight, watch };
}

type ClipState = 'still' | 'playing' | 'failed';

function PlayingPoster({ world, clip, className }: Pick<Props, 'world' | 'className'> & { readonly clip: string }) {
  const [state, setState] = useState<ClipState>('still');
  const { isInSight, watch } = useInSightAtRest();
  // The hook stands first, since behind `&&` it would be skipped on some renders. A failed clip
  // stays out until the component is mounted anew.
  const isMounted = useClipTurn() && isInSight && state !== 'failed';
  // Set while rendering, so the playing class goes together with the video. The next pass finds
  // 'still' and stops there; 'failed' is left as it is.
  if (!isMounted && state === 'playing') setState('still');
  return (
    <div ref={watch} className={cn('bq-live-poster', state === 'playing' && 'is-playing', className)}>
      <LibraryPoster world={world} />
      {isMounted && <Clip world={world} clip={clip} onState={setState} />}
    </div>
  );
}

interface ClipProps extends Pick<Props, 'world'> {
  readonly clip: string;
  readonly onState: (state: ClipState) => void;
}

const Clip = ({ world, clip, onState }: ClipProps) => (
  <video
    ref={useInViewPlayback(clip, true)}
    className="bq-lib-media bq-lib-poster"
    style={{ transform: fitTransform(world.media?.fit) }}
    preload="none"
    muted
    loop
    playsInline
    aria-hidden
    onPlaying={() => onState('playing')}
    onError={() => onState('failed')}
  />
);

/** A world's picture that comes to life while it is on screen. */
export function LivePoster({ world, silhouette = false, className, displayPx }: Props) {
  const reducedMotion = useReducedMotion();
  // A tile asks for 256 at ratio 1 on any screen; only a given `displayPx` brings in the screen's
  // pixel ratio.
  const ratio = displayPx === undefined ? 1 : window.devicePixelRatio || 1;
  const clip = pickTrialClip(world.media, displayPx ?? TILE_HEIGHT, ratio);
  // In the same frame: whatever places the one places the other.
  if (silhouette || reducedMotion || !clip)
    return (
      <div className={cn('bq-live-poster', className)}>
        <LibraryPoster world={world} silhouette={silhouette} />
      </div>
    );
  return <PlayingPoster key={`${clip} ${worldPosterOf(world)}`} world={world} clip={clip} className={className} />;
}
