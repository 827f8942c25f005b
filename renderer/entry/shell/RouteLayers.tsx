/*
 * Stacks the main window's pages and animates the change between them. On each render the router's
 * location and outlet go through `followRoute`, whose state says which pages are current, leaving
 * or kept, and `drawnLayers` turns that into one `Layer` each. A layer gives its page the location
 * it was made for, so pages behind the current one don't follow the router. The leaving page goes
 * by whichever comes first: the end of its own fade, the new page's word that it covers it, or a
 * timer.
 */
import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { UNSAFE_LocationContext as LocationContext, useLocation, useNavigationType, useOutlet } from 'react-router';
import { type OverlayState, OverlayStateContext, useOverlayState } from '../../app/contexts/OverlayStateContext';
import { RevealTransitionContext } from '../../app/contexts/RevealTransitionContext';
import { RouteActiveContext } from '../../app/contexts/RouteActiveContext';
import { cn } from '../../app/kit/cn';
import { FaultBoundary } from '../../app/kit/FaultBoundary';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import { pageVariant } from '../pageVariant';
import { isKeepAlive } from '../routes/keepAlive';
import { type DrawnLayer, drawnLayers, followRoute, type LayersState, startLayers } from '../routes/routeLayers';
import { pageTop } from '../titleBar/titleBarMode';
import { useIsArriving } from './useIsArriving';
import { useReturningFocus } from './useReturningFocus';
import './RouteLayers.css';

interface Props {
  /** Content read under another key is in another language or for another market. */
  readonly language: string;
  readonly owner: string;
}

const EXIT_MS = 200;
const BURST_MS = 900;

/** Keeps the keyboard handlers of pages behind the current one quiet. */
const COVERED: OverlayState = { source: { active: false }, kind: 'search' };

const nothing = () => {};

function animationClass(role: DrawnLayer['role'], { burst, enter }: LayersState): string | false {
  // A current page that doesn't enter gets `false`, which adds no class.
  if (role === 'current') return enter && 'bq-route-enter';
  if (role === 'hidden') return 'bq-route-hidden';
  return burst ? 'bq-route-held' : 'bq-route-exit';
}

interface LayerProps {
  readonly drawn: DrawnLayer;
  readonly state: LayersState;
  readonly release: () => void;
}

function Layer({ drawn: { layer, role }, state, release }: LayerProps): ReactNode {
  const overlay = useOverlayState();
  const isCurrent = role === 'current';
  const { location, action: navigationType, outlet } = layer;
  // The serial grows with every change of page, language or owner, so 0 means the page the window
  // opened with.
  const isFirst = state.serial === 0;
  const focus = useReturningFocus<HTMLDivElement>(isCurrent, isFirst);
  const isArriving = useIsArriving(isCurrent, isFirst);
  // The same object as long as the location is the same, so a waiting page isn't rendered again
  // just because its context value is new.
  const place = useMemo(() => ({ location, navigationType }), [location, navigationType]);
  return (
    <div
      className={cn('bq-route-layer', animationClass(role, state))}
      aria-hidden={!isCurrent}
      inert={!isCurrent}
      data-arriving={isArriving || undefined}
      style={{ top: pageTop(pageVariant, layer.path) - pageTop(pageVariant, state.current.path) }}
      {...focus}
      onAnimationEnd={({ target, currentTarget }) => {
        // Animations inside the page bubble up to here, hence the comparison of targets. During a
        // burst the old page holds still until it is covered or time runs out.
        if (role === 'previous' && !state.burst && target === currentTarget) release();
      }}
    >
      <LocationContext.Provider value={place}>
        <OverlayStateContext.Provider value={isCurrent ? overlay : COVERED}>
          <RouteActiveContext.Provider value={isCurrent}>
            <RevealTransitionContext.Provider value={isCurrent && state.burst ? release : nothing}>
              <FaultBoundary>{outlet}</FaultBoundary>
            </RevealTransitionContext.Provider>
          </RouteActiveContext.Provider>
        </OverlayStateContext.Provider>
      </LocationContext.Provider>
    </div>
  );
}

/** The pages of the main window, one over the other: the current one, the one that gives way, and those that wait. */
export function RouteLayers({ language, owner }: Props) {
  const location = useLocation();
  const action = useNavigationType();
  const outlet = useOutlet();
  const reducedMotion = useReducedMotion();
  const arrived = { path: location.pathname, language, location, action, outlet };
  const [state, setState] = useState(() => startLayers(arrived, owner));
  const next = followRoute(state, arrived, owner, { isKeepAlive, reducedMotion });
  // Setting state while rendering makes React start over before it draws the layers, so no frame
  // shows the old page under the new address. It ends there: for the same location, language and
  // owner `followRoute` returns the state it was given.
  if (next !== state) setState(next);

  // Called late or twice, it returns the same state, so nothing is drawn again.
  const release = useCallback(
    () => setState((current) => (current.previous ? { ...current, previous: null } : current)),
    [],
  );
  const { serial, burst } = state;
  // biome-ignore lint/correctness/useExhaustiveDependencies: every change has a time limit of its own
  useEffect(() => {
    // The limit holds even if no animation ever ends. The serial is among the dependencies because
    // two plain changes in a row would otherwise share the first one's 200 ms.
    const timer = setTimeout(release, reducedMotion ? 0 : burst ? BURST_MS : EXIT_MS);
    return () => clearTimeout(timer);
  }, [serial, burst, reducedMotion, release]);

  // The identity as key keeps a page mounted while its role changes. Another language, or another
  // owner of a personal page, gives another key and so a fresh page.
  return drawnLayers(state, isKeepAlive).map((drawn) => (
    <Layer key={drawn.identity} drawn={drawn} state={state} release={release} />
  ));
}
