import { expect, it } from 'vitest';
import { allFish, defaultFlySettings, isFishId, parseFlySettings } from './flySettings';
import { isRestScene } from './restScenes';

const least = { workMinutes: 45, restMinutes: 8, style: 'fish-bannerfish' };

it('takes the usual for what is missing, and drops what is no setting', () => {
  expect(parseFlySettings({ ...least, more: 1 })).toEqual(defaultFlySettings);
  expect(Object.keys(allFish())).toHaveLength(18);
});

it.each<[object, string]>([
  [{ workMinutes: 0, restMinutes: 0 }, '工作时间请输入 1–240 分钟的整数。'],
  [{ workMinutes: 241 }, '工作时间请输入 1–240 分钟的整数。'],
  [{ workMinutes: 45.5 }, '工作时间请输入 1–240 分钟的整数。'],
  [{ workMinutes: '45' }, '工作时间请输入 1–240 分钟的整数。'],
  [{ restMinutes: 61, style: '' }, '休息时间请输入 1–60 分钟的整数。'],
  [{ style: 'fish-unknown', scalePercent: 0 }, '请选择有效的提醒样式。'],
  [{ scalePercent: 19, mode: '' }, '尺寸请输入 20%–200% 的整数。'],
  [{ scalePercent: null }, '尺寸请输入 20%–200% 的整数。'],
  [{ mode: 'bird', digSeconds: 0 }, '请选择有效的提醒模式。'],
  [{ digSeconds: 4, restScene: '' }, '覆盖时长请输入 5–60 秒的整数。'],
  [{ restScene: 'sea', fish: { 'fish-scat': 9 } }, '请选择有效的休息动画。'],
  [{ fish: { 'fish-scat': 6 } }, '每种小鱼的数量请输入 1–5 的整数。'],
])('%o break a rule: %s', (wrong, message) => {
  expect(() => parseFlySettings({ ...least, ...wrong })).toThrow(new Error(message));
});

it.each([null, 'fish', undefined])('%s are no settings', (value) => {
  expect(() => parseFlySettings(value)).toThrow('提醒配置无效。');
});

it.each<[unknown, Record<string, number>]>([
  [{ 'fish-scat': 3, 'no fish': 9 }, { 'fish-scat': 3 }],
  [{ 'from-the-server': 5 }, { 'from-the-server': 5 }],
  [{}, allFish()],
  [[2], allFish()],
  [null, allFish()],
])('of the fish %o swim %o', (fish, swimming) => {
  expect(parseFlySettings({ ...least, fish }).fish).toEqual(swimming);
});

it.each(['classic', 'ladybug-ruby', 'ant-turtle'])('what was %s once is a fish now', (style) => {
  expect(parseFlySettings({ ...least, style }).style).toBe('fish-bannerfish');
});

it.each<[unknown, boolean]>([
  ['wall', true],
  ['scene-tide-2', true],
  [`scene-${'x'.repeat(54)}`, true],
  [`scene-${'x'.repeat(55)}`, false],
  ['scene-Tide', false],
  ['scene-', false],
  ['toString', false],
  [['wall'], false],
])('%s as a scene: %s', (key, isOne) => expect(isRestScene(key)).toBe(isOne));

it.each<[unknown, boolean]>([
  ['Fish-2', true],
  ['f'.repeat(120), true],
  ['f'.repeat(121), false],
  ['2-fish', false],
  ['../fish', false],
  ['fish\n', false],
])('%s as a fish: %s', (id, isOne) => expect(isFishId(id)).toBe(isOne));
