import type { Frame, Page } from 'playwright-core';
import { type Journey, startJourney } from '../e2e/brisquel';
import { signIn } from '../e2e/signIn';
import { phaseMark, traceFrames } from './frameTrace';
import { medianOf } from './median';

const ROUNDS = 5;
const LISTED = 36;
const SCROLLED = 400;
const STEP_PX = 80;
const MOST_TIMES = 1.3;
const MOST_WORK_MS = 6;

/** Until the page before has gone, and nothing else is under way. */
const SETTLED_MS = 1000;
const ALL = '#/category/all';
const LIST = '.bq-route-layer:not([inert]) .bq-list-page';

/** Shows six rows of worlds at once. */
const HIGH_WINDOW = '.window { inset: 0 auto auto 0 !important; width: 1300px !important; height: 1960px !important }';

interface WorldList {
  readonly data: { readonly data: readonly { readonly media: { readonly posterUrl: string } }[] };
}

/** Worlds with pictures that nobody has asked for before. Each edition has others. */
interface Stock {
  /** A real list, which gives the worlds. */
  readonly model: WorldList;
  edition: number;
}

async function readModel({ desktop }: Journey, page: Frame): Promise<WorldList> {
  const answer = desktop.waitForResponse((response) => /\/emoji-packs\?.*page=1\b/.test(response.url()));
  await page.evaluate((all) => location.assign(all), ALL);
  return (await answer).json();
}

/** So many new worlds are what the content server lists next, page by page. */
function refill({ server }: Journey, stock: Stock, size: number): void {
  stock.edition += 1;
  const { edition, model } = stock;
  const worlds = Array.from({ length: size }, (_, place) => {
    const world = model.data.data[place % model.data.data.length];
    const posterUrl = `${world?.media.posterUrl}?copy=${edition}-${place}`;
    return { ...world, id: 100_000 * edition + place + 1, media: { ...world?.media, posterUrl } };
  });
  for (let start = 0; start < size; start += LISTED) {
    const data = worlds.slice(start, start + LISTED);
    const list = { data, total: size, hasNextPage: start + LISTED < size };
    server.control.addFault({ method: 'GET', path: '/api/v1/emoji-packs', body: { ...model, data: list } });
  }
}

/** Milliseconds until all pictures of a list are on screen. */
const openList = (page: Frame, place: string): Promise<number> =>
  page.evaluate(
    async ([place, count]) => {
      const frame = () => new Promise(requestAnimationFrame);
      const pictures = () => [
        ...document.querySelectorAll<HTMLImageElement>('.bq-route-layer:not([inert]) .bq-results img'),
      ];
      const decoded = new Map<HTMLImageElement, Promise<void>>();
      const start = performance.now();
      location.assign(place);
      await new Promise<void>((resolve) => {
        const look = () => {
          for (const picture of pictures()) if (!decoded.has(picture)) decoded.set(picture, picture.decode());
          if (decoded.size === count) resolve();
        };
        new MutationObserver(look).observe(document.body, { childList: true, subtree: true });
      });
      await Promise.all(decoded.values());
      await frame();
      await frame();
      return performance.now() - start;
    },
    [place, LISTED] as const,
  );

/** The same for the pictures alone, which reach a page by way of the main process. */
const fetchPictures = (page: Frame, addresses: readonly string[]): Promise<number> =>
  page.evaluate(async (addresses) => {
    const frame = () => new Promise(requestAnimationFrame);
    const start = performance.now();
    const box = document.body.appendChild(document.createElement('div'));
    box.style.cssText = 'position: fixed; inset: 0; background: white';
    const show = async (address: string) => {
      const file = await desktopBridge?.ipc.invoke('resource-download', address);
      const src = URL.createObjectURL(new Blob([file?.bytes as Uint8Array<ArrayBuffer>]));
      const picture = Object.assign(new Image(134, 134), { src });
      box.append(picture);
      await picture.decode();
    };
    await Promise.all(addresses.map(show));
    await frame();
    await frame();
    box.remove();
    return performance.now() - start;
  }, addresses);

/** Fills a page that holds nothing else. */
const openPictures = (bare: Page, addresses: readonly string[]): Promise<void> =>
  bare.evaluate(async (addresses) => {
    const pictures = addresses.map((src) => Object.assign(new Image(134, 134), { src }));
    document.body.replaceChildren(...pictures);
    await Promise.all(pictures.map((picture) => picture.decode()));
  }, addresses);

/** Scrolls to the end, a little with every frame. */
const scrollThrough = (page: Frame, selector: string, phase: string): Promise<void> =>
  page.evaluate(
    async ([selector, start, end, step]) => {
      const scroller = document.querySelector(selector);
      if (!scroller) throw new Error('Nothing to scroll');
      performance.mark(start);
      for (let last = -1; scroller.scrollTop !== last; ) {
        last = scroller.scrollTop;
        scroller.scrollTop += step;
        await new Promise(requestAnimationFrame);
      }
      performance.mark(end);
    },
    [selector, phaseMark(phase), phaseMark(''), STEP_PX] as const,
  );

