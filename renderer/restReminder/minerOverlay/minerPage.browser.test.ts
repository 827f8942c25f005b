/*
 * Plays a miner's page in a real Chromium through the lab's miner object, which stands where the
 * main process would: tests tell it states, set its answers and read back the calls the page made.
 * One server, one browser and one compiled scene serve all tests, but each test gets a fresh page,
 * so no call or replaced timer leaks into the next. What the page does after a state takes frames
 * and timers, so tests poll or wait for a call before they compare.
 */
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { launchChromium } from '../../../e2e/chromium';
import { compileSceneFile } from '../../../scripts/sceneFiles';
import { containsPoint } from '../../../shared/rectangles';
import { type ClockLabServer, serveClockPage } from '../../codeClock/testing/clockLab';
import type { MinerLab } from '../testing/minerLabPage';

/**
 * Lives in the page alone, so it works only inside functions handed to page.evaluate or
 * page.waitForFunction.
 */
declare const miner: MinerLab;

let server: ClockLabServer;
let browser: Browser;
let page: Page;
let wall: string;
beforeAll(async () => {
  [server, browser, wall] = await Promise.all([
    serveClockPage('../restReminder/testing/minerLabPage.tsx'),
    launchChromium(),
    compileSceneFile('wall'),
  ]);
});
afterAll(async () => {
  // If beforeAll failed, neither may have been assigned, and an error here would only add to the
  // first one.
  await browser?.close();
  server?.close();
});
beforeEach(async () => {
  page = await browser.newPage({ viewport: { width: 960, height: 600 } });
  await page.goto(server.address);
});
afterEach(() => page.close());

const tell = (told: Parameters<MinerLab['tell']>[0]) => page.evaluate((news) => miner.tell(news), told);
const calls = () => page.evaluate(() => miner.calls);
const until = (call: string) => page.evaluate((begin) => miner.until(begin), call);
const seen = () => page.evaluate(() => miner.seen());
/** Whether the scene covers the middle of the display. */
const isCovered = async () => {
  // One pixel will do. With omitBackground the page stays transparent where nothing is painted, so
  // an alpha of 0 there means that no scene covers it.
  const picture = await page.screenshot({ clip: { x: 300, y: 200, width: 1, height: 1 }, omitBackground: true });
  return picture.length > 0 && !(await isBlank(picture));
};
const isBlank = (picture: Buffer) =>
  page.evaluate(async (base64) => {
    // The picture crosses into the page as base64, because arguments of evaluate are serialised,
    // and the page's own canvas decodes it.
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    const bitmap = await createImageBitmap(new Blob([bytes]));
    const context = new OffscreenCanvas(1, 1).getContext('2d');
    context?.drawImage(bitmap, 0, 0);
    return context?.getImageData(0, 0, 1, 1).data[3] === 0;
  }, picture.toString('base64'));

/** So long a display waits for its scene, and then for each frame of it. */
const [READY_LIMIT_MS, FRAME_LIMIT_MS] = [2000, 1000];
/** A busy machine takes longer. */
const waitBeyond = (...limits: readonly number[]) =>
  page.evaluate((limits) => {
    // Taken before the replacement below, or waitLonger would end up calling itself.
    const { setTimeout: wait } = window;
    // Goes by the exact delay: after waitBeyond(2000) a timer of 2000 ms waits a minute, and one
    // of 1999 ms runs as asked. Timers already set keep their time, so this has to come before the
    // state that starts the scene.
    const waitLonger = (act: () => void, ms = 0) => wait(act, limits.includes(ms) ? 60_000 : ms);
    Object.assign(window, { setTimeout: waitLonger });
  }, limits);

const peek = { stage: 'peek', status: { phase: 'work', remainingMs: 100_000 } } as const;
const rest = { stage: 'active', duration: 0.5, elapsed: 5 } as const;

