/*
 * Plays the onboarding story in a real Chromium and checks what it shows and what it tells its
 * host. The site is written once to a temporary folder and answered from there by a route, while
 * each test gets a new page whose clock stands still until the test moves it. A test calls open
 * first, which puts the story into an iframe and starts to collect its messages; told then hands
 * over those that came since the last call. Errors that the page didn't catch gather in faults and
 * fail the test at its end.
 */
import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'esbuild';
import type { Browser, Frame, Page, Route } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { launchChromium } from '../e2e/chromium';
import { projectRoot } from '../scripts/project';
import { writeStorySite } from '../scripts/storySite';
import type { U as Helpers, SC as Scenes } from './js/core';
import type * as ClearFilm from './lib/clearFilm';

/**
 * Functions given to evaluate run in the page and not in Node, so they reach these as globals
 * there. The clearFilm global exists only in the test that adds its bundle to the page.
 */
declare global {
  var U: typeof Helpers;
  var SC: typeof Scenes;
  var clearFilm: typeof ClearFilm;
}

const ORIGIN = 'http://story.test';
const HOUR_MS = 3_600_000;

let browser: Browser;
let page: Page;
let story: Frame;
const site = mkdtempSync(join(tmpdir(), 'brisquel-story-'));
const faults: string[] = [];

beforeAll(async () => {
  [browser] = await Promise.all([launchChromium(), writeStorySite(site)]);
});

beforeEach(async () => {
  faults.length = 0;
  page = await browser.newPage({ viewport: { width: 1280, height: 800 } });
  page.on('pageerror', ({ message }) => faults.push(message));
  // No server stands behind the origin, so every request must be answered here. The root is an
  // empty body without margin, which makes the iframe's coordinates the same as those of the
  // mouse.
  await page.route('**', (route) => {
    const { pathname } = new URL(route.request().url());
    if (pathname === '/') return route.fulfill({ contentType: 'text/html', body: '<body style="margin: 0">' });
    const file = join(site, pathname);
    // Films get a 404 even when the site has them, so no test depends on video being decoded.
    return existsSync(file) && !file.endsWith('.mp4') ? route.fulfill({ path: file }) : route.fulfill({ status: 404 });
  });
  // Time passes when a test says so. Until it stands still it runs, and it can't be stopped at a moment that has gone by.
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(HOUR_MS);
});

afterEach(async () => {
  await page.close();
  // A test that provokes an error has to take it out of the list itself, or it fails here.
  expect(faults).toEqual([]);
});

afterAll(async () => {
  await browser.close();
  rmSync(site, { recursive: true });
});

/** Opens the story as the main window does, in a frame that is told of its messages. */
async function open(query = 'host=pc'): Promise<void> {
  await page.goto(`${ORIGIN}/`);
  await page.evaluate(
    (address) =>
      new Promise((resolve) => {
        const told: string[] = [];
        Object.assign(window, { told });
        // Listening begins before the frame gets its address, so the first messages aren't lost.
        // The bare string 'end' that told posts has no type and isn't recorded.
        addEventListener('message', ({ data }) => data.type && told.push(`${data.type} ${data.step}`));
        const frame = document.createElement('iframe');
        frame.style.cssText = 'width: 1280px; height: 800px; border: 0';
        frame.onload = resolve;
        frame.src = address;
        document.body.append(frame);
      }),
    `/desktop.html?${query}`,
  );
  // The main frame comes first in the list and the story's iframe second.
  story = page.frames()[1] ?? page.mainFrame();
  // Key presses go to whatever has the focus, so without this they would stay in the outer page.
  await story.locator('.go').focus();
}

/** What the host heard since it was last asked. */
const told = () =>
  page.evaluate(
    () =>
      new Promise<string[]>((resolve) => {
        // Messages come in their order: behind this one none is left.
        addEventListener('message', function end({ data }) {
          if (data !== 'end') return;
          removeEventListener('message', end);
          // Taking the messages out empties the list, so the next call returns only newer ones.
          resolve((window as unknown as { told: string[] }).told.splice(0));
        });
        postMessage('end');
      }),
  );

async function drag(fromX: number, fromY: number, by: number): Promise<void> {
  await page.mouse.move(fromX, fromY);
  await page.mouse.down();
  await page.mouse.move(fromX + by, fromY);
  await page.mouse.up();
}

