/*
 * Tries the experiments from a page's point of view: each test starts the program on a simulated
 * desk, asks through the message channel, and looks at the answers, the stored file, the requests
 * and the recorded events. Starting a second desk with the folders of the first plays a restart of
 * the same installation. Time moves by `pass`, so the waiting periods are checked to the
 * millisecond.
 */
import { lstatSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, expect, it } from 'vitest';
import type { ScriptedResponse } from '../platform/simulated/model/network';
import { type AnalyticsDesk, type AnalyticsDeskOptions, startAnalyticsDesk } from './testing/analyticsDesk';

const HOME = 'pc_main_ui_01';
const STORY = 'pc_onboarding_story_01';
const FILE = 'analytics-experiments.json';

const desks: AnalyticsDesk[] = [];
afterEach(() => {
  // `splice(0)` empties the list as it hands the desks over, so none is removed again after the
  // next test.
  for (const desk of desks.splice(0)) desk.remove();
});

/**
 * Tests start their desks through this, since only desks in the list are removed afterwards.
 */
async function start(options: AnalyticsDeskOptions): Promise<AnalyticsDesk> {
  const desk = await startAnalyticsDesk(options);
  desks.push(desk);
  return desk;
}

const gives = (home: string, story: string) => () => ({
  body: JSON.stringify({
    data: {
      experiments: [
        { key: HOME, variant: home },
        { key: STORY, variant: story },
      ],
    },
  }),
});

/**
 * Left out, `hasManualTheme` is undefined, which excludes from the home experiment but doesn't
 * matter to the story.
 */
const decide = (desk: AnalyticsDesk, key: string, hasManualTheme?: unknown) =>
  desk.pageOf(desk.main).invoke('analytics-experiment', 'decide', { key, hasManualTheme });
const stored = ({ folders }: AnalyticsDesk) => JSON.parse(readFileSync(join(folders.userData, FILE), 'utf8'));

it('gives a new installation its variants, once and for all', async () => {
  const first = await start({ variants: gives('b', 'c') });
  // Both questions are put before either is answered. The second says that the user has chosen a
  // home, and still gets the variant decided for the first.
  const [home, sameHome] = [decide(first, HOME, false), decide(first, HOME, true)];
  expect(await home).toEqual({ status: 'enrolled', variant: 'b' });
  expect(await sameHome).toEqual({ status: 'enrolled', variant: 'b' });
  expect(await decide(first, STORY)).toEqual({ status: 'enrolled', variant: 'c' });
  expect(stored(first)).toMatchObject({
    [HOME]: { status: 'enrolled', variant: 'b', lastResponse: 'variant=b' },
    [STORY]: { status: 'enrolled', variant: 'c', storyVersion: 1 },
  });
  const [request] = first.network.requests;
  expect([...new URL(request?.address ?? '').searchParams.keys()]).toEqual([
    'distinct_id',
    'platform',
    'app_version',
    'locale',
  ]);
  expect(request?.headers).toMatchObject({ 'x-custom-lang': 'en', 'x-signature': expect.any(String) });

  // The server would now give 'c' for the home, but the stored 'b' holds and no request is made.
  const second = await start({ folders: first.folders, variants: gives('c', 'c') });
  expect(await decide(second, HOME, true)).toEqual({ status: 'enrolled', variant: 'b' });
  expect(second.requests('/experiments')).toBe(0);
  const [started] = await second.events();
  expect(started?.properties).toMatchObject({ [`$feature/${HOME}`]: 'b', [`$feature/${STORY}`]: 'c' });
});

it('leaves alone who has chosen a home, and who has known the program longer', async () => {
  const first = await start({ variants: gives('b', 'c') });
  expect(await decide(first, HOME, true)).toEqual({ status: 'excluded' });
  expect(await decide(first, STORY)).toEqual({ status: 'enrolled', variant: 'c' });

  // The folders are no longer new and the file knows no experiment, so the installation counts as
  // an older one and the server isn't asked.
  writeFileSync(join(first.folders.userData, FILE), '{}');
  const second = await start({ folders: first.folders, variants: gives('b', 'c') });
  expect(await decide(second, HOME, false)).toEqual({ status: 'excluded' });
  expect(second.requests('/experiments')).toBe(0);
});

it('loses no state with a file that can not be read for a while', async () => {
  const first = await start({ variants: gives('b', 'c') });
  const file = join(first.folders.userData, FILE);
  await decide(first, HOME, false);
  // The states live on in memory: saving the story writes the whole file again, with the home in
  // it.
  rmSync(file);
  await decide(first, STORY);
  expect(stored(first)).toMatchObject({ [HOME]: { variant: 'b' }, [STORY]: { variant: 'c' } });

  // A link to itself is there, and nobody can read it.
  rmSync(file);
  symlinkSync(file, file);
  const second = await start({ folders: first.folders });
  expect(await decide(second, HOME, false)).toEqual({ status: 'excluded' });
  // `lstatSync` looks at the link itself; that it is still a link shows that no save has replaced
  // it.
  expect(lstatSync(file).isSymbolicLink()).toBe(true);
});

