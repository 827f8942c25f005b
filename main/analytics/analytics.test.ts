/*
 * Runs the whole analytics on a simulated desktop and looks at what reaches the service and what
 * stays in the files. Pages send messages, the desk's clock is moved by hand, and `events()` hands
 * over what has come since it was last asked. Many tests therefore call it once at the beginning,
 * to put the events of the start aside. A second run is played by starting another desk on the
 * folders of the first.
 */
import { existsSync, linkSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, describe, expect, it } from 'vitest';
import type { ScriptedResponse } from '../platform/simulated/model/network';
import type { ServiceEvent } from './deliverEvents';
import { type AnalyticsDesk, type AnalyticsDeskOptions, startAnalyticsDesk } from './testing/analyticsDesk';

/**
 * One test may start several desks. `splice(0)` empties the list while it is read, so the next
 * test doesn't remove them again.
 */
const desks: AnalyticsDesk[] = [];
afterEach(() => {
  for (const desk of desks.splice(0)) desk.remove();
});

async function start(options?: AnalyticsDeskOptions): Promise<AnalyticsDesk> {
  const desk = await startAnalyticsDesk(options);
  desks.push(desk);
  return desk;
}

/** The same installation in its next run, with files that may have changed meanwhile. */
function startAgain({ folders }: AnalyticsDesk, files: Readonly<Record<string, string>> = {}): Promise<AnalyticsDesk> {
  // The files have to be there before the start, because the stored identity is read only then.
  for (const [name, content] of Object.entries(files)) writeFileSync(join(folders.userData, name), content);
  return start({ folders });
}

const namesOf = (events: readonly ServiceEvent[]) => events.map(({ event }) => event);
const fileOf = ({ folders }: AnalyticsDesk, name: string) => readFileSync(join(folders.userData, name), 'utf8');

describe('a start', () => {
  it('tells of a new installation once, and of what it runs on each time', async () => {
    const first = await start({ identity: { architecture: 'arm64', runtimeVersion: '' } });
    const [opened, started, active, ...others] = await first.events();
    expect(namesOf(others)).toEqual([]);
    expect(opened).toMatchObject({ event: 'pc_first_open', properties: { channel: 'website' } });
    expect(active).toMatchObject({ event: 'pc_app_active', properties: { trigger: 'launch', open_count: 0 } });
    const id = fileOf(first, 'analytics-anonymous-id');
    expect(id).toMatch(/^pc-anon-[\da-f-]{36}$/);
    expect(started).toMatchObject({ event: 'pc_app_started', distinct_id: id });
    // Compared as a whole, so a property that is added without notice fails here. The empty
    // runtime version arrives as "unknown".
    expect(started?.properties).toEqual({
      app: 'brisquel_pc',
      ui_variant: 'control',
      app_version: '1.3.1',
      runtime_version: 'unknown',
      platform: 'darwin',
      arch: 'arm64',
      environment: 'production',
      release_channel: 'production',
      $os: 'Mac OS X',
      $is_server: false,
      $session_id: first.analytics.getAnalyticsSessionId(),
      $process_person_profile: false,
      $geoip_disable: true,
    });

    // The id file exists now, so `pc_first_open` is missing and the id stays the same.
    const second = await startAgain(first);
    expect((await second.events()).map(({ event, distinct_id }) => [event, distinct_id])).toEqual([
      ['pc_app_started', id],
      ['pc_app_active', id],
    ]);
  });

  it.each([
    ['without a key', { settings: { ANALYTICS_PROJECT_KEY: ' ' } }],
    ['without a service', { settings: { ANALYTICS_HOST: '' } }],
    ['on a developer’s machine', { identity: { isPackaged: false } }],
    ['with a service that could be overheard', { settings: { ANALYTICS_HOST: 'http://events.example' } }],
  ])('%s records nothing, notes nobody and holds no quit', async (_what, options) => {
    // The settings and the identity switch the recording off, yet the messages are still sent and
    // the experiment still gets an answer.
    const desk = await start(options);
    desk.pageOf(desk.main).sendMessage('analytics-sync-ui-variant', 'c');
    desk.pageOf(desk.main).sendMessage('analytics-identify', 7);
    expect(await desk.pageOf(desk.main).invoke('analytics-experiment', 'decide', { hasManualTheme: false })).toEqual({
      status: 'excluded',
    });
    await desk.events();
    expect(desk.network.requests).toEqual([]);
    // The chosen look is kept even so. No id of a guest or of a user may be left behind.
    expect(readdirSync(desk.folders.userData).filter((name) => name.startsWith('analytics'))).toEqual([
      'analytics-ui-variant',
    ]);
    // No time passes before the check, so a quit that waited would still have no exit code.
    desk.application.quit();
    await desk.settled();
    expect(desk.application.exitCode).toBe(0);
  });

  it('takes what it can use of the stored identity', async () => {
    const first = await start();
    // "pc-anon-half" doesn't fit the pattern, so a new id is drawn and stored. "0123" is read as
    // 123, which doesn't give back the same text, so nobody counts as signed in.
    const second = await startAgain(first, { 'analytics-anonymous-id': 'pc-anon-half', 'analytics-user-id': '0123' });
    const [started] = await second.events();
    expect(started).toMatchObject({ event: 'pc_app_started', distinct_id: fileOf(second, 'analytics-anonymous-id') });
    expect(started?.distinct_id).toMatch(/^pc-anon-[\da-f-]{36}$/);

    // The line break at the end is trimmed, and "123" is a valid user. The unknown channel falls
    // back to "website", in the file as well.
    const third = await startAgain(first, {
      'analytics-user-id': '123\n',
      'analytics-install-channel.json': '{"channel":"Shop"}',
    });
    expect(await third.events()).toContainEqual(
      expect.objectContaining({
        event: '$set',
        distinct_id: '123',
        properties: expect.objectContaining({ $set: { ui_variant: 'control' } }),
      }),
    );
    expect(JSON.parse(fileOf(third, 'analytics-install-channel.json'))).toEqual({ channel: 'website' });
  });
});

