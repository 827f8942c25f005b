import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { compilePlugin } from '../content-server/compilePlugin';
import { frontRow } from '../content-server/data/groups';
import { worlds } from '../content-server/data/worlds';
import { launchChromium } from '../e2e/chromium';
import { serveClockPage } from '../renderer/codeClock/testing/clockLab';
import { projectRoot } from './project';

const CLOCKS = 12;
const SECONDS = 5;
/** Of one core, at 300 pixels and with software rendering. */
const LIMIT = 3;

/** What each of the clocks that stand in front costs a second: the work of the thread that draws it. */
export async function benchShop(): Promise<void> {
  const browser = await launchChromium({ args: ['--disable-gpu'] });
  for (const id of frontRow.slice(0, CLOCKS)) {
    const world = worlds.find((each) => each.id === id);
    if (!world) continue;
    const source = await compilePlugin(join(projectRoot, 'content-server', 'plugins', `${world.plugin}.ts`));
    const server = await serveClockPage('bench.ts', { '/plugin.js': ['text/javascript', source] });
    const page = await browser.newPage();
    const session = await page.context().newCDPSession(page);
    await session.send('Performance.enable');
    const readWork = async () => {
      const { metrics } = await session.send('Performance.getMetrics');
      return metrics.find(({ name }) => name === 'ThreadTime')?.value ?? 0;
    };
    await page.goto(`${server.address}?clocks=1&alone`);
    await page.waitForFunction(() => document.title === 'playing');
    await wait(3000);
    const [work, start] = [await readWork(), performance.now()];
    await wait(SECONDS * 1000);
    const share = ((await readWork()) - work) / ((performance.now() - start) / 1000);
    const percent = share * 100;
    console.log(
      `${world.title.en.padEnd(32)}${percent.toFixed(1).padStart(6)} %  ${percent < LIMIT ? 'ok' : `over ${LIMIT} %`}`,
    );
    await page.close();
    server.close();
  }
  await browser.close();
}
