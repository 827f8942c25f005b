/*
 * Draws the worlds of the catalogue in a browser and writes a poster for each, and two clips for
 * those that have them. Every plugin is compiled once, then several workers take worlds from a
 * common queue. A page draws the frames and sends them to a small local server, which passes them
 * on to the ffmpeg process registered for that world. A run without ids also deletes the folders
 * of worlds that are gone.
 */
import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import type { Writable } from 'node:stream';
import type { Browser, Page } from 'playwright-core';
import { compilePlugin } from '../content-server/compilePlugin';
import type { WorldSeed } from '../content-server/data/world';
import { worlds } from '../content-server/data/worlds';
import { launchChromium } from '../e2e/chromium';
import { film, mountWorld, stopClock, takePoster } from './pictureStudio';
import { projectRoot } from './project';

const plugins = join(projectRoot, 'content-server', 'plugins');
const folder = join(projectRoot, 'content-server', 'files', 'worlds');

const POSTER = 480;
const POSTER_BYTES = 20_000;
const CLIP = 540;
const SMALL_CLIP = 256;
const FRAMES_PER_SECOND = 15;
/** Nearly everything in a world repeats within four seconds; the rest fades over at the end of its clip. */
const FRAMES = 4 * FRAMES_PER_SECOND;
const FADE = 6;

/**
 * Renders poster and clips of every world, or of those whose ids are given: `npm run pictures -- 101 102`.
 * With the word `posters` it leaves the clips as they are; these need `ffmpeg`.
 */
export async function run(args: readonly string[]): Promise<void> {
  const withClips = !args.includes('posters');
  // `error` is set when the program could not be started. Asking here ends the run before any
  // plugin is compiled or folder changed.
  if (withClips && spawnSync('ffmpeg', ['-version']).error) {
    throw new Error('The clips need ffmpeg: install it first.');
  }
  // A word that is no number becomes NaN: it counts as a given id but matches no world, so it
  // never widens the run to the whole catalogue.
  const ids = args.filter((arg) => arg !== 'posters').map(Number);
  const wanted = worlds.filter(({ id }) => ids.length === 0 || ids.includes(id));
  // Several worlds may share a plugin, and the set has each compiled only once.
  const names = [...new Set(wanted.map(({ plugin }) => plugin))];
  const sources = new Map(
    await Promise.all(names.map(async (name) => [name, await compilePlugin(join(plugins, `${name}.ts`))] as const)),
  );
  const studio = await openStudio();
  const browser = await launchChromium({ args: ['--disable-accelerated-2d-canvas'] });
  const waiting = [...wanted];
  try {
    // With 16 processors and 5 worlds there are 5 workers; with 16 and 40 there are 8.
    const workers = Math.min(availableParallelism(), 8, wanted.length);
    await Promise.all(
      Array.from({ length: workers }, async () => {
        // `shift` takes a world off the common queue without a pause in between, so no two workers
        // get the same one, and a worker with quick worlds simply takes more.
        for (let world = waiting.shift(); world; world = waiting.shift()) {
          await renderWorld(browser, studio, world, sources.get(world.plugin) ?? '', withClips);
        }
      }),
    );
  } finally {
    await browser.close();
    studio.server.close();
  }
  // Compares with the whole catalogue, not with the worlds just rendered. `posters` is no id, so a
  // run with that word alone clears up too.
  if (ids.length === 0) removeOthers();
  const bytes = readdirSync(folder, { recursive: true, encoding: 'utf8' }).reduce((sum, name) => {
    const file = statSync(join(folder, name));
    return file.isFile() ? sum + file.size : sum;
  }, 0);
  console.log(`${wanted.length} worlds rendered; all pictures take ${(bytes / 1_000_000).toFixed(1)} MB.`);
}

/** Folders of worlds that the catalogue no longer has. */
function removeOthers(): void {
  // Folder names are strings, so the ids are turned into strings for the comparison.
  const known = new Set(worlds.map(({ id }) => String(id)));
  for (const name of readdirSync(folder)) if (!known.has(name)) rmSync(join(folder, name), { recursive: true });
}

interface StudioServer {
  readonly address: string;
  readonly server: Server;
  /** Where the frames of a world go, by its id. */
  readonly films: Map<string, Writable>;
}

