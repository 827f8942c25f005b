import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import type { Frame } from 'playwright-core';
import { frontRow } from '../content-server/data/groups';
import { worlds } from '../content-server/data/worlds';
import { type Journey, startJourney } from '../e2e/brisquel';
import { CLOCK_WINDOW_SIZES } from '../shared/clockSizes';
import { aloneAddress, writeAloneClock } from './aloneClock';
import { readUsage } from './browserUsage';
import { countWakeUps } from './countWakeUps';
import { medianOf } from './median';
import { printCost, printRatio, printUnseen } from './printRatio';
import { sampleUsage } from './sampleUsage';
import { closeOthers, openSignedInDesktop, placeClock, type SignedInDesktop } from './signedInDesktop';

const DRAWINGS = 8;
const ROUNDS = 3;
const SAMPLE_MS = 4000;
/** Worlds have surprises at uneven times, and the engine clears away closed windows in large steps. */
const TICKING_MS = 20_000;
/** Until clocks have opened behind their covers, and nothing else is under way. */
const SETTLED_MS = 8000;
/** Until a page stands still, and what was drawn before is gone. */
const STILL_MS = 1500;

const EDGE = CLOCK_WINDOW_SIZES.M;
const clockWorlds = frontRow.slice(0, 4).flatMap((id) => worlds.find((world) => world.id === id) ?? []);

interface Setting extends SignedInDesktop {
  /** Opens a page of `writeLimits` in an empty transparent window. */
  readonly openLimit: (page: string, index?: number) => Promise<number>;
}

/** A world's picture, and its plugin alone. */
async function writeLimits(journey: Journey): Promise<void> {
  for (const world of clockWorlds) {
    const picture = `${journey.server.filesUrl}/worlds/${world.id}/poster.webp`;
    const folder = await writeAloneClock(journey, world);
    writeFileSync(join(folder, 'picture.html'), `<!doctype html><img width="${EDGE}" src="${picture}">`);
  }
}

async function prepare(journey: Journey): Promise<Setting> {
  const desktop = await openSignedInDesktop(journey);
  await writeLimits(journey);
  return {
    ...desktop,
    openLimit(page, index = 0) {
      const place = { x: 560 + index * 28, y: 300 + index * 28, width: EDGE, height: EDGE };
      const options = { ...place, show: false, transparent: true, frame: false, shadow: false };
      return journey.control('openWindow', options, desktop.addressOf(page));
    },
  };
}

/** Resolves once it watches; the returned call waits until a new window shows a picture or a clock, and tells when. */
async function watchDrawings({ desktop }: Journey): Promise<() => Promise<number>> {
  const watch = await desktop.evaluateHandle(() => {
    const shownPages = () => [...document.querySelectorAll<HTMLIFrameElement>('.window[data-visible="true"] iframe')];
    const known = new Set(shownPages());
    const isDrawn = (element: Element) =>
      element.checkVisibility({ opacityProperty: true }) && Reflect.get(element, 'naturalWidth') !== 0;
    const drawn = new Promise<number>((resolve, reject) => {
      setTimeout(reject, 30_000, new Error('No new window has drawn anything.'));
      const look = () => {
        const [page] = shownPages().filter((frame) => !known.has(frame));
        const drawings = page?.contentDocument?.querySelectorAll('img, iframe') ?? [];
        if ([...drawings].some(isDrawn)) resolve(Date.now());
        else requestAnimationFrame(look);
      };
      look();
    });
    return { drawn };
  });
  return () => watch.evaluate(({ drawn }) => drawn);
}

/** Here all windows share one thread, which the main window's own pictures would keep busy. */
const holdPictures = (page: Frame, isHeld: boolean): Promise<void> =>
  page.evaluate((isHeld) => {
    for (const video of document.querySelectorAll('video')) if (isHeld) video.pause();
    for (const animation of document.getAnimations()) {
      if (isHeld) animation.pause();
      else animation.play();
    }
  }, isHeld);

/** Milliseconds from the click on a world to its clock, and from the order for an empty window to the same picture. */
async function measureDrawings(setting: Setting) {
  const { journey, page, openLimit } = setting;
  const times = { clock: [] as number[], limit: [] as number[] };
  for (let round = 0; round <= DRAWINGS; round += 1) {
    const { id = 0 } = clockWorlds[round % clockWorlds.length] ?? {};
    await page.evaluate((id) => location.assign(`#/reveal/${id}`), id);
    await page.locator('.bq-route-layer:not([inert]) [data-desk-place-button]').waitFor();
    await wait(STILL_MS);
    await holdPictures(page, true);

    const limitDrawn = await watchDrawings(journey);
    const ordered = Date.now();
    await openLimit(`world-${id}/picture.html`);
    const limit = (await limitDrawn()) - ordered;
    await closeOthers(setting);

    const clockDrawn = await watchDrawings(journey);
    const clicked = await page.evaluate(() => {
      const now = Date.now();
      document.querySelector<HTMLElement>('[data-desk-place-button]')?.click();
      return now;
    });
    const clock = (await clockDrawn()) - clicked;
    await closeOthers(setting);
    // A page whose animations stand still never leaves.
    await holdPictures(page, false);
    // The first pair warms the caches.
    if (round === 0) continue;
    times.clock.push(clock);
    times.limit.push(limit);
  }
  return { clock: medianOf(times.clock), limit: medianOf(times.limit) };
}

