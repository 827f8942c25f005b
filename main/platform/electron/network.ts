import { app, type IncomingMessage, net, protocol, session } from 'electron';
import type { PrivateSchemes, WebNetwork, WebResponse } from '../platform';

const joined = (headers: Record<string, string | string[]>): Record<string, string> =>
  Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), [value].flat().join(', ')]));

export const network: WebNetwork = {
  request: ({ address, method = 'GET', headers = {}, body, signal }) =>
    new Promise<WebResponse>((resolve, reject) => {
      signal?.throwIfAborted();
      const request = net.request({ url: address, method, redirect: 'manual', useSessionCookies: false });
      for (const [name, value] of Object.entries(headers)) request.setHeader(name, value);
      // Also while the body is on its way, long after the request itself has closed.
      signal?.addEventListener(
        'abort',
        () => {
          request.abort();
          reject(signal.reason);
        },
        { once: true },
      );
      request.on('error', reject);
      request.on('redirect', (status, _method, location, redirectHeaders) => {
        resolve({ status, headers: { ...joined(redirectHeaders), location }, body: noBody() });
        request.abort();
      });
      request.on('response', (response: IncomingMessage) => {
        resolve({
          status: response.statusCode,
          headers: joined(response.headers),
          // The message is a readable stream, though its type doesn't say so.
          body: response as unknown as AsyncIterable<Uint8Array>,
        });
      });
      request.end(typeof body === 'string' || body === undefined ? body : Buffer.from(body));
    }),
  reloadProxySettings: () => session.defaultSession.forceReloadProxyConfig(),
  clearHostCache: () => session.defaultSession.clearHostResolverCache(),
};

async function* noBody(): AsyncGenerator<Uint8Array> {}

export const schemes: PrivateSchemes = {
  declare: (scheme) =>
    protocol.registerSchemesAsPrivileged([{ scheme, privileges: { standard: true, secure: true, stream: true } }]),
  serve(scheme, answer) {
    const register = () =>
      protocol.handle(scheme, async (request) => {
        const { status, headers, body } = await answer({
          address: request.url,
          method: request.method,
          headers: Object.fromEntries(request.headers),
        });
        return new Response(typeof body === 'string' || body === null ? body : new Uint8Array(body), {
          status,
          headers,
        });
      });
    void app.whenReady().then(register);
  },
};
