/*
 * Lays a skeleton over its children while they load and keeps it a little longer so that it can
 * fade. `loading` comes from the caller, and the state `covered` follows it: at once when loading
 * begins, after a timer when it ends. The children stay mounted throughout, inert under the cover;
 * during the fade it is the cover that is inert.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useReducedMotion } from '../motion/reducedMotion';
import { cn } from './cn';
import { LoadingCrown } from './LoadingCrown';
import { Skeleton } from './Skeleton';
import './LoadingLayer.css';

interface Props {
  readonly loading: boolean;
  /** "flow" for the flow page; anything else is a grid of tiles. */
  readonly layout?: string;
  readonly children?: ReactNode;
}

/**
 * How long the cover outlives the loading, in ms.
 */
const LEAVE_MS = 180;
const CELLS = [0, 1, 2, 3, 4, 5];

const cells = CELLS.map((index) => <Skeleton key={index} shape="tile" index={index} />);

const skeletons = {
  grid: <div className="bq-loading-grid">{cells}</div>,
  flow: (
    <div className="bq-loading-flow">
      <Skeleton shape="tile" className="bq-loading-panel" />
      <div className="bq-loading-flow-grid">{cells}</div>
    </div>
  ),
};

/** Content under a skeleton that gives way once everything has arrived. */
export function LoadingLayer({ loading, layout, children }: Props) {
  const reducedMotion = useReducedMotion();
  const [covered, setCovered] = useState(loading);
  // Loading always covers. Once it ends, a cover that is there stays for its fade, but with
  // reduced motion it is dropped right away.
  const wanted = loading || (covered && !reducedMotion);
  // Set during render, so React renders again before it shows anything and no frame has loading
  // content without its cover. The comparison keeps this from looping.
  if (wanted !== covered) setCovered(wanted);

  // Runs only during the fade. If loading begins again, the cleanup stops the timer, which could
  // otherwise cut the next fade short.
  useEffect(() => {
    if (loading || !covered) return;
    const timer = setTimeout(() => setCovered(false), LEAVE_MS);
    return () => clearTimeout(timer);
  }, [loading, covered]);

  const form = layout === 'flow' ? 'flow' : 'grid';
  return (
    <div
      className={cn('bq-loading-layer', `bq-loading-layer--${form}`, covered && 'is-covered', loading && 'is-loading')}
    >
      <div className="bq-loading-content" inert={loading} aria-hidden={loading}>
        {children}
      </div>
      {covered && (
        <div className="bq-loading-cover" inert={!loading} aria-hidden={!loading}>
          {skeletons[form]}
          <LoadingCrown cards={0} />
        </div>
      )}
    </div>
  );
}
