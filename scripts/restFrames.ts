/*
 * Measures what drawing the break scenes and the swimming fish costs per frame, each beside a bare
 * loop that draws something comparable. Two lab pages are served and opened in one browser; on
 * each, a list of parts is played in turn between marks in a frame trace. The trace yields the
 * main thread's work and the number of drawn frames, while usage readings before and after yield
 * the processor time of the whole browser. Parts on the same page share it, so a part has to leave
 * it fit for the next.
 */
import type { Browser, Page } from 'playwright-core';
import { launchChromium } from '../e2e/chromium';
import { type ClockLabServer, serveClockPage } from '../renderer/codeClock/testing/clockLab';
import type { MinerLab } from '../renderer/restReminder/testing/minerLabPage';
import type { OverlayLab } from '../renderer/restReminder/testing/overlayPage';
import { bundledRevisions } from '../shared/restReminder/restScenes';
import { readUsage } from './browserUsage';
import { phaseMark, traceFrames } from './frameTrace';

/**
 * Both exist only in the lab pages, so they may be used only within callbacks that `page.evaluate`
 * runs there.
 */
declare const miner: MinerLab;
declare const overlay: OverlayLab;

const FISH = 30;
const WATCHED_MS = 2000;

export interface FrameCost {
  readonly name: string;
  /** What the page's main thread worked for each frame, in milliseconds. */
  readonly work: readonly number[];
  /** Processor time of the whole browser for each frame that was drawn, in milliseconds. */
  readonly wholeMs: number;
}

interface Part {
  /**
   * Also the key under which trace and processor time are matched, so it must be unique within its
   * list.
   */
  readonly name: string;
  /** What is to be there before anything is measured. */
  readonly prepare?: (page: Page) => Promise<unknown>;
  readonly play: (page: Page) => Promise<unknown>;
}

/** Plays one part after the other on one page. */
async function measureParts(browser: Browser, lab: ClockLabServer, parts: readonly Part[]): Promise<FrameCost[]> {
  const page = await browser.newPage({ viewport: { width: 2560, height: 1440 } });
  await page.goto(lab.address);
  const mark = (name: string) => page.evaluate((mark) => void performance.mark(mark), phaseMark(name));
  const cpuMs = new Map<string, number>();
  const phases = await traceFrames(browser, page, async () => {
    for (const { name, prepare, play } of parts) {
      await prepare?.(page);
      // Read after `prepare`, so that loading and warming up don't count towards the part.
      const before = await readUsage(browser);
      await mark(name);
      await play(page);
      await mark('');
      // The second reading follows the closing mark; the difference covers the whole browser, not
      // just this page.
      cpuMs.set(name, (await readUsage(browser)).cpuMs - before.cpuMs);
    }
  });
  await page.close();
  return parts.map(({ name }) => {
    // The whole cost is shared out among drawn frames: 600 ms over 120 frames make 5 ms each.
    // Without a drawn frame the division gives no finite number.
    const { work = [], drawn = 0 } = phases.get(name) ?? {};
    return { name, work, wholeMs: (cpuMs.get(name) ?? Number.NaN) / drawn };
  });
}

/** The canvas of a scene, on which nothing but one picture is drawn. */
const playBareScene = (page: Page): Promise<void> =>
  page.evaluate(async (ms) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 192, height: 120 });
    canvas.style.cssText = 'position: fixed; inset: 0; width: 100%; height: 100%; image-rendering: pixelated';
    document.body.append(canvas);
    // Painted once beforehand, so that each frame of the loop costs only a clear and one copy.
    const picture = new OffscreenCanvas(192, 120);
    picture.getContext('2d')?.fillRect(0, 40, 192, 80);
    const context = canvas.getContext('2d');
    // The wait for the next frame stands in the update clause, so each pass draws once and then
    // yields until the browser is ready for another.
    for (const end = performance.now() + ms; performance.now() < end; await new Promise(requestAnimationFrame)) {
      context?.clearRect(0, 0, 192, 120);
      context?.drawImage(picture, 0, 0);
    }
    canvas.remove();
  }, WATCHED_MS);

/** Cover, rest and uncover on one display. */
const playScene = (page: Page, scene: string): Promise<void> =>
  page.evaluate(async (scene) => {
    const wait = (seconds: number) => new Promise((resolve) => setTimeout(resolve, 1000 * seconds));
    const duration = 2;
    // A fresh session number goes with each play, and the fallback is the same scene.
    miner.tell({ scene, fallbackScene: scene, session: Math.random(), duration, stage: 'active' });
    // The rest lasts its two seconds and 0.7 more before the exit is told; with the second for
    // uncovering, a play takes about 3.7 seconds.
    await wait(duration + 0.7);
    miner.tell({ stage: 'exit' });
    await wait(duration / 2);
    miner.tell({ stage: 'hidden' });
  }, scene);