describe('the user', () => {
  it('is known from the sign-in to the sign-out', async () => {
    const desk = await start();
    const page = desk.pageOf(desk.main);
    const guest = fileOf(desk, 'analytics-anonymous-id');
    await desk.events();
    // Of these four only the first 7 has an effect: 0 is not positive, a string must be a ULID,
    // and a repeated 7 is the user already set. The account page's 9 is ignored, too, which leaves
    // two events.
    for (const id of [0, '7', 7, 7]) page.sendMessage('analytics-identify', id);
    desk.pageOf(desk.account).sendMessage('analytics-identify', 9);
    const [identified, properties, ...more] = await desk.events();
    expect(more).toEqual([]);
    expect(identified).toMatchObject({
      event: '$identify',
      distinct_id: '7',
      properties: { $anon_distinct_id: guest, $process_person_profile: true },
    });
    expect(properties).toMatchObject({
      event: '$set',
      properties: {
        $set: { ui_variant: 'control' },
        $set_once: { first_pc_app_version: '1.3.1', install_channel: 'website' },
      },
    });

    const session = desk.analytics.getAnalyticsSessionId();
    desk.analytics.resetAnalyticsUser();
    // The second call finds nobody signed in and tells nothing, so one `pc_logged_out` follows.
    desk.analytics.resetAnalyticsUser();
    page.sendMessage('analytics-capture', 'pc_search_submitted', {});
    const next = fileOf(desk, 'analytics-anonymous-id');
    // The sign-out still belongs to user 7 and must be recorded before the identity is reset. What
    // comes after goes to a new guest, whose id has no tie to the old one.
    expect((await desk.events()).map(({ event, distinct_id }) => [event, distinct_id])).toEqual([
      ['pc_logged_out', '7'],
      ['pc_search_submitted', next],
    ]);
    expect(next).not.toBe(guest);
    expect(desk.analytics.getAnalyticsSessionId()).not.toBe(session);
    expect(existsSync(join(desk.folders.userData, 'analytics-user-id'))).toBe(false);
  });

  it('leaves nothing of their clocks to the next', async () => {
    const desk = await start();
    desk.pageOf(desk.main).sendMessage('analytics-identify', 7);
    const clock = desk.windows.create({ width: 1, height: 1 });
    desk.clockUsage.trackClockWindowOpened(clock, 12);
    await desk.events();
    (await import('../coreMessages')).registerCoreIpc();
    // Clearing the tokens is what signs the user out here. The open clock is settled first, under
    // the old user, and its real closing afterwards tells nothing more.
    await desk.pageOf(desk.main).invoke('secure-clear-tokens');
    clock.close();
    expect((await desk.events()).map(({ event, distinct_id }) => [event, distinct_id])).toEqual([
      ['pc_clock_closed', '7'],
      ['pc_logged_out', '7'],
    ]);
  });

  it('takes over nothing from another who never signed out', async () => {
    const desk = await start();
    const page = desk.pageOf(desk.main);
    page.sendMessage('analytics-identify', 7);
    page.sendMessage('analytics-identify', '01ARZ3NDEKTSV4RRFFQ69G5FAV');
    // The change from one user to the next draws a new anonymous id. With the old one, both users
    // would be linked to the same guest.
    const [first, second] = (await desk.events()).filter(({ event }) => event === '$identify');
    expect(second?.distinct_id).toBe('01ARZ3NDEKTSV4RRFFQ69G5FAV');
    expect(second?.properties.$anon_distinct_id).not.toBe(first?.properties.$anon_distinct_id);
  });

  it('keeps a whole file, whenever the program dies', async () => {
    const desk = await start();
    const page = desk.pageOf(desk.main);
    page.sendMessage('analytics-identify', 7);
    page.sendMessage('analytics-sync-ui-variant', 'b');
    const names = ['analytics-anonymous-id', 'analytics-user-id', 'analytics-ui-variant'];
    const before = names.map((name) => fileOf(desk, name));
    // A second name for the same file shows whether it is written to or replaced.
    for (const name of names) linkSync(join(desk.folders.userData, name), join(desk.folders.userData, `${name}-old`));
    // An atomic write puts a new file in place of the old, so the second name still leads to the
    // old content. Writing into the file itself would change both.
    page.sendMessage('analytics-identify', 8);
    page.sendMessage('analytics-sync-ui-variant', 'c');
    expect(names.map((name) => fileOf(desk, `${name}-old`))).toEqual(before);
    // The anonymous id is random, so its new value can't be named here.
    expect(names.slice(1).map((name) => fileOf(desk, name))).toEqual(['8', 'c']);
  });
});

