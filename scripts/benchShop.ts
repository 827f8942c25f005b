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
const WARM_UP_SECONDS = 8;
const SECONDS = 6;
/** Of one core, at 300 pixels and with software rendering. */
const LIMIT = 3;

/** Nearly empty frames: what any picture that moves as often costs the page, whatever it shows. */
const barePlugin = (
  fps: number,
) => `export default { apiVersion: 1, animation: { id: 'bare', defaultParams: {}, frameRate: { version: 1, fps: ${fps} }, mount(root) {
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

/** Share of a core, in percent, that the page's thread spends on a playing plugin. */
async function measure(browser: Browser, source: string): Promise<number> {
  const server = await serveClockPage('bench.ts', { '/plugin.js': ['text/javascript', source] });
  const page = await browser.newPage();
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  const readWork = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ThreadTime')?.value ?? 0;
  };
  await page.goto(`${server.address}?clocks=1&alone&paced`);
  await page.waitForFunction(() => document.title === 'playing');
  await wait(WARM_UP_SECONDS * 1000);
  const [work, start] = [await readWork(), performance.now()];
  await wait(SECONDS * 1000);
  const share = ((await readWork()) - work) / ((performance.now() - start) / 1000);
  await page.close();
  server.close();
  return share * 100;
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
  const bares = new Map<number, number>();
  for (const id of ids.length > 0 ? ids.map(Number) : frontRow.slice(0, CLOCKS)) {
    const world = worlds.find((each) => each.id === id);
    if (!world) continue;
    const source = await sourceOf(world);
    const fps = Number(/\bfps:\s?(\d+)/.exec(source)?.[1] ?? 12);
    const bare = bares.get(fps) ?? (await measure(browser, barePlugin(fps)));
    if (!bares.has(fps))
      console.log(`${`an empty canvas, ${fps} a second`.padEnd(32)}${bare.toFixed(1).padStart(6)} %`);
    bares.set(fps, bare);
    const own = (await measure(browser, source)) - bare;
    const verdict = own < LIMIT ? 'ok' : `over ${LIMIT} %`;
    console.log(`${world.title.en.padEnd(32)}${own.toFixed(1).padStart(6)} % more  ${verdict}`);
  }
  await browser.close();
}