it.each(['local', 'sandbox'] as const)('plays a whole break with a %s scene', async (driver) => {
  await waitBeyond(READY_LIMIT_MS, FRAME_LIMIT_MS);
  await page.evaluate((source) => Object.assign(miner.answers, { 'fly-miner-source': source }), wall);
  await tell({ ...peek, driver });
  await expect.poll(seen).toBe('bubble');
  // 100 seconds are 01:40, but the clock runs on while the page settles, so the seconds stay open.
  expect(await page.locator('.miner-bubble').innerText()).toMatch(/01:\d\d/);

  // Other displays aren't ready, and the mouse is still the user's.
  await tell({ stage: 'active', session: 2, started: false, duration: 0.5, status: { phase: 'rest' } });
  // Session 2 takes the place of the peek's session, so the bubble is gone, and until started is
  // true the new scene shows neither hint nor cover.
  expect(await seen()).toBe('');
  expect(await isCovered()).toBe(false);
  await tell({ started: true });
  expect(await seen()).toMatch(/hint/);
  // The keyboard finds it from its first frame on.
  await page.locator('.miner-hint').waitFor();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect.poll(seen).toBe('skip hint');
  expect(await isCovered()).toBe(true);
  await page.locator('.miner-skip').click();
  await page.keyboard.press('Escape');
  // One from Enter on the hint, one from the click and one from Escape. The page's own controls
  // pass on each press; only the skips a scene reports are merged.
  expect((await calls()).filter((call) => call === 'command skip')).toHaveLength(3);

  // Watched for from inside the page: he has waved before a busy machine may have asked.
  const farewell = page.waitForFunction(() => miner.seen() === 'farewell');
  await tell({ stage: 'exit' });
  await farewell;
  expect(await isCovered()).toBe(false);
  // The number is the visibilityVersion of the lab's state. The page clears its parts only after
  // this call has been accepted, so the next check has to poll.
  await until('exited 7');
  await expect.poll(seen).toBe('');
  // Only the sandbox asks for a source; without the filter the two drivers would leave different
  // lists.
  const said = (await calls()).filter((call) => !call.startsWith('source'));
  expect(said).toEqual(['command skip', 'command skip', 'command skip', 'input pass-through', 'exited 7']);
});

it('catches the mouse over its bubble alone', async () => {
  await tell(peek);
  await page.locator('.miner-later').hover();
  await page.mouse.move(5, 5);
  await until('input false');
  // Exactly one call for entering and one for leaving, however many mouse events lay between.
  expect(await calls()).toEqual(['input true', 'input false']);
  await tell({ status: { postponeCount: 2 } });
  // After two postponements the button for another is hidden, and only the one that starts the
  // break is left.
  expect(await page.locator('.miner-bubble button:visible').allInnerTexts()).toEqual(['现在休息']);
});

it.each([
  ['later', 'command postpone'],
  ['now', 'command rest'],
])('asks no more once "%s" is pressed, though the miner stays until the cover begins', async (button, command) => {
  await tell(peek);
  // The second press must fall flat: the session remembers that it has its answer, and the same
  // peek told again doesn't bring the bubble back.
  await page.locator(`.miner-${button}`).dblclick();
  await tell(peek);
  await expect.poll(seen).toBe('');
  expect((await calls()).filter((call) => call.startsWith('command'))).toEqual([command]);
});

it('asks no more when the time to answer is over', async () => {
  await tell(peek);
  await expect.poll(seen).toBe('bubble');
  // The last 10 ms run out inside the page; no further state tells it to take the bubble away.
  await tell({ status: { remainingMs: 10 } });
  await expect.poll(seen).toBe('');
});

it('tells Linux where the miner and his bubble are, and leaves the user the rest', async () => {
  await tell({ ...peek, fallbackScene: 'blanket' });
  const bubble = page.locator('.miner-bubble');
  await expect.poll(() => bubble.evaluate(({ ariaHidden }) => ariaHidden)).toBe('false');
  // While the bubble is still being animated, its box would not be the place where it comes to
  // rest.
  await bubble.evaluate((part) => Promise.all(part.getAnimations().map(({ finished }) => finished)));
  const { x, y, width, height } = (await bubble.boundingBox()) ?? expect.fail('There is a bubble.');
  const areas = await page.evaluate(() => miner.areas);
  // The miner stands in the lower right corner. A single rectangle round him and his bubble would
  // also hold the point at x 950 level with the bubble's top, so the "between" check fails if the
  // two are ever merged.
  const isTold = (left: number, top: number) => areas.some((area) => containsPoint(area, left, top));
  expect({
    bubble: isTold(x, y) && isTold(x + width, y + height),
    miner: isTold(950, 590),
    between: isTold(950, y) || isTold(x, y + height + 80),
  }).toEqual({ bubble: true, miner: true, between: false });
});

