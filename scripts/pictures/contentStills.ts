/*
 * Renders the still covers of the backgrounds, the lighthouse video and the reminder's pictures
 * into the content server's files. One browser page serves all three in turn. Code to be drawn is
 * bundled to text and run in that page, and the pictures come back as base64, since only such
 * plain values pass between page and script. The video's frames go on to ffmpeg, the other
 * pictures straight to disk.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'esbuild';
import type { Page } from 'playwright-core';
import { compilePlugin } from '../../content-server/compilePlugin';
import { backgrounds } from '../../content-server/data/backgrounds/index';
import type * as Covers from '../../content-server/data/reminder/covers';
import { launchChromium } from '../../e2e/chromium';
import { projectRoot } from '../project';
import { loadPainter } from './loadPainter';

const source = join(projectRoot, 'content-server');
const files = join(source, 'files');
/**
 * Used as the viewport, so a screenshot has exactly the size of a cover.
 */
const COVER = { width: 480, height: 270 };
/**
 * 720 frames at 24 a second make a loop of 30 seconds.
 */
const VIDEO = { width: 1280, height: 720, frames: 720, rate: 24 };

/**
 * Renders what the content server keeps as files besides the worlds' pictures: `covers`, `video`, `reminder`; all of
 * it without an argument. Covers of single backgrounds by their id. The video needs `ffmpeg`.
 */
export async function run(args: readonly string[]): Promise<void> {
  for (const folder of ['backgrounds', 'reminder']) mkdirSync(join(files, folder), { recursive: true });
  const browser = await launchChromium({ args: ['--enable-unsafe-swiftshader'] });
  try {
    const page = await browser.newPage({ viewport: COVER });
    if (args.length === 0 || args.includes('video')) await renderVideo(page);
    if (args.length === 0 || args.includes('reminder')) await renderReminder(page);
    // An argument may be a group or a single id: `covers` takes every background, an id only its
    // own, and `video` or `reminder` alone adds none unless a background has that id.
    const wanted = backgrounds.filter(
      ({ animationId }) => args.length === 0 || args.includes('covers') || args.includes(animationId),
    );
    for (const { animationId, plugin, params } of wanted) {
      // The video has no plugin file to compile, so a module of the same form is made up for it.
      const module =
        plugin === 'video'
          ? await stillOfVideo()
          : await compilePlugin(join(source, 'data', 'backgrounds', `${plugin}.ts`));
      // Throws away what the background before has left in the page, such as globals and running
      // animation loops.
      await page.reload();
      await page.setContent('<style>body{margin:0}#root{position:fixed;inset:0}</style><div id="root"></div>');
      await page.evaluate(playBriefly, { module, params });
      write(join('backgrounds', `${animationId}.webp`), await asWebp(page, await page.screenshot()));
    }
  } finally {
    await browser.close();
  }
}

/**
 * Runs inside the page, where nothing of this module exists: all it needs must come in through its
 * argument. The module arrives as text and gets a blob address, because `import` takes an address.
 * `animation` must hang on its default export.
 */
async function playBriefly({ module, params }: { module: string; params: unknown }): Promise<void> {
  const address = URL.createObjectURL(new Blob([module], { type: 'text/javascript' }));
  const { animation } = (await import(address)).default;
  animation.mount(document.getElementById('root'), params).resize(innerWidth, innerHeight);
  // Lets four frames pass before the screenshot, so that a background which draws in animation
  // frames has something to show.
  for (let frame = 0; frame < 4; frame++) await new Promise(requestAnimationFrame);
}

/**
 * Playwright takes screenshots as PNG or JPEG only, so the page itself turns the picture into WebP
 * by way of a canvas.
 */
async function asWebp(page: Page, png: Buffer): Promise<Buffer> {
  const written = await page.evaluate(async (data) => {
    const picture = await createImageBitmap(await (await fetch(`data:image/png;base64,${data}`)).blob());
    const canvas = document.createElement('canvas');
    canvas.width = picture.width;
    canvas.height = picture.height;
    canvas.getContext('2d')?.drawImage(picture, 0, 0);
    return canvas.toDataURL('image/webp', 0.82);
  }, png.toString('base64'));
  // A data address has its description before the first comma and the base64 after it.
  return Buffer.from(written.slice(written.indexOf(',') + 1), 'base64');
}

