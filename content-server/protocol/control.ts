import type { IncomingMessage } from 'node:http';
import type { Delivery } from './collector';
import type { Answer } from './endpoint';
import type { Fault } from './faults';
import { readBody } from './readBody';
import type { LoggedRequest } from './requestLog';
import type { Feedback } from './serverState';

export interface ClockChange {
  /** Milliseconds since the epoch; the clock goes on from there. */
  readonly now?: number;
  /** Moves the clock on (or back) by so many milliseconds. */
  readonly advanceMs?: number;
  /** Off: signatures of any age pass, for clients whose own clock is moved. */
  readonly isTimeChecked?: boolean;
}

export type SessionAction = 'expireAccess' | 'revoke' | 'replace';

/** What tests and developers can do to a running server, in the same process or under `/__control/`. */
export interface ServerControl {
  readonly addFault: (fault: Fault) => void;
  /** expireAccess: the next call gets 401 and must refresh. replace: as if signed in on another computer. */
  readonly changeSession: (userId: number, action: SessionAction) => void;
  /** The last code sent to an address. */
  readonly lastCode: (email: string) => string | null;
  readonly requests: () => readonly LoggedRequest[];
  /** What came for the analytics and crash-reporting services. */
  readonly deliveries: () => readonly Delivery[];
  /** What people have written, oldest first, with their logs still encrypted. */
  readonly feedback: () => readonly Feedback[];
  readonly changeClock: (change: ClockChange) => { readonly now: number };
  /** Back to the state after the start: accounts, shelves, clock, faults and all. */
  readonly reset: () => void;
}

export const controlRoot = '/__control/';

export async function answerControlRequest(
  control: ServerControl,
  request: IncomingMessage,
  path: string,
  query: string,
): Promise<Answer> {
  const { socket, headers } = request;
  // Only programs on this machine: not the network, and no web page that happens to run in its browser. A page's own
  // host may have been made to point here: then its requests have no origin, but still that host's name.
  if (!isLoopback(socket.remoteAddress) || !isLoopbackHost(headers.host) || headers.origin !== undefined) {
    return { refuse: 403 };
  }
  const body = (await readBody(request)) as Record<string, unknown> | undefined;
  switch (`${request.method} ${path.slice(controlRoot.length)}`) {
    case 'GET code':
      return { data: control.lastCode(new URLSearchParams(query).get('email') ?? '') };
    case 'GET requests':
      return { data: control.requests() };
    case 'GET deliveries':
      return { data: control.deliveries() };
    case 'GET feedback':
      return { data: control.feedback() };
    case 'POST reset':
      control.reset();
      return { data: null };
    case 'POST clock':
      if (![body?.now, body?.advanceMs].every((value) => value === undefined || Number.isFinite(value))) {
        return { refuse: 422, message: 'now and advanceMs are milliseconds.' };
      }
      return { data: control.changeClock(body ?? {}) };
    case 'POST fault':
      if (!isFault(body)) {
        return {
          refuse: 422,
          message: 'A fault needs a path; its status is 200 to 599, times and delayMs are numbers.',
        };
      }
      control.addFault(body);
      return { data: null };
    case 'POST session':
      if (typeof body?.userId !== 'number' || !isSessionAction(body.action)) {
        return { refuse: 422, message: 'Needs userId and the action expireAccess, revoke or replace.' };
      }
      control.changeSession(body.userId, body.action);
      return { data: null };
    default:
      return { refuse: 404 };
  }
}

/** A fault is played while others ask: one that can't be played would strike requests that it doesn't name. */
function isFault(value: unknown): value is Fault {
  const fault = (value ?? {}) as Readonly<Record<string, unknown>>;
  const { method = '', path, times = 1, status = 200, headers = {}, delayMs = 0 } = fault;
  return (
    typeof path === 'string' &&
    typeof method === 'string' &&
    Number.isInteger(times) &&
    Number.isInteger(status) &&
    Number(status) >= 200 &&
    Number(status) <= 599 &&
    Number.isFinite(delayMs) &&
    typeof headers === 'object' &&
    Object.values(headers ?? {}).every((header) => typeof header === 'string')
  );
}

function isSessionAction(value: unknown): value is SessionAction {
  return value === 'expireAccess' || value === 'revoke' || value === 'replace';
}

function isLoopback(address: string | undefined): boolean {
  return address !== undefined && /^(::ffff:)?127\.|^::1$/.test(address);
}

function isLoopbackHost(host: string | undefined): boolean {
  return host !== undefined && /^(127\.0\.0\.1|localhost|\[::1\])(:\d+)?$/.test(host);
}
