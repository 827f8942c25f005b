import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';

const world = { id: 101, title: 'Night Rain', clockId: 501, media: { posterUrl: 'http://127.0.0.1:9/poster.webp' } };
const group = { id: 3, key: 'rain', name: 'Rain', tagline: 'It pours.', total: 1, worlds: [world] };

/** What the home and the reveal read; a path comes after those below it. */
const ANSWERS = {
  '/api/v1/today/stage-picks': { floatCount: 6, floatCandidates: [world], wall: [world] },
  '/api/v1/today/twist-pool': [{ world, weight: 1 }],
  '/api/v1/today': {
    chapters: [group],
    shelves: [group],
    picks: [world],
    top5: [world],
    newThisWeek: [world],
    carousel: [{ group, dim: 'scene' }],
    mood: group,
    market: 'na',
  },
  '/api/v1/emoji-packs': { data: [world], total: 1, hasNextPage: false },
};

const HOME_READS = Object.keys(ANSWERS).filter((path) => path.includes('/today'));

/** The value with every part of it changed, the innermost first. */
function rewrite(value: unknown, change: (part: unknown) => unknown): unknown {
  if (Array.isArray(value)) return change(value.map((item) => rewrite(item, change)));
  if (typeof value !== 'object' || value === null) return change(value);
  const members = Object.entries(value).map(([name, member]) => [name, rewrite(member, change)]);
  return change(Object.fromEntries(members));
}

const inList = (change: (items: unknown[]) => unknown) => (answer: unknown) =>
  rewrite(answer, (part) => (Array.isArray(part) ? change(part) : part));

const lastMembersGone = (part: unknown) =>
  typeof part === 'object' && part !== null && !Array.isArray(part)
    ? Object.fromEntries(Object.entries(part).slice(0, 2))
    : part;

const enveloped = (data: unknown) => ({ code: 200, message: 'success', data });

/** A text is the whole body, anything else its `data`. */
const SPOILT: Readonly<Record<string, (answer: unknown) => unknown>> = {
  'a page of HTML': () => '<!doctype html><title>Sign in to this network</title>',
  nothing: () => '',
  'JSON that was cut': (answer) => JSON.stringify(enveloped(answer)).slice(0, 90),
  null: () => null,
  'a number': () => 7,
  'an empty record': () => ({}),
  'another record': () => ({ error: 'maintenance' }),
  'lists with a null': inList((items) => [null, ...items]),
  'lists of nulls': inList((items) => items.map(() => null)),
  'records in place of lists': inList((items) => ({ ...items })),
  'records without most of their members': (answer) => rewrite(answer, lastMembersGone),
  'records in place of texts': (answer) => rewrite(answer, (part) => (typeof part === 'string' ? { part } : part)),
  'texts in place of numbers': (answer) => rewrite(answer, (part) => (typeof part === 'number' ? `n${part}` : part)),
};

let journey: Journey;
let page: Frame;

beforeAll(async () => {
  journey = await startJourney();
  await journey.control('setAppearance', { reducedMotion: true });
  page = await journey.windowPage();
  await page.locator('.bq-feed-screen h2').first().waitFor();
});
beforeEach(() => journey.server.control.reset());
afterAll(() => journey?.close());

function spoilAll(spoil: (answer: unknown) => unknown): void {
  for (const [path, answer] of Object.entries(ANSWERS)) {
    const body = spoil(answer);
    journey.server.control.addFault({ path, times: 1000, body: typeof body === 'string' ? body : enveloped(body) });
  }
}

/** In another country there is other content: the window reads everything anew. */
async function moveTo(country: string): Promise<void> {
  await page.evaluate((language) => {
    Object.defineProperty(navigator, 'languages', { value: [language], configurable: true });
    dispatchEvent(new Event('languagechange'));
  }, `en-${country}`);
  const { requests } = journey.server.control;
  const isAnswered = (path: string) => requests().some((request) => request.path === path && request.status > 0);
  await expect.poll(() => HOME_READS.every(isAnswered)).toBe(true);
}

const show = (route: string) =>
  page.evaluate((hash) => {
    location.hash = hash;
  }, route);

/** What a boundary caught. The stage's rail may miss the day's feed too, but only together with the page below. */
const CAUGHT = '.bq-fault, .bq-today:not(:has(.bq-feed-screen .bq-status)) .bq-st-rail .bq-status';

/** What the page in front says, once nothing loads any more. */
async function settledText(): Promise<string> {
  await page.waitForFunction(() => {
    const shown = document.querySelector('.bq-route-layer:not([inert])');
    return shown?.textContent && !shown.querySelector('.bq-loading-crown');
  });
  // No boundary had to catch anything either.
  expect(await page.locator(CAUGHT).count()).toBe(0);
  return (await page.locator('.bq-route-layer:not([inert])').innerText()).toLowerCase();
}

const CASES = Object.entries(SPOILT).map(([form, spoil], index) => {
  return { form, spoil, country: `A${String.fromCharCode(65 + index)}` };
});

test.each(CASES)(
  'there is something to see, and a way on, when the server answers with $form',
  async ({ spoil, country }) => {
    spoilAll(spoil);
    await moveTo(country);
    const home = await settledText();
    expect(home).toMatch(/retry|one desk|on desks now|give it a twist/);

    await page.locator('.bq-st-key').first().click();
    await page
      .getByText(/Couldn.t twist|Twist again/)
      .first()
      .waitFor();
    await show('#/reveal/102');
    expect(await settledText()).toMatch(/back to the stage/);
    await show('#/');
  },
);

test('one retry fills the whole home', async () => {
  spoilAll(() => null);
  await moveTo('BA');
  await settledText();
  journey.server.control.reset();
  await page.getByRole('button', { name: 'Retry' }).first().click();
  await page.locator('[data-float] img').first().waitFor();
  await page.locator('.bq-st-rail').waitFor();
  expect(await settledText()).toContain('one desk');
});
