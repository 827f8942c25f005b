import { createHash } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { compilePlugin } from '../content-server/compilePlugin';
import { type BackgroundSeed, backgrounds } from '../content-server/data/backgrounds/index';
import { type Journey, startJourney } from '../e2e/brisquel';
import { buildClockPage } from '../renderer/codeClock/testing/clockLab';
import type { DesktopWallpaperSelection } from '../shared/channels';
import { medianOf } from './median';
import { printRatio, printUnseen } from './printRatio';
import { projectRoot } from './project';
import { sampleUsage } from './sampleUsage';
import { openSignedInDesktop, type SignedInDesktop } from './signedInDesktop';

const ROUNDS = 3;
const SAMPLE_MS = 5000;
const STILL_MS = 2000;
const DRAG_STEPS = 90;
/** What a wallpaper may take of the machine. */
const CAPS = { fps: '30', pixels: String(960 * 540) };
const DISPLAYS = [
  { x: 0, y: 0, width: 1280, height: 720 },
  { x: 1280, y: 0, width: 1280, height: 720 },
];

const [seed] = backgrounds as readonly [BackgroundSeed];

async function writeAlone({ rendererFolder }: Journey): Promise<void> {
  const { document, script } = await buildClockPage('../wallpaper/testing/aloneBackground.ts');
  const files = {
    'alone.html': document,
    'page.js': script,
    'page.css': '',
    'plugin.js': await compilePlugin(join(projectRoot, 'content-server', 'data', 'backgrounds', `${seed.plugin}.ts`)),
  };
  const folder = join(rendererFolder, 'background');
  mkdirSync(folder);
  for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, name), text);
}

async function readSelection({ server }: Journey): Promise<DesktopWallpaperSelection> {
  const url = `${server.filesUrl}/backgrounds/${seed.plugin}.js`;
  const bytes = new Uint8Array(await (await fetch(url)).arrayBuffer());
  const { animationId, revision, params } = seed;
  const sha256 = createHash('sha256').update(bytes).digest('hex');
  return { animationId, name: '', revision, sha256, url, resourceType: 'script', defaultParams: { ...params } };
}

interface Show {
  /** Part of the address of the pages that show it. */
  readonly page: string;
  readonly begin: () => Promise<unknown>;
  readonly end: () => Promise<unknown>;
}

/** The background in the hands of the application, and alone in an empty window for each display. */
function showsOf({ journey, page, addressOf }: SignedInDesktop, selection: DesktopWallpaperSelection) {
  const { control } = journey;
  const wallpaper: Show = {
    page: '#/desktop-wallpaper',
    begin: () => page.evaluate((wanted) => desktopBridge?.ipc.invoke('desktop-wallpaper-apply', wanted), selection),
    end: () => page.evaluate(() => desktopBridge?.ipc.invoke('desktop-wallpaper-stop')),
  };
  const query = new URLSearchParams({ ...CAPS, params: JSON.stringify(seed.params) });
  const options = { frame: false, shadow: false, keepsPaceInBackground: true };
  let windows: readonly number[] = [];
  const alone: Show = {
    page: 'background/alone.html',
    async begin() {
      const address = addressOf(`background/alone.html?${query}`);
      windows = await Promise.all(DISPLAYS.map((bounds) => control('openWindow', { ...options, ...bounds }, address)));
    },
    end: () => Promise.all(windows.map((id) => control('closeWindow', id))),
  };
  return { wallpaper, alone };
}

/** Milliseconds until both displays show it. */
async function measureDrawing({ journey: { desktop } }: SignedInDesktop, { page, begin }: Show): Promise<number> {
  const start = performance.now();
  const begun = begin();
  const isDrawn = () => document.title === 'playing' || document.querySelector('[data-shown="true"]') !== null;
  for (;;) {
    const pages = desktop.frames().filter((frame) => frame.url().includes(page));
    const drawn = await Promise.all(pages.map((frame) => frame.evaluate(isDrawn).catch(() => false)));
    if (drawn.filter(Boolean).length === DISPLAYS.length) break;
    await wait(2);
  }
  const time = performance.now() - start;
  await begun;
  return time;
}

