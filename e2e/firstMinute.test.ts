import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';

/** Says what the story's page says, and leaves it by its button. */
const STAND_IN = `
  const language = new URLSearchParams(location.search).get('lang');
  const tell = (type) => parent.postMessage(
    { source: 'bq-onboarding', type, ab: 'a', lang: language, dev: 'desk', step: 0, total: 5 }, '*');
  const skip = document.body.appendChild(document.createElement('button'));
  skip.textContent = language === 'zh' ? '跳过' : 'Skip';
  skip.onclick = () => tell('skip');
  tell('step');
  tell('ready');
`;

let journey: Journey;
beforeAll(async () => {
  journey = await startJourney({ system: 'win32', locale: 'zh-CN', hasAnalytics: true, hasStory: true });
  writeFileSync(join(journey.storyFolder, 'desktop.html'), '<!doctype html><body><script src="js/core.js"></script>');
  tellStory(STAND_IN);
});
afterAll(() => journey?.close());

/** Installs the program anew, for somebody who gets this story. */
function installAgain(variant = 'control'): Promise<void> {
  const experiments = [{ key: 'pc_onboarding_story_01', variant }];
  journey.server.control.addFault({ path: '/api/v1/app/experiments', body: { experiments } });
  return journey.startAfresh();
}

const tellStory = (script: string) => writeFileSync(join(journey.storyFolder, 'js', 'core.js'), script);
const progressFile = () => join(journey.userData, 'onboarding-story.json');

/** Found anew each time: a start brings another page. */
const window = () => journey.desktop.frameLocator('iframe[src*="index.html"]');
const application = () => window().getByRole('navigation').first();
const story = () => window().frameLocator('iframe[title="Brisquel 引导"]');
const pressInWindow = (name: string) => window().getByRole('button', { name, exact: true }).click();
const skipStory = () => story().getByRole('button', { name: '跳过' }).click();

test('a new installation tells its story once, also when nobody answers for the experiment', async () => {
  journey.server.control.addFault({ path: '/api/v1/app/experiments', delayMs: 600_000 });
  await journey.startAfresh();
  await skipStory();
  await application().waitFor();
  expect(readFileSync(progressFile(), 'utf8')).toBe('"completed"');

  await journey.restart();
  await application().waitFor();
  expect(await window().locator('iframe').count()).toBe(0);
});

test('a story whose end can’t be saved lets people in at the second try, and comes back at the next start', async () => {
  await installAgain();
  await story().getByRole('button').waitFor();
  // Nothing can take the place of a folder.
  rmSync(progressFile());
  mkdirSync(progressFile());
  await skipStory();
  await window().getByText('引导进度保存失败，请重试').waitFor();
  await pressInWindow('重试');
  await application().waitFor();

  rmSync(progressFile(), { recursive: true });
  writeFileSync(progressFile(), '"pending"');
  await (await journey.windowPage()).evaluate(() => location.reload());
  await application().waitFor();
  await journey.restart();
  await story().getByRole('button').waitFor();
});

test('a file that can’t be read leads to the application', async () => {
  writeFileSync(progressFile(), '{');
  await journey.restart();
  await application().waitFor();
  expect(readFileSync(progressFile(), 'utf8')).toBe('{');
});

test('a story that never gets ready is given up after ten seconds', async () => {
  tellStory('');
  await installAgain();
  await window().getByText('引导页加载失败').waitFor();
  await pressInWindow('跳过');
  await application().waitFor();
});
