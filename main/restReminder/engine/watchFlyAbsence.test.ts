import { afterEach, expect, it, vi } from 'vitest';
import type { PowerEvents } from '../../platform/platform';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { watchFlyAbsence } from './watchFlyAbsence';

let desktop: TestDesktop;
afterEach(() => {
  vi.useRealTimers();
  desktop.remove();
});

function watch(longestStillMs: () => number | null = () => null) {
  desktop = createTestDesktop();
  const heard: string[] = [];
  const { touch, stop } = watchFlyAbsence({
    onAway: (agoMs) => heard.push(agoMs ? `away for ${agoMs / 1000}` : 'away'),
    onBack: () => heard.push('back'),
    longestStillMs,
  });
  return { heard, touch, stop };
}

it.each<[string, readonly (keyof PowerEvents)[], readonly string[]]>([
  ['a locked machine that sleeps', ['lock', 'suspend', 'resume', 'unlock'], ['away', 'back']],
  ['a machine that wakes up locked', ['lock', 'suspend', 'resume'], ['away']],
  ['a return from nowhere', ['unlock', 'resume', 'user-active'], []],
  ['another user, twice told', ['user-inactive', 'user-inactive', 'user-active'], ['away', 'back']],
])('%s', (_case, events, told) => {
  const { heard, stop } = watch();
  for (const event of events) desktop.power.signal(event);
  expect(heard).toEqual(told);
  stop();
  desktop.power.signal('suspend');
  expect(heard).toEqual(told);
});

it('an untouched machine has no user, until somebody touches it or unlocks it', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  let limit: number | null = 300_000;
  const { heard, touch, stop } = watch(() => limit);
  const ask = vi.spyOn(desktop.power, 'idleSeconds');
  const pass = (idleSeconds: number) => {
    desktop.power.setIdleSeconds(idleSeconds);
    vi.advanceTimersByTime(30_000);
  };
  pass(299);
  pass(310);
  // Whoever is away isn't asked how long the machine may lie still.
  limit = null;
  pass(340);
  expect(heard.splice(0)).toEqual(['away for 310']);
  pass(2);
  expect([heard.splice(0), ask.mock.calls.length]).toEqual([['back'], 4]);
  pass(900);
  expect([heard, ask.mock.calls.length]).toEqual([[], 4]);

  limit = 300_000;
  pass(900);
  desktop.power.signal('lock');
  pass(2);
  touch();
  expect(heard.splice(0)).toEqual(['away for 900']);
  desktop.power.signal('unlock');
  pass(900);
  touch();
  expect(heard).toEqual(['back', 'away for 900', 'back']);
  stop();
  expect(vi.getTimerCount()).toBe(0);
});
