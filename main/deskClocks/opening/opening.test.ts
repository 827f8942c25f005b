import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { DeskSource } from '../../../shared/channels';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import { isImageWindowFullscreen } from '../../windows/clockFullScreen';
import { windowState } from '../../windows/windowState';
import { type ClockDesk, createClockDesk } from '../testing/clockDesk';
import type { ClockRequest } from './clockRequest';
import type { ClockReveal } from './clockReveal';
import { requestSkip } from './placementRequests';

/** A flight that the test itself flies. */
const flight = vi.hoisted(() => ({
  isPossible: false,
  reveal: null as ClockReveal | null,
  publish: () => {},
  end: () => {},
}));
vi.mock('../flight/openFlight', async (original) => {
  const { openFlight } = await original<typeof import('../flight/openFlight')>();
  return { openFlight: (order: never) => (flight.isPossible ? { flight: { release() {} } } : openFlight(order)) };
});
vi.mock('../flight/playPlacement', () => ({
  playPlacement: (_flight: unknown, _clock: unknown, reveal: ClockReveal, publish: () => void) => {
    Object.assign(flight, { reveal, publish });
    return new Promise<void>((resolve) => {
      flight.end = resolve;
    });
  },
}));

const SOURCE: DeskSource = {
  session: 's1',
  worldId: 7,
  clip: 'https://127.0.0.1/clip.webm',
  poster: null,
  playbackUrl: null,
  currentTime: 1,
  sampledAt: 0,
  fit: 'none',
  filter: 'none',
};

let desk: ClockDesk;
beforeEach(async () => {
  vi.useFakeTimers();
  Object.assign(flight, { isPossible: false, reveal: null });
  desk = await createClockDesk({ identity: { system: 'darwin' } });
});
afterEach(() => {
  desk.remove();
  vi.useRealTimers();
});

const outcomes = () => desk.mainPage.received('create-image-window');
const worldsOnDesk = () => desk.mainPage.invoke('image-windows-list');

async function placed(...request: Parameters<ClockDesk['place']>): Promise<SimulatedWindow> {
  const clock = await desk.place(...request);
  if (!clock) throw new Error('No clock has come.');
  return clock;
}

it('a clock shows as soon as there is something to see, on top of everything', async () => {
  const clock = await placed(7);
  expect(clock).toMatchObject({ isVisible: false, isAlwaysOnTop: true, level: 'screen-saver' });
  expect(clock.options).toMatchObject({
    frame: false,
    transparent: true,
    shadow: false,
    resizable: false,
    inTaskbar: false,
  });
  expect(outcomes()).toEqual([[7, 'opened']]);
  expect([await worldsOnDesk(), desk.mainPage.received('image-windows-changed').at(-1)]).toEqual([[7], [[7]]]);

  desk.showClock(desk.main);
  expect(clock.isVisible).toBe(false);
  desk.showClock(clock, 'cover');
  expect([clock.isVisible, desk.pageOf(clock).received('emoji-pack-show')]).toEqual([true, [[]]]);
  // Somebody is still at work in the main window.
  expect(desk.windows.focused()).toBe(desk.main);
});

it('a page that says nothing is shown after a second and a half', async () => {
  const clock = await placed(7);
  vi.advanceTimersByTime(1499);
  expect(clock.isVisible).toBe(false);
  vi.advanceTimersByTime(1);
  expect(clock.isVisible).toBe(true);
});

it.each([0, -1, 1.5, Number.POSITIVE_INFINITY])('no clock comes for a world %s', async (worldId) => {
  expect(await desk.place(worldId)).toBeUndefined();
  expect(desk.windows.all()).toHaveLength(1);
});

it('one world opens once at a time', async () => {
  await placed(7);
  vi.advanceTimersByTime(599);
  expect(await desk.place(7, { size: 'L' })).toBeUndefined();
  vi.advanceTimersByTime(1);
  await placed(7);
  expect([desk.clocks().length, await worldsOnDesk()]).toEqual([2, [7]]);
});

it('tells the page of a clock that could not open, and lets it try again at once', async () => {
  const stop = desk.application.on('window-created', (window) => {
    stop();
    desk.pageOf(window).failNextLoad({ code: -6, description: 'ERR_FILE_NOT_FOUND' });
  });
  expect(await desk.place(7)).toBeUndefined();
  expect([outcomes(), desk.windows.all().length, await worldsOnDesk()]).toEqual([[[7, 'failed']], 1, []]);
  await placed(7);
  expect(outcomes().at(-1)).toEqual([7, 'opened']);
});

it('a clock that is closed while it loads has not failed', async () => {
  desk.application.on('window-created', (window) => {
    window.page.on('document-ready', () => window.destroy());
  });
  await desk.place(7);
  expect([outcomes(), desk.windows.all().length]).toEqual([[], 1]);
  expect(console.error).not.toHaveBeenCalled();
});

