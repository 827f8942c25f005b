import { readFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import { launchChromium } from '../e2e/chromium';
import { benchPlugin } from '../renderer/codeClock/testing/benchPlugin';
import { serveClockPage } from '../renderer/codeClock/testing/clockLab';
import { readUsage } from './browserUsage';
import { medianOf } from './median';

const ROUNDS = 3;
const SECONDS = 3;
const WARM_UP_MS = 4000;
const IDLE_CPU_MS = 50;

/** Ways to play the plugin: alone in the page, each in a sandboxed frame and nothing else, and in the player. */
const WAYS = ['alone', 'frames', 'player'] as const;
type Way = (typeof WAYS)[number];

/** Counts the plugin's frames wherever it runs, and tells the page. */
const COUNTER = `
let benchFrames = 0;
let benchStamp = 0;
const requestAnimationFrame = (callback) => globalThis.requestAnimationFrame((time) => {
  if (time !== benchStamp) benchFrames += 1;
  benchStamp = time;
  callback(time);
});
setInterval(() => {
  parent.postMessage({ benchFrames }, '*');
  benchFrames = 0;
}, 250);
`;

interface Usage {
  /** Of all processes of the browser, in milliseconds for each second. */
  readonly cpu: number;
  readonly frames: number;
  readonly megabytes: number;
  readonly hiddenCpu: number;
  readonly hiddenFrames: number;
}

/** A browser works for seconds on its own start, which would count as the clocks' work. */
async function waitUntilIdle(browser: Browser): Promise<void> {
  let { cpuMs } = await readUsage(browser);
  for (let used = Number.POSITIVE_INFINITY; used > IDLE_CPU_MS; ) {
    await wait(1000);
    const now = (await readUsage(browser)).cpuMs;
    used = now - cpuMs;
    cpuMs = now;
  }
}

async function measure(address: string): Promise<Usage> {
  const browser = await launchChromium();
  try {
    const page = await browser.newPage();
    await waitUntilIdle(browser);
    await page.goto(address);
    await page.waitForFunction(() => document.title === 'playing');
    await wait(WARM_UP_MS);
    const sample = async () => {
      await wait(1000);
      const readCpu = async () => (await readUsage(browser)).cpuMs;
      const [cpu, frames, start] = [await readCpu(), await page.evaluate(() => globalThis.bench.frames), Date.now()];
      await wait(SECONDS * 1000);
      const seconds = (Date.now() - start) / 1000;
      return {
        cpu: ((await readCpu()) - cpu) / seconds,
        frames: ((await page.evaluate(() => globalThis.bench.frames)) - frames) / seconds,
      };
    };
    const shown = await sample();
    const { megabytes } = await readUsage(browser);
    await page.evaluate(() => globalThis.bench.hideClocks());
    const hidden = await sample();
    return { ...shown, megabytes, hiddenCpu: hidden.cpu, hiddenFrames: hidden.frames };
  } finally {
    await browser.close();
  }
}

const printCells = (name: string, cells: readonly string[]) =>
  console.log(name.padEnd(34) + cells.map((cell) => cell.padStart(10)).join(''));

/**
 * Plays a plugin in the player and the same plugin alone in an empty page, and prints what they cost. Between them
 * stand bare sandboxed frames: what they cost more than the page is the browser's price for the sandbox.
 * An argument names the file of another plugin in module form.
 */
export async function benchClocks([file]: readonly string[]): Promise<void> {
  const plugin = COUNTER + (file ? readFileSync(file, 'utf8') : benchPlugin);
  const server = await serveClockPage('bench.ts', { '/plugin.js': ['text/javascript', plugin] });
  printCells('', [...WAYS, '/ alone', '/ frames']);
  try {
    for (const clocks of [1, 4]) {
      const usages: Record<Way, Usage[]> = { alone: [], frames: [], player: [] };
      for (let round = 0; round < ROUNDS; round++) {
        for (const way of WAYS) usages[way].push(await measure(`${server.address}?clocks=${clocks}&${way}`));
      }
      const print = (name: string, field: keyof Usage) => {
        const usageOf = (way: Way) => medianOf(usages[way].map((usage) => usage[field]));
        const ratioTo = (way: Way) => (usageOf(way) > 0 ? (usageOf('player') / usageOf(way)).toFixed(2) : '');
        const values = WAYS.map((way) => usageOf(way).toFixed(1));
        printCells(`${clocks === 1 ? '1 clock' : `${clocks} clocks`}: ${name}`, [
          ...values,
          ratioTo('alone'),
          ratioTo('frames'),
        ]);
      };
      print('CPU ms a second', 'cpu');
      print('frames a second', 'frames');
      print('memory, MB', 'megabytes');
      print('out of sight, CPU', 'hiddenCpu');
      print('out of sight, frames', 'hiddenFrames');
    }
  } finally {
    server.close();
  }
}
