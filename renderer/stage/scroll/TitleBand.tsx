/*
 * Draws a band as high as the title bar and follows the scrolling of its parent element. One class
 * says that the content has moved up, the other that it is moving right now. The negative margin
 * takes back the band's height, so it moves nothing below it.
 */
import { useEffect, useRef, useState } from 'react';
import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';
import { cn } from '../../app/kit/cn';
import './TitleBand.css';

const SCROLLED_PX = 8;

/** The title bar's ground over all that has scrolled under it. Stands first in the scroller. */
export function TitleBand() {
  const band = useRef<HTMLDivElement>(null);
  const [isShown, setShown] = useState(false);
  const [isMoving, setMoving] = useState(false);
  useEffect(() => {
    const scroller = band.current?.parentElement;
    if (!scroller) return;
    const listeners = new AbortController();
    const { signal } = listeners;
    const move = () => {
      // At 8 px the band is still hidden; it shows from just above that.
      setShown(scroller.scrollTop > SCROLLED_PX);
      setMoving(true);
    };
    scroller.addEventListener('scroll', move, { signal, passive: true });
    scroller.addEventListener('scrollend', () => setMoving(false), { signal });
    // One abort takes off both listeners.
    return () => listeners.abort();
  }, []);
  return (
    <div
      ref={band}
      className={cn('bq-today-band', isShown && 'is-shown', isMoving && 'is-moving')}
      style={{ height: TITLE_BAR_HEIGHT, marginBottom: -TITLE_BAR_HEIGHT }}
      aria-hidden="true"
    />
  );
}