describe('the pages', () => {
  it('go by keys, and tell the host where they are', async () => {
    await open();
    expect(await told()).toEqual(['step 0', 'ready 0']);
    // Neither key may turn the page: there is none before the first, and an arrow with Alt isn't
    // meant for the story.
    await page.keyboard.press('ArrowLeft');
    await page.keyboard.press('Alt+ArrowRight');
    expect(await told()).toEqual([]);
    // In a hurry: the second comes while the pages still change.
    await page.keyboard.press('Enter');
    await page.clock.runFor(100);
    await page.keyboard.press('ArrowRight');
    // There is no 'ready 2' yet, as the clock has stood still since the second key.
    expect(await told()).toEqual(['step 1', 'ready 1', 'step 2']);
    // The page that leaves keeps its layer while the change lasts; half a second later only the
    // new one is left.
    expect(await story.locator('.layer').count()).toBe(2);
    await page.clock.runFor(500);
    expect(await story.locator('.layer').count()).toBe(1);
  });

  it('are left once, until the host asks again', async () => {
    await open();
    // Steps run from 0 to 4, so the fifth press meets the last page. An arrow doesn't finish the
    // story there, which is why only four steps are told.
    for (let turn = 0; turn < 5; turn += 1) await page.keyboard.press('ArrowRight');
    expect((await told()).slice(2)).toEqual(['step 1', 'step 2', 'step 3', 'step 4']);
    // The first Enter finishes. The second, the arrow and the click on skip come after the exit
    // was told and must add nothing.
    await page.keyboard.press('Enter');
    await page.keyboard.press('Enter');
    await page.keyboard.press('ArrowLeft');
    await story.locator('.skip').click();
    expect(await told()).toEqual(['finish 4']);
    // With this event the host lets the story ask once more. The step is still 4, since the arrow
    // pressed after the exit didn't turn the page.
    await story.evaluate(() => void dispatchEvent(new Event('onboarding-retry-exit')));
    await story.locator('.skip').focus();
    await page.keyboard.press('Enter');
    expect(await told()).toEqual(['skip 4']);
  });

  it('aren’t left by the second click of two', async () => {
    await open();
    for (let turn = 0; turn < 3; turn += 1) await page.keyboard.press('ArrowRight');
    await told();
    // The first click leads from step 3 to 4, where the same button would finish the story. The
    // second must not count, though a separate click afterwards does.
    await story.locator('.go').dblclick();
    expect(await told()).toEqual(['step 4']);
    await story.locator('.go').click();
    expect(await told()).toEqual(['finish 4']);
  });

  it('show that they live, until somebody wants to leave', async () => {
    await open();
    await told();
    await page.clock.runFor(2100);
    expect(await told()).toEqual(['ready 0', 'ready 0', 'ready 0']);
    await story.locator('.skip').click();
    // Two more seconds would hold further 'ready' messages if they hadn't ended with the skip.
    await page.clock.runFor(2000);
    expect(await told()).toEqual(['skip 0']);
  });

  it('can be left also where a scene fails', async () => {
    await open();
    await story.evaluate(() => {
      // Replaced before step 1 is opened, so its build throws as the page comes. The change ends
      // with this test's page.
      SC.minute = {
        dur: 1,
        build() {
          throw new Error('no scene');
        },
      };
    });
    await told();
    await page.keyboard.press('ArrowRight');
    await story.locator('.skip').click();
    expect(await told()).toEqual(['step 1', 'skip 1']);
    // Checks the error and takes it out, so that afterEach finds an empty list.
    expect(faults.splice(0)).toEqual(['no scene']);
  });

  // A drag to the left has to go beyond 50 pixels: 51 turns the page and 50 doesn't.
  it.each([
    ['far enough', 600, 300, -51, ['step 1']],
    ['not far enough', 600, 300, -50, []],
    ['back from the first', 600, 300, 200, []],
    ['from a button', 120, 720, 200, []],
  ] as const)('follow a drag: %s', async (_, x, y, by, expected) => {
    await open();
    await told();
    await drag(x, y, by);
    expect(await told()).toEqual(expected);
  });

  it('stay while somebody pulls at the line between before and after', async () => {
    await open();
    for (let turn = 0; turn < 2; turn += 1) await page.keyboard.press('ArrowRight');
    await page.clock.runFor(4000);
    await told();
    const { x = 0, y = 0 } = (await story.locator('.desk-divider i').boundingBox()) ?? {};
    // The same 200 pixels would turn the page if they began on empty ground. Ten pixels in from
    // the corner, the press lands on the handle.
    await drag(x + 10, y + 10, -200);
    expect(await told()).toEqual([]);
  });

  it('are read out as they come, but for the first, which comes with its window', async () => {
    await open();
    const spoken = () => story.getByRole('status').textContent();
    // The status stays empty for the first page as it opens, yet coming back to that page is read
    // out.
    expect(await spoken()).toBe('');
    await page.keyboard.press('ArrowRight');
    expect(await spoken()).toBe('02 / 05 · ON THE MINUTE. THE MINUTE TURNS. the show begins.');
    await page.keyboard.press('ArrowLeft');
    expect(await spoken()).toMatch(/^01 .* await, with more on the way\.$/);
  });

  it.each(['en', 'zh'])('can be read in a small window, and leave their scenes room: %s', async (lang) => {
    await open(`lang=${lang}`);
    await page.locator('iframe').evaluate(({ style }) => Object.assign(style, { width: '799px', height: '440px' }));
    // The frame shrinks from 800 to 440 pixels in height, and 440 / 800 is 0.55. Polling is needed
    // because the resize reaches the story a little later.
    await expect.poll(() => story.locator('.win').evaluate(({ style }) => style.transform)).toBe('scale(0.55)');
    // Text measured before its fonts are there would have the size of a fallback font.
    await story.evaluate(() => document.fonts.ready);
    for (let step = 0; step < 5; step += 1) {
      // The computed font size knows nothing of the transform, so it is scaled by hand: 18px
      // counts as 9.9 and passes, 17px as 9.35 and fails.
      const sizes = await story
        .locator(`.skip, .go, .s${step} :is(.sub, .label)`)
        .evaluateAll((texts) => texts.map((text) => Number.parseFloat(getComputedStyle(text).fontSize) * 0.55));
      expect(Math.min(...sizes)).toBeGreaterThan(9.8);
      // Boxes are sorted by their top and flattened into top, bottom, top, bottom. That list only
      // rises if none overlaps the next: 10 to 40 and 30 to 60 give 10, 40, 30, 60, which differs
      // from its sorted copy.
      const edges = await story.locator(`.bar, .s${step} .sub, .mac-screen`).evaluateAll((boxes) =>
        boxes
          .map((box) => box.getBoundingClientRect())
          .sort((a, b) => a.top - b.top)
          .flatMap(({ top, bottom }) => [top, bottom]),
      );
      expect(edges).toEqual(edges.toSorted((a, b) => a - b));
      await page.keyboard.press('ArrowRight');
      // Gives the page change time to end before the next step is measured.
      await page.clock.runFor(1000);
    }
  });

  it.each(['en', 'zh'])('keep their titles within their column: %s', async (lang) => {
    await open(`lang=${lang}`);
    await story.evaluate(() => document.fonts.ready);
    for (let step = 0; step < 5; step += 1) {
      // One pixel is allowed for rounding. A line without text yields an empty string instead of
      // true and fails as well.
      const lines = await story.locator(`.s${step} .ln`).evaluateAll((nodes) =>
        nodes.map((node) => {
          const { clientWidth = 0 } = node.parentElement ?? {};
          return node.textContent && (node as HTMLElement).offsetWidth <= clientWidth + 1;
        }),
      );
      expect(lines).toEqual(lines.map(() => true));
      await page.keyboard.press('ArrowRight');
    }
  });

  it('tell nobody else', async () => {
    await open('host=web');
    await page.keyboard.press('ArrowRight');
    expect(await told()).toEqual([]);
  });
});

