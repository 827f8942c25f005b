/*
 * Lets one decorative fish swim across its container, hidden from assistive technology. The
 * component renders the nodes, and an effect hands them to animateReminderInsect, whose returned
 * function ends the animation before the next run or on unmount. Size and motion preference are
 * read through a ref while it runs, so a new size need not restart a swimming fish.
 */
import { useEffect, useRef } from 'react';
import { flyStyles } from '../../../shared/restReminder/flyStyles';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import { useLatest } from '../../app/motion/useLatest';
import { useFishBodies } from '../fish/FishBodyProvider';
import { FishIcon } from '../fish/FishIcon';
import { useCatalog } from '../status/CatalogProvider';
import { animateReminderInsect } from './animateReminderInsect';
import './FlyBackgroundWalker.css';

/** One faint fish behind whatever lies over it. */
export function FlyBackgroundWalker({ size }: { readonly size: number }) {
  const bodies = useFishBodies();
  const catalog = useCatalog();
  const isActive = useRouteActive();
  const reducedMotion = useReducedMotion();
  const container = useRef<HTMLDivElement>(null);
  const walker = useRef<HTMLSpanElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  const look = useLatest({ size, reducedMotion });
  /** A swimming fish grows with its next frame; a still one has none. */
  const stillSize = reducedMotion ? size : null;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another still size, another picture
  useEffect(() => {
    // Without bodies the icon is rendered and there is no canvas yet; the effect runs again once
    // they arrive.
    if (!isActive || !bodies || !container.current || !walker.current || !canvas.current) return;
    // An empty catalog is passed on as undefined below, so that the fish is made without a pool
    // instead of with one that has no species in it.
    const pool = catalog?.fish.map(({ sourceId }) => sourceId) ?? [];
    return animateReminderInsect(
      container.current,
      walker.current,
      canvas.current,
      bodies,
      () => look.current,
      pool.length > 0 ? pool : undefined,
    );
  }, [bodies, catalog, isActive, reducedMotion, stillSize, look]);

  return (
    <div ref={container} className="bq-background-fish" aria-hidden="true">
      <span ref={walker} style={{ width: size, height: size }}>
        {bodies ? <canvas ref={canvas} /> : <FishIcon style={flyStyles[0]?.id ?? ''} size={size} />}
      </span>
    </div>
  );
}
