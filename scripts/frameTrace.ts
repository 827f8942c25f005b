import type { Browser, Page } from 'playwright-core';

interface TraceEvent {
  readonly name: string;
  readonly ph: string;
  readonly pid: number;
  readonly tid: number;
  /** Microseconds, like the durations. */
  readonly ts: number;
  /** Processor time. */
  readonly tdur?: number;
}

export interface PhaseFrames {
  /** What the page's main thread worked for each frame that it had a part in, in milliseconds of processor time. */
  readonly work: readonly number[];
  readonly drawn: number;
  readonly seconds: number;
}

const MARK = 'phase:';

/** For `performance.mark`: the phase lasts until the next one begins. */
export const phaseMark = (name: string): string => MARK + name;

/** What happens to the page's frames while `play` runs, by the phases that the page marks. */
export async function traceFrames(
  browser: Browser,
  page: Page,
  play: () => Promise<void>,
): Promise<ReadonlyMap<string, PhaseFrames>> {
  const categories = ['disabled-by-default-devtools.timeline', 'disabled-by-default-devtools.timeline.frame'];
  await browser.startTracing(page, { categories: [...categories, 'blink.user_timing'] });
  await play();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString('utf8'));
  const events: readonly TraceEvent[] = traceEvents.toSorted((a: TraceEvent, b: TraceEvent) => a.ts - b.ts);

  const marks = events.filter(({ name }) => name.startsWith(MARK));
  const own = events.filter(({ pid }) => pid === marks[0]?.pid);
  const phases = marks.slice(0, -1).map(({ name, ts: start, tid }, index): [string, PhaseFrames] => {
    const end = marks[index + 1]?.ts ?? start;
    const during = own.filter(({ ts }) => ts >= start && ts < end);
    const work: number[] = [];
    for (const event of during) {
      if (event.name === 'BeginMainThreadFrame') work.push(0);
      const isTask = event.name === 'RunTask' && event.ph === 'X' && event.tid === tid;
      if (isTask && work.length > 0) work.push((work.pop() ?? 0) + (event.tdur ?? 0) / 1000);
    }
    const drawn = during.filter((event) => event.name === 'DrawFrame').length;
    return [name.slice(MARK.length), { work, drawn, seconds: (end - start) / 1e6 }];
  });
  return new Map(phases);
}
