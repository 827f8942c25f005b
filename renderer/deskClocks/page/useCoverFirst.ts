import { useContext, useEffect, useState } from 'react';
import { DeskLandingContext, type Placement } from './useClockEntrance';

/** From the page's start: a picture that takes longer holds no clock back. */
const LONGEST_WAIT_MS = 1000;
/** Enough for the first frames of the picture. */
const HEAD_START_MS = 50;

/**
 * Whether a world's clock may start. That keeps the page busy, so it lets the picture that covers it come into view
 * before. A clock that arrives by flight has to stand when it lands.
 */
export function useCoverFirst(cover: string | null, placement: Placement): boolean {
  const isLanding = useContext(DeskLandingContext);
  const isHidden = placement === 'waiting';
  const [hasWaited, setHasWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setHasWaited(true), isHidden ? LONGEST_WAIT_MS : HEAD_START_MS);
    return () => clearTimeout(timer);
  }, [isHidden]);
  return hasWaited || isLanding || cover === null;
}
