/*
 * Films the story's clocks by drawing them in a browser page and sending the raw frames to
 * `ffmpeg`. `run` bundles the painters into one script that sets up `storyStage` in the page, then
 * either takes contact sheets with `look` or films each clock with `filmClock`. Frames leave the
 * page through a small local server that `openDoor` puts in front of the encoder's input.
 * Afterwards `measurePosters` reads the posters back from disk and writes their boxes as a
 * TypeScript module.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import type { Writable } from 'node:stream';
import { parseArgs } from 'node:util';
import { build } from 'esbuild';
import type { Page } from 'playwright-core';
import { launchChromium } from '../../e2e/chromium';
import { MASKED } from '../../onboarding/lib/maskedClocks';
import { projectRoot } from '../project';
import type {} from './storyClocks/stage';

const PAINTERS = join(projectRoot, 'scripts', 'pictures', 'storyClocks');
const MEDIA = join(projectRoot, 'onboarding', 'assets', 'clocks');
/** Holds where each clock stands in its poster. */
const LIBRARY = join(projectRoot, 'onboarding', 'lib');
const RATE = 30;

type Part = 'loop' | 'intro';

/**
 * Films the clocks of the first-run story, all of them or those that are named, into the story's media; it needs
 * `ffmpeg`. `npm run story-clocks -- skylineDigitsClock --look 0 3.9 4.2` takes pictures of these seconds instead, or of
 * each half second without any; `--intro` of the clock's entrance; `--out` says where. `--measure` films nothing and
 * only notes where the clocks stand in their posters.
 */
export async function run(args: readonly string[]): Promise<void> {
  const { values, positionals } = parseArgs({
    args: [...args],
    allowPositionals: true,
    options: {
      look: { type: 'boolean' },
      intro: { type: 'boolean' },
      measure: { type: 'boolean' },
      out: { type: 'string' },
    },
  });
  // Arguments made only of digits and dots are seconds, the rest are clock ids:
  // `skylineDigitsClock 0 3.9` gives one id and two seconds.
  const seconds = positionals.filter((text) => /^[\d.]+$/.test(text)).map(Number);
  const named = positionals.filter((text) => !/^[\d.]+$/.test(text));
  const browser = await launchChromium({ args: ['--disable-accelerated-2d-canvas'] });
  try {
    const page = await browser.newPage();
    page.on('pageerror', (error) => console.error(error.message));
    await page.addScriptTag({ content: await stageScript() });
    const ids = named.length > 0 ? named : await page.evaluate(() => storyStage.ids);
    for (const id of values.measure ? [] : ids) {
      if (values.look) await look(page, id, values.intro ? 'intro' : 'loop', seconds, values.out ?? MEDIA);
      else await filmClock(page, id, values.out ?? MEDIA);
    }
    // Has to follow the filming, since it reads the posters just written. It goes through the
    // whole media folder, so clocks not named in this run keep their rows.
    if (!values.look) await measurePosters(page, values.out ?? MEDIA, values.out ?? LIBRARY);
  } finally {
    await browser.close();
  }
}

/** Every painter beside the stage exports its clock as default. */
async function stageScript(): Promise<string> {
  // The small first letter leaves out shared types such as `StoryClock.ts`; `stage.ts` is left out
  // because it receives the clocks and is none itself.
  const painters = readdirSync(PAINTERS).filter((file) => /^[a-z]\w*\.ts$/.test(file) && file !== 'stage.ts');
  // The entry exists only in memory: it imports the painters as `clock0`, `clock1` and so on and
  // hands them to `createStage`. `resolveDir` is what lets its relative imports find them. Fonts
  // are packed in as data addresses, so the page needs no files.
  const { outputFiles } = await build({
    stdin: {
      contents: `
        import { createStage } from './stage';
        ${painters.map((file, index) => `import clock${index} from './${file.slice(0, -3)}';`).join('\n')}
        globalThis.storyStage = createStage([${painters.map((_, index) => `clock${index}`).join(', ')}]);`,
      resolveDir: PAINTERS,
      loader: 'ts',
    },
    bundle: true,
    write: false,
    format: 'iife',
    target: 'chrome130',
    loader: { '.woff2': 'dataurl' },
    logLevel: 'warning',
  });
  return outputFiles[0]?.text ?? '';
}

const bytesOf = (address: string) => Buffer.from(address.slice(address.indexOf(',') + 1), 'base64');

async function look(page: Page, id: string, part: Part, chosen: readonly number[], folder: string): Promise<void> {
  const { [part]: length } = await page.evaluate((name) => storyStage.lengths(name), id);
  // Without chosen seconds a part of 12 seconds gives 24 pictures, from 0 to 11.5.
  const seconds = chosen.length > 0 ? chosen : Array.from({ length: Math.ceil(length * 2) }, (_, half) => half / 2);
  // More than eight pictures are drawn smaller to keep the sheet handy.
  const edge = seconds.length > 8 ? 300 : 480;
  const sheet = await page.evaluate((order) => storyStage.sheet(...order), [id, part, seconds, edge] as const);
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, `${id}.${part}.png`), bytesOf(sheet));
  console.log(join(folder, `${id}.${part}.png`));
}

