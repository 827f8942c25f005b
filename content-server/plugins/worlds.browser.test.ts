/*
 * Renders every world in a browser on a stand whose clock the tests turn by hand, and judges the
 * pixels. Setup compiles the plugins to text, loads them in one page under a strict content policy
 * and replaces the date and the frame callbacks there. The tests then call play, which mounts a
 * plugin, steps it through given times and returns raw RGBA pictures to compare or measure. They
 * share the page, its stand and the list of complaints, so setup has to finish first.
 */
import { createHash } from 'node:crypto';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { launchChromium } from '../../e2e/chromium';
import { compilePlugin } from '../compilePlugin';
import { worlds } from '../data/worlds';
import type { ClockInstance, ClockPlugin } from './kit/plugin';

/** What the sandbox lets a plugin do: nothing from outside its own text. */
const POLICY =
  "default-src 'none'; script-src 'unsafe-inline' blob:; style-src 'unsafe-inline'; img-src data: blob:; font-src data: blob:";

const SIZE = 64;

interface Stand {
  readonly plugins: Record<string, ClockPlugin>;
  now: number;
  frames: FrameRequestCallback[];
}

let browser: Browser;
let page: Page;
const complaints: string[] = [];

beforeAll(async () => {
  browser = await launchChromium({ args: ['--disable-accelerated-2d-canvas'] });
  page = await browser.newPage({ timezoneId: 'Europe/Berlin' });
  page.on('pageerror', (error) => complaints.push(error.message));
  page.on('console', (message) => message.type() === 'error' && complaints.push(message.text()));
  await page.setContent(`<meta http-equiv="Content-Security-Policy" content="${POLICY}">`);
  const names = [...new Set(worlds.map(({ plugin }) => plugin))];
  const sources = await Promise.all(
    names.map(async (name) => [name, await compilePlugin(join(import.meta.dirname, `${name}.ts`))] as const),
  );
  // As text, since the test's own compiler would replace the import.
  await page.evaluate('globalThis.load = (address) => import(address)');
  await page.evaluate(async (texts) => {
    const { load } = globalThis as unknown as { load: (address: string) => Promise<{ default: ClockPlugin }> };
    const stand: Stand = { plugins: {}, now: 0, frames: [] };
    const RealDate = Date;
    // Without arguments the date is the stand's time; with them it behaves as usual, so plugins
    // can still build other dates.
    class StandDate extends RealDate {
      constructor(...parts: number[]) {
        super(...((parts.length ? parts : [stand.now]) as [number]));
      }
    }
    Object.assign(globalThis, {
      stand,
      Date: StandDate,
      requestAnimationFrame: (callback: FrameRequestCallback) => stand.frames.push(callback),
      cancelAnimationFrame: () => {
        stand.frames = [];
      },
    });
    for (const [name, text] of texts) {
      const address = URL.createObjectURL(new Blob([text], { type: 'text/javascript' }));
      stand.plugins[name] = (await load(address)).default;
    }
  }, sources);
});

afterAll(() => browser.close());

