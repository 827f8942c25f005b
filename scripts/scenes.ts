/*
 * Builds a page around the scene stage and either prints its address or plays a scene there in
 * Chromium to take pictures or a film. The page and its script have to be written before the
 * browser opens them, and a scene is loaded before any moment of it is shown. Loading returns the
 * scene's length, which decides the moments of a whole break. Sheet and film both call
 * `bqScene.show` and then read the page's one canvas. Their bytes travel back as base64 text,
 * because a page can hand over serialisable values only.
 */
import { spawn } from 'node:child_process';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { parseArgs } from 'node:util';
import { build } from 'esbuild';
import type { Page } from 'playwright-core';
import { launchChromium } from '../e2e/chromium';
import type {} from '../renderer/restReminder/testing/sceneStage';
import { projectRoot } from './project';

/**
 * `bare` hides the form for pictures, but its `output` stays in the document: `sheet` reads the
 * caption of each picture from there.
 */
const STAGE = `<!doctype html><meta charset="utf-8"><title>Rest scenes</title>
<style>
  body { margin: 0; font: 13px monospace; background: #8fa6b8 linear-gradient(#dfe6ea 0 60%, #b9c6cf) }
  canvas { display: block; width: 100vw; height: auto; image-rendering: pixelated }
  form { position: fixed; inset: auto 0 0; display: flex; gap: 12px; padding: 8px; background: #fffc }
  input { flex: 1 }
  body.bare form { display: none }
</style>
<canvas></canvas><form><select></select><input type="range" min="0" step="0.01"><output></output></form>
<script src="stage.js"></script>`;

/**
 * This list makes both the command-line options and the numbers handed to the stage, so a name
 * added here reaches `bqScene.load` without further code.
 */
const numbers = ['peek', 'cover', 'rest', 'skipAt', 'index', 'displays'] as const;

/**
 * `npm run scenes` builds a page that plays any rest scene at any time, and says where it lies. With a scene's name it
 * takes pictures: `-- wall 3 5.5 9` of these seconds, `-- wall` of the whole break, second by second, on one sheet;
 * `-- wall --film` makes a film of it, which needs `ffmpeg`. `--skipAt 7`, `--cover 20`, `--index 1 --displays 2` and
 * their like change the break; `--out` names another folder.
 */
export async function run(args: readonly string[]): Promise<void> {
  const parsed = parseArgs({
    args: [...args],
    allowPositionals: true,
    options: {
      film: { type: 'boolean' },
      out: { type: 'string' },
      ...Object.fromEntries(numbers.map((name) => [name, { type: 'string' as const }])),
    },
  });
  const { positionals } = parsed;
  // The options built from `numbers` have no names that the compiler knows, so the values are read
  // as a plain record and checked where they are used.
  const values: Readonly<Record<string, string | boolean | undefined>> = parsed.values;
  const folder = typeof values.out === 'string' ? values.out : join(projectRoot, 'build', 'scenes');
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, 'index.html'), STAGE);
  await build({
    entryPoints: [join(projectRoot, 'renderer/restReminder/testing/sceneStage.ts')],
    outfile: join(folder, 'stage.js'),
    bundle: true,
    format: 'iife',
    target: 'chrome130',
    logLevel: 'warning',
  });
  const address = pathToFileURL(join(folder, 'index.html')).href;
  const [scene, ...seconds] = positionals;
  if (!scene) {
    console.log(address);
    return;
  }
  // An option that was not given is left out altogether, not passed as NaN: `--cover 20 --index 1`
  // gives `{ cover: 20, index: 1 }`.
  const options = Object.fromEntries(
    numbers.flatMap((name) => (values[name] === undefined ? [] : [[name, Number(values[name])]])),
  );
  const browser = await launchChromium();
  try {
    const page = await browser.newPage({ viewport: { width: 960, height: 600 } });
    await page.goto(address);
    await page.evaluate(() => document.body.classList.add('bare'));
    const length = await page.evaluate((plan) => bqScene.load(plan), { scene, ...options });
    // `--film` wins over a list of seconds, which is then ignored.
    const file = values.film
      ? await film(page, length, join(folder, `${scene}.mp4`))
      : await sheet(
          page,
          seconds.length > 0 ? seconds.map(Number) : everySecondOf(length),
          join(folder, `${scene}.png`),
        );
    console.log(file);
  } finally {
    // Also reached when the scene can't be loaded or ffmpeg fails, so that no browser is left
    // running.
    await browser.close();
  }
}

/**
 * The middle of each second, so that no picture falls on the very start of the scene: a length of
 * 3 gives 0.5, 1.5 and 2.5.
 */
const everySecondOf = (length: number) => Array.from({ length: Math.ceil(length) }, (_, second) => second + 0.5);