const isClockPage = (frame: Frame): boolean => frame.url().includes('#/image-viewer');

/** Resolves when all of them play, however long that takes on a busy machine. */
async function placeClocks(setting: Setting): Promise<void> {
  for (const { id } of clockWorlds) {
    const opened = setting.journey.desktop.waitForEvent('framenavigated', isClockPage);
    await placeClock(setting, id);
    await (await opened).locator('[data-desk-canvas] iframe').waitFor();
  }
}

async function playAlone({ openLimit }: Setting): Promise<void> {
  for (const [index, world] of clockWorlds.entries()) await openLimit(aloneAddress(world, EDGE), index);
}

type Sample = Awaited<ReturnType<typeof sampleUsage>>;

/** What four more windows cost, beyond what the desktop costs without them. They stay open. */
async function measureTicking(setting: Setting, rest: Sample, open: (setting: Setting) => Promise<void>) {
  const { journey } = setting;
  const { megabytes } = await readUsage(journey.browser);
  await open(setting);
  await wait(SETTLED_MS);
  const more = (await readUsage(journey.browser)).megabytes - megabytes;
  const { pages, main } = await sampleUsage(journey, TICKING_MS);
  return { pages: pages - rest.pages, main: main - rest.main, megabytes: more / clockWorlds.length };
}

/** How often open clocks wake below another window, and then hidden. */
async function measureUnseen({ journey, mainWindow }: Setting, rest: Sample) {
  const { control, desktop } = journey;
  const clocks = (await control('state')).windows.filter(({ id }) => id !== mainWindow);
  // Pinned ones stand above everything.
  for (const frame of desktop.frames().filter(isClockPage)) {
    await frame.evaluate(() => desktopBridge?.ipc.sendMessage('emoji-pack-unset-top'));
  }
  await wait(STILL_MS);
  const cover = await control('openWindow', { x: 0, y: 0, width: 1440, height: 960 }, 'about:blank');
  await wait(STILL_MS);
  const covered = await countWakeUps(journey, SAMPLE_MS);
  // Before the cover goes: a clock that comes to light draws itself anew.
  for (const { id } of clocks) await control('hideWindow', id);
  await control('closeWindow', cover);
  await wait(STILL_MS);
  const hidden = await countWakeUps(journey, SAMPLE_MS);
  const { main } = await sampleUsage(journey, SAMPLE_MS);
  return { covered, hidden, mainHidden: main - rest.main };
}

/** Clocks on the desktop, held against empty windows with the same pictures and the same plugins. */
export async function benchDesk(): Promise<void> {
  // Where no flight brings them.
  const journey = await startJourney({ system: 'win32', isRelease: true });
  try {
    const setting = await prepare(journey);
    const drawing = await measureDrawings(setting);
    printRatio('click to first drawing', drawing.clock, 'ms', drawing.limit, 1.3);

    await setting.page.evaluate(() => location.assign('#/shelf'));
    await wait(STILL_MS);
    await holdPictures(setting.page, true);
    await journey.control('hideWindow', setting.mainWindow);
    const alone: Awaited<ReturnType<typeof measureTicking>>[] = [];
    const clocks: typeof alone = [];
    const unseen: Awaited<ReturnType<typeof measureUnseen>>[] = [];
    for (let round = 0; round < ROUNDS; round += 1) {
      const rest = await sampleUsage(journey, TICKING_MS);
      alone.push(await measureTicking(setting, rest, playAlone));
      await closeOthers(setting);
      clocks.push(await measureTicking(setting, rest, placeClocks));
      unseen.push(await measureUnseen(setting, rest));
      await closeOthers(setting);
    }
    const tickingMs = (rounds: typeof clocks) => medianOf(rounds.map(({ pages }) => pages));
    printRatio('four clocks tick', tickingMs(clocks), 'ms/s', tickingMs(alone), 1.1);
    printCost('  covered', medianOf(unseen.map(({ covered }) => covered)), 'wake-ups/s  (aim: 0)');
    printCost('  hidden', medianOf(unseen.map(({ hidden }) => hidden)), 'wake-ups/s  (aim: 0)');
    printCost('main process at rest', medianOf(clocks.map(({ main }) => main)), 'ms/s');
    printUnseen('  clocks hidden', medianOf(unseen.map(({ mainHidden }) => mainHidden)));
    printCost('memory of one more', medianOf(clocks.map(({ megabytes }) => megabytes)), 'MB');
  } finally {
    await journey.close();
  }
}
