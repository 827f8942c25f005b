import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { WorldCardRecord } from '../../../shared/channels';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import { type ClockDesk, createClockDesk } from '../testing/clockDesk';
import { closeTrial } from '../trialWindow';
import { placeTrial } from './trialLayout';

const SCREEN = { x: 0, y: 0, width: 1920, height: 1080 };
const main = (x: number, width = 1300) => ({ x, y: 40, width, height: 800 });

it.each([
  ['to its right', main(100), [1416, 120]],
  ['to its left', main(500), [84, 120]],
  ['near the edge where it leaves no room', main(50, 1820), [1472, 120]],
  ['in the middle of that edge without it', null, [1472, 340]],
])('the trial stands beside the main window: %s', (_place, window, [x, y]) => {
  expect(placeTrial(window, SCREEN)).toEqual({ x, y, width: 400, height: 400 });
});

const world = (id: number) => ({ id, title: 'Owl', media: { posterUrl: null, trial: {} } }) as WorldCardRecord;

let desk: ClockDesk;
beforeEach(async () => {
  vi.useFakeTimers();
  desk = await createClockDesk({ identity: { system: 'darwin' }, displays: [{ bounds: SCREEN }] });
});
afterEach(() => {
  closeTrial();
  desk.remove();
  vi.useRealTimers();
});

const trials = () => desk.windows.all().filter((window) => window !== desk.main);
const take = () => desk.mainPage.invoke('trial-request-take');

async function open(id: number): Promise<SimulatedWindow> {
  desk.mainPage.sendMessage('trial-open', world(id));
  await desk.settled();
  const [trial] = trials();
  if (!trial) throw new Error('No trial has come.');
  return trial;
}

it('shows one world at a time, in one window above the others', async () => {
  for (const value of [null, { id: 0, title: '', media: {} }, { ...world(1), media: null }]) {
    desk.mainPage.sendMessage('trial-open', value);
  }
  expect(trials()).toEqual([]);

  const trial = await open(1);
  const page = desk.pageOf(trial);
  expect(trial).toMatchObject({ isVisible: true, level: 'floating' });
  const first = (await page.invoke('trial-get-data')) as { session: number };
  expect(first).toMatchObject({ world: { id: 1 } });
  expect(await desk.mainPage.invoke('trial-get-data')).toBeNull();

  page.sendMessage('trial-request', 'google');
  trial.setBounds({ x: 1900, y: 0, width: 400, height: 400 });
  expect(await open(2)).toBe(trial);
  expect(page.received('trial-data')).toEqual([[{ world: world(2), session: first.session + 1 }]]);
  expect([trial.getBounds().x, await take()]).toEqual([1504, null]);
});

it('asks the main window for a sign-in, which outlives the trial', async () => {
  const trial = await open(1);
  desk.main.hide();
  desk.pageOf(trial).sendMessage('trial-request', 'nonsense');
  desk.pageOf(trial).sendMessage('trial-request', 'signin');
  await desk.settled();
  expect([desk.main.isVisible, desk.mainPage.received('trial-request')]).toEqual([true, [[]]]);
  await vi.advanceTimersByTimeAsync(600);
  expect(trials()).toEqual([]);
  expect([await take(), await take()]).toEqual([{ action: 'signin', world: world(1) }, null]);
});

it('hears whether its world was kept, and closes with what it still wanted', async () => {
  const trial = await open(1);
  desk.mainPage.sendMessage('trial-account', { kept: 1 });
  expect(desk.pageOf(trial).received('trial-account')).toEqual([[{ kept: true }]]);
  desk.pageOf(trial).sendMessage('trial-request', 'email');
  desk.mainPage.sendMessage('trial-close');
  await vi.advanceTimersByTimeAsync(600);
  expect([trials(), await take()]).toEqual([[], null]);
});

it.each(['crashes', 'does not load'])('goes when its page %s', async (failure) => {
  if (failure === 'crashes') (await open(1)).page.crash();
  else {
    desk.application.on('window-created', (window) => {
      desk.pageOf(window).failNextLoad({ code: -6, description: 'ERR_FILE_NOT_FOUND' });
    });
    desk.mainPage.sendMessage('trial-open', world(1));
  }
  await desk.settled();
  expect(trials()).toEqual([]);
});
