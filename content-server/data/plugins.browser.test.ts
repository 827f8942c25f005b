import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { launchChromium } from '../../e2e/chromium';
import type { WorldItem } from '../endpoints/worldItem';
import { startTestServer, type TestServer } from '../testing/testServer';

let server: TestServer;
let browser: Browser;
let page: Page;
const errors: string[] = [];

beforeAll(async () => {
  [server, browser] = await Promise.all([startTestServer(), launchChromium({ args: ['--enable-unsafe-swiftshader'] })]);
});

beforeEach(async () => {
  errors.length = 0;
  page = await browser.newPage({ viewport: { width: 426, height: 393 } });
  page.on('pageerror', ({ message }) => errors.push(message));
});

afterEach(() => page.close());

afterAll(async () => {
  await browser.close();
  await server.close();
});

interface Plugin {
  readonly animation: {
    readonly mount: (
      root: HTMLElement,
      values: unknown,
    ) => {
      readonly resize?: (width: number, height: number) => void;
      readonly update?: (values: unknown) => void;
      readonly dispose: () => void;
    };
  };
}

/** Plays a module the way a host does, and says how many different colours stand on the page after three frames. */
async function play(address: string, params: unknown): Promise<number> {
  const source = Buffer.from(await (await fetch(address)).arrayBuffer()).toString('base64');
  // As a text, so that the test runner doesn't put its own import in place of the browser's.
  await page.evaluate(`import('data:text/javascript;base64,${source}').then((module) => { plugin = module.default })`);
  const shown = await page.evaluate(async (values) => {
    const { animation } = (globalThis as unknown as { plugin: Plugin }).plugin;
    const root = document.createElement('div');
    root.style.cssText = 'position:fixed;inset:0';
    document.body.replaceChildren(root);
    const instance = animation.mount(root, values);
    instance.resize?.(426, 393);
    instance.update?.(values);
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
    const canvas = root.querySelector('canvas');
    if (!canvas) return root.querySelector('.all')?.textContent.length ?? 0;
    const copy = new OffscreenCanvas(32, 32).getContext('2d');
    // A window that changes its size shows the picture at once, not an empty frame first.
    instance.resize?.(420, 390);
    copy?.drawImage(canvas, 0, 0, 32, 32);
    const pixels = new Uint32Array(copy?.getImageData(0, 0, 32, 32).data.buffer ?? new ArrayBuffer(0));
    instance.dispose();
    return new Set(pixels).size;
  }, params);
  expect(errors, address).toEqual([]);
  return shown;
}

interface Background {
  readonly animationId: string;
  readonly resourceType: string;
  readonly defaultParams: object;
  readonly controls?: Readonly<Record<string, { readonly min?: number; readonly max?: number }>>;
  readonly file: { readonly path: string };
}

test('every script of the backgrounds draws a picture at both ends of its controls', async () => {
  const { data } = await server.client.get<{ items: Background[] }>('/dynamic-backgrounds');
  const scripts = new Map(
    data.items.filter((item) => item.resourceType === 'script').map((item) => [item.file.path, item]),
  );
  for (const [address, { animationId, defaultParams, controls = {} }] of scripts) {
    for (const end of ['min', 'max'] as const) {
      const tuned = Object.entries(controls).flatMap(([key, { [end]: value }]) =>
        value === undefined ? [] : [[key, value]],
      );
      const values = { ...defaultParams, ...Object.fromEntries(tuned), maxPixelCount: 10_000, minPixelRatio: 1 };
      expect(await play(address, values), `${animationId}, ${end}`).toBeGreaterThan(30);
    }
  }
});

test('every side card says something in both languages', async () => {
  const { data } = await server.client.get<{ fileUrl: string }[]>('/side-cards');
  for (const { fileUrl } of data) {
    for (const locale of ['en', 'th']) {
      expect(await play(fileUrl, { locale, dg: true, accent: '#ff5b1f' })).toBeGreaterThan(8);
    }
  }
});

