import { afterEach, expect, it } from 'vitest';
import type { PowerEvents } from '../../platform/platform';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { watchFlyAbsence } from './watchFlyAbsence';

let desktop: TestDesktop;
afterEach(() => desktop.remove());

it.each<[string, readonly (keyof PowerEvents)[], readonly string[]]>([
  ['a locked machine that sleeps', ['lock', 'suspend', 'resume', 'unlock'], ['away', 'back']],
  ['a machine that wakes up locked', ['lock', 'suspend', 'resume'], ['away']],
  ['a return from nowhere', ['unlock', 'resume', 'user-active'], []],
  ['another user, twice told', ['user-inactive', 'user-inactive', 'user-active'], ['away', 'back']],
])('%s', (_case, events, told) => {
  desktop = createTestDesktop();
  const heard: string[] = [];
  const stop = watchFlyAbsence(
    () => heard.push('away'),
    () => heard.push('back'),
  );
  for (const event of events) desktop.power.signal(event);
  expect(heard).toEqual(told);
  stop();
  desktop.power.signal('suspend');
  expect(heard).toEqual(told);
});