/** Plays a plugin through the given times of 14 May 2025 in Berlin and returns each picture's pixels. */
async function play(plugin: string, params: object, times: readonly string[], paused = false): Promise<Buffer[]> {
  // The function runs in the page and can't see the names of this module, so size, times and
  // parameters travel in as its argument.
  const pictures = await page.evaluate(
    async (order) => {
      const { stand } = globalThis as unknown as { stand: Stand };
      const { size } = order;
      const animation = stand.plugins[order.plugin]?.animation;
      if (!animation) throw new Error(`${order.plugin} exports no animation`);
      const root = document.createElement('div');
      root.style.cssText = `width:${size}px;height:${size}px`;
      document.body.append(root);
      // Set before mounting, so that a plugin which asks for the date while it mounts gets the
      // first time, and no callback of an earlier plugin is left.
      stand.now = order.times[0] ?? 0;
      stand.frames = [];
      const instance: ClockInstance = animation.mount(root, { ...animation.defaultParams, ...order.params });
      instance.resize(size, size);
      instance.setPaused(order.paused);
      const settled = new Promise((resolve) => setTimeout(resolve));
      await document.fonts.ready;
      await settled;
      const context = root.querySelector('canvas')?.getContext('2d');
      // Blank also when there is no canvas: such a plugin waits through all 1000 tries, at least
      // 20 seconds, and returns empty pictures.
      const isBlank = () => !context?.getImageData(0, 0, size, size).data.some((value) => value > 0);
      // Pictures that a plugin carries with it take a moment to decode, on a busy machine a long one.
      for (let tries = 0; tries < 1000 && isBlank(); tries += 1) {
        await new Promise((resolve) => setTimeout(resolve, 20));
        // The queue is emptied before the callbacks run, so what they request waits for the next
        // round. Looping over the live array would never end for a plugin that asks again each
        // time.
        for (const callback of stand.frames.splice(0)) callback(stand.now);
      }
      const shots = order.times.map((time) => {
        stand.now = time;
        for (const callback of stand.frames.splice(0)) callback(time);
        return btoa(String.fromCharCode(...(context?.getImageData(0, 0, size, size).data ?? [])));
      });
      instance.dispose();
      root.remove();
      return shots;
    },
    { plugin, params, paused, size: SIZE, times: times.map((time) => Date.parse(`2025-05-14T${time}+02:00`)) },
  );
  return pictures.map((pixels) => Buffer.from(pixels, 'base64'));
}

/** Both hands stand at the same side. */
const QUARTERS = ['12:00:01', '03:15:02', '06:30:03', '09:45:04'];

/** How many pixels of the picture's rim are covered. */
function rimOf(pixels: Buffer): number {
  const last = SIZE - 1;
  // Top, bottom, left and right give 256 entries for 252 pixels, since each corner counts twice. A
  // pixel is covered when its alpha is above 100.
  return Array.from({ length: SIZE }, (_, place) => [place, place + last * SIZE, place * SIZE, place * SIZE + last])
    .flat()
    .filter((pixel) => (pixels[pixel * 4 + 3] ?? 0) > 100).length;
}

const FRAMES_PER_SECOND = 12;

/** The full minute at which most changes, as often as worlds draw. */
const MIDNIGHT = Array.from({ length: 18 }, (_, frame) => {
  // The frames run from 23:59:59.400 to 00:00:00.816, eight before the full minute and ten after.
  // Since play puts the same date before each, the later ones fall on the start of that day.
  const time = new Date(86_400_000 - 600 + (frame * 1000) / FRAMES_PER_SECOND);
  return time.toISOString().slice(11, -1);
});

/**
 * Turns a stored channel value into light with a gamma of 2.2: 128 gives about 0.22, not 0.5.
 */
const LINEAR = Array.from({ length: 256 }, (_, value) => (value / 255) ** 2.2);

/** How bright each pixel is on a dark desktop, 0 to 1. */
function lightsOf(pixels: Buffer): Float32Array {
  const part = (index: number) => LINEAR[pixels[index] ?? 0] ?? 0;
  return Float32Array.from({ length: SIZE ** 2 }, (_, pixel) => {
    const at = pixel * 4;
    // The weights add up to 1, and alpha scales the result as if black lay behind: half-covered
    // white counts as about 0.5.
    return ((part(at) * 0.21 + part(at + 1) * 0.72 + part(at + 2) * 0.07) * (pixels[at + 3] ?? 0)) / 255;
  });
}

/**
 * Whether this goes up and down three times within a second, by a tenth or more: from there on some people's eyes can't
 * stand it. Between two bright values nobody is dazzled.
 */
