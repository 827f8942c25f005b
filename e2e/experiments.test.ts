import { afterAll, beforeAll, expect, test } from 'vitest';
import type { ContentServer } from '../content-server/server';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';
import { untilInStep } from './untilInStep';

const HOME = 'pc_main_ui_01';

/** The next installation gets this home. */
const giveHome = (variant: string) => (server: ContentServer) =>
  server.control.addFault({ path: '/api/v1/app/experiments', body: { experiments: [{ key: HOME, variant }] } });

let journey: Journey;
beforeAll(async () => {
  journey = await startJourney({ system: 'win32', hasAnalytics: true, prepare: giveHome('b') });
});
afterAll(() => journey?.close());

interface UsageEvent {
  readonly event: string;
  readonly distinct_id: string;
  readonly properties: Readonly<Record<string, unknown>>;
}

/** What the analytics service has learnt. */
const told = (name: string) =>
  journey.server.control
    .deliveries()
    .flatMap(({ body }) => (body as { readonly batch: readonly UsageEvent[] }).batch)
    .filter(({ event }) => event === name);

test('an experiment gives one installation another home, and leaves the next its own', async () => {
  // Found anew each time: a page that gets another home starts again.
  const page = journey.desktop.frameLocator('iframe[src*="index.html"]');
  const discover = page.getByRole('navigation').getByText('Discover');
  const crown = page.locator('.bq-st-crown');
  await discover.waitFor();
  expect(await crown.count()).toBe(0);

  giveHome('control')(journey.server);
  await journey.startAfresh();
  await crown.waitFor();
  expect(await discover.count()).toBe(0);

  const homes = told('$feature_flag_called').map(({ properties }) => properties.$feature_flag_response);
  // On a busy machine, the second installation has told of its own by now.
  expect(homes.filter((home) => home !== 'control')).toEqual(['b']);
});

test('who has signed in is known before more is told of them, and all of it before the program ends', async () => {
  await signIn(journey);
  // It bears the user's initial as soon as they are known.
  const page = await journey.windowPage();
  await page.getByRole('button', { name: 'Account & settings' }).getByText('A', { exact: true }).waitFor();
  await untilInStep(page);
  await journey.control('quit');
  await journey.ended;
  expect(told('$identify')).toMatchObject([{ distinct_id: '7' }]);
  expect(told('$set').map(({ properties }) => properties.$set)).toEqual(
    expect.arrayContaining([{ ui_theme: 'control' }, { app_language: 'en' }]),
  );
});
