/*
 * Carries out a request to place a world that came along in the route state, once per location
 * key, and replaces the history entry as it does so.
 */
import { useEffect, useRef } from 'react';
import { useLocation, useNavigate, useNavigationType } from 'react-router';
import type { WorldCardRecord } from '../../../shared/channels';
import { PATHS } from '../../app/navigation/paths';
import { worldRouteState } from '../../app/session/worldRouteState';

/** Places the world when somebody came for that, and never again when they pass here later. */
export function usePlaceOnArrival(card: WorldCardRecord | null, place: (card: WorldCardRecord) => void): void {
  const { key, state } = useLocation();
  // POP covers going back or forward and the first load, where old route state can return.
  const isArrival = useNavigationType() !== 'POP';
  const navigate = useNavigate();
  const placedFor = useRef<string | null>(null);
  const isAsked = isArrival && state?.place === true;
  useEffect(() => {
    // Guards against a second placing when card or place changes under the same key.
    if (!isAsked || !card || placedFor.current === key) return;
    placedFor.current = key;
    void navigate(PATHS.world(card.id), { replace: true, state: worldRouteState(card) });
    place(card);
  }, [isAsked, card, key, navigate, place]);
}
