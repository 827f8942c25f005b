/*
 * Answers the HTTP requests of the desktop's server: its document, the application's page files,
 * icons, bridge scripts, private schemes and outside pages. The host of a request becomes a part:
 * the empty part is the desktop itself, another one belongs to an outside page or to a scheme.
 * Apart from control and the entry address, a request must be admitted before its path is looked
 * at. What fails on the way ends in the listener, as a 500 or a cut connection.
 */
import { createReadStream, readFileSync, statSync } from 'node:fs';
import type { IncomingMessage, OutgoingHttpHeaders, RequestListener, ServerResponse } from 'node:http';
import { join, normalize } from 'node:path';
import { pipeline } from 'node:stream/promises';
import type { SimulatedDesktop } from '../desktop';
import { decodeClone, encodeClone } from '../wire/cloneCodec';
import type { AskedQuestion } from '../wire/protocol';
import { contentType, OWN_PATH, onceOnly, PAGE_RUNTIME, withScripts } from './documents';
import { addressedPart, desktopOrigin, type Gate, HOST_NAME, isAdmitted, isSame, passName } from './guard';
import { type OutsidePages, readAll } from './outsidePages';
import { admitSchemes, PAGES_PATH, rendererFolder } from './tabPages';

export interface RequestSetup {
  readonly desktop: SimulatedDesktop;
  readonly gate: Gate;
  readonly entryPath: string;
  readonly bundles: string;
  readonly outside: OutsidePages;
  readonly control: ((request: IncomingMessage, response: ServerResponse) => Promise<void>) | null;
  readonly iconFile: (number: number) => string | undefined;
  readonly bridgeScript: (page: number) => string | undefined;
  readonly settle: (asked: AskedQuestion) => Promise<unknown>;
}

export const ICON_PATH = `${OWN_PATH}icon/`;

const DESKTOP_DOCUMENT = `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <title>Brisquel</title>
    <link rel="icon" href="data:,">
    <link rel="stylesheet" href="${OWN_PATH}desktop.css">
    <script defer src="${OWN_PATH}desktop.js"></script>
  </head>
  <body></body>
</html>
`;

/** Frames may come from anywhere: the system browser shows the web. */
const DESKTOP_POLICY =
  "default-src 'self'; style-src 'self' 'unsafe-inline'; img-src 'self' data:; font-src data:; frame-src *; frame-ancestors 'self'";

const REFUSAL = 'This desktop opens only by the address that the program printed when it started.';

/**
 * Set before the request is routed, so a later setHeader of the same name replaces the value, as
 * sendFile does with cache-control.
 */
const GENERAL_HEADERS = {
  'cross-origin-resource-policy': 'same-origin',
  'referrer-policy': 'no-referrer',
  'cache-control': 'no-store',
  'x-content-type-options': 'nosniff',
};

/**
 * Headers given here join those set earlier with setHeader and win over them where the names are
 * equal.
 */
function finish(
  response: ServerResponse,
  status: number,
  headers: OutgoingHttpHeaders = {},
  body?: string | Uint8Array,
) {
  response.writeHead(status, headers).end(body);
}

const ofType = (extension: string): OutgoingHttpHeaders => ({ 'content-type': contentType(`.${extension}`) });

/** Dots in the path never lead out of the folder. */
const within = (folder: string, path: string): string => join(folder, normalize(`/${decodeURIComponent(path)}`));

export function createRequestListener(setup: RequestSetup): RequestListener {
  return (request, response) => {
    for (const [name, value] of Object.entries(GENERAL_HEADERS)) response.setHeader(name, value);
    answer(setup, request, response).catch(() => {
      // Once the headers are out the status can't change, so the connection is cut instead of
      // passing half a body off as whole.
      if (response.headersSent) response.destroy();
      else finish(response, 500);
    });
  };
}

