/*
 * Plays backgrounds in a real Chromium and checks both what the player reports and what is
 * painted. One server and one browser are shared by the tests, while each test opens its own page,
 * so no player carries over. Scripts are written as source text here, handed to the page and
 * played there; what they say ends up in the player's log, next to its own entries, and the tests
 * wait for those.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { launchChromium } from '../../e2e/chromium';
import { projectRoot } from '../../scripts/project';
import { type ClockLabServer, serveClockPage } from '../codeClock/testing/clockLab';
import type { PlayerLab } from './testing/playerPage';

declare const player: PlayerLab;

let server: ClockLabServer;
let browser: Browser;
let page: Page;
/**
 * Stays open through all the tests, as color() needs a page that may decode a screenshot.
 */
let blank: Page;
beforeAll(async () => {
  [server, browser] = await Promise.all([serveClockPage('../wallpaper/testing/playerPage.tsx'), launchChromium()]);
  blank = await browser.newPage();
});
afterAll(async () => {
  // Both are set together once both have started, so after a failed start they are still
  // undefined.
  await browser?.close();
  server?.close();
});
beforeEach(async () => {
  // The tests count on this size: color() reads the pixel at 200, 150, and an uncapped drawing is
  // expected to be 400 by 300.
  page = await browser.newPage({ viewport: { width: 400, height: 300 } });
  await page.goto(server.address);
});
afterEach(() => page.close());

const SAY = "const say = (said) => parent.postMessage({ said }, '*');";
/**
 * An empty body still gives a plugin with an id, but with nothing to draw with; one of the failing
 * cases uses that.
 */
const plugin = (body: string) => `${SAY} export default { apiVersion: 1, animation: { id: 'a', ${body} } };`;
/**
 * The defaults show how parameters are merged: { b: 2 } arrives as a 1 and b 2, so a given value
 * replaces the nested object as a whole.
 */
const painted = (color: string) =>
  plugin(`defaultParams: { a: 1, b: { c: 1 } },
    mount(root, { a, b }) {
      root.style.background = '${color}';
      say('mount ' + JSON.stringify({ a, b }));
      return { dispose() { root.style.background = ''; say('dispose'); } };
    }`);

