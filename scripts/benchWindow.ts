import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Journey, startJourney } from '../e2e/brisquel';
import { signIn } from '../e2e/signIn';
import { readUsage } from './browserUsage';
import { medianOf } from './median';

const WINDOWS = 4;
const EMPTY_PAGE = '<!doctype html><html><body><p>Brisquel</p></body></html>';

interface Cost {
  readonly firstDrawingMs: number;
  readonly cpuMs: number;
  readonly megabytes: number;
}

/** What each of several more windows costs the browser that draws them all. */
async function measure({ browser, control, desktop }: Journey, address: string, drawn: string): Promise<Cost> {
  const before = await readUsage(browser);
  const times: number[] = [];
  const opened: number[] = [];
  for (let index = 0; index < WINDOWS; index += 1) {
    const known = new Set(desktop.frames());
    const start = performance.now();
    const bounds = { x: 60 + index * 80, y: 80, width: 300, height: 300 };
    opened.push(await control('openWindow', bounds, address));
    const isNew = () => desktop.frames().find((frame) => !known.has(frame) && frame.url().includes('.html'));
    while (!isNew()) await desktop.waitForTimeout(2);
    await isNew()?.locator(drawn).first().waitFor({ state: 'attached' });
    times.push(performance.now() - start);
  }
  await desktop.waitForTimeout(1000);
  const after = await readUsage(browser);
  for (const id of opened) await control('closeWindow', id);
  return {
    firstDrawingMs: medianOf(times),
    cpuMs: (after.cpuMs - before.cpuMs) / WINDOWS,
    megabytes: (after.megabytes - before.megabytes) / WINDOWS,
  };
}

/** One more window on the page bundle, held against one with an empty page. */
export async function benchWindow(): Promise<void> {
  const journey = await startJourney({ system: 'darwin', isRelease: true });
  try {
    await signIn(journey);
    await (await journey.windowPage()).locator('nav').first().waitFor();
    writeFileSync(join(journey.rendererFolder, 'empty.html'), EMPTY_PAGE);
    const [main] = (await journey.control('state')).windows;
    const page = main?.page.split('#')[0] ?? '';
    const emptyPage = page.replace('index.html', 'empty.html');
    // The first windows of all pay for processes and caches that the others find ready.
    await measure(journey, emptyPage, 'p');
    const empty = await measure(journey, emptyPage, 'p');
    const clock = await measure(journey, `${page}#/trial`, '#root > *');
    const row = (name: string, unit: string, whole: number, bare: number) =>
      console.log(
        `${name.padEnd(16)}${whole.toFixed(1).padStart(8)} ${unit.padEnd(3)} empty ${bare.toFixed(1)} ${unit}`,
      );
    row('first drawing', 'ms', clock.firstDrawingMs, empty.firstDrawingMs);
    row('processor time', 'ms', clock.cpuMs, empty.cpuMs);
    row('memory', 'MB', clock.megabytes, empty.megabytes);
  } finally {
    await journey.close();
  }
}
