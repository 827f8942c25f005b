import { type RoutedWindow, WINDOW_ROUTES, type WindowQuery } from '../../../shared/windowRoutes';
import { isMainPath } from './paths';

export type WindowKind = 'main' | RoutedWindow;

interface WindowRoute {
  readonly path: string;
  /** Null: no window has such a page. */
  readonly kind: WindowKind | null;
  readonly query: WindowQuery;
}

function kindOf(path: string): WindowKind | null {
  const routed = (Object.keys(WINDOW_ROUTES) as RoutedWindow[]).find((kind) => WINDOW_ROUTES[kind] === path);
  return routed ?? (isMainPath(path) ? 'main' : null);
}

/** What the address of this window asks for. */
export function readWindowRoute(): WindowRoute {
  const [path = '', query] = window.location.hash.slice(1).split('?');
  return { path, kind: kindOf(path), query: Object.fromEntries(new URLSearchParams(query)) };
}
