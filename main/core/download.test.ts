import type { IncomingMessage, ServerResponse } from 'node:http';
import { afterAll, beforeAll, describe, expect, it, onTestFinished, vi } from 'vitest';
import type { WebRequest } from '../platform/platform';
import { type LoopbackServer, startLoopbackServer } from '../testing/loopbackServer';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { downloadResource } from './download';
import { checksum } from './verifiedBytes';

const settings = vi.hoisted(() => ({ API_BASE_URL: '', FILES_PUBLIC_URL: '', OBJECT_STORAGE_URL: '' }));
vi.mock('./buildSettings', () => ({ buildSettings: settings }));
vi.mock('../platform/plainRequest', async (original) => {
  const { requestPlainly } = await original<typeof import('../platform/plainRequest')>();
  return {
    requestPlainly: async (request: WebRequest) =>
      request.address === SLOW_FILE ? { status: 200, headers: {}, body: slowBody() } : requestPlainly(request),
  };
});

const FILE = new Uint8Array(100_000).map((_, index) => index % 251);
const CHUNK = new Uint8Array(64 * 1024);
const SLOW_FILE = 'https://example.com/slow';

/** Every chunk comes at the last moment, by a clock that nothing else moves. */
async function* slowBody(): AsyncGenerator<Uint8Array> {
  for (let left = 5; left > 0; left -= 1) {
    vi.advanceTimersByTime(29_999);
    yield new Uint8Array(1);
  }
}

let desktop: TestDesktop;
let api: LoopbackServer;
let files: LoopbackServer;
let router: LoopbackServer;
const routerRequests: string[] = [];
/** What the servers received, by path; concurrent tests ask for paths of their own. */
const received = new Map<string, IncomingMessage>();
/** Bytes sent on a path until the connection closed. */
const closedAfter = new Map<string, number>();

function answer(request: IncomingMessage, response: ServerResponse): void {
  const path = request.url ?? '';
  const [, , what = '', detail = ''] = path.split('/');
  received.set(path, request);
  const redirect = (location: string) => response.writeHead(302, { location }).end('moved');
  const answers: Record<string, () => void> = {
    file: () => response.writeHead(200, { 'content-type': 'image/webp' }).end(FILE),
    status: () => response.writeHead(Number(detail)).end('no'),
    hops: () => redirect(Number(detail) === 0 ? path.replace(/hops.*/, 'file') : String(Number(detail) - 1)),
    // Its body never ends, and needn't.
    'to-files': () => {
      const location = `${files.address}${path.replace('to-files', 'back')}`;
      response.writeHead(302, { location }).write('moved');
    },
    back: () => redirect(`${api.address}${path.replace('back', 'file')}`),
    'to-router': () => redirect(`${router.address}/admin`),
    'to-script': () => redirect('javascript:0'),
    announced: () => response.writeHead(200, { 'content-length': 10_001 }).write('x'),
    stalled: () => response.writeHead(200).write('x'),
    silent: () => {},
    cut: () => response.writeHead(200, { 'content-length': 10 }).write('x', () => request.socket.destroy()),
    endless: () => {
      let sent = 0;
      const more = () => {
        if (response.destroyed) return;
        sent += CHUNK.length;
        response.write(CHUNK, more);
      };
      response.on('close', () => closedAfter.set(path, sent));
      more();
    },
  };
  answers[what]?.();
}

beforeAll(async () => {
  api = await startLoopbackServer(answer);
  files = await startLoopbackServer(answer);
  router = await startLoopbackServer((request, response) => {
    routerRequests.push(request.url ?? '');
    response.end('router');
  });
  settings.API_BASE_URL = api.address;
  settings.FILES_PUBLIC_URL = files.address;
  desktop = createTestDesktop({ identity: { isPackaged: true } });
  desktop.network.answer(({ address }) => {
    if (new URL(address).pathname.startsWith('/plain/')) throw new Error('net::ERR_PROXY_CONNECTION_FAILED');
    return undefined;
  });
});
afterAll(async () => {
  desktop.remove();
  await Promise.all([api, files, router].map((server) => server.close()));
});