it('believes no page more than it has to', async () => {
  const desk = await start();
  const [main, account] = [desk.pageOf(desk.main), desk.pageOf(desk.account)];
  await desk.events();
  // Up to the next check, each message breaks some rule: events that pages can't record, a frame
  // inside the page with the page's own address, a change of look told by the wrong window or with
  // the wrong origin, and a change from "b" to "b".
  main.sendMessage('analytics-capture', 'pc_theme_changed', { from: 'control', to: 'b' });
  main.sendMessage('analytics-capture', '$feature_flag_called', { $feature_flag: 'pc_main_ui_01' });
  main.sendMessage('analytics-capture', 'keystroke', { key: 'a' });
  main.frame(desk.main.page.address).sendMessage('analytics-capture', 'pc_logged_out', {});
  main.sendMessage('analytics-change-ui-variant', 'control', 'b', 'account');
  account.sendMessage('analytics-change-ui-variant', 'control', 'b', 'user');
  account.sendMessage('analytics-change-ui-variant', 'b', 'b', 'account');
  account.sendMessage('analytics-sync-ui-variant', 'c');
  main.sendMessage('analytics-set-user-properties', { ui_theme: 'b' });
  expect(await desk.events()).toEqual([]);

  // The same change was refused from the main window above; it counts when the account page sends
  // it. The event already carries the new look as its `ui_variant`.
  account.sendMessage('analytics-change-ui-variant', 'control', 'b', 'account');
  account.sendMessage('analytics-capture', '$pageview', { page: 'a/b', title: 'Ann’s clocks' });
  const [changed, viewed] = await desk.events();
  expect(changed).toMatchObject({ event: 'pc_theme_changed', properties: { to: 'b', ui_variant: 'b' } });
  // The slash is encoded, so a page's name can't add a level to the address.
  expect(viewed?.properties.$current_url).toBe('https://site.example/a%2Fb');
  expect(viewed?.properties).not.toHaveProperty('title');
});

it('takes a text that is cut through an emoji', async () => {
  const desk = await start();
  await desk.events();
  // The snail takes two UTF-16 units, at positions 100 and 101. The cut after 100 leaves its first
  // half, which is replaced by U+FFFD.
  desk.pageOf(desk.main).sendMessage('analytics-capture', '$pageview', { page: `${'x'.repeat(99)}🐌` });
  const [viewed] = await desk.events();
  expect(viewed?.properties.page).toBe(`${'x'.repeat(99)}\uFFFD`);
});

