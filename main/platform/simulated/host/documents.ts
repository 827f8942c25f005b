import type { SimulatedDesktop } from '../desktop';

/** Path below which the desktop keeps its own files on every host it plays. */
export const OWN_PATH = '/.desktop/';

const CONTENT_TYPES: Readonly<Record<string, string>> = {
  html: 'text/html; charset=utf-8',
  js: 'text/javascript; charset=utf-8',
  css: 'text/css; charset=utf-8',
  json: 'application/json',
  map: 'application/json',
  svg: 'image/svg+xml',
  png: 'image/png',
  ico: 'image/x-icon',
  webp: 'image/webp',
  jpg: 'image/jpeg',
  woff2: 'font/woff2',
  woff: 'font/woff',
  mp4: 'video/mp4',
  webm: 'video/webm',
  wasm: 'application/wasm',
};

export const contentType = (path: string): string =>
  CONTENT_TYPES[path.slice(path.lastIndexOf('.') + 1).toLowerCase()] ?? 'application/octet-stream';

/** Puts script elements before everything else in the document, its content policy included. */
export function withScripts(document: string, scripts: string): string {
  const start = /<head(\s[^>]*)?>/i.exec(document) ?? /<!doctype[^>]*>/i.exec(document);
  const at = start ? start.index + start[0].length : 0;
  return document.slice(0, at) + scripts + document.slice(at);
}

export const PAGE_RUNTIME = `<script src="${OWN_PATH}pageRuntime.js"></script>`;

/** `bridge`: number of the page whose bridge script it gets, or null. */
export function outsideRuntime({ identity, appearance }: SimulatedDesktop, bridge: number | null): string {
  const isDark = appearance.prefersDark() && 'data-dark';
  const isStill = appearance.prefersReducedMotion() && 'data-still';
  const traits = [isDark, isStill, bridge !== null && 'data-bridge'].filter(Boolean).join(' ');
  return (
    `<script src="${OWN_PATH}outsideRuntime.js" data-system="${identity.system}" ${traits}></script>` +
    (bridge === null ? '' : `<script src="${OWN_PATH}bridge/${bridge}.js"></script>`)
  );
}

/** The page's scripts never see the connector: it is gone when the bridge has taken it. */
export const onceOnly = (bridge: string): string =>
  `try {\n${bridge}\n} finally { delete globalThis.bridgeConnector; }`;