it('waits for the server until a second after the start, and no longer', async () => {
  let answer = (_response: ScriptedResponse) => {};
  // Keeps the request open until the test calls `answer`.
  const desk = await start({ variants: () => new Promise((resolve) => (answer = resolve)) });
  await desk.pass(500);
  let home: unknown;
  void decide(desk, HOME, false).then((decision) => (home = decision));
  // 500 and 499 make 999 ms, when the decision is still open; one more ends the waiting with
  // 'excluded'.
  await desk.pass(499);
  expect(home).toBeUndefined();
  await desk.pass(1);
  expect(home).toEqual({ status: 'excluded' });

  answer(gives('b', 'c')());
  await desk.pass(200);
  // The late variant is noted as the last response but doesn't change the decision already made.
  // The story, not asked for until now, still gets its own.
  expect(stored(desk)[HOME]).toMatchObject({ status: 'excluded', lastResponse: 'variant=b' });
  expect(await decide(desk, STORY)).toEqual({ status: 'enrolled', variant: 'c' });
});

it.each<[string, AnalyticsDeskOptions['variants'], string]>([
  ['refuses', () => ({ status: 503 }), 'http 503'],
  ['sends no JSON', () => ({ body: '<html>' }), 'error'],
  ['is out of reach', undefined, 'error'],
  ['gives a home that nobody knows', gives('d', 'c'), 'empty'],
  ['never answers', () => new Promise(() => {}), 'error'],
])('keeps the usual home when the server %s', async (_what, variants, lastResponse) => {
  const desk = await start({ variants });
  const decision = decide(desk, HOME, false);
  // The decision falls after one second, but the silent server is given up only after the
  // request's 5000 ms, and then 'error' is stored.
  await desk.pass(5000);
  expect(await decision).toEqual({ status: 'excluded' });
  expect(stored(desk)[HOME]).toMatchObject({ status: 'excluded', lastResponse });
});

it.each([
  [{ status: 'enrolled', variant: 'b' }, { status: 'enrolled', variant: 'b' }, { status: 'excluded' }],
  [{ status: 'enrolled', variant: 'd', storyVersion: 1 }, { status: 'excluded' }, { status: 'excluded' }],
  [{ status: 'enrolled', variant: 'c', storyVersion: 1 }, undefined, { status: 'enrolled', variant: 'c' }],
  ['enrolled', { status: 'excluded' }, { status: 'excluded' }],
])('reads the stored %o as home %o and story %o', async (record, home, story) => {
  const { folders } = await start({});
  writeFileSync(join(folders.userData, FILE), JSON.stringify({ [HOME]: record, [STORY]: record }));
  const desk = await start({ folders });
  if (home) expect(await decide(desk, HOME, false)).toEqual(home);
  expect(await decide(desk, STORY)).toEqual(story);
});

it('tells once a session that the user sees their variant', async () => {
  const desk = await start({ variants: gives('b', 'c') });
  const see = (key: string, variant: string, window = desk.main) =>
    desk.pageOf(window).invoke('analytics-experiment', 'exposure', { key, variant });
  await decide(desk, HOME, false);
  // Takes away the events of the start, so that the next call shows only what follows.
  await desk.events();
  // None of these three may count: a window other than the main one, a variant that the user
  // wasn't given, and a story not yet decided.
  await see(HOME, 'b', desk.account);
  await see(HOME, 'control');
  await see(STORY, 'c');
  expect(await desk.events()).toEqual([]);
  await see(HOME, 'b');
  await see(HOME, 'b');
  expect(await desk.events()).toMatchObject([
    { event: '$feature_flag_called', properties: { $feature_flag: HOME, $feature_flag_response: 'b' } },
  ]);
  // Somebody must be signed in, or the reset would do nothing. It begins a new session, in which
  // the same variant is told once more.
  desk.pageOf(desk.main).sendMessage('analytics-identify', 7);
  desk.analytics.resetAnalyticsUser();
  await see(HOME, 'b');
  expect((await desk.events()).at(-1)?.event).toBe('$feature_flag_called');
});

it('answers strangers and strange questions as if there were no experiment', async () => {
  const desk = await start({ variants: gives('b', 'c') });
  const ask = (window: typeof desk.main, ...question: unknown[]) =>
    desk.pageOf(window).invoke('analytics-experiment', ...question);
  expect(await ask(desk.account, 'decide', { hasManualTheme: false })).toEqual({ status: 'excluded' });
  expect(await decide(desk, HOME, 'no')).toEqual({ status: 'excluded' });
  // A name that plain objects inherit, so a lookup that minds only its presence would take it for
  // an experiment.
  expect(await decide(desk, 'constructor')).toEqual({ status: 'excluded' });
  expect(await ask(desk.main, 'list')).toBeNull();
  // Names no key and so asks about the home. That it gets 'b' shows that the refused questions
  // before it have settled nothing.
  expect(await ask(desk.main, 'decide', { hasManualTheme: false })).toEqual({ status: 'enrolled', variant: 'b' });
});
