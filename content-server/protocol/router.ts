/*
 * Finds the endpoint for a method and a path. The endpoints are sorted into two tables once, at
 * creation: fixed paths by method and full path, paths with placeholders by method and number of
 * segments. A lookup tries the first table, then walks the candidates of equal length in the order
 * they were given, and the first that fits wins.
 */
import type { Endpoint } from './endpoint';

export interface Match {
  readonly endpoint: Endpoint;
  readonly params: Readonly<Record<string, string>>;
}

export type FindEndpoint = (method: string, path: string) => Match | null;

const noParams: Readonly<Record<string, string>> = {};

/** Fixed paths are looked up at once and win over paths with placeholders. */
export function createRouter(endpoints: readonly Endpoint[]): FindEndpoint {
  const fixed = new Map<string, Match>();
  const open = new Map<string, { endpoint: Endpoint; segments: readonly string[] }[]>();
  for (const endpoint of endpoints) {
    const segments = endpoint.path.split('/');
    if (endpoint.path.includes('{')) {
      // The empty text before the leading slash counts as a segment, so `GET /a/{id}` lies under
      // `GET 3`.
      const key = `${endpoint.method} ${segments.length}`;
      open.set(key, [...(open.get(key) ?? []), { endpoint, segments }]);
    } else {
      fixed.set(`${endpoint.method} ${endpoint.path}`, { endpoint, params: noParams });
    }
  }

  return (method, path) => {
    const match = fixed.get(`${method} ${path}`);
    if (match) return match;
    const segments = path.split('/');
    for (const candidate of open.get(`${method} ${segments.length}`) ?? []) {
      const params = readParams(candidate.segments, segments);
      if (params) return { endpoint: candidate.endpoint, params };
    }
    return null;
  };
}

function readParams(pattern: readonly string[], segments: readonly string[]): Record<string, string> | null {
  const params: Record<string, string> = {};
  for (const [index, part] of pattern.entries()) {
    const segment = segments[index] ?? '';
    if (part.startsWith('{')) {
      // Decoded only after the path was split, so an encoded slash stays inside its value.
      const value = decode(segment);
      // Catches both a malformed escape, which is null, and an empty segment: a placeholder needs
      // a value.
      if (!value) return null;
      params[part.slice(1, -1)] = value;
    } else if (part !== segment) return null;
  }
  return params;
}

function decode(segment: string): string | null {
  try {
    return decodeURIComponent(segment);
  } catch {
    return null;
  }
}
