/*
 * Runs the analytics on a simulated machine whose clock, idle time and power signals the tests
 * move by hand. It checks when a day counts as active, and how the time of a clock window is
 * measured across sleep.
 */
import { afterEach, expect, it } from 'vitest';
import { type AnalyticsDesk, startAnalyticsDesk } from './testing/analyticsDesk';

const MINUTE = 60_000;

let desk: AnalyticsDesk;
afterEach(() => desk.remove());

const told = async (event: string, ...names: readonly string[]) =>
  (await desk.events()).filter((each) => each.event === event).map(({ properties }) => names.map((n) => properties[n]));

it('tells once a day that somebody is there', async () => {
  desk = await startAnalyticsDesk({});
  // At noon, the minutes that pass later can't slip over midnight into another day.
  desk.clock.set(new Date().setHours(12, 0, 0, 0));
  desk.power.signal('resume');
  expect(await told('pc_app_active', 'trigger')).toEqual([['launch']]);

  // A new day alone is not enough: 900 idle seconds count as away, 899 as present. The unlock
  // afterwards adds nothing, as the timer has told of this day.
  desk.clock.set(desk.clock.now() + 24 * 60 * MINUTE);
  desk.power.setIdleSeconds(900);
  desk.power.signal('resume');
  await desk.pass(10 * MINUTE);
  expect(await told('pc_app_active', 'trigger')).toEqual([]);
  desk.power.setIdleSeconds(899);
  await desk.pass(10 * MINUTE);
  desk.power.signal('unlock');
  expect(await told('pc_app_active', 'trigger')).toEqual([['timer']]);

  // Where nobody knows whether the machine is touched.
  desk.clock.set(desk.clock.now() + 24 * 60 * MINUTE);
  desk.power.setIdleSeconds(null);
  await desk.pass(10 * MINUTE);
  desk.power.signal('unlock');
  expect(await told('pc_app_active', 'trigger')).toEqual([['unlock']]);
});

it('counts how long a clock was on the desktop of a machine that was awake', async () => {
  desk = await startAnalyticsDesk({});
  const [first, second] = [1, 2].map(() => desk.windows.create({ width: 200, height: 200 }));
  if (!first || !second) throw new Error('No windows');
  const { trackClockWindowOpened } = desk.clockUsage;
  trackClockWindowOpened(first, 12);
  trackClockWindowOpened(first, 12);
  trackClockWindowOpened(second, 12);
  expect(await told('pc_product_opened', 'product_id', 'open_count')).toEqual([
    [12, 1],
    [12, 2],
  ]);
  // The twenty minutes asleep don't count, nor does the minute before the second window closes.
  // Both windows thus end at 600 seconds, and `open_count` gives the windows left: 1, then 0.
  desk.power.signal('suspend');
  await desk.pass(20 * MINUTE);
  desk.power.signal('resume');
  await desk.pass(10 * MINUTE - 10_000);
  first.close();
  desk.power.signal('suspend');
  await desk.pass(MINUTE);
  second.close();
  expect(await told('pc_clock_closed', 'duration_sec', 'open_count', 'reason')).toEqual([
    [600, 1, 'closed'],
    [600, 0, 'closed'],
  ]);
});
