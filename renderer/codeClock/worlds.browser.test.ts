import { afterAll, beforeAll, expect, it } from 'vitest';
import { startTestServer, type TestServer } from '../../content-server/testing/testServer';
import { type ClockLabRun, openClockLab } from './testing/clockLab';

const EDGE = 150;
const ROW = 8;
const AT_ONCE = 24;

let server: TestServer;
let lab: ClockLabRun;
beforeAll(async () => {
  [server, lab] = await Promise.all([startTestServer(), openClockLab({ args: ['--enable-unsafe-swiftshader'] })]);
  await lab.page.setViewportSize({ width: ROW * EDGE, height: (AT_ONCE / ROW) * EDGE });
  await lab.page.route('**/bundles/*', async (route) => {
    const response = await fetch(server.filesUrl + new URL(route.request().url()).pathname);
    await route.fulfill({ status: response.status, body: Buffer.from(await response.arrayBuffer()) });
  });
});
afterAll(async () => {
  await lab?.close();
  await server?.close();
});

interface World {
  readonly id: number;
  readonly title: string;
}

async function worldsOfServer(): Promise<readonly World[]> {
  const worlds: World[] = [];
  for (let page = 1; ; page += 1) {
    const query = { limit: 100, page };
    const { data } = await server.client.get<{ data: World[]; hasNextPage: boolean }>('/emoji-packs', { query });
    worlds.push(...data.data);
    if (!data.hasNextPage) return worlds;
  }
}

async function bundlePathOf({ id }: World): Promise<string> {
  const { data } = await server.client.get<{ bundle: { path: string } }>(`/emoji-packs/${id}/detail`);
  return data.bundle.path;
}

/** Plays the first clock of each bundle side by side; the handle's list grows with what each of them reports. */
const play = (paths: readonly string[]) =>
  lab.page.evaluateHandle(
    async ({ paths, edge }) => {
      const root = document.getElementById('root') as HTMLElement;
      root.replaceChildren();
      const playOne = async (path: string) => {
        const box = document.createElement('div');
        box.style.cssText = `float: left; width: ${edge}px; height: ${edge}px`;
        root.append(box);
        const archive = await (await fetch(`/${path}`)).arrayBuffer();
        const { fileUrl = '', params } = globalThis.lab.unpackBundle(new Uint8Array(archive)).group[0]?.codeClock ?? {};
        const reports: string[] = [];
        const player = globalThis.lab.mountCodeClockPlayer(box, {
          fileUrl,
          params,
          onReady: () => player.updateParams({ secondHandMovement: 'digital', timeZone: 'Asia/Tokyo' }),
          onFailure: (message) => reports.push(message),
        });
        return reports;
      };
      return Promise.all(paths.map(playOne));
    },
    { paths, edge: EDGE },
  );

/** How many colours each box of the picture holds. */
async function coloursOf(picture: Buffer, boxes: number): Promise<readonly number[]> {
  const page = await lab.browser.newPage();
  const counts = await page.evaluate(
    async ({ source, boxes, row, edge }) => {
      const bitmap = await createImageBitmap(await (await fetch(`data:image/png;base64,${source}`)).blob());
      const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d');
      context?.drawImage(bitmap, 0, 0);
      return Array.from({ length: boxes }, (_, index) => {
        const data = context?.getImageData((index % row) * edge, Math.floor(index / row) * edge, edge, edge).data;
        return new Set(new Uint32Array(data?.buffer ?? new ArrayBuffer(0))).size;
      });
    },
    { source: picture.toString('base64'), boxes, row: ROW, edge: EDGE },
  );
  await page.close();
  return counts;
}

it('plays every world of the content server', { timeout: 240_000 }, async () => {
  const worlds = await worldsOfServer();
  expect(worlds.length).toBeGreaterThan(100);
  for (let start = 0; start < worlds.length; start += AT_ONCE) {
    const some = worlds.slice(start, start + AT_ONCE);
    const reports = await play(await Promise.all(some.map(bundlePathOf)));
    const findFaults = async () => {
      const colours = await coloursOf(await lab.page.screenshot(), some.length);
      const said = await reports.jsonValue();
      return some.flatMap(({ id, title }, index) => {
        const blank = (colours[index] ?? 0) < 4 ? ['draws nothing'] : [];
        return [...(said[index] ?? []), ...blank].map((fault) => `${id} ${title}: ${fault}`);
      });
    };
    await expect.poll(findFaults, { timeout: 30_000 }).toEqual([]);
  }
});
