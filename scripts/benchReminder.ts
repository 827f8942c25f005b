import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import type { Frame } from 'playwright-core';
import { type Journey, startJourney } from '../e2e/brisquel';
import type { FlySettings, ReminderCommand } from '../shared/channels';
import { allFish, defaultFlySettings } from '../shared/restReminder/flySettings';
import { medianOf, mostOf } from './median';
import { printCost, printRatio } from './printRatio';
import { type FrameCost, measureRestFrames } from './restFrames';
import { sampleUsage } from './sampleUsage';
import { openSignedInDesktop, type SignedInDesktop } from './signedInDesktop';

const SCREEN = { width: 2560, height: 1440 };
const ROUNDS = 3;
const SAMPLE_MS = 2000;
const OPENINGS = 5;
/** Until nothing is left of the windows before. */
const CLOSED_MS = 500;
const MOST_WORK_MS = 12;
const MINER: FlySettings = { ...defaultFlySettings, mode: 'miner', restScene: 'wall', fish: allFish() };

/** Covers its screen as soon as a page can. */
const SHEET = `<!doctype html><canvas width="192" height="120" style="position: fixed; inset: 0; width: 100%; height: 100%">
</canvas><script>document.querySelector('canvas').getContext('2d').fillRect(0, 0, 192, 120)</script>`;

/** The time at which the page's first picture came, as its engine noted it. */
const readFirstPicture = (frame: Frame): Promise<number> =>
  frame.evaluate(
    () =>
      new Promise((resolve, reject) => {
        setTimeout(() => reject(new Error('Nothing has covered the screen.')), 20_000);
        const note = ([entry]: PerformanceEntryList) => entry && resolve(performance.timeOrigin + entry.startTime);
        new PerformanceObserver((list) => note(list.getEntries())).observe({ type: 'paint', buffered: true });
      }),
  );

const command = ({ page }: SignedInDesktop, name: ReminderCommand, settings?: FlySettings): Promise<unknown> =>
  page.evaluate(([name, settings]) => desktopBridge?.ipc.invoke('fly-reminder-command', name, settings), [
    name,
    settings,
  ] as const);

/** Milliseconds until the page of this address has drawn. */
async function timeCover({ desktop }: Journey, address: string, open: () => Promise<unknown>): Promise<number> {
  const start = Date.now();
  await open();
  const find = (): Frame | undefined => desktop.frames().find((frame) => frame.url().includes(address));
  while (!find()) await wait(2);
  return (await readFirstPicture(find() as Frame)) - start;
}

/** From the first second of a rest to the miner's first picture, and the same for a window that holds nothing else. */
async function measureOpening(setting: SignedInDesktop) {
  const { journey, addressOf } = setting;
  const { control } = journey;
  writeFileSync(join(journey.rendererFolder, 'sheet.html'), SHEET);
  const bridgeScript = join(journey.rendererFolder, '..', 'main', 'bridge.js');
  const options = { x: 0, y: 0, ...SCREEN, frame: false, shadow: false, bridgeScript };
  const times = { miner: [] as number[], sheet: [] as number[] };
  // The first round warms the caches.
  for (let round = 0; round <= OPENINGS; round += 1) {
    let sheet = 0;
    const sheetMs = await timeCover(journey, 'sheet.html', async () => {
      sheet = await control('openWindow', options, addressOf('sheet.html'));
    });
    await control('closeWindow', sheet);
    await wait(CLOSED_MS);
    await command(setting, 'start', MINER);
    const minerMs = await timeCover(journey, 'mode=miner', () => command(setting, 'skip'));
    await command(setting, 'stop');
    // Nobody needs a goodbye who has gone already.
    await control('signalPower', 'lock');
    await control('signalPower', 'unlock');
    await wait(CLOSED_MS);
    if (round === 0) continue;
    times.miner.push(minerMs);
    times.sheet.push(sheetMs);
  }
  return { miner: medianOf(times.miner), sheet: medianOf(times.sheet) };
}

/** Milliseconds a second of the main process and of all pages, with the reminder at work and without it. */
async function measureEngine(setting: SignedInDesktop) {
  const rounds: { readonly main: number; readonly pages: number }[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    const stopped = await sampleUsage(setting.journey, SAMPLE_MS);
    await command(setting, 'start');
    const running = await sampleUsage(setting.journey, SAMPLE_MS);
    await command(setting, 'stop');
    rounds.push({ main: running.main - stopped.main, pages: running.pages - stopped.pages });
  }
  return { main: medianOf(rounds.map(({ main }) => main)), pages: medianOf(rounds.map(({ pages }) => pages)) };
}

function printFrames([bare, ...costs]: readonly FrameCost[]): void {
  for (const { name, work, wholeMs } of costs) {
    printRatio(`frame of ${name}`, wholeMs, 'ms', bare?.wholeMs ?? Number.NaN, 1.1);
    console.log(
      `${'  95 % of its page’s work'.padEnd(28)}${mostOf(work).toFixed(1).padStart(6)} ms    (aim: under ${MOST_WORK_MS})`,
    );
  }
}

/** The rest reminder while it counts, and its breaks over a large display. */
export async function benchReminder(): Promise<void> {
  const journey = await startJourney({
    system: 'darwin',
    isRelease: true,
    displays: [`${SCREEN.width}x${SCREEN.height}`],
    viewport: SCREEN,
  });
  try {
    const setting = await openSignedInDesktop(journey);
    await setting.page.evaluate(() => location.assign('#/shelf'));
    await journey.control('hideWindow', setting.mainWindow);
    const opening = await measureOpening(setting);
    printRatio('rest to first picture', opening.miner, 'ms', opening.sheet, 1.3);
    const engine = await measureEngine(setting);
    printCost('running, main process', engine.main, 'ms/s  (aim: one tick)');
    printCost('running, all pages', engine.pages, 'ms/s  (aim: one message)');
  } finally {
    await journey.close();
  }
  const { scenes, fish } = await measureRestFrames();
  printFrames(scenes);
  printFrames(fish);
}
