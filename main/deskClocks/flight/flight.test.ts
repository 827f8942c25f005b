/*
 * Plays a flight from the main window to a clock, with the tests speaking for the pages on both
 * ends. `takeOff` places a clock and finds the surface, `flyUntil` then goes through `STEPS` up to
 * a named one, and the tests break off, delay or finish from there. What counts is seen from
 * outside: the windows, the commands to the main page, the scenes sent to the flight's page and
 * the outcome in the log. Time is faked, so the waits are exact to the millisecond.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { DeskSource } from '../../../shared/channels';
import type { PageSide } from '../../platform/simulated/model/pageSide';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import { type ClockDesk, createClockDesk } from '../testing/clockDesk';

/**
 * What the main page reports about its picture. The flight's page gets the same values with
 * 'align'.
 */
const SAMPLE = { bounds: { x: 200, y: 200, width: 612, height: 612 }, zoom: 1, currentTime: 2, sampledAt: 0 };

let desk: ClockDesk;
beforeEach(async () => {
  vi.useFakeTimers();
  desk = await createClockDesk({ identity: { system: 'darwin' } });
});
afterEach(() => {
  desk.remove();
  vi.useRealTimers();
});

/**
 * Moving the clock fires timers, but what they set going may still be under way, so the desk has
 * to settle before a test looks.
 */
async function pass(ms: number): Promise<void> {
  await vi.advanceTimersByTimeAsync(ms);
  await desk.settled();
}
/**
 * Surfaces can't take the focus, which tells them from the main window and the clocks.
 */
const surfaces = () => desk.windows.all().filter(({ options }) => options.focusable === false);
/**
 * The first argument is the session. It is left out here, so that tests can compare bare commands.
 */
const commands = () => desk.mainPage.received('desk-place-source').map(([, command]) => command);
const worldsOnDesk = () => desk.mainPage.invoke('image-windows-list');

