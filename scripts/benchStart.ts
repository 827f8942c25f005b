import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { runContentServer } from '../content-server/main';
import { launchChromium } from '../e2e/chromium';
import { saveProgress } from '../main/onboarding/progress';
import { type BuildResult, buildApplication } from './build';
import { launchSimulated } from './launch';
import { medianOf } from './median';
import { exitCodeOf } from './processes';
import { projectRoot } from './project';
import { developmentSettings, drawSecret } from './settings';

const ROUNDS = 7;
const EMPTY_PAGE = '<!doctype html><html><body><nav>Brisquel</nav></body></html>';

/** Notes in every page when the first frame with a navigation has been drawn. */
function watchNavigation(): void {
  let isThere = false;
  const look = () => {
    if (isThere) Object.assign(globalThis, { drawnAt: Date.now() });
    else requestAnimationFrame(look);
    isThere = document.querySelector('nav') !== null;
  };
  requestAnimationFrame(look);
}

/** From the launch of the program until the main window shows its navigation, in milliseconds. */
async function measure(browser: Browser, build: BuildResult, userData: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 1440, height: 960 } });
  await context.addInitScript(watchNavigation);
  const desktop = await context.newPage();
  const start = Date.now();
  const run = await launchSimulated(build, { userData, locale: 'en-US' });
  await desktop.goto(run.address);
  const navigation = desktop.frameLocator('iframe').first().locator('nav').first();
  await navigation.waitFor();
  const drawnAt = await navigation.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const ask = () => {
          const { drawnAt } = globalThis as { drawnAt?: number };
          if (drawnAt) resolve(drawnAt);
          else setTimeout(ask, 10);
        };
        ask();
      }),
  );
  await context.close();
  run.process.kill('SIGTERM');
  await exitCodeOf(run.process);
  return drawnAt - start;
}

/** The release build's start, held against the same program with an empty page in its main window. */
export async function benchStart(): Promise<void> {
  const output = join(projectRoot, 'build');
  mkdirSync(output, { recursive: true });
  const folder = mkdtempSync(join(output, 'bench-'));
  const secret = drawSecret();
  const [server, browser] = await Promise.all([
    runContentServer({ projectFolder: projectRoot, signatureSecret: secret }),
    launchChromium(),
  ]);
  const settings = { ...developmentSettings(server, secret), BUILD_MODE: 'production' } as const;
  const whole = await buildApplication(join(folder, 'whole'), settings, 'simulated');
  const empty = await buildApplication(join(folder, 'empty'), settings, 'simulated');
  writeFileSync(join(empty.folder, 'app', 'renderer', 'index.html'), EMPTY_PAGE);

  // Somebody has seen the first-run story already.
  saveProgress(join(folder, 'whole-data'), 'completed');

  const times = { whole: [] as number[], empty: [] as number[] };
  for (let round = 0; round <= ROUNDS; round += 1) {
    const pair = [
      await measure(browser, empty, join(folder, 'empty-data')),
      await measure(browser, whole, join(folder, 'whole-data')),
    ] as const;
    // The first pair warms the machine's caches.
    if (round === 0) continue;
    times.empty.push(pair[0]);
    times.whole.push(pair[1]);
  }
  const [wholeMs, emptyMs] = [medianOf(times.whole), medianOf(times.empty)];
  console.log(`launch to drawn main window  ${wholeMs.toFixed(0)} ms`);
  console.log(`the same with an empty page  ${emptyMs.toFixed(0)} ms`);
  console.log(`ratio                        ${(wholeMs / emptyMs).toFixed(2)}  (aim: under 1.5)`);
  await browser.close();
  await server.close();
  rmSync(folder, { recursive: true, force: true });
}