describe('a scene', () => {
  /** What `read` finds in a scene at each of its seconds. */
  const watch = <Value>(key: string, seconds: readonly number[], selector: string, read: 'opacity' | 'text') =>
    story.evaluate(
      ([key, seconds, selector, read]) => {
        const layer = U.el('section', 'layer', document.body, '<div class="text"></div>');
        const render = SC[key]?.build(U.el('div', 'art', layer), layer);
        return seconds.map((second) => {
          render?.(second, second);
          return [...layer.querySelectorAll<HTMLElement>(selector)].map((node) =>
            read === 'text' ? node.textContent : Number(node.style.opacity),
          );
        });
      },
      [key, seconds, selector, read] as const,
    ) as Promise<Value[][]>;

  it('drops its worlds on the full minute', async () => {
    await open();
    // The scene starts at 10:08:56, so its second 4 is the full minute; 3.99 must still show 59.
    const chip = await watch<string>('open', [0, 3.99, 4, 8], '.open-chip span', 'text');
    expect(chip.flat()).toEqual(['10:08:56', '10:08:59', '10:09:00', '10:09:04']);
    // Just after the minute only the last of the nine clocks is visible, and at second 8 all are.
    const [before = [], after = []] = await watch<number>('open', [4.04, 8], '.clk', 'opacity');
    expect(before).toEqual([0, 0, 0, 0, 0, 0, 0, 0, 1]);
    expect(after).toEqual(Array(9).fill(1));
  });

  it('begins the films of its worlds where they tell its time', async () => {
    await open();
    const starts = await story.evaluate(() => {
      const seconds: number[] = [];
      // Records where each film would begin instead of playing it.
      U.playFrom = (_, second) => void seconds.push(second);
      const layer = U.el('section', 'layer', document.body);
      const render = SC.open?.build(U.el('div', 'art', layer), layer);
      for (const second of [0, 4, 4.1, 4.2, 4.35, 5]) render?.(second, second);
      return seconds;
    });
    // The DJ's entrance, the burst, and two more entrances.
    expect(starts).toEqual([0, ...Array(6).fill(4.1), 0, 0]);
  });

  it('shows the miner’s screen only with something on it', async () => {
    const held: Route[] = [];
    // Playwright asks the route added last first, so this one catches the request ahead of the
    // general one and leaves it unanswered.
    await page.route('**/rest/b/index.html**', (route) => void held.push(route));
    await open();
    for (let step = 0; step < 4; step += 1) await page.keyboard.press('ArrowRight');
    const opacityAfter = async (milliseconds: number) => {
      await page.clock.runFor(milliseconds);
      return story.locator('.s4 + .art > div').evaluate(({ style }) => style.opacity);
    };
    expect(await opacityAfter(1000)).toBe('0');
    await expect.poll(() => held.length).toBe(1);
    // Passes the request on to the general route, which answers it from the site's folder.
    await held[0]?.fallback();
    // Loading takes real time but the scene moves only by the page's clock, so each try runs that
    // clock another 100 ms.
    await expect.poll(() => opacityAfter(100)).toBe('1');
  });

  it('changes its clocks without a gap', async () => {
    await open();
    // Covers 0.7 to 3.09 in steps of a hundredth, across the change at second 2. Were there no
    // clock at all, its opacity would become NaN and fail too.
    const seconds = Array.from({ length: 240 }, (_, frame) => 0.7 + frame / 100);
    const first = (await watch<number>('minute', seconds, '.clk', 'opacity')).map(([opacity]) => opacity);
    expect(Math.min(...first.map(Number))).toBe(1);
    // The minute turns twice, at 2 and at 9.5. In between the caption is set back, so 3.11 shows
    // 10:08:58 again.
    const times = await watch<string>('minute', [1.99, 2.01, 3.11, 9.49, 9.51, 10.6], '.minute-caption span', 'text');
    expect(times.flat()).toEqual(['10:08:59', '10:09:00', '10:08:58', '10:08:59', '10:09:00', '10:09:01']);
  });

  it('lets each clock of the desk pop up when the line comes to it', async () => {
    await open();
    // One moment for each clock, in document order. Each is looked at 2 ms before, when it must be
    // fully hidden, and 2 ms after, when any opacity above zero will do.
    const pops = [1.503, 1.4145, 1.686, 1.754, 1.91];
    for (const [index, pop] of pops.entries()) {
      const [before, after] = await watch<number>('desk', [pop - 0.002, pop + 0.002], '.desk .clk', 'opacity');
      expect([before?.[index], Number(after?.[index]) > 0]).toEqual([0, true]);
    }
  });
});

