import { readFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import { launchChromium } from '../e2e/chromium';
import { benchPlugin } from '../renderer/codeClock/testing/benchPlugin';
import { serveClockPage } from '../renderer/codeClock/testing/clockLab';
import { readUsage } from './browserUsage';
import { medianOf } from './median';

const ROUNDS = 3;
const SECONDS = 3;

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

async function measure(address: string): Promise<Usage> {
  const browser = await launchChromium();
  try {
    const page = await browser.newPage();
    await page.goto(address);
    await page.waitForFunction(() => document.title === 'playing');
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

function printRow(name: string, alone: readonly number[], played: readonly number[]): void {
  const [base, own] = [medianOf(alone), medianOf(played)];
  const cells = [base.toFixed(1), own.toFixed(1), (own / base).toFixed(2)];
  console.log(name.padEnd(34) + cells.map((cell) => cell.padStart(10)).join(''));
}

/**
 * Plays a plugin in the player and the same plugin alone in an empty page, and prints what they cost.
 * An argument names the file of another plugin in module form.
 */
export async function benchClocks([file]: readonly string[]): Promise<void> {
  const plugin = COUNTER + (file ? readFileSync(file, 'utf8') : benchPlugin);
  const server = await serveClockPage('bench.ts', { '/plugin.js': ['text/javascript', plugin] });
  console.log(`${''.padEnd(34)}${['alone', 'player', 'ratio'].map((cell) => cell.padStart(10)).join('')}`);
  try {
    for (const clocks of [1, 4]) {
      const alone: Usage[] = [];
      const played: Usage[] = [];
      for (let round = 0; round < ROUNDS; round++) {
        alone.push(await measure(`${server.address}?clocks=${clocks}&alone`));
        played.push(await measure(`${server.address}?clocks=${clocks}`));
      }
      const print = (name: string, field: keyof Usage) =>
        printRow(
          `${clocks === 1 ? '1 clock' : `${clocks} clocks`}: ${name}`,
          alone.map((usage) => usage[field]),
          played.map((usage) => usage[field]),
        );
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
