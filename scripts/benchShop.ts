import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import { compilePlugin } from '../content-server/compilePlugin';
import { frontRow } from '../content-server/data/groups';
import { worlds } from '../content-server/data/worlds';
import { launchChromium } from '../e2e/chromium';
import { serveClockPage } from '../renderer/codeClock/testing/clockLab';
import { projectRoot } from './project';

const CLOCKS = 12;
const SECONDS = 6;
/** The pages start shortly before this full minute: at dusk, when lamps are lit and the sky has most to show. */
const START = '2026-10-14T18:43:46';
/** When the act of the minute is measured, and the time after it, in seconds from the start. */
const ACT = 11;
const REST = 22;
/** Of one core, at 300 pixels and with software rendering. */
const LIMIT = 3;

/** Nearly empty frames: what any picture that moves as often costs the page, whatever it shows. */
const barePlugin = (
  fps: number | undefined,
) => `export default { apiVersion: 1, animation: { id: 'bare', defaultParams: {}, ${fps ? `frameRate: { version: 1, fps: ${fps} }, ` : ''}mount(root) {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 300;
  root.append(canvas);
  const context = canvas.getContext('2d');
  const draw = (time) => {
    requestAnimationFrame(draw);
    context.clearRect(0, 0, 300, 300);
    context.fillRect(Math.round(time / 20) % 300, 150, 4, 4);
  };
  requestAnimationFrame(draw);
  return { dispose() {} };
} } };`;

interface Cost {
  readonly act: number;
  readonly rest: number;
}

/** Shares of a core, in percent, that the page's thread spends on a playing plugin around a full minute and between two. */
async function measure(browser: Browser, source: string): Promise<Cost> {
  const server = await serveClockPage('bench.ts', { '/plugin.js': ['text/javascript', source] });
  const page = await browser.newPage();
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  const readWork = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ThreadTime')?.value ?? 0;
  };
  await page.addInitScript(startClockAt, Date.parse(START));
  await page.goto(`${server.address}?clocks=1&alone&paced`);
  await page.waitForFunction(() => document.title === 'playing');
  const shareFrom = async (second: number) => {
    await wait(second * 1000 - (await page.evaluate(() => performance.now())));
    const [work, start] = [await readWork(), performance.now()];
    await wait(SECONDS * 1000);
    return (((await readWork()) - work) / (performance.now() - start)) * 100_000;
  };
  const cost = { act: await shareFrom(ACT), rest: await shareFrom(REST) };
  await page.close();
  server.close();
  return cost;
}

/** Runs in the page: its wall clock starts at this time. */
function startClockAt(start: number): void {
  const { now } = Date;
  const shift = start - now();
  Date.now = () => now() + shift;
  globalThis.Date = new Proxy(Date, {
    construct: (real, given) => Reflect.construct(real, given.length > 0 ? given : [Date.now()]),
  });
}

/** The plugin of a family as it plays this world. */
async function sourceOf({ plugin, params }: (typeof worlds)[number]): Promise<string> {
  const source = await compilePlugin(join(projectRoot, 'content-server', 'plugins', `${plugin}.ts`));
  const name = /([\w$]+) as default/.exec(source)?.[1];
  if (!name) throw new Error(`${plugin} exports no plugin.`);
  return `${source}\nObject.assign(${name}.animation.defaultParams, ${JSON.stringify(params ?? {})});`;
}

/** What the clocks that stand in front cost, or those with the given ids. */
export async function benchShop(ids: readonly string[]): Promise<void> {
  const browser = await launchChromium({ args: ['--disable-gpu'] });
  const bares = new Map<number | undefined, Cost>();
  console.log(`${'% of a core'.padEnd(34)}at the minute  between`);
  const print = (name: string, { act, rest }: Cost, verdict = '') =>
    console.log(`${name.padEnd(34)}${act.toFixed(1).padStart(13)}${rest.toFixed(1).padStart(9)}  ${verdict}`);
  for (const id of ids.length > 0 ? ids.map(Number) : frontRow.slice(0, CLOCKS)) {
    const world = worlds.find((each) => each.id === id);
    if (!world) continue;
    const source = await sourceOf(world);
    // The built-in ones ask for no rate and get all the frames that the page is given.
    const fps = source.includes('frameRate:') ? Number(/\bfps:\s?(\d+)/.exec(source)?.[1] ?? 12) : undefined;
    const bare = bares.get(fps) ?? (await measure(browser, barePlugin(fps)));
    if (!bares.has(fps)) print(`an empty canvas, ${fps ? `${fps} a second` : 'every frame'}`, bare);
    bares.set(fps, bare);
    const cost = await measure(browser, source);
    const own = { act: cost.act - bare.act, rest: cost.rest - bare.rest };
    print(`${id} ${world.title.en}`, own, own.rest < LIMIT ? 'ok' : `over ${LIMIT} %`);
  }
  await browser.close();
}
