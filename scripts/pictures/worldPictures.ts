import { mkdirSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { compilePlugin } from '../../content-server/compilePlugin';
import type { WorldSeed } from '../../content-server/data/world';
import { worlds } from '../../content-server/data/worlds';
import { launchChromium } from '../../e2e/chromium';
import { projectRoot } from '../project';
import { packWebm } from './webm';
import { film, mountWorld, playTo, stopClock, takePoster } from './worldStudio';

const plugins = join(projectRoot, 'content-server', 'plugins');
const folder = join(projectRoot, 'content-server', 'files', 'worlds');

const POSTER = 480;
const POSTER_BYTES = 20_000;
const CLIP = 540;
const SMALL_CLIP = 256;
/** Pages may encode only at addresses that browsers trust; nothing answers there but this script. */
const STUDIO = 'http://localhost/studio';
const FRAMES_PER_SECOND = 15;
/** Nearly everything in a world repeats within four seconds; the rest fades over at the end of its clip. */
const FRAMES = 4 * FRAMES_PER_SECOND;
const FADE = 6;

/**
 * Renders poster and clips of every world, or of those whose ids are given: `npm run pictures -- 101 102`.
 * With the word `posters` it leaves the clips as they are.
 */
export async function run(args: readonly string[]): Promise<void> {
  const withClips = !args.includes('posters');
  const ids = args.filter((arg) => arg !== 'posters').map(Number);
  const wanted = worlds.filter(({ id }) => ids.length === 0 || ids.includes(id));
  const names = [...new Set(wanted.map(({ plugin }) => plugin))];
  const sources = new Map(
    await Promise.all(names.map(async (name) => [name, await compilePlugin(join(plugins, `${name}.ts`))] as const)),
  );
  const browser = await launchChromium({ args: ['--disable-accelerated-2d-canvas'] });
  const waiting = [...wanted];
  try {
    const workers = Math.min(availableParallelism(), 8, wanted.length);
    await Promise.all(
      Array.from({ length: workers }, async () => {
        for (let world = waiting.shift(); world; world = waiting.shift()) {
          await renderWorld(browser, world, sources.get(world.plugin) ?? '', withClips);
        }
      }),
    );
  } finally {
    await browser.close();
  }
  if (ids.length === 0) removeOthers();
  const bytes = readdirSync(folder, { recursive: true, encoding: 'utf8' }).reduce((sum, name) => {
    const file = statSync(join(folder, name));
    return file.isFile() ? sum + file.size : sum;
  }, 0);
  console.log(`${wanted.length} worlds rendered; all pictures take ${(bytes / 1_000_000).toFixed(1)} MB.`);
}

/** Folders of worlds that the catalogue no longer has. */
function removeOthers(): void {
  const known = new Set(worlds.map(({ id }) => String(id)));
  for (const name of readdirSync(folder)) if (!known.has(name)) rmSync(join(folder, name), { recursive: true });
}

async function renderWorld(browser: Browser, world: WorldSeed, source: string, withClips: boolean): Promise<void> {
  const own = join(folder, String(world.id));
  if (!world.hasClips) rmSync(own, { recursive: true, force: true });
  mkdirSync(own, { recursive: true });
  // A context of its own gives the page a process of its own. Whoever asks for less motion sees nothing unforeseen,
  // which a clip would cut off.
  const context = await browser.newContext({ reducedMotion: 'reduce' });
  try {
    const page = await context.newPage();
    page.on('pageerror', (error) => console.error(`World ${world.id}: ${error.message}`));
    await page.route(STUDIO, (route) =>
      route.fulfill({ contentType: 'text/html', body: '<!doctype html><body></body>' }),
    );
    await page.goto(STUDIO);
    await page.evaluate(stopClock);
    await page.evaluate(mountWorld, { source, params: world.params, size: POSTER });
    // The clip starts there: the picture gives way to it without a jump. Where a decoration takes clicks was measured
    // on its first frame.
    if (world.type !== 'decor') await page.evaluate(playTo, { frame: FADE, rate: FRAMES_PER_SECOND });
    writeFileSync(join(own, 'poster.webp'), Buffer.from(await page.evaluate(takePoster, POSTER_BYTES), 'base64'));
    if (!world.hasClips || !withClips) return;
    await page.evaluate(mountWorld, { source, params: world.params, size: CLIP });
    const clips = await page.evaluate(film, {
      frames: FRAMES,
      rate: FRAMES_PER_SECOND,
      fade: FADE,
      sizes: [CLIP, SMALL_CLIP],
    });
    for (const { size, frames } of clips) {
      const packed = frames.map(({ colour, alpha }, index) => ({
        isKey: index === 0,
        colour: Buffer.from(colour, 'base64'),
        alpha: Buffer.from(alpha, 'base64'),
      }));
      writeFileSync(join(own, `${size}.webm`), packWebm({ size, framesPerSecond: FRAMES_PER_SECOND, frames: packed }));
    }
  } finally {
    await context.close();
  }
}