/** The colour in the middle of the page. */
async function color(): Promise<string> {
  // With the CSS scale the clip is one pixel, whatever the pixel ratio of the device.
  const picture = await page.screenshot({ clip: { x: 200, y: 150, width: 1, height: 1 }, scale: 'css' });
  // The page's own policy lets it read nothing.
  return blank.evaluate(async (base64) => {
    const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${base64}`)).blob());
    const context = new OffscreenCanvas(1, 1).getContext('2d');
    context?.drawImage(image, 0, 0);
    // Leaves out the alpha value, so pure green reads '0 255 0'.
    return [...(context?.getImageData(0, 0, 1, 1).data ?? [])].slice(0, 3).join(' ');
  }, picture.toString('base64'));
}

it('plays a script with its parameters, and again in the same frame with others', async () => {
  const log = await page.evaluate(async (source) => {
    player.play(player.script('one', source, { b: 2 }));
    await player.until('ready');
    const frame = document.querySelector('iframe');
    player.play(player.script('one', source, { a: 3 }));
    // The first 'ready' is in the log already, so this has to wait for the second.
    await player.until('ready', 2);
    return [...player.log, frame === document.querySelector('iframe')];
  }, painted('#0f0'));
  // The old mount is disposed of before the new one begins. In the second round b is back at its
  // default, so parameters of an earlier play don't linger, and the last entry proves that the
  // frame was kept.
  expect(log).toEqual([
    'not ready',
    'mount {"a":1,"b":2}',
    'ready',
    'not ready',
    'not ready',
    'dispose',
    'mount {"a":3,"b":{"c":1}}',
    'ready',
    true,
  ]);
});

it('keeps the last picture until the next one draws, also when that never does', async () => {
  await page.evaluate(async (source) => {
    player.play(player.script('one', source));
    await player.until('ready');
  }, painted('rgb(0, 255, 0)'));
  // Pixel and id are read together, so a player that names one background while it paints another
  // is caught.
  const seen = async () => [await color(), await page.evaluate(() => player.shown())];
  expect(await seen()).toEqual(['0 255 0', 'one']);
  await page.evaluate(async () => {
    player.play(player.script('two', "throw new Error('no paint')"));
    await player.until('failed no paint');
  });
  expect(await seen()).toEqual(['0 255 0', 'one']);
  await page.evaluate(async () => {
    player.play(player.solid('#ff0000'));
    await player.until('ready', 2);
    // Waits until the script's frame has left the page, so that the pixel can come from the solid
    // colour alone.
    while (document.querySelector('iframe')) await new Promise((resolve) => setTimeout(resolve, 5));
  });
  expect(await seen()).toEqual(['255 0 0', 'builtin-solid-ff0000']);
  await page.evaluate(() => player.play(null));
  // With nothing to play no id is left, and the colour is that of what lies beneath.
  expect(await seen()).toEqual(['18 52 86', undefined]);
});

it('keeps the picture of a video that comes again, until the new one draws', async () => {
  const film = readFileSync(join(projectRoot, 'content-server/files/backgrounds/lighthouse-loop.mp4'), 'base64');
  const emptyFrames = await page.evaluate(async (base64) => {
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    // Each call makes another address for the same bytes, so the same film comes back with a new
    // url.
    const address = () => URL.createObjectURL(new Blob([bytes], { type: 'video/mp4' }));
    player.play(player.video('film', address()));
    await player.until('ready');
    let empty = 0;
    const look = () => {
      const shown = document.querySelector<HTMLVideoElement>('[data-waiting="false"] video');
      // Runs with every animation frame. A gap is counted when no video is shown, or when the one
      // shown hasn't had a single frame yet.
      if (!shown?.getVideoPlaybackQuality().totalVideoFrames) empty += 1;
      requestAnimationFrame(look);
    };
    look();
    // Four more plays, which end with the second to the fifth 'ready'.
    for (let count = 2; count < 6; count += 1) {
      player.play(player.video('film', address()));
      await player.until('ready', count);
    }
    return empty;
  }, film);
  expect(emptyFrames).toBe(0);
});

it('begins anew after a script that was beyond help', async () => {
  // So many messages in one go count as a flood. The player then gives up with an empty text,
  // which is why the awaited entry is 'failed ' with nothing after it.
  const flood = plugin('mount() { for (let sent = 0; sent < 4000; sent += 1) say(sent); }');
  const log = await page.evaluate(
    async ([flood, sound]) => {
      player.play(player.script('one', flood));
      await player.until('failed ');
      player.play(player.script('one', sound));
      await player.until('ready');
      return document.querySelectorAll('iframe').length;
    },
    [flood, painted('#0f0')] as const,
  );
  // One frame means that the flooded one is gone and didn't stay beside its successor.
  expect(log).toBe(1);
});

it('begins anew when its graphics have been lost', async () => {
  // The flag sits on the frame's global object, so it outlives the first mount and the loss is
  // forced just once. The timeout puts the restoring after the handling of the loss event.
  const loses = plugin(`mount(root) {
    const canvas = root.appendChild(document.createElement('canvas'));
    const loss = canvas.getContext('webgl2').getExtension('WEBGL_lose_context');
    say('mount');
    if (globalThis.wasLost) return;
    globalThis.wasLost = true;
    canvas.addEventListener('webglcontextlost', () => setTimeout(() => loss.restoreContext()));
    loss.loseContext();
  }`);
  await page.evaluate(async (source) => {
    player.play(player.script('one', source));
    // This wait is the check: a second 'mount' comes only if the script is mounted again after the
    // loss.
    await player.until('mount', 2);
  }, loses);
});

it('tells once of what fails with every frame, and never calls it ready', async () => {
  // The next frame is asked for before the throw, so the error comes back with each frame.
  const failing = plugin(`mount() {
    requestAnimationFrame(function next() { requestAnimationFrame(next); throw new Error('bad frame'); });
  }`);
  const log = await page.evaluate(async (source) => {
    player.play(player.script('one', source));
    await player.until('failed bad frame');
    // Leaves time for many more failing frames, of which none may add another entry.
    await new Promise((resolve) => setTimeout(resolve, 500));
    return player.log;
  }, failing);
  expect(log.filter((line) => line !== 'not ready')).toEqual(['failed bad frame']);
});

it.each([
  ['no background', 'export default { apiVersion: 2 }', '动态背景插件格式无效'],
  ['nothing to draw with', plugin(''), '动态背景缺少 mount 或 draw'],
  ['a drawing that breaks off', plugin("draw() { throw new Error('no paint'); }"), 'no paint'],
  ['no script', 'export default {', 'Unexpected end of input'],
])('tells of %s', async (_, source, message) => {
  const log = await page.evaluate(
    async ([source, entry]) => {
      player.play(player.script('one', source));
      await player.until(entry);
      // A 'ready' that comes shortly after the failure would still get into the log here.
      await new Promise((resolve) => setTimeout(resolve, 200));
      return player.log;
    },
    [source, `failed ${message}`] as const,
  );
  expect(log).not.toContain('ready');
});

it('holds a drawing to its pixels, and tells one that draws by itself', async () => {
  // Speaks only when the width changes, so repeated draws at one size don't fill the log.
  const draws = plugin(`draw(context, width, height) {
    if (globalThis.last !== width) say(width + ' ' + height);
    globalThis.last = width;
  }`);
  const mounts = plugin(`mount(root, { maxPixelCount, minPixelRatio, webGlContextAttributes }) {
    say(JSON.stringify([maxPixelCount, minPixelRatio, webGlContextAttributes]));
  }`);
  const log = await page.evaluate(
    async ([draws, mounts]) => {
      player.play(player.script('free', draws));
      await player.until('400 300');
      await player.until('ready');
      // 400 by 300 makes 120,000 pixels. The cap is a quarter of that, so each side is halved: 200
      // by 150.
      player.play(player.script('held', draws), { maxPixelCount: 30_000 });
      await player.until('200 150');
      await player.until('ready', 2);
      player.play(player.script('one', mounts, { maxPixelCount: 9, minPixelRatio: 0.5 }), { maxPixelCount: 30_000 });
      await player.until('ready', 3);
      return player.log;
    },
    [draws, mounts] as const,
  );
  // The script's own 9 wins over the cap of 30,000 from the options. The context attributes were
  // in neither, so the player's side adds them.
  expect(log).toContain('[9,0.5,{"antialias":false,"powerPreference":"low-power"}]');
});

it('draws no more often than it may', async () => {
  // Counts frames for one second. At 30 a second up to 32 pass, which leaves a little slack; a
  // count above that says 'frames false', and the awaited entry never comes.
  const counts = plugin(`mount() {
    let frames = 0;
    requestAnimationFrame(function count() { frames += 1; requestAnimationFrame(count); });
    setTimeout(() => say('frames ' + (frames <= 32)), 1000);
  }`);
  await page.evaluate(async (source) => {
    player.play(player.script('one', source), { maxFramesPerSecond: 30 });
    await player.until('frames true');
  }, counts);
});