const lighthouse = join(source, 'data', 'backgrounds', 'lighthouseFrame.ts');

/** The video's own cover: its drawing in the form of a background that stands still. */
async function stillOfVideo(): Promise<string> {
  // `JSON.stringify` quotes the path, so the backslashes of a Windows path survive in the
  // generated code. The share 0.13 lies about 3.9 seconds into the 30 of the video, and since
  // `resize` paints just that one moment, the cover stands still.
  const contents = `import { paintLighthouse } from ${JSON.stringify(lighthouse)};
    export default { animation: { mount(root) {
      const canvas = document.createElement('canvas');
      root.append(canvas);
      return { resize(width, height) { Object.assign(canvas, { width, height }); paintLighthouse(canvas, 0.13); } };
    } } };`;
  // Bundled into a single text because a module loaded from a blob address can't find its imports
  // by relative paths.
  const { outputFiles } = await build({
    stdin: { contents, resolveDir: source },
    bundle: true,
    format: 'esm',
    write: false,
  });
  return outputFiles[0]?.text ?? '';
}

async function renderVideo(page: Page): Promise<void> {
  // As a plain script with a global name, the bundle leaves its exports in `painter`, where later
  // calls into the page can reach them.
  const { outputFiles } = await build({
    entryPoints: [lighthouse],
    bundle: true,
    format: 'iife',
    globalName: 'painter',
    write: false,
  });
  await page.setContent(`<canvas width="${VIDEO.width}" height="${VIDEO.height}"></canvas>`);
  await page.addScriptTag({ content: outputFiles[0]?.text ?? '' });
  const target = join(files, 'backgrounds', 'lighthouse-loop.mp4');
  const encoding = `-c:v libx264 -preset veryslow -crf 25 -tune animation -pix_fmt yuv420p -movflags +faststart`;
  const encoder = spawn(
    'ffmpeg',
    ['-y', '-v', 'error', '-f', 'image2pipe', '-framerate', `${VIDEO.rate}`, '-i', '-', ...encoding.split(' '), target],
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  // The share goes from 0 to 719/720 and never reaches 1; frame 360 gives 0.5. A drawing that is
  // the same at 0 and 1 therefore loops without showing that moment twice.
  for (let frame = 0; frame < VIDEO.frames; frame++) {
    const data = await page.evaluate((share) => {
      const canvas = document.querySelector('canvas');
      if (!canvas) return '';
      (
        globalThis as unknown as { painter: { paintLighthouse: (canvas: HTMLCanvasElement, share: number) => void } }
      ).painter.paintLighthouse(canvas, share);
      return canvas.toDataURL('image/jpeg', 0.97);
    }, frame / VIDEO.frames);
    // `write` returns false once its buffer is full. Waiting then keeps the drawing from running
    // ahead of the slow encoder.
    if (!encoder.stdin.write(Buffer.from(data.slice(data.indexOf(',') + 1), 'base64')))
      await once(encoder.stdin, 'drain');
  }
  encoder.stdin.end();
  // The file is complete only when ffmpeg has closed, so the browser isn't shut and no cover begun
  // before that.
  const [code] = await once(encoder, 'close');
  if (code !== 0) throw new Error(`ffmpeg ended with ${code}`);
}

/** The fish, the card that shows some of them, and the cards of the rest scenes. */
async function renderReminder(page: Page): Promise<void> {
  await loadPainter(page, join(source, 'data', 'reminder', 'covers.ts'));
  // The list comes from the painter in the page, so a cover added there is rendered without a
  // change here. Each name serves as the file name too.
  const names = await page.evaluate(() => (globalThis as unknown as { painter: typeof Covers }).painter.coverNames);
  for (const name of names) {
    const data = await page.evaluate(
      (which) => (globalThis as unknown as { painter: typeof Covers }).painter.paintCover(which),
      name,
    );
    write(join('reminder', name), Buffer.from(data.slice(data.indexOf(',') + 1), 'base64'));
  }
}

/**
 * The path is relative to the content server's files. Its folder must exist already, which `run`
 * sees to before anything is drawn.
 */
function write(path: string, bytes: Buffer): void {
  writeFileSync(join(files, path), bytes);
  console.log(`${path} ${Math.round(bytes.length / 1024)} KB`);
}
