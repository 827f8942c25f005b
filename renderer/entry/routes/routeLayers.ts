import type { ReactElement } from 'react';
import type { Location, NavigationType } from 'react-router';
import { isPersonalPath, PATHS } from '../../app/navigation/paths';
import { burstFromState, freshFromState, worldFromState } from '../../stage/revealRouteState';
import { isCategoryPath } from './keepAlive';

/** A page as the router made it for one location. */
export interface RouteLayer {
  readonly path: string;
  /** For which language and market its content was read. */
  readonly language: string;
  readonly location: Location;
  readonly action: NavigationType;
  readonly outlet: ReactElement | null;
}

export interface LayersState {
  readonly current: RouteLayer;
  /** The layer just left, while it gives way. */
  readonly previous: RouteLayer | null;
  /** Pages that stay mounted, by path. */
  readonly kept: ReadonlyMap<string, RouteLayer>;
  readonly owner: string;
  /** The new page bursts open over the old one, which holds still for it. */
  readonly burst: boolean;
  readonly enter: boolean;
  readonly serial: number;
}

export interface LayerRules {
  readonly isKeepAlive: (path: string) => boolean;
  readonly reducedMotion: boolean;
}

export const startLayers = (current: RouteLayer, owner: string): LayersState => ({
  current,
  previous: null,
  kept: new Map(),
  owner,
  burst: false,
  enter: false,
  serial: 0,
});

function isRevealBurst(from: string, { path, location: { state } }: RouteLayer): boolean {
  const worldId = /^\/reveal\/([^/]+)\/?$/.exec(path)?.[1];
  if (from !== PATHS.today || worldId === undefined) return false;
  return freshFromState(state) && burstFromState(state) !== null && worldFromState(state, Number(worldId)) !== null;
}

/** The state after the router has shown `next`; the same state when nothing is new. */
export function followRoute(
  state: LayersState,
  next: RouteLayer,
  owner: string,
  { isKeepAlive, reducedMotion }: LayerRules,
): LayersState {
  const last = state.current;
  const isSameLanguage = next.language === last.language;
  const isSameOwner = owner === state.owner;
  const isSamePath = next.path === last.path;
  if (isSameLanguage && isSameOwner && isSamePath)
    return next.location === last.location ? state : { ...state, current: next };

  const isSameAudience = isSameLanguage && isSameOwner;
  // A guest is led away from a personal page: kept, it would lead nobody away the next time.
  const isKept = (path: string) => isKeepAlive(path) && !(owner === 'guest' && isPersonalPath(path));
  const burst = !reducedMotion && isSameAudience && isRevealBurst(last.path, next);
  const hasSignedIn = state.owner === 'guest' && !isSameOwner;
  const kept = new Map(isSameLanguage && (isSameOwner || hasSignedIn) ? state.kept : []);
  if (isSameAudience && isKept(last.path)) kept.set(last.path, last);
  if (isCategoryPath(next.path))
    for (const path of [...kept.keys()]) if (isCategoryPath(path) && path !== next.path) kept.delete(path);
  if (isKept(next.path)) kept.set(next.path, next);
  return {
    current: next,
    previous: isSameAudience && !reducedMotion ? last : null,
    kept,
    owner,
    burst,
    enter: !reducedMotion && (isSameOwner ? !burst : !isSamePath),
    serial: state.serial + 1,
  };
}

export interface DrawnLayer {
  /** The page stays mounted as long as a layer of this identity is drawn. */
  readonly identity: string;
  readonly layer: RouteLayer;
  readonly role: 'current' | 'previous' | 'hidden';
}

export function drawnLayers(state: LayersState, isKeepAlive: LayerRules['isKeepAlive']): readonly DrawnLayer[] {
  const { current, previous, owner } = state;
  const layers = new Map(state.kept);
  if (isKeepAlive(current.path)) layers.set(current.path, current);
  if (previous && previous.path !== current.path && !layers.has(previous.path)) layers.set(previous.path, previous);
  layers.set(current.path, current);
  return [...layers.values()].map((layer) => ({
    identity: [layer.path, layer.language, isPersonalPath(layer.path) ? owner : ''].join(':'),
    layer,
    role: layer === current ? 'current' : layer.path === previous?.path ? 'previous' : 'hidden',
  }));
}