/** Serves the empty page that worlds are drawn in and takes their frames: pixels are too many for the debugger's wire. */
async function openStudio(): Promise<StudioServer> {
  const films = new Map<string, Writable>();
  const server = createServer(async (request, response) => {
    const film = films.get(request.url?.slice(1) ?? '');
    // Waiting for `drain` stops reading the request while ffmpeg is behind, so frames don't pile
    // up in memory. The answer goes out only after the pixels have been handed over.
    if (film) for await (const pixels of request) if (!film.write(pixels)) await once(film, 'drain');
    response.writeHead(200, { 'Content-Type': 'text/html' }).end('<!doctype html><body></body>');
  });
  // Port 0 lets the system choose a free one, which can be read only once the server listens.
  server.listen(0, '127.0.0.1');
  await once(server, 'listening');
  return { address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`, server, films };
}

async function renderWorld(
  browser: Browser,
  studio: StudioServer,
  world: WorldSeed,
  source: string,
  withClips: boolean,
): Promise<void> {
  const own = join(folder, String(world.id));
  // A world without clips starts from an empty folder, which removes clips from a time when it had
  // some. Otherwise the folder stays, so `posters` keeps the clips.
  if (!world.hasClips) rmSync(own, { recursive: true, force: true });
  mkdirSync(own, { recursive: true });
  // A context of its own gives the page a process of its own.
  const context = await browser.newContext();
  try {
    const page = await context.newPage();
    page.on('pageerror', (error) => console.error(`World ${world.id}: ${error.message}`));
    await page.goto(studio.address);
    // Comes before the world is mounted, so that its code meets the stopped clock from its first
    // call on.
    await page.evaluate(stopClock);
    await page.evaluate(mountWorld, { source, params: world.params, size: POSTER });
    writeFileSync(join(own, 'poster.webp'), Buffer.from(await page.evaluate(takePoster, POSTER_BYTES), 'base64'));
    if (!world.hasClips || !withClips) return;
    // Mounted a second time because the clips have another size than the poster.
    await page.evaluate(mountWorld, { source, params: world.params, size: CLIP });
    await recordClips(page, studio, String(world.id), own);
  } finally {
    await context.close();
  }
}

async function recordClips(page: Page, studio: StudioServer, name: string, own: string): Promise<void> {
  // The label in brackets picks the output of the filter graph with the same number, such as [256]
  // for 256.webm. A bitrate of 0 leaves the quality to `-crf`. The pixel format keeps
  // transparency, which libvpx can't encode together with alternate reference frames, hence
  // `-auto-alt-ref 0`.
  const encode = (size: number, quality: number) => [
    ...['-map', `[${size}]`, '-c:v', 'libvpx-vp9', '-pix_fmt', 'yuva420p', '-crf', String(quality), '-b:v', '0'],
    ...['-deadline', 'good', '-cpu-used', '3', '-auto-alt-ref', '0', '-g', String(FRAMES), '-threads', '1'],
    join(own, `${size}.webm`),
  ];
  // Raw pixels come without a header, so size, format and rate have to be told. A frame is 540 ×
  // 540 × 4 = 1,166,400 bytes, and ffmpeg cuts the stream by that count alone: one missing byte
  // would shift every frame after it.
  const ffmpeg = spawn(
    'ffmpeg',
    [
      ...['-y', '-loglevel', 'error', '-f', 'rawvideo', '-pix_fmt', 'rgba', '-s', `${CLIP}x${CLIP}`],
      ...['-r', String(FRAMES_PER_SECOND), '-i', 'pipe:0'],
      ...['-filter_complex', `split[${CLIP}][whole];[whole]scale=${SMALL_CLIP}:-1:flags=area[${SMALL_CLIP}]`],
      ...encode(CLIP, 38),
      ...encode(SMALL_CLIP, 36),
    ],
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  // Listens from the start: if ffmpeg closed while frames were still being drawn, a later listener
  // would miss it and wait forever.
  const ended = once(ffmpeg, 'close');
  // Has to be registered before the page starts filming, since the server finds the stream by this
  // name in the request's path.
  studio.films.set(name, ffmpeg.stdin);
  await page.evaluate(film, { name, frames: FRAMES, rate: FRAMES_PER_SECOND, fade: FADE });
  // The end of its input is what tells ffmpeg to finish both files.
  ffmpeg.stdin.end();
  const [code] = await ended;
  if (code !== 0) throw new Error(`ffmpeg stopped with ${code} at ${own}`);
}
