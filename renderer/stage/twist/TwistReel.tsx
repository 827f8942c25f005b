import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type WorldItem, worldPosterOf } from '../../app/api/worldCard';
import { preparePoster, within } from '../../app/media/posterCache';
import { prefersReducedMotion, useReducedMotion } from '../../app/motion/reducedMotion';
import { useLatest } from '../../app/motion/useLatest';
import { PosterImage } from '../posters/PosterImage';
import { type Animate, playReel } from './playReel';
import './TwistReel.css';

const POSTER_WAIT_MS = 260;

const POP_IN = [{ transform: 'scale(0.6)', opacity: 0 }, {}];
const POP_TIMING = { duration: 180, easing: 'cubic-bezier(0.3, 1.4, 0.5, 1)' };

type Posters = ReadonlyMap<WorldItem, string>;

/** The posters that are here when the reel starts; late ones stay out. Null until then. */
function useReelPosters(reel: readonly WorldItem[]): Posters | null {
  const [ready, setReady] = useState<{ readonly reel: readonly WorldItem[]; readonly posters: Posters } | null>(null);
  useEffect(() => {
    let isCurrent = true;
    const posters = new Map<WorldItem, string>();
    const prepare = async (world: WorldItem) => {
      const src = await preparePoster(worldPosterOf(world));
      if (src) posters.set(world, src);
    };
    within(Promise.all(reel.map(prepare)), POSTER_WAIT_MS).then(() => {
      if (isCurrent) setReady({ reel, posters: new Map(posters) });
    });
    return () => {
      isCurrent = false;
    };
  }, [reel]);
  return ready?.reel === reel ? ready.posters : null;
}

/** Animations that end with their view, and as soon as the system asks for less motion. */
function useOwnAnimations(): Animate {
  const [animations] = useState(() => new Set<Animation>());
  const reducedMotion = useReducedMotion();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the preference ends them, too
  useEffect(
    () => () => {
      for (const animation of animations) animation.cancel();
      animations.clear();
    },
    [animations, reducedMotion],
  );
  return useCallback(
    (element, keyframes, timing) => {
      const animation = element.animate(keyframes, timing);
      animations.add(animation);
      return animation;
    },
    [animations],
  );
}

interface Props {
  /** The winner last. */
  readonly reel: readonly WorldItem[];
  /** Middle in stage units. */
  readonly cx: number;
  readonly cy: number;
  readonly onDone: () => void;
}

/** Runs the worlds past and stops on the winner. */
export function TwistReel({ reel, cx, cy, onDone }: Props) {
  const box = useRef<HTMLDivElement>(null);
  const strip = useRef<HTMLDivElement>(null);
  const done = useLatest(onDone);
  const animate = useOwnAnimations();
  const reducedMotion = useReducedMotion();
  const posters = useReelPosters(reel);
  const [landed, setLanded] = useState<Posters | null>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every reel pops in
  useLayoutEffect(() => {
    if (box.current?.animate && !prefersReducedMotion()) animate(box.current, POP_IN, POP_TIMING);
  }, [reel, animate]);

  // Before the posters are painted: with less motion only the winner may be seen.
  useLayoutEffect(() => {
    if (!posters || !strip.current) return;
    let isCurrent = true;
    const finish = () => {
      if (isCurrent) done.current();
    };
    playReel(strip.current, animate, () => isCurrent && setLanded(posters)).then(finish, finish);
    return () => {
      isCurrent = false;
    };
  }, [posters, animate, done]);

  return (
    <div ref={box} className="bq-st-reel" style={{ left: cx, top: cy }} aria-hidden="true">
      {landed && landed === posters && !reducedMotion && (
        <>
          <i className="bq-st-reel__ripple" />
          <i className="bq-st-reel__ripple" />
        </>
      )}
      <div className="bq-st-reel__dash" />
      <div className="bq-st-reel__window">
        <div ref={strip} className="bq-st-reel__strip">
          {reel.map((world, index) => {
            const src = posters?.get(world);
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: a short pool runs past more than once
              <div key={index} className="bq-st-reel__cell">
                {src ? <PosterImage world={world} src={src} /> : <i className="bq-st-reel__placeholder" />}
              </div>
            );
          })}
        </div>
      </div>
    </div>
  );
}