async function answer(setup: RequestSetup, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const { gate, control, outside } = setup;
  const part = addressedPart(gate, request.headers.host);
  const path = (request.url ?? '/').replace(/[?#].*$/, '');

  // Stands ahead of the admission check: the control handler also gets requests without the pass.
  // With control null, such a path goes through the checks below like another.
  if (control && part === '' && path.startsWith('/control/')) return control(request, response);
  if (part === '' && isSame(path, setup.entryPath)) {
    // The domain covers the hosts of private schemes and outside pages.
    const pass = `${passName(gate)}=${gate.pass}; Domain=${HOST_NAME}; Path=/; HttpOnly; SameSite=Strict`;
    return finish(response, 302, { 'set-cookie': pass, location: '/' });
  }
  if (part === null || !isAdmitted(gate, request.headers)) return finish(response, 403, ofType('txt'), REFUSAL);

  const ancestors = part === '' ? "'self'" : `'self' ${desktopOrigin(gate)}`;
  response.setHeader('content-security-policy', `frame-ancestors ${ancestors}`);
  // Comes before the split by part, so paths below OWN_PATH are answered on the hosts of schemes
  // and outside pages too, and never reach those.
  if (path.startsWith(OWN_PATH)) return sendOwn(setup, part, path.slice(OWN_PATH.length), request, response);
  if (part !== '') {
    return outside.has(part)
      ? outside.answer(part, request, response)
      : sendFromScheme(setup.desktop, part, request, response);
  }
  if (path === '/') {
    response.setHeader('content-security-policy', DESKTOP_POLICY);
    return finish(response, 200, ofType('html'), DESKTOP_DOCUMENT);
  }
  // The body holds a question together with the count of messages to hear first; the result goes
  // back in the same encoding. If settle throws, the listener answers 500.
  if (path === '/ask' && request.method === 'POST') {
    const asked = decodeClone(await readAll(request)) as AskedQuestion;
    return finish(response, 200, ofType('bin'), encodeClone(await setup.settle(asked)));
  }
  if (!path.startsWith(PAGES_PATH)) return finish(response, 404);

  const file = within(rendererFolder(setup.desktop), path.slice(PAGES_PATH.length));
  // An existing HTML file is read and rewritten for each request, so it gets no tag and stays
  // under no-store. A missing one goes to sendFile too, which answers 404.
  if (!file.endsWith('.html') || !isFile(file)) return sendFile(file, request, response);
  const document = admitSchemes(gate, readFileSync(file, 'utf8'), setup.desktop.schemes.declared());
  return finish(response, 200, ofType('html'), withScripts(document, PAGE_RUNTIME));
}

async function sendOwn(
  setup: RequestSetup,
  part: string,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  // "icon/3" gives the kind "icon" and the number "3"; "desktop.css" doesn't match, leaves both
  // undefined and is looked up among the bundles.
  const [, kind, number] = /^(icon|bridge)\/(\d+)/.exec(path) ?? [];
  if (kind === 'icon') return sendFile(setup.iconFile(Number(number)), request, response);
  if (kind !== 'bridge') return sendFile(within(setup.bundles, path), request, response);
  // The script holds the application's keys: pages from outside get none but their own.
  const isTheirs = part === '' || setup.outside.bridgeOn(part) === Number(number);
  // If bridgeOn gives 4 for a part, "bridge/5" is refused there. A refused number and an unknown
  // page both end as undefined, hence in the same 404.
  const script = isTheirs ? setup.bridgeScript(Number(number)) : undefined;
  if (script === undefined) finish(response, 404);
  else finish(response, 200, ofType('js'), onceOnly(readFileSync(script, 'utf8')));
}

const isFile = (name: string): boolean => statSync(name, { throwIfNoEntry: false })?.isFile() ?? false;

async function sendFile(name: string | undefined, request: IncomingMessage, response: ServerResponse): Promise<void> {
  if (name === undefined || !isFile(name)) return finish(response, 404);
  const { mtimeMs, size } = statSync(name);
  const tag = `"${mtimeMs}-${size}"`;
  response.setHeader('content-type', contentType(name));
  // Replaces no-store: the browser may keep a copy but has to ask each time, and that is what
  // brings the tag back for the 304 below.
  response.setHeader('cache-control', 'no-cache');
  response.setHeader('etag', tag);
  if (request.headers['if-none-match'] === tag) return finish(response, 304);
  await pipeline(createReadStream(name), response);
}

async function sendFromScheme(
  desktop: SimulatedDesktop,
  part: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const { method = 'GET', url = '/', headers } = request;
  // The last dot divides: "a.tales.bq-story" gives the host "a.tales" and the scheme "bq-story".
  // Without a dot the scheme is empty.
  const [, host, scheme = ''] = /^(.*)\.([^.]+)$/.exec(part) ?? [];
  if (!desktop.schemes.declared().includes(scheme)) return finish(response, 404);
  // The cookie carries the pass of the gate, so it's kept from the application's scheme handler.
  // Headers with several values are left out as well.
  const plain = Object.entries(headers).flatMap(([name, value]) =>
    typeof value === 'string' && name !== 'cookie' ? [[name, value] as const] : [],
  );
  const given = await desktop.schemes.request({
    address: `${scheme}://${host}${url}`,
    method,
    headers: Object.fromEntries(plain),
  });
  // The handler's headers replace those set before, the general ones included; only the content
  // policy is added to what is there.
  for (const [name, value] of Object.entries(given.headers)) {
    // A second policy narrows the first: the one about ancestors stays.
    if (name.toLowerCase() === 'content-security-policy') response.appendHeader(name, value);
    else response.setHeader(name, value);
  }
  finish(response, given.status, {}, given.body ?? undefined);
}