/** As many canvases as fish, each with the slices of one, moved and drawn by a plain loop. */
const playBareFish = (page: Page): Promise<void> =>
  page.evaluate(
    async ([count, ms]) => {
      const bodies = [...(await overlay.loadFishBodies()).values()];
      // Bodies are used again in turn when there are fewer of them than fish.
      const fish = Array.from({ length: count }, (_, index) => {
        const canvas = Object.assign(document.createElement('canvas'), { width: 84, height: 84 });
        canvas.style.cssText = 'position: fixed; left: 0; top: 0; overflow: visible; will-change: transform';
        // Scaled to 80 × 50 once here, so the slices in the loop are copied at their own size.
        const body = new OffscreenCanvas(80, 50);
        body.getContext('2d')?.drawImage(bodies[index % bodies.length] as ImageBitmap, 0, 0, 80, 50);
        return { canvas, context: canvas.getContext('2d'), body: body.transferToImageBitmap() };
      });
      document.body.append(...fish.map(({ canvas }) => canvas));
      const start = performance.now();
      for (let time = 0; time < ms; time = performance.now() - start) {
        for (const [index, { canvas, context, body }] of fish.entries()) {
          // All drift 100 pixels a second, start 80 apart and come in again at the left once past
          // the window's width.
          const x = (80 * index + time / 10) % innerWidth;
          canvas.style.transform = `translate(${x}px, ${40 * index}px) rotate(0.1rad)`;
          context?.clearRect(0, 0, 84, 84);
          // The 32 slices stand 2.5 pixels apart, which makes 80, but are 2.6 wide: the overlap
          // keeps gaps from showing between them. Their height swings between 16 and 18, each
          // slice an eighth of a radian ahead of its neighbour.
          for (let slice = 0; slice < 32; slice += 1) {
            const y = 17 + Math.sin(time / 200 + slice / 8);
            context?.drawImage(body, 2.5 * slice, 0, 2.6, 50, 2 + 2.5 * slice, y, 2.6, 50);
          }
        }
        await new Promise(requestAnimationFrame);
      }
      // The page goes on to the next part, whose frames would otherwise carry these canvases too.
      for (const { canvas } of fish) canvas.remove();
    },
    [FISH, WATCHED_MS] as const,
  );

/** Until all of them are on the screen. */
const letFishSwim = (page: Page): Promise<void> =>
  page.evaluate(async (count) => {
    overlay.open();
    overlay.change({ visible: true, activeMs: 10_000, visibilityVersion: 2 });
    // Only the horizontal position counts, and a fish that is partly inside is already seen.
    const isSeen = (fish: Element) => {
      const { left, right } = fish.getBoundingClientRect();
      return right > 0 && left < innerWidth;
    };
    const seen = () => [...document.querySelectorAll('.bq-fly-walker canvas')].filter(isSeen);
    // All must be seen at the same moment; having passed by earlier doesn't count.
    while (seen().length < count) await new Promise((resolve) => setTimeout(resolve, 100));
  }, FISH);

/** What the frames of the breaks cost at 2560 × 1440; in each list the least that is possible comes first. */
export async function measureRestFrames() {
  const [minerLab, fishLab, browser] = await Promise.all([
    serveClockPage('../restReminder/testing/minerLabPage.tsx'),
    serveClockPage('../restReminder/testing/overlayPage.tsx'),
    launchChromium(),
  ]);
  try {
    const scenes = await measureParts(browser, minerLab, [
      // The first break of a page pays for much else.
      { name: 'bare canvas', prepare: (page) => playScene(page, 'wall'), play: playBareScene },
      ...Object.keys(bundledRevisions).map((key) => ({ name: key, play: (page: Page) => playScene(page, key) })),
    ]);
    // Starts only after the scenes are done: both lists read the usage of the same browser, and
    // side by side each would be charged for the other. The bare loop plays once unmeasured first;
    // the real fish move by themselves, so their part merely waits.
    const fish = await measureParts(browser, fishLab, [
      { name: 'bare canvases', prepare: playBareFish, play: playBareFish },
      { name: 'thirty fish', prepare: letFishSwim, play: (page) => page.waitForTimeout(WATCHED_MS) },
    ]);
    return { scenes, fish };
  } finally {
    // Runs after a failed measurement too, so neither the browser nor the two servers stay behind.
    await browser.close();
    minerLab.close();
    fishLab.close();
  }
}
