import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { type Journey, startJourney } from '../e2e/brisquel';
import { signIn } from '../e2e/signIn';
import { readUsage } from './browserUsage';
import { medianOf } from './median';

/** Of each kind: many wear down the noise of a busy machine. */
const WINDOWS = 20;
/** The first ones pay for processes and caches that the others find ready. */
const WARM_UP = 3;
const EMPTY_PAGE = '<!doctype html><html><body><p>Brisquel</p></body></html>';

interface Kind {
  readonly address: string;
  /** Stands in the page as soon as it shows something of its own. */
  readonly drawn: string;
}

interface OpenWindow {
  readonly id: number;
  readonly firstDrawingMs: number;
}

async function openWindow(journey: Journey, desktop: Page, { address, drawn }: Kind): Promise<OpenWindow> {
  const file = /[^/]+\.html.*/.exec(address)?.[0] ?? address;
  const known = new Set(desktop.frames());
  const bridgeScript = join(journey.rendererFolder, '..', 'main', 'bridge.js');
  const start = performance.now();
  const id = await journey.control('openWindow', { x: 60, y: 80, width: 300, height: 356, bridgeScript }, address);
  const isNew = () => desktop.frames().find((frame) => !known.has(frame) && frame.url().endsWith(file));
  while (!isNew()) await desktop.waitForTimeout(1);
  await isNew()?.locator(drawn).first().waitFor({ state: 'attached' });
  return { id, firstDrawingMs: performance.now() - start };
}

/** What the browser holds once nothing is left to be thrown away. */
async function settledUsage({ browser }: Journey, desktop: Page) {
  await desktop.waitForTimeout(1000);
  const session = await desktop.context().newCDPSession(desktop);
  await session.send('HeapProfiler.collectGarbage');
  await session.detach();
  return readUsage(browser);
}

/** Shows the desktop in a tab that has drawn nothing before; the one before it goes with all that it held. */
async function openFreshTab(last: Page): Promise<Page> {
  const desktop = await last.context().newPage();
  await desktop.goto(last.url());
  await last.close();
  return desktop;
}

/** What each of several more windows costs the browser that draws them all. */
async function measureUsage(journey: Journey, desktop: Page, kind: Kind) {
  const opened: OpenWindow[] = [];
  const open = async (count: number) => {
    for (let index = 0; index < count; index += 1) opened.push(await openWindow(journey, desktop, kind));
  };
  await open(WARM_UP);
  const before = await settledUsage(journey, desktop);
  await open(WINDOWS);
  const after = await settledUsage(journey, desktop);
  for (const { id } of opened) await journey.control('closeWindow', id);
  return {
    cpuMs: (after.cpuMs - before.cpuMs) / WINDOWS,
    megabytes: (after.megabytes - before.megabytes) / WINDOWS,
  };
}

async function measureFirstDrawings(
  journey: Journey,
  desktop: Page,
  kinds: readonly Kind[],
): Promise<readonly number[]> {
  const times = kinds.map((): number[] => []);
  for (let round = -WARM_UP; round < WINDOWS; round += 1) {
    for (const [index, kind] of kinds.entries()) {
      const { id, firstDrawingMs } = await openWindow(journey, desktop, kind);
      if (round >= 0) times[index]?.push(firstDrawingMs);
      await journey.control('closeWindow', id);
    }
  }
  return times.map(medianOf);
}

/** One more clock window that waits for its world, held against one with an empty page. */
export async function benchWindow(): Promise<void> {
  const journey = await startJourney({ system: 'darwin', isRelease: true });
  try {
    await signIn(journey);
    await (await journey.windowPage()).locator('nav').first().waitFor();
    writeFileSync(join(journey.rendererFolder, 'empty.html'), EMPTY_PAGE);
    const [main] = (await journey.control('state')).windows;
    const page = main?.page.split('#')[0] ?? '';
    const empty = { address: page.replace('index.html', 'empty.html'), drawn: 'p' };
    const clock = { address: `${page}#/image-viewer`, drawn: '#display-clock-stage' };
    // The main window lives, and that would be measured, too. An empty one keeps the program open.
    await openWindow(journey, journey.desktop, empty);
    await journey.control('closeWindow', main?.id ?? 0);

    let desktop = await openFreshTab(journey.desktop);
    const bare = await measureUsage(journey, desktop, empty);
    desktop = await openFreshTab(desktop);
    const whole = await measureUsage(journey, desktop, clock);
    const [emptyMs = 0, clockMs = 0] = await measureFirstDrawings(journey, desktop, [empty, clock]);
    const row = (name: string, unit: string, clock: number, empty: number) => {
      const numbers = [`${clock.toFixed(1)} ${unit}`, `empty ${empty.toFixed(1)} ${unit}`, (clock / empty).toFixed(2)];
      console.log(name.padEnd(16), ...numbers.map((text) => text.padEnd(18)));
    };
    row('first drawing', 'ms', clockMs, emptyMs);
    row('processor time', 'ms', whole.cpuMs, bare.cpuMs);
    row('memory', 'MB', whole.megabytes, bare.megabytes);
    console.log('aim: first drawing and memory at most 1.5 times those of an empty window');
  } finally {
    await journey.close();
  }
}