/** What the log says of the placements that are over. */
const outcomes = () =>
  vi
    .mocked(console.info)
    .mock.calls.map(([line]) => /\[desk-place\] (\{.*)/.exec(String(line))?.[1])
    .flatMap((json) => (json ? [JSON.parse(json)] : []));

/**
 * `sampledAt` starts the time that a flight has for its relay. Taken from the fake clock, it makes
 * the picture fresh at the moment of the call.
 */
const sourceOf = (worldId: number): DeskSource => ({
  session: `flight of ${worldId}`,
  worldId,
  clip: 'clip.webm',
  poster: null,
  playbackUrl: null,
  currentTime: 1,
  sampledAt: Date.now(),
  fit: 'scale(.96)',
  filter: 'none',
});

interface Parties {
  readonly clock: SimulatedWindow;
  readonly surface: SimulatedWindow;
  readonly flightPage: PageSide;
  readonly tell: (page: PageSide, kind: string, payload?: unknown) => Promise<void>;
}

/**
 * Asks for a clock with a picture and stops as soon as the surface exists, before a page has
 * answered. It throws when there is no surface, so a test may also call it just to prove that a
 * flight is possible.
 */
async function takeOff(worldId = 7): Promise<Parties> {
  const deskSource = sourceOf(worldId);
  const clock = await desk.place(worldId, { deskSource });
  const [surface] = surfaces();
  if (!clock || !surface) throw new Error('Nothing flies.');
  // Both pages speak through the same channel and name the session. Who is speaking shows only
  // from the page that sends.
  const tell = (page: PageSide, kind: string, payload?: unknown) => {
    page.sendMessage('desk-place-event', deskSource.session, kind, payload);
    return desk.settled();
  };
  return { clock, surface, flightPage: desk.pageOf(surface), tell };
}

/** What the pages do, each step after the one before. */
const STEPS: Readonly<Record<string, (parties: Parties) => unknown>> = {
  // Nothing to do: after `takeOff` the surface is there and its page hasn't reported yet.
  loads: () => {},
  'prepares its picture': ({ flightPage }) => flightPage.sendMessage('desk-place-ready'),
  'waits for the lifted picture': ({ flightPage, tell }) => tell(flightPage, 'media'),
  'lies down on it': ({ tell }) => tell(desk.mainPage, 'sample', SAMPLE),
  'takes over': ({ flightPage, tell }) => tell(flightPage, 'frame'),
  flies: ({ tell }) => tell(desk.mainPage, 'released'),
  'has landed': async ({ clock }) => {
    // The page of the clock is ready before the flight is over, so the landing has nothing to wait
    // for after its 640 ms.
    desk.showClock(clock, 'clock');
    await pass(640);
  },
};

/**
 * The named step is carried out too. The order is that in which `STEPS` lists them, and each one
 * needs what the earlier ones have set up.
 */
async function flyUntil(last: string): Promise<Parties> {
  const parties = await takeOff();
  for (const [step, go] of Object.entries(STEPS)) {
    await go(parties);
    await desk.settled();
    if (step === last) break;
  }
  return parties;
}

it('carries a picture from the main window to its clock', async () => {
  const { clock, surface, flightPage, tell } = await flyUntil('takes over');
  const { workArea } = desk.screens.primary();
  expect(surface).toMatchObject({ isVisible: true, isFocused: false, clickThrough: 'on', level: clock.level });
  expect(surface.getBounds()).toEqual(workArea);
  // The flight's page counts from the corner of its surface, which covers the work area. With a
  // work area that begins at y 25, a clock at y 125 is at 100 there.
  const face = { x: clock.getBounds().x - workArea.x, y: clock.getBounds().y - workArea.y, width: 300, height: 300 };
  const scenes = () => flightPage.received('desk-place-scene').map(([, kind, details]) => [kind, details]);
  expect(scenes()).toMatchObject([
    ['prepare', { work: workArea, source: { worldId: 7 }, target: face }],
    ['align', SAMPLE],
  ]);
  expect(commands()).toEqual(['sample', 'handoff']);

  // Its page is ready, but the window must stay hidden until the picture arrives, or the world
  // would be seen twice.
  desk.showClock(clock, 'clock');
  await tell(desk.mainPage, 'released');
  await pass(639);
  expect([clock.isVisible, scenes().at(-1)]).toEqual([false, ['play', undefined]]);
  await pass(1);
  expect([clock.isVisible, scenes().at(-1), commands().at(-1)]).toEqual([true, ['land', undefined], 'return']);
  // Landed isn't published: the world joins the list 60 ms later, together with the 'button'
  // command.
  expect(await worldsOnDesk()).toEqual([]);
  await pass(60);
  expect([await worldsOnDesk(), commands().at(-1)]).toEqual([[7], 'button']);
  await pass(680);
  expect([surfaces(), commands().at(-1)]).toEqual([[], 'finish']);
  expect(outcomes()).toMatchObject([
    { code: 'played', message: '过场已播放 · 访问 —ms · 接力 0ms · 飞行至落位 640ms' },
  ]);
});

const scenesOf = ({ flightPage }: Parties) => flightPage.received('desk-place-scene').map(([, kind]) => kind);

it.each([
  ['until that has something to show', 2000],
  ['for three seconds at most', 3000],
])('lands without a clock that keeps it waiting, and stands in for it %s', async (_how, ms) => {
  const parties = await flyUntil('flies');
  const { clock } = parties;
  // No clock page reports here. The window is shown all the same, 2140 ms after the release: the
  // 640 of the flight and 1500 more.
  await pass(2139);
  expect(clock.isVisible).toBe(false);
  await pass(1);
  expect(clock.isVisible).toBe(true);
  await pass(ms - 1);
  expect(scenesOf(parties)).not.toContain('land');
  // At this point one millisecond is missing. In the first case the page now shows its cover,
  // which ends the wait at once; in the second nobody speaks, and the full 3000 ms end it.
  if (ms === 3000) await pass(1);
  else desk.showClock(clock, 'cover');
  await desk.settled();
  expect(scenesOf(parties)).toContain('land');
  await pass(320);
  expect(outcomes()).toMatchObject([{ code: 'played' }]);
});

it.each<[string, (parties: Parties) => unknown]>([
  ['is on another page', ({ tell }) => tell(desk.mainPage, 'failed', { code: 'source_left' })],
  ['is minimised', () => desk.main.minimize()],
  ['has closed', () => desk.main.destroy()],
])('a clock that has landed takes over in peace while the main window %s', async (_where, leave) => {
  // After the landing the main window is no longer needed. What would break off an earlier step
  // must not take the surface away too soon, nor turn the outcome into a failure.
  const parties = await flyUntil('has landed');
  await leave(parties);
  await pass(320);
  expect([parties.surface.isVisible, outcomes()]).toEqual([true, []]);
  await pass(1000);
  expect([surfaces(), outcomes()]).toMatchObject([[], [{ code: 'played' }]]);
});

it.each<[string, string, () => unknown]>([
  ['under reduced motion', 'reduced_motion', () => desk.appearance.set({ reducedMotion: true })],
  ['from a hidden window', 'owner_hidden', () => desk.main.hide()],
  ['while another flies', 'placement_busy', () => takeOff(8)],
  ['of a picture that was lifted long ago', 'flight_create_timeout', () => {}],
])('offers no flight %s', async (_when, code, arrange) => {
  await arrange();
  // While another flies, its surface is already there. So the test compares with what was there
  // before instead of expecting none.
  const before = surfaces();
  // A picture that is 2060 ms old has used up its time for the relay, so no surface is left behind
  // for it.
  const deskSource = { ...sourceOf(7), ...(code === 'flight_create_timeout' && { sampledAt: Date.now() - 2060 }) };
  // The clock comes in any case; only the flight is refused.
  expect(await desk.place(7, { deskSource })).toBeDefined();
  expect([surfaces(), outcomes().at(-1).code, commands().at(-1)]).toEqual([before, code, 'fallback']);
});

it('waits out of sight for a page that loads too long, to note how long that was', async () => {
  const { surface, flightPage } = await takeOff();
  // The placement is over and logged at this point, but the surface lives on unseen until its page
  // reports. That happens 1000 ms later, hence 3060 in the late line.
  await pass(2060);
  expect([outcomes()[0].code, surface.isVisible, surface.isDestroyed]).toEqual(['flight_load_timeout', false, false]);
  await pass(1000);
  flightPage.sendMessage('desk-place-ready');
  await desk.settled();
  expect(surface.isDestroyed).toBe(true);
  expect(String(vi.mocked(console.info).mock.lastCall)).toMatch(/late \{"worldId":7,.*"readyMs":3060\}/);
});

it.each([
  [
    'a known one',
    { code: 'source_left', detail: 'gone\r\nfor good' },
    { code: 'source_left', detail: 'gone for good' },
  ],
  ['a long one', { code: 'local_media_failed', detail: 'x'.repeat(600) }, { detail: 'x'.repeat(500) }],
  ['success', { code: 'played' }, { code: 'session_error' }],
  ['an invented one', { code: 'constructor' }, { code: 'session_error' }],
  ['nothing', null, { code: 'session_error' }],
])('takes from a page only reasons that there are: %s', async (_what, payload, expected) => {
  // In the air a 'failed' from the main page still ends the flight, whatever it carries. A payload
  // that gives no valid reason is logged as session_error. 'constructor' is in the list because
  // every plain object inherits that name.
  const { tell } = await flyUntil('flies');
  await tell(desk.mainPage, 'failed', payload);
  expect(outcomes()).toMatchObject([expected]);
});

/**
 * Each breaks the flight from another side. Tried at each of the seven steps, these seven make 49
 * cases.
 */
const FAILURES: Readonly<Record<string, (parties: Parties) => unknown>> = {
  'the surface closes': ({ surface }) => surface.destroy(),
  'the flight crashes': ({ surface }) => surface.page.crash(),
  'the main window goes': () => desk.main.minimize(),
  'the main page loads anew': () => desk.main.page.reload(),
  'the main page gives up': ({ tell }) => tell(desk.mainPage, 'failed', { code: 'source_left' }),
  'nobody answers any more': () => pass(2060),
  'the clock closes': ({ clock }) => clock.destroy(),
};

it.each(Object.keys(STEPS).flatMap((step) => Object.keys(FAILURES).map((failure) => [step, failure] as const)))(
  'leaves nothing behind when the flight %s and %s',
  async (step, failure) => {
    const parties = await flyUntil(step);
    await FAILURES[failure]?.(parties);
    await desk.settled();
    // The page of a clock that nothing holds back shows itself.
    if (!parties.clock.isDestroyed) desk.showClock(parties.clock);
    // Longer than the waits of a flight together, so whatever is still there afterwards would
    // stay.
    await pass(12_000);
    expect(surfaces()).toEqual([]);
    expect(outcomes()).toHaveLength(1);
    // The main page has to hear an ending either way, since it has lent its picture: 'finish'
    // after a played flight, 'fallback' after any other.
    expect(commands().at(-1)).toBe(outcomes()[0].code === 'played' ? 'finish' : 'fallback');
    if (!parties.clock.isDestroyed) expect([parties.clock.isVisible, await worldsOnDesk()]).toEqual([true, [7]]);
    // A timer left over could still act on windows that belong to a later flight.
    expect(vi.getTimerCount()).toBe(0);

    // One of the failures has minimised the main window, and from there no flight would start.
    // That the next one does shows that the main window is no longer marked as busy.
    desk.main.restore();
    await takeOff(8);
  },
);
