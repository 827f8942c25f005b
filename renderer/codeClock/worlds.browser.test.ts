/*
 * Plays the first clock of every bundle on a test content server in a real browser and checks that
 * each gets ready, reports no fault and draws something. The list of worlds is read page by page,
 * then played in rows of eight in one lab page. Each row leaves a handle to live records in the
 * page, which the player's callbacks go on changing. The test polls these records together with a
 * screenshot until the row has nothing left to complain of, and only then starts the next.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { startTestServer, type TestServer } from '../../content-server/testing/testServer';
import { type ClockLabRun, openClockLab } from './testing/clockLab';

/**
 * Side of each clock's box in pixels, used for the layout, the viewport and the cutting of the
 * screenshot; these have to agree.
 */
const EDGE = 150;
/** Each frame of one clock costs all of them a little: many at once get ready much later than one after the other. */
const AT_ONCE = 8;
/** No fault: a busy machine takes its time, and the clock comes all the same. */
const LATE = '代码时钟加载超时';

/** A process for each clock, as users have it, would cost more than all that the clocks draw. */
const ARGS = ['--enable-unsafe-swiftshader', '--disable-features=IsolateSandboxedIframes'];

let server: TestServer;
let lab: ClockLabRun;
beforeAll(async () => {
  [server, lab] = await Promise.all([startTestServer(), openClockLab({ args: ARGS })]);
  // Room for one row exactly, 1200 by 150, so that box number n starts at n times 150 in the
  // screenshot.
  await lab.page.setViewportSize({ width: AT_ONCE * EDGE, height: EDGE });
  // The page asks for bundles at its own address; the test fetches the same path from the content
  // server and passes on status and bytes.
  await lab.page.route('**/bundles/*', async (route) => {
    const response = await fetch(server.filesUrl + new URL(route.request().url()).pathname);
    await route.fulfill({ status: response.status, body: Buffer.from(await response.arrayBuffer()) });
  });
});
afterAll(async () => {
  // If the start failed, either may be undefined, and the cleanup must not add an error of its
  // own.
  await lab?.close();
  await server?.close();
});

interface World {
  readonly id: number;
  readonly title: string;
}

async function worldsOfServer(): Promise<readonly World[]> {
  const worlds: World[] = [];
  // Has no end condition of its own: the server's hasNextPage ends it.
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

/** Plays the first clock of each bundle side by side; what they have to say changes while they play. */
const play = (paths: readonly string[]) =>
  lab.page.evaluateHandle(
    async ({ paths, edge, late }) => {
      const root = document.getElementById('root') as HTMLElement;
      // Takes the row before off the page, so that its boxes don't push the new ones out of the
      // picture.
      root.replaceChildren();
      const playOne = async (path: string) => {
        const box = document.createElement('div');
        box.style.cssText = `float: left; width: ${edge}px; height: ${edge}px`;
        root.append(box);
        const archive = await (await fetch(`/${path}`)).arrayBuffer();
        const { fileUrl = '', params } = globalThis.lab.unpackBundle(new Uint8Array(archive)).group[0]?.codeClock ?? {};
        // Returned before the clock is ready and filled in later by the callbacks, so a clock that
        // never gets ready still has a record.
        const clock = { isReady: false, faults: [] as string[] };
        const player = globalThis.lab.mountCodeClockPlayer(box, {
          fileUrl,
          params,
          onReady() {
            clock.isReady = true;
            // Sends changed parameters to the running clock, so faults in taking an update are
            // found too. This relies on onReady coming after the mount call has returned, as
            // player has no value before.
            player.updateParams({ secondHandMovement: 'digital', timeZone: 'Asia/Tokyo' });
          },
          onFailure(message) {
            if (message !== late) clock.faults.push(message);
          },
        });
        return clock;
      };
      return Promise.all(paths.map(playOne));
    },
    { paths, edge: EDGE, late: LATE },
  );

/** How many colours each box of the picture holds. */
const coloursOf = (picture: Buffer, boxes: number): Promise<readonly number[]> =>
  lab.page.evaluate(
    async ({ source, boxes, edge }) => {
      const bytes = Uint8Array.from(atob(source), (letter) => letter.charCodeAt(0));
      const bitmap = await createImageBitmap(new Blob([bytes], { type: 'image/png' }));
      const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d');
      context?.drawImage(bitmap, 0, 0);
      return Array.from({ length: boxes }, (_, index) => {
        const data = context?.getImageData(index * edge, 0, edge, edge).data;
        // Reads the four bytes of a pixel as one number, so the set counts distinct colours among
        // 22,500 pixels. Without a context the buffer is empty and the count is 0.
        return new Set(new Uint32Array(data?.buffer ?? new ArrayBuffer(0))).size;
      });
    },
    { source: picture.toString('base64'), boxes, edge: EDGE },
  );

it('plays every world of the content server', { timeout: 600_000 }, async () => {
  const worlds = await worldsOfServer();
  expect(worlds.length).toBeGreaterThan(100);
  for (let start = 0; start < worlds.length; start += AT_ONCE) {
    // The last row may be shorter: 20 worlds make rows of 8, 8 and 4.
    const some = worlds.slice(start, start + AT_ONCE);
    const clocks = await play(await Promise.all(some.map(bundlePathOf)));
    const findFaults = async () => {
      const colours = await coloursOf(await lab.page.screenshot(), some.length);
      // Copies the records as they are now, which is why every poll asks again.
      const played = await clocks.jsonValue();
      return some.flatMap(({ id, title }, index) => {
        const { isReady = false, faults = [] } = played[index] ?? {};
        // Three colours or fewer count as blank, as a plain background would.
        const isBlank = (colours[index] ?? 0) < 4;
        const all = [...faults, ...(isReady ? [] : ['is not ready']), ...(isBlank ? ['draws nothing'] : [])];
        return all.map((fault) => `${id} ${title}: ${fault}`);
      });
    };
    // Slow clocks get two minutes to become ready and draw. A reported fault stays in its record,
    // so that row can't pass any more.
    await expect.poll(findFaults, { timeout: 120_000 }).toEqual([]);
  }
});
