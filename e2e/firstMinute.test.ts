/*
 * Takes an installation through its onboarding story: to the end, in another language, with
 * progress that can't be saved or read, and with a page that stays silent. All tests share one
 * journey and its folders. installAgain() begins with a new installation and a chosen variant,
 * while restart() goes on with the data that is there. Some tests put a story page of their own in
 * place of the real one, and the progress file shows what the program has remembered.
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { drawWorld } from './drawWorld';
import { untilLeft } from './untilLeft';

/** Stands in for the story where that doesn't matter: says what its page says, and leaves it by its button. */
const STAND_IN = `
  const tell = (type) => parent.postMessage(
    { source: 'bq-onboarding', type, ab: 'a', lang: 'en', dev: 'desk', step: 0, total: 5 }, '*');
  const skip = document.body.appendChild(document.createElement('button'));
  skip.textContent = 'Skip';
  skip.onclick = () => tell('skip');
  tell('step');
  tell('ready');
`;

let journey: Journey;
beforeAll(async () => {
  journey = await startJourney({
    system: 'win32',
    hasAnalytics: true,
    hasStory: true,
    // Ten minutes: the first start has to get along without the answer.
    prepare: ({ control }) => control.addFault({ path: '/api/v1/app/experiments', delayMs: 600_000 }),
  });
});
afterAll(() => journey?.close());

/** Installs the program anew, for somebody who gets this story. */
function installAgain(variant = 'control'): Promise<void> {
  const experiments = [{ key: 'pc_onboarding_story_01', variant }];
  // The answer has to lie ready at the server before the new installation asks for it.
  journey.server.control.addFault({ path: '/api/v1/app/experiments', body: { experiments } });
  return journey.startAfresh();
}

/**
 * The page has no content but this script, so an empty one gives a story that never says a word.
 */
function tellStory(script: string): void {
  writeFileSync(join(journey.storyFolder, 'desktop.html'), '<!doctype html><body><script src="js/core.js"></script>');
  writeFileSync(join(journey.storyFolder, 'js', 'core.js'), script);
}

const progressFile = () => join(journey.userData, 'onboarding-story.json');

/** Found anew each time: a start brings another page. */
const window = () => journey.desktop.frameLocator('iframe[src*="index.html"]');
const application = () => window().getByRole('navigation').first();
/**
 * The title is in the window's language, so after a change of language the same story is found
 * under another one.
 */
const story = (title = 'Brisquel onboarding') => window().frameLocator(`iframe[title="${title}"]`);
const pressInWindow = (name: string) => window().getByRole('button', { name, exact: true }).click();

test('a new installation tells its story once, also when nobody answers for the experiment', async () => {
  // Waiting for the label keeps Enter from being pressed before its page is there. The last page
  // is left by Enter too.
  for (const page of ['HELLO', 'ON THE MINUTE', 'DESKTOP', 'FULL SCREEN', 'BREAK']) {
    await story()
      .locator('.label', { hasText: `/ 05 · ${page}` })
      .waitFor();
    await journey.desktop.keyboard.press('Enter');
  }
  await application().waitFor();
  // The file holds a JSON string, so the quotes belong to it.
  expect(readFileSync(progressFile(), 'utf8')).toBe('"completed"');
  // The keyboard is the window's again, without a click.
  const main = await journey.windowPage();
  await drawWorld(main);
  await main.getByRole('button', { name: /^Put on desktop/ }).waitFor();

  await journey.restart();
  await application().waitFor();
  expect(await window().locator('iframe').count()).toBe(0);
});

test('the story begins anew in another language, and can be left early', async () => {
  await installAgain();
  await story().getByRole('button', { name: 'Skip' }).waitFor();
  await (await journey.windowPage()).evaluate(() => {
    localStorage.setItem('brisquel.language', 'zh-Hans');
    // A window gets no storage event for its own changes, so the page is sent one by hand.
    dispatchEvent(new StorageEvent('storage', { key: 'brisquel.language', storageArea: localStorage }));
  });
  await story('Brisquel 引导').getByRole('button', { name: '跳过' }).click();
  await application().waitFor();
  expect(readFileSync(progressFile(), 'utf8')).toBe('"completed"');
});

test('a story whose end can’t be saved lets people in at the second try, and comes back at the next start', async () => {
  tellStory(STAND_IN);
  await installAgain();
  await story().getByRole('button').waitFor();
  // Nothing can take the place of a folder.
  rmSync(progressFile());
  mkdirSync(progressFile());
  await story().getByRole('button').click();
  await window().getByText('Could not save your progress. Please retry.').waitFor();
  // The folder is still in the way, so this try can't save either, and yet the application opens.
  await pressInWindow('Retry');
  await application().waitFor();

  rmSync(progressFile(), { recursive: true });
  writeFileSync(progressFile(), '"pending"');
  const page = await journey.windowPage();
  const isLeft = untilLeft(journey, page);
  // The timer lets evaluate() return first; a reload inside it would take away the page that has
  // to answer.
  await page.evaluate(() => void setTimeout(() => location.reload()));
  await isLeft;
  // The file says "pending", but a mere reload stays in the application. It takes the restart
  // below to bring the story back.
  await application().waitFor();
  await journey.restart();
  await story().getByRole('button').waitFor();
});

test('a file that can’t be read leads to the application', async () => {
  writeFileSync(progressFile(), '{');
  await journey.restart();
  await application().waitFor();
  // What couldn't be read is left as it was, not written over.
  expect(readFileSync(progressFile(), 'utf8')).toBe('{');
});

test('a story that never gets ready is given up after ten seconds', async () => {
  tellStory('');
  await installAgain();
  await window().getByText('The story could not load.').waitFor();
  // This button is the window's own, as the empty story has none.
  await pressInWindow('Skip');
  await application().waitFor();
});
