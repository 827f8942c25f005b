import { setTimeout as wait } from 'node:timers/promises';
import type { Journey } from '../e2e/brisquel';
import { readUsage } from './browserUsage';

/** Processor time in milliseconds a second: of the browser, which draws everything, and of the main process. */
export async function sampleUsage({ browser, control }: Journey, sampleMs: number) {
  await wait(1000);
  const read = async () =>
    [performance.now(), (await readUsage(browser)).cpuMs, await control('processorTime')] as const;
  const [start, pages, main] = await read();
  await wait(sampleMs);
  const [end, pagesAfter, mainAfter] = await read();
  const seconds = (end - start) / 1000;
  return { pages: (pagesAfter - pages) / seconds, main: (mainAfter - main) / seconds };
}
