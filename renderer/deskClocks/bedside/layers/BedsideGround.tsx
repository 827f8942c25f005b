/*
 * Puts the backdrop and the small time of a layout in one layer, and shows the former layout's
 * layer before the new one in the markup for as long as useSuccession still reports it. Each
 * layer's motion goes to the stylesheet as data-motion and to its children by context.
 */
import { useMemo } from 'react';
import type { BedsidePrefs } from '../bedsidePrefs';
import { useSuccession } from '../useSuccession';
import { type BackdropProps, BedsideBackdrop } from './BedsideBackdrop';
import { BedsideSmallTime } from './BedsideSmallTime';
import { type LayoutMotion, LayoutMotionContext } from './LayoutMotion';
import './BedsideGround.css';

const FADE_MS = 600;

const layoutOf = ({ layout }: BedsidePrefs): string => layout;

function LayoutLayer({ prefs, motion, ...props }: BackdropProps & { readonly motion: LayoutMotion }) {
  const { current, entering } = motion;
  return (
    <LayoutMotionContext value={motion}>
      <div className="bq-bedside-layout" data-motion={current ? (entering ? 'entering' : undefined) : 'leaving'}>
        <BedsideBackdrop {...props} prefs={prefs} />
        <BedsideSmallTime prefs={prefs} />
      </div>
    </LayoutMotionContext>
  );
}

/** All that lies behind the clock, for each layout; one gives way to another. */
export function BedsideGround(props: BackdropProps) {
  // The leaving layer gets previous.value in place of the live prefs, so it goes on drawing the
  // old layout while the new layer follows props.
  const { current, previous } = useSuccession(props.prefs, layoutOf, FADE_MS);
  const entering = previous !== null;
  // Memoized because a new object here would make the context's readers render again each time.
  const arriving = useMemo(() => ({ current: true, entering }), [entering]);
  const leaving = useMemo(() => ({ current: false, entering: false }), []);
  return (
    <>
      {previous && <LayoutLayer key={previous.key} {...props} prefs={previous.value} motion={leaving} />}
      <LayoutLayer key={current.key} {...props} motion={arriving} />
    </>
  );
}