/** Frames a second of the main window while the handle of a slider moves, and while nobody touches it. */
async function measurePreview({
  journey,
  page,
}: SignedInDesktop): Promise<Readonly<Record<'still' | 'dragged', number>>> {
  await page.evaluate(() => location.assign('#/wallpaper'));
  await page.getByRole('button', { name: 'Preview wallpaper' }).first().click();
  const slider = page.getByRole('slider').first();
  await slider.waitFor();
  await wait(STILL_MS);
  const count = async (act: () => Promise<unknown>) => {
    await page.evaluate(() => {
      const counted = { count: 0, since: performance.now() };
      Object.assign(globalThis, { counted });
      requestAnimationFrame(function next() {
        counted.count += 1;
        requestAnimationFrame(next);
      });
    });
    await act();
    return page.evaluate(() => {
      const { count, since } = Reflect.get(globalThis, 'counted') as Record<'count' | 'since', number>;
      return (count / (performance.now() - since)) * 1000;
    });
  };
  const box = await slider.boundingBox();
  if (!box) throw new Error('The slider is out of sight.');
  const { mouse } = journey.desktop;
  await mouse.move(box.x + box.width / 2, box.y + box.height / 2);
  const still = await count(() => wait(3000));
  await mouse.down();
  const dragged = await count(async () => {
    for (let step = 0; step < DRAG_STEPS; step += 1) {
      await mouse.move(box.x + box.width * (0.5 + 0.4 * Math.sin(step / 9)), box.y + box.height / 2);
      await wait(33);
    }
  });
  await mouse.up();
  return { still, dragged };
}

/** The wallpaper on two displays, held against the same background alone in empty windows. */
export async function benchWallpaper(): Promise<void> {
  const journey = await startJourney({
    system: 'darwin',
    isRelease: true,
    displays: DISPLAYS.map(({ width, height }) => `${width}x${height}`),
    viewport: { width: 2560, height: 720 },
  });
  try {
    const { control } = journey;
    const setting = await openSignedInDesktop(journey);
    const { still, dragged } = await measurePreview(setting);
    printRatio('preview while tuned', dragged, 'fps', still, 1);

    await writeAlone(journey);
    const { wallpaper, alone } = showsOf(setting, await readSelection(journey));
    await setting.page.evaluate(() => location.assign('#/shelf'));
    await control('hideWindow', setting.mainWindow);
    const displays = (await control('state')).displays.map(({ id }) => id);
    const film = async (action: 'playFilm' | 'endFilm') => {
      for (const id of displays) await control(action, id);
      await wait(STILL_MS);
    };
    const rounds: Record<'rest' | 'film' | 'played' | 'alone' | 'covered' | 'locked' | 'set' | 'opened', number>[] = [];
    // The first round warms the caches.
    for (let round = 0; round <= ROUNDS; round += 1) {
      const usage = async () => (await sampleUsage(journey, SAMPLE_MS)).pages;
      const rest = await usage();
      await film('playFilm');
      const filmUsage = await usage();
      await film('endFilm');
      const opened = await measureDrawing(setting, alone);
      const aloneUsage = await usage();
      await alone.end();
      await wait(STILL_MS);
      const set = await measureDrawing(setting, wallpaper);
      const played = await usage();
      await film('playFilm');
      const covered = await usage();
      await film('endFilm');
      await control('signalPower', 'lock');
      await wait(STILL_MS);
      const locked = await usage();
      await control('signalPower', 'unlock');
      await wallpaper.end();
      await wait(STILL_MS);
      if (round > 0) rounds.push({ rest, film: filmUsage, played, alone: aloneUsage, covered, locked, set, opened });
    }
    const median = (read: (round: (typeof rounds)[number]) => number) => medianOf(rounds.map(read));
    printRatio(
      'plays',
      median(({ played, rest }) => played - rest),
      'ms/s',
      median((round) => round.alone - round.rest),
      1.1,
    );
    printUnseen(
      '  covered',
      median((round) => round.covered - round.film),
    );
    printUnseen(
      '  locked',
      median(({ locked, rest }) => locked - rest),
    );
    printRatio(
      'set to first drawing',
      median(({ set }) => set),
      'ms',
      median(({ opened }) => opened),
      1.3,
    );
  } finally {
    await journey.close();
  }
}