describe('events travel', () => {
  it('in one request at a time, and the newest thousand at most', async () => {
    // Read anew at each request, so the service can fall silent first and answer later in the same
    // test.
    let answer: () => ScriptedResponse | Promise<never> = silence;
    const desk = await start({ service: () => answer() });
    const page = desk.pageOf(desk.main);
    for (let index = 0; index < 20_000; index += 1) {
      page.sendMessage('analytics-capture', 'pc_search_submitted', { query_length: index });
    }
    await desk.pass(0);
    expect(desk.requests('/batch/')).toBe(1);
    answer = () => ({ status: 200, body: '{}' });
    const lengths = (await desk.events()).map(({ properties }) => properties.query_length);
    // Twenty events are under way in the first request and a thousand wait behind it, which makes
    // 1020. The last one sent is still there, so it is the older ones that give way.
    expect([lengths.length, lengths.at(-1)]).toEqual([1020, 19_999]);
  });

  it('twenty at a time, or after ten seconds', async () => {
    const desk = await start();
    await desk.events();
    // Leaves out the request that carried the events of the start.
    const sent = () => desk.requests('/batch/') - 1;
    const record = (count: number) => {
      for (let index = 0; index < count; index += 1) desk.analytics.captureAnalytics('pc_wallpaper_stopped');
    };
    record(19);
    await desk.pass(9_999);
    expect(sent()).toBe(0);
    // The twentieth event sends the batch at once, a millisecond before the ten seconds are over.
    record(1);
    await desk.pass(0);
    expect(sent()).toBe(1);
    // The next event gets ten seconds of its own. If the wait of the batch before went on, this
    // one would leave after a single millisecond.
    record(1);
    await desk.pass(9_999);
    expect(sent()).toBe(1);
    await desk.pass(1);
    expect(sent()).toBe(2);
  });

  it.each([
    ['a service that is down', { status: 503, body: '{}' }],
    ['a hotel’s sign-in page', { status: 200, body: '<html>Room number?</html>' }],
  ])('once more when %s answers, and then no more', async (_what, failure) => {
    let answer = failure;
    const desk = await start({ service: () => answer });
    // A minute leaves room for a third attempt, which must not come. A status of 200 isn't enough
    // either: the page of HTML counts as a failure.
    await desk.pass(60_000);
    expect(desk.requests('/batch/')).toBe(2);
    await desk.events();
    answer = { status: 200, body: '{}' };
    desk.analytics.captureAnalytics('pc_wallpaper_stopped');
    // The service answers again, but the batch given up before doesn't come back with the new
    // event.
    expect(namesOf(await desk.events())).toEqual(['pc_wallpaper_stopped']);
  });
});

/**
 * Never settles, like a service that takes the request and says nothing. The tests above may use
 * it, since their bodies run only after the whole module has been evaluated.
 */
const silence = () => new Promise<never>(() => {});

describe('a quit', () => {
  it('waits until the last events have left, those of open clocks among them', async () => {
    const desk = await start();
    await desk.events();
    for (const worldId of [12, 13]) {
      desk.clockUsage.trackClockWindowOpened(desk.windows.create({ width: 1, height: 1 }), worldId);
    }
    desk.application.quit();
    expect(desk.application.exitCode).toBeNull();
    await desk.pass(0);
    expect(desk.application.exitCode).toBe(0);
    const closed = (await desk.events()).filter(({ event }) => event === 'pc_clock_closed');
    // The count gives the clocks still open after each one: 1 after the first, 0 after the second.
    expect(closed.map(({ properties }) => [properties.product_id, properties.open_count, properties.reason])).toEqual([
      [12, 1, 'app_quit'],
      [13, 0, 'app_quit'],
    ]);
  });

  it('is held for two seconds at most, however often it is asked for', async () => {
    const desk = await start({ service: silence });
    desk.application.quit();
    await desk.pass(1_999);
    // Asking again a millisecond before the end must not start the two seconds anew.
    desk.application.quit();
    expect(desk.application.exitCode).toBeNull();
    await desk.pass(1);
    expect(desk.application.exitCode).toBe(0);
  });

  it('is held again once somebody has called the end of the session off', async () => {
    const desk = await start({ service: silence });
    desk.power.signal('shutdown');
    // The signal lets quits through for a while only; after five minutes and a millisecond it no
    // longer counts. The event recorded next gives the quit something to wait for.
    await desk.pass(300_001);
    desk.analytics.captureAnalytics('pc_wallpaper_stopped');
    desk.application.quit();
    await desk.settled();
    expect(desk.application.exitCode).toBeNull();
  });

  it.each([
    ['an update', ({ quit }: AnalyticsDesk) => quit.setUpdateQuit(true)],
    ['the end of the whole session', ({ power }: AnalyticsDesk) => power.signal('shutdown')],
  ])('for %s is not held', async (_what, announce) => {
    // With a silent service a held quit would still be waiting at the check, as no time passes in
    // between.
    const desk = await start({ service: silence });
    announce(desk);
    desk.application.quit();
    await desk.settled();
    expect(desk.application.exitCode).toBe(0);
  });
});
