import type { Frame } from 'playwright-core';
import type { WorldSeed } from '../content-server/data/world';
import { worlds } from '../content-server/data/worlds';
import { type Journey, startJourney } from '../e2e/brisquel';
import { BEDSIDE_DEFAULTS, type BedsidePrefs } from '../renderer/deskClocks/bedside/bedsidePrefs';
import { clockFrame, stageOf, toScreen } from '../renderer/deskClocks/bedside/canvas';
import { aloneAddress, writeAloneClock } from './aloneClock';
import { sampleUsage } from './sampleUsage';
import { closeOthers, openSignedInDesktop, placeClock, type SignedInDesktop } from './signedInDesktop';

const SAMPLE_MS = 4000;
/** Until the controls have gone, and one layout has given way to another. */
const SETTLED_MS = 3000;

const worldOf = (id: number): WorldSeed => {
  const world = worlds.find((world) => world.id === id);
  if (!world) throw new Error(`No world ${id}`);
  return world;
};

interface Look {
  readonly name: string;
  readonly prefs: Partial<BedsidePrefs>;
}

interface Stay {
  readonly world: WorldSeed;
  readonly looks: readonly Look[];
}

const stays: readonly Stay[] = [
  {
    world: worldOf(201),
    looks: [
      { name: 'l1, big time', prefs: { sideCard: 'native-big-time' } },
      { name: 'l1, month grid', prefs: { sideCard: 'side-month-grid' } },
      { name: 'l1, month grid, dim', prefs: { sideCard: 'side-month-grid', dim: true } },
      { name: 'l2, black', prefs: { layout: 'l2' } },
      { name: 'l2, outline', prefs: { layout: 'l2', background: 'outline' } },
      { name: 'l2, halo', prefs: { layout: 'l2', background: 'halo' } },
      { name: 'l3, landscape', prefs: { layout: 'l3' } },
      { name: 'l3, landscape, dim', prefs: { layout: 'l3', dim: true } },
    ],
  },
  {
    // It fills its square, and stands before its own picture.
    world: worldOf(150),
    looks: [{ name: 'l3, picture', prefs: { layout: 'l3' } }],
  },
];

interface Setting extends SignedInDesktop {
  readonly screen: { readonly width: number; readonly height: number };
}

async function prepare(journey: Journey): Promise<Setting> {
  const desktop = await openSignedInDesktop(journey);
  for (const { world } of stays) await writeAloneClock(journey, world);
  const [display] = (await journey.control('state')).displays;
  if (!display) throw new Error('No display');
  await desktop.page.evaluate(() => location.assign('#/shelf'));
  await journey.control('hideWindow', desktop.mainWindow);
  return { ...desktop, screen: display.bounds };
}

/** Processor time once nothing is under way, in milliseconds a second. */
async function settledCost({ journey }: Setting): Promise<number> {
  await journey.desktop.waitForTimeout(SETTLED_MS);
  return (await sampleUsage(journey, SAMPLE_MS)).pages;
}

/** The plugin alone on the screen, as large as the display shows it. */
async function measureAlone(setting: Setting, world: WorldSeed, { prefs }: Look): Promise<number> {
  const { journey, screen } = setting;
  const { layout, background } = { ...BEDSIDE_DEFAULTS, ...prefs };
  const square = clockFrame(layout, background, world.isTransparent, 1);
  const { size } = toScreen(square, stageOf(screen.width, screen.height));
  const window = { x: 0, y: 0, ...screen, frame: false, shadow: false };
  await journey.control('openWindow', window, setting.addressOf(aloneAddress(world, size)));
  const cost = await settledCost(setting);
  await closeOthers(setting);
  return cost;
}

async function openDisplay(setting: Setting, { id }: WorldSeed): Promise<Frame> {
  await placeClock(setting, id);
  const clock = await setting.journey.windowPage('/image-viewer');
  await clock.locator('[data-desk-canvas] iframe').waitFor();
  await clock.evaluate(() => desktopBridge?.ipc.sendMessage('emoji-pack-toggle-fullscreen'));
  await clock.locator('.bedside-bar').waitFor({ state: 'attached' });
  return clock;
}

/** Leaves the display's preferences where its window finds them. */
const choose = ({ page }: Setting, { prefs }: Look): Promise<void> =>
  page.evaluate((text) => localStorage.setItem('brisquel.bedside.v1', text), JSON.stringify(prefs));

/** What the open display costs below another window, and then hidden. */
async function measureUnseen(setting: Setting, clock: Frame) {
  const { journey, mainWindow, screen } = setting;
  const { control, desktop } = journey;
  const findOwn = async () => (await control('state')).windows.find(({ id }) => id !== mainWindow);
  // A pinned one stands above everything.
  await clock.evaluate(() => desktopBridge?.ipc.sendMessage('emoji-pack-unset-top'));
  while ((await findOwn())?.isAlwaysOnTop) await desktop.waitForTimeout(50);
  const own = await findOwn();
  const cover = await control('openWindow', { x: 0, y: 0, ...screen, frame: false }, 'about:blank');
  const covered = await settledCost(setting);
  await control('closeWindow', cover);
  await control('hideWindow', own?.id ?? 0);
  return { covered, hidden: await settledCost(setting) };
}

const print = (name: string, cost: number, rest: string): void =>
  console.log(`${name.padEnd(22)}${Math.max(0, cost).toFixed(0).padStart(5)} ms/s   ${rest}`);

/** The display beside a bed, held against the plugin of its clock alone on the same screen. */
export async function benchBedside(): Promise<void> {
  const journey = await startJourney({ system: 'win32', isRelease: true });
  try {
    const setting = await prepare(journey);
    const rest = await settledCost(setting);
    for (const { world, looks } of stays) {
      const limits: number[] = [];
      for (const look of looks) limits.push((await measureAlone(setting, world, look)) - rest);
      const clock = await openDisplay(setting, world);
      for (const [index, look] of looks.entries()) {
        await choose(setting, look);
        const cost = (await settledCost(setting)) - rest;
        const limit = limits[index] ?? Number.NaN;
        print(look.name, cost, `plugin alone ${limit.toFixed(0).padStart(4)}   ratio ${(cost / limit).toFixed(2)}`);
      }
      const { covered, hidden } = await measureUnseen(setting, clock);
      print('  covered', covered - rest, '(aim: 0)');
      print('  hidden', hidden - rest, '(aim: 0)');
      await closeOthers(setting);
    }
  } finally {
    await journey.close();
  }
}
