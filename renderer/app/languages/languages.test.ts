import { describe, expect, test } from 'vitest';
import { CONTENT_LOCALES } from '../../../shared/locales';
import { findTextFaults } from '../../../shared/textFaults';
import { accountWindowResources } from './accountWindowResources';
import { apiErrorResources } from './apiErrorResources';
import { bedsideResources } from './bedsideResources';
import { clockControlResources } from './clockControlResources';
import { deskClockResources } from './deskClockResources';
import { libraryResources } from './libraryResources';
import { mainUiResources } from './mainUiResources';
import { navigationResources } from './navigationResources';
import { placeOnDesktopResources } from './placeOnDesktopResources';
import { r4ProResources } from './r4ProResources';
import { r4RevealResources } from './r4RevealResources';
import { r4StageResources } from './r4StageResources';
import { restReminderResources } from './restReminderResources';
import { signinErrorResources } from './signinErrorResources';
import { signinResources } from './signinResources';
import { updateResources } from './updateResources';
import { wallpaperControlResources } from './wallpaperControlResources';
import { wallpaperResources } from './wallpaperResources';

test.each(
  Object.entries({
    accountWindowResources,
    apiErrorResources,
    bedsideResources,
    clockControlResources,
    deskClockResources,
    libraryResources,
    mainUiResources,
    navigationResources,
    placeOnDesktopResources,
    r4ProResources,
    r4RevealResources,
    r4StageResources,
    restReminderResources,
    signinErrorResources,
    signinResources,
    updateResources,
    wallpaperControlResources,
    wallpaperResources,
  }),
)('%s is whole in every language', (_name, tables) => {
  expect(findTextFaults(tables)).toEqual([]);
});

describe('the stage title', () => {
  test('stands on three lines, on two where the words are short', () => {
    const onTwoLines = CONTENT_LOCALES.filter((locale) => !r4StageResources[locale].小世界.includes('\n'));
    expect(onTwoLines).toEqual(['zh-Hans', 'zh-Hant', 'th']);
  });
});

test('one twist has a text of its own where the language counts one apart', () => {
  const withSingular = CONTENT_LOCALES.filter((locale) => r4StageResources[locale]['今天已拧 {{count}} 次_one']);
  expect(withSingular).toEqual(['en', 'de', 'es', 'fr', 'pt-BR', 'it']);
});

test('a hint that names a button names it as the button does', () => {
  for (const locale of CONTENT_LOCALES) {
    const texts = {
      ...signinResources[locale],
      ...libraryResources[locale],
      ...r4ProResources[locale],
      ...updateResources[locale],
      ...restReminderResources[locale],
    };
    expect(texts['悬停一格点「放到桌面」，它就会出现在桌面上。'], locale).toContain(texts.放到桌面);
    expect(texts['复制邮件里的 6 位验证码，点粘贴自动填入'], locale).toContain(texts.粘贴);
    expect(texts['点「稍后」：这次运行不再提示这个版本，退出时自动安装。'], locale).toContain(texts.稍后);
    const [fullScreenPreview = ''] = texts['全屏预览 30 秒'].split(/ (?:· )?30/);
    expect(texts['上方为效果预览；点「全屏预览」可在桌面上看 30 秒。'], locale).toContain(fullScreenPreview);
  }
});

test('the scene that follows the time names the hours of its day', () => {
  for (const locale of CONTENT_LOCALES) {
    const text = deskClockResources[locale]['自动 · 按时间（6:00–18:00 白天）'];
    expect(text.match(/\d+/g)?.map(Number).filter(Boolean), locale).toEqual([6, 18]);
  }
});

describe.each(CONTENT_LOCALES)('the rest reminder in %s', (locale) => {
  const texts = restReminderResources[locale];

  test('names the limits that its settings have', () => {
    const figuresOf = (text: string) => text.match(/\d+/g)?.join(' ');
    expect(Object.entries(texts).filter(([key, text]) => figuresOf(text) !== figuresOf(key))).toEqual([]);
  });

  test('calls out in capitals, in its own words', () => {
    for (const key of ['TAKE A BREAK', 'TIME TO FOCUS', 'MEET YOUR LITTLE COMPANIONS'] as const) {
      expect(texts[key]).toBe(texts[key].toLocaleUpperCase(locale));
      expect(texts[key] === key).toBe(locale === 'en');
    }
  });
});

describe.each(CONTENT_LOCALES)('what tunes a background in %s', (locale) => {
  const labels = Object.entries(wallpaperControlResources[locale]);

  test('keeps its axis, number and unit', () => {
    const markOf = (text: string) => /\b[XY]\b|\d|\(m?s\)/.exec(text)?.[0];
    expect(labels.filter(([key, label]) => markOf(label) !== markOf(key))).toEqual([]);
  });

  test('has a name of its own, but for twelve pairs of synonyms', () => {
    const synonyms =
      '光色 光颜色 噪点 颗粒 圆点色 点色 基色 底色 对比 对比度 幅度 振幅 旋转角 旋转角度 线宽 线条宽度 线条色 线条颜色 背景色 背景颜色 辉光色 辉光颜色 迭代 迭代次数';
    const names = labels.map(([, label]) => label);
    const shared = labels.filter(([, label]) => names.indexOf(label) !== names.lastIndexOf(label));
    const expected = locale === 'zh-Hans' ? [] : synonyms.split(' ').sort();
    expect(shared.map(([key]) => key).sort()).toEqual(expected);
  });
});
