import type { Frame } from 'playwright-core';
import type { WorldSeed } from '../content-server/data/world';
import { worlds } from '../content-server/data/worlds';
import { type Journey, startJourney } from '../e2e/brisquel';
import { BEDSIDE_DEFAULTS, type BedsidePrefs } from '../renderer/deskClocks/bedside/bedsidePrefs';
import { clockFrame, stageOf, toScreen } from '../renderer/deskClocks/bedside/canvas';
import { aloneAddress, writeAloneClock } from './aloneClock';
import { medianOf } from './median';
import { sampleUsage } from './sampleUsage';
import { closeOthers, openSignedInDesktop, placeClock, type SignedInDesktop } from './signedInDesktop';

const ROUNDS = 3;
const SAMPLE_MS = 6000;
/** Until a display that has opened has its neighbours ready, too. */
const OPENED_MS = 10_000;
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

/** What the screen costs while another page fills it: the display below rests. */
async function coveredCost(setting: Setting, address: string): Promise<number> {
  const { control } = setting.journey;
  const cover = await control('openWindow', { x: 0, y: 0, ...setting.screen, frame: false, shadow: false }, address);
  const cost = await settledCost(setting);
  await control('closeWindow', cover);
  return cost;
}

/** Of the plugin alone, as large as the display shows it. */
function aloneAddressOf({ screen, addressOf }: Setting, world: WorldSeed, { prefs }: Look): string {
  const { layout, background } = { ...BEDSIDE_DEFAULTS, ...prefs };
  const square = clockFrame(layout, background, world.isTransparent, 1);
  return addressOf(aloneAddress(world, toScreen(square, stageOf(screen.width, screen.height)).size));
}

async function openDisplay(setting: Setting, { id }: WorldSeed): Promise<number> {
  const { control, desktop, windowPage } = setting.journey;
  await placeClock(setting, id);
  const clock: Frame = await windowPage('/image-viewer');
  await clock.locator('[data-desk-canvas] iframe').waitFor();
  await clock.evaluate(() => desktopBridge?.ipc.sendMessage('emoji-pack-toggle-fullscreen'));
  await clock.locator('.bedside-bar').waitFor({ state: 'attached' });
  // A pinned one stands above everything.
  await clock.evaluate(() => desktopBridge?.ipc.sendMessage('emoji-pack-unset-top'));
  const findOwn = async () => (await control('state')).windows.find(({ id }) => id !== setting.mainWindow);
  while ((await findOwn())?.isAlwaysOnTop) await desktop.waitForTimeout(50);
  await desktop.waitForTimeout(OPENED_MS);
  return (await findOwn())?.id ?? 0;
}

/** Leaves the display's preferences where its window finds them. */
const choose = ({ page }: Setting, { prefs }: Look): Promise<void> =>
  page.evaluate((text) => localStorage.setItem('brisquel.bedside.v1', text), JSON.stringify(prefs));

/** In turns, since the machine has other things to do, too. */
async function measureLook(setting: Setting, world: WorldSeed, look: Look) {
  await choose(setting, look);
  const [costs, limits]: [number[], number[]] = [[], []];
  for (let round = 0; round < ROUNDS; round += 1) {
    const rest = await coveredCost(setting, 'about:blank');
    limits.push((await coveredCost(setting, aloneAddressOf(setting, world, look))) - rest);
    costs.push((await settledCost(setting)) - rest);
  }
  return { cost: medianOf(costs), limit: medianOf(limits) };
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
      const display = await openDisplay(setting, world);
      for (const look of looks) {
        const { cost, limit } = await measureLook(setting, world, look);
        const ratio = `ratio ${(cost / limit).toFixed(2)}  (aim: 1.1)`;
        print(look.name, cost, `plugin alone ${limit.toFixed(0).padStart(4)}   ${ratio}`);
      }
      print('  covered', (await coveredCost(setting, 'about:blank')) - rest, '(aim: 0)');
      await journey.control('hideWindow', display);
      print('  hidden', (await settledCost(setting)) - rest, '(aim: 0)');
      await closeOthers(setting);
    }
  } finally {
    await journey.close();
  }
}