function isFlashing(lights: readonly number[]): boolean {
  const turns: number[] = [];
  // The bounds start reversed, so the first frame sets both to its own light.
  let [low, high, way] = [1, 0, 0];
  for (const [frame, light] of lights.entries()) {
    [low, high] = [Math.min(low, light), Math.max(high, light)];
    // A rise counts only at the start or after a fall, so a long climb in steps is one turn. The
    // bounds keep the extremes since the last turn: 0.2, 0.25, 0.32 turns up at the third frame,
    // 0.12 above the low.
    const isUp = way <= 0 && light - low >= 0.1 && low < 0.8;
    // A fall needs the same tenth and must end below 0.8: from 0.95 to 0.82 is passed over, to 0.7
    // counts.
    if (!isUp && (way < 0 || high - light < 0.1 || light >= 0.8)) continue;
    [low, high, way] = [light, light, isUp ? 1 : -1];
    turns.push(frame);
  }
  // Six turns are three ups and three downs. Light that swaps between 0.2 and 0.5 every second
  // frame turns at 2, 4, 6, 8, 10 and 12, a span of 10 frames, and flashes; swapping every third
  // frame spans 15 and doesn't.
  return turns.some((frame, index) => (turns[index + 5] ?? Number.POSITIVE_INFINITY) - frame < FRAMES_PER_SECOND);
}

/** The share of the picture that flashes. */
function flashingOf(pictures: readonly Buffer[]): number {
  const frames = pictures.map(lightsOf);
  const pixels = Array.from({ length: SIZE ** 2 }, (_, pixel) => frames.map((lights) => lights[pixel] ?? 0));
  return pixels.filter(isFlashing).length / pixels.length;
}

test('every world plays through its day without a fault, within its picture, and looks like no other', async () => {
  const looks = new Map<string, string>();
  const cutOff: string[] = [];
  const flashing: string[] = [];
  for (const world of worlds) {
    // The order matters: the first picture serves as the look, the first five for the rim and the
    // last 18 for flashing.
    const times = ['10:08:36', ...QUARTERS, ...MIDNIGHT];
    const pictures = await play(world.plugin, world.params, times);
    const [first] = pictures;
    // Ground and wires may reach the rim all the time; what comes there with the hands is cut off.
    const rims = pictures.slice(0, 1 + QUARTERS.length).map(rimOf);
    if (Math.max(...rims) - Math.min(...rims) > 2) cutOff.push(`${world.id} ${world.title.en}: ${rims}`);
    const share = flashingOf(pictures.slice(-MIDNIGHT.length));
    if (share > 0.1) flashing.push(`${world.id} ${world.title.en}: ${share.toFixed(2)}`);
    expect(
      first?.some((value) => value > 0),
      `${world.title.en} draws something`,
    ).toBe(true);
    // Byte 3 is the alpha of the top left pixel: an opaque corner is demanded of a world unless it
    // is marked transparent, and then forbidden.
    expect((first?.[3] ?? 0) > 200, `${world.title.en} fills its corner`).toBe(!world.isTransparent);
    const look = createHash('sha256')
      .update(first ?? '')
      .digest('hex');
    expect(looks.get(look), `${world.title.en} has a double`).toBeUndefined();
    looks.set(look, world.title.en);
  }
  expect(complaints).toEqual([]);
  expect(cutOff).toEqual([]);
  expect(flashing).toEqual([]);
});

// Each row is drawn twice: with its parameters, and plainly at the time they should lead to.
// 10:08:36 in Berlin's summer is 08:08:36 UTC, hence 17:08:36 in Tokyo.
test.each([
  ['the zone that is asked for', { timeZone: 'Asia/Tokyo' }, '10:08:36', {}, '17:08:36'],
  [
    'a fixed time in a preview',
    { mode: 'preview', previewHour: 7, previewMinute: 5, previewSecond: 30 },
    '10:08:36',
    {},
    '07:05:30',
  ],
  ['local time in a zone that nobody knows', { timeZone: 'Moon/Base' }, '10:08:36', {}, '10:08:36'],
] as const)('a face shows %s', async (_, params, time, plainParams, plainTime) => {
  const shown = await play('deskMachine', { machine: 'cassette', ...params }, [time]);
  const expected = await play('deskMachine', { machine: 'cassette', ...plainParams }, [plainTime]);
  expect(shown[0]?.equals(expected[0] ?? Buffer.alloc(0))).toBe(true);
});

test('a face counts to twelve when that is chosen', async () => {
  const times = ['10:08:36', '15:08:36'];
  const twelve = await play('deskMachine', { machine: 'cassette', hourFormat: '12' }, times);
  const whole = await play('deskMachine', { machine: 'cassette' }, times);
  expect(times.map((_, index) => whole[index]?.equals(twelve[index] ?? Buffer.alloc(0)))).toEqual([true, false]);
});