describe.concurrent.each([
  ['web', "the web engine's network"],
  ['plain', "Node's own client, when that fails"],
])('/%s/: %s', (road) => {
  const download = (path: string, options = {}) => downloadResource(`${api.address}/${road}/${path}`, options);
  const failure = (path: string, options = {}) => download(path, options).catch((error: Error) => error.message);
  const ofTransport = (text: string) => (road === 'plain' ? `资源网络请求失败 (${api.host}): ${text}` : text);

  it('brings the file and its type, over five redirects and no more', async () => {
    const { buffer, contentType } = await download('hops/4');
    expect(contentType).toBe('image/webp');
    expect(checksum(buffer)).toBe(checksum(FILE));
    expect(await failure('hops/5')).toBe(ofTransport('资源下载重定向次数过多'));
  });

  it("leaves the caller's headers with the first host", async () => {
    await download('to-files', { headers: { 'x-signature': 'abc' } });
    const signatures = ['to-files', 'back', 'file'].map(
      (path) => received.get(`/${road}/${path}`)?.headers['x-signature'],
    );
    expect(signatures).toEqual(['abc', undefined, undefined]);
  });

  it('asks nothing of a private host that a redirect leads to', async () => {
    expect(await failure('to-router')).toBe('不允许访问本地或内网地址');
    expect(await failure('to-script')).toBe('下载链接无效');
    expect(routerRequests).toEqual([]);
  });

  it.each([404, 429, 500])('tells of status %d', async (status) => {
    expect(await failure(`status/${status}`)).toBe(`资源下载失败 (${status})`);
  });

  it('stops a file that is too large, before the first byte when its length is known', async () => {
    expect(await failure('announced', { maxBytes: 10_000 })).toBe('资源文件过大');
    expect(await failure('endless', { maxBytes: 1_000_000 })).toBe('资源文件过大');
    await vi.waitFor(() => expect(closedAfter.has(`/${road}/endless`)).toBe(true));
    expect(await download('file', { maxBytes: FILE.length })).toMatchObject({ contentType: 'image/webp' });
  });

  it.each(['silent', 'stalled'])('gives a %s server up', async (path) => {
    expect(await failure(path, { idleMs: 400 })).toBe('资源下载超时，请检查网络后重试');
  });

  it('fails when the connection breaks in the middle', async () => {
    expect(await failure('cut')).toBe(ofTransport('资源下载响应中断'));
  });
});

describe('when the network fails', () => {
  const freshDesktop = () => {
    const fresh = createTestDesktop();
    onTestFinished(fresh.remove);
    return fresh;
  };

  it('refreshes the session once for all, then tries again', async () => {
    const { network } = freshDesktop();
    const tries = new Map<string, number[]>();
    network.answer(({ address }) => {
      tries.set(address, [...(tries.get(address) ?? []), performance.now()]);
      if (tries.get(address)?.length === 1) throw new Error('net::ERR_NAME_NOT_RESOLVED');
      return { body: 'world' };
    });
    const addresses = ['one', 'two', 'three'].map((name) => `https://example.com/${name}`);
    await Promise.all(addresses.map((address) => downloadResource(address)));
    expect([network.proxyReloads, network.hostCacheClears]).toEqual([1, 1]);
    for (const [first = 0, second = 0] of tries.values()) expect(second - first).toBeGreaterThan(295);
  });

  it.each([
    ["the web engine's network", 0],
    ["Node's own client", 2],
  ])('waits for a slow file as long as something comes through %s', async (_road, failures) => {
    const { network } = freshDesktop();
    network.answer(() => {
      if (network.requests.length <= failures) throw new Error('net::ERR_CONNECTION_RESET');
      return undefined;
    });
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    onTestFinished(() => void vi.useRealTimers());
    expect((await downloadResource(SLOW_FILE)).buffer).toHaveLength(5);
  });

  it("tries again, and ends in time, even if the system's proxy settings never load", async () => {
    const { network } = freshDesktop();
    network.reloadProxySettings = () => new Promise(() => {});
    network.answer(() => {
      if (network.requests.length <= 2) throw new Error('net::ERR_INTERNET_DISCONNECTED');
      return { body: 'world' };
    });
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    onTestFinished(() => void vi.useRealTimers());
    const address = 'https://example.com/';
    const downloads = Promise.allSettled([downloadResource(address, { idleMs: 4000 }), downloadResource(address)]);
    await vi.advanceTimersByTimeAsync(5000);
    const reason = new Error('资源下载超时，请检查网络后重试');
    expect(await downloads).toMatchObject([{ reason }, { value: { buffer: new TextEncoder().encode('world') } }]);
  });

  it('takes no other road around a refused certificate', async () => {
    const { network } = freshDesktop();
    network.answer(() => {
      throw new Error('net::ERR_CERT_AUTHORITY_INVALID');
    });
    await expect(downloadResource('https://example.com/')).rejects.toThrow('net::ERR_CERT_AUTHORITY_INVALID');
    expect(network.requests).toHaveLength(1);
  });
});
