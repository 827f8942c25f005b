/*
 * Pins down what is scrubbed from texts and objects, and that crash reports and breadcrumbs pass
 * through it before the simulated client records them. The build settings are replaced by one
 * mutable object, so a single test can go from a build without an endpoint to one that has it.
 */
import { expect, it, vi } from 'vitest';
import { installPlatform } from '../platform/platform';
import { createSimulatedDesktop } from '../platform/simulated/desktop';
import {
  captureException,
  captureMainProcessTestError,
  initializeCrashReporting,
  setCrashReportingUser,
} from './crashReports';
import { scrub } from './scrub';

/**
 * Mocks are moved above the imports, so the object they hand out has to be hoisted too. The
 * endpoint is read at each initialization, which lets a later assignment take effect.
 */
const settings = vi.hoisted(() => ({ CRASH_REPORTING_ENDPOINT: '' }));
vi.mock('./buildSettings', () => ({ buildSettings: settings }));

// A value is filtered up to the next "&" or "#", further equals signs included: "Barcode=2=="
// loses all of "2==". A bare "code=5" in running text stays, while "refresh_token=" is filtered
// even there.
it.each([
  ['https://x.example/cb?code=abc&state=xyz#top', 'https://x.example/cb?code=[Filtered]&state=[Filtered]#top'],
  ['brisquel://login#code=abc&state=xyz', 'brisquel://login#code=[Filtered]&state=[Filtered]'],
  ['refresh_token=t1 and more code=5', 'refresh_token=[Filtered] and more code=5'],
  ['?a=1&Barcode=2==&statement=3', '?a=1&Barcode=[Filtered]&statement=[Filtered]'],
  ['to=https://x.example/?code=abc&b=c=d', 'to=https://x.example/?code=[Filtered]&b=c=d'],
  ['no account for <Jo.Do+1@mail.example.com>.', 'no account for <[Filtered]>.'],
  ['5 @ 3.50 in a@b', '5 @ 3.50 in a@b'],
])('scrubs %s', (text, scrubbed) => {
  expect(scrub(text)).toBe(scrubbed);
});

it('scrubs members by their name, and what lies too deep', () => {
  const report = {
    Data: 1,
    body: 'x',
    Authorization: ['a'],
    userEmail: null,
    state: 5,
    status: [{ code: 1, line: 2 }],
  };
  // Comparing the entries also shows what is gone: `Data` and `body` are dropped as a whole, not
  // masked. `status` is kept although it resembles `state`, and its list is scrubbed member by
  // member.
  expect(Object.entries(scrub(report) as object)).toEqual([
    ['Authorization', '[Filtered]'],
    ['userEmail', '[Filtered]'],
    ['state', '[Filtered]'],
    ['status', [{ code: '[Filtered]', line: 2 }]],
  ]);
  const ring: Record<string, unknown> = {};
  // An object that contains itself: without a limit on depth the scrubbing would not end, and
  // stringifying a cycle would throw.
  ring.ring = ring;
  expect(JSON.stringify(scrub(ring)).match(/ring/g)).toHaveLength(21);
});

it.each(['?code', '.', 'token ', '@a.', '-'])('takes no time for a long text of "%s"', (piece) => {
  // Processor time, in microseconds, so that a busy machine doesn't fail the test; the limit is
  // one second. A pattern that backtracks over the whole text would go far beyond it.
  const start = process.cpuUsage();
  scrub(piece.repeat(200_000));
  expect(process.cpuUsage(start).user).toBeLessThan(1_000_000);
});

it('reports nothing without an endpoint, and otherwise only what is scrubbed', () => {
  const desktop = createSimulatedDesktop();
  installPlatform(desktop);
  initializeCrashReporting();
  captureMainProcessTestError();
  // Null options show that the client was never started.
  expect([desktop.crashReports.options, desktop.crashReports.sent]).toEqual([null, []]);

  settings.CRASH_REPORTING_ENDPOINT = 'https://key@crash.example/1';
  initializeCrashReporting();
  desktop.crashReports.leaveBreadcrumb({ message: 'opened https://x.example?token=abc', data: { to: 'x' } });
  setCrashReportingUser('42');
  captureException(new Error('jo@mail.example.com'), { level: 'fatal', extra: { password: 'abc' } });
  // Without an id the user is cleared, as after signing out.
  setCrashReportingUser();
  captureMainProcessTestError();
  expect(desktop.crashReports.sent).toMatchObject([
    {
      release: 'brisquel-pc@1.3.1',
      environment: 'production',
      level: 'fatal',
      user: { id: '42' },
      extra: { password: '[Filtered]' },
      exception: { values: [{ value: '[Filtered]' }] },
      breadcrumbs: [{ message: 'opened https://x.example?token=[Filtered]' }],
    },
    { exception: { values: [{ type: 'Error' }] } },
  ]);
  // The match above would let an additional `user` pass.
  expect(desktop.crashReports.sent[1]).not.toHaveProperty('user');
});
