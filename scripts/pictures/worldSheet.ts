/*
 * Turns command-line words into a list of worlds and a list of times, then photographs every world
 * at every time and lays the pictures out as one PNG. Several workers share one browser; each
 * compiles a world's plugin, mounts it once in a page with a stopped clock and moves that clock
 * from time to time. The pictures come back as data addresses, which a last page shows as a
 * labelled grid to be captured.
 */
import { writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import type { Browser } from 'playwright-core';
import { compilePlugin } from '../../content-server/compilePlugin';
import type { WorldSeed } from '../../content-server/data/world';
import { worlds } from '../../content-server/data/worlds';
import { launchChromium } from '../../e2e/chromium';
import { PlainFailure } from '../plainFailure';
import { projectRoot } from '../project';
import { mountWorld, moveClock, stopClock } from './worldStudio';

/**
 * Seconds relative to the end of the named minute: for `09:59`, -1.4 gives 09:59:58.6 and 5 gives
 * 10:00:05.
 */
const FULL_MINUTE = [-1.4, -0.4, 0.15, 0.4, 0.65, 0.9, 1.5, 2.4, 5];
const DAY = ['00:12:36', '05:48:36', '07:20:36', '10:08:36', '14:35:36', '17:50:36', '19:06:36', '22:41:36'];
const LABEL = 16;

/**
 * Puts worlds at chosen times side by side on one picture, a row each: `npm run worlds -- 102 snowGlobe`, by id or by
 * the name of their plugin. `--day` shows eight hours, `--minute 09:59` what happens as that minute ends (several with
 * commas), `--at 12:00,23:59:58.5` any other times. `--edge 120`, `--ground '#222'` and `--out sheet.png` as one likes.
 */
export async function run(args: readonly string[]): Promise<void> {
  const { positionals, values } = parseArgs({
    args: [...args],
    allowPositionals: true,
    options: {
      day: { type: 'boolean' },
      minute: { type: 'string' },
      at: { type: 'string' },
      edge: { type: 'string', default: '160' },
      ground: { type: 'string', default: '#f4f4f2' },
      out: { type: 'string', default: join(projectRoot, 'build', 'worlds.png') },
    },
  });
  // Rows follow the order of the catalogue, not that of the arguments, and the name of a plugin
  // picks every world that uses it.
  const wanted = worlds.filter(({ id, plugin }) => positionals.includes(String(id)) || positionals.includes(plugin));
  if (wanted.length === 0) throw new PlainFailure('Name worlds by their id, or by the name of their plugin.');
  const minutes = values.minute?.split(',') ?? [];
  const times = [
    ...(values.day ? DAY : []),
    ...minutes.flatMap((minute) => FULL_MINUTE.map((second) => secondsOf(minute) + 60 + second)),
    ...(values.at?.split(',') ?? []),
  ].map((time) => (typeof time === 'number' ? time : secondsOf(time)));
  if (times.length === 0) times.push(secondsOf('10:08:36'));
  const edge = Number(values.edge);
  const browser = await launchChromium({ args: ['--disable-accelerated-2d-canvas'] });
  try {
    const rows: string[][] = [];
    // Each world keeps its index, since workers finish in any order and the labels look up
    // `wanted` by row.
    const waiting = [...wanted.entries()];
    await Promise.all(
      Array.from({ length: Math.min(availableParallelism(), 8, wanted.length) }, async () => {
        for (let next = waiting.shift(); next; next = waiting.shift())
          rows[next[0]] = await takeRow(browser, next[1], times, edge);
      }),
    );
    const page = await browser.newPage({ viewport: { width: times.length * (edge + 4), height: 200 } });
    // One flat list is enough: the grid has as many columns as there are times, so it breaks after
    // each world.
    const tiles = rows.flatMap((row, index) =>
      row.map((picture, column) => {
        const label = `${wanted[index]?.id} ${clockText(times[column] ?? 0)}`;
        return `<div><img src="${picture}" width="${edge}" height="${edge}">${label}</div>`;
      }),
    );
    await page.setContent(
      `<style>body { margin: 0; display: grid; grid-template-columns: repeat(${times.length}, ${edge + 4}px);
        background: ${values.ground}; font: 10px/${LABEL}px monospace; color: #888; text-align: center }
        img { display: block }</style>${tiles.join('')}`,
    );
    // The height of 200 is only a start; the full page grows with the rows.
    writeFileSync(values.out, await page.screenshot({ fullPage: true }));
  } finally {
    await browser.close();
  }
  console.log(values.out);
}

function secondsOf(time: string): number {
  const [hour = 0, minute = 0, second = 0] = time.split(':').map(Number);
  return hour * 3600 + minute * 60 + second;
}

/**
 * Hours don't wrap: 0.4 seconds after the end of 23:59 is 86400.4 and reads 24:00:00.4.
 */
function clockText(time: number): string {
  const parts = [time / 3600, (time / 60) % 60].map((part) => String(Math.floor(part)).padStart(2, '0'));
  return `${parts.join(':')}:${(time % 60).toFixed(1).padStart(4, '0')}`;
}

async function takeRow(browser: Browser, world: WorldSeed, times: readonly number[], edge: number): Promise<string[]> {
  const source = await compilePlugin(join(projectRoot, 'content-server', 'plugins', `${world.plugin}.ts`));
  // A context of its own gives the page a process of its own.
  const context = await browser.newContext();
  try {
    const page = await context.newPage();
    page.on('pageerror', (error) => console.error(`World ${world.id}: ${error.message}`));
    // This has to come before mounting, which looks for the clock's state in the page and lets the
    // plugin start under the replaced `Date`.
    await page.evaluate(stopClock);
    await page.evaluate(mountWorld, { source, params: world.params, size: edge });
    const row: string[] = [];
    // One after the other, because all times share the page's single clock, and each picture
    // follows from the state that the one before left.
    for (const time of times) row.push(await page.evaluate(moveClock, time));
    return row;
  } finally {
    await context.close();
  }
}