/** Pictures of single moments side by side, each with its second. */
async function sheet(page: Page, seconds: readonly number[], file: string): Promise<string> {
  const columns = Math.min(4, seconds.length);
  // The fewer pictures stand side by side, the larger each is drawn: one at six times its size,
  // two at four times, more at three times.
  const scale = columns === 1 ? 6 : columns === 2 ? 4 : 3;
  // The function runs inside the page and sees nothing of this module, so everything it needs
  // comes in through the second argument.
  const data = await page.evaluate(
    ({ times, across, zoom }) => {
      const canvas = document.querySelector('canvas') as HTMLCanvasElement;
      const [width, height, line] = [canvas.width * zoom, canvas.height * zoom, 16];
      const whole = document.createElement('canvas');
      whole.width = across * (width + 6);
      // Each picture takes 16 pixels more for its caption and 6 for a gap. Five moments of a 192
      // by 120 canvas at zoom 3 make four columns and two rows: 4 × (576 + 6) = 2328 wide and 2 ×
      // (360 + 16 + 6) = 764 high.
      whole.height = Math.ceil(times.length / across) * (height + line + 6);
      const context = whole.getContext('2d') as CanvasRenderingContext2D;
      // Keeps the enlarged pixels hard-edged.
      context.imageSmoothingEnabled = false;
      context.fillStyle = '#fff';
      context.fillRect(0, 0, whole.width, whole.height);
      context.font = '13px monospace';
      for (const [index, time] of times.entries()) {
        // All moments are drawn on the same canvas, so each has to be copied to the sheet before
        // the next one is shown.
        bqScene.show(time);
        // With four columns, index 5 lands in column 1 of row 1, both counted from 0.
        const x = (index % across) * (width + 6);
        const y = Math.floor(index / across) * (height + line + 6);
        // Something like a desktop, since scenes are made to cover one.
        context.fillStyle = '#c9d6de';
        context.fillRect(x, y + line, width, height);
        context.fillStyle = '#f4f6f7';
        context.fillRect(x + width * 0.12, y + line + height * 0.12, width * 0.5, height * 0.6);
        context.drawImage(canvas, x, y + line, width, height);
        context.fillStyle = '#000';
        context.fillText((document.querySelector('output') as HTMLOutputElement).value, x + 2, y + 12);
      }
      return whole.toDataURL('image/png');
    },
    { times: seconds, across: columns, zoom: scale },
  );
  // A data address has its type before the comma and the base64 bytes after it.
  writeFileSync(file, Buffer.from(data.slice(data.indexOf(',') + 1), 'base64'));
  return file;
}

/**
 * Frames a second, used both for drawing and for what ffmpeg is told; if the two differed, the
 * film would run too fast or too slow.
 */
const RATE = 60;

/**
 * Draws the scene in portions of one second and pipes them to ffmpeg as raw pixels. A frame of 192
 * by 120 has 92,160 bytes, so a portion of 60 has about 5.5 million, and the page never has to
 * hold the whole film.
 */
async function film(page: Page, length: number, file: string): Promise<string> {
  // ffmpeg asks before it overwrites a file, and its input is taken by the frames here, so nobody
  // could answer.
  rmSync(file, { force: true });
  const size = await page.evaluate(() => {
    const canvas = document.querySelector('canvas') as HTMLCanvasElement;
    return `${canvas.width}x${canvas.height}`;
  });
  // Raw video has no header: pixel format, size and rate must be given, and before `-i`, since
  // ffmpeg applies options to the file that follows them.
  const input = ['-f', 'rawvideo', '-pix_fmt', 'rgba', '-s', size, '-r', String(RATE), '-i', '-'];
  // Enlarges four times without blurring, then converts to the pixel format that common players
  // expect.
  const filter = 'scale=iw*4:ih*4:flags=neighbor,format=yuv420p';
  const encoder = spawn('ffmpeg', ['-loglevel', 'error', ...input, '-vf', filter, '-crf', '12', file], {
    stdio: ['pipe', 'inherit', 'inherit'],
  });
  // Settles when ffmpeg ends. A program that can't be started rejects through `error`, any exit
  // code but 0 through `close`.
  const isDone = new Promise<void>((resolve, reject) => {
    encoder.on('error', reject);
    encoder.on('close', (code) => (code === 0 ? resolve() : reject(new Error(`ffmpeg ended with ${code}`))));
  });
  // Goes by whole seconds, so a length of 5.5 takes six rounds and makes a film of 6 seconds.
  for (let second = 0; second < length; second += 1) {
    const data = await page.evaluate(
      ({ from, rate }) => {
        const context = (document.querySelector('canvas') as HTMLCanvasElement).getContext('2d');
        const frames = Array.from({ length: rate }, (_, frame) => {
          // Frame 30 of the portion that begins at second 2 shows 2 + 30 / 60 = 2.5.
          bqScene.show(from + frame / rate);
          const pixels = context?.getImageData(0, 0, 192, 120).data ?? new Uint8ClampedArray();
          // What is transparent shows a desk.
          for (let at = 0; at < pixels.length; at += 4) {
            // Mixes each colour with the desk by its opacity. A red of 101 with an alpha byte of
            // 51, which is 0.2, becomes 101 × 0.2 + 201 × 0.8 = 181. The alpha byte itself stays,
            // and ffmpeg drops it in the conversion.
            const alpha = (pixels[at + 3] ?? 0) / 255;
            for (const [part, ground] of [201, 214, 222].entries()) {
              pixels[at + part] = (pixels[at + part] ?? 0) * alpha + ground * (1 - alpha);
            }
          }
          return pixels;
        });
        return new Promise<string>((resolve) => {
          const reader = new FileReader();
          reader.onload = () => resolve(String(reader.result));
          reader.readAsDataURL(new Blob(frames));
        });
      },
      { from: second, rate: RATE },
    );
    encoder.stdin.write(Buffer.from(data.slice(data.indexOf(',') + 1), 'base64'));
  }
  // The end of its input tells ffmpeg to finish the file, which is complete only once `isDone`
  // resolves.
  encoder.stdin.end();
  await isDone;
  return file;
}
