import { timingSafeEqual } from 'node:crypto';
import type { IncomingHttpHeaders } from 'node:http';

export const HOST_NAME = 'brisquel.localhost';

export interface Gate {
  readonly port: number;
  /** What the browser shows with every request once it has come in by the entry address. */
  readonly pass: string;
}

/** Cookies ignore ports: each desktop on this machine has a name of its own. */
export const passName = ({ port }: Gate): string => `brisquel-desktop-${port}`;

export const desktopOrigin = ({ port }: Gate): string => `http://${HOST_NAME}:${port}`;

export const isSame = (given: string, secret: string): boolean => {
  const [one, other] = [Buffer.from(given), Buffer.from(secret)];
  return one.length === other.length && timingSafeEqual(one, other);
};

/** Name of the part of the desktop that a request is for: "" the desktop itself; null: for nobody here. */
export function addressedPart({ port }: Gate, host: string | undefined): string | null {
  const name = `${HOST_NAME}:${port}`;
  if (host === name) return '';
  const suffix = `.${name}`;
  return host?.endsWith(suffix) && /^[a-z0-9.-]+$/.test(host.slice(0, -suffix.length))
    ? host.slice(0, -suffix.length)
    : null;
}

/**
 * Any page in the user's browser can send requests to this machine. Only the desktop's own pages are heard:
 * they carry the pass, and come from exactly the host that they address.
 */
export function isAdmitted(gate: Gate, headers: IncomingHttpHeaders, { isSocket = false } = {}): boolean {
  if (addressedPart(gate, headers.host) === null) return false;
  const { origin } = headers;
  if (origin === undefined ? isSocket : origin !== `http://${headers.host}`) return false;
  const pairs = (headers.cookie ?? '').split('; ').map((pair) => pair.split('='));
  return pairs.some(([name, value = '']) => name === passName(gate) && isSame(value, gate.pass));
}
