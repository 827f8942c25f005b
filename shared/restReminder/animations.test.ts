import { expect, it } from 'vitest';
import type { FlySettings, ReminderCatalog } from '../channels';
import { availableSettings, bundledAnimations, needsPlugin } from './animations';
import { allFish, defaultFlySettings } from './flySettings';

const settings: FlySettings = {
  ...defaultFlySettings,
  restScene: 'scene-tide',
  fish: { 'sea-horse': 2, 'fish-scat': 3 },
};

const animation = (key: string) => ({
  ...(bundledAnimations[0] ?? expect.fail()),
  key,
  type: key === 'fish' ? ('fish' as const) : ('scene' as const),
});

const catalog = (keys: readonly string[], fishIds: readonly string[] = []): ReminderCatalog => ({
  animations: keys.map(animation),
  fish: fishIds.map((sourceId) => ({
    ...animation('fish'),
    sourceId,
    kind: 'fish',
    animationKey: 'fish',
    fileUrl: '',
    sha256: '',
    params: { length: 1 },
  })),
});

it.each<[string, ReminderCatalog | null, Partial<FlySettings>, Partial<FlySettings>]>([
  ['nothing is known', null, {}, { restScene: 'random', fish: { 'fish-scat': 3 } }],
  [
    'all is offered',
    catalog(['fish', 'scene-tide'], ['fish-scat', 'cod', 'sea-horse']),
    {},
    { fish: { 'fish-scat': 3, 'sea-horse': 2 } },
  ],
  ['other fish are', catalog(['fish', 'scene-tide'], ['cod']), {}, { fish: allFish() }],
  ['only scenes are', catalog(['scene-tide']), {}, { mode: 'miner', fish: allFish() }],
  [
    'only fish are',
    catalog(['fish'], ['sea-horse']),
    { mode: 'miner' },
    { restScene: 'random', fish: { 'sea-horse': 2 } },
  ],
  ['nothing is', catalog([]), { mode: 'miner' }, { mode: 'miner', restScene: 'random', fish: allFish() }],
])('when %s, the rest of the choice stays', (_offer, offered, choice, change) => {
  expect(availableSettings({ ...settings, ...choice }, offered)).toEqual({ ...settings, ...change });
});

it('keeps the fish in the order of the offer', () => {
  const { fish } = availableSettings(settings, catalog(['fish'], ['fish-scat', 'sea-horse']));
  expect(Object.keys(fish)).toEqual(['fish-scat', 'sea-horse']);
});

it.each([
  ['wall', 1, false],
  ['wall', 2, true],
  ['scene-tide', 1, true],
  ['toString', 1, true],
  ['fish', 9, false],
])('%s at revision %i needs a frame: %s', (key, revision, isNeeded) => {
  expect(needsPlugin({ ...animation(key), revision })).toBe(isNeeded);
});