describe('films', () => {
  it('load once their clock shows, one with each frame', async () => {
    await open();
    const clocks = ['paperHeartCrownClock', 'feltTakeTimeClock', 'skylineDigitsClock'];
    // Counts only clocks placed directly in the body, which leaves out those in the story's own
    // layers. A film counts once its video has a source.
    const sources = () => story.evaluate(() => document.querySelectorAll('body > .clk > video[src]').length);
    await story.evaluate((ids) => {
      U.releaseMedia(document.body);
      for (const id of ids) U.clock(id, 100, document.body);
    }, clocks);
    await page.clock.runFor(200);
    expect(await sources()).toBe(0);
    await story.evaluate(() => {
      // A tenth of full opacity is already enough to count as showing.
      for (const clock of document.querySelectorAll<HTMLElement>('body > .clk')) clock.style.opacity = '0.1';
    });
    for (const count of [1, 2, 3]) {
      // 16 ms make one animation frame of the page's clock, and each may add only one film.
      await page.clock.runFor(16);
      expect(await sources()).toBe(count);
    }
  });

  it('leave no broken frame where their picture is missing', async () => {
    await open();
    // The site has no picture for this id, so the route answers 404 and the image has to be
    // removed.
    await story.evaluate(() => void U.clock('lostClock', 100, document.body));
    await story.locator('body > .clk > img').waitFor({ state: 'detached' });
  });

  it('rest with their page while the window is hidden', async () => {
    await open();
    const hide = (isHidden: boolean) =>
      story.evaluate((hidden) => {
        // An own property covers the getter that document inherits. It must be configurable, or
        // the second call couldn't define it again.
        Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, isHidden);
    await page.clock.runFor(3100);
    await hide(true);
    await page.clock.fastForward(60_000);
    await hide(false);
    await page.clock.runFor(32);
    // Only 3.1 seconds before and 0.03 after the pause count: 10:08:56 plus 3 is 10:08:59. With
    // the hidden minute included the chip would be past 10:09:00.
    expect(await story.locator('.open-chip span').textContent()).toBe('10:08:59');
  });

  it.each([
    ['a graphics card', 'ANGLE (Apple M4)'],
    ['the processor', 'ANGLE (SwiftShader)'],
  ])('are cleared by the alpha below their colours: %s', async (_, card) => {
    // Bundled into one plain script that leaves its exports in a global, as a script tag can't
    // resolve the module's imports.
    const { outputFiles } = await build({
      entryPoints: [join(projectRoot, 'onboarding/lib/clearFilm.ts')],
      bundle: true,
      write: false,
      format: 'iife',
      globalName: 'clearFilm',
    });
    await page.addScriptTag({ content: outputFiles[0]?.text ?? '' });
    const pixels = await page.evaluate(async (name) => {
      // Any question about the graphics card gets this name, so both cases run on any machine and
      // must end in the same pixels.
      WebGLRenderingContext.prototype.getParameter = () => name;
      const frame = Object.assign(document.createElement('canvas'), { width: 2, height: 4 });
      const paint = frame.getContext('2d');
      // Four colours fill the upper two rows, their alpha the lower two, white for opaque and
      // black for clear. Red lies above white and yellow above the last white, so these two stay;
      // green and blue lie above black and come out as four zeros.
      const colours = ['#f00', '#0f0', '#00f', '#ff0', '#fff', '#000', '#000', '#fff'];
      for (const [index, colour] of colours.entries()) {
        if (paint) paint.fillStyle = colour;
        paint?.fillRect(index % 2, Math.floor(index / 2), 1, 1);
      }
      // A canvas with a video's two size fields stands in for a film, so nothing has to be
      // decoded.
      const film = Object.assign(frame, { videoWidth: 2, videoHeight: 4 }) as unknown as HTMLVideoElement;
      const context = document.createElement('canvas').getContext('2d');
      const clearer = clearFilm.createClearer({ onLost() {}, onRestored() {} });
      if (context) await clearer.draw(film, context);
      return [...(context?.getImageData(0, 0, 2, 2).data ?? [])];
    }, card);
    expect(pixels).toEqual([255, 0, 0, 255, 0, 0, 0, 0, 0, 0, 0, 0, 255, 255, 0, 255]);
  });
});