it('leads a preview, which has to end on time', async () => {
  await tell({ stage: 'peek', preview: true, duration: 8, status: { previewRemainingMs: 100_000 } });
  await expect.poll(seen).toBe('bubble');
  expect(await page.locator('.miner-later').isVisible()).toBe(false);
  // With 100 seconds left no stage is due, so the page has to keep quiet.
  expect(await calls()).toEqual([]);
  await tell({ status: { previewRemainingMs: 27_300 } });
  // At 27.3 seconds the cover has to begin for the preview to end on time, so the page gives the
  // answer "rest" itself, without a press.
  expect(await until('command')).toEqual(['command rest']);
  // With 7.5 seconds left the exit is due, and the page lets go of the input though the stage is
  // still active.
  await tell({ stage: 'active', elapsed: 12, status: { previewRemainingMs: 7500 } });
  expect(await until('input')).toEqual(['command rest', 'input release']);
});

/** Draws once for each state, and says that somebody holds its miner. */
const ready = `addEventListener('message', ({ data }) => {
  const say = (message) => parent.postMessage({ channel: 'bq-rest-scene', ...message }, '*');
  if (data.type === 'init') say({ type: 'ready', apiVersion: 1, key: data.key });
  if (data.type === 'state') say({
    type: 'frame', epoch: data.epoch, phase: 'cover', age: 0, busy: true,
    actor: { x: 9, y: 9, visible: false, drag: false, recovery: null },
  });
  if (data.type === 'state') document.body.style.background = 'red';
});`;

// Each row holds a name, the source that the sandbox runs and the start of the reason the page has
// to report. The third source is cut off in mid-statement, and the fourth answers with a key that
// nobody asked for.
it.each([
  ['never gets ready', '', 'ready-timeout '],
  ['breaks off', "throw new Error('no paint')", 'plugin-error Uncaught Error: no paint'],
  ['is no script', 'const', 'plugin-error Uncaught SyntaxError'],
  ['is another scene', ready.replace('key: data.key', "key: 'lights'"), 'incompatible-plugin '],
  ['stops drawing', ready, 'frame-timeout '],
])('covers the display itself when the scene %s', async (_, source, reason) => {
  // The first row needs the real limit to run out. In the others a slow start could be reported as
  // ready-timeout before their own failure shows. The frame limit stays as it is, since the last
  // row waits for it.
  if (!reason.startsWith('ready-timeout')) await waitBeyond(READY_LIMIT_MS);
  await page.evaluate((text) => Object.assign(miner.answers, { 'fly-miner-source': text }), source);
  await tell({ ...rest, driver: 'sandbox', scene: 'scene-tide' });
  expect(await seen()).toContain('hint');
  expect((await until('fallback')).at(-1)).toContain(`fallback 1 ${reason}`);
  await expect.poll(seen).toBe('skip hint');
  // The page's own scene covers the display now, and the frame of the failed one is gone.
  expect([await isCovered(), await page.locator('iframe').count()]).toEqual([true, 0]);
  // The scene that stops drawing says in its frame that its miner is held. The page believes that
  // only for a while after a drag it has seen itself, and here nobody has touched him.
  expect(await calls()).not.toContain('input busy');
});

it('frees the display when the scene gets stuck on its way out', async () => {
  // With the usual limits a timeout would bring in the page's own scene, and the deadline for the
  // exit would go untested.
  await waitBeyond(READY_LIMIT_MS, FRAME_LIMIT_MS);
  await page.evaluate((text) => Object.assign(miner.answers, { 'fly-miner-source': text }), ready);
  await tell({ ...rest, driver: 'sandbox' });
  await expect.poll(isCovered).toBe(true);
  // The scene answers this state with one more frame in the phase "cover" and never gets to
  // "idle", so only the page's own deadline can free the display.
  await tell({ stage: 'exit', fast: true });
  await until('exited 7');
  expect([await isCovered(), await page.locator('iframe').count()]).toEqual([false, 0]);
});

it('hears a scene skip once, and Escape though the scene grabs at the keyboard', async () => {
  const greedy = `${ready}
    const field = document.body.appendChild(document.createElement('input'));
    addEventListener('message', ({ data }) => {
      if (data.type !== 'state') return;
      window.focus();
      field.focus();
      for (let said = 0; said < 100; said += 1) parent.postMessage({ channel: 'bq-rest-scene', type: 'skip' }, '*');
    });`;
  await waitBeyond(READY_LIMIT_MS, FRAME_LIMIT_MS);
  await page.evaluate((text) => Object.assign(miner.answers, { 'fly-miner-source': text }), greedy);
  await tell({ ...rest, driver: 'sandbox', scene: 'scene-tide' });
  const skips = async () => (await calls()).filter((call) => call === 'command skip').length;
  // A hundred messages for one state make one command, since the page remembers the state for
  // which it last passed on a skip.
  await expect.poll(skips).toBe(1);
  // The key goes to whatever has the focus, and the page listens on its own window: this works
  // only if the scene's field hasn't kept the keyboard.
  await page.keyboard.press('Escape');
  await expect.poll(skips).toBe(2);
});

