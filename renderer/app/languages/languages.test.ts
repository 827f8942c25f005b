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
import { signinErrorResources } from './signinErrorResources';
import { signinResources } from './signinResources';
import { updateResources } from './updateResources';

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
    signinErrorResources,
    signinResources,
    updateResources,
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
    };
    expect(texts['悬停一格点「放到桌面」，它就会出现在桌面上。'], locale).toContain(texts.放到桌面);
    expect(texts['复制邮件里的 6 位验证码，点粘贴自动填入'], locale).toContain(texts.粘贴);
    expect(texts['点「稍后」：这次运行不再提示这个版本，退出时自动安装。'], locale).toContain(texts.稍后);
  }
});

test('the scene that follows the time names the hours of its day', () => {
  for (const locale of CONTENT_LOCALES) {
    const text = deskClockResources[locale]['自动 · 按时间（6:00–18:00 白天）'];
    expect(text.match(/\d+/g)?.map(Number).filter(Boolean), locale).toEqual([6, 18]);
  }
});