interface Setting {
  readonly journey: Journey;
  readonly page: Frame;
  readonly bare: Page;
  readonly stock: Stock;
}

/** The posters of the latest stock that somebody has asked for, in this order. */
const askedPosters = ({ journey: { server }, stock }: Setting): readonly string[] =>
  server.control
    .requests()
    .filter(({ query }) => query.includes(`copy=${stock.edition}-`))
    .map(({ path, query }) => new URL(`${path}?${query}`, server.filesUrl).href);

async function measureOpening(setting: Setting) {
  const { journey, page, stock } = setting;
  const times = { list: [] as number[], bare: [] as number[] };
  for (let round = 0; round <= ROUNDS; round += 1) {
    refill(journey, stock, LISTED);
    await journey.desktop.bringToFront();
    const list = await openList(page, `#/category/${5000 + round}`);
    await page.evaluate(() => location.assign('#/wallpaper'));
    await page.waitForTimeout(SETTLED_MS);
    const addresses = askedPosters(setting).map((address) => address.replace('copy=', 'bare='));
    const limit = await fetchPictures(page, addresses);
    // The first pair warms the caches.
    if (round === 0) continue;
    times.list.push(list);
    times.bare.push(limit);
  }
  return { list: medianOf(times.list), bare: medianOf(times.bare) };
}

/** Jumps to the end until the whole list has been read, and ends at its top. */
const readAll = (page: Frame): Promise<void> =>
  page.evaluate(
    async ([selector, end]) => {
      const scroller = document.querySelector(selector);
      while (scroller && !scroller.textContent?.includes(end)) {
        scroller.scrollTop = scroller.scrollHeight;
        await new Promise(requestAnimationFrame);
      }
      scroller?.scrollTo(0, 0);
    },
    [LIST, `${SCROLLED} shown`] as const,
  );

async function measureScrolling(setting: Setting) {
  const { journey, page, bare, stock } = setting;
  const { browser, desktop } = journey;
  refill(journey, stock, SCROLLED);
  await desktop.bringToFront();
  await page.evaluate(() => location.assign('#/category/6000'));
  await page.locator(`${LIST} .bq-results img`).first().waitFor();
  await readAll(page);
  await page.waitForTimeout(SETTLED_MS);
  const list = await traceFrames(browser, desktop, () => scrollThrough(page, LIST, 'list'));
  await page.evaluate((list) => document.querySelector(list)?.scrollTo(0, 0), LIST);
  await page.waitForTimeout(SETTLED_MS);
  const asked = askedPosters(setting);
  const pictures = [...new Set(asked)];

  await page.evaluate(() => location.assign('#/wallpaper'));
  await bare.bringToFront();
  await openPictures(bare, pictures);
  const limit = await traceFrames(browser, bare, () => scrollThrough(bare.mainFrame(), 'html', 'bare'));
  const workOf = (phases: typeof list, phase: string) => medianOf(phases.get(phase)?.work ?? []);
  return {
    list: workOf(list, 'list'),
    bare: workOf(limit, 'bare'),
    pictures: pictures.length,
    again: asked.length - pictures.length,
  };
}

/** Lists of worlds, held against a page with nothing but the same pictures. */
export async function benchCatalogue(): Promise<void> {
  const journey = await startJourney({
    system: 'darwin',
    isRelease: true,
    viewport: { width: 1440, height: 2000 },
  });
  try {
    const { desktop } = journey;
    await signIn(journey);
    const page = await journey.windowPage();
    await page.locator('nav').first().waitFor();
    const stock = { model: await readModel(journey, page), edition: 0 };
    const setting = { journey, page, bare: await desktop.context().newPage(), stock };
    const highWindow = await desktop.addStyleTag({ content: HIGH_WINDOW });

    const opening = await measureOpening(setting);
    const ratio = opening.list / opening.bare;
    console.log(
      `${LISTED} worlds appear   ${opening.list.toFixed(0)} ms, their pictures alone ${opening.bare.toFixed(0)} ms, ` +
        `ratio ${ratio.toFixed(2)}  (aim: ${MOST_TIMES})`,
    );
    await highWindow.evaluate((style: HTMLElement) => style.remove());
    const scrolling = await measureScrolling(setting);
    console.log(
      `${SCROLLED} worlds scroll   ${scrolling.list.toFixed(2)} ms of work a frame, their pictures alone ` +
        `${scrolling.bare.toFixed(2)} ms  (aim: ${MOST_WORK_MS})`,
    );
    console.log(`${scrolling.pictures} pictures seen   ${scrolling.again} downloaded again  (aim: 0)`);
    if (ratio > MOST_TIMES || scrolling.list > MOST_WORK_MS || scrolling.again > 0) process.exitCode = 1;
  } finally {
    await journey.close();
  }
}