test('the minutes eat the rim away, and the full hour makes it whole again', async () => {
  const times = ['10:05:30', '10:55:30', '11:00:05'];
  const pictures = await play('clayRound', { plate: 'cheese', walker: 'mouse' }, times);
  const [early = 0, late = 0, whole = 0] = pictures.map(
    (pixels) => pixels.filter((value, index) => index % 4 === 3 && value > 200).length,
  );
  expect(late).toBeLessThan(early * 0.9);
  expect(whole).toBeGreaterThan(early);
});

test('shadows stay dark under the light of the hour', async () => {
  const [pixels = Buffer.alloc(0)] = await play('armsUp', { who: 'cactus' }, ['10:08:36']);
  // Below its pot, where nothing else is.
  const below = (SIZE * 57 + 26) * 4;
  // A missing pixel reads as red 255 and fails. Alpha is checked too, since an empty pixel has red
  // 0 and would pass as dark.
  const [red = 255, , , alpha = 0] = pixels.subarray(below, below + 4);
  expect(alpha).toBeGreaterThan(0);
  expect(red).toBeLessThan(120);
});

test('what changes with the light fades over within a second', async () => {
  const times = ['19:15:29.9', '19:15:30', '19:15:30.5', '19:15:31', '19:15:31.1'];
  const pictures = await play('dateThings', { thing: 'seeds' }, times);
  // In the window, above the flower: its sky is bright by day.
  const [before = 0, first = 0, halfway = 0, last = 0, after = 0] = pictures.map(
    (pixels) => pixels[(SIZE * 20 + 15) * 4 + 1] ?? 0,
  );
  expect(first).toBe(before);
  expect(last).toBe(after);
  expect(before - after).toBeGreaterThan(40);
  // With 200 before and 100 after, the halfway value must lie between 147 and 153, which rules out
  // a sudden switch.
  expect(Math.abs(halfway - (before + after) / 2)).toBeLessThan(3);
});

test('what only moves while the light changes stays solid', async () => {
  // The robot's hand is back from the floor and hangs down again.
  const pictures = await play('deskMachine', { machine: 'robot' }, [
    '19:00:30.3',
    '19:00:30.4',
    '19:00:30.5',
    '19:00:30.6',
  ]);
  // Two half-faded copies on top of each other would cover 1 - 0.5 * 0.5 = 0.75, an alpha of about
  // 191, and fail.
  const alphas = pictures.map((pixels) => pixels[(SIZE * 47 + 57) * 4 + 3] ?? 0);
  expect(Math.min(...alphas)).toBeGreaterThan(200);
});

test('a paused face stands still, a running one goes on', async () => {
  const times = ['10:08:36', '10:20:00'];
  const [before, after] = await play('neonSign', {}, times, true);
  expect(after?.equals(before ?? Buffer.alloc(0))).toBe(true);
  const [early, late] = await play('neonSign', {}, times);
  expect(late?.equals(early ?? Buffer.alloc(0))).toBe(false);
});

test('a calendar shows today in whatever zone', async () => {
  // Rome keeps the same time as Berlin, so naming the zone must not change a pixel.
  const [here, there] = await Promise.all(
    [{}, { timeZone: 'Europe/Rome' }].map((zone) => play('dateThings', { thing: 'seeds', ...zone }, ['10:08:36'])),
  );
  expect(there?.[0]?.equals(here?.[0] ?? Buffer.alloc(0))).toBe(true);
});

test('a calendar speaks the language of the application and begins its week where it is told', async () => {
  const day = ['10:08:36'];
  const pictures = await Promise.all(
    [{ locale: 'en' }, { locale: 'de' }, { locale: 'zh-Hans' }, { locale: 'en', weekStart: 'sunday' }].map(
      async (params) => (await play('dateThings', { thing: 'seeds', ...params }, day))[0]?.toString('base64'),
    ),
  );
  // Base64 strings compare by content, whereas separate buffers in a set would always differ.
  expect(new Set(pictures).size).toBe(4);
});