test('clicks beside a decoration are for what lies below', async () => {
  const query = { clockType: 'decor' };
  const { data } = await server.client.get<{ readonly data: readonly WorldItem[] }>('/emoji-packs', { query });
  expect(data.data.length).toBeGreaterThan(0);
  for (const { nameEn, media } of data.data) {
    const picture = Buffer.from(await (await fetch(media.posterUrl)).arrayBuffer()).toString('base64');
    const drawn = await page.evaluate(async (picture) => {
      const image = Object.assign(new Image(), { src: `data:image/webp;base64,${picture}` });
      await image.decode();
      const { width, height } = image;
      const context = new OffscreenCanvas(width, height).getContext('2d');
      context?.drawImage(image, 0, 0);
      const { data } = context?.getImageData(0, 0, width, height) ?? new ImageData(1, 1);
      const xs: number[] = [];
      const ys: number[] = [];
      // A glow is thinner than that.
      for (let pixel = 0; pixel < width * height; pixel++) {
        if ((data[pixel * 4 + 3] ?? 0) < 128) continue;
        xs.push((pixel % width) / width);
        ys.push(Math.floor(pixel / width) / height);
      }
      const [left, top] = [xs, ys].map((places) => places.reduce((a, b) => Math.min(a, b)));
      const [right, bottom] = [xs, ys].map((places) => places.reduce((a, b) => Math.max(a, b)));
      return [left, top, right, bottom];
    }, picture);
    const [x = 0, y = 0, width = 0, height = 0] = media.frame?.box ?? [];
    const far = [x, y, x + width, y + height].map((side, index) => Math.abs(side - (drawn[index] ?? 1)));
    expect(Math.max(...far), nameEn).toBeLessThan(0.02);
  }
});

test('the rest scene reports its frames in the order of a break, and a miner who is carried out', async () => {
  const phases = await page.evaluate(
    async (source) => {
      const frame = document.createElement('iframe');
      frame.setAttribute('sandbox', 'allow-scripts');
      frame.srcdoc = `<canvas width="192" height="120"></canvas><script>${source}</script>`;
      document.body.append(frame);
      await new Promise((loaded) => frame.addEventListener('load', loaded, { once: true }));
      const send = (message: object) => frame.contentWindow?.postMessage({ channel: 'bq-rest-scene', ...message }, '*');
      const next = (type: string, epoch?: number) =>
        new Promise<{ key: string; phase: string }>((resolve) => {
          addEventListener('message', function listen({ data }) {
            if (data.type !== type || data.epoch !== epoch) return;
            removeEventListener('message', listen);
            resolve(data);
          });
        });
      const ready = next('ready');
      send({
        type: 'init',
        apiVersion: 1,
        key: 'scene-tide',
        primary: true,
        delay: 0,
        maxDelay: 0,
        duration: 8,
        maxFps: 60,
      });
      const seen = [(await ready).key];
      for (const [index, [stage, elapsed]] of (
        [
          ['peek', 1],
          ['active', 4],
          ['active', 20],
          ['exit', 1],
          ['exit', 5],
        ] as const
      ).entries()) {
        const drawn = next('frame', index);
        send({ type: 'state', stage, elapsed, timer: 9, fast: false, started: true, paused: false, epoch: index });
        const { phase } = await drawn;
        seen.push(phase);
        if (phase !== 'rest') continue;
        const skipped = next('skip');
        for (const [action, x] of [
          ['down', 96],
          ['move', -300],
        ] as const)
          send({ type: 'pointer', action, x, y: 70 });
        await skipped;
        seen.push('skipped');
      }
      return seen;
    },
    await (await fetch(`${server.filesUrl}/reminder/tide-scene.js`)).text(),
  );
  expect(phases).toEqual(['scene-tide', 'peek', 'cover', 'rest', 'skipped', 'uncover', 'bye']);
  expect(errors).toEqual([]);
});