/** Writes where each clock that was filmed stands in its poster. */
async function measurePosters(page: Page, media: string, folder: string): Promise<void> {
  const rows: string[] = [];
  for (const id of readdirSync(media).sort()) {
    const poster = join(media, id, 'clock.webp');
    // A folder without a poster gets no row.
    if (!existsSync(poster)) continue;
    const address = `data:image/webp;base64,${readFileSync(poster, 'base64')}`;
    const box = await page.evaluate((source) => storyStage.box(source), address);
    // An id that is not one plain word has to be quoted to be a valid key.
    rows.push(`  ${/^\w+$/.test(id) ? id : `'${id}'`}: [${box.join(', ')}],\n`);
  }
  const text = `/** Measured from the posters by \`npm run story-clocks\`, which writes this file. */
export const clockBoxes: Readonly<Record<string, readonly [number, number, number, number]>> = {\n${rows.join('')}};\n`;
  writeFileSync(join(folder, 'clockBoxes.ts'), text);
}

/**
 * Writes the poster from second 0 of the loop, then a film for each part. A masked clock gets a
 * plain film and one still mask for the part; any other gets a film of double height, marked `.a`.
 */
async function filmClock(page: Page, id: string, media: string): Promise<void> {
  const folder = join(media, id);
  mkdirSync(folder, { recursive: true });
  const isMasked = MASKED.includes(id);
  const lengths = await page.evaluate((name) => storyStage.lengths(name), id);
  const poster = await page.evaluate((name) => storyStage.picture(name, 'loop', 0, 'image/webp', 0.9), id);
  writeFileSync(join(folder, 'clock.webp'), bytesOf(poster));
  for (const [part, name] of [
    ['loop', 'clock'],
    ['intro', 'intro'],
  ] as const) {
    // A length of 0 means that there is nothing to film for this part.
    if (lengths[part] === 0) continue;
    await film(page, id, part, !isMasked, join(folder, isMasked ? `${name}.mp4` : `${name}.a.mp4`));
    if (!isMasked) continue;
    const mask = await page.evaluate((order) => storyStage.mask(...order), [id, part] as const);
    writeFileSync(join(folder, `${name}.mask.png`), bytesOf(mask));
  }
  // Counts everything in the folder, files of earlier runs too.
  const size = readdirSync(folder).reduce((sum, file) => sum + statSync(join(folder, file)).size, 0);
  console.log(`${id}: ${(size / 1e6).toFixed(2)} MB`);
}

async function film(page: Page, id: string, part: Part, isStacked: boolean, file: string): Promise<void> {
  const { [part]: length } = await page.evaluate((name) => storyStage.lengths(name), id);
  const edge = await page.evaluate((name) => storyStage.size(name), id);
  // Raw video carries no header, so this must match the frames exactly. A stacked clock with an
  // edge of 360 sends 360x720 pixels of four bytes, 1036800 bytes a frame.
  const size = `${edge}x${isStacked ? 2 * edge : edge}`;
  // The options are split at white space, so none may contain a space; the file is added after the
  // split, so its path may. `-g` sets a key frame at least every second, and yuv420p needs even
  // edges.
  const encoder = spawn(
    'ffmpeg',
    // Pages read these films as the colours of the web; the index at the front lets them start at once.
    `-loglevel error -y -f rawvideo -pix_fmt rgba -s ${size} -r ${RATE} -i - -an -c:v libx264 -preset slow -crf 20
      -vf scale=out_color_matrix=bt709:out_range=tv,format=yuv420p -colorspace bt709 -color_primaries bt709
      -color_trc bt709 -color_range tv -g ${RATE} -movflags +faststart`
      .split(/\s+/)
      .concat(file),
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  // Listens before the first frame is sent, so that an early end is not missed. A missing `ffmpeg`
  // arrives as `error`, a failed encoding as a code other than 0.
  const isDone = new Promise<void>((resolve, reject) => {
    encoder.on('error', reject);
    encoder.on('close', (code) => (code === 0 ? resolve() : reject(new Error(`ffmpeg ended with ${code}`))));
  });
  const closeDoor = await openDoor(encoder.stdin, async (address) => {
    // 12 seconds give 360 frames, the last at about 11.97. Second 12 is left out because it would
    // show the first picture again.
    const order = { id, part, isStacked, address, count: Math.round(length * RATE), rate: RATE };
    // Each request is awaited before the next frame is drawn, which keeps the frames in order. The
    // page needs nothing from the answer, so `no-cors` will do.
    await page.evaluate(async ({ id, part, isStacked, address, count, rate }) => {
      for (let index = 0; index < count; index += 1) {
        const { data } = storyStage.frame(id, part, index / rate, isStacked);
        // The driver copies every plain body that it sees leave, which takes it seconds; a blob's it leaves alone.
        await fetch(address, { method: 'POST', mode: 'no-cors', body: new Blob([data]) });
      }
    }, order);
  });
  // Closing ends the encoder's input, and only then can `ffmpeg` finish the file; waiting for
  // `isDone` first would never end.
  closeDoor();
  await isDone;
}

/** Raw frames take a way of their own out of the page: they are too many for the driver's messages. */
async function openDoor(target: Writable, use: (address: string) => Promise<void>): Promise<() => void> {
  // Answers only when the whole body has been handed on, so the page's wait also slows it to the
  // encoder's pace.
  const server = createServer(async (request, response) => {
    // `write` returns false when the buffer is full; waiting for `drain` keeps frames from piling
    // up in memory.
    for await (const part of request) if (!target.write(part)) await once(target, 'drain');
    response.end();
  });
  // Port 0 lets the system choose a free one, which is read back below. Only this machine can
  // reach it.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  await use(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
  // The caller must call this once the frames are through. Connections kept alive would otherwise
  // hold the server open.
  return () => {
    target.end();
    server.closeAllConnections();
    server.close();
  };
}