it('a dead page starts again, and one that keeps dying takes its window along', async () => {
  const clock = await placed(7);
  desk.clearJournal();
  clock.page.crash();
  await vi.advanceTimersByTimeAsync(0);
  expect(desk.journal).toContain(`page ${clock.page.id} load-finished`);
  clock.page.crash();
  await vi.advanceTimersByTimeAsync(0);
  expect(desk.clocks()).toEqual([]);
});

it('full screen takes the clock that the world has, or a new one once it shows', async () => {
  const other = await placed(7);
  desk.showClock(other);
  other.hide();
  expect(await desk.place(7, { fullscreen: true })).toBeUndefined();
  expect([isImageWindowFullscreen(other), other.isVisible, outcomes().length]).toEqual([true, true, 2]);

  const clock = await placed(8, { fullscreen: true });
  expect(isImageWindowFullscreen(clock)).toBe(false);
  desk.showClock(clock);
  expect(isImageWindowFullscreen(clock)).toBe(true);
});

it('gives its page the world, and the first one its entrance', async () => {
  const clock = await placed(7, { size: 'S', deskPlacement: true, coverImageUrl: 'owl.webp' });
  expect(clock.page.address).toMatch(/#\/image-viewer\?cover=owl.webp$/);
  const page = desk.pageOf(clock);
  page.sendMessage('emoji-pack-get-data');
  page.sendMessage('emoji-pack-get-data');
  desk.mainPage.sendMessage('emoji-pack-get-data');
  const record = { id: 7, title: 'Owl', coverImageUrl: 'owl.webp', size: 'S' };
  expect(page.received('emoji-pack-data')).toEqual([[record, 'desk-place'], [record]]);
  expect(desk.mainPage.received('emoji-pack-data')).toEqual([]);
});

it('a flight shows the clock where it lands, and the world counts when the flight says so', async () => {
  flight.isPossible = true;
  const clock = await placed(7, { deskSource: SOURCE, coverImageUrl: 'owl.webp' });
  const page = desk.pageOf(clock);
  expect(clock.page.address).toMatch(/#\/image-viewer\?deskPlace=1$/);
  desk.mainPage.sendMessage('image-windows-focus', 7);
  vi.advanceTimersByTime(5000);
  expect([clock.isVisible, await worldsOnDesk()]).toEqual([false, []]);

  const ready = vi.fn();
  flight.reveal?.whenReady(ready);
  desk.showClock(clock, 'cover');
  expect(ready).not.toHaveBeenCalled();
  desk.showClock(clock, 'intro-cover');
  expect(ready).toHaveBeenCalled();
  flight.reveal?.land();
  flight.publish();
  expect([clock.isVisible, await worldsOnDesk()]).toEqual([true, [7]]);

  page.sendMessage('desk-place-show-state', 'intro');
  flight.reveal?.finishPlacement(true);
  expect(page.received('emoji-pack-show')).toEqual([['desk-place'], ['desk-place', 'settled']]);
});

it('a clock whose flight breaks off shows like any other', async () => {
  flight.isPossible = true;
  const clock = await placed(7, { deskSource: SOURCE });
  desk.showClock(clock, 'cover');
  flight.reveal?.finishPlacement(false);
  expect([clock.isVisible, desk.pageOf(clock).received('emoji-pack-show')]).toEqual([true, [['default']]]);
});

it('without a flight the main window puts its lifted picture back, and the world counts once it shows', async () => {
  const clock = await placed(7, { deskSource: SOURCE });
  expect(desk.mainPage.received('desk-place-source')).toEqual([['s1', 'fallback']]);
  expect(await worldsOnDesk()).toEqual([]);
  desk.showClock(clock);
  expect(await worldsOnDesk()).toEqual([7]);
});

it('tells why no flight can bring a clock', async () => {
  const request = { id: 7, title: null, coverImageUrl: null, fullscreen: false, deskPlacement: false };
  const skipOf = (change: Partial<ClockRequest>, sender = desk.main) =>
    requestSkip({ ...request, deskSource: SOURCE, ...change } as ClockRequest, sender.page)?.code;
  const clock = await placed(1);
  expect([
    skipOf({}),
    skipOf({ fullscreen: true }),
    skipOf({ deskSource: undefined }),
    skipOf({ id: 8 }),
    skipOf({}, clock),
  ]).toEqual([undefined, 'fullscreen', 'source_not_sent', 'world_mismatch', 'sender_mismatch']);
  windowState.mainWindow = null;
  expect(skipOf({})).toBe('owner_missing');
});

it('nothing is left of a clock that was closed', async () => {
  const clock = await placed(7);
  clock.close();
  await desk.settled();
  vi.advanceTimersByTime(1000);
  expect([windowState.imageWindows.size, await worldsOnDesk(), vi.getTimerCount()]).toEqual([0, [], 0]);
});