it('tells a screen reader how long the break lasts, minute by minute, and how to end it', async () => {
  const session = await page.context().newCDPSession(page);
  const described = async () => {
    const { root } = await session.send('DOM.getDocument');
    const { nodeId } = await session.send('DOM.querySelector', { nodeId: root.nodeId, selector: 'main' });
    // Asks Chromium for the description it works out for a screen reader, so the test doesn't
    // depend on which attributes provide it.
    const { nodes } = await session.send('Accessibility.getPartialAXTree', { nodeId, fetchRelatives: false });
    return nodes[0]?.description?.value;
  };
  await tell({ ...rest, status: { remainingMs: 300_000 } });
  expect(await described()).toBe('05:00 ESC 跳过休息');
  await expect.poll(seen).toBe('skip hint');
  await tell({ status: { remainingMs: 241_000 } });
  // Minutes are rounded up: 241 seconds still read as five and 240 as four. The few milliseconds
  // lost since a state arrived therefore don't change what is read out.
  expect(await described()).toBe('05:00 ESC 跳过休息');
  await tell({ status: { remainingMs: 240_000 } });
  expect(await described()).toBe('04:00 ESC 跳过休息');
});

/** Picks the miner up and carries him about. */
async function carry(...places: readonly (readonly [number, number])[]): Promise<void> {
  // He can be picked up only once the scene covers the display. The button stays down at the end,
  // so the caller decides where he is let go; without places he is just pressed.
  await expect.poll(seen).toBe('skip hint');
  await page.locator('.miner-hit').hover();
  await page.mouse.down();
  for (const [x, y] of places) await page.mouse.move(x, y, { steps: 3 });
}
const isDragging = () => page.locator('.miner-hit').evaluate((handle) => handle.matches('.dragging'));

it.each(['local', 'sandbox'] as const)('ends the break when its miner is carried out of a %s scene', async (driver) => {
  await waitBeyond(READY_LIMIT_MS, FRAME_LIMIT_MS);
  await page.evaluate((source) => Object.assign(miner.answers, { 'fly-miner-source': source }), wall);
  await tell({ ...rest, driver });
  await carry([400, 300]);
  await until('input busy');
  // While he is held the skip button is away and only the hint remains.
  await expect.poll(async () => [await isDragging(), await seen()]).toEqual([true, 'hint']);
  // A negative y lies above the viewport, so he leaves through the top edge.
  await page.mouse.move(400, -20, { steps: 4 });
  await until('command skip');
  await expect.poll(isDragging).toBe(false);
});

it('ends the break when a screen reader presses the miner, and not when a hand does', async () => {
  await tell(rest);
  await carry();
  await page.mouse.up();
  expect(await calls()).not.toContain('command skip');
  // A click made by script has a detail of 0, as one from a screen reader has, while a mouse click
  // counts its presses from 1. The page skips only on 0, so the press and release above change
  // nothing.
  await page.locator('.miner-hit').evaluate((handle: HTMLElement) => handle.click());
  await until('command skip');
});

it('drops the miner when the main process needs him, until he stands again', async () => {
  // With false the main process refuses to let this display keep the break waiting, and the page
  // has to drop him even though the button is still down.
  await page.evaluate(() => Object.assign(miner.answers, { 'fly-miner-input': false }));
  await tell(rest);
  await carry([400, 300]);
  await expect.poll(isDragging).toBe(false);
  expect(await calls()).toEqual(['input busy']);
  await page.mouse.up();
  await page.evaluate(() => Object.assign(miner.answers, { 'fly-miner-input': true }));
  // Waits for the skip button to return before it takes hold again, which shows that the refusal
  // hasn't locked him for good.
  await carry([400, 300]);
  await expect.poll(isDragging).toBe(true);
});

it('lets the other displays go on when this one is hidden with the miner in hand', async () => {
  await tell(rest);
  await carry([400, 300]);
  await until('input busy');
  await page.evaluate(() => {
    // An own property shadows the getter on the prototype; deleting it below brings the real value
    // back.
    Object.defineProperty(document, 'hidden', { value: true, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  // The hold is given up as the page is hidden, with the mouse button still down, or the other
  // displays would go on waiting.
  expect([await until('input free'), await seen()]).toEqual([['input busy', 'input free'], '']);
  await page.evaluate(() => {
    Reflect.deleteProperty(document, 'hidden');
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect.poll(seen).toBe('skip hint');
});
