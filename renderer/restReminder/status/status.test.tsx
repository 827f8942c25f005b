// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { ReminderCatalog } from '../../../shared/channels';
import { RouteActiveContext } from '../../app/contexts/RouteActiveContext';
import { cleanUp, render, renderHook } from '../../app/motion/testing/render';
import { speakInKeys } from '../../app/testing/desktop';
import { animationOf, connectReminder, settle } from '../testing/reminderBridge';
import { statusOf } from '../testing/statusOf';
import { CatalogProvider, useCatalog } from './CatalogProvider';
import { type AnimationChoices, useAnimationChoices } from './useAnimationChoices';
import { type FishChoice, useFishChoices } from './useFishChoices';
import { useFlyReminder } from './useFlyReminder';

beforeAll(speakInKeys);
afterEach(cleanUp);

test('what was pushed is newer than the answer to an earlier question', async () => {
  const { answers, push } = connectReminder();
  let answer = (_status: unknown) => {};
  answers['fly-reminder-status'] = new Promise((resolve) => {
    answer = resolve;
  });
  const { result, unmount } = renderHook(useFlyReminder);
  expect([result.current.ready, result.current.status.phase]).toEqual([false, 'stopped']);
  await push('fly-reminder-changed', statusOf({ phase: 'work' }));
  answer(statusOf({ phase: 'rest' }));
  await settle();
  expect([result.current.ready, result.current.status.phase]).toEqual([true, 'work']);
  unmount();
});

test('a status that cannot be read leaves the page locked, with a word about it', async () => {
  connectReminder().answers['fly-reminder-status'] = new Error('gone');
  const { result } = renderHook(useFlyReminder);
  await settle();
  expect(result.current).toMatchObject({ ready: false, error: '提醒状态加载失败，请重新进入提醒页面。' });
});

test.each([
  ["Error invoking remote method 'fly-reminder-command': Error: 提醒操作无效。", '提醒操作无效。'],
  ["Error invoking remote method 'fly-reminder-command': 提醒操作无效。", '提醒操作无效。'],
  ['', '提醒操作失败，请重试。'],
])('a refused command says why: %s', async (message, expected) => {
  const { answers } = connectReminder();
  answers['fly-reminder-command'] = new Error(message);
  const { result } = renderHook(useFlyReminder);
  await settle();
  let isDone: boolean | undefined;
  await act(async () => {
    isDone = await result.current.run('skip');
  });
  expect(isDone).toBe(false);
  expect(result.current).toMatchObject({ error: expected, busy: false });
});

test('commands keep the page busy until they are answered, saved settings do not', async () => {
  const { answers } = connectReminder();
  const { result } = renderHook(useFlyReminder);
  await settle();
  answers['fly-reminder-settings'] = undefined;
  answers['fly-reminder-command'] = undefined;
  await act(async () => void result.current.run('settings', result.current.status.settings));
  expect(result.current.busy).toBe(false);
  await act(async () => void result.current.run('start'));
  expect(result.current.busy).toBe(true);
});

interface Offers extends AnimationChoices {
  readonly catalog: ReminderCatalog | null;
  readonly fish: readonly FishChoice[];
}

function Reader({ read }: { readonly read: (offers: Offers) => void }) {
  read({ ...useAnimationChoices(), catalog: useCatalog(), fish: useFishChoices() });
  return null;
}

test('a page asks for the catalogue each time it comes to the front, and keeps what it had', async () => {
  const catalog: ReminderCatalog = { animations: [], fish: [] };
  const { invoke, heard, push } = connectReminder(catalog);
  const read = vi.fn<(offers: Offers) => void>();
  const seen = () => read.mock.lastCall?.[0].catalog;
  const page = (isActive: boolean) => (
    <RouteActiveContext value={isActive}>
      <CatalogProvider refresh>
        <Reader read={read} />
      </CatalogProvider>
    </RouteActiveContext>
  );
  const { rerender } = render(page(true));
  await settle();
  expect(seen()).toBe(catalog);
  rerender(page(false));
  expect(heard('fly-catalog-changed')).toBe(0);
  await push('fly-catalog-changed', null);
  expect(seen()).toBe(catalog);
  rerender(page(true));
  await settle();
  // Each time what is known comes first.
  expect(invoke.mock.calls).toEqual([false, true, false, true].map((refresh) => ['fly-catalog-read', refresh]));
});

async function readChoices(catalog: ReminderCatalog | null): Promise<Offers> {
  connectReminder(catalog);
  const read = vi.fn<(offers: Offers) => void>();
  render(
    <CatalogProvider>
      <Reader read={read} />
    </CatalogProvider>,
  );
  await settle();
  return read.mock.lastCall?.[0] as Offers;
}

test('animations and fish have the names that the catalogue gives them, or the application', async () => {
  const fish = { kind: 'fish', animationKey: 'fish', coverUrl: '', revision: 1, fileUrl: '', sha256: '' } as const;
  const { name, scenes, ...choices } = await readChoices({
    animations: [
      animationOf('fish'),
      animationOf('wall', { labels: { en: '' } }),
      animationOf('scene-tide', { labels: { en: 'High tide' } }),
      animationOf('scene-snow'),
    ],
    fish: [
      { ...fish, sourceId: 'fish-scat', name: 'a', labels: {}, params: { length: 1 } },
      { ...fish, sourceId: 'fish-koi', name: 'Koi', labels: {}, params: { length: 1 } },
      { ...fish, sourceId: 'fish-moony', name: 'b', labels: { en: 'Moony' }, params: { length: 1 } },
    ],
  });
  expect(scenes.map(({ key }) => key)).toEqual(['wall', 'scene-tide', 'scene-snow']);
  expect(['random', 'wall', 'scene-tide', 'scene-snow', 'blanket', 'scene-gone'].map(name)).toEqual([
    '随机',
    '砌墙',
    'High tide',
    "scene-snow's name",
    '拉被子',
    'scene-gone',
  ]);
  expect(choices.fish.map(({ label }) => label)).toEqual(['金钱鱼', 'Koi', 'Moony']);
});

test('without a catalogue the application offers its own, and with an empty one nothing', async () => {
  const own = await readChoices(null);
  expect([own.animations.length, own.scenes.length, own.fish.length]).toEqual([5, 4, 18]);
  const none = await readChoices({ animations: [], fish: [] });
  expect([none.animations.length, none.fish.length]).toEqual([0, 0]);
});
