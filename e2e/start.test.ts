import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';

let journey: Journey;

beforeAll(async () => {
  journey = await startJourney({ system: 'win32' });
});
afterAll(() => journey?.close());

test('opens, talks to the content server, and quits with its last window', async () => {
  const { control, server } = journey;
  const main = await journey.windowPage();
  await main.getByRole('navigation').waitFor();

  const openWindows = async () => (await control('state')).windows;
  await expect
    .poll(openWindows)
    .toMatchObject([{ isVisible: true, isFocused: true, bounds: { width: 1300, height: 800 } }]);

  await signIn(journey);
  const whoAmI = () =>
    server.control.requests().find(({ method, path }) => method === 'GET' && path.endsWith('/auth/me'));
  await expect.poll(whoAmI).toMatchObject({ signature: 'valid', status: 200 });

  const [first] = await openWindows();
  const address = `${first?.page.split('#')[0]}#/trial`;
  const second = await control('openWindow', { width: 400, height: 400, x: 40, y: 60 }, address);
  await journey.windowPage('/trial');

  await control('closeWindow', second);
  await expect.poll(openWindows).toHaveLength(1);
  await control('closeWindow', first?.id ?? 0);
  expect(await journey.ended).toBe(0);
});
